/*
 * Declares the panel in which equipment and draughts are turned into a pet's experience. The panel
 * only forwards the pet type; the view owns the list, the filters and the buttons. Changes of
 * filters and bag lead to new picks, and picks lead to a new total through the callback given to
 * the picker.
 */
#pragma once
#include "features/pet/PetDataManager.h"
#include "ui/kit/KToggle.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/FilterChoice.h"
#include "ui/widgets/items/StackPicker.h"

namespace ModulePet {

// A stack that the pet may devour, compared with what the player wears in its place.
class PetEquipmentDevourItem : public PickedStackItem {
  CLASS(PetEquipmentDevourItem, PickedStackItem);
  void Refresh() override;

 private:
  Child<eng::Node> better_{this, "Container_wupin/Image_shangshengicon"};
  Child<eng::Node> worse_{this, "Container_wupin/Image_xiajiangicon"};
  Child<eng::Node> forbidden_{this, "Container_wupin/Image_jinzhiicon"};
};

// Equipment and draughts become experience of the pet. Two filters and a tick pick what is worth little; the player may
// pick otherwise.
class PetEquipmentDevourView : public KContainer {
  CLASS(PetEquipmentDevourView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  // Sets the pet type and fills everything that depends on it: filters, list, picks and bonus. It
  // can be called again for another pet.
  void SetData(int32_t petType);
  void UpdatePetDevourInfo();
  void UpdateVipLevel();
  void UpdateDevourExp();
  void OnQualityFilterChange(KList* list, KListItemBase* item);
  void OnStairsFilterChange(KList* list, KListItemBase* item);
  void OnToggleFilterChanged();
  void OnClickDevourBtn();
  void OnClickCancelBtn();

 private:
  using Filter = PetDataManager::Filter;
  using Filters = PetDataManager::Filters;
  // The names must stay in the order of the offered filters, because the change handlers use a
  // row's index to find its filter.
  static void showFilters(FilterChoice& choice, const Filters& offered, const Filter& chosen);
  void followBag();
  void pickByFilters();
  // The single rule for picking, shared by filter changes and bag changes, so both agree on what
  // is worth little.
  bool isWanted(const Ref<BaseItemInfo>& stack) const;
  // Static, so a confirmation that is answered later needs only the values it has copied and not
  // the view.
  static void devour(int32_t petType, const StackPicker::Stacks& stacks);

  Caption title_{this, "Label_txtjichushuxing", 11215};
  Child<eng::Node> nothing_{this, "Container_meiyoushizhuang"};
  Caption nothingText_{nothing_, "Container_tips/Label_txtmiaoshu", 11330};
  View<IconContainer> nothingIcon_{nothing_, "Container_npc"};
  // The callback ties the picks to the total and to the state of the devour button, also when the
  // player picks by hand.
  StackPicker stacks_{
      this, "ScrollView_zhuangbeiliebiao", {.bagType = BagType::ItemBag}, &PetEquipmentDevourView::UpdateDevourExp};
  Caption expCaption_{this, "Label_txtjinghua", 11216};
  Child<eng::Text> exp_{this, "Label_txtjinghuashuliang"}, vipBonus_{this, "Label_txtvipjiacheng"};
  Child<KToggle> oneStar_{this, "Toggle_quanxuan", &PetEquipmentDevourView::OnToggleFilterChanged};
  Caption oneStarCaption_{this, "Label_txtquanxuan", 11218};
  Child<KButton> devour_{this, "Button_tunshi", &PetEquipmentDevourView::OnClickDevourBtn};
  Caption devourLabel_{devour_, "label", 11240};
  Child<KButton> cancel_{this, "Button_quxiao", &PetEquipmentDevourView::OnClickCancelBtn};
  Caption cancelLabel_{cancel_, "label", 17798};
  FilterChoice quality_{this, "Container_pinzhishaixuan", &PetEquipmentDevourView::OnQualityFilterChange};
  FilterChoice stairs_{this, "Container_jiejishaixuan", &PetEquipmentDevourView::OnStairsFilterChange};

  // 0 means that SetData has not been called yet; followBag then returns at once.
  int32_t _petType = 0;
  // Added to 100 before the sum is scaled, so 0 leaves the experience unchanged and 20 gives 120
  // hundredths of it.
  int32_t _vipAddRate = 0;  // per cent
  // The lists behind the shown names, kept from SetData on so that a tapped row can be turned back
  // into its filter.
  Filters _qualityList, _stairsList;
};

class PetEquipmentDevourPanel : public BasePanel {
  CLASS(PetEquipmentDevourPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;  // with a pet type

 private:
  View<PetEquipmentDevourView> _equipmentDevourView{this, "Container_tunshi"};
  Child<KButton> close_{this, "Container_tunshi/Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
};

}  // namespace ModulePet
