/*
 * Lays out the side bars' buttons from lists of functions. SetFunctionList stores a list, and
 * UpdateFunctions takes a button per entry from GetFunctionItem, places it, gives it its function
 * and ends with finishLayout, which hides the spare ones. The folding bars share _showShrink,
 * which decides whether the later buttons are shown in their slots or slid behind earlier ones.
 * For a newly opened function, makeRoomAndFly moves buttons aside and sends the icon to its slot.
 * The vertical bar also owns the activities bar and moves it whenever its own height changes.
 */
#include "ui/hud/buttons/sideBars.h"

#include "core/log/LoggerHelper.h"
#include "events/MainUIEvents.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace ModuleMainUI {

DESCRIBE(FunctionItemBar, FunctionFoldingBar, FunctionHorizontalView, FunctionActivityFunctionView,
         FunctionVerticalView)

void FunctionItemBar::OnCreate() {
  // GetPosition counts from this place, so it has to be read before a slot is computed.
  OrignalPos = model_->localPos();
  model_.show(false);
}

Found<FunctionItem> FunctionItemBar::GetFunctionItem(int32_t index) {
  SCRIPTED(GetFunctionItem, index);
  // A new button is appended whatever the index, so callers must ask for indices in rising order
  // without gaps, as the loops from 0 do.
  if (index < int32_t(_itemList.size())) {
    const Handle<FunctionItem> item = _itemList.at(index);
    // finishLayout may have hidden this button when an earlier list was shorter.
    item->Visible(true);
    return item.get();
  }
  eng::Node* copy = eng::spawn(model_.get(), &node());
  copy->name = itemPrefix_ + toText(index);
  AddToHierarchy(copy);
  _itemList.push_back(copy->add<FunctionItem>());
  return _itemList.back().get();
}

// Newer buttons fold away beneath the older ones.
void FunctionItemBar::AddToHierarchy(eng::Node* itemGo) {
  SCRIPTED(AddToHierarchy, itemGo);
  itemGo->parent(&node(), false);
  itemGo->localScale(Vec3::one);
  itemGo->active(true);
  itemGo->first();
}

void FunctionItemBar::finishLayout() {
  // With 5 functions and 7 buttons, buttons 5 and 6 are reset and hidden but kept for a longer
  // list.
  for (size_t i = _functionList->size(); i < _itemList.size(); i++) {
    _itemList[i]->ResetTimer();
    _itemList[i]->Visible(false);
  }
  // Walks over a copy, so a change to _itemList during these calls can't invalidate the loop.
  for (const auto& item : std::vector(_itemList))
    if (item->Visible()) item->AddFunctionListener();
}

void FunctionItemBar::makeRoomAndFly(const FunctionRow& function, const FunctionRow& parent, eng::Node& icon) {
  const int32_t index = GetIndex(parent), lastSlot = slotCount() - 1;
  stopShow();
  // Only a function that needs its own button opens a gap; otherwise the icon flies to the
  // existing one. With nine slots the last button moved is 7, into slot 8, because slot 9 has no
  // position. A bar without a limit has INT32_MAX slots, and the bound keeps i + 1 from
  // overflowing.
  if (needsNewButton(function, parent))
    for (int32_t i = index; i < std::min(int32_t(_itemList.size()), lastSlot); i++)
      slide(*_itemList[i], GetPosition(i + 1));
  fly(icon, GetPosition(std::min(index, lastSlot)));
}

// ---- Folding

void FunctionFoldingBar::OnEnable() { listen(MainUIEvents::CHECK_SHOW_GUIDE, &Self::OnCheckShowGuide); }

void FunctionFoldingBar::unfold(bool isUnfolded) {
  StopTween();
  _showShrink = isUnfolded;
  UpdateFunctions(true);
}

void FunctionFoldingBar::OnClickShrinkBtn() {
  SCRIPTED(OnClickShrinkBtn);
  unfold(false);
}

void FunctionFoldingBar::OnClickExpandBtn() {
  SCRIPTED(OnClickExpandBtn);
  unfold(true);
}

void FunctionFoldingBar::OnCheckShowGuide(int32_t funcId) {
  SCRIPTED(OnCheckShowGuide, funcId);
  // A guide for a button that is in view, or not in this bar, changes nothing.
  if (isFoldedAway(funcId)) OnClickExpandBtn();
}

void FunctionFoldingBar::OnFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent, eng::Node* rect) {
  SCRIPTED(OnFunctionOpenEffect, function, parent, rect);
  // Unfolds without animation, so the buttons are already in their full layout when makeRoomAndFly
  // shifts them.
  if (!std::exchange(_showShrink, true)) UpdateFunctions(false);
  makeRoomAndFly(function, parent, *rect);
}

