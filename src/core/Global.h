#pragma once
#include "kernel/Date.h"
#include "kernel/List.h"

// The state that all parts of the client share: the server's clock, switches of the build, and what the scripts answer.
class Global : public Object {
  CLASS(Global, Object);
  STATIC_FIELD(bool, isDevado);       // the build under the other brand
  STATIC_FIELD(bool, isDelPurchase);  // without purchases
  STATIC_FIELD(uint64_t, openServerTimeStampSecond);
  STATIC_FIELD(bool, HeartBeat);
  STATIC_FIELD(float, Scale);                 // of the canvas
  STATIC_FIELD(int32_t, serverTimeZone, -8);  // hours to take from UTC for the server's wall clock

  // The server's time in milliseconds: its last stamp, moved on by the client's own clock. 0 before the first one.
  static uint64_t serverTimeStamp();
  static void serverTimeStamp(uint64_t stamp);
  static uint32_t serverTimeStampSecond();
  // The same from an older stamp, which stays until a new one is asked for.
  static uint64_t localTimeStamp();
  static void RefreshLocalTimeStamp();
  static double GetRealTime();
  static int32_t DateTime2TimeStamp(const std::string& timeStr);  // seconds since 1970-01-01 08:00

  static bool CheckCloseFunction(int32_t func_id);
  static void EnableOnlineKeyboardManager(bool enable);  // its body stands with OnlineKeyboardManager
  static float UIScale();
  static bool IsHorizontalUI();
  static void ReportAPM(int32_t code, const std::string& msg);

  // Answered by the scripts, from the objects that were looked up once; none means: look again.
  STATIC_FIELD(Callback<Ref<AnyMap>()>, inst);
  STATIC_FIELD(Ref<AnyMap>, luaSeasonOpenManagerScript);
  STATIC_FIELD(Ref<AnyMap>, luaCurManorModeScript);
  static std::string GetServerPlatform();
  static int32_t IsOpenLegionSwich();
  static int32_t IsOpenedFamiy();
  static Date GetMergeServerDate();
  static int32_t GetMergeServerFrequency();
  static Date GetSeasonOpenDateTime();
  static Date GetSeasonFirstDateTime();
  static Date LuaMaxTimeStamp();
  static Date GetSeriesLordActivityDateTime();
  static bool IsStatisfyLordActivityStage(int32_t stageId);
  static int32_t GetSyncSystemSeriesId();
  static int32_t GetNoSpeakTime();  // the second of the server's time until which the player may not chat
  static int32_t GetCurOrDefaultWarSpirit();
  static bool IsImperialValleyTime();
  static int32_t GetMarketCurrencyId();
  static float GetMarketCurrencyValue2();
  static int32_t GetMarketCurrencyValue(int32_t price);
  static bool IsShowTradeTransitFunc2();
  static int32_t GetBroRunPanelId();
  static bool IsSeasonDurationTime();
  static bool IsSeasonOpenAtDay();
  static int32_t GetCurManorMode();
  STATIC_FIELD(float, lastUpdateTime);  // the real time of the last answer to a heartbeat
  STATIC_FIELD(double, eclipseTime);    // ms that it took
};
