/*
 * Lists panel ids in pages, narrowed by a tab and a search text. The tabs and the search field
 * both call startOver, which returns to the first page and has refresh rebuild entries_. Turning a
 * page only renews the page number.
 */
#include "developer/PanelBrowser.h"

#include "events/SceneEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleSamples {

// No configuration names it: the practice scripts register it.
class SamplesModule : public BaseModule {
  CLASS(SamplesModule, BaseModule);
  static constexpr bool kMadeElsewhere = true;
  void Init() override {
    AddPanel<PanelBrowser>(PanelName::MyTest, "Container_PanelBrowser", TessikUILayer::LayerUIPanel, kHidesMainUI);
  }
};
DESCRIBE(SamplesModule, PanelEntryItem, PanelBrowser)

void PanelBrowser::OnCreate() { tabs_->SetLabels({"All", "Registered", "Open"}); }

void PanelBrowser::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(SceneEvents::ENTER_SCENE, &PanelBrowser::refresh);  // other panels may have closed
  SetData(data);
  BasePanel::OnShow(data);
}

void PanelBrowser::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data of another type leaves the tab as it was; the list is rebuilt in either case.
  if (const auto tabs = cast<BasePanelParameter>(data.object())) tabs_->SelectIndex(tabs->FirstTab);
  startOver();
  BasePanel::SetData(data);
}

bool PanelBrowser::isListed(const PanelEntry& entry) const {
  // Both sides are lowered, so case does not matter in a search.
  if (!contains(lower(entry.name), lower(search_->text()))) return false;
  switch (tabs_->SelectIndex()) {
    case kRegistered: return PanelManager::Instance()->IsRegistered(entry.id);
    case kOpen: return PanelManager::Instance()->IsPanelShowing(entry.id);
    default: return entry.id > PanelName::Empty;
  }
}

void PanelBrowser::startOver() {
  // The page goes back before the list is filled, since a shorter list may not have the page that
  // was last shown.
  pages_->CurrentPage(0);
  refresh();
}

void PanelBrowser::refresh() {
  entries_.clear();
  for (const auto& [name, id] : PanelName::names().entries())
    if (const PanelEntry entry{std::string(name), int32_t(id)}; isListed(entry)) entries_.push_back(entry);
  // onPicked uses the index of an item to look into entries_, so the list and entries_ have to be
  // filled together and in the same order.
  pages_->Fill<PanelEntryItem>(entries_);
  // The text described an entry of the former list.
  picked_->text("");
  showPageNumber();
}

void PanelBrowser::showPageNumber() {
  // Pages count from 0: page 0 of 3 is shown as "1 / 3".
  pageNumber_->text(fmt("{0} / {1}", pages_->CurrentPage() + 1, pages_->TotalPage()));
}

void PanelBrowser::onPicked(int32_t index) {
  // An index outside entries_ throws here.
  const PanelEntry& entry = entries_.at(index);
  picked_->text(fmt("{0} is {1}", entry.name, entry.id));
}

}  // namespace ModuleSamples
