/*
 * Turns the data that a forge panel is opened with into a tab, shows the view of that tab, and
 * launches the rising tips of strengthening. ForgePanel finds the position and passes it to
 * showTab, which the strengthening and suit panels forward to ShowViewByIndex of their main view;
 * the gem panel reads its argument itself. A position counts among the tabs that are open at the
 * time, so it is no fixed name for a feature. The red dot of the gem tab comes from a notice
 * stored in FunctionData and is read again when the forge event reports a change.
 */
#include "features/forge/forgePanels.h"

#include "core/ExtensionUtil.h"
#include "core/time/TimerHeap.h"
#include "events/ForgeEvent.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "kernel/Method.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleForge {

using GameData::function_helper;

DESCRIBE(ForgePanel, StrengthenMainView, StrengthenPanel, SuitPanel, GemPanel, StrengthenTipView, StrengthenFloatTip)

// ---- What the panels share

void ForgePanel::OnCreate() {
  constexpr int32_t kForge = 25;
  close_->setFeature(kForge);
}

std::vector<Ref<GameData::function>> openTabsOf(int32_t functionId) {
  // Without a tab list the result is an empty vector, so callers can search it or fill a list from
  // it without a null check.
  const auto all = function_helper::GetTabList(functionId, true);
  return all ? function_helper::GetOpenedFunction(all, false)->items : std::vector<Ref<GameData::function>>();
}

int32_t ForgePanel::positionOf(const Value& data) const {
  // A plain number counts from 1: 3 becomes position 2. It is not compared with the open tabs
  // here.
  if (data.isInteger()) return data.to<int32_t>() - 1;
  const auto row = cast<GameData::function>(data.object());
  const auto arguments = row ? function_helper::GetFunctionArgs(row) : nullptr;
  // The last argument counts, and text that is no number leaves this empty, which leads to
  // position 0 below.
  const auto number = arguments && arguments->size() > 0 ? tryParse<int32_t>(arguments->items.back()) : std::nullopt;
  const auto tabs = number ? openTabsOf(function_) : std::vector<Ref<GameData::function>>();
  // The tab number is looked up, not used as an index: with tabs 1, 2 and 4 open, the argument "4"
  // gives position 2. A tab that is not open gives 0.
  const auto tab = std::ranges::find_if(tabs, [&](const auto& one) { return one->tab() == *number; });
  return tab == tabs.end() ? 0 : int32_t(tab - tabs.begin());
}

void ForgePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  showTab(positionOf(data));
  CommonPanel::SetData(data);
}

// Once it was covered it begins anew with its first tab.
void ForgePanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  CommonPanel::EnableCanvas();
  showTab(0);
}

void ForgePanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  // Otherwise positionOf would find the old tab number again when the panel is next opened with
  // the same row.
  if (const auto row = cast<GameData::function>(data.object())) function_helper::ClearFunctionArgs(row);
  CommonPanel::DisableCanvas();
}

// ---- Strengthening, enchanting and cast soul

void StrengthenMainView::OnCreate() {
  // All three start hidden, until ShowViewByIndex has a tab to choose by.
  for (const Found<KContainer> view :
       std::initializer_list<KContainer*>{strengthening_.get(), enchanting_.get(), soul_.get()})
    view->Visible(false);
}

void StrengthenMainView::OnEnable() {
  watchPlayer(*this, "enchant_free_count", bind(this, &StrengthenMainView::RefreshRedPoint));
  listen(ForgeEvent::ForgeEvent_UpdateToggleRedPoint, &StrengthenMainView::RefreshRedPoint);
  // The listeners above report later changes, so the present state is fetched once here.
  RefreshRedPoint();
  RefreshIndexList();
}

void StrengthenMainView::RefreshRedPoint() { SCRIPTED(RefreshRedPoint); }

void StrengthenMainView::RefreshIndexList() {
  SCRIPTED(RefreshIndexList);
  tabs_->Fill<SubToggleTypeOptionItem>(openTabsOf(StrengthenData::PARENT_ID));
}

// The position picks a tab, and the function id of that tab picks the view. With two of the three
// functions open, position 1 therefore shows whichever is second in the list. RefreshIndexList
// must have filled the tabs before.
void StrengthenMainView::ShowViewByIndex(int32_t index) {
  SCRIPTED(ShowViewByIndex, index);
  const auto tabs = tabs_->Items<SubToggleTypeOptionItem>();
  if (tabs.empty()) return;
  // The cast turns a negative index into a huge one, so -1 falls back to the first tab just as an
  // index past the end does.
  const size_t chosen = size_t(index) < tabs.size() ? size_t(index) : 0;
  const int32_t function = tabs[chosen]->record()->id();
  tabs_->SelectedIndex(int32_t(chosen));
  // All three are set from the same id, so showing one view also hides the one before it.
  strengthening_->Visible(function == StrengthenData::STRENGTHEN_FUNCTION_ID);
  enchanting_->Visible(function == StrengthenData::ENCHANT_FUNCTION_ID);
  soul_->Visible(function == StrengthenData::SOUL_FUNCTION_ID);
}

void StrengthenPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  AddEventListener();
  ForgePanel::OnShow(data);
}

