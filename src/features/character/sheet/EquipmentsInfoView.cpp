#include "features/character/sheet/EquipmentsInfoView.h"

#include "core/ExtensionUtil.h"
#include "events/RoleInfoEvent.h"
#include "features/character/appearanceFunctions.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

DESCRIBE(EquipmentsInfoView)

void EquipmentsInfoView::OnCreate() { levelUp_->Stop(); }

void EquipmentsInfoView::OnEnable() {
  constexpr int32_t kUpgradeByItself = 2315;
  autoLabel_->text(ExtensionUtil::ToLanguage(kUpgradeByItself));
  listen(RoleInfoEvent::EQUIPMENT_INFO_UPDATE, &EquipmentsInfoView::UpdateEquipmentInfo);
  listen(RoleInfoEvent::EQUIPMENT_INFO_PROMOTE, &EquipmentsInfoView::UpgradeEquipmentInfo);
  listen(RoleInfoEvent::EQUIPMENT_PROMOTE_REFUSED, &EquipmentsInfoView::onRefused);
  listen(RoleInfoEvent::EQUIPMENT_PUT_ON, &EquipmentsInfoView::UpdateEquipmentPutOnState);
  listen(RoleInfoEvent::SWITCH_SHAPE_EQUIPMENT_INFO_UPDATE, &EquipmentsInfoView::UpdateBattle);
  listen(RoleInfoEvent::ROLE_INFO_PANEL_CANVAS_STATE, &EquipmentsInfoView::UpdateEquipmentState);
  listen(RoleInfoEvent::EQUIPMENT_LEVEL_UPGRADE, &EquipmentsInfoView::EquipmentLevelUpgrade);
  watchPlayer(*this, "level", bind(this, &EquipmentsInfoView::UpdateLevel));
  keepCurrent(this, {kHisThings, "level"}, &EquipmentsInfoView::countMaterials);
}

void EquipmentsInfoView::OnDisable() {
  CheckTimer();
  levelUp_->Stop();
  _equipType = 0;
  _roleEquipmentInfo = nullptr;
}

void EquipmentsInfoView::SetData(int32_t equipType) {
  SCRIPTED(SetData, equipType);
  constexpr int32_t kSpecialMaterialText = 2368;  // the next ones are those of the types
  run_.stop();
  CheckTimer();
  _equipType = equipType;
  _roleEquipmentInfo = nullptr;
  materials_.forget();
  RoleInfoManager::Instance()->RequireEquipmentData(equipType);
  RoleInfoManager::Instance()->RequireSwitchEquipmentShapeData(equipType);
  specialTitle_->text(ExtensionUtil::ToLanguage(kSpecialMaterialText + equipType));
  UpdateEquipmentInfo();
  UpdateLevel();
}

// While a run goes on, its own count is the true one.
bool EquipmentsInfoView::takeData() {
  _roleEquipmentInfo = ofPlayer<RoleInfoDataManager>()->equipment(_equipType);
  if (!_roleEquipmentInfo) return false;
  _roleEquipmentInfo->UpdateSpecialMaterialNum(_roleEquipmentInfo->SpecialMaterialList->items);
  if (run_.state() != LevellingRun::State::Running) _roleEquipmentInfo->countMaterials();
  return true;
}

void EquipmentsInfoView::UpdateEquipmentInfo() {
  SCRIPTED(UpdateEquipmentInfo);
  if (!takeData()) return;
  run_.onNews();
  UpdateBattle();
  UpdateExp();
  InitAdditionAttributeData();
  UpdateSkillList();
  UpdateSpecialMaterials();
  UpdateNormalMaterials();
  UpdateEquipmentAvatar();
  UpdateEquipmentPutOnState();
  // A run keeps its material, and he the one that he has chosen, while he has any of it.
  if (run_.state() == LevellingRun::State::Idle && materials_.chosen().held < 1) InitNormalMaterialsData();
  UpdateSwitchEquipNotice();
}

void EquipmentsInfoView::countMaterials() {
  if (!takeData()) return;
  UpdateSpecialMaterials();
  UpdateNormalMaterials();
  if (run_.state() == LevellingRun::State::Idle) materials_.keepHeld();
  UpdateSwitchEquipNotice();
}

void EquipmentsInfoView::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  if (_roleEquipmentInfo) fight_->text(toText(_roleEquipmentInfo->TotalFight));
}

