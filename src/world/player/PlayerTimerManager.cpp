/*
 * Sends numbered heartbeats and sets the client's server clock from the answers, unless an answer
 * has been under way so long that it would spoil the clock. Update drives everything: it steps the
 * clock, sends a heartbeat when one is due and counts frames. HeartBeat notes the sending time
 * under a serial, and SyncTimeResp looks it up to get the round trip. Entering the world starts
 * the heartbeats and the timeout check; leaving it stops the heartbeats and makes the next one due
 * at once.
 */
#include "world/player/PlayerTimerManager.h"

#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/ServerTimeClock.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "features/settings/SettingData.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "net/arrivals.h"
#include "net/ServerProxy.h"
#include "net/TCPClientWorker.h"
#include "net/TessikWorld.h"
#include "render/quality/DeviceSetting.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "storage/SystemConfig.h"
#include "ui/dialogs/questions.h"
#include "ui/dialogs/SystemAlert.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

DESCRIBE(PlayerTimerManager)

using TessikEngine::RPC::TCPClientWorker;

// Update is registered here and not on entering the world, so it also runs without a player. That
// is why it tests for one before HeartBeat, which dereferences him.
void PlayerTimerManager::made() {
  QualityTypeInSetting = float(ofPlayer<SettingData>()->GetSettingValue(SettingType::RenderQuality));
  TessikWorld::RegisterUpdate<PlayerTimerManagerUpdateDelegate>("PlayerTimerManager.Update",
                                                                bind(this, &PlayerTimerManager::Update));
}

void PlayerTimerManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  StartHeartBeat();
  enableNetTimeoutCheck(true);
  EventDispatcher::AddEventListener(RPCEvents::NetStatus, bind(this, &PlayerTimerManager::onNetStatusHandler));
}

void PlayerTimerManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  StopHeartBeat();
  StopSimulateServerTime();
  Global::lastUpdateTime = 0;  // the next character waits for an answer of his own
  _lastSend = kNever;          // and asks for it at once
  EventDispatcher::RemoveEventListener(RPCEvents::NetStatus, bind(this, &PlayerTimerManager::onNetStatusHandler));
}

void PlayerTimerManager::Update() {
  SCRIPTED(Update);
  if (eng::realTimeD() - _time > 0.8) {
    // Counted from now, not from the last due time: after a long frame there is one step, and the
    // missed ones aren't made up.
    _time = eng::realTimeD();
    ServerTimeClock::Step();
  }
  if (_heartBeat && TessikWorld::Player()) HeartBeat(false);
  CheckFrameRateUpdate();
}

// ---- the clock

void PlayerTimerManager::StartHeartBeat() {
  SCRIPTED(StartHeartBeat);
  _heartBeat = true;
  if (TCPClientWorker::printLog) LoggerHelper::Error("StartHeartBeat======_heartBeat:True");
}

void PlayerTimerManager::StopHeartBeat() {
  SCRIPTED(StopHeartBeat);
  _heartBeat = false;
  onHeartbeatsEnded();
  if (TCPClientWorker::printLog) LoggerHelper::Error("StopHeartBeat======_heartBeat:False");
}

void PlayerTimerManager::HeartBeat(bool force) {
  SCRIPTED(HeartBeat, force);
  const double now = eng::realTimeD();
  // A forced heartbeat skips the interval, but it sets _lastSend too and so puts off the next
  // regular one.
  if (!force && now - _lastSend <= 5) return;
  // Set before the connection is tested, so without one the next regular try comes five seconds
  // later and not on the next update.
  _lastSend = now;
  if (!ServerProxy::Connected()) return;
  // Serial 0 is left out: askedAgain_ uses it for none, and SyncTimeResp would drop its answer as
  // already received.
  if (++COUNT == 0) COUNT = 1;
  sentAt_[COUNT] = now;
  TessikWorld::Player()->RpcCall("sync_time_req", {Global::serverTimeStamp(), COUNT});
  if (TCPClientWorker::printLog)
    LoggerHelper::Error(fmt("======心跳发送====sync_time_req==========TickCount:{0} realTime:{1} frameTime:{2}",
                            eng::tickMs(), now, eng::frameRealTime()));
}

