/*
 * Drops down the activities of one group beside their button. SetActivityList places the frame,
 * sorts the rows and fills the list; each row then marks its function, so that changes of its red
 * dot are announced, and opens the function when tapped. While the list is enabled, the main
 * interface is moved to the end of its layer's panel order, and the old order is put back when the
 * list is hidden.
 */
#include "ui/hud/buttons/FunctionActivityView.h"

#include "core/ExtensionUtil.h"
#include "engine/ui/Presses.h"
#include "events/FunctionEvents.h"
#include "events/MainUIEvents.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "ui/dialogs/PopupView.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleMainUI {

DESCRIBE(FunctionActivityItem, FunctionActivityView)

// ---- A row

void FunctionActivityItem::keepRecord(const Value& data) {
  // The old function has to be released while function_ still names it; the new one is marked
  // after the change.
  RemoveFunctionListener();
  function_ = cast<GameData::function>(data.object());
  KListItemBase::keepRecord(function_);
  AddFunctionListener();
}

void FunctionActivityItem::Refresh() {
  if (!function_) return;
  RefreshNotice(function_->id());
  name_->text(ExtensionUtil::ToLanguage(function_->name()));
}

void FunctionActivityItem::Show() {
  SCRIPTED(Show);
  // Hide has cleared the mark of the function, and this doesn't set it again: keepRecord and
  // SetActivityList do. The dot is read afresh below, since it may have changed while the row was
  // hidden.
  listen(FunctionEvents::ON_NOTICE_CHANGE, &Self::RefreshNotice);
  if (function_) RefreshNotice(function_->id());
}

void FunctionActivityItem::Hide() {
  SCRIPTED(Hide);
  RemoveFunctionListener();
}

void FunctionActivityItem::AddFunctionListener() {
  SCRIPTED(AddFunctionListener);
  if (function_) GameData::Function::AddListener(function_->id());
}

void FunctionActivityItem::RemoveFunctionListener() {
  SCRIPTED(RemoveFunctionListener);
  if (function_) GameData::Function::RemoveListener(function_->id());
}

void FunctionActivityItem::RefreshNotice(int32_t functionId) {
  SCRIPTED(RefreshNotice, functionId);
  if (function_ && function_->id() == functionId) dot_.show(GameData::Function::IsNotice(functionId));
}

void FunctionActivityItem::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  // Held in a local, so that whatever the event does to this row can't change which function is
  // opened.
  const FunctionRow activity = function_;
  if (!activity) return;
  EventDispatcher::TriggerEvent(MainUIEvents::CLOSE_ACTIVITY_LIST);
  openFunction(activity);
}

// ---- The list

// Directly above it: the others keep their order.
static void putAboveMainUI(int32_t panel) {
  // With the order 7, 5, main, putting up 7 swaps it with 5 and then with main, which gives 5,
  // main, 7. A panel that is closed, or already above the main interface, finds no main interface
  // after it and is left alone.
  const auto open = PanelManager::Instance()->layerOpenedPanelDict().get(TessikUILayer::LayerUIMain);
  auto lower = std::ranges::find(open, panel);
  const auto mainUI = std::find(lower, open.end(), PanelName::MainUIField);
  if (mainUI == open.end()) return;
  while (lower != mainUI) PanelManager::Instance()->SwapPanel(panel, *++lower);
}

// In a dungeon its goal is drawn above the main interface; an unfolded list lies over it.
void FunctionActivityView::OnEnable() {
  answerBackKey(*this);
  const auto open = PanelManager::Instance()->layerOpenedPanelDict().get(TessikUILayer::LayerUIMain);
  const auto mainUI = std::ranges::find(open, PanelName::MainUIField);
  if (mainUI == open.end()) return;
  // From main, A, B the swaps make A, main, B and then A, B, main. The way back runs from the last
  // to the first: B goes directly above main, then A does, which restores main, A, B. Taken in the
  // first order, they would end as main, B, A.
  const std::vector<int32_t> above(mainUI + 1, open.end());
  for (int32_t panel : above) PanelManager::Instance()->SwapPanel(PanelName::MainUIField, panel);
  whenHidden([above] { std::for_each(above.rbegin(), above.rend(), putAboveMainUI); });
}

void FunctionActivityView::SetActivityList(const FunctionRows& activityList, eng::Node* rect, const FunctionRow& func) {
  SCRIPTED(SetActivityList, activityList, rect, func);
  constexpr int32_t kTopLeft = 2;
  placeBeside(*rect, func->location() == kTopLeft);
  sortStable(activityList->items, [this](const FunctionRow& a, const FunctionRow& b) { return SortFunc(a, b); });
  Visible(true);
  list_->Fill<FunctionActivityItem>(activityList);
  // A row that lets go of its old function may have cleared the mark of the row before it.
  for (FunctionActivityItem* row : list_->Items<FunctionActivityItem>())
    if (row->Visible()) row->AddFunctionListener();
  // 70 for each row and 10 for the edge: three rows make 220.
  backdrop_.node().makeRect().setHeight(70 * float(activityList->size()) + 10);
}

void FunctionActivityView::placeBeside(eng::Node& button, bool toTheRight) {
  const Vec2 corner = hud::placeOver(*frame_->parent(), button.pos());
  // To the left, the frame is moved by its own width, so that it ends where the button's corner
  // is.
  const float offset = toTheRight ? button.makeRect().extra().x : -frame_->makeRect().width();
  frame_->localPos({corner.x + offset, corner.y, 0});
}

int32_t FunctionActivityView::SortFunc(const FunctionRow& func1, const FunctionRow& func2) const {
  SCRIPTED(SortFunc, func1, func2);
  return GameData::function_helper::SortFunc3(func1, func2);
}

// A tap beside the list. He has seen all along what he taps next: the list has hidden nothing there.
void FunctionActivityView::OnClose() {
  SCRIPTED(OnClose);
  Visible(false);
  eng::presses().forget();
}

}  // namespace ModuleMainUI
