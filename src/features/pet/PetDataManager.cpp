/*
 * Keeps the player's pet and ride, their shapes and whether each type is seen in the world.
 * PetDataDict holds pet and ride under their type and shapes under their id, while
 * SwitchShapePetDict groups the same shape objects by type. Creation enters the known types and
 * the shapes that may be listed; after that the answers change these objects in place. A change of
 * pet or shape data ends with a new total fight and a fresh check of the function's notice.
 */
#include "features/pet/PetDataManager.h"

#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/growth/petHelpers.h"
#include "tables/rules.h"

DESCRIBE(PetDevourEquipmentCache)

namespace Modules::Data {

DESCRIBE(PetDataManager)

void PetDataManager::made() {
  InitPetShowState();
  InitSwitchShapePetInfo();
}

void PetDataManager::InitPetShowState() {
  SCRIPTED(InitPetShowState);
  // Every type in the table needs an entry here, because UpdatePetShowSate changes only entries
  // that exist.
  GameData::pet::table.each([this](const Ref<GameData::pet>& row) { PetTypeShowState->entries.getOrAdd(row->id()); });
}

Ref<PetData> PetDataManager::pet(int32_t petType) const {
  const auto found = PetDataDict->entries.tryGet(petType);
  return found ? cast<PetData>(*found) : nullptr;
}

Ref<PetDataManager::Shapes> PetDataManager::shapesOf(int32_t petType) const {
  // A known type gives the stored list itself, so sorting it lasts. An unknown type gives a new
  // empty list that is not stored, which is why addShape goes to the dictionary instead.
  const auto found = SwitchShapePetDict->entries.tryGet(petType);
  return found ? *found : make<Shapes>();
}

int32_t PetDataManager::levelOfPet(int32_t petId) {
  SCRIPTED(levelOfPet, petId);
  const auto found = PetDataDict->entries.tryGet(petId);
  // Takes a pet type or a shape id, since both are keys of the same dictionary.
  return found ? (*found)->Level() : 0;
}

// ---- shapes

int32_t PetDataManager::SwitchShapePetSortFunc(const Ref<PetSwitchShapeData>& a, const Ref<PetSwitchShapeData>& b) {
  SCRIPTED_STATIC(PetDataManager, SwitchShapePetSortFunc, a, b);
  // The arguments are swapped to put the highest first: Order 5 comes before Order 3, and with
  // equal Order the higher PetId wins.
  return GameData::orderOf({b->Order, b->PetId}, {a->Order, a->PetId});
}

static void sortShapes(PetDataManager::Shapes& shapes) {
  sortStable(shapes.items,
             [](const auto& a, const auto& b) { return PetDataManager::SwitchShapePetSortFunc(a, b) < 0; });
}

// Some are a secret until he could activate them.
void PetDataManager::InitSwitchShapePetInfo() {
  SCRIPTED(InitSwitchShapePetInfo);
  GameData::pet_changeling::table.each([this](const Ref<GameData::pet_changeling>& row) {
    // This runs again with each shape answer, so what is already listed is skipped and keeps its
    // object and state. Second mounts are left out here and get in only when an answer names them.
    if (PetDataDict->entries.has(row->id()) || row->is_second_mount() == 1) return;
    const auto shape = make<PetSwitchShapeData>(row);
    // A row with is_show 1 waits until the player holds enough of its material; the others are
    // listed at once.
    if (row->is_show() != 1 || shape->canBeActivated()) addShape(shape);
  });
  for (const auto& [type, shapes] : *SwitchShapePetDict) sortShapes(*shapes);
}

void PetDataManager::addShape(const Ref<PetSwitchShapeData>& shape) {
  // Both dictionaries get the same object, so an update through one is seen through the other. The
  // shape goes to the end of its list, and the caller has to sort afterwards.
  PetDataDict->entries.set(shape->PetId, shape);
  auto& shapes = SwitchShapePetDict->entries.getOrAdd(shape->PetType);
  if (!shapes) shapes = make<Shapes>();
  shapes->items.push_back(shape);
}

bool PetDataManager::isListed(const Ref<PetSwitchShapeData>& shape) const {
  return PetDataDict->entries.has(shape->PetId);
}

// ---- answers

static void checkFunctionOf(int32_t petType) {
  GameData::Function::CheckNotice(petType == PetType::Pet ? FunctionIdEnum::Pet : FunctionIdEnum::Ride);
}

void PetDataManager::UpdatePetInfo(const Ref<PbPetBaseInfo>& info) {
  SCRIPTED(UpdatePetInfo, info);
  const auto type = int32_t(info->type);
  if (!GameData::pet_helper::GetConfig(type)) return;
  if (const auto own = pet(type))
    own->UpdatePetData(info);
  else
    PetDataDict->entries.set(type, make<PetData>(info));
  PetTypeShowState->entries.set(type, info->is_hide == 0);
  UpdatePetTotalFight(type);
  checkFunctionOf(type);
}

void PetDataManager::UpdateSwitchShapePetData(const Ref<PbPetChangelingList>& list) {
  SCRIPTED(UpdateSwitchShapePetData, list);
  // Goes first, as the player may by now hold the material for a shape that was kept back.
  InitSwitchShapePetInfo();
  for (const auto& told : list->changelingList) {
    const auto id = int32_t(told->pet_id);
    const auto row = GameData::pet_changeling_helper::GetConfig(id);
    if (!row) continue;
    // A shape the server names is listed even if the rules above left it out.
    if (!PetDataDict->entries.has(id)) addShape(make<PetSwitchShapeData>(row));
    const auto shape = cast<PetSwitchShapeData>(*PetDataDict->entries.tryGet(id));
    if (!shape) continue;
    shape->UpdatePetData(told);
    shape->OnBattleId(int32_t(list->outbound_id));
  }
  const auto type = int32_t(list->type);
  // Shapes added in the loop stand at the end until this sort.
  sortShapes(*shapesOf(type));
  UpdatePetTotalFight(type);
  checkFunctionOf(type);
}

void PetDataManager::UpdatePetShowSate(const Ref<PbPetHideInfo>& hide) {
  SCRIPTED(UpdatePetShowSate, hide);
  if (bool* isShown = PetTypeShowState->entries.tryGet(int32_t(hide->type))) *isShown = hide->status == 0;
}

void PetDataManager::UpdatePetOnBattleState(const Ref<PbPetOutboundInfo>& outbound) {
  SCRIPTED(UpdatePetOnBattleState, outbound);
  const auto type = int32_t(outbound->type), id = int32_t(outbound->outbound_id);
  if (const auto own = pet(type)) {
    own->OnBattleId(id);
    own->OnBattleLevel = int32_t(outbound->outbound_level);
  }
  const auto shapes = shapesOf(type);
  // Each shape gets the id, not just the one sent out, so the one that was out before learns of
  // the change too.
  for (const auto& shape : *shapes) shape->OnBattleId(id);
}

void PetDataManager::UpdatePetTotalFight(int32_t petType) {
  SCRIPTED(UpdatePetTotalFight, petType);
  const auto own = pet(petType);
  if (!own) return;
  // Starts again from the pet's own fight, so repeated calls do not pile up: 100 with shapes of 20
  // and 30 gives 150 each time. Without a pet there is nowhere to keep the sum, and UpdatePetInfo
  // makes it up once the pet is reported.
  own->TotalFight = own->Fight;
  const auto shapes = shapesOf(petType);
  for (const auto& shape : *shapes) own->TotalFight += shape->Fight;
}

}  // namespace Modules::Data
