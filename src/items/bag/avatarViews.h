#pragma once
#include "items/bag/bonusViews.h"
#include "items/bag/EquipBagGrid.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"

// The player as the bag panel shows him.

namespace ModuleBag {

// The worn pieces: child n of the view is the slot of cell n + 1, and the second child of a slot shows its piece.
class BagEquipGridView : public KContainer {
  CLASS(BagEquipGridView, KContainer);
  CONSTANT(int32_t, EQUIP_MAX_GRID, 12);
  void Refresh();
  void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition);

  void OnCreate() override;
  void OnEnable() override;

 private:
  size_t slotCount() const { return std::min<size_t>(cells_.size(), EQUIP_MAX_GRID); }
  void showPiece(uint32_t position, bool showsEmptyFrame);

  std::vector<Handle<EquipBagGrid>> cells_;
};

class BagEquipBagView : public KContainer {
  CLASS(BagEquipBagView, KContainer);
  void RefreshSortingOrder();  // it is drawn above the figure
  void OnCreate() override;

 private:
  View<BagEquipFunctionView> bonuses_{this, "Container_function"};
  View<BagEquipGridView> pieces_{this, "Container_zhuangbei"};
};

class BagAvatarModelView : public KContainer {
  CLASS(BagAvatarModelView, KContainer);
  KComponentEvent<> onLoadedModel;
  void ShowModel();
  void HideModel();
  void OnLoadedModel(ACTActor* actor);

  void OnEnable() override;
  void OnDisable() override;

 private:
  View<ModelComponent> model_{this, "Container_modle"};
};

// Name and level. Levels above the top one count anew, behind an icon.
class BagAvatarInfoView : public KContainer {
  CLASS(BagAvatarInfoView, KContainer);
  void freshRoleName();

  void OnCreate() override;
  void OnEnable() override;

 private:
  void showLevel();

  Child<eng::Text> name_{this, "Label_txtmingzi"};
  Child<eng::Node> vip_{this, "Container_vip", kOptional};
  Child<eng::Text> level_{this, "Label_txtdengji"};
  View<IconContainer> topIcon_{this, "Container_dengji"};
  Child<eng::Text> topLevel_{this, "Label_txtdianfengdengji"};
};

}  // namespace ModuleBag
