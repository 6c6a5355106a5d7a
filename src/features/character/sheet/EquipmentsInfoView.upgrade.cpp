#include "features/character/sheet/EquipmentsInfoView.h"
#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "features/character/RoleInfoManager.h"
#include "kernel/Method.h"
#include "tables/growth/wingHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModuleRoleInfo {

// ---- The material

void EquipmentsInfoView::InitNormalMaterialsData() {
  SCRIPTED(InitNormalMaterialsData);
  materials_.chooseHeld();
}

void EquipmentsInfoView::OnClickNormalMaterialIcon(int32_t slot) {
  SCRIPTED(OnClickNormalMaterialIcon, slot);
  materials_.tap(slot, run_);
}

// ---- Experience. What a run has used is shown at once; the next report of the server replaces it.

void EquipmentsInfoView::OnClickUpgardeBtn() {
  SCRIPTED(OnClickUpgardeBtn);
  const auto material = materials_.chosen();
  if (material.itemId == 0 || !_roleEquipmentInfo) return;
  run_.feedOne(material.itemId);
}

void EquipmentsInfoView::OnClickAutoUpgradeBtn() {
  SCRIPTED(OnClickAutoUpgradeBtn);
  constexpr int32_t kNoMaterialText = 2385;
  const auto material = materials_.chosen();
  if (material.itemId != 0 && _roleEquipmentInfo && !run_.tap(material)) TessikUtils::FloatTips(kNoMaterialText);
}

LevellingRun::Step EquipmentsInfoView::use(int32_t itemId, int64_t pieces) {
  constexpr int32_t kTopLevelTip = 33300;
  RoleEquipmentData& wing = *_roleEquipmentInfo;
  if (wing.MaxExp < 1) {
    SystemInfoManager::Instance()->Show(kTopLevelTip);
    return LevellingRun::Step::AtTop;
  }
  for (const auto& material : *wing.NormalMaterialList)
    if (material->Id() == itemId) material->StackCount(material->StackCount() - pieces);
  wing.CurExp += int32_t(pieces * GameData::wing_helper::GetMaterialAddExp(_equipType, itemId));
  const bool isFull = wing.CurExp >= wing.MaxExp;
  if (isFull) {
    wing.CurExp -= wing.MaxExp;
    wing.Level(wing.Level() + 1);
  }
  UpdateExp();
  UpdateNormalMaterials();
  return isFull ? LevellingRun::Step::LevelUp : LevellingRun::Step::More;
}

void EquipmentsInfoView::send(int32_t itemId, int64_t pieces) {
  RoleInfoManager::Instance()->RequireNormalUpgradeEquipment(_equipType, itemId, int32_t(pieces));
}

// A run that sends what it has used is Waiting before it is Idle.
void EquipmentsInfoView::showRun(LevellingRun::State state) {
  constexpr int32_t kRunningText = 2316, kNothingUsedText = 2315, kUpgradeText = 11208;
  const bool hasUsedNothing = std::exchange(shownRun_, state) == LevellingRun::State::Running;
  autoLabel_->text(ExtensionUtil::ToLanguage(state != LevellingRun::State::Idle ? kRunningText
                                             : hasUsedNothing                   ? kNothingUsedText
                                                                                : kUpgradeText));
}

void EquipmentsInfoView::UpgradeEquipmentInfo() {
  SCRIPTED(UpgradeEquipmentInfo);
  if (!takeData()) return;
  UpdateBattle();
  UpdateExp();
  InitAdditionAttributeData();
  UpdateSkillList();
  UpdateNormalMaterials();
  if (run_.state() != LevellingRun::State::Running && materials_.chosen().held < 1) InitNormalMaterialsData();
  run_.onAnswer(materials_.chosen());
}

void EquipmentsInfoView::onRefused() {
  run_.onRefused();
  CheckTimer();
}

// ---- Special materials

void EquipmentsInfoView::OnClickSpecialMaterialIcon(int32_t slot) {
  SCRIPTED(OnClickSpecialMaterialIcon, slot);
  if (!_roleEquipmentInfo || size_t(slot) >= _roleEquipmentInfo->SpecialMaterialList->size()) return;
  const auto material = (*_roleEquipmentInfo->SpecialMaterialList)[size_t(slot)];
  if (material->have_num < 1) return special_.explain(slot, material);
  if (slot == curIdx) return;
  CheckTimer();
  curIdx = slot;
  toBeUsed_ = material->have_num;
  glowOf(slot).Play(false, true);
  startTimer(0, 100, &EquipmentsInfoView::useSpecial);
}

KParticleExtend& EquipmentsInfoView::glowOf(int32_t slot) {
  Ref<KParticleExtend>& glow = glows_[slot];
  if (!glow) {
    glow = make<KParticleExtend>();
    glow->Position({-3.3f, 4.7f, 0});
    glow->Init(&special_.slot(slot), "Fx/UI/fx_ui_bag_gezi.prefab", "Container_yansekuang/holder", "fx_ui_bag_gezi");
  }
  return *glow;
}

// An answer takes longer than a step, so the steps are counted.
void EquipmentsInfoView::useSpecial() {
  const auto material = (*_roleEquipmentInfo->SpecialMaterialList)[size_t(curIdx)];
  if (material->have_num < 1 || toBeUsed_-- < 1 || server_.isSilent()) return CheckTimer();
  RoleInfoManager::Instance()->RequireSpecialUpgradeEquipement(_equipType, material->id, 1);
}

void EquipmentsInfoView::CheckTimer() {
  SCRIPTED(CheckTimer);
  stopTimer(&EquipmentsInfoView::useSpecial);
  if (curIdx >= 0) glowOf(std::exchange(curIdx, -1)).Stop();
}

}  // namespace ModuleRoleInfo
