/*
 * Runs the strip of tabs of the welfare hall and the base class of its pages. WelfareTabPanel
 * gathers the open tabs, drops those the settings switch off, selects the wanted one and opens its
 * page with the feature's row. The page keeps that row in WelfareBasePanel::OnShow, calls for its
 * host, the strip, and then fills itself through SetData. Closing the strip closes the pages of
 * its tabs too.
 */
#include "features/welfare/hall/WelfareTabPanel.h"

#include "core/ExtensionUtil.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelName.h"

namespace ModuleWelfare {
using GameData::Function;

DESCRIBE(WelfareTabItem, WelfareTabPanel, WelfareBasePanel)

void WelfareTabItem::Refresh() {
  FunctionTab::Refresh();
  // The item may have been given another record, so its mark is read anew and not left to the next
  // event.
  if (record()) OnNoticeChange(record()->id());
}

void WelfareTabItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
}

void WelfareTabItem::OnNoticeChange(int32_t functionId) {
  SCRIPTED(OnNoticeChange, functionId);
  // The event reaches each item with the id of one feature, so the others ignore it.
  if (record() && record()->id() == functionId) _noticeImage.show(Function::IsNotice(functionId));
}

// ---- The strip

static bool isOffered(int32_t function) {
  const auto setting = [](const char* key) { return SystemConfig::GetValueInCfg(key); };
  // The two settings differ when empty: an empty value still offers the code page, but hides the
  // phone page.
  if (function == FunctionIdEnum::ActivateCode) return setting("isshowActivate") != "0";
  if (function != FunctionIdEnum::BindMobile) return true;
  const std::string phones = setting("isShowBindMobile");
  return !phones.empty() && phones != "0";
}

void WelfareTabPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  const auto feature = cast<GameData::function>(data.object());
  // A row gives its own id, a number is taken as the id, and anything else stands for the hall
  // itself.
  int32_t wanted = feature ? feature->id() : data.isNumber() ? data.to<int32_t>() : FunctionIdEnum::Welfare;

  auto tabs = openTabsOf(FunctionIdEnum::Welfare);
  std::erase_if(tabs, [](const auto& tab) { return !isOffered(tab->id()); });
  // The hall has no page here, so its id becomes that of the first tab. This must follow the
  // filter, or a tab that was dropped could be chosen.
  if (wanted == FunctionIdEnum::Welfare && !tabs.empty()) wanted = tabs.front()->id();
  for (const auto& tab : tabs) {
    Function::AddListener(tab->id());
    // Each listener is paired with its removal on hiding, so repeated openings do not pile them
    // up.
    whenHidden([id = tab->id()] { Function::RemoveListener(id); });
  }
  scrollSideways(*_scrollView);
  _list->SetRows(1);
  _list->canClickSameItem = true;  // a page that was opened from outside may cover that of the chosen tab
  _list->Fill<WelfareTabItem>(tabs);
  const auto chosen = std::ranges::find(tabs, wanted, [](const auto& tab) { return tab->id(); });
  // With tabs 5, 9 and 12, a wanted 9 selects index 1. A feature that is not among them selects
  // -1, and no page is opened.
  _list->SelectedIndex(chosen == tabs.end() ? -1 : int32_t(chosen - tabs.begin()));
  if (chosen != tabs.end()) ShowWelfareType(*chosen);
  BasePanel::OnShow(data);
}

void WelfareTabPanel::openTab(int32_t index) {
  if (const auto tab = cast<GameData::function>(_list->Item(index)->Data().object())) ShowWelfareType(tab);
}

void WelfareTabPanel::ShowWelfareType(const Ref<GameData::function>& function) {
  SCRIPTED(ShowWelfareType, function);
  const int32_t id = function->id();
  _prayNameImage.show(id == FunctionIdEnum::Pray);
  // Two features do without the general title: Pray has its own image here, and that of
  // HolylightVow comes from the script data below, if there is any.
  _welfareNameImage.show(id != FunctionIdEnum::Pray && id != FunctionIdEnum::HolylightVow);
  const auto ofScripts = extensionData().to<Ref<AnyMap>>();  // they have a page of their own, and its title
  if (const auto title = ofScripts ? cast<eng::Image>(ofScripts->at("_vowNameImage").object()) : nullptr)
    title->node().active(id == FunctionIdEnum::HolylightVow);
  ExtensionUtil::Show(function->panel(), function);
}

void WelfareTabPanel::OnClose() {
  SCRIPTED(OnClose);
  // This list is not filtered by isOffered, so a page without a tab in the strip is closed as
  // well.
  if (const auto tabs = GameData::function_helper::GetTabList(FunctionIdEnum::Welfare, false))
    for (const auto& tab : *tabs) ExtensionUtil::Close(tab->panel());
  BasePanel::OnClose();
}

// ---- A page

int32_t WelfareBasePanel::welfareType() const {
  GETTER(welfareType);
  // Without a row the panel's own id decides: BindMobile stands for itself, and any other page
  // counts as LevelReward.
  if (_tabFunction) return _tabFunction->id();
  return Id() == PanelName::BindMobile ? FunctionIdEnum::BindMobile : FunctionIdEnum::LevelReward;
}

void WelfareBasePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The row is stored first because welfareType() reads it for bringHost, and SetData of the
  // derived page may need it too.
  if (const auto feature = cast<GameData::function>(data.object())) _tabFunction = feature;
  bringHost(welfareType());
  SetData(data);
  BasePanel::OnShow(data);
}

}  // namespace ModuleWelfare
