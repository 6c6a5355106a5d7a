/*
 * Fills the rows of function buttons, announces the next function to open, and has the red dots
 * checked. Each row gets the opened functions of its location; activities have no row of their own
 * and are drawn by the vertical one. unfolded_ and unfoldedButton_ remember the last unfolded
 * list, so that it can be rebuilt when another function opens. waitingFunction_ and
 * hasNextFunction_ carry the announcement across maps, and RefreshBtnShow uses them when the
 * player is in the field.
 */
#include "core/log/LoggerHelper.h"
#include "events/BagEvents.h"
#include "events/DailyActivityEvents.h"
#include "events/MainUIEvents.h"
#include "events/MarrySystemEvents.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/instance/ChapterType.h"
#include "tables/system/functionTables.h"
#include "ui/hud/main/MainUIPanel.h"

namespace ModuleMainUI {

using GameData::function_helper;

// Where the button of a function stands.
enum FunctionLocation : int32_t { kBottomRow = 1, kHorizontalRow = 2, kVerticalRow = 3, kActivities = 4 };

static function_helper::Rows openFunctionsAt(FunctionLocation location) {
  const auto all = function_helper::GetFunctionByLocation(location);
  // A location without functions gives an empty list, not null, so the callers can pass the result
  // straight to a row.
  return all ? function_helper::GetOpenedFunction(all, true) : make<List<function_helper::Row>>();
}

void MainUIPanel::listenForFunctions() {
  listen(MainUIEvents::FUNCTION_OPEN_EFFECT, &Self::OnFunctionOpenEffect);
  listen(MainUIEvents::FUNCTION_NOTICE, &Self::OnFunctionNotice);
  listen(MainUIEvents::FUNCTION_CLOSE_NOTICE, &Self::OnFunctionCloseNotice);
  listen(MainUIEvents::NEW_FUNCTION_OPEN, &Self::OnNewFunctionOpen);
  listen(MainUIEvents::OPEN_ACTIVITY_LIST, &Self::OnShowActivityList);
  listen(MainUIEvents::CLOSE_ACTIVITY_LIST, &Self::OnCloseActivityList);
  listen(MainUIEvents::REFRESH_MAIN_UI_PANEL, &Self::UpdateFunctionVerticalView);
  listen(DailyActivityEvents::ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP, &Self::RefreshDailyOpenTips);
  listen(MarrySystemEvents::ACTION_MARRIAGE_WEDDING_NOTIFY, &Self::RefreshMarriageWedding);
  listen(BagEvents::Update, &Self::OnBagItemUpdate);
  hud::watchPlayer(this, {"vip_right_level"}, &Self::VipRightLevelChanged);
  hud::watchPlayer(this, {"money_gold"}, &Self::GoldChanged);
}

// ---- The rows

void MainUIPanel::refreshFunctionRows(bool isShrunk) {
  UpdateFunctionHorizontalView(isShrunk);
  UpdateFunctionVerticalView(isShrunk);
  UpdateFunctionNormalView();
  UpdateFunctionActivityFunctionView();
}

void MainUIPanel::UpdateFunctionHorizontalView(bool isForceShrink) {
  SCRIPTED(UpdateFunctionHorizontalView, isForceShrink);
  horizontalRow_->SetFunctionList(openFunctionsAt(kHorizontalRow), isForceShrink);
}

void MainUIPanel::UpdateFunctionVerticalView(bool isForceShrink) {
  SCRIPTED(UpdateFunctionVerticalView, isForceShrink);
  verticalRow_->SetFunctionList(openFunctionsAt(kVerticalRow), isForceShrink);
}

void MainUIPanel::UpdateFunctionNormalView() {
  SCRIPTED(UpdateFunctionNormalView);
  bottomRow_->SetFunctionList(openFunctionsAt(kBottomRow));
}

void MainUIPanel::UpdateFunctionActivityFunctionView() {
  SCRIPTED(UpdateFunctionActivityFunctionView);
  verticalRow_->SetActivityFunctionList();
}

void MainUIPanel::RefreshDailyOpenTips() {
  SCRIPTED(RefreshDailyOpenTips);
  UpdateFunctionActivityFunctionView();
}

void MainUIPanel::RefreshMarriageWedding() {
  SCRIPTED(RefreshMarriageWedding);
  UpdateFunctionActivityFunctionView();
}

void MainUIPanel::OnNewFunctionOpen() {
  SCRIPTED(OnNewFunctionOpen);
  // Passes false, so rows that SetData had shrunk are no longer forced to be.
  refreshFunctionRows(false);
  // The list is built again only while it is open and its button still exists; the handle may have
  // lost its node, for instance when the rows were refilled.
  if (activities_->Visible() && unfoldedButton_) OnShowActivityList(unfolded_, unfoldedButton_.get());
}

void MainUIPanel::OnFunctionOpenEffect(int32_t functionId, const Ref<eng::Node>& rect) {
  SCRIPTED(OnFunctionOpenEffect, functionId, rect);
  const auto function = function_helper::GetFunction(functionId), parent = function_helper::GetParentFunction(function);
  eng::Node* const icon = &*rect;
  // The parent decides, since its button stands in the row and the function may be only an entry
  // below it. A location that matches no case is logged and gets no animation.
  switch (parent->location()) {
    case kBottomRow: return bottomRow_->OnFunctionOpenEffect(function, parent, icon);
    case kHorizontalRow: return horizontalRow_->OnFunctionOpenEffect(function, parent, icon);
    case kVerticalRow: return verticalRow_->OnFunctionOpenEffect(function, parent, icon);
    case kActivities: return verticalRow_->OnActivityFunctionOpenEffect(function, parent, icon);
  }
  LoggerHelper::Error(fmt("功能{0}的parent的location为{1}，这个location没有开启动画", functionId, parent->location()));
}

void MainUIPanel::OnShowActivityList(int32_t funcId, const Ref<eng::Node>& rect) {
  SCRIPTED(OnShowActivityList, funcId, rect);
  const auto tabs = function_helper::GetTabList(funcId, false);
  if (!tabs) return;
  // A list of its own, because the next line erases from it and the result of GetOpenedFunction
  // may be in use elsewhere. Of three tabs whose list() is 1, 0 and 1, two remain.
  const auto listed = make<List<function_helper::Row>>(function_helper::GetOpenedFunction(tabs, false)->items);
  std::erase_if(listed->items, [](const function_helper::Row& tab) { return tab->list() != 1; });
  // Kept even if no tab remains, while an empty list is not passed on to the view.
  unfolded_ = funcId;
  unfoldedButton_ = rect.get();
  if (listed->size() > 0) activities_->SetActivityList(listed, &*rect, function_helper::GetFunction(funcId));
}

void MainUIPanel::OnCloseActivityList() {
  SCRIPTED(OnCloseActivityList);
  activities_.show(false);
}

// ---- The next function that will open. It is told only in the field.

void MainUIPanel::OnFunctionNotice(int32_t functionId) {
  SCRIPTED(OnFunctionNotice, functionId);
  // Stored before the test, so a notice outside the field waits for RefreshBtnShow. A newer one
  // replaces an older one, and an id of 0 or less clears what was waiting.
  waitingFunction_ = functionId;
  if (functionId <= 0 || hud::chapterType() != GameData::ChapterType::Field) return;
  waitingFunction_ = 0;
  // Lets RefreshBtnShow bring the button back after a visit to another map, when waitingFunction_
  // is already 0.
  hasNextFunction_ = true;
  nextFunction_.show(true);
  nextFunction_->SetInfo(function_helper::GetFunction(functionId));
}

void MainUIPanel::OnFunctionCloseNotice() {
  SCRIPTED(OnFunctionCloseNotice);
  // Both must go: either one left over would bring the button back at the next RefreshBtnShow in
  // the field.
  waitingFunction_ = 0;
  hasNextFunction_ = false;
  nextFunction_.show(false);
}

// ---- Red dots

void MainUIPanel::RefreshNotice() {
  SCRIPTED(RefreshNotice);
  RefreshFriendNotice();
  RefreshMailsMsg();
  RefreshGskfNotice();
  GameData::Function::checkNotices({107, 26, 83, 29, 69, 70, 171, 76, 234});
  // The class change begins with a dot. Its group hears only of a change.
  constexpr int32_t kClassChange = 147;
  GameData::Function::checkNotices({kClassChange, function_helper::GetFather(kClassChange)});
}

void MainUIPanel::OnBagItemUpdate(int32_t bagType, uint32_t posIndex) {
  SCRIPTED(OnBagItemUpdate, bagType, posIndex);
  // Limits the checks to the bags concerned; a change in a bag of another type than the three
  // named here checks nothing.
  if (bagType == BagType::EquipBag || bagType == BagType::ItemBag) GameData::Function::checkNotices({107, 26, 29});
  if (bagType == BagType::MythAnimalEquipBag) GameData::Function::checkNotices({171});
}

void MainUIPanel::VipRightLevelChanged() {
  SCRIPTED(VipRightLevelChanged);
  GameData::Function::checkNotices({26});
  // A new level also refills the rows and an unfolded list, whereas a change of gold only has a
  // dot checked.
  OnNewFunctionOpen();
}

void MainUIPanel::GoldChanged() {
  SCRIPTED(GoldChanged);
  GameData::Function::checkNotices({107});
}

}  // namespace ModuleMainUI
