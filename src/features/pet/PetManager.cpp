/*
 * Sends the requests for pets, rides and shapes and takes their answers. Each request goes out
 * under its own action id, and OnPetResp uses that id to pick the handler. Most handlers pass the
 * message to the player's PetDataManager and then trigger an event. Feeding has a second pair of
 * events for answered and refused, and a refusal has everything loaded anew.
 */
#include "features/pet/PetManager.h"

#include "core/action_config.h"
#include "core/LuaTable.h"
#include "events/EventDispatcher.h"
#include "events/PetEvent.h"
#include "features/pet/PetDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "render/GameRenderManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(PetManager)

// ---- requests

void PetManager::RequestInitPkgData() {
  SCRIPTED(RequestInitPkgData);
  // Pets are asked for before shapes, yet the total fight does not depend on which answer arrives
  // first: shapes that come early are summed up when their pet is reported.
  for (const int32_t type : {PetType::Pet, PetType::Ride}) RequirePetInfo(type);
  for (const int32_t type : {PetType::Pet, PetType::Ride}) RequirePetSwitchShapeInfo(type);
}

void PetManager::RequirePetInfo(int32_t petType) {
  SCRIPTED(RequirePetInfo, petType);
  RPC(ACTION_PET_REQ, {petType});
}
void PetManager::RequirePetPromote(int32_t petType, int32_t materialId, int32_t num) {
  SCRIPTED(RequirePetPromote, petType, materialId, num);
  RPC(ACTION_PET_PROMOTE_REQ, {petType, materialId, num});
}
void PetManager::RequirePetSpecialPromote(int32_t petType, int32_t materialId, int32_t num) {
  SCRIPTED(RequirePetSpecialPromote, petType, materialId, num);
  RPC(ACTION_PET_PANCEA_REQ, {petType, materialId, num});
}
void PetManager::RequirePetHide(int32_t petType, int32_t state) {
  SCRIPTED(RequirePetHide, petType, state);
  RPC(ACTION_PET_HIDE_REQ, {petType, state});
}
void PetManager::RequirePetOnBattle(int32_t petType, int32_t petId, int32_t stage) {
  SCRIPTED(RequirePetOnBattle, petType, petId, stage);
  RPC(ACTION_PET_OUTBOUND_REQ, {petType, petId, stage});
}

void PetManager::RequirePetSwitchShapeInfo(int32_t petType) {
  SCRIPTED(RequirePetSwitchShapeInfo, petType);
  RPC(ACTION_PET_CHANGELING_REQ, {petType});
}
void PetManager::RequireActivePetSwitchShape(int32_t petType, int32_t petId) {
  SCRIPTED(RequireActivePetSwitchShape, petType, petId);
  // Goes out only if shapes_ allows it for this id. OnPetResp reports a refused activation back to
  // shapes_, so the two belong together.
  if (shapes_.mayAsk(petId)) RPC(ACTION_PET_ACTIVATION_REQ, {petType, petId});
}
void PetManager::RequireSwitchShapePetPromote(int32_t petType, int32_t petId, int32_t materialId, int32_t num) {
  SCRIPTED(RequireSwitchShapePetPromote, petType, petId, materialId, num);
  RPC(ACTION_PET_CHANGELING_PROMOTE_REQ, {petType, petId, materialId, num});
}
void PetManager::RequireSwitchShapePetUpgrade(int32_t petType, int32_t petId) {
  SCRIPTED(RequireSwitchShapePetUpgrade, petType, petId);
  RPC(ACTION_PET_CHANGELING_STAR_PROMOTE_REQ, {petType, petId});
}

void PetManager::RequirePetEquipmentDevour(int32_t petType, const ItemStacks& equipmentList) {
  SCRIPTED(RequirePetEquipmentDevour, petType, equipmentList);
  const auto pieces = make<LuaTable>();
  // The loop runs over a copy, so a change to the caller's list meanwhile does not disturb it.
  for (const auto& stack : std::vector(equipmentList->items)) {
    const auto piece = make<LuaTable>();
    // The keys are fixed by position: place in the bag, item id, count. A stack of 3 of item 1001
    // at place 12 becomes 12, 1001, 3.
    piece->Add(1, stack->GridPosition());
    piece->Add(2, stack->Id());
    piece->Add(3, stack->StackCount());
    // Count is still the old size here, so the keys run 1, 2, 3 without a gap, as a Lua list
    // needs.
    pieces->Add(pieces->Count() + 1, piece);
  }
  RPC(once(ACTION_PET_DEVOUR_REQ), {petType, pieces});
}

