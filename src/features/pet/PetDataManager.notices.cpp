/*
 * Answers whether the pet and the ride have something to show a red dot for. CheckPetNotice goes
 * from the pet's own materials to the inlay bag, the upgrade and then each listed shape, and the
 * first yes ends the search. Evolution, suits and the inlay bag are asked of the scripts, the rest
 * is worked out here from the data and the bags. The two notices at the end tie these checks to
 * their functions.
 */
#include "features/pet/PetDataManager.h"
#include "core/public_config.h"
#include "features/functions/kinds.h"
#include "features/pet/PetData.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

// What the scripts lack counts as no.
namespace Modules::Data {

const Ref<script::ScriptTable>& PetDataManager::scripts() {
  // Made on first use and then kept for later calls.
  if (!_luaScritp) _luaScritp = newScriptObject("LuaPlayerDataManager");
  return _luaScritp;
}

// ---- the pet and the ride

bool PetDataManager::CheckPetNotice(int32_t petType) {
  SCRIPTED(CheckPetNotice, petType);
  if (const auto own = pet(petType)) {
    // The list holds the numbers of its last count, so they are brought up to date before they are
    // read.
    own->UpdateSpecialMaterialNum();
    if (std::ranges::any_of(*own->SpecialMaterialList, [](const auto& one) { return one->have_num >= 1; })) return true;
  }
  const int32_t equipmentBag = petType == PetType::Pet ? BagType::InlayPetEquipBag : BagType::InlayRideEquipBag;
  return callOn<bool>(scriptData("S_GetLuaPetDataManager"), "S_CheckEquipmentInlayBagNotice", equipmentBag) ||
         CheckPetUpgradeNotice(petType) || CheckSwitchPetsNotice(petType);
}

bool PetDataManager::CheckPetUpgradeNotice(int32_t petType) {
  SCRIPTED(CheckPetUpgradeNotice, petType);
  const auto own = pet(petType);
  // Asks whether the bag covers what is still missing: with 100 needed and 30 gained, it must give
  // 70. A MaxUpgradeExp of 0 means no dot, since otherwise an empty bag would be enough. The
  // subtraction is done in 64 bits to match expInBag.
  return own && own->MaxUpgradeExp >= 1 && own->expInBag() >= int64_t(own->MaxUpgradeExp) - own->CurUpgradeExp;
}

bool PetDataManager::CheckPetEquipDevourNotice() {
  SCRIPTED(CheckPetEquipDevourNotice);
  if (PlayerAvatar::Player()->level() < GameData::global_params_helper::GetPetDevourOpenLevel()) return false;
  const auto limitOf = [](const Filter& filter) { return filter ? filter->level() : 0; };
  const int32_t quality = limitOf(PlayerSelectedDevourEquipmentQualityCfg());
  const int32_t stairs = limitOf(PlayerSelectedDevourEquipmentStairsCfg());
  // The name keeps the list alive for the whole loop; every stack in it has passed CanDevour, so
  // the cast below fits. The star limit given there is 0, so a piece with a star raises no dot.
  const auto stacks = GetDevourEquipList();
  for (const auto& stack : *stacks)
    if (CanSelectDevour(cast<EquipItemInfo>(stack), quality, stairs, 0)) return true;
  // Without a fitting piece, one stack of this type in the item bag is enough.
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(public_config::ITEM_DRUGS_TYPE)->size() > 0;
}

// ---- shapes

bool PetDataManager::CheckSwitchPetsNotice(int32_t petType) {
  SCRIPTED(CheckSwitchPetsNotice, petType);
  return std::ranges::any_of(*shapesOf(petType), [this](const auto& shape) { return CheckSwitchPetNotice(shape); });
}

bool PetDataManager::CheckSwitchPetNotice(const Ref<PetSwitchShapeData>& shape) {
  SCRIPTED(CheckSwitchPetNotice, shape);
  return isListed(shape) && (CheckSwitchPetUpgradeNotice(shape) || CheckSwitchPetStarUpNotice(shape) ||
                             CheckPetEvolutionNotice(shape) || CheckSuitNotice(shape));
}

// A single piece for the activation counts.
bool PetDataManager::CheckSwitchPetUpgradeNotice(const Ref<PetSwitchShapeData>& shape) {
  SCRIPTED(CheckSwitchPetUpgradeNotice, shape);
  if (!isListed(shape)) return false;
  // With ActiveMaterialNum 10 and one piece held the dot shows, although canBeActivated still says
  // no.
  if (!shape->IsActive) return shape->ActiveMaterial() && shape->ActiveMaterial()->StackCount() >= 1;
  return shape->MaxUpgradeExp > 0 && shape->expInBag() >= int64_t(shape->MaxUpgradeExp) - shape->CurUpgradeExp;
}

bool PetDataManager::CheckSwitchPetStarUpNotice(const Ref<PetSwitchShapeData>& shape) {
  SCRIPTED(CheckSwitchPetStarUpNotice, shape);
  // The needed number is 0 once all stars are reached, while the last material stays set. Without
  // this check any count would then satisfy the comparison below.
  if (!isListed(shape) || !shape->IsActive || shape->StarUpgradeNeedNum < 1) return false;
  shape->UpdateMaterialNum();
  return shape->StarUpgradeMaterial && shape->StarUpgradeMaterial->StackCount() >= shape->StarUpgradeNeedNum;
}

bool PetDataManager::CheckPetEvolutionNotice(const Ref<PetSwitchShapeData>& shape) {
  SCRIPTED(CheckPetEvolutionNotice, shape);
  return callOn<bool>(scripts(), "LuaPetDataManager.S_CheckPetEvolutionNotice", shape);
}

bool PetDataManager::CheckSuitNotice(const Ref<PetSwitchShapeData>& shape) {
  SCRIPTED(CheckSuitNotice, shape);
  // The script gets a list in this order: this number, then the id of the shape.
  constexpr int32_t kPets = 2;
  return callOn<bool>(scripts(), "AppearanceData.S_CheckSuitNoticeByData",
                      make<List<int32_t>>(std::vector{kPets, shape->PetId}));
}

}  // namespace Modules::Data

// Devouring counts for the pet's notice only; the ride has no part in it.
DATA_NOTICE(Pet, PetFunction,
            ofPlayer<PetDataManager>()->CheckPetEquipDevourNotice() ||
                ofPlayer<PetDataManager>()->CheckPetNotice(PetType::Pet))
DATA_NOTICE(Ride, RideFunction, ofPlayer<PetDataManager>()->CheckPetNotice(PetType::Ride))
