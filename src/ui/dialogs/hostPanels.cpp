/*
 * Keeps a page and the strip of tabs above it in step while they open, cover each other and close.
 * HostedPage finds its host through the table of functions and covers it only if no other page
 * needs it, whereas TiedPage passes each change straight on to the host it names. The chosen tab
 * travels as the first navigation argument, which FunctionStrip::choose reads. Checks that depend
 * on other panels wait a frame, because pages replace one another step by step.
 */
#include "ui/dialogs/hostPanels.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/TessikUILayer.h"

using GameData::function_helper;

DESCRIBE(HostedPage, TiedPage, FunctionTab)

// ---- A page

// The page may have come by itself while the host shows another tab. False: the host has no such tab.
static bool selectTab(const BasePanel& host, int32_t tabFunction) {
  // Items without a function row are passed over. A tab that is selected already isn't clicked
  // again, but counts as found.
  for (KListItemBase* item : host.node().below<KListItemBase>()) {
    const auto tab = cast<GameData::function>(item->Data().object());
    if (!tab || tab->id() != tabFunction) continue;
    if (!item->IsSelected()) item->Click();
    return true;
  }
  return false;
}

// Several functions may share a host, such as the two halls of the dungeons.
static bool showsTabsOfAnother(const BasePanel& host, int32_t hostFunction) {
  // The em() of a tab is the id of its host's row: under host 193 a tab with em() 194 is
  // another's. A strip without tabs gives false.
  return std::ranges::any_of(host.node().below<KListItemBase>(), [=](const KListItemBase* item) {
    const auto tab = cast<GameData::function>(item->Data().object());
    return tab && tab->em() != hostFunction;
  });
}

void HostedPage::bringHost(const Value& data, int32_t hostFunction) {
  const auto tab = cast<GameData::function>(data.object());
  if (!tab) return;
  // A check that keepHost has put off would be outdated now, as the host is dealt with here.
  stopTimer(&HostedPage::openHost);
  // Both ids must be set before hostPanel() and showHost(), which read them.
  host_ = hostFunction;
  tab_ = tab->id();
  if (!PanelManager::Instance()->IsPanelShowing(hostPanel())) return openHost();
  uncoverHost();
  const BasePanel& host = *PanelManager::Instance()->GetPanel(hostPanel());
  // The host is opened anew only if it lacks the tab and holds tabs of another function. If the
  // tabs are its own, it stays as it is.
  if (!selectTab(host, tab_) && showsTabsOfAnother(host, host_)) showHost();
}

void HostedPage::keepHost(int32_t hostFunction, int32_t tabFunction) {
  host_ = hostFunction;
  tab_ = tabFunction;
  startTimer(0, 0, &HostedPage::openHost);
}

void HostedPage::openHost() {
  // Looked at again here, since the host may have come while the timer ran.
  if (!PanelManager::Instance()->IsPanelShowing(hostPanel())) showHost();
}

void HostedPage::showHost() {
  const auto host = function_helper::GetFunction(host_);
  // Tab 1203 goes out as the text "1203", in the place where FunctionStrip::choose parses it back.
  if (host) function_helper::Navigate(host, make<List<std::string>>(std::vector{toText(tab_)}));
}

int32_t HostedPage::hostPanel() const {
  const auto host = host_ == 0 ? nullptr : function_helper::GetFunction(host_);
  return host ? host->panel() : 0;
}

void HostedPage::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  BasePanel::DisableCanvas();
  // Waits a frame, so that a page that takes over can show itself first. Otherwise the host would
  // be covered although the new page needs it.
  startTimer(0, 0, &HostedPage::coverHost);
}

// The host lies above whatever covers the page, such as the bag.
void HostedPage::coverHost() {
  PanelManager& panels = *PanelManager::Instance();
  // A page that has been closed by then leaves the host alone; this is only for one that is still
  // open but covered.
  if (panels.IsPanelShowing(ID()) && panels.IsPanelShowing(hostPanel()) && !isHostUsed())
    panels.DisablePanelCanvas(hostPanel());
}

// Another page may have come: that of another tab, or of another function that shares the host.
bool HostedPage::isHostUsed() const {
  // Looks first at the pages of the host function's own tabs, then at the open panels of the
  // layer, for a HostedPage that has the same host panel under another function. Panels whose
  // canvas is off don't count.
  const PanelManager& panels = *PanelManager::Instance();
  const auto isSeen = [&](const auto& tab) { return panels.IsPanelCanvasEnable(tab->panel()); };
  const auto hasSameHost = [&](int32_t panel) {
    if (!panels.IsPanelCanvasEnable(panel)) return false;
    const auto page = cast<HostedPage>(panels.GetPanel(panel));
    return page && page->hostPanel() == hostPanel();
  };
  const auto tabs = function_helper::GetTabList(host_, false);
  return (tabs && std::ranges::any_of(*tabs, isSeen)) ||
         std::ranges::any_of(panels.layerOpenedPanelDict().get(TessikUILayer::LayerUIPanel), hasSameHost);
}

void HostedPage::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  uncoverHost();
}