void PlayerTimerManager::SyncTimeResp(uint64_t time, uint32_t count) {
  SCRIPTED(SyncTimeResp, time, count);
  if (TCPClientWorker::printLog)
    LoggerHelper::Error(
        fmt("心跳返回 SyncTimeResp   time:{0} count:{1} _hadReceivedCount:{2} TickCount:{3} realTime:{4} frameTime:{5}",
            time, count, _hadReceivedCount, eng::tickMs(), eng::realTime(), eng::frameRealTime()));
  // Drops doubles and answers that were overtaken: after 7, a second 7 or a late 6 changes
  // nothing.
  if (count <= _hadReceivedCount) return;
  _hadReceivedCount = count;
  _refreshingLocalTimeStamp = false;
  Global::lastUpdateTime = eng::realTime();
  Global::HeartBeat = false;
  // Stays at the maximum when the sending time isn't known; hasWaited then lets the answer count.
  Global::eclipseTime = std::numeric_limits<float>::max();
  if (const auto sent = sentAt_.find(count); sent != sentAt_.end()) {
    // The whole round trip in ms: sent at 100.0 and answered at 100.25 gives 250.
    Global::eclipseTime = float(eng::realTimeD() - sent->second) * 1000;
    onHeartbeatAnswered(sent->second);
  }
  // Earlier serials go as well, since their answers would be dropped above.
  sentAt_.erase(sentAt_.begin(), sentAt_.upper_bound(count));
  // Must run before the clock is set, because it compares the old clock with the answer.
  watchLocalClock(time);
  if (hasWaited(time, count)) {
    askAgain();
  } else {
    askedAgain_ = 0;
    mostLag_ = Global::eclipseTime;
    Global::serverTimeStamp(time);
  }
  // The list is emptied before the callbacks run, so one that registers itself again waits for the
  // next answer and doesn't disturb this loop.
  for (const auto& callback : std::exchange(_syncServerTimeCallback, {}))
    attempt("SyncTimeResp", [&] { callback.callIfAlive(); });
  // True only until the first answer, which is thus followed by a second heartbeat at once.
  if (std::exchange(_isCheckTime, false)) HeartBeat(true);
}

// In ms, negative when the local clock is behind. Both sides become double first, as an unsigned
// difference would wrap around below zero.
static double localClockAheadOf(uint64_t time) { return double(Global::serverTimeStamp()) - double(time); }

// An answer that has waited while a map was loading would set back a clock that runs, or set it late once more when the
// answer before has waited, too. The one that is asked for in its place counts however long it takes: on a slow line all
// of them do. Those before it don't count any more. And a clock that differs by more than the wait is wrong itself.
bool PlayerTimerManager::hasWaited(uint64_t time, uint32_t count) const {
  // Suppose an answer took 3000 ms. A clock 2500 ahead of it would be set back, so the answer is
  // refused; one 5000 ahead exceeds 3000 + 1000 and is corrected. A clock 2000 behind is refused
  // only if the answer that set it took at least 2000 itself.
  constexpr double kLongMs = 1000, kUnasked = std::numeric_limits<float>::max();
  if (Global::eclipseTime == kUnasked) return false;
  if (askedAgain_ != 0) return count < askedAgain_;
  const double ahead = localClockAheadOf(time);
  const bool isSetBack = ahead > 0 && ahead <= Global::eclipseTime + kLongMs;
  const bool isLateAgain = ahead < -kLongMs && ahead >= -mostLag_;
  return Global::eclipseTime > kLongMs && (isSetBack || isLateAgain);
}

void PlayerTimerManager::askAgain() {
  // One replacement at a time, or every late answer would send another heartbeat.
  if (askedAgain_ != 0) return;
  HeartBeat(true);
  // Read after HeartBeat, which has raised COUNT if it could send. If it couldn't, this is the
  // last serial sent, and the next newer answer counts.
  askedAgain_ = COUNT;
}

// Between two answers an honest clock can't get ahead by more than the way of the answer.
void PlayerTimerManager::watchLocalClock(uint64_t time) const {
  // The round trip is taken off because the server's time has aged on its way. A lead of 2600 ms
  // after a trip of 300 leaves 2300, which is logged.
  const double ahead = localClockAheadOf(time) - Global::eclipseTime;
  if (ahead > 2000)
    LoggerHelper::Info(fmt("[PlayerTimerManager] the local clock is {0} ms ahead of the server's", low64(ahead)));
}

void PlayerTimerManager::SetSyncTimeCallback(const Callback<void()>& callback) {
  SCRIPTED(SetSyncTimeCallback, callback);
  _syncServerTimeCallback.push_back(callback);
}
void PlayerTimerManager::RemoveSyncTimeCallback(const Callback<void()>& callback) {
  SCRIPTED(RemoveSyncTimeCallback, callback);
  // Removes every equal entry, so a callback that was set twice is gone after one call.
  std::erase(_syncServerTimeCallback, callback);
}

void PlayerTimerManager::RefreshLocalTimeStamp() {
  SCRIPTED(RefreshLocalTimeStamp);
  // One refresh at a time, and two seconds between them. The flag falls with the next new answer,
  // be it to this heartbeat or another.
  if (_refreshingLocalTimeStamp || eng::realTimeD() - _lastRefreshLocalTimeStamp < 2) return;
  _lastRefreshLocalTimeStamp = eng::realTimeD();
  _refreshingLocalTimeStamp = true;
  Global::RefreshLocalTimeStamp();
  HeartBeat(true);
}

