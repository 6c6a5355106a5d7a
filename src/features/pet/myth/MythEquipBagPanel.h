#pragma once
#include "features/pet/myth/mythBag.h"
#include "features/pet/MythDataManager.h"
#include "items/mythEquipGrids.h"
#include "kernel/Set.h"
#include "ui/panels/BasePanel.h"

namespace ModuleMythAnimal {

// The five parts of one beast. A mark shows where the bag has something better. The children stand for the parts from
// the last one on.
class MythEquipBagGridView : public KContainer {
  CLASS(MythEquipBagGridView, KContainer);
  CONSTANT(int32_t, EQUIP_MAX_GRID, 5);
  KComponentEvent<int32_t> equipChanged;  // of this beast
  void react(Callback<void(int32_t)> onChange) { equipChanged.AddListener(onChange); }

  void OnCreate() override;
  void OnEnable() override;
  void SetId(int32_t animalId);
  void RefreshContent();
  bool HaveNotice(int32_t animal_id) const;
  Ref<Set<int32_t>> CheckHaveBetterEquip(int32_t animal_id) const;  // the parts

 private:
  struct Slot {
    Handle<MythAnimalEquipBagGrid> grid;
    Handle<eng::Text> label;
    Handle<eng::Node> mark;  // may be none
  };
  void onEquipRefresh(int32_t animalId);
  std::vector<Slot> slots_;
  int32_t _animal_id = 0;
};

class MythDepotEquipItem : public MythBagCell {
  CLASS(MythDepotEquipItem, MythBagCell);
  MythDepotEquipItem();

 protected:
  int32_t comparison() const override;
};

class MythEquipBagView : public MythBagView {
  CLASS(MythEquipBagView, MythBagView);
  MythEquipBagView() : MythBagView(typeOf<MythDepotEquipItem>()) {}
  void OnEnable() override;
  void SetId(int32_t animal_id);

 private:
  void compareAnew() { RefreshGrid(false); }
};

// One beast beside the bag with all equipment. It is opened with the beast's id.
class MythEquipBagPanel : public BasePanel {
  CLASS(MythEquipBagPanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  Child<eng::Node> body_{this, "Container_fenpeijiangli"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  View<IconContainer> _icon{body_, "Container_shenshouicon"};
  View<MythEquipBagGridView> _equipGridView{body_, "Container_shoushouzhuangbei"};
  View<MythEquipBagView> _bagView{body_, "ScrollView_beibao"};
  Child<eng::Text> _animalNameTxt{body_, "Label_zhuangbeimingzi"};
  View<MythArrangeButton> _arrangeButton{body_, "Button_zhenglibeibao"};
};

}  // namespace ModuleMythAnimal
