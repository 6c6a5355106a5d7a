/*
 * Declares the result panel of a boss challenge with its two views, one for victory and one for
 * defeat. The panel itself adds little: it hands both views to ResultPanel and overrides what
 * happens once the challenge is decided. Each view has its own leave button, bound to its own
 * OnClosePanel, since different steps follow a win and a loss.
 */
#pragma once
#include "features/dungeon/results/ResultPanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCopy {

// Shows how the bonus on experience has grown.
class ChallengeCopyResultSuccessView : public VictoryView {
  CLASS(ChallengeCopyResultSuccessView, VictoryView);
  // Keeps the effect still until RefreshExtraInfo plays it; OnClosePanel stops it again.
  void OnCreate() override { glow_->Stop(); }
  void RefreshData(int32_t missionId) override;
  void RefreshBtn();
  void RefreshExtraInfo();
  void OnClosePanel() override;

 private:
  Child<KButton> leave_{this, "Button_queding2", &Self::OnClosePanel};
  Caption leaveLabel_{leave_, "label", kLeaveText};
  // Parent of the bonus texts, the glow and the skill icon. RefreshExtraInfo shows it only for a
  // MirroringCopy chapter.
  Child<eng::Node> bonus_{this, "Container_challenboss"};
  Child<eng::Text> before_{bonus_, "Container_jingyanjiacheng/Label_txtzengzhiqian"};
  Child<eng::Text> after_{bonus_, "Container_jingyanjiacheng/Label_txtzengzhihou"};
  View<KParticle> glow_{bonus_, "Container_jingyanjiacheng/efx_ui_jingyanjiacheng"};
  View<IconContainer> skill_{bonus_, "Container_jinengdatu/Container_jinengicon"};
};

// Tells him to grow stronger. After some of the challenges the main interface then shows him where.
class ChallengeCopyResultFailView : public ResultView {
  CLASS(ChallengeCopyResultFailView, ResultView);
  void OnCreate() override;
  void OnEnable() override;
  // Called by the ResetSoundEnd event that OnEnable listens to, not on opening.
  void PlaySound();
  void OnClosePanel() override;

 private:
  void pointAt(int32_t functionId);

  Child<KButton> leave_{this, "Button_queding", &Self::OnClosePanel};
  Caption leaveLabel_{leave_, "label", kLeaveText};
  Caption hint_{this, "Label_txtzhanlitisheng", 200011};
  View<IconContainer> icon_{this, "Container_icon"};
  // Stays set after the timer has fired, so a value other than 0 doesn't prove that one is
  // pending.
  uint32_t timer_end_id = 0;  // it outlives the panel
};

// The result of a challenge of the main line's bosses.
class ChallengeBossResultPanel : public ResultPanel {
  CLASS(ChallengeBossResultPanel, ResultPanel);
  ChallengeBossResultPanel() : ResultPanel("Container_jiesuan/ScrollView_rewardList") {}

 private:
  // The views are members of this panel, so the references stay valid as long as it lives.
  VictoryView& victory() const override { return *victory_; }
  ResultView& defeat() const override { return *defeat_; }
  void onChallengeDecided() override;

  View<ChallengeCopyResultSuccessView> victory_{this, "Container_jiesuan/Container_tiaozhanchenggong"};
  View<ChallengeCopyResultFailView> defeat_{this, "Container_jiesuan/Container_tiaozhanshibai"};
};

}  // namespace ModuleCopy
