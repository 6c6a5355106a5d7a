/*
 * Turns the recorder's start and stop events into a timer that counts seconds and an event that
 * carries them. The timer's id doubles as the recording flag, so it has to be set or cleared
 * before announce() reads it. A recording of two seconds announces 0, 1 and 2 as running, then 0
 * as ended.
 */
#include "world/player/RePlayKitManager.h"

#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"

DESCRIBE(RePlayKitManager)

bool RePlayKitManager::isRecording() const {
  GETTER(isRecording);
  return _timerId != 0;
}

void RePlayKitManager::AddEventListener() {
  SCRIPTED(AddEventListener);
  EventDispatcher::AddEventListener("OnStartRecordOK", bind(this, &RePlayKitManager::OnStartRecordOK));
  EventDispatcher::AddEventListener("OnStopRecordOK", bind(this, &RePlayKitManager::OnStopRecordOK));
}

void RePlayKitManager::OnStartRecordOK(const std::string& result) {
  SCRIPTED(OnStartRecordOK, result);
  LoggerHelper::Info("[RePlayKitManager-OnStartRecordOK()] result:" + result);
  // Any other result leaves the timer and the seconds as they were.
  if (result != "1") return;
  // A second start without a stop would otherwise leave the old timer running, and the seconds
  // would count double.
  TimerHeap::DelTimer(_timerId);
  _timerId = TimerHeap::AddTimer(1000, 1000, bind(this, &RePlayKitManager::OnRefreshTime));
  _recordingLastTime = 0;
  announce();
}

void RePlayKitManager::OnStopRecordOK(const std::string& result) {
  SCRIPTED(OnStopRecordOK, result);
  LoggerHelper::Info("[RePlayKitManager-OnStopRecordOK()] result:" + result);
  if (result != "1") return;
  // The id is cleared here so that announce() below reports the end.
  TimerHeap::DelTimer(std::exchange(_timerId, 0));
  _recordingLastTime = 0;
  announce();
}

void RePlayKitManager::OnRefreshTime() {
  SCRIPTED(OnRefreshTime);
  _recordingLastTime++;
  announce();
}

void RePlayKitManager::announce() const {
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_MV_RECORD_TIME, _recordingLastTime, !isRecording());
}

void RePlayKitManager::StartRecording() {
  SCRIPTED(StartRecording);
  if (isRecording())
    LoggerHelper::Warning("MV Record [Doing]");
  else
    LoggerHelper::Info("MV Record [Start]");
}

void RePlayKitManager::StopRecording() {
  SCRIPTED(StopRecording);
  if (!isRecording()) LoggerHelper::Warning("MV Record [HasStop]");
}
