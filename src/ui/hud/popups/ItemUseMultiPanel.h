#pragma once
#include "items/BaseItemInfo.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMainUI {

// One item, with the switch that ends the reminders of it.
class ItemUseMultiItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(ItemUseMultiItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void OnToggleChanged(KToggle* toggle, bool isMuted);

 private:
  Child<eng::Image> frame_{this, "ScaleImage_sharedxuanzhongkuang"};
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<KToggle> mute_{this, "Container_buzaitishi/Toggle_pingbi", &ItemUseMultiItem::OnToggleChanged};
  Caption muteLabel_{this, "Container_buzaitishi/Label_txtpingbitaren", 200024};
};

// After the login it reminds of several items at once, until all are used or muted. It gives way to windows. Takes a
// list of stacks.
class ItemUseMultiPanel : public ModuleCommonUI::CommonPanel {
  CLASS(ItemUseMultiPanel, ModuleCommonUI::CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnUseItemSuccess();
  void update() override;

 private:
  void onBagFilled(int32_t bagType);
  void list(AnyList& stacks);  // sorts them in place
  void showTooltip(KList*, KListItemBase* item);
  Child<eng::Node> body_{this, "Container_xinxitishi"};
  Caption title_{body_, "Container_title/Label_txtTitle", 200066};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  Child<KList> items_{body_, "Container_duopai/ScrollView_liebiao/mask/content", {.columns = 3, .gapBeside = 17}};
};

}  // namespace ModuleMainUI
