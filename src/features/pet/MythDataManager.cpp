/*
 * Holds the player's myth beasts in memory and answers questions about them. The server's answers
 * write two stores, the list of assisting beasts and the worn pieces by beast and part, and the
 * queries read these together with the bag and the table rows. The comparisons first group pieces
 * by part, so that bag and body can be matched. CheckNotice joins them into one yes or no for the
 * red dot. The casting list stands apart: it is filled and emptied locally, and its changes are
 * told by events.
 */
#include "features/pet/MythDataManager.h"

#include "events/EventDispatcher.h"
#include "events/MythEvent.h"
#include "features/functions/kinds.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/growth/mythBeastHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CastItemWrapper)

namespace Modules::Data {

using GameData::global_params_helper;
using GameData::mith_animals_helper;

DESCRIBE(MythDataManager)

int32_t MythDataManager::MaxGridCount() const {
  GETTER(MaxGridCount);
  return global_params_helper::GetMaxMythBagCount();
}

// ---- what the server says

void MythDataManager::InitAssistList(const std::vector<uint32_t>& idList) {
  SCRIPTED(InitAssistList, idList);
  // Only the contents are replaced. The list object stays the same for whoever holds it.
  AssistList->items.assign(idList.begin(), idList.end());
}
void MythDataManager::AddAssist(int32_t id) {
  SCRIPTED(AddAssist, id);
  // A beast told twice must not count twice, or IsFullAssistAnimal would report a full list too
  // early.
  GameData::addOnce(AssistList->items, id);
}
void MythDataManager::RemoveAssist(int32_t id) {
  SCRIPTED(RemoveAssist, id);
  std::erase(AssistList->items, id);
}

void MythDataManager::InitEquipData(const std::vector<Ref<PbMythWear>>& wear_datas) {
  SCRIPTED(InitEquipData, wear_datas);
  // Beasts that the message doesn't name keep what they have.
  for (const auto& wear : wear_datas) UpdateWearData(wear);
}

void MythDataManager::UpdateWearData(const Ref<PbMythWear>& wear) {
  SCRIPTED(UpdateWearData, wear);
  const auto beast = int32_t(wear->myth_id);
  // The beast starts from an empty dictionary, because a part that has been taken off is simply
  // absent from the message and would otherwise linger.
  MythEquipDict->entries.set(beast, make<ById<Ref<MythEquipItemInfo>>>());
  // An item that doesn't turn out to be a myth piece is passed over, and its part stays empty.
  for (const auto& piece : wear->wears)
    if (const auto info = cast<MythEquipItemInfo>(ItemInfoCreator::CreateItemInfoByPbItem(piece->show_data)))
      UpdateMythEquipItemInfo(beast, int32_t(piece->sub_pos), info);
}

void MythDataManager::UpdateMythEquipItemInfo(int32_t animalId, int32_t part, const Ref<MythEquipItemInfo>& item) {
  SCRIPTED(UpdateMythEquipItemInfo, animalId, part, item);
  const Worn worn = GetEquipDictById(animalId);
  worn->entries.set(part, item);
  // For a beast not yet known, GetEquipDictById hands out a new dictionary that is not stored, so
  // it has to be put back here or the piece would be lost.
  MythEquipDict->entries.set(animalId, worn);
}
void MythDataManager::TakeOffEquip(int32_t animalId, int32_t part, const Ref<MythEquipItemInfo>& item) {
  SCRIPTED(TakeOffEquip, animalId, part, item);
  // The part alone decides what goes; the item is not compared. For an unknown beast this touches
  // only a temporary dictionary and changes nothing.
  GetEquipDictById(animalId)->entries.remove(part);
}
void MythDataManager::ClearEquipDataById(int32_t animalId) {
  SCRIPTED(ClearEquipDataById, animalId);
  GetEquipDictById(animalId)->entries.clear();
}

// ---- one beast

MythDataManager::Worn MythDataManager::GetEquipDictById(int32_t animalId) const {
  SCRIPTED(GetEquipDictById, animalId);
  const Worn* worn = MythEquipDict->entries.tryGet(animalId);
  // A known beast gives its stored dictionary itself, so changes made through it last. An unknown
  // one gives an empty dictionary that belongs to nobody.
  return worn ? *worn : make<ById<Ref<MythEquipItemInfo>>>();
}

Ref<MythEquipItemInfo> MythDataManager::GetMythEquipItemByPart(int32_t animalId, int32_t part) {
  SCRIPTED(GetMythEquipItemByPart, animalId, part);
  const auto piece = GetEquipDictById(animalId)->entries.tryGet(part);
  // Null stands for an unknown beast as well as for an empty part.
  return piece ? *piece : nullptr;
}

bool MythDataManager::CheckFullEquip(int32_t animalId) const {
  SCRIPTED(CheckFullEquip, animalId);
  // Entries are counted, not checked part by part, so this relies on the dictionary having keys
  // for real parts only.
  return GetEquipDictById(animalId)->size() >= size_t(MAX_EQUIP_NUM);
}

bool MythDataManager::IsAnimalInAssist(int32_t animalId) {
  SCRIPTED(IsAnimalInAssist, animalId);
  return GameData::holds(AssistList->items, animalId);
}

bool MythDataManager::CheckAlreadyAssist(int32_t animalId) {
  SCRIPTED(CheckAlreadyAssist, animalId);
  return IsAnimalInAssist(animalId);
}

// A higher number counts as the better beast.
bool MythDataManager::IsBetterAnimalReady(int32_t animalId) {
  SCRIPTED(IsBetterAnimalReady, animalId);
  if (IsAnimalInAssist(animalId) || !CheckFullEquip(animalId)) return false;
  // With a free place any fully equipped beast will do. Otherwise it must beat the lowest one: if
  // 3 and 5 assist, 4 is ready and 2 is not.
  return !IsFullAssistAnimal() || animalId > GetMinIdInAssistList();
}

bool MythDataManager::CanEquip(int32_t animalId, int32_t part, const Pieces& pieces) const {
  SCRIPTED(CanEquip, animalId, part, pieces);
  const int32_t required = mith_animals_helper::GetRequireQuality(animalId, part);
  // One piece of sufficient quality is enough. The list must not be null; canBeFilled checks that
  // before it calls.
  return std::ranges::any_of(*pieces, [=](const auto& piece) { return piece->Quality() >= required; });
}

bool MythDataManager::canBeFilled(int32_t animalId, const PiecesByPart& inBag) {
  if (IsFullAssistAnimal() || IsAnimalInAssist(animalId)) return false;
  for (int32_t part = 1; part <= MAX_EQUIP_NUM; part++) {
    const Pieces* pieces = inBag->entries.tryGet(part);
    // A part already worn passes without a look at its quality; an empty one needs a fitting piece
    // in the bag. With parts 1 to 3 worn, the bag must serve both 4 and 5.
    if (!GetMythEquipItemByPart(animalId, part) && !(pieces && CanEquip(animalId, part, *pieces))) return false;
  }
  return true;
}

// ---- all

int32_t MythDataManager::assistCapacity() const {
  // The places from the global parameters and the player's own extra ones add up: 3 and 2 make 5.
  return global_params_helper::GetInitMithNum() + PlayerAvatar::Player()->myth_assist_count();
}

bool MythDataManager::IsFullAssistAnimal() const {
  SCRIPTED(IsFullAssistAnimal);
  return int32_t(AssistList->size()) >= assistCapacity();
}

int32_t MythDataManager::GetMinIdInAssistList() const {
  SCRIPTED(GetMinIdInAssistList);
  return AssistList->size() > 0 ? *std::ranges::min_element(*AssistList) : INT32_MAX;
}

static void add(const MythDataManager::PiecesByPart& all, int32_t part, const Ref<MythEquipItemInfo>& piece) {
  auto& ofPart = all->entries.getOrAdd(part);
  // A part met for the first time has a null list. The reference writes the new list back into the
  // dictionary.
  if (!ofPart) ofPart = make<List<Ref<MythEquipItemInfo>>>();
  ofPart->items.push_back(piece);
}

MythDataManager::PiecesByPart MythDataManager::GetBagEquipDictOfPartId() const {
  SCRIPTED(GetBagEquipDictOfPartId);
  const auto pieces = make<ById<Pieces>>();
  const auto bag = BagDataManager::ofPlayer(BagType::MythAnimalEquipBag);
  const auto stacks = bag->GetTypeItemInfo(BagItemType::MythAnimalsEquip);
  // The piece's SubType serves as its part number, which lets the result be compared with the worn
  // pieces.
  for (const auto& stack : *stacks)
    if (const auto piece = cast<MythEquipItemInfo>(stack)) add(pieces, piece->SubType(), piece);
  return pieces;
}

MythDataManager::PiecesByPart MythDataManager::GetBodyEquipDictOfPartId() const {
  SCRIPTED(GetBodyEquipDictOfPartId);
  const auto pieces = make<ById<Pieces>>();
  // Pieces on beasts that don't assist are left out, so they never lower the minimum scores.
  for (const int32_t id : *AssistList) {
    const auto worn = GetEquipDictById(id);
    for (const auto& [part, piece] : *worn) add(pieces, part, piece);
  }
  return pieces;
}

int64_t MythDataManager::FindMaxScore(const Pieces& pieces) const {
  SCRIPTED(FindMaxScore, pieces);
  int64_t score = INT32_MIN;
  for (const auto& piece : *pieces) score = std::max<int64_t>(score, piece->Score());
  return score;
}
int64_t MythDataManager::FindMinScore(const Pieces& pieces) const {
  SCRIPTED(FindMinScore, pieces);
  int64_t score = INT32_MAX;
  for (const auto& piece : *pieces) score = std::min<int64_t>(score, piece->Score());
  return score;
}

int64_t MythDataManager::GetMinScoreOfPartOnBody(int32_t part) const {
  SCRIPTED(GetMinScoreOfPartOnBody, part);
  // An empty part of one assisting beast does not count as 0: if two beasts wear 80 and 100 there
  // and a third nothing, the answer is 80.
  const PiecesByPart worn = GetBodyEquipDictOfPartId();
  const Pieces* pieces = worn->entries.tryGet(part);
  return pieces ? FindMinScore(*pieces) : 0;
}

int64_t MythDataManager::GetMinScoreInBody() const {
  SCRIPTED(GetMinScoreInBody);
  if (AssistList->size() == 0) return 0;
  int64_t score = INT32_MAX;
  const PiecesByPart worn = GetBodyEquipDictOfPartId();
  for (const auto& [part, pieces] : *worn) score = std::min(score, FindMinScore(pieces));
  return score;
}

// A better beast, a better piece for one that assists, whatever its quality, or one that can be filled.
bool MythDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  const auto beasts = mith_animals_helper::GetMythAnimalList();
  // The beasts are asked first, since this needs no grouping of the bag and often settles the
  // matter.
  if (std::ranges::any_of(*beasts, [this](const auto& beast) { return IsBetterAnimalReady(beast->id()); })) return true;
  const PiecesByPart worn = GetBodyEquipDictOfPartId(), inBag = GetBagEquipDictOfPartId();
  // The best piece in the bag is held against the weakest worn one: 120 against 90 and 150 gives a
  // notice. Parts that no assisting beast wears are skipped here and left to canBeFilled.
  for (const auto& [part, pieces] : *inBag)
    if (const Pieces* onBody = worn->entries.tryGet(part); onBody && FindMaxScore(pieces) > FindMinScore(*onBody))
      return true;
  return std::ranges::any_of(*beasts, [&](const auto& beast) { return canBeFilled(beast->id(), inBag); });
}