void PlayerTimerManager::StopSimulateServerTime() {
  SCRIPTED(StopSimulateServerTime);
  TimerHeap::DelTimer(std::exchange(m_timeId, 0));
}
Date PlayerTimerManager::GetNowServerDateTime() const {
  SCRIPTED(GetNowServerDateTime);
  return TessikTimeUtil::ServerTimeStamp2UtcTime(Global::serverTimeStampSecond());
}
int32_t PlayerTimerManager::GetNowServerMillisecond() const {
  SCRIPTED(GetNowServerMillisecond);
  return int32_t(Global::serverTimeStamp() % 1000);
}

// ---- the connection

void PlayerTimerManager::enableNetTimeoutCheck(bool isEnable) {
  SCRIPTED(enableNetTimeoutCheck, isEnable);
  TCPClientWorker::CLOSE_TIMEOUT = 10000;
  ServerProxy::Instance()->enableTimeout(isEnable);
}

void PlayerTimerManager::onNetStatusHandler(const std::string& status) {
  SCRIPTED(onNetStatusHandler, status);
  LoggerHelper::Info("[PlayerTimerManager] 网络状态:" + status);
  const auto alert = [](int32_t title, int32_t content) {
    tell({.title = title, .text = content, .hasCross = false, .panel = PanelName::SystemAlert});
  };
  if (status == "linkFail")
    alert(123626, 123627);
  else if (status == "linking")
    alert(123628, 123629);
  else
    SystemAlert::CloseMessageBox();
}

// ---- the frame rate

void PlayerTimerManager::StartCheckFrameRate() {
  SCRIPTED(StartCheckFrameRate);
  if (SystemConfig::GetValueInCfg("checkFrame") != "1") return;
  // The stored result is read only once; after that the measured value holds.
  if (!std::exchange(_hasReadCahce, true)) {
    if (const auto stored = LocalCacheHelper::ReadCommon<SettingData::FrameRateCacheData>(LocalName::FrameRate)) {
      _isLowFrameRate = stored->isLow;
      FrameRateUpdateShaderSettings();
    }
  }
  _checkTime = eng::realTimeD();
  _checkstate = Check::Waiting;
  _checkTotalCount = 0;
}

void PlayerTimerManager::ClearCheckFrameRate() {
  SCRIPTED(ClearCheckFrameRate);
  _checkstate = Check::Stopped;
  _checkTotalCount = 0;
}

void PlayerTimerManager::CheckFrameRateUpdate() {
  SCRIPTED(CheckFrameRateUpdate);
  const double passed = eng::realTimeD() - _checkTime;
  // The five seconds of waiting matter only before the first window. endWindow leaves _checkTime
  // alone, so at least ten seconds have passed by the next update, which opens the next window.
  if (_checkstate == Check::Counting) {
    _checkcount++;
    if (passed >= 10) endWindow();
  } else if (_checkstate == Check::Waiting && passed >= 5) {
    _checkstate = Check::Counting;
    _checkTime = eng::realTimeD();
    _checkTotalCount++;
    _checkcount = 0;
  }
}

void PlayerTimerManager::endWindow() {
  // The count was raised when the window opened, so the fourth one ends with 4 > 3 and is the
  // last.
  _checkstate = _checkTotalCount > 3 ? Check::Stopped : Check::Waiting;
  // 200 frames in ten seconds are 20 a second: 200 is low, 201 isn't.
  _isLowFrameRate = _checkcount <= 200;
  const auto result = make<SettingData::FrameRateCacheData>();
  result->isLow = _isLowFrameRate;
  LocalCacheHelper::WriteCommon(LocalName::FrameRate, result);
  FrameRateUpdateShaderSettings();
}

// It only ever lowers the quality that the player has chosen.
void PlayerTimerManager::settingRenderByFPS(float fps) {
  SCRIPTED(settingRenderByFPS, fps);
  // With the default limits 8 gives 1, 15 gives 2 and 25 gives 3. If 3 was chosen, 15 lowers it to
  // 2; if 2 was chosen, 15 changes nothing. 1 is set without a comparison.
  const int32_t quality = fps <= LOW_FPS ? 1 : fps <= MID_FPS ? 2 : 3;
  if (quality > 1 && float(quality) >= QualityTypeInSetting) return;
  ofPlayer<SettingData>()->SetSettingValue(SettingType::RenderQuality, quality);
  DeviceSetting::qualityType(quality);
}

void PlayerTimerManager::FrameRateUpdateShaderSettings() { SCRIPTED(FrameRateUpdateShaderSettings); }
