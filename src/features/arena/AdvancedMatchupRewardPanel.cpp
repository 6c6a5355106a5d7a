/*
 * Switches a reward panel between three pages: a click on a tab shows the page that belongs to it
 * and hides the others. Creation hooks the click handler to the tab list, and each show fills that
 * list from _bottomTxtList before the base class handles the show.
 */
#include "features/arena/AdvancedMatchupRewardPanel.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

DESCRIBE(AdvancedMatchupManager, AdvancedMatchupData)

void AdvancedMatchupManager::RpcCall(int32_t actionId, const std::vector<Value>& args) {
  SCRIPTED(RpcCall, actionId, args);
}

namespace ModuleAdvancedMatchup {

DESCRIBE(RewardTabItem, MatchupPage, FeatsRewardView, CrossServerRankView, SeasonRewardView, AdvancedMatchupRewardPanel)

void RewardTabItem::Refresh() { name_->text(ExtensionUtil::ToLanguage(record())); }

void MatchupPage::close() { ExtensionUtil::Close(PanelName::AdvancedMatchupRewardPanel); }

void FeatsRewardView::RefreshRewardState() { SCRIPTED(RefreshRewardState); }

void AdvancedMatchupRewardPanel::OnCreate() {
  tabs_->onItemClicked.AddListener(bind(this, &AdvancedMatchupRewardPanel::OnClickTab));
}

void AdvancedMatchupRewardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  tabs_->Fill<RewardTabItem>(_bottomTxtList);
  BasePanel::OnShow(data);
}

void AdvancedMatchupRewardPanel::OnClickTab(KList* list, KListItemBase* item) {
  SCRIPTED(OnClickTab, list, item);
  // Each page compares the index with its own constant: index 1 shows ranking_ and hides feats_
  // and season_, and an index outside 0 to 2 would hide all three.
  feats_.show(item->Index == AdvancedMatchupRewardView::FeatsReward);
  ranking_.show(item->Index == AdvancedMatchupRewardView::CrossServerRank);
  season_.show(item->Index == AdvancedMatchupRewardView::SeasonReward);
}

}  // namespace ModuleAdvancedMatchup
