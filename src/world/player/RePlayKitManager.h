#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Follows the platform's screen recorder, and announces every second of a recording.
class RePlayKitManager : public Object, public Singleton<RePlayKitManager> {
  CLASS(RePlayKitManager, Object);
  bool isRecording() const;
  void AddEventListener();
  void OnStartRecordOK(const std::string& result);  // "1": it went well
  void OnStopRecordOK(const std::string& result);
  void OnRefreshTime();
  // These two only log: it is the platform that starts and stops.
  void StartRecording();
  void StopRecording();

 private:
  void announce() const;
  uint32_t _timerId = 0;           // 0 while nothing is recorded
  int32_t _recordingLastTime = 0;  // seconds
};
