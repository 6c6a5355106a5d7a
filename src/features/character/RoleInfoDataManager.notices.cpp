/*
 * Decides which red dots the character sheet and the functions below it show. The checks go from
 * wide to narrow: the sheet asks about shapes, realm, dress-up and titles, these ask about single
 * types, and those compare what is needed with what the player owns. A closed function gives no
 * red dot in the checks that test for it, and the first yes ends the search. The notices at the
 * end tie each function to its check.
 */
#include "features/character/RoleInfoDataManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/character/appearanceFunctions.h"
#include "features/character/titles/TitleData.h"
#include "features/character/wardrobe/RoleDressUpData.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "items/itemRules.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/growth/wingHelpers.h"
#include "tables/social/titleHelpers.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

// The scripts may answer some of these questions; what they lack counts as no.
namespace Modules::Data {

using GameData::isOpen;
using GameData::realm_helper;
using itemRules::heldByPlayer;

const Ref<script::ScriptTable>& RoleInfoDataManager::scripts() {
  // A script object that could not be made is tried again at the next call, since the field then
  // stays empty.
  if (!luaPlayerDataManagerScript) luaPlayerDataManagerScript = newScriptObject("LuaPlayerDataManager");
  return luaPlayerDataManagerScript;
}

// ---- Appearance equipment

bool RoleInfoDataManager::CheckEquipmentNotice(int32_t equipType) {
  SCRIPTED(CheckEquipmentNotice, equipType);
  if (!isOpen(functionOfEquipment(equipType))) return false;
  if (const auto own = equipment(equipType)) {
    // The bag may have changed since the last report, so have_num is counted anew before it is
    // read.
    own->UpdateSpecialMaterialNum(own->SpecialMaterialList->items);
    // have_num may be negative when more was used than the limit allows; that counts as nothing to
    // use.
    if (std::ranges::any_of(*own->SpecialMaterialList, [](const auto& one) { return one->have_num >= 1; })) return true;
  }
  return CheckEquipmentUpgradeNotice(equipType) || CheckSwitchEquipmentNoticeWithEquipType(equipType);
}

bool RoleInfoDataManager::CheckEquipmentUpgradeNotice(int32_t equipType) {
  SCRIPTED(CheckEquipmentUpgradeNotice, equipType);
  const auto own = equipment(equipType);
  // MaxExp is 0 at the top level. Without this check the comparison below would hold there even
  // with an empty bag.
  if (!own || own->MaxExp <= 0) return false;
  int64_t exp = 0;
  for (const auto& material : *own->NormalMaterialList)
    exp += heldByPlayer(material->Id()) * GameData::wing_helper::GetMaterialAddExp(equipType, material->Id());
  // With a MaxExp of 100 and a CurExp of 40, materials worth 60 are enough. Both the sum and the
  // difference are taken in 64 bits, so large stacks don't overflow an int32_t.
  return exp >= int64_t(own->MaxExp) - own->CurExp;
}

bool RoleInfoDataManager::CheckSwitchEquipmentNoticeWithEquipType(int32_t equipType) {
  SCRIPTED(CheckSwitchEquipmentNoticeWithEquipType, equipType);
  if (!isOpen(functionOfShapes(equipType))) return false;
  const int32_t vocationLevel = PlayerAvatar::Player()->vocation_level();
  const auto shapes = shapesOf(equipType);
  for (const auto& shape : *shapes) {
    // A need below 1 means that no cost is known; it has to be skipped, as an empty bag would meet
    // it.
    if (shape->ActiveVocationLevel > vocationLevel || shape->NeedMaterialNum < 1) continue;
    // Asks the bag itself and not the stored StackCount, which is only as new as the last update.
    // A shape without a material for its level has an empty list and gives no yes.
    for (const auto& material : *shape->NormalMaterialList)
      if (heldByPlayer(material->Id()) >= shape->NeedMaterialNum) return true;
  }
  return CheckSuitNotice(equipType);
}

bool RoleInfoDataManager::CheckSuitNotice(int32_t type) {
  SCRIPTED(CheckSuitNotice, type);
  // The type goes last in the list, and -1 leaves it out: type 3 gives 1, 0, 3, while -1 gives
  // just 1, 0.
  const auto suits = make<List<int32_t>>(type == -1 ? std::vector{1, 0} : std::vector{1, 0, type});
  return callOn<bool>(scripts(), "AppearanceData.S_CheckSuitNoticeByData", suits);
}

bool RoleInfoDataManager::CheckSwitchEquipmentNotice() {
  SCRIPTED(CheckSwitchEquipmentNotice);
  constexpr const char* kScriptsAnswer = "RoleInfoDataManager.S_CheckSwitchEquipmentNotice";
  // If the scripts have this function, its answer is final, even a no, and nothing below is asked.
  if (scripts() && scripts()->function(kScriptsAnswer)) return callOn<bool>(scripts(), kScriptsAnswer);
  if (!isOpen(SheetFunction::Shapes)) return false;
  // Counts through the enumeration, so the equipment types must stay consecutive from Wing to
  // MagicArrary.
  for (int32_t type = EquipmentType::Wing; type <= EquipmentType::MagicArrary; type++)
    if (CheckSwitchEquipmentNoticeWithEquipType(type)) return true;
  return false;
}

// ---- Dress-up

bool RoleInfoDataManager::CheckDressUpLevelNotice(int32_t dressUpType) {
  SCRIPTED(CheckDressUpLevelNotice, dressUpType);
  const auto type = dressUps(dressUpType);
  const auto material = type ? type->NormalMaterial() : nullptr;
  // This is the material of the type itself, not of a single fashion. A need of 0 gives no, as any
  // stack would cover it.
  return material && type->NeedMaterialNum > 0 && material->StackCount() >= type->NeedMaterialNum;
}

bool RoleInfoDataManager::CheckDressUpNoticeWithDressUpType(int32_t dressUpType) {
  SCRIPTED(CheckDressUpNoticeWithDressUpType, dressUpType);
  if (!isOpen(functionOfDressUp(dressUpType))) return false;
  if (const auto type = dressUps(dressUpType))
    for (const auto& one : *type->DressUpList) {
      const auto material = one->NormalMaterial();
      // One fashion with enough material will do; with a need of 20, a stack of exactly 20 counts.
      if (material && one->NeedMaterialNum >= 1 && material->StackCount() >= one->NeedMaterialNum) return true;
    }
  // Reached also when the type has not been reported yet, in which case the answer is no.
  return CheckDressUpLevelNotice(dressUpType);
}

bool RoleInfoDataManager::CheckDressUpNotice() {
  SCRIPTED(CheckDressUpNotice);
  if (!isOpen(SheetFunction::DressUp)) return false;
  // The types from Fashion to Head must be consecutive, as for equipment.
  for (int32_t type = DressUpType::Fashion; type <= DressUpType::Head; type++)
    if (CheckDressUpNoticeWithDressUpType(type)) return true;
  // Asked last, when no material gives a reason for a red dot.
  return callOn<bool>(newScriptObject("LuaRoleInfoManager"), "S_CheckHaveAnyTimeLimitItem", Value());
}

// ---- Realm and titles

bool RoleInfoDataManager::CheckRealmNotice() {
  SCRIPTED(CheckRealmNotice);
  const int32_t realm = int32_t(PlayerAvatar::Player()->realm);
  const auto row = GameData::realm::table[realm];
  // A realm without a successor is the last one, so there is nothing to rise to.
  if (!row || !GameData::realm::table[realm + 1] || !isOpen(SheetFunction::Realm)) return false;
  // During a season the fight force decides, otherwise the level reached in the dungeon; only the
  // one that applies is looked at.
  const bool isReady = GameOfTheSeasonManager::IsInSeason()
                           ? playersFightForce() >= uint64_t(row->season_power_need())
                           : ofPlayer<CopyData>()->GetZodiVezuzurUvaziFinishLevel() >= row->tower_level();
  const auto material = realm_helper::GetMaterial(realm);
  // Without a material the first condition is enough. Otherwise only the first entry counts: if it
  // asks for 5 of an item, the player must hold at least 5.
  return isReady && (!material || material->Count() == 0 || heldByPlayer(material->keys[0]) >= material->values[0]);
}

bool RoleInfoDataManager::CheckTitleNotice() {
  SCRIPTED(CheckTitleNotice);
  const auto titles = ofPlayer<TitleData>();
  // The titles may be missing, so they are tested before the list is read.
  return titles && titles->NewTitleList->size() > 0 && isOpen(FunctionIdEnum::Title);
}

}  // namespace Modules::Data

