#pragma once
#include "script/ScriptTable.h"
#include "ui/hud/buttons/FunctionButton.h"
#include "ui/widgets/effects/KParticleExtend.h"

class PlayerAvatar;
namespace GameData {
struct daily;
}

namespace ModuleMainUI {

// A button of the top-left, the vertical or the activity bar. Beyond what all buttons do it may speak in a bubble,
// count down to the start or the end of its feature, and glow; some features have a way of their own to be opened.
class FunctionItem : public FunctionButton {
  CLASS(FunctionItem, FunctionButton);
  using Question = Callback<bool()>;
  TEXT_CONSTANT(LIMIT_FX_PATH, "fx/ui/fx_ui_zhuanzhi");
  TEXT_CONSTANT(LOTTERY_FX_PATH, "fx/ui/fx_ui_huoyan_1");
  TEXT_CONSTANT(LOTTERY_FULL_FX_PATH, "fx/ui/fx_ui_xunbao01");
  FIELD(0, int32_t, functionId);
  FIELD(0, Ref<script::ScriptTable>, luaPlayerDataManagerScript);
  STATIC_FIELD(Question, _checkLotteryFxVisibleFunc);  // of the scripts' lottery
  STATIC_FIELD(Question, _checkLotteryFullFxVisibleFunc);

  FunctionItem() : FunctionButton("Button_gongneng", "Button_gongneng/icon", "Button_gongneng/tishi") {}
  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;

  void SetFunction(const FunctionRow& function);
  void RrefreshFunction();
  Found<eng::Node> rectTransform() const;
  void RefreshNotice() override;
  bool ParticleVisible() const override;

  void OnCheckCloseGuide(int32_t funcId);
  void OnCheckShowMsgBox(int32_t funcId, int32_t tipContent);
  void OnCheckCloseMsgBox(int32_t funcId);
  void CheckShowMsgBox(int32_t funcId, int32_t tipContent);

  // What kind of feature is it?
  int32_t IsDaliyLimitActivity() const;  // the id of the daily activity that runs at set times; else 0
  bool IsLimitActivity() const;
  bool IsActivity() const;  // a group, whose activities drop down as a list
  bool IsFestivalTreasure() const;
  bool IsFlashSaleActivity() const;
  bool IsLimitParty() const;
  bool IsLottery() const;
  bool IsCloudBuyActivity() const;
  bool IsNeedCloseCountDown() const;
  bool IsNeedCloseCountDown2() const;
  bool IsLimitFestivalActivity() const;

  // ---- A tap (FunctionItem.tap.cpp)
  void OnClickFunction();

  // ---- Count-downs (FunctionItem.countdowns.cpp). A button has one timer, which goes on while it is folded away.
  void ResetTimer();
  void RefreshLimitActivity();
  void OnLeftNoticeTimeCountDown(int64_t endTimeStamp, int64_t beginTimeStamp);
  void OnLeftTimeCountDown(int64_t endTimeStamp);  // for the scripts
  void RefreshFlashActivity();
  void RefreshCountDownText(int64_t endTime);
  void RefreshLimitParty();
  void RefreshCloudBuyActivity();
  void OnCloudBuyTimeUpdate();
  void RefreshCloseCountDown();
  void StartCloseCountDown();
  void UpdateCloseCountDown(int64_t endTime);
  void RefreshCloseCountDown2();
  void UpdateCloseCountDown2(int64_t endTime);

  // ---- Effects (FunctionItem.effects.cpp)
  void RefreshLimitFxVisible();
  void LoadLimitParticle();
  void RefreshLotteryFx();
  void RefreshLotteryFxVisible();
  bool IsShowLotteryFxVisible();
  bool IsShowFullLotteryFxVisible();
  void LoadLotteryParticle();
  void LoadLotteryFullParticle();
  bool IsStatisfyShowExpeditionFx() const;
  void RefreshSeasonTpDoorFx(bool isImmidiatelyRefresh);
  void SeasonDoorFxTimerFunc();
  void ChangeSeasonTpDoorFx(const std::string& particlePath);

 private:
  static constexpr int32_t kActivityLocation = 4;

  void placeEntryEffect(eng::Node& effect) override;
  int32_t firstLimitKind() const;      // 0 without limits
  Ref<GameData::daily> daily() const;  // the row that its first limit names; may be none

  void onTap() override { OnClickFunction(); }
  void openFeature();
  void openLimitedActivity();
  void openBosses();
  void markSeasonDoorSeen();

  void startCountdown();
  void everySecond(Callback<void()> tick) { setTimer(0, 1000, tick); }
  void after(int64_t seconds, Callback<void()> action);
  void setTimer(uint32_t startMs, int32_t intervalMs, Callback<void()> tick);
  void onTimer();
  void announceEnd(TessikEngine::Events::EventName event);
  void showCountdown(bool isShown);
  void showText(const std::string& text);
  void showTime(int64_t seconds, const std::string& pattern);
  void awaitParty(int32_t partyId, int64_t begin);
  void countToScriptedEnd();

  void loadCentred(ButtonEffect& effect, std::string_view path);
  bool askScriptedLottery(Question& question, std::string_view name);
  static bool isSeasonRunning();
  void stopDoorEffect();

  Child<eng::Node> bubble_{this, "Container_xiaolvcon", kOptional};
  Child<eng::Text> bubbleText_{bubble_, "Label_txtxiaolv", kOptional};
  Child<eng::Text> time_{this, "Label_txtshijian", kOptional};
  Child<eng::Image> timeBackdrop_{this, "Image_shijianzhezhaobg", kOptional};
  bool canSpeak_ = false, isSpeaking_ = false;

  uint32_t timerId_ = 0;
  Callback<void()> tick_;
  Handle<PlayerAvatar> timerOwner_;       // the timer ends when he leaves
  std::optional<double> endAnnouncedAt_;  // real time

  ButtonEffect limitEffect_, lotteryEffect_, fullLuckEffect_;
  OrderedMap<std::string, Ref<KParticleExtend>> doorEffects_;  // by path
  std::string shownDoorEffect_;
};

}  // namespace ModuleMainUI
