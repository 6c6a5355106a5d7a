#pragma once
#include "features/character/RoleEquipmentData.h"
#include "features/character/wardrobe/RoleDressUpData.h"
#include "ui/kit/lists/KListItemBase.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/stars.h"

// The scripts know what may be worn: a shape of an equipment, a dress-up, or a pet's shape.
enum class ShapeKind : int32_t { Equipment = 1, DressUp = 2, Pet = 3 };
bool canWear(ShapeKind kind, int32_t id);

// A shape above the world level is listed once he could have it.
bool isListed(int32_t worldLevelNeeded, const Ref<ItemData>& material, int32_t materialNeeded, int32_t level,
              ShapeKind kind, int32_t id);

// One shape of an equipment, or one dress-up, in the row of a collection.
class EquipmentListItem : public KListItemBase {
  CLASS_AS("ModuleRoleInfo.EquipmentListItem", EquipmentListItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }

 private:
  struct Look {
    std::string name;
    int32_t icon = 0, level = 0, vocationLevelNeeded = 0;
    bool canBeRaised = false, canBeWorn = false;
  };
  static Look lookOf(const RoleSwitchShapeEquipmentData& shape);
  static Look lookOf(const RoleDressUpDetailData& dressUp);
  void show(const Look& look);
  void onBagChanged() { startTimer(0, 0, &EquipmentListItem::showAnew); }
  void showAnew();

  Child<eng::Text> name_{this, "Label_txtshizhuangmingzi"};
  View<StarLevelComponent> stars_{this, "Container_xingxing"};
  View<IconContainer> icon_{this, "Container_wupin"};
  Child<eng::Node> frame_{this, "ScaleImage_sharedwupinliebiaodixuanzhong"};
  Child<eng::Text> state_{this, "Label_txtweihuode"};
  Child<eng::Node> dot_{this, "Image_sharedtishi"};
};

// An item that is broken down, with its count.
class EquipmentMatetialItem : public ItemOf<Ref<PbPairInfo>> {
  CLASS_AS("ModuleRoleInfo.EquipmentMatetialItem", EquipmentMatetialItem, KListItemBase);
  void Refresh() override;
};

// "Class stage 3 needed"; empty when the player has reached it.
std::string vocationLevelHint(int32_t vocationLevelNeeded);
