#include "features/pet/MythDataManager.h"

#include "events/EventDispatcher.h"
#include "events/MythEvent.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/growth/mythBeastHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

DESCRIBE(CastItemWrapper)

namespace Modules::Data {

using GameData::global_params_helper;
using GameData::mith_animals_helper;

DESCRIBE(MythDataManager)

Ref<MythDataManager> MythDataManager::ofPlayer() { return PlayerDataManager::Instance()->MythDataManager; }

int32_t MythDataManager::MaxGridCount() const {
  GETTER(MaxGridCount);
  return global_params_helper::GetMaxMythBagCount();
}

// ---- what the server says

void MythDataManager::InitAssistList(const std::vector<uint32_t>& idList) {
  SCRIPTED(InitAssistList, idList);
  AssistList->items.assign(idList.begin(), idList.end());
}
void MythDataManager::AddAssist(int32_t id) {
  SCRIPTED(AddAssist, id);
  GameData::addOnce(AssistList->items, id);
}
void MythDataManager::RemoveAssist(int32_t id) {
  SCRIPTED(RemoveAssist, id);
  std::erase(AssistList->items, id);
}

void MythDataManager::InitEquipData(const std::vector<Ref<PbMythWear>>& wear_datas) {
  SCRIPTED(InitEquipData, wear_datas);
  for (const auto& wear : wear_datas) UpdateWearData(wear);
}

void MythDataManager::UpdateWearData(const Ref<PbMythWear>& wear) {
  SCRIPTED(UpdateWearData, wear);
  const auto worn = make<ById<Ref<MythEquipItemInfo>>>();
  for (const auto& piece : wear->wears)
    if (const auto info = cast<MythEquipItemInfo>(ItemInfoCreator::CreateItemInfoByPbItem(piece->show_data)))
      worn->entries.set(int32_t(piece->sub_pos), info);
  MythEquipDict->entries.set(int32_t(wear->myth_id), worn);
}

// ---- one beast

MythDataManager::Worn MythDataManager::GetEquipDictById(int32_t animalId) const {
  SCRIPTED(GetEquipDictById, animalId);
  const Worn* worn = MythEquipDict->entries.tryGet(animalId);
  return worn ? *worn : make<ById<Ref<MythEquipItemInfo>>>();
}

Ref<MythEquipItemInfo> MythDataManager::GetMythEquipItemByPart(int32_t animalId, int32_t part) {
  SCRIPTED(GetMythEquipItemByPart, animalId, part);
  const auto piece = GetEquipDictById(animalId)->entries.tryGet(part);
  return piece ? *piece : nullptr;
}

bool MythDataManager::CheckFullEquip(int32_t animalId) const {
  SCRIPTED(CheckFullEquip, animalId);
  return GetEquipDictById(animalId)->size() >= size_t(MAX_EQUIP_NUM);
}

bool MythDataManager::IsAnimalInAssist(int32_t animalId) {
  SCRIPTED(IsAnimalInAssist, animalId);
  return GameData::holds(AssistList->items, animalId);
}

// A higher number counts as the better beast.
bool MythDataManager::IsBetterAnimalReady(int32_t animalId) {
  SCRIPTED(IsBetterAnimalReady, animalId);
  if (IsAnimalInAssist(animalId) || !CheckFullEquip(animalId)) return false;
  return !IsFullAssistAnimal() || std::ranges::any_of(*AssistList, [=](int32_t one) { return one < animalId; });
}

bool MythDataManager::CanEquip(int32_t animalId, int32_t part, const Pieces& pieces) const {
  const int32_t required = mith_animals_helper::GetRequireQuality(animalId, part);
  return std::ranges::any_of(pieces, [=](const auto& piece) { return piece->Quality() >= required; });
}

bool MythDataManager::canBeFilled(int32_t animalId) {
  if (IsFullAssistAnimal() || IsAnimalInAssist(animalId)) return false;
  const PiecesByPart inBag = GetBagEquipDictOfPartId();
  for (int32_t part = 1; part <= MAX_EQUIP_NUM; part++) {
    const Pieces* pieces = inBag.tryGet(part);
    if (!GetMythEquipItemByPart(animalId, part) && !(pieces && CanEquip(animalId, part, *pieces))) return false;
  }
  return true;
}

// ---- all

int32_t MythDataManager::assistCapacity() const {
  return global_params_helper::GetInitMithNum() + PlayerAvatar::Player()->myth_assist_count;
}

bool MythDataManager::IsFullAssistAnimal() const {
  SCRIPTED(IsFullAssistAnimal);
  return int32_t(AssistList->size()) >= assistCapacity();
}

MythDataManager::PiecesByPart MythDataManager::GetBagEquipDictOfPartId() const {
  PiecesByPart pieces;
  const auto bag = BagDataManager::ofPlayer(BagType::MythAnimalEquipBag);
  const auto stacks = bag->GetTypeItemInfo(BagItemType::MythAnimalsEquip);
  for (const auto& stack : *stacks)
    if (const auto piece = cast<MythEquipItemInfo>(stack)) pieces.getOrAdd(piece->SubType()).push_back(piece);
  return pieces;
}

MythDataManager::PiecesByPart MythDataManager::GetBodyEquipDictOfPartId() const {
  PiecesByPart pieces;
  for (const int32_t id : *AssistList) {
    const auto worn = GetEquipDictById(id);
    for (const auto& [part, piece] : *worn) pieces.getOrAdd(part).push_back(piece);
  }
  return pieces;
}

static int64_t lowestScore(const MythDataManager::Pieces& pieces) {
  return (*std::ranges::min_element(pieces, {}, [](const auto& piece) { return piece->Score(); }))->Score();
}

int64_t MythDataManager::GetMinScoreOfPartOnBody(int32_t part) const {
  SCRIPTED(GetMinScoreOfPartOnBody, part);
  const PiecesByPart worn = GetBodyEquipDictOfPartId();
  const Pieces* pieces = worn.tryGet(part);
  return pieces ? lowestScore(*pieces) : 0;
}

// A better beast, a better piece for one that assists, whatever its quality, or one that can be filled.
bool MythDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  const auto beasts = mith_animals_helper::GetMythAnimalList();
  if (std::ranges::any_of(*beasts, [this](const auto& beast) { return IsBetterAnimalReady(beast->id()); })) return true;
  const PiecesByPart worn = GetBodyEquipDictOfPartId();
  for (const auto& [part, pieces] : GetBagEquipDictOfPartId())
    if (const Pieces* onBody = worn.tryGet(part))
      if (std::ranges::any_of(pieces, [=](const auto& one) { return one->Score() > lowestScore(*onBody); })) return true;
  return std::ranges::any_of(*beasts, [this](const auto& beast) { return canBeFilled(beast->id()); });
}

