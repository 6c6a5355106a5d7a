/*
 * Declares the page of the wedding festival with the rows of its goals and of its ranking. Goal
 * rows take their behaviour from FestivalActivityRewardItem and pass it their settings, while
 * ranking rows draw themselves in Refresh(). The widgets are members bound to a path below a
 * parent, and C++ builds members in the order of their declaration, so a parent such as body_ or
 * _rankGameObj has to stand above its children.
 */
#pragma once
#include "features/activity/festival/FestivalActivityBasePanel.h"
#include "features/activity/kinds/festival/festivalGoals.h"
#include "features/activity/rewardRows.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/TimeUntil.h"

namespace ModuleActivity {

class MarryFestivalActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(MarryFestivalActivityRewardItem, FestivalActivityRewardItem);
  // What sets this row apart is data: its panel, its request and a text id. The constructor hands
  // them to the base class, which holds the logic.
  MarryFestivalActivityRewardItem()
      : Base({.panel = PanelName::MarryFestivalActivity,
              .request = &ActivityManager::RequestDrawMarryFestivalReward,
              .drawText = 13299}) {}
};

// A couple of the ranking. The first three places have a look of their own.
class MarryFestivalActivityRankPlayerItem : public LazyItemOf<MarryFestivalActivityPlayer> {
  CLASS(MarryFestivalActivityRankPlayerItem, KListItemBase);
  void Refresh() override;

 private:
  // One look of a row: a group and the name label inside it. The label has the same path in all
  // four groups, so the group is declared first and serves as its parent.
  struct Place {
    Place(KContainer* row, std::string_view path) : group(row, path), name(group, "Label_txtwanjiamingzi") {}
    Child<eng::Node> group;
    Child<eng::Text> name;
  };
  Place first_{this, "Container_yi"}, second_{this, "Container_er"}, third_{this, "Container_san"},
      other_{this, "Container_si"};
  // Lies in the fourth group, so it is hidden together with that group for ranks 1 to 3, although
  // Refresh() writes it for them too.
  Child<eng::Text> _rankNumText{other_.group, "Label_txtpaiming"};
};

// The festival of weddings: goals for a couple, and a ranking of all couples.
class MarryFestivalActivityPanel : public FestivalPageOf<Modules::Data::MarryFestivalActivity> {
  CLASS(MarryFestivalActivityPanel, FestivalActivityBasePanel);
  void OnCreate() override { _rankGameObj.show(false); }
  void OnShow(const Value& data) override;
  void OnShowMarryPanel();
  void ShowRankPlayer();
  void CloseRankPlayer();

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_wanmeiqingyuan"};
  View<IconContainer> _finalIconContainer{body_, "Container_qingyuanxuanchuan"};
  // Bound to the same node as _finalIconContainer, so a tap on the picture does the same as
  // _marryButton.
  View<KDummyButton> _dummyButton{body_, "Container_qingyuanxuanchuan", &MarryFestivalActivityPanel::OnShowMarryPanel};
  Child<eng::Node> heads_{body_, "Container_fenyeqian"};
  Caption goalHead_{heads_, "Label_txtmubiao", 13157}, rewardHead_{heads_, "Label_txtjiangliwupin", 13231},
      drawHead_{heads_, "Label_txtjiangliwupintwo", 13160};
  RewardColumn goals_{body_, "ScrollView_liebiao"};
  TimeUntil end_{body_, "Label_txtzhu"};
  Child<KButton> _showRankButton{body_, "Button_chakanpaihang", &MarryFestivalActivityPanel::ShowRankPlayer};
  Caption showRankText_{_showRankButton, "label", 13235};
  Child<KButton> _marryButton{body_, "Button_qianwangjiehun", &MarryFestivalActivityPanel::OnShowMarryPanel};
  Caption marryText_{_marryButton, "label", 13236};

  // Parent of the close button, the headings and the list below, so showing or hiding this one
  // view covers them all.
  View<PopupView> _rankGameObj{this, "Container_qingyuanpaihang"};
  Child<KButton> _closeRankButton{_rankGameObj, "Button_gunbitanchuang", &MarryFestivalActivityPanel::CloseRankPlayer};
  Caption rankTitle_{_rankGameObj, "Label_txtqinngyuanpaihang", 200032},
      placeHead_{_rankGameObj, "Container_fenyeqian/Label_txtmubiao", 20834},
      coupleHead_{_rankGameObj, "Container_fenyeqian/Label_txtjiangliwupin", 200031};
  Child<KList> _rankPlayerList{_rankGameObj, "ScrollView_liebiao/mask/content"};
};

}  // namespace ModuleActivity