// ---- answers. The data changes first, then the event tells the panels.

template<const auto& event> static void onPet(const Ref<PbPetBaseInfo>& info) {
  ofPlayer<PetDataManager>()->UpdatePetInfo(info);
  EventDispatcher::TriggerEvent(event);
}
template<const auto& event> static void onShapes(const Ref<PbPetChangelingList>& list) {
  ofPlayer<PetDataManager>()->UpdateSwitchShapePetData(list);
  EventDispatcher::TriggerEvent(event);
}
static void onHidden(const Ref<PbPetHideInfo>& hide) {
  ofPlayer<PetDataManager>()->UpdatePetShowSate(hide);
  EventDispatcher::TriggerEvent(PetEvent::PET_SHOW_STATE_UPDATE);
}
static void onSentOut(const Ref<PbPetOutboundInfo>& outbound) {
  ofPlayer<PetDataManager>()->UpdatePetOnBattleState(outbound);
  EventDispatcher::TriggerEvent(PetEvent::PET_ON_BATTLE);
}
static void onMounted(const Ref<PbPetHideInfo>& ride) {
  // Acts on the ride alone and shows it at status 0. It changes the rendering directly, without
  // touching PetTypeShowState or triggering an event.
  if (ride->type == uint32_t(PetType::Ride)) GameRenderManager::GetInstance()->SetPlayerRideVisible(ride->status == 0);
}

ANSWER(OnPetResp, PetManager, OnPetResp)
void PetManager::OnPetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPetResp, actionId, errorId, bytes);
  // Only activations go through shapes_, so errors of other actions must not reach it.
  if (errorId != 0 && actionId == uint32_t(ACTION_PET_ACTIVATION_REQ)) shapes_.onRefused();
  // A new action needs an entry here to reach its handler. Activation, feeding and a new star of a
  // shape share one event, while feeding the pet itself has its own. The ride status at the end
  // answers none of the requests above.
  answer(actionId, errorId, bytes,
         {{ACTION_PET_REQ, &onPet<PetEvent::PET_INFO_UPDATE>},
          {ACTION_PET_PANCEA_REQ, &onPet<PetEvent::PET_INFO_UPDATE>},
          {ACTION_PET_PROMOTE_REQ, &onPet<PetEvent::PROMOTE_PET_INFO>},
          {ACTION_PET_DEVOUR_REQ, &onPet<PetEvent::PET_DEVOUR_SUCCESS>},
          {ACTION_PET_HIDE_REQ, &onHidden},
          {ACTION_PET_OUTBOUND_REQ, &onSentOut},
          {ACTION_PET_CHANGELING_REQ, &onShapes<PetEvent::PET_SWITCH_SHAPE_INFO_UPDATE>},
          {ACTION_PET_ACTIVATION_REQ, &onShapes<PetEvent::PROMOTE_SWITCH_SHAPE_PET>},
          {ACTION_PET_CHANGELING_PROMOTE_REQ, &onShapes<PetEvent::PROMOTE_SWITCH_SHAPE_PET>},
          {ACTION_PET_CHANGELING_STAR_PROMOTE_REQ, &onShapes<PetEvent::PROMOTE_SWITCH_SHAPE_PET>},
          {ACTION_PET_RIDE_STATUS_RESP, &onMounted}});
  // Feeding means the normal promotion of a pet or a shape. The special promotion and devouring do
  // not count and leave by the return below.
  const bool wasFeeding =
      actionId == uint32_t(ACTION_PET_PROMOTE_REQ) || actionId == uint32_t(ACTION_PET_CHANGELING_PROMOTE_REQ);
  if (!wasFeeding) return;
  if (errorId == 0) return EventDispatcher::TriggerEvent(PetEvent::FEEDING_ANSWERED);
  // The refusal is told before the new requests go out, so listeners hear of it ahead of the fresh
  // data.
  EventDispatcher::TriggerEvent(PetEvent::FEEDING_REFUSED);
  RequestInitPkgData();  // the panel has shown more than there is
}

}  // namespace Modules::Mgr
