/*
 * Fills a list of features that could make the player stronger and opens the one he clicks. The
 * tips are fetched each time the view is enabled. A clicked row navigates first and then triggers
 * an event, on which the view hides itself, so rows need no pointer to their view.
 */
#include "ui/hud/popups/StrongerTipListView.h"

#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/hud/BeStrongDataManager.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"

namespace ModuleMainUI {

DESCRIBE(StrongerTipListItem, StrongerTipListView)

using GameData::function_helper;

void StrongerTipListItem::Refresh() {
  SCRIPTED(Refresh);
  label_->text(ExtensionUtil::ToLanguage(record()->name()));
}

void StrongerTipListItem::OnClickBtn() {
  SCRIPTED(OnClickBtn);
  const int32_t id = record()->function_id();
  function_helper::Args tab;
  // Only a function that has tabs gets the sub index as an argument. For the others tab stays
  // empty.
  if (function_helper::GetTabList(id, true)) tab = make<List<std::string>>(std::vector{toText(record()->sub_index())});
  function_helper::Navigate(function_helper::GetFunction(id), tab);
  EventDispatcher::TriggerEvent(MainUIEvents::CLOSE_BE_STRONG_TIP);
}

void StrongerTipListView::OnCreate() {
  mask_->alpha(0.1f);
  node().add<ReorderUISortingOrder>();
}

void StrongerTipListView::OnEnable() {
  listen(MainUIEvents::CLOSE_BE_STRONG_TIP, &StrongerTipListView::CloseTip);
  RefreshList();
}

void StrongerTipListView::RefreshList() {
  SCRIPTED(RefreshList);
  features_->Fill<StrongerTipListItem>(ofPlayer<BeStrongDataManager>()->GetBeStrongTips());
  // Follows the fill, so that the new list starts at its top and not where the last one was left.
  scrollView_->JumpToSelectedIndex(0);
}

void StrongerTipListView::CloseTip() {
  SCRIPTED(CloseTip);
  Visible(false);
}

}  // namespace ModuleMainUI
