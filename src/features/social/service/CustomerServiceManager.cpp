/*
 * Sends the requests about the agent and takes in what the server says. Each action handled here
 * first stores the record in CustomerServiceData and then raises an event of its own, through
 * which the interface learns of it.
 */
#include "features/social/service/CustomerServiceManager.h"

#include "core/action_config.h"
#include "events/CustomerServiceEvents.h"
#include "events/EventDispatcher.h"
#include "features/social/service/CustomerServiceData.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(CustomerServiceManager)

void CustomerServiceManager::GskfInfoReq() {
  SCRIPTED(GskfInfoReq);
  RpcCall(ACTION_GSKF_INFO_REQ, {});
}

void CustomerServiceManager::GskfCreateChatReq(uint64_t uid) {
  SCRIPTED(GskfCreateChatReq, uid);
  RpcCall(ACTION_GSKF_CREATE_CHAT_REQ, {uid});
}

// A record without an agent changes nothing here, but the event after it is raised all the same.
static void update(const Ref<PbGskfInfo>& info) { ofPlayer<CustomerServiceData>()->UpdateGskfInfo(info); }

ANSWER(OnGskfActionResp, CustomerServiceManager, OnGskfActionResp)
void CustomerServiceManager::OnGskfActionResp(uint32_t actionId, uint32_t errorId, const Bytes& byteData) {
  SCRIPTED(OnGskfActionResp, actionId, errorId, byteData);
  answer(actionId, errorId, byteData,
         {{ACTION_GSKF_INFO_REQ,
           [](const Ref<PbGskfInfo>& info) {
             update(info);
             EventDispatcher::TriggerEvent(CustomerServiceEvents::ACTION_GSKF_INFO_REQ);
           }},
          {ACTION_GSKF_ONLINE_RESP,
           [](const Ref<PbGskfInfo>& info) {
             // Stored first, because the card reads the status from CustomerServiceData while it
             // handles the event. That status comes from the record, not from which action brought
             // it.
             update(info);
             EventDispatcher::TriggerEvent(CustomerServiceEvents::ACTION_GSKF_ONLINE_RESP);
           }},
          {ACTION_GSKF_OFFLINE_RESP, [](const Ref<PbGskfInfo>& info) {
             update(info);
             EventDispatcher::TriggerEvent(CustomerServiceEvents::ACTION_GSKF_OFFLINE_RESP);
           }}});
}

}  // namespace Modules::Mgr
