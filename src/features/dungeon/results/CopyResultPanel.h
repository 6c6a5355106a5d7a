#pragma once
#include "features/dungeon/results/ResultPanel.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleCopy {

// The lines that only the artisan god's trial has: the floor that was reached, and the bonus of the VIP level.
class TrialResultLines {
 public:
  explicit TrialResultLines(KContainer* view) : block_(view, "Container_artisangod") {}
  void show(bool isTrial) const;

 private:
  Child<eng::Node> block_;
  Child<eng::Text> floor_{block_, "Label_txthusongshouyi"};
  Child<eng::Text> bonus_{block_, "Label_txtduanweii"};
};

class CopyResultSuccessView : public VictoryView {
  CLASS(CopyResultSuccessView, VictoryView);
  void RefreshData(int32_t missionId) override;
  void RefreshDataWithMopUpReward(const Ref<PbMopUpReward>& reward);
  void RefreshBtn();
  void UpdateParticle();  // in the first dungeons a finger points at the button to press
  void RefreshExtraInfo();
  void OnClosePanel() override;
  void OnClickAgainBtn();

 private:
  // The way out stands beside "continue", alone, or beside "sweep again".
  Child<KButton> leave_{this, "Button_queding", &Self::OnClosePanel};
  Child<KButton> leaveAlone_{this, "Button_queding2", &Self::OnClosePanel};
  Child<KButton> leaveSweep_{this, "Button_queding3", &Self::OnClosePanel};
  Child<KButton> continue_{this, "Button_jixutiaozhan", &Self::EnterNextInstance};
  Child<KButton> again_{this, "Button_zailaiyici", &Self::OnClickAgainBtn};
  Caption leaveLabel_{leave_, "label", kLeaveText};
  Caption leaveAloneLabel_{leaveAlone_, "label", kLeaveText};
  Caption leaveSweepLabel_{leaveSweep_, "label", kLeaveText};
  Caption continueLabel_{continue_, "label", 53009};
  Caption againLabel_{again_, "label", 53830};
  View<KParticle> leaveFinger_{leave_, "fx_ui_renwu_shouzhi"};
  View<KParticle> continueFinger_{continue_, "fx_ui_renwu_shouzhi"};

  Caption note_{this, "Label_txthusongshouyi", 200060};
  Child<eng::Node> challenge_{this, "Container_challenboss"};
  Child<eng::Text> challengeBonus_{challenge_, "Label_txthusongshouyi"};
  TrialResultLines trial_{this};
  Ref<PbMopUpReward> sweep_;
};

class CopyResultFailView : public ResultView {
  CLASS(CopyResultFailView, ResultView);
  void RefreshData(int32_t missionId) override;
  void OnClosePanel() override;

 private:
  Child<KButton> leave_{this, "Button_queding", &Self::OnClosePanel};
  Caption leaveLabel_{leave_, "label", kLeaveText};
  TrialResultLines trial_{this};
};

// The result of a dungeon, of a floor of the tower, or of a sweep.
class CopyResultPanel : public ResultPanel {
  CLASS(CopyResultPanel, ResultPanel);
  CopyResultPanel() : ResultPanel("ScrollView_rewardList") {}

 private:
  VictoryView& victory() const override { return *victory_; }
  ResultView& defeat() const override { return *defeat_; }
  void showSweep(const Ref<PbMopUpReward>& reward) override { victory_->RefreshDataWithMopUpReward(reward); }

  View<CopyResultSuccessView> victory_{this, "Container_tiaozhanchenggong"};
  View<CopyResultFailView> defeat_{this, "Container_tiaozhanshibai"};
};

}  // namespace ModuleCopy
