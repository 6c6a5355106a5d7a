#pragma once
#include <map>

#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/Date.h"
#include "kernel/Type.h"

// Keeps the client's copy of the server's clock right, by a heartbeat every five seconds. It also tells the player when
// the connection breaks, and measures the frame rate. Its times are seconds of real time.
class PlayerTimerManager : public Object, public Singleton<PlayerTimerManager> {
  CLASS(PlayerTimerManager, Object);
  static PlayerTimerManager* GetInstance() { return Instance(); }
  void made() override;
  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void Update();

  // ---- The clock
  FIELD(0, uint32_t, m_timeId);  // a timer by which scripts play the server's clock; it ends when the player leaves
  void StartHeartBeat();
  void StopHeartBeat();
  void HeartBeat(bool force);
  void SyncTimeResp(uint64_t time, uint32_t count);
  void SetSyncTimeCallback(const Callback<void()>& callback);  // runs once, when the next answer has set the clock
  void RemoveSyncTimeCallback(const Callback<void()>& callback);
  void RefreshLocalTimeStamp();
  void StopSimulateServerTime();
  Date GetNowServerDateTime() const;
  int32_t GetNowServerMillisecond() const;

  // ---- The connection
  void enableNetTimeoutCheck(bool isEnable);
  void onNetStatusHandler(const std::string& status);

  // ---- The frame rate: four windows of ten seconds, one after the other
  FIELD(0, float, LOW_FPS, 10);
  FIELD(0, float, MID_FPS, 20);
  FIELD(0, float, QualityTypeInSetting);  // as it was when this manager was made
  FIELD(0, bool, _isLowFrameRate);
  void StartCheckFrameRate();
  void ClearCheckFrameRate();
  void CheckFrameRateUpdate();
  void settingRenderByFPS(float fps);
  void FrameRateUpdateShaderSettings();  // scripts may supply it

 private:
  enum class Check { Stopped, Waiting, Counting };
  bool hasWaited(uint64_t time, uint32_t count) const;
  void askAgain();
  void watchLocalClock(uint64_t time) const;
  void endWindow();

  static constexpr double kNever = -5;  // then a heartbeat is due
  bool _heartBeat = false, _isCheckTime = true;
  double _lastSend = kNever, _time = 0;
  uint32_t COUNT = 0, _hadReceivedCount = 0;  // the serials that were last sent, and answered
  std::map<uint32_t, double> sentAt_;         // by serial
  uint32_t askedAgain_ = 0;                   // the serial that replaces a late answer; 0: none is awaited
  double mostLag_ = 0;                        // in ms: so long the answer took that has set the clock
  std::vector<Callback<void()>> _syncServerTimeCallback;
  double _lastRefreshLocalTimeStamp = 0;
  bool _refreshingLocalTimeStamp = false;

  Check _checkstate = Check::Waiting;
  double _checkTime = 0;
  int32_t _checkcount = 0, _checkTotalCount = 0;  // frames of this window; windows
  bool _hasReadCahce = false;
};
