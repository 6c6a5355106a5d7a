/*
 * Sends the requests of the synthesis and passes on the answers. Items, runes and equipment go out
 * under one action, told apart by the kind that comes first in the arguments, with the recipe's id
 * after it. For equipment the chosen stacks are added by their cells. OnCombineResp turns an
 * answer into an event that carries the recipe's id, so that a view can tell whether it concerns
 * what is shown there.
 */
#include "features/forge/synthesis/CombineManager.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "core/public_config.h"
#include "events/CombineEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/kinds.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "protocol/forge.h"
#include "tables/item/combine_helper.h"

namespace Modules::Mgr {

DESCRIBE(CombineManager)

void CombineManager::CombineItem(int32_t combineId, int32_t combineTimes) {
  SCRIPTED(CombineItem, combineId, combineTimes);
  RPCCall(paid(ACTION_COMBINE_ITEM_REQ), {int32_t(public_config::COMBINE_TYPE_ITEM), combineId, combineTimes});
}

void CombineManager::CombineRune(int32_t combineId) {
  SCRIPTED(CombineRune, combineId);
  // Runes are made one at a time, so the count is fixed at 1.
  RPCCall(paid(ACTION_COMBINE_ITEM_REQ), {int32_t(public_config::COMBINE_TYPE_RUNE), combineId, 1});
}

void CombineManager::CombineBaseItem(int32_t combineId, const Ref<List<Ref<BaseItemInfo>>>& optionalMaterials) {
  SCRIPTED(CombineBaseItem, combineId, optionalMaterials);
  combine(combineId, *optionalMaterials);
}

void CombineManager::CombineEquip(int32_t combineId, const Ref<List<Ref<EquipItemInfo>>>& optionalMaterials) {
  SCRIPTED(CombineEquip, combineId, optionalMaterials);
  combine(combineId, *optionalMaterials);
}

// The server gets the stacks by their cells: those that he wears, and all others together.
template<class Stacks> void CombineManager::combine(int32_t combineId, const Stacks& stacks) {
  const auto carried = make<LuaTable>(), worn = make<LuaTable>();
  for (const auto& stack : stacks) {
    const auto& table = stack->BagTypeForCombine == BagType::EquipBag ? worn : carried;
    const int32_t cell = stack->GridPosition();
    // The cell is the key, so each table can hold one stack per cell. Bags other than EquipBag
    // share `carried`: cell 4 of two such bags would collide, and then nothing is sent.
    if (!table->at(cell).isNone())
      return LoggerHelper::Error(fmt("two materials of a synthesis lie in cell {0}", cell));
    table->Add(cell, stack->Id());
  }
  // One worn stack is enough to make it COMBINE_TYPE_BODY, even if the others are carried.
  const auto kind = worn->Count() > 0 ? public_config::COMBINE_TYPE_BODY : public_config::COMBINE_TYPE_EQUIP;
  RPCCall(paid(ACTION_COMBINE_ITEM_REQ), {int32_t(kind), combineId, 1, carried, worn});
}

ANSWER(OnCombineResp, CombineManager, OnCombineResp)
void CombineManager::OnCombineResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCombineResp, actionId, errorId, bytes);
  constexpr int32_t kMade = 19015;
  const bool isRefused = showsError(errorId, bytes);
  // Read before the refusal is handled, as COMBINE_FAILED needs the recipe too.
  const uint32_t recipe = TessikProtoUtils::ParseProto<PbCombine>(bytes)->combine_id;
  if (isRefused) return EventDispatcher::TriggerEvent(CombineEvents::COMBINE_FAILED, recipe);
  TessikUtils::FloatTips(kMade);
  if (actionId == uint32_t(ACTION_COMBINE_ITEM_REQ))
    EventDispatcher::TriggerEvent(CombineEvents::COMBINE_SUCCESS, recipe);
}

}  // namespace Modules::Mgr

// ---- red dots

NOTICE(Combine, CombineFunction, combine_helper::canCombine() || combine_helper::equipCanCombinePrefect())
