/*
 * Shows the tabs of the function row given to SetData, marks the current one and sets the return
 * button to match. SetData finds the group from the row, fills the list with the group's opened
 * tabs and keeps them in openTabs_, so that a later tap can turn its index back into a row and
 * navigate there. Each tab looks after its own dot and finger through events.
 */
#include "ui/dialogs/TabPanel.h"

#include "engine/ui/ScrollArea.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/PanelEvents.h"
#include "events/TaskEvent.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "kernel/Method.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleCommonUI {

DESCRIBE(TabItem, TabPanel)

void TabItem::OnCreate() {
  node().getOrAdd<KButtonHitArea>();
  // Dispose takes this listener away again, and has to name the same object and method to match
  // it.
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_SHOW_GUIDE, bind(this, &TabItem::onGuide));
}

void TabItem::OnEnable() { listen(FunctionData::REFRESH_NOTICE, &TabItem::showDot); }

void TabItem::Dispose() {
  SCRIPTED(Dispose);
  EventDispatcher::RemoveEventListener(MainUIEvents::CHECK_SHOW_GUIDE, bind(this, &TabItem::onGuide));
}

void TabItem::Refresh() {
  icon_->SetIcon(record()->icon());
  showDot();
  showFinger();
}

void TabItem::ShowSelected(bool selected) { selected_.show(selected); }

// A tap ends the guide whichever function it pointed at. The id must be cleared before showFinger,
// which compares against it.
void TabItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  *guidedFunction_ = 0;
  showFinger();
  Click();
}

void TabItem::showDot() {
  const auto dots = ofPlayer<FunctionData>();
  // Without a record or without the player's function data the dot is hidden.
  dot_.show(record() && dots && dots->IsNotice(record()->id()));
}

void TabItem::onGuide(int32_t functionId) {
  *guidedFunction_ = functionId;
  showFinger();
}

void TabItem::showFinger() {
  // Runs after a refresh, a guide event and a tap, so a tab that gets another record also loses a
  // finger meant for the old one.
  if (Visible() && record() && *guidedFunction_ == record()->id())
    finger_.show(node(), {-130, -20});
  else
    finger_.hide();
}

void TabPanel::OnCreate() {
  scrollSideways(*scroll_);
  scroll_->ScrollRect()->movement = eng::ScrollArea::Movement::Clamped;
}

void TabPanel::OnEnable() {
  HideGuideFx();
  listen(PanelEvents::RETUEN_PANEL_CALLBACK, &TabPanel::onReturnCallback);
  listen(TaskEvent::ACTION_TASK_UPDATE_RESP, &TabPanel::UpdateTask);
  listen("TabEvent_Close_Tab_Panel", &TabPanel::goBack);  // the back key
}

void TabPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  UpdateTask();
  // The former row is kept to see below whether the group has changed.
  const auto before = std::exchange(_now_function, cast<GameData::function>(data.object()));
  // A row whose em() is 0 has no group. Otherwise GetFirstTabFunction picks the row to show, and
  // the em() of that row names the group.
  const bool isTab = _now_function && _now_function->em() != 0;
  const auto shown = isTab ? GameData::function_helper::GetFirstTabFunction(_now_function) : _now_function;
  const int32_t group = shown ? shown->em() : 0;
  const auto tabs = group != 0 ? GameData::function_helper::GetTabList(group, false) : nullptr;
  openTabs_ =
      tabs ? GameData::function_helper::GetOpenedFunction(tabs, false)->items : std::vector<Ref<GameData::function>>();
  tabs_->Fill<TabItem>(openTabs_);
  tabs_->SelectedIndex(
      int32_t(std::ranges::find(openTabs_, shown ? shown->id() : 0, &GameData::function::id) - openTabs_.begin()));
  if (tabs)
    return_->setFeature(group);
  else if (shown)
    return_->SetFunctionList(std::vector<Value>{shown});
  else
    return_->setPanels(PanelManager::Instance()->panelsWithTabStrip());
  // Tabs exist only with a group, and a group only with a row, so _now_function can't be null
  // here. Within the same group the strip keeps its scroll position.
  if (tabs && before && before->em() != _now_function->em()) {
    scroll_->ResetContentPosition();
    // Five tabs stay at the start; from the sixth on the strip begins at 0.35.
    if (openTabs_.size() > 5) scroll_->ScrollRect()->horizontalPosition(0.35f);
  }

  BasePanel::SetData(data);
}

// A callback that was not used must not wait for the next feature.
void TabPanel::OnClose() {
  SCRIPTED(OnClose);
  return_->callback = nullptr;
  BasePanel::OnClose();
}

void TabPanel::onReturnCallback(const Callback<void()>& callback) { return_->callback = callback; }
void TabPanel::goBack() { return_->press(); }
void TabPanel::onTabChosen(int32_t index) {
  // The index counts in openTabs_, so that vector and the list must be filled together.
  GameData::function_helper::Navigate(GameData::function_helper::Row(openTabs_.at(index)), nullptr);
}

void TabPanel::ShowGuideFx(eng::Node* rect) {
  SCRIPTED(ShowGuideFx, rect);
  finger_.show(*rect, {-140, 0});
}

void TabPanel::HideGuideFx() {
  SCRIPTED(HideGuideFx);
  finger_.hide();
}

// The scripts may supply it.
void TabPanel::UpdateTask() { SCRIPTED(UpdateTask); }

}  // namespace ModuleCommonUI