bool FunctionFoldingBar::isFoldedAway(int32_t functionId) const {
  // Buttons beyond the list are hidden because they are spare, not folded, and may still hold an
  // old function; the smaller size leaves them out.
  for (size_t i = 0; i < std::min(_itemList.size(), _functionList->size()); i++)
    if (_itemList[i]->shows(functionId)) return !_itemList[i]->Visible();
  return false;
}

// ---- At the top left

static constexpr int32_t kHealthBars[]{PanelName::BossHp, PanelName::PlayerHp};

void FunctionHorizontalView::OnEnable() {
  using CanvasEvent = TessikEngine::Events::Event<int32_t>;
  FunctionFoldingBar::OnEnable();
  listen(MainUIEvents::SHOW_BOSS_HP, &Self::OnShowBossHp);
  for (const int32_t bar : kHealthBars)
    listen(CanvasEvent(PanelManager::GetDisablePanelCanvasEventName(bar)), &Self::awaitRoom);
  takeRoomBack();  // a health bar may have gone with the last map
}

Vec3 FunctionHorizontalView::GetPosition(int32_t index) const {
  // Column and row for each index: 8 is {2, 1}, which lies 200 to the right of the template and
  // 100 below it. An index above 8 makes at() throw, so callers limit it by slotCount().
  static constexpr std::array<Vec2, 9> kCells{{{0, 0}, {1, 0}, {0, 1}, {1, 1}, {0, 2}, {1, 2}, {2, 0}, {3, 0}, {2, 1}}};
  const Vec2 cell = kCells.at(index);
  return OrignalPos + Vec3(cell.x * kGap, -cell.y * kGap, 0);
}

void FunctionHorizontalView::SetFunctionList(const FunctionRows& functionList, bool isForceShrink) {
  SCRIPTED(SetFunctionList, functionList, isForceShrink);
  _functionList = functionList;
  // Only logged: UpdateFunctions stops at nine, and the functions after that get no button.
  if (functionCount() > slotCount()) LoggerHelper::Error("左上角的功能超过9个！");
  UpdateFunctions(false);
}

void FunctionHorizontalView::UpdateFunctions(bool isTween) {
  SCRIPTED(UpdateFunctions, isTween);
  constexpr int32_t kFirstToFold = 6;
  for (int32_t i = 0; i < std::min(functionCount(), slotCount()); i++) {
    const Handle<FunctionItem> item = GetFunctionItem(i);
    if (i < kFirstToFold || _showShrink)
      item->TweenShow(GetPosition(i), isTween && i >= kFirstToFold);
    else
      item->TweenHide(GetPosition(i == 8 ? 3 : 1), isTween);  // behind the last of its row that stays
    item->SetFunction((*_functionList)[i]);
  }
  finishLayout();
}

void FunctionHorizontalView::OnShowBossHp() {
  SCRIPTED(OnShowBossHp);
  OnClickShrinkBtn();
}

// The bar of his next target may follow at once.
void FunctionHorizontalView::awaitRoom() {
  constexpr uint32_t kPatienceMs = 300;
  // takeRoomBack looks at both bars again when the time is up, so a bar that came back meanwhile
  // keeps its room.
  startTimer(kPatienceMs, 0, &Self::takeRoomBack);
}

// Unlike a guide, this leaves the show for a new function alone.
void FunctionHorizontalView::takeRoomBack() {
  const auto isUp = [](int32_t bar) { return PanelManager::Instance()->isShownOrAwaited(bar); };
  if (_showShrink || std::ranges::any_of(kHealthBars, isUp)) return;
  // Set directly because unfold() would call StopTween first.
  _showShrink = true;
  UpdateFunctions(true);
}

// ---- The activities

Vec3 FunctionActivityFunctionView::GetPosition(int32_t index) const {
  SCRIPTED(GetPosition, index);
  // Index 4 is in column 1, row 1: 100 to the left and 110 up.
  return OrignalPos + Vec3(-kGap * float(index / 3), gapY * float(index % 3), 0);
}

void FunctionActivityFunctionView::AddToHierarchy(eng::Node* itemGo) {
  SCRIPTED(AddToHierarchy, itemGo);
  FunctionItemBar::AddToHierarchy(itemGo);
  // Undoes the base's first(), so here newer buttons come after the older ones.
  itemGo->last();
}

void FunctionActivityFunctionView::SetFunctionList(const FunctionRows& functionList) {
  SCRIPTED(SetFunctionList, functionList);
  _functionList = functionList;
  UpdateFunctions();
}

