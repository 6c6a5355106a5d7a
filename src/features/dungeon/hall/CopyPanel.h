#pragma once
#include "ui/dialogs/hostPanels.h"
#include "ui/dialogs/PanelCloseButton.h"

namespace ModuleCopy {

// The tab of one kind of dungeon. It opens that kind's page.
class CopyTypeOptionItem : public FunctionTab {
  CLASS(CopyTypeOptionItem, FunctionTab);
  void OnCreate() override;
  void OnClickRule();  // scripts may supply it

 private:
  bool opensItsPage() const override;
  Child<KButton> rule_{this, "Button_guize", &CopyTypeOptionItem::OnClickRule};
};

// The dungeon hall: a strip of tabs above the page of the selected one (ui/dialogs/hostPanels.h). It is opened as a
// function, and shows the open tabs of that function; the first argument is the id of the tab to select.
class CopyPanel : public BasePanel {
  CLASS(CopyPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void OnCloseCopyPanel();  // with all its pages

 private:
  void showNewTabs();

  View<PanelCloseButton> close_{this, "Container_fuben/Container_top/Button_gunbi"};
  FunctionStrip strip_{this, "Container_fuben/Container_danrenfuben/ScrollView_liebiao"};

  std::vector<Ref<GameData::function>> family_;  // all functions of the dungeons
  int32_t hall_ = 0;  // the function whose tabs are shown
  FunctionStrip::Tabs tabs_;
};

}  // namespace ModuleCopy
