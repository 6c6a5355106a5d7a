#pragma once
#include "ui/dialogs/CommonPanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMainUI {

class EfficiencyData : public Object {
  CLASS(EfficiencyData, Object);
  FIELD(0, int32_t, item_id);
  explicit EfficiencyData(int32_t itemId = 0) : item_id(itemId) {}
};

// One potion with its bonus. It is bought on the way when the player has none.
class EfficiencyItem : public ItemOf<Ref<EfficiencyData>> {
  CLASS(EfficiencyItem, KListItemBase);
  void Refresh() override { RefreshInfo(); }
  void Show() override;
  void RefreshInfo();
  void OnClickHandler();
  bool IsOverrideBuff() const;  // does the buff of another potion run?

 private:
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Text> bonus_{this, "Label_txtwupinmingzi"};
  Child<KButton> use_{this, "Button_shiyong", &EfficiencyItem::OnClickHandler};
  Caption useLabel_{use_, "label", 53044};
};

// Offers the potions that raise the rate of experience.
class EfficiencyPanel : public ModuleCommonUI::CommonPanel {
  CLASS(EfficiencyPanel, ModuleCommonUI::CommonPanel);
  FIELD(0, std::vector<Ref<EfficiencyData>>, dataList);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void RefreshInfo();
  void RefreshList();
  void InitData();

 private:
  Child<eng::Node> body_{this, "Container_xiaolvtips"};
  Caption title_{body_, "Label_txtxiaolv", 53041};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  Caption hint_{body_, "Label_txtshiyongyanshui", 53042};
  Child<KScrollView> scrollView_{body_, "ScrollView_liebiao"};
  Child<KList> potions_{scrollView_, "mask/content", {.columns = 1, .gapBeside = 15}};
};

}  // namespace ModuleMainUI