void HostedPage::uncoverHost() {
  PanelManager& panels = *PanelManager::Instance();
  // A host that is absent or already visible needs nothing, so bringHost and EnableCanvas can both
  // call this without asking first.
  if (!panels.IsPanelShowing(hostPanel()) || panels.IsPanelCanvasEnable(hostPanel())) return;
  panels.SetPanelEnable(hostPanel());
  panels.ShowTabPanel(hostPanel(), {});
}

// ---- A page that is tied to its host

void TiedPage::bringHost(const Value& data) {
  if (host() != 0) ExtensionUtil::Show(host(), data);
}
// With a host() of 0 the page acts alone here and in the two methods below. Closing and covering
// deal with the host first, uncovering with the page first.
void TiedPage::OnClose() {
  SCRIPTED(OnClose);
  if (host() != 0) ExtensionUtil::Close(host());
  BasePanel::OnClose();
}
void TiedPage::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  if (host() != 0) PanelManager::Instance()->DisablePanelCanvas(host());
  BasePanel::DisableCanvas();
}
void TiedPage::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  if (host() != 0) PanelManager::Instance()->EnablePanelCanvas(host());
}

// ---- A tab

void FunctionTab::OnCreate() {
  selectedLook_.show(false);
  dot_.show(false);
}

void FunctionTab::Refresh() {
  const auto tab = record();
  if (!tab) return;
  selectedLook_->SetIcon(tab->icon_selected());
  usualLook_->SetIcon(tab->icon());
  PanelManager::Instance()->takeAll(tab->panel());  // tabs may share a page: it shows the one that was tapped last
  // Runs at each redraw of the selected tab, not just after a tap. A subclass whose list is
  // refilled without wanting the page opened returns false from opensItsPage.
  if (IsSelected() && opensItsPage()) function_helper::Navigate(tab, nullptr);
}

// Is its page seen, or on its way? One that has failed to come is asked for again.
static bool hasPage(const GameData::function& tab) {
  const PanelManager& panels = *PanelManager::Instance();
  // A tab without a panel has nothing to wait for, so it counts as having its page.
  return tab.panel() <= 0 || panels.IsPanelCanvasEnable(tab.panel()) || panels.IsPanelLoaded(tab.panel());
}

void FunctionTab::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  const auto tab = record();
  // A second tap on the selected tab does something only if its page is missing.
  if (!tab || (IsSelected() && hasPage(*tab))) return;
  Click();
  const auto arguments = make<List<std::string>>();
  if (tab->args()->size() > 0) arguments->add((*tab->args())[0]);
  function_helper::Navigate(tab, arguments);
}

// ---- The strip

FunctionStrip::FunctionStrip(ChildOrigin from, std::string_view scrollView)
    : scroll_(from, scrollView), list_(scroll_, "mask/content", [this](int32_t index) { onTapped(index); }) {}

bool FunctionStrip::choose(const Ref<GameData::function>& host) {
  const auto arguments = function_helper::GetFunctionArgs(host);
  // The arguments serve for one opening. If they stayed, the next opening without arguments would
  // select the old tab again.
  function_helper::ClearFunctionArgs(host);
  // "1203" selects tab 1203 and gives true; no argument leaves 0 and gives false.
  chosenTab_ = arguments->size() > 0 ? parse<int32_t>((*arguments)[0]) : 0;
  return chosenTab_ != 0;
}

void FunctionStrip::prepare(const Tabs& tabs) {
  // Stored before select() runs, which searches these tabs for its index.
  tabs_ = tabs;
  scrollSideways(*scroll_);
  list_->SetRows(1);
  scroll_.show(!tabs.empty());
}

void FunctionStrip::select(int32_t tabFunction) {
  chosenTab_ = tabFunction;
  const auto chosen = std::ranges::find(tabs_, tabFunction, [](const auto& tab) { return tab->id(); });
  // With tabs 11, 12 and 13, select(12) gives index 1, select(0) index 0 and select(99) index -1.
  const int32_t none = tabFunction == 0 ? 0 : -1;
  list_->SelectedIndex(chosen == tabs_.end() ? none : int32_t(chosen - tabs_.begin()));
}

FunctionStrip::Tabs openTabsOf(int32_t hostFunction) {
  const auto all = function_helper::GetTabList(hostFunction, false);
  // A host without tabs gives an empty list, for which FunctionStrip::show hides the strip.
  return all ? function_helper::GetOpenedFunction(all, false)->items : FunctionStrip::Tabs();
}

void giveWayToSiblings(BasePanel& host, int32_t rootFunction) {
  const auto siblings = function_helper::GetTabList(rootFunction, false);
  if (!siblings) return;
  const int32_t hostPanel = host.ID();
  for (const auto& sibling : *siblings) {
    // A sibling that shares the host's panel must be left out, or the host would close itself on
    // appearing.
    if (sibling->panel() == 0 || sibling->panel() == hostPanel) continue;
    const std::string shown = PanelManager::GetEnablePanelCanvasEventName(sibling->panel());
    // Holds the id and not the host, so the listener doesn't depend on the object being there.
    const Callback<void(int32_t)> leave = [hostPanel](int32_t) { ExtensionUtil::Close(hostPanel); };
    EventDispatcher::AddEventListener(shown, leave);
    // Each showing adds its listeners anew, so they must go when the host hides. Otherwise they
    // would pile up and close it several times.
    host.whenHidden([shown, leave] { EventDispatcher::RemoveEventListener(shown, leave); });
  }
}