// ---- casting

static void tell(const auto& event, const CastItemWrapper& placed) {
  // Listeners get the id and the grid position, the same pair by which IsOnCast recognises a
  // stack.
  EventDispatcher::TriggerEvent(event, placed.item->Id(), placed.item->GridPosition());
}

void MythDataManager::AddUpdatedItem(const Ref<CastItemWrapper>& item) {
  SCRIPTED(AddUpdatedItem, item);
  // A wrapper already in the list is neither added nor announced again.
  if (GameData::holds(updatedItemList->items, item)) return;
  updatedItemList->items.push_back(item);
  tell(MythEvent::CAST_ADDED, *item);
}

void MythDataManager::RemoveUpdatedItem(const Ref<CastItemWrapper>& item) {
  SCRIPTED(RemoveUpdatedItem, item);
  // The event goes out only if something was really removed.
  if (std::erase(updatedItemList->items, item) > 0) tell(MythEvent::CAST_DELED, *item);
}

void MythDataManager::RecoverUpdatedItem() {
  SCRIPTED(RecoverUpdatedItem);
  // The list is emptied before the first event, so a listener already finds nothing on cast, and
  // one that changes the list cannot disturb this loop.
  for (const auto& item : std::exchange(updatedItemList->items, {})) tell(MythEvent::CAST_DELED, *item);
}

bool MythDataManager::IsOnCast(const Ref<BaseItemInfo>& item) {
  SCRIPTED(IsOnCast, item);
  return std::ranges::any_of(*updatedItemList, [&](const auto& placed) {
    // The id alone would not do, since several stacks can share it; the position tells them apart.
    return placed->item->Id() == item->Id() && placed->item->GridPosition() == item->GridPosition();
  });
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(MythAnimal, MythFunction, ofPlayer<MythDataManager>()->CheckNotice())
