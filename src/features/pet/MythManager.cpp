/*
 * Sends the player's requests about myth beasts to the server and files the answers in
 * MythDataManager. The request methods change nothing locally; the data moves only when OnMythResp
 * hands an answer to the handler for its action. The handlers store first and then raise a
 * MythEvent where one is due. After that the red dot is worked out anew.
 */
#include "features/pet/MythManager.h"

#include "core/action_config.h"
#include "core/LuaTable.h"
#include "events/EventDispatcher.h"
#include "events/MythEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/pet/MythDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(MythManager)

void MythManager::WearInfoReq() {
  SCRIPTED(WearInfoReq);
  // Answered by onAll, with the assisting beasts and all that is worn.
  RpcCall(ACTION_MYTH_WEAR_INFOS_REQ, {});
}
void MythManager::PutOnEquipReq(int32_t gridPosition, int32_t itemId, int32_t animalId) {
  SCRIPTED(PutOnEquipReq, gridPosition, itemId, animalId);
  RpcCall(ACTION_MYTH_EQUIP_WEAR_REQ, {gridPosition, itemId, animalId});
}
void MythManager::TakeOffEquipReq(int32_t animalId, int32_t part) {
  SCRIPTED(TakeOffEquipReq, animalId, part);
  RpcCall(ACTION_MYTH_EQUIP_DOWN_REQ, {animalId, part});
}
void MythManager::TakeOffAllEquip(int32_t animalId) {
  SCRIPTED(TakeOffAllEquip, animalId);
  RpcCall(once(ACTION_MYTH_ONEKEY_OFF_REQ), {animalId});
}
void MythManager::OnAssistReq(int32_t animalId, int32_t status) {
  SCRIPTED(OnAssistReq, animalId, status);
  RpcCall(ACTION_MYTH_VICE_FIGHT_REQ, {animalId, status});
}
void MythManager::OnCastReq(const std::vector<Ref<BaseItemInfo>>& itemList) {
  SCRIPTED(OnCastReq, itemList);
  const auto pieces = make<LuaTable>();
  // The grid position is the key, so two stacks with the same item id stay apart. The whole table
  // travels as a single argument.
  for (const auto& piece : itemList) pieces->Add(piece->GridPosition(), piece->Id());
  RpcCall(ACTION_MYTH_EQUIP_CAST_REQ, {pieces});
}
void MythManager::AddAssistNumReq() {
  SCRIPTED(AddAssistNumReq);
  RpcCall(paid(ACTION_MYTH_ADD_ASSIST_REQ, Next::Differs), {});
}

// ---- answers

// Taking a piece off ends the assistance, too, and is answered alike.
static void onAssistance(const Ref<PbMythFight>& beast) {
  constexpr uint32_t kAssists = 1;
  const auto id = int32_t(beast->myth_id);
  // Any status other than 1 takes the beast off the list. Repeated answers do no harm, as adding
  // and removing both tolerate them.
  if (beast->status == kAssists)
    ofPlayer<MythDataManager>()->AddAssist(id);
  else
    ofPlayer<MythDataManager>()->RemoveAssist(id);
  EventDispatcher::TriggerEvent(MythEvent::ASSIST_NUM_REFRESH, id);
}
static void onAll(const Ref<PbMythData>& all) {
  // The assist list is replaced as a whole, the worn pieces beast by beast. No MythEvent is raised
  // here.
  ofPlayer<MythDataManager>()->InitAssistList(all->fight_ids);
  ofPlayer<MythDataManager>()->InitEquipData(all->wear_datas);
}
static void onWorn(const Ref<PbMythWear>& wear) {
  ofPlayer<MythDataManager>()->UpdateWearData(wear);
  // Raised after the store, so that listeners read the new pieces.
  EventDispatcher::TriggerEvent(MythEvent::EQUIP_REFRESH, int32_t(wear->myth_id));
}

ANSWER(OnMythResp, MythManager, OnMythResp)
void MythManager::OnMythResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMythResp, actionId, errorId, bytes);
  // Putting on, casting and adding a place have no handler of their own here; changed equipment
  // arrives through the sync action.
  answer(actionId, errorId, bytes,
         {{ACTION_MYTH_EQUIP_DOWN_REQ, &onAssistance},
          {ACTION_MYTH_VICE_FIGHT_REQ, &onAssistance},
          {ACTION_MYTH_ONEKEY_OFF_REQ, &onAssistance},
          {ACTION_MYTH_WEAR_INFOS_REQ, &onAll},
          {ACTION_MYTH_WEAR_SYNCS_REQ, &onWorn}});
  // This has to follow the handlers, because CheckNotice reads the data they have just written. It
  // runs for actions without a handler, too.
  GameData::Function::CheckNotice(FunctionIdEnum::MythAnimal);
}

}  // namespace Modules::Mgr