void EquipmentsInfoView::UpdateExp() {
  SCRIPTED(UpdateExp);
  level_->text("Lv." + toText(_roleEquipmentInfo->Level()));
  bar_.show(_roleEquipmentInfo->CurExp, _roleEquipmentInfo->MaxExp);
}

void EquipmentsInfoView::InitAdditionAttributeData() {
  SCRIPTED(InitAdditionAttributeData);
  attributes_.show(_roleEquipmentInfo->AttributeDataList);
}

void EquipmentsInfoView::UpdateSkillList() {
  SCRIPTED(UpdateSkillList);
  skills_.show(_roleEquipmentInfo->SkillsList);
}

void EquipmentsInfoView::UpdateSpecialMaterials() {
  SCRIPTED(UpdateSpecialMaterials);
  special_.show(_roleEquipmentInfo->SpecialMaterialList);
}

void EquipmentsInfoView::UpdateNormalMaterials() {
  SCRIPTED(UpdateNormalMaterials);
  materials_.show(_roleEquipmentInfo->NormalMaterialList);
  autoUpgrade_.dot.show(ofPlayer<RoleInfoDataManager>()->CheckEquipmentUpgradeNotice(_equipType));
}

void EquipmentsInfoView::UpdateEquipmentAvatar() {
  SCRIPTED(UpdateEquipmentAvatar);
  constexpr int32_t kFormation = 6;  // the kind of a magic array
  const int32_t kind = _equipType == EquipmentType::MagicArrary ? kFormation : _equipType;
  model_.show(true);
  model_->LoadEquipModelAlone(_roleEquipmentInfo->EquipId, PlayerAvatar::Player()->vocation, kind);
}

// A super weapon can only be exchanged for another look.
void EquipmentsInfoView::UpdateEquipmentPutOnState() {
  SCRIPTED(UpdateEquipmentPutOnState);
  constexpr int32_t kTakeOffText = 2319, kWearText = 2318;
  if (!_roleEquipmentInfo) return;
  const bool isWorn = _roleEquipmentInfo->IsPutOn;
  wornMark_.show(isWorn);
  wear_.show(!isWorn || _equipType != EquipmentType::SuperWeapon);
  wearLabel_->text(ExtensionUtil::ToLanguage(isWorn ? kTakeOffText : kWearText));
}

void EquipmentsInfoView::UpdateSwitchEquipNotice() {
  SCRIPTED(UpdateSwitchEquipNotice);
  shapes_.dot.show(ofPlayer<RoleInfoDataManager>()->CheckSwitchEquipmentNoticeWithEquipType(_equipType));
}

void EquipmentsInfoView::UpdateLevel() {
  SCRIPTED(UpdateLevel);
  shapes_.followFunction(SheetFunction::Shapes);
}

void EquipmentsInfoView::UpdateEquipmentState(bool state) {
  SCRIPTED(UpdateEquipmentState, state);
  model_.show(state);
  if (!state) return;
  materials_.onBack();
  countMaterials();
  UpdateEquipmentPutOnState();
  UpdateBattle();
  UpdateSwitchEquipNotice();
}

void EquipmentsInfoView::EquipmentLevelUpgrade() {
  SCRIPTED(EquipmentLevelUpgrade);
  levelUp_->Play(false, true);
}

// ---- taps

void EquipmentsInfoView::OnClickPutOnBtn() {
  SCRIPTED(OnClickPutOnBtn);
  constexpr int32_t kNothing = 0;
  if (!_roleEquipmentInfo) return;
  const int32_t worn = _roleEquipmentInfo->IsPutOn ? kNothing : _roleEquipmentInfo->EquipId;
  RoleInfoManager::Instance()->RequirePutOnEquipment(_equipType, worn);
}

void EquipmentsInfoView::OnClickSwitchShapeBtn() {
  SCRIPTED(OnClickSwitchShapeBtn);
  model_.show(false);
  ExtensionUtil::Show(PanelName::SwitchEquipmentShape,
                      GameData::function_helper::GetFunction(functionOfShapes(_equipType)));
}

void EquipmentsInfoView::OnClickSkillIcon(int32_t index) {
  SCRIPTED(OnClickSkillIcon, index);
  skills_.explain(index, -0.4f);
}

}  // namespace ModuleRoleInfo
