#pragma once
#include "core/time/ServerAlarm.h"
#include "kernel/Enum.h"
#include "kernel/Handle.h"
#include "kernel/List.h"
#include "tables/activity/dailyTables.h"

CONSTANTS(DailyForecastType, OnlineOpen = 1, TenMinOpen = 2, Open = 3);

namespace Modules::Data {

class DailyForecastData;

// The notice of one start of a timed daily activity. Once made it waits for its moment by itself, or is due at once.
class DailyForecastWrapper : public Object {
  CLASS(DailyForecastWrapper, Object);
  FIELD(0, int32_t, type);  // DailyForecastType
  FIELD(0, Ref<GameData::daily>, cfgData);
  FIELD(0, int32_t, openTime);  // HHMM
  FIELD(0, int32_t, duration);  // in seconds

  DailyForecastWrapper(int32_t type, const Ref<GameData::daily>& cfgData, int32_t openTime, int32_t duration);
  void made() override;
  void Init();
  void RefreshOnlineOpen();  // for scripts
  void RefreshTenMinOpen();
  void RefreshOpen();
  void RemoveTimer();
  bool isWaiting() const { return alarm_.isSet(); }
  bool isTooLate() const;  // what it announces has begun, or is over

 private:
  void onTenMinutesBefore();
  void onOpen();

  Handle<DailyForecastData> _dailyForecastData;
  ServerAlarm alarm_;
};

// What the day will bring. At the login, and at midnight, a panel lists the activities that start later today, each
// start once a day; there the player may ask for a reminder ten minutes before. Other activities announce themselves
// when they start. Reminders and announcements come one after another.
class DailyForecastData : public Object {
  CLASS(DailyForecastData, Object);
  using Notice = Ref<DailyForecastWrapper>;
  void InitDailyForecastData();
  void OnLeaveWorld();  // nothing is announced any more

  // What was announced today, and which reminders wait, also after a new login.
  void Read();
  void Write();
  bool IsExistDailyForecast(int32_t dailyId, int32_t openTime) const;
  void AddDailyForecastCache(int32_t dailyId, int32_t openTime);
  bool IsExistDailyTenMin(int32_t dailyId, int32_t openTime) const;
  void AddDailyTenMinCache(int32_t dailyId, int32_t openTime);
  void RemoveDailyTenMinCache(int32_t dailyId, int32_t openTime);

  void AddTenMinWrapper(const Notice& onlineOpenWrapper);
  void CheckNotice();  // the panel has closed: shows the next one that waits
  void CheckOnlineOpenNotice();
  // Shows it, or has it wait until the panel closes. None: the first one that waits.
  void CheckTenMinNotice(const Notice& wrapper);
  void CheckOpenNotice(const Notice& wrapper);

 private:
  using Notices = std::vector<Notice>;
  std::string keyOf(int32_t dailyId, int32_t openTime) const;
  void add(const std::string& key);
  void onNextDay();
  void forecastStarts(const Ref<GameData::daily>& row);
  void announceOpening(const Ref<GameData::daily>& row);
  static void keep(Notices& notices, const Notice& notice);
  static Notice takeDue(const Notice& wrapper, Notices& waiting, Notices& due);
  static void show(const Notice& notice);

  Ref<List<std::string>> _dailyCacheList = make<List<std::string>>();
  int32_t _currentDay = 0;
  ServerAlarm nextDay_;
  Notices _onlineOpenNoticeWrapperList;
  Notices _tenMinNoticeWrapperList, _tmpTenMinNoticeWrapperList;  // those that wait for their moment, and for the panel
  Notices _openNoticeWrapperList, _tmpOpenNoticeWrapperList;
};

}  // namespace Modules::Data

using Modules::Data::DailyForecastData;
using Modules::Data::DailyForecastWrapper;
