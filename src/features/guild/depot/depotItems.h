#pragma once
#include "features/guild/guildParts.h"
#include "features/guild/guildRecords.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/lists/Pressed.h"

namespace ModuleGuild {

CONSTANTS(GuildDepotGridState, Empty = 0, Occupied = 1);

// A stack, with arrows that compare it with the worn piece.
class ComparedItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(ComparedItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;
  virtual void OnGridClick() { ShowItemTip(); }
  void ShowItemTip();

 protected:
  explicit ComparedItem(int32_t context) : context_(context) {}

 private:
  const int32_t context_;  // the panel that chooses the buttons of its tooltip
  View<ItemGrid> cell_{this, "Container_wupin"};
  Child<eng::Node> better_{this, "Image_shangshengicon"}, worse_{this, "Image_xiajiangicon"};
  Pressed<Ref<BaseItemInfo>> pressed_{[this] { return record(); }};
};

// A cell of the depot. While stacks are cleared a tap marks it, except for the first one, which everybody may take. A
// filter may bring a marked stack there: its mark can still be taken back.
class GuildDepotEquipItem : public ComparedItem {
  CLASS(GuildDepotEquipItem, ComparedItem);
  GuildDepotEquipItem();
  void OnEnable() override;
  void Refresh() override;
  void OnGridClick() override;
  int32_t GetGridState() const;
  int32_t GetGridPosition() const { return Index; }
  void RefreshBatchedState();
  void BatchedProcess();

 private:
  Child<eng::Node> marking_{this, "Container_xuanzhong"};
  Child<eng::Image> mark_{marking_, "Image_xuanzhong"};
};

// Who gave, took or cleared what.
class GuildDepotRecordItem : public RecordLine {
  CLASS(GuildDepotRecordItem, RecordLine);
  void Refresh() override;
};

class GuildDonateEquipItem : public ComparedItem {
  CLASS(GuildDonateEquipItem, ComparedItem);
  GuildDonateEquipItem();
};

// What the player could donate. His tap opens the tooltip, which has the button.
class GuildDonateEquipView : public PopupView {
  CLASS(GuildDonateEquipView, PopupView);
  void OnEnable() override;
  void RefreshContent();
  void OnAllianceDonateItemResp();
  Ref<List<Ref<BaseItemInfo>>> GetDonateEquipList() const;

 private:
  Caption title_{this, "Label_txtbiaoti", 20781};
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  Caption description_{this, "Label_txtmiaoshu", 20782};
  View<PageableScrollView> equipment_{this, "ScrollView_zhuangbei", {.columns = 6, .items = 50}};
};

}  // namespace ModuleGuild
