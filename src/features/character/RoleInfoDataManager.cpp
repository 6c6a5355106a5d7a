/*
 * Holds the character sheet's data and brings it up to date with what the server reports. At the
 * start made() fills the attribute lists and creates all shapes from the tables, while equipment
 * and dress-up types are created when their first report comes. A report is passed on to the
 * object it concerns; where it can change the fight force, the total of its type is then summed
 * anew and the red dots are asked for again, in that order. Lookups go through small helpers that
 * also cope with types not yet reported.
 */
#include "features/character/RoleInfoDataManager.h"

#include "core/log/LoggerHelper.h"
#include "features/character/appearanceFunctions.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/combat/attributeTables.h"
#include "tables/growth/appearanceTables.h"
#include "tables/growth/wingHelpers.h"
#include "tables/rules.h"

namespace Modules::Data {

using GameData::Function;

DESCRIBE(RoleInfoDataManager)

// ---- Orders

int32_t RoleInfoDataManager::RoleAttributeSortFun(const Ref<GameData::battle_attrs_config>& a,
                                                  const Ref<GameData::battle_attrs_config>& b) {
  SCRIPTED_STATIC(RoleInfoDataManager, RoleAttributeSortFun, a, b);
  return GameData::orderOf(a->priority(), b->priority());
}

// The highest first, and among equals the newest.
int32_t RoleInfoDataManager::SwitchShapeEquipmentSortFunc(const Ref<RoleSwitchShapeEquipmentData>& a,
                                                          const Ref<RoleSwitchShapeEquipmentData>& b) {
  SCRIPTED_STATIC(RoleInfoDataManager, SwitchShapeEquipmentSortFunc, a, b);
  // The arguments change places to get the descending order: of two shapes with sort 5 and the ids
  // 9 and 12, the one with 12 comes first.
  return GameData::orderOf({b->_equipData->sort(), b->EquipId}, {a->_equipData->sort(), a->EquipId});
}

int32_t RoleInfoDataManager::DressUpSortFunc(const Ref<RoleDressUpDetailData>& a, const Ref<RoleDressUpDetailData>& b) {
  SCRIPTED_STATIC(RoleInfoDataManager, DressUpSortFunc, a, b);
  // Descending in the same way as the shapes, by sort and then by DressUpId.
  return GameData::orderOf({b->_dressData->sort(), b->DressUpId}, {a->_dressData->sort(), a->DressUpId});
}

// ---- What the tables offer

void RoleInfoDataManager::made() {
  constexpr int32_t kMainPage = 1, kDetails = 2;
  GameData::battle_attrs_config::table.each([&](const Ref<GameData::battle_attrs_config>& row) {
    // A row with another tab goes into neither list.
    if (row->tab() == kMainPage) BaseRoleAttributeList->items.push_back(row);
    if (row->tab() == kDetails) AdditionRoleAttributeList->items.push_back(row);
  });
  for (const auto& list : {BaseRoleAttributeList, AdditionRoleAttributeList})
    sortStable(list->items, [](const auto& a, const auto& b) { return RoleAttributeSortFun(a, b) < 0; });

  GameData::changeling::table.each([&](const Ref<GameData::changeling>& row) {
    const auto shape = make<RoleSwitchShapeEquipmentData>(row);
    // The same object goes into both dictionaries, so an update found by id is also seen in the
    // list of its type. RoleEquipmentDict holds equipment under its type as well, so no shape may
    // have an id that equals an equipment type.
    RoleEquipmentDict->entries.set(shape->EquipId, shape);
    auto& shapes = RoleSwitchShapeEquipmentDict->entries.getOrAdd(shape->EquipType);
    // The entry is new and still empty when this is the first shape of its type.
    if (!shapes) shapes = make<Shapes>();
    shapes->items.push_back(shape);
  });
}

// The dictionary also holds shapes, hence the cast; callers have to expect null.
Ref<RoleEquipmentData> RoleInfoDataManager::equipment(int32_t type) const {
  const auto found = RoleEquipmentDict->entries.tryGet(type);
  return found ? cast<RoleEquipmentData>(*found) : nullptr;
}

Ref<RoleInfoDataManager::Shapes> RoleInfoDataManager::shapesOf(int32_t type) const {
  const auto found = RoleSwitchShapeEquipmentDict->entries.tryGet(type);
  // The empty list is not stored in the dictionary, so anything added to it would be lost.
  return found ? *found : make<Shapes>();
}

Ref<RoleDressUpData> RoleInfoDataManager::dressUps(int32_t type) const {
  const auto found = RoleDressUpBaseDataDict->entries.tryGet(type);
  return found ? *found : nullptr;
}

// Takes an equipment type or a shape's id, as both are keys of the same dictionary. An unknown id
// gives 0, just like one that is still at level 0.
int32_t RoleInfoDataManager::levelOfEquipment(int32_t id) const {
  const auto found = RoleEquipmentDict->entries.tryGet(id);
  return found ? (*found)->Level() : 0;
}

// Gives 0 when either the type or the id within it is unknown.
int32_t RoleInfoDataManager::levelOfDressUp(int32_t type, int32_t id) const {
  const auto ofType = dressUps(type);
  const auto one = ofType ? ofType->find(id) : nullptr;
  return one ? one->Level() : 0;
}

// ---- Appearance equipment

void RoleInfoDataManager::NotifyEquipmentNoticeState(int32_t equipType) {
  SCRIPTED(NotifyEquipmentNoticeState, equipType);
  // 0 means that this type has no function, so there is no red dot to ask for.
  if (functionOfEquipment(equipType) == 0) return;
  Function::CheckNotice(functionOfEquipment(equipType));
  Function::CheckNotice(functionOfShapes(equipType));
}

void RoleInfoDataManager::UpdateEquipmentData(const Ref<PbAppearanceBaseInfo>& info) {
  SCRIPTED(UpdateEquipmentData, info);
  auto known = equipment(info->type);
  // The constructor reads the row at once, so a type without one must be turned away before an
  // object is made.
  if (!known && !GameData::wing_helper::GetConfig(info->type))
    return LoggerHelper::Error(fmt("An appearance equipment without a row in the table wing: {0}", info->type));
  if (!known) {
    known = make<RoleEquipmentData>(info->type);
    RoleEquipmentDict->entries.set(info->type, known);
  }
  known->UpdateEquipmentData(info);
  UpdateEquipmentTotalFight(info->type);
  NotifyEquipmentNoticeState(info->type);
}

void RoleInfoDataManager::UpdateSwitchShapeEquipmentData(const Ref<PbAppearanceChangelingList>& info) {
  SCRIPTED(UpdateSwitchShapeEquipmentData, info);
  for (const auto& one : info->changelingList) {
    // Shapes come only from the table, so an id unknown there is passed over and the others are
    // still updated.
    const auto known = RoleEquipmentDict->entries.tryGet(one->changeling_id);
    const auto shape = known ? cast<RoleSwitchShapeEquipmentData>(*known) : nullptr;
    if (!shape) continue;
    shape->UpdateEquipmentData(one);
    shape->DressId(info->dress_id);
  }
  UpdateEquipmentTotalFight(info->type);
  NotifyEquipmentNoticeState(info->type);
  sortStable(shapesOf(info->type)->items,
             [](const auto& a, const auto& b) { return SwitchShapeEquipmentSortFunc(a, b) < 0; });
}

void RoleInfoDataManager::UpdateEquipmentPutOnState(const Ref<PbAppearanceDress>& info) {
  SCRIPTED(UpdateEquipmentPutOnState, info);
  // An equipment's own EquipId is its type, so a dress_id equal to the type means that it is worn
  // itself; otherwise the shape with that id is. Each has to be told, so that the one worn before
  // drops its IsPutOn.
  if (const auto own = equipment(info->type)) own->DressId(info->dress_id);
  const auto shapes = shapesOf(info->type);
  for (const auto& shape : *shapes) shape->DressId(info->dress_id);
}

void RoleInfoDataManager::UpdateEquipmentTotalFight(int32_t equipType) {
  SCRIPTED(UpdateEquipmentTotalFight, equipType);
  const auto own = equipment(equipType);
  // Shapes may be reported before their equipment. Nothing is lost then, because the equipment's
  // first report comes through here again and adds them.
  if (!own) return;
  // Starts from the equipment's own force each time, so repeated calls don't add up: 5000 with
  // shapes of 300 and 200 gives 5500 however often it is called.
  own->TotalFight = own->Fight;
  const auto shapes = shapesOf(equipType);
  for (const auto& shape : *shapes) own->TotalFight += shape->Fight;
}

// ---- Dress-up

void RoleInfoDataManager::NotifyDressUpNoticeState(int32_t dressUpType) {
  SCRIPTED(NotifyDressUpNoticeState, dressUpType);
  if (const int32_t function = functionOfDressUp(dressUpType)) Function::CheckNotice(function);
  // The sheet's own red dot includes dress-up, so it is asked for even when the type has no
  // function.
  Function::CheckNotice(FunctionIdEnum::RoleInfo);
}

static void arrange(RoleDressUpData& type) {
  sortStable(type.DressUpList->items,
             [](const auto& a, const auto& b) { return RoleInfoDataManager::DressUpSortFunc(a, b) < 0; });
}

void RoleInfoDataManager::UpdateDressUpBaseData(const Ref<PbFashionBaseInfo>& info) {
  SCRIPTED(UpdateDressUpBaseData, info);
  auto& known = RoleDressUpBaseDataDict->entries.getOrAdd(info->type);
  if (!known) known = make<RoleDressUpData>(info->type);
  // Holds its own reference to the object, so the steps below don't rely on the dictionary entry,
  // which known refers to, staying in place.
  const Ref<RoleDressUpData> type = known;
  type->UpdateDressUpData(info);
  UpdateDressUpTotalFight(info->type);
  NotifyDressUpNoticeState(info->type);
  arrange(*type);
}

void RoleInfoDataManager::UpdateDressUpDetailData(const Ref<PbFashionDetailInfo>& info) {
  SCRIPTED(UpdateDressUpDetailData, info);
  const auto type = dressUps(info->type);
  // An unknown fashion is passed over, but the total and the red dots are still brought up to
  // date.
  if (const auto one = type ? type->find(info->fashion_id) : nullptr) one->UpdateDressUpData(info);
  UpdateDressUpTotalFight(info->type);
  NotifyDressUpNoticeState(info->type);
}

// The fashion's rows still hold the gains of the level that it has now.
void RoleInfoDataManager::UpgraedDressUpDetailData(const Ref<PbFashionDetailInfo>& info) {
  SCRIPTED(UpgraedDressUpDetailData, info);
  const auto type = dressUps(info->type);
  if (const auto one = type ? type->find(info->fashion_id) : nullptr) {
    type->AddDressUpAttr(one->AttributeDataList);
    arrange(*type);
  }
  // Goes last, as it takes over the new level; it also sums the total, which thereby includes what
  // was added to the type above.
  UpdateDressUpDetailData(info);
}

void RoleInfoDataManager::UpdateDressUpPutOnState(const Ref<PbFashionDress>& info) {
  SCRIPTED(UpdateDressUpPutOnState, info);
  const auto type = dressUps(info->type);
  if (!type) return;
  type->DressId = info->dress_id;
  // Every fashion of the type is told, not just the new one, so that the one worn before can
  // notice the change.
  for (const auto& one : *type->DressUpList) one->wear(info->dress_id);
}

void RoleInfoDataManager::UpdateDressUpTotalFight(int32_t dressUpType) {
  SCRIPTED(UpdateDressUpTotalFight, dressUpType);
  const auto type = dressUps(dressUpType);
  if (!type) return;
  // Summed from the start as for equipment: the type's own force, then that of each fashion.
  type->TotalFight = type->Fight;
  for (const auto& one : *type->DressUpList) type->TotalFight += one->Fight;
}

}  // namespace Modules::Data