void FunctionActivityFunctionView::UpdateFunctions() {
  SCRIPTED(UpdateFunctions);
  for (int32_t i = 0; i < functionCount(); i++) {
    const Handle<FunctionItem> item = GetFunctionItem(i);
    item->TweenShow(GetPosition(i), false);
    item->SetFunction((*_functionList)[i]);
  }
  finishLayout();
}

void FunctionActivityFunctionView::UpdateFunctionsPosition() {
  SCRIPTED(UpdateFunctionsPosition);
  // The index still counts hidden buttons, so each visible one returns to its own slot.
  for (size_t i = 0; i < _itemList.size(); i++)
    if (_itemList[i]->Visible()) _itemList[i]->node().localPos(GetPosition(int32_t(i)));
}

void FunctionActivityFunctionView::OnFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent,
                                                        eng::Node* rect) {
  SCRIPTED(OnFunctionOpenEffect, function, parent, rect);
  makeRoomAndFly(function, parent, *rect);
}

void FunctionActivityFunctionView::StopTween() {
  SCRIPTED(StopTween);
  stopShow();
}

// ---- The vertical bar

void FunctionVerticalView::OnCreate() {
  FunctionItemBar::OnCreate();
  foldDot_.show(false);
}

void FunctionVerticalView::OnEnable() {
  FunctionFoldingBar::OnEnable();
  listen(MainUIEvents::UPDATE_NOTICE, &Self::UpdateNotice);
}

Vec3 FunctionVerticalView::GetPosition(int32_t index) const {
  SCRIPTED(GetPosition, index);
  return OrignalPos + Vec3(-kGap * float(index / kPerColumn), kGap * float(index % kPerColumn), 0);
}

void FunctionVerticalView::SetFunctionList(const FunctionRows& functionList, bool isForceShrink) {
  SCRIPTED(SetFunctionList, functionList, isForceShrink);
  _functionList = functionList;
  // The flag can only fold the bar; false keeps whatever the player chose.
  if (isForceShrink) _showShrink = false;
  UpdateFunctions(false);
}

void FunctionVerticalView::SetActivityFunctionList() {
  SCRIPTED(SetActivityFunctionList);
  using GameData::function_helper;
  const FunctionRows all = function_helper::GetFunctionByLocation(4);
  // A missing location gives an empty list rather than null, which hides the buttons left from
  // before.
  activities_->SetFunctionList(all ? function_helper::GetOpenedFunction(all, true) : make<List<FunctionRow>>());
}

void FunctionVerticalView::UpdateFunctions(bool isTween) {
  SCRIPTED(UpdateFunctions, isTween);
  // Starts one activity gap below slot 0, so with no functions the activities begin exactly at
  // slot 0's height. With four unfolded functions top is 300 above slot 0, and they begin at 410.
  float top = GetPosition(0).y - FunctionActivityFunctionView::gapY;
  for (int32_t i = 0; i < functionCount(); i++) {
    const Handle<FunctionItem> item = GetFunctionItem(i);
    const bool isShown = i < kNeverFolded || _showShrink;
    // A folded button goes behind one of the two that stay: 4 slides to slot 0, while 2, 3 and 5
    // slide to slot 1.
    const Vec3 place = GetPosition(isShown ? i : std::min(i % kPerColumn, 1));
    if (isShown)
      item->TweenShow(place, isTween && i >= kNeverFolded);
    else
      item->TweenHide(place, isTween);
    top = std::max(top, place.y);
    item->SetFunction((*_functionList)[i]);
  }
  finishLayout();
  UpdateNotice(kLocation);
  // With two functions or fewer there is nothing to fold and both buttons are hidden; otherwise
  // exactly one shows.
  foldButton_.show(functionCount() > kNeverFolded && _showShrink);
  unfoldButton_.show(functionCount() > kNeverFolded && !_showShrink);

  // Only the height follows this bar; the sideways place stays that of the activities' own
  // template.
  activities_->OrignalPos.y = top + FunctionActivityFunctionView::gapY;
  activities_->UpdateFunctionsPosition();
}

void FunctionVerticalView::UpdateNotice(int32_t location) {
  SCRIPTED(UpdateNotice, location);
  // Covers just the buttons from index 2 on, whose own notices are out of sight while folded.
  if (location == kLocation) unfoldDot_.show(hasNoticeAmong(kNeverFolded, functionCount()));
}

void FunctionVerticalView::OnActivityFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent,
                                                        eng::Node* rect) {
  SCRIPTED(OnActivityFunctionOpenEffect, function, parent, rect);
  activities_->OnFunctionOpenEffect(function, parent, rect);
}

}  // namespace ModuleMainUI
