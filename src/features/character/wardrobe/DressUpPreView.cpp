/*
 * Draws a whole type of dress-ups: total fight, attributes, the bonus of its level and the essence
 * for the next one. SetData chooses the type, has its data requested and draws what
 * RoleInfoDataManager already holds; the base events go through the same UpdateDressUpData.
 * Breaking down and changes in the bag take a shorter way that redraws the material alone. The
 * break-down window and the model exclude each other, so whoever shows one has to hide the other.
 */
#include "features/character/wardrobe/DressUpPreView.h"

#include "core/ExtensionUtil.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

DESCRIBE(DressUpPreView)

void DressUpPreView::OnCreate() {
  basics_->getOrAdd<ReorderUISortingOrder>();
  look_.prepare();
}

void DressUpPreView::OnEnable() {
  breakDown_.show(false);
  listen(RoleInfoEvent::DRESS_UP_BASE_INFO_UPGRADE, &DressUpPreView::UpdateDressUpData);
  listen(RoleInfoEvent::DRESS_UP_BASE_INFO_UPDATE, &DressUpPreView::UpdateDressUpData);
  listen(RoleInfoEvent::DRESS_UP_BREAK_DOWN_SUCCESS, &DressUpPreView::UpdateMaterialNum);
  keepCurrent(this, {kHisThings}, &DressUpPreView::onThingsChanged);
  // Catches up with what the bag gained or lost while the view was disabled. On the first enabling
  // there may be no data yet; this and the two calls below then do nothing.
  onThingsChanged();
  UpdateBattle();  // a dress-up may have been raised meanwhile
  InitAdditionAttributeData();
}

void DressUpPreView::SetData(int32_t dressUpType) {
  SCRIPTED(SetData, dressUpType);
  // The type number is added to each of these: type 1 takes the texts 2327, 2351 and 2363.
  constexpr int32_t kAdditionsText = 2326, kBreakDownText = 2350, kRulesText = 2362;  // those of the types follow
  _dressUpType = dressUpType;
  breakDown_.show(false);
  RoleInfoManager::Instance()->RequireDressUpData(dressUpType);
  UpdateDressUpData(dressUpType);
  additionsTitle_->text(ExtensionUtil::ToLanguage(kAdditionsText + dressUpType));
  breakDownLabel_->text(ExtensionUtil::ToLanguage(kBreakDownText + dressUpType));
  help_.setText(kRulesText + dressUpType);
}

void DressUpPreView::UpdateDressUpData(int32_t dressUpType) {
  SCRIPTED(UpdateDressUpData, dressUpType);
  const auto data = ofPlayer<RoleInfoDataManager>()->dressUps(dressUpType);
  // An event of another type, or a type that isn't known yet, leaves the page as it is.
  if (dressUpType != _dressUpType || !data) return;
  _roleDressUpData = data;
  name_->text(data->Name);
  UpdateBattle();
  UpdateMaterialNum(dressUpType);
  InitAdditionAttributeData();
  InitDressUpAdditionData();
  UpdateDressUpModel();
  if (breakDown_->Visible()) look_.showModel(false);  // it would cover that window
}

void DressUpPreView::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  if (_roleDressUpData) fight_->text(toText(_roleDressUpData->TotalFight));
}

void DressUpPreView::InitAdditionAttributeData() {
  SCRIPTED(InitAdditionAttributeData);
  if (_roleDressUpData) attributes_.show(_roleDressUpData->AttributeDataList);
}

void DressUpPreView::InitDressUpAdditionData() {
  SCRIPTED(InitDressUpAdditionData);
  if (_roleDressUpData) addedByLevel_.show(_roleDressUpData->DressUpAttriAddList);
}

void DressUpPreView::UpdateMaterialNum(int32_t dressUpType) {
  SCRIPTED(UpdateMaterialNum, dressUpType);
  if (dressUpType != _dressUpType || !_roleDressUpData) return;
  const auto material = _roleDressUpData->NormalMaterial();
  // Without a material both numbers are 0, and the dot further down asks for needed > 0. So 40 of
  // 50 shows no dot, 50 of 50 does, and 0 of 0 does not.
  const int64_t held = material ? material->StackCount() : 0, needed = material ? _roleDressUpData->NeedMaterialNum : 0;
  level_->text("Lv." + toText(_roleDressUpData->Level()));
  bar_.show(held, needed);
  upgrade_.dot.show(needed > 0 && held >= needed);
}

// What the server has counted of the essence follows the bag until its next report.
void DressUpPreView::onThingsChanged() {
  const auto essence = _roleDressUpData ? _roleDressUpData->NormalMaterial() : nullptr;
  if (!essence) return;
  const int64_t inBag = itemRules::heldByPlayer(essence->Id());
  // An unchanged bag must end here, or its count would overwrite what the server has reported
  // since. If the bag goes from 20 to 35, the essence is set to 35.
  if (std::exchange(essenceInBag_, inBag) == inBag) return;
  // NormalMaterial of a type hands out its stored item without counting anew, unlike that of a
  // single dress-up. The count is therefore written into the item before UpdateMaterialNum reads
  // it there.
  essence->StackCount(inBag);
  UpdateMaterialNum(_dressUpType);
  ofPlayer<RoleInfoDataManager>()->NotifyDressUpNoticeState(_dressUpType);
}

void DressUpPreView::UpdateDressUpModel() {
  SCRIPTED(UpdateDressUpModel);
  const auto& all = *_roleDressUpData->DressUpList;
  const Ref<RoleDressUpDetailData> first = all.size() > 0 ? all.items[0] : nullptr;
  // Fashion and weapon show the DressId of the last report and don't need the list. The kinds
  // below fall back on the first of the type, so an empty list shows nothing.
  if (_dressUpType == DressUpType::Fashion) return look_.showFashion(_roleDressUpData->DressId);
  if (_dressUpType == DressUpType::Weapon) return look_.showWeapon(_roleDressUpData->DressId, true);
  if (!first) return look_.showNothing();
  if (_dressUpType != DressUpType::Sword) return look_.showPicture(_dressUpType, first->BigIconId);
  // 0 means that no such weapon is worn; the first of the list stands in for it.
  const auto worn = int32_t(PlayerAvatar::Player()->soulcalibur_dress_id);
  look_.showSoulWeapon(worn != 0 ? worn : first->DressUpId);
}

// ---- taps

void DressUpPreView::OnClickBreakDownBtn() {
  SCRIPTED(OnClickBreakDownBtn);
  breakDown_.show(true);
  breakDown_->SetData(_dressUpType);
  // Comes back in OnClickCloseBreakDownViewBtn. An update in between hides it again, because
  // UpdateDressUpModel would bring it up.
  look_.showModel(false);
}

void DressUpPreView::OnClickCloseBreakDownViewBtn() {
  SCRIPTED(OnClickCloseBreakDownViewBtn);
  // From Bubble on the types are shown as pictures, so there is no model to bring back.
  look_.showModel(_dressUpType < DressUpType::Bubble);
}

void DressUpPreView::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  RoleInfoManager::Instance()->RequireUpgradeDressUpLevel(_dressUpType);
}

}  // namespace ModuleRoleInfo