void StrengthenPanel::OnClose() {
  SCRIPTED(OnClose);
  RemoveEventListener();
  ForgePanel::OnClose();
}

void StrengthenPanel::ShowViewByArgs(int32_t index) {
  SCRIPTED(ShowViewByArgs, index);
  main_->ShowViewByIndex(index);
}

void StrengthenPanel::AddEventListener() { SCRIPTED(AddEventListener); }
void StrengthenPanel::RemoveEventListener() { SCRIPTED(RemoveEventListener); }
void StrengthenPanel::EquipmentChanged(const Ref<EquipItemInfo>& piece) { SCRIPTED(EquipmentChanged, piece); }

void StrengthenPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  ForgePanel::EnableCanvas();
  // Raised after the base class has shown the first tab, so listeners find the panel in its new
  // state. DisableCanvas mirrors this and raises its event before the base class runs.
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_CanvasEnabled);
}

void StrengthenPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_CanvasDiabled);
  ForgePanel::DisableCanvas();
}

void SuitPanel::ShowViewByFuncArgs(int32_t index) {
  SCRIPTED(ShowViewByFuncArgs, index);
  main_->ShowViewByIndex(index);
}

// ---- Gems. Only its first tab has a view.

void GemPanel::OnEnable() {
  constexpr int32_t kInlay = 10028;
  tabs_->SetLabels({ExtensionUtil::ToLanguage(kInlay)});
  listen(ForgeEvent::ForgeEvent_UpdateToggleRedPoint, &GemPanel::RefreshRedPoint);
  RefreshRedPoint();
}

// Its argument is the first one, counts from 0, and serves once.
void GemPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto row = cast<GameData::function>(data.object());
  const auto arguments = row ? function_helper::GetFunctionArgs(row) : nullptr;
  int32_t tab = 0;
  if (arguments && arguments->size() > 0) {
    // A copy, so the text stays valid while RemoveFunctionArg takes it out of the row's arguments.
    const std::string argument = (*arguments)[0];
    tab = parseOrZero<int32_t>(argument);
    function_helper::RemoveFunctionArg(row, argument);
  }
  // Calls the handler as if the toggle group had reported the tab, so the gem view follows the
  // argument.
  OnToggleIndexChanged(tabs_.get(), tab);
  CommonPanel::SetData(data);
}

void GemPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  // Calls CommonPanel directly and so passes over ForgePanel's return to the first tab, which
  // would have no effect here because showTab is empty in this class.
  CommonPanel::EnableCanvas();
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_GemCanvasEnabled);
}

void GemPanel::OnToggleIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnToggleIndexChanged, group, index);
  // 0 shows the gem view and 1 hides it; another index leaves it as it is.
  if (index == 0 || index == 1) inlay_->Visible(index == 0);
}

// Does not search the bag. It reads the notice that GemDataManager::CheckNotice stores just before
// it raises the event this panel listens to.
void GemPanel::RefreshRedPoint() {
  SCRIPTED(RefreshRedPoint);
  (*tabs_)[0].SetGreenPoint(
      ofPlayer<FunctionData>()->IsSubIndexNotice(GemDataManager::GEM_FUNCTION_ID, GemDataManager::INLAY_INDEX));
}

// ---- The tips

void StrengthenTipView::Content(const std::string& text) {
  SETTER(Content, text);
  // "30,3" gives the text "+30" and 3 times; "30" alone gives "+30" and 0 times, which hides the
  // critical mark.
  const auto parts = split(text, ",");
  const int32_t times = parts.size() > 1 ? parseOrZero<int32_t>(parts[1]) : 0;
  RisingTip::Content("+" + parts[0]);
  // Set both ways, because a tip is used again and could still show the mark of its last text. The
  // number lies in the same container and disappears with it.
  critical_.show(times > 1);
  if (times > 1) CriticalTimes(times);
}

void StrengthenTipView::CriticalTimes(int32_t times) {
  SETTER(CriticalTimes, times);
  times_->Init("Container_shuzi", "Image_baojishu");
  times_->Refresh(times);
}

void StrengthenTipView::StartTween(Vec2 endPosition) {
  SCRIPTED(StartTween, endPosition);
  glide(endPosition, 0.3f);
}

void StrengthenTipView::MoveOutOfScreen() {
  SCRIPTED(MoveOutOfScreen);
  RisingTip::MoveOutOfScreen();
  // Empties the tip while it is out of sight, so that its next use does not begin with the old
  // text or mark.
  label_->text("");
  critical_.show(false);
}

void StrengthenFloatTip::launch(ModuleCommonUI::RisingTip& rising) {
  // The cast holds because the constructor names StrengthenTipView as the class of the tips.
  auto& tip = static_cast<StrengthenTipView&>(rising);
  tip.onTweenFinish.AddListener(bind(this, &StrengthenFloatTip::RefreshLayout));
  tip.StartTween(GetEndPosition(tip));
  // The timer takes the tip away, not the end of the glide, which calls RefreshLayout.
  TimerHeap::AddTimer(1000, 0, bind(this, &StrengthenFloatTip::HideTipAndRecycle).with(&tip));
}

}  // namespace ModuleForge