// ---- casting

static void tell(const auto& event, const CastItemWrapper& placed) {
  EventDispatcher::TriggerEvent(event, placed.item->Id(), placed.item->GridPosition());
}

void MythDataManager::AddUpdatedItem(const Ref<CastItemWrapper>& item) {
  SCRIPTED(AddUpdatedItem, item);
  if (GameData::holds(updatedItemList->items, item)) return;
  updatedItemList->items.push_back(item);
  tell(MythEvent::CAST_ADDED, *item);
}

void MythDataManager::RemoveUpdatedItem(const Ref<CastItemWrapper>& item) {
  SCRIPTED(RemoveUpdatedItem, item);
  if (std::erase(updatedItemList->items, item) > 0) tell(MythEvent::CAST_DELED, *item);
}

void MythDataManager::RecoverUpdatedItem() {
  SCRIPTED(RecoverUpdatedItem);
  for (const auto& item : std::exchange(updatedItemList->items, {})) tell(MythEvent::CAST_DELED, *item);
}

bool MythDataManager::IsOnCast(const Ref<BaseItemInfo>& item) {
  SCRIPTED(IsOnCast, item);
  return std::ranges::any_of(*updatedItemList, [&](const auto& placed) {
    return placed->item->Id() == item->Id() && placed->item->GridPosition() == item->GridPosition();
  });
}

}  // namespace Modules::Data
