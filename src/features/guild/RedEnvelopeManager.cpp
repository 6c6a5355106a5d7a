/*
 * Sends the red envelope requests and passes the answers on to RedEnvelopeData and to the
 * listeners of RedEnvelopeEvents. The request methods return nothing; the outcome arrives later
 * through OnRedEnvelopeResp, which picks a handler by the action. A handler that stores something
 * does so before it triggers its event, so a view that reads RedEnvelopeData on the event finds
 * the new state.
 */
#include "features/guild/RedEnvelopeManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/RedEnvelopeEvents.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(RedEnvelopeManager)

void RedEnvelopeManager::RedEnvelopeListReq() {
  SCRIPTED(RedEnvelopeListReq);
  RpcCall(ACTION_RED_ENVELOPE_LIST_REQ, {});
}

void RedEnvelopeManager::RedEnvelopeMsgReq() {
  SCRIPTED(RedEnvelopeMsgReq);
  RpcCall(ACTION_RED_ENVELOPE_MESG_REQ, {});
}

void RedEnvelopeManager::RedEnvelopeEditReq(uint64_t redEnvelopeId, const std::string& desc, int32_t sendCount) {
  SCRIPTED(RedEnvelopeEditReq, redEnvelopeId, desc, sendCount);
  // Wrapped in once, like taking a share, because it acts on an envelope; the requests that merely
  // ask go out bare.
  RpcCall(once(ACTION_RED_ENVELOPE_EDIT_REQ), {redEnvelopeId, desc, sendCount});
}

void RedEnvelopeManager::RedEnvelopeManualReq(int32_t diamond, int32_t count, const std::string& content) {
  SCRIPTED(RedEnvelopeManualReq, diamond, count, content);
  // This request spends diamonds, so it goes through paid instead of once.
  RpcCall(paid(ACTION_RED_ENVELOPE_MANL_REQ), {diamond, count, content});
}

void RedEnvelopeManager::RedEnvelopeGainReq(uint64_t redEnvelopeId) {
  SCRIPTED(RedEnvelopeGainReq, redEnvelopeId);
  RpcCall(once(ACTION_RED_ENVELOPE_GAIN_REQ), {redEnvelopeId});
}

void RedEnvelopeManager::RedEnvelopeRandReq(uint64_t redEnvelopeId) {
  SCRIPTED(RedEnvelopeRandReq, redEnvelopeId);
  RpcCall(ACTION_RED_ENVELOPE_RAND_REQ, {redEnvelopeId});
}

void RedEnvelopeManager::RedEnvelopeFreshReq(uint64_t redEnvelopeId) {
  SCRIPTED(RedEnvelopeFreshReq, redEnvelopeId);
  RpcCall(ACTION_RED_ENVELOPE_FRSH_REQ, {redEnvelopeId});
}

// ---- answers

static void onList(const Ref<PbRedEnvelopeDatas>& list) {
  // The list is kept as it came, beside the dictionary made from it. onChanged replaces entries in
  // the dictionary only, so after it the dictionary is the newer of the two.
  ofPlayer<RedEnvelopeData>()->pbRedEnvelopeDatas = list;
  ofPlayer<RedEnvelopeData>()->UpdateRedEnvelopeInfo(list);
  EventDispatcher::TriggerEvent(RedEnvelopeEvents::ACTION_RED_ENVELOPE_LIST_REQ);
}
static void onHistory(const Ref<PbRedEnvelopeRecordList>& history) {
  ofPlayer<RedEnvelopeData>()->UpdateRedEnvelopeRecord(history);
  EventDispatcher::TriggerEvent(RedEnvelopeEvents::ACTION_RED_ENVELOPE_MESG_REQ);
}
// Nothing is stored: the shares travel in the event, and a view that missed it has to ask again.
static void onShares(const Ref<PbRedEnvelopeList>& shares) {
  EventDispatcher::TriggerEvent(RedEnvelopeEvents::ACTION_RED_ENVELOPE_RAND_REQ, shares);
}
// The event carries the envelope even if UpdateRedEnvelopeDict has dropped it as unknown, so a
// listener may hold one that GetRedEnvelope does not find.
static void onChanged(const Ref<PbRedEnvelope>& envelope) {
  ofPlayer<RedEnvelopeData>()->UpdateRedEnvelopeDict(envelope);
  EventDispatcher::TriggerEvent(RedEnvelopeEvents::ACTION_RED_ENVELOPE_FRSH_REQ, envelope);
}
// The announced envelope does not enter the dictionary and so does not change the flag. The event
// carries no data; listeners read redEnvelopeBroadcast.
static void onAnnounced(const Ref<PbRedEnvelope>& envelope) {
  ofPlayer<RedEnvelopeData>()->redEnvelopeBroadcast = envelope;
  EventDispatcher::TriggerEvent(RedEnvelopeEvents::ACTION_RED_ENVELOPE_TELL_REQ);
}

ANSWER(OnRedEnvelopeResp, RedEnvelopeManager, OnRedEnvelopeResp)
void RedEnvelopeManager::OnRedEnvelopeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRedEnvelopeResp, actionId, errorId, bytes);
  // The last three actions need nothing stored, so they go straight to their events. A further
  // action needs a row of its own here.
  answer(actionId, errorId, bytes,
         {{ACTION_RED_ENVELOPE_LIST_REQ, onList},
          {ACTION_RED_ENVELOPE_MESG_REQ, onHistory},
          {ACTION_RED_ENVELOPE_RAND_REQ, onShares},
          {ACTION_RED_ENVELOPE_FRSH_REQ, onChanged},
          {ACTION_RED_ENVELOPE_TELL_REQ, onAnnounced},
          {ACTION_RED_ENVELOPE_EDIT_REQ, EventDispatcher::Fire<RedEnvelopeEvents::ACTION_RED_ENVELOPE_EDIT_REQ>},
          {ACTION_RED_ENVELOPE_GAIN_REQ, EventDispatcher::Fire<RedEnvelopeEvents::ACTION_RED_ENVELOPE_GAIN_REQ>},
          {ACTION_RED_ENVELOPE_MANL_REQ, EventDispatcher::Fire<RedEnvelopeEvents::ACTION_RED_ENVELOPE_MANL_REQ>}});
}

}  // namespace Modules::Mgr
