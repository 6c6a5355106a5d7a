#pragma once
#include "ui/panels/BasePanel.h"

namespace ModuleSamples {

struct PanelEntry {
  std::string name;
  int32_t id;
};

class PanelEntryItem : public ItemOf<PanelEntry> {
  CLASS(PanelEntryItem, KListItemBase);
  void Refresh() override { name_->text(record().name); }
  void ShowSelected(bool selected) override { name_->color(selected ? Color(1, 0.8f, 0.2f) : Color::white); }

 private:
  Child<eng::Text> name_{this, "Label_txtName"};
};

// Lists the ids of panels page by page. It is the pattern of a panel with tabs, a search and a pageable list.
class PanelBrowser : public BasePanel {
  CLASS(PanelBrowser, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;  // a BasePanelParameter chooses the tab
  void SetData(const Value& data) override;

 private:
  enum Tab : int32_t { kAll, kRegistered, kOpen };
  bool isListed(const PanelEntry& entry) const;
  void startOver();
  void refresh();
  void showPageNumber();
  void onPicked(int32_t index);

  Child<KToggleGroup> tabs_{this, "ToggleGroup_tabs", &PanelBrowser::startOver};
  Child<KButton> close_{this, "Button_close", &BasePanel::OnCloseBtnClick};
  Child<KInputField> search_{this, "Input_search", &PanelBrowser::startOver};
  Child<KScrollPage> pages_{this, "ScrollPage_panels", &PanelBrowser::showPageNumber};
  Child<KPageableList> list_{pages_, "mask/content", {.columns = 2, .rows = 8}, &PanelBrowser::onPicked};
  Child<eng::Text> pageNumber_{this, "Label_txtPage"};
  Child<eng::Text> picked_{this, "Label_txtPicked"};

  std::vector<PanelEntry> entries_;
};

}  // namespace ModuleSamples
