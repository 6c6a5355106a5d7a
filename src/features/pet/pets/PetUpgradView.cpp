/*
 * Shows the stars, the attributes and the material for one shape's next star, and sends the
 * request to raise it. SetData and both listeners lead to SwitchShapePetStarUpgrade, which redraws
 * the three parts from the shape; a tap changes nothing here until news arrives.
 */
#include "features/pet/pets/PetUpgradView.h"

#include "core/ExtensionUtil.h"
#include "events/PetEvent.h"
#include "features/pet/PetManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "ui/widgets/watchPlayer.h"

namespace ModulePet {

DESCRIBE(PetUpgradView)

void PetUpgradView::OnEnable() {
  listen(PetEvent::PROMOTE_SWITCH_SHAPE_PET, &PetUpgradView::SwitchShapePetStarUpgrade);
  keepCurrent(this, {kHisThings}, &PetUpgradView::SwitchShapePetStarUpgrade);
}

void PetUpgradView::SetData(const Ref<PetSwitchShapeData>& shape) {
  SCRIPTED(SetData, shape);
  _curShowPetInfo = shape;
  name_->text(shape->Name);
  SwitchShapePetStarUpgrade();
}

// Rates are cut to two decimals. As a float 0.39 lies a little below 39%.
static std::string textOf(const RoleAttributeData& attribute, float value) {
  const bool isRate = GameData::battle_attrs_config_helper::IsFloatType(attribute.AttributeId);
  if (!isRate) return GameData::amountText(value);
  // The float 0.39 times 10000 is about 3899.9999 and would be cut to 38.99%. Adding 0.01 first
  // gives 3900 and so 39%. copysign moves negative rates away from zero in the same way.
  return toTextG(std::trunc(double(value) * 10000 + std::copysign(0.01, value)) / 100) + "%";
}

void PetUpgradView::SwitchShapePetStarUpgrade() {
  SCRIPTED(SwitchShapePetStarUpgrade);
  // The events can arrive before SetData has given a shape.
  if (!_curShowPetInfo) return;
  UpdateStarLevel();
  InitAdditionAttributeData();
  UpdateUpgradeMaterial();
}

void PetUpgradView::UpdateStarLevel() {
  SCRIPTED(UpdateStarLevel);
  // Level 0 of an active shape counts as its first star.
  stars_->SetData(_curShowPetInfo->IsActive ? _curShowPetInfo->StarLevel() + 1 : 0, true);
}

void PetUpgradView::InitAdditionAttributeData() {
  SCRIPTED(InitAdditionAttributeData);
  rows_.show(_curShowPetInfo->StarUpgradeAttriDataList, textOf);
}

void PetUpgradView::UpdateUpgradeMaterial() {
  SCRIPTED(UpdateUpgradeMaterial);
  const auto material = _curShowPetInfo->StarUpgradeMaterial;
  // Without a material both numbers are 0.
  const int64_t held = material ? itemRules::heldByPlayer(material->Id()) : 0,
                needed = material ? _curShowPetInfo->StarUpgradeNeedNum : 0;
  bar_.show(held, needed);
  material_->SetItemData(material ? material->Id() : 0);
  // The test for a need above 0 keeps the dot off when there is no material, as 0 >= 0 would light
  // it.
  upgrade_.dot.show(needed > 0 && held >= needed);
}

void PetUpgradView::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  if (_curShowPetInfo)
    PetManager::Instance()->RequireSwitchShapePetUpgrade(_curShowPetInfo->PetType, _curShowPetInfo->PetId);
}

}  // namespace ModulePet
