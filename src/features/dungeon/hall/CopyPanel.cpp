#include "features/dungeon/hall/CopyPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/hall/HallPage.h"
#include "kernel/Method.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelManager.h"

namespace ModuleCopy {

using GameData::function_helper;

DESCRIBE(CopyTypeOptionItem, CopyPanel)

// ---- A tab

void CopyTypeOptionItem::OnCreate() {
  selectedLook_.show(false);
  rule_.show(false);
}

void CopyTypeOptionItem::DoRefreshData() {
  SCRIPTED(DoRefreshData);
  const auto tab = record();
  if (!tab) return;
  selectedLook_->SetIcon(tab->icon_selected());
  usualLook_->SetIcon(tab->icon());
  if (IsSelected() && CopyData::ComeFrom == CopyData::COME_FROM_TAB) function_helper::Navigate(tab, nullptr);
}

void CopyTypeOptionItem::OnPointerClick() {
  SCRIPTED(OnPointerClick);
  const auto tab = record();
  if (!tab || IsSelected()) return;
  Click();
  const auto arguments = make<List<std::string>>();
  if (tab->args()->size() > 0) arguments->add((*tab->args())[0]);
  function_helper::Navigate(tab, arguments);
}

void CopyTypeOptionItem::OnClickRule() { SCRIPTED(OnClickRule); }

// ---- The hall

void CopyPanel::OnCreate() {
  scrollSideways(*scroll_);
  strip_->SetDirection(KList::LeftToRight, KList::kUnlimited, 1);
  if (const auto family = function_helper::GetTabList(HallFunction::kRoot, true)) family_ = family->items;
  close_->SetFunctionList(std::vector<Value>(family_.begin(), family_.end()));
}

void CopyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CopyEvents::CLOSE_COPY_PANEL, &CopyPanel::OnCloseCopyPanel);
  giveWayToSiblings();
  SetData(data);
  BasePanel::OnShow(data);
}

void CopyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto hall = cast<GameData::function>(data.object())) chooseTabs(hall);
  scroll_.show(!tabs_.empty());
  if (!tabs_.empty()) {
    strip_->Fill<CopyTypeOptionItem>(tabs_);
    strip_->SelectedIndex(selectedTab_);
  }
  BasePanel::SetData(data);
}

void CopyPanel::chooseTabs(const Ref<GameData::function>& hall) {
  tabs_.clear();
  if (const auto all = function_helper::GetTabList(hall->id(), false))
    tabs_ = function_helper::GetOpenedFunction(all, false)->items;

  const auto arguments = function_helper::GetFunctionArgs(hall);
  function_helper::ClearFunctionArgs(hall);
  if (arguments->size() == 0) {
    selectedTab_ = 0;
    CopyData::ComeFrom = CopyData::COME_FROM_TAB;
    return;
  }
  const auto wanted = std::ranges::find(tabs_, parse<int32_t>((*arguments)[0]), [](auto& tab) { return tab->id(); });
  selectedTab_ = wanted == tabs_.end() ? -1 : int32_t(wanted - tabs_.begin());
}

void CopyPanel::OnCloseCopyPanel() {
  SCRIPTED(OnCloseCopyPanel);
  for (const auto& member : family_) ExtensionUtil::Close(member->panel());
}

// The hall lies on a higher layer than the panels beside it, so it must leave when one of them comes.
void CopyPanel::giveWayToSiblings() {
  const auto siblings = function_helper::GetTabList(HallFunction::kRoot, false);
  if (!siblings) return;
  for (const auto& sibling : *siblings) {
    const std::string shown = PanelManager::GetEnablePanelCanvasEventName(sibling->panel());
    if (sibling->panel() != 0 && !EventDispatcher::ContainsEvent(shown)) listen(shown, &CopyPanel::onSiblingShown);
  }
}

void CopyPanel::onSiblingShown(int32_t panelId) {
  if (panelId != PanelName::Copy) ExtensionUtil::Close(PanelName::Copy);
}

}  // namespace ModuleCopy
