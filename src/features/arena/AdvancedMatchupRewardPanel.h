/*
 * Declares a reward panel with a row of tabs and three pages that share one kind of close button.
 * The pages derive from a base that closes the whole panel, and the tab list holds text ids from
 * which each tab draws its label. The constants of AdvancedMatchupRewardView tie a tab's position
 * to its page.
 */
#pragma once
#include "core/Singleton.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"

// The frame of a panel that belongs to the scripts: they register it, ask the server and fill its pages.
class AdvancedMatchupManager : public Object, public Singleton<AdvancedMatchupManager> {
  CLASS(AdvancedMatchupManager, Object);
  void RpcCall(int32_t actionId, const std::vector<Value>& args);
};

class AdvancedMatchupData : public Object {
  CLASS(AdvancedMatchupData, Object);
};

namespace ModuleAdvancedMatchup {

// Positions in the tab list, as OnClickTab compares them with the Index of the clicked item;
// whoever reorders the tabs must change these too.
CONSTANTS(AdvancedMatchupRewardView, FeatsReward = 0, CrossServerRank = 1, SeasonReward = 2);

class RewardTabItem : public ItemOf<int32_t> {  // the text of its name
  CLASS(RewardTabItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { mark_.show(selected); }

 private:
  Child<eng::Image> mark_{this, "Image_checkmark"};
  Child<eng::Text> name_{this, "Label_label"};
};

class MatchupPage : public KContainer {
  CLASS(MatchupPage, KContainer);

 private:
  // Closes the panel by its name, so a page needs no pointer to its owner.
  void close();
  Child<KButton> close_{this, "Button_gunbitanchuang", &MatchupPage::close};
};

class FeatsRewardView : public MatchupPage {
  CLASS(FeatsRewardView, MatchupPage);
  void RefreshRewardState();

 private:
  Caption title_{this, "Label_txtTitle", 1};
  Child<eng::Text> feats_{this, "Label_txtgongxunjiangli"};
  Child<KList> rewards_{this, "ScrollView_jiangli/mask/content", {.columns = 1}};
};

class CrossServerRankView : public MatchupPage {
  CLASS(CrossServerRankView, MatchupPage);
};

class SeasonRewardView : public MatchupPage {
  CLASS(SeasonRewardView, MatchupPage);
};

class AdvancedMatchupRewardPanel : public BasePanel {
  CLASS(AdvancedMatchupRewardPanel, BasePanel);
  using Texts = Ref<List<int32_t>>;
  // Three entries make three tabs, one for each page.
  FIELD(0, Texts, _bottomTxtList, make<List<int32_t>>(std::vector{1, 1, 1}));  // the names of the tabs
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClickTab(KList* list, KListItemBase* item);

 private:
  View<CrossServerRankView> ranking_{this, "Container_kuafupaiming"};
  View<FeatsRewardView> feats_{this, "Container_gongxujiangli"};
  View<SeasonRewardView> season_{this, "Container_saijijiangli"};
  Child<eng::Node> menu_{this, "Container_caidan"};
  // Declared after menu_, because members are constructed in the order of their declaration and
  // this one takes menu_ as its parent.
  Child<KButton> back_{menu_, "Button_anniuback", &BasePanel::ClosePanel};
  Child<KList> tabs_{menu_, "ScrollView_scrollView/mask/content"};
};

}  // namespace ModuleAdvancedMatchup