// Looked up at each call and not kept, so the answer is about the present player. It is
// dereferenced at once, so the player's manager must exist by then.
static RoleInfoDataManager& sheet() { return *ofPlayer<RoleInfoDataManager>(); }
// The sheet's red dot covers the shapes, but does not itself ask CheckEquipmentNotice about
// experience or special materials.
static bool hasSheetNotice() {
  return sheet().CheckSwitchEquipmentNotice() || sheet().CheckRealmNotice() || sheet().CheckDressUpNotice() ||
         sheet().CheckTitleNotice();
}

// Equipment functions ask CheckEquipmentNotice, which includes the shapes, while the Switch ones
// ask about the shapes alone. So material for a shape can light both Wing and SwitchWing, but
// experience for the next level lights only Wing.
DATA_NOTICE(Bubble, BubbleFunction, sheet().CheckDressUpNoticeWithDressUpType(DressUpType::Bubble))
DATA_NOTICE(Fashion, FashionFunction, sheet().CheckDressUpNoticeWithDressUpType(DressUpType::Fashion))
DATA_NOTICE(MagicArrary, MagicArraryFunction, sheet().CheckEquipmentNotice(EquipmentType::MagicArrary))
DATA_NOTICE(MagicTreasure, MagicTreasureFunction, sheet().CheckEquipmentNotice(EquipmentType::MagicTreasure))
DATA_NOTICE(Rahmen, RahmenFunction, sheet().CheckDressUpNoticeWithDressUpType(DressUpType::Rahmen))
DATA_NOTICE(RoleInfo, RoleInfoFunction, hasSheetNotice())
DATA_NOTICE(SuperWeapon, SuperWeaponFunction, sheet().CheckEquipmentNotice(EquipmentType::SuperWeapon))
DATA_NOTICE(SwitchMagicArrary, SwitchMagicArraryFunction,
            sheet().CheckSwitchEquipmentNoticeWithEquipType(EquipmentType::MagicArrary))
DATA_NOTICE(SwitchMagicTreasure, SwitchMagicTreasureFunction,
            sheet().CheckSwitchEquipmentNoticeWithEquipType(EquipmentType::MagicTreasure))
DATA_NOTICE(SwitchSuperWeapon, SwitchSuperWeaponFunction,
            sheet().CheckSwitchEquipmentNoticeWithEquipType(EquipmentType::SuperWeapon))
DATA_NOTICE(SwitchWing, SwitchWingFunction, sheet().CheckSwitchEquipmentNoticeWithEquipType(EquipmentType::Wing))
DATA_NOTICE(Sword, SwordFunction, sheet().CheckDressUpNoticeWithDressUpType(DressUpType::Sword))
DATA_NOTICE(Weapon, WeaponFunction, sheet().CheckDressUpNoticeWithDressUpType(DressUpType::Weapon))
DATA_NOTICE(Wing, WingFunction, sheet().CheckEquipmentNotice(EquipmentType::Wing))
