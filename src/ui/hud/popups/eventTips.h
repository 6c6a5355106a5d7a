#pragma once
#include "engine/ui/Tween.h"
#include "protocol/daily.h"
#include "tables/activity/daily_helper.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"

// Two views of the main interface that only the scripts attach and fill.
namespace ModuleMainUI {

// A banner about one player. It slides down to its place in the template, and hides there.
class RandomEventTips : public KContainer {
  CLASS(RandomEventTips, KContainer);
  void OnCreate() override;
  void OnShow(int32_t content, const std::string& name);  // the caller has made it visible
  void onHide();
  void OnTweenEnd();

 private:
  void putAway();
  Child<eng::Node> band_{this, "ScaleImage_jishatishibg"};
  Child<eng::Node> warningMark_{this, "Container_tanhao"};
  Child<eng::Text> text_{this, "Label_txtjisharenshu"};
  struct {
    Vec2 place;
    float markX = 0, bandX = 0, textWidth = 0, bandWidth = 0;
  } template_;
  Ref<eng::Tween> slide_;
};

// The icon of a daily activity, with the time that it still runs. It counts on while it is hidden.
class LimitTipsView : public KContainer {
  CLASS(LimitTipsView, KContainer);
  void OnDestroy() override { ResetTimer(); }
  void SetData(const Ref<PbDailyLimitInfo>& info);
  void RefreshContent();
  void OnLeftTimeCountDown(int64_t endTimeStamp);
  void ResetTimer();
  void OnClickDummyBtn();

 private:
  void onLeaveWorld(uint32_t entityId);
  View<KDummyButton> button_{this, "", &LimitTipsView::OnClickDummyBtn};
  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Text> time_{this, "Label_txtshijian"};
  Ref<PbDailyLimitInfo> info_;
  GameData::daily_helper::Row daily_;
  uint32_t timerId_ = 0;
};

}  // namespace ModuleMainUI
