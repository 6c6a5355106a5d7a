/*
 * Fills the window that sets the player's realm beside the next row of the realm table and lets
 * him ask the server for the step up. Opening it clears the material figures, requests the realm
 * data and draws at once from the local tables and the bag; the answer comes later through
 * REALM_INFO_UPDATE and replaces the provisional count. Changes of realm and fight force redraw
 * their own parts while the window is enabled. Both the power and the material path end in
 * UpdateRealmNotice, which weighs the figures together for the red dot.
 */
#include "features/character/sheet/RealmPanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/social/honourTables.h"
#include "tables/social/titleHelpers.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/fightForce.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

DESCRIBE(RealmIcon, RealmPanel)

void RealmIcon::IsLight(bool isLight) {
  SETTER(IsLight, isLight);
  lit_.show(isLight);
  grey_.show(!isLight);
}

void RealmPanel::OnCreate() {
  // Read once here, before UpdateRealmData starts to move the holder, or the middle would be
  // reckoned from a shifted place. Holders at x -200 and 200 give a middle of 0.
  _curRealmContainerPos = current_.holder->localPos();
  _centerContainerPos = (_curRealmContainerPos + next_.holder->localPos()) / 2;
}

void RealmPanel::OnEnable() {
  watchPlayer(*this, "realm", bind(this, &RealmPanel::OnChangeRealm));
  watchPlayer(*this, "fight_force", bind(this, &RealmPanel::UpdateBattle));
  listen(RoleInfoEvent::REALM_INFO_UPDATE, &RealmPanel::UpdateMaterialInfo);
  keepCurrent(this, {kHisThings}, &RealmPanel::onThingsChanged);
}

void RealmPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void RealmPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // A zero id makes InitMaterialData take the item and its bag count afresh. None held against one
  // needed keeps the upgrade button refusing until the table row is read.
  _materialId = 0;
  _materialNum = 0;
  _materialNeedNum = 1;
  RoleInfoManager::Instance()->RequireRealmData();
  UpdateRealmData();
  BasePanel::SetData(data);
}

void RealmPanel::Side::show(const GameData::realm& realm) const {
  icon->SetIcon(realm.icon_small());
  attributes->text(join(*GameData::attri_effect_helper::GetAttributeDescList(realm.effect(), "{0} +{1}"), "\n"));
}

// At the top realm the current one stands alone in the middle.
void RealmPanel::UpdateRealmData() {
  SCRIPTED(UpdateRealmData);
  const auto realm = int32_t(PlayerAvatar::Player()->realm);
  // An unknown realm leaves this empty, and the panel keeps what it last showed.
  _currRealmData = GameData::realm::table[realm];
  if (!_currRealmData) return;
  // Realms are numbered without a gap as far as this goes: no row at realm + 1 means the top.
  const auto next = GameData::realm::table[realm + 1];
  _isMaxRealm = !next;
  current_.show(*_currRealmData);
  if (next) next_.show(*next);
  current_.holder->localPos(next ? _curRealmContainerPos : _centerContainerPos);
  next_.holder.show(bool(next));
  conditions_.show(bool(next));
  advance_.button->interactable(bool(next));
  UpdateBattle();
  InitMaterialData();
}

// In a season the step takes something else, where the table says so.
static int32_t neededPower(const GameData::realm& realm) {
  const int32_t ofSeason = GameOfTheSeasonManager::IsInSeason() ? realm.season_power_need() : 0;
  // A season need of 0 counts as unset: 0 with a fight_need of 5000 gives 5000, while 6000 would
  // replace it.
  return ofSeason > 0 ? ofSeason : realm.fight_need();
}
static Ref<IntIntDictionary> neededMaterial(const GameData::realm& realm) {
  const auto current = GameData::realm_helper::GetMaterial(realm.id());
  return current && current->Count() > 0 ? current : realm.material();
}

void RealmPanel::UpdateBattle() {
  SCRIPTED(UpdateBattle);
  constexpr int32_t kFightText = 2378;
  // UpdateRealmNotice reads the row without a test of its own, so this return guards it too.
  if (!_currRealmData) return;
  const std::string caption = ExtensionUtil::ToLanguage(kFightText);
  fight_->text(fmt("{0}{1}/{2}", caption, playersFightForce(), neededPower(*_currRealmData)));
  UpdateRealmNotice();
}

void RealmPanel::InitMaterialData() {
  SCRIPTED(InitMaterialData);
  const auto needed = _currRealmData ? neededMaterial(*_currRealmData) : nullptr;
  if (!needed) return;
  for (const auto& [itemId, count] : *needed) {
    // An id that the server's answer has set is kept together with its count; the bag is asked
    // only while the id is 0.
    if (_materialId == 0) {
      _materialId = itemId;
      _materialNum = itemRules::heldByPlayer(itemId);  // until the server has counted it
    }
    _materialNeedNum = count;
  }
  if (_materialId != 0)
    material_->SetDataWithClickPassBack(_materialId, fmt("{0}/{1}", _materialNum, _materialNeedNum), _materialId);
  UpdateRealmNotice();
}

void RealmPanel::UpdateMaterialInfo(const Ref<PbRealmInfo>& info) {
  SCRIPTED(UpdateMaterialInfo, info);
  // An answer without items leaves a count of 0 but keeps the known id, so the icon still shows
  // what is needed.
  _materialNum = 0;
  for (const auto& item : info->items) {
    _materialId = int32_t(item->item_id);
    _materialNum = int64_t(item->item_count);
  }
  InitMaterialData();
  // Remembers the bag as it was when the server counted, for onThingsChanged to compare with.
  inBag_ = itemRules::heldByPlayer(_materialId);
}

// The server counts the material.
void RealmPanel::onThingsChanged() {
  const int64_t inBag = itemRules::heldByPlayer(_materialId);
  // Stores the new bag count and asks again only if it moved and differs from the server's. With 3
  // in both, a gain to 5 sends a request; a second call at 5 sends none.
  if (std::exchange(inBag_, inBag) != inBag && inBag != _materialNum) RoleInfoManager::Instance()->RequireRealmData();
}

void RealmPanel::UpdateRealmNotice() {
  SCRIPTED(UpdateRealmNotice);
  // At the top realm the dot is off before any figure is compared.
  advance_.dot.show(!_isMaxRealm && playersFightForce() >= uint64_t(neededPower(*_currRealmData)) &&
                    _materialNum >= _materialNeedNum);
}

void RealmPanel::OnChangeRealm() {
  SCRIPTED(OnChangeRealm);
  UpdateRealmData();
  GameData::Function::CheckNotice(FunctionIdEnum::RoleInfo);
}

void RealmPanel::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  constexpr int32_t kNoMaterialText = 2385;
  // Fight force is not compared here; of the two needs only the material stops the request on this
  // side.
  if (_materialNum < _materialNeedNum) return TessikUtils::FloatTips(kNoMaterialText);
  RoleInfoManager::Instance()->RequireUpgradeRealm();
}

void RealmPanel::OnClickMaterialIcon(const Value& itemId) {
  SCRIPTED(OnClickMaterialIcon, itemId);
  ToolTipsManager::Instance()->ShowItemTip(ItemInfoCreator::CreateItemInfo(itemId.to<int32_t>(), 0));
}

}  // namespace ModuleRoleInfo
