#pragma once
#include "features/activity/festival/FestivalActivityBasePanel.h"
#include "features/activity/kinds/lotteries/lotteryActivities.h"
#include "features/Unanswered.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/widgets.h"

namespace ModuleActivity {

// Draws that the player earns by staying in the game. Digits made of pictures count down to the next one.
class LotteryOnlinePanel : public FestivalPageOf<LotteryOnlineActivity> {
  CLASS(LotteryOnlinePanel, FestivalActivityBasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnLotteryButtonClick();

 private:
  void Refresh() override;
  void RefreshNews() override;
  void tick();
  void onRefused() { asked_.onRefused(); }
  Vec2 captionPlace_;  // as the template has it
  int32_t next_ = 0;   // when the next draw is earned, in the server's seconds
  Unanswered asked_;   // the draws on their way, numbered down to 1: he may take all at once, but no more
  Child<eng::Node> body_{this, "Container_xunbao"};
  Caption title_{body_, "Label_txtxunbaojiangli", 13242};
  Child<KList> _rewardList{body_, "ScrollView_jiangliliebiao/mask/content"};
  Child<eng::Text> _onlineText{body_, "Label_txtzaixianshichang"}, _numText{body_, "Label_txtyongyoucishu"},
      caption_{body_, "Label_txtshuxing2"};
  Child<KButton> _lotteryButton{body_, "Button_xunbao", &LotteryOnlinePanel::OnLotteryButtonClick};
  Caption lotteryText_{_lotteryButton, "label", 13244};
  Child<eng::Image> separator_{body_, "Image_daojishi"};
  View<ArtisticNumberList> digits_{body_, "Container_num"};
};

}  // namespace ModuleActivity
