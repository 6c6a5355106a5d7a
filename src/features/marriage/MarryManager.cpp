/*
 * Sends the player's requests about marriage, weddings, gift boxes, babies and heart locks. Nearly
 * every method writes one action id with its arguments and returns at once; results come later
 * through OnMarriageResp or BabyResp, and nothing in MarryData changes here. Marriage actions go
 * through request, those of babies and heart locks through requestBaby. Some ids are wrapped in
 * paid() or once() first, and a divorce is also noted in asked_ until its answer arrives.
 */
#include "features/marriage/MarryManager.h"

#include "core/action_config.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(MarryManager)

Ref<MarryData> MarryManager::marryData() const {
  GETTER(marryData);
  // The data is looked up for the current player at each call and not kept in the manager.
  return ofPlayer<MarryData>();
}

void MarryManager::InitRequire() {
  SCRIPTED(InitRequire);
  // Only the babies are asked for here. The partner's record is requested by
  // MarryData::UpdateWhenFereInfoChanged.
  BabyInfoRequire();
}

// ---- From the proposal to the divorce

void MarryManager::MarriagePropose(uint64_t dbid, int32_t type) {
  SCRIPTED(MarriagePropose, dbid, type);
  constexpr std::string_view kReportingLanguages[] = {"tw", "ru", "de"};
  request(paid(ACTION_MARRIAGE_PROPOSE), dbid, type);
  // The report follows the sending of the proposal and doesn't wait for the server's answer. It is
  // made only if the language is one of the three above.
  if (std::ranges::count(kReportingLanguages, SystemConfig::Language) > 0) PlatformSdkMgr::Instance->LogForMarry();
}

void MarryManager::MarriageProposeResponse(uint64_t dbid, int32_t accept) {
  SCRIPTED(MarriageProposeResponse, dbid, accept);
  // proposeTime isn't touched here. It is cleared by onProposalAnswered, so until then the
  // proposal still counts as waiting.
  request(ACTION_MARRIAGE_PROPOSE_RESPONSE, dbid, accept);
}

void MarryManager::MarriageQueryFereInfo() {
  SCRIPTED(MarriageQueryFereInfo);
  request(ACTION_MARRIAGE_QUERY_FERE_INFO);
}

void MarryManager::MarriageQueryBaseInfo() {
  SCRIPTED(MarriageQueryBaseInfo);
  request(ACTION_MARRIAGE_QUERY_BASE_INFO);
}

void MarryManager::MarriageQueryModelInfo(uint64_t dbid) {
  SCRIPTED(MarriageQueryModelInfo, dbid);
  request(ACTION_MARRIAGE_QUERY_MODEL_INFO, dbid);
}

void MarryManager::MarriageSetShowFereName(int32_t isShow) {
  SCRIPTED(MarriageSetShowFereName, isShow);
  request(ACTION_MARRIAGE_SET_SHOW_FERE_NAME, isShow);
}

void MarryManager::MarriageDivorce() {
  SCRIPTED(MarriageDivorce);
  // The mark is set before the request goes out, and OnMarriageResp removes it with the answer,
  // whether that is a success or an error. In between isDivorcing is true.
  asked_.add(int32_t(ACTION_MARRIAGE_DIVORCE));
  request(ACTION_MARRIAGE_DIVORCE);
}
bool MarryManager::isDivorcing() const { return asked_.has(int32_t(ACTION_MARRIAGE_DIVORCE)); }

// ---- Weddings

void MarryManager::MarriageBookWedding(int32_t time) {
  SCRIPTED(MarriageBookWedding, time);
  // If the hour can't be booked, OnMarriageResp asks for the player's own wedding again, which
  // renews the marks of the hours.
  request(paid(ACTION_MARRIAGE_BOOK_WEDDING), time);
}

void MarryManager::MarriageQueryWedding(int32_t queryType) {
  SCRIPTED(MarriageQueryWedding, queryType);
  // With OwnWedding the answer fills the player's own wedding; its code decides this in onWedding.
  request(ACTION_MARRIAGE_QUERY_WEDDING, queryType);
}

void MarryManager::MarriageWeddingNotify() {
  SCRIPTED(MarriageWeddingNotify);
  request(ACTION_MARRIAGE_WEDDING_NOTIFY);
}

void MarryManager::MarriageWeddingInvite(uint64_t dbid, int32_t invite) {
  SCRIPTED(MarriageWeddingInvite, dbid, invite);
  request(ACTION_MARRIAGE_WEDDING_INVITE, dbid, invite);
}

void MarryManager::MarriageWeddingApply() {
  SCRIPTED(MarriageWeddingApply);
  request(once(ACTION_MARRIAGE_WEDDING_APPLY));
}

void MarryManager::MarriageAddExtInvite() {
  SCRIPTED(MarriageAddExtInvite);
  request(paid(ACTION_MARRIAGE_WEDDING_ADD_EXT_INVITE));
}

void MarryManager::MarriageQueryWeddingGuest() {
  SCRIPTED(MarriageQueryWeddingGuest);
  request(ACTION_MARRIAGE_QUERY_WEDDING_GUEST);
}

void MarryManager::MarriageQueryApply() {
  SCRIPTED(MarriageQueryApply);
  request(ACTION_MARRIAGE_QUERY_APPLY);
}

void MarryManager::MarriageAskIsWeddingHolder() {
  SCRIPTED(MarriageAskIsWeddingHolder);
  request(ACTION_MARRIAGE_CHECK_IS_WEDDING_MASTER);
}

// ---- The gift boxes

void MarryManager::MarriageBuyBox() {
  SCRIPTED(MarriageBuyBox);
  request(paid(ACTION_MARRIAGE_BUY_BOX));
}

void MarryManager::MarriageAskBox() {
  SCRIPTED(MarriageAskBox);
  request(once(ACTION_MARRIAGE_ASK_BOX));
}

void MarryManager::MarriageAskBoxResponseRefuse() {
  // This is sent from two places in onBoxAsked: by the refusing button, and without a question if
  // a refusal is stored for the partner.
  SCRIPTED(MarriageAskBoxResponseRefuse);
  request(ACTION_MARRIAGE_ASK_BOX_RESPONSE_REFUSE);
}

void MarryManager::MarriageGetBox(int32_t dayReward) {
  SCRIPTED(MarriageGetBox, dayReward);
  request(once(ACTION_MARRIAGE_GET_BOX), dayReward);
}

void MarryManager::MarriageGetBoxInfo() {
  SCRIPTED(MarriageGetBoxInfo);
  request(ACTION_MARRIAGE_GET_BOX_INFO);
}

// ---- Babies and heart locks

void MarryManager::BabyInfoRequire() {
  SCRIPTED(BabyInfoRequire);
  // The answer is the full list. UpdateBabyInfoList therefore also resets active babies that it
  // doesn't name.
  requestBaby(ACTION_BABY_INFO_REQ);
}

void MarryManager::BabyActiveRequire(int32_t babyId) {
  SCRIPTED(BabyActiveRequire, babyId);
  requestBaby(paid(ACTION_BABY_ACTIVATION_REQ), babyId);
}

void MarryManager::BabyRaisingRequire(int32_t babyId, int32_t materialId, int32_t num) {
  // A success comes back as the changed baby in onBabyFed, a failure as the event FEEDING_REFUSED.
  SCRIPTED(BabyRaisingRequire, babyId, materialId, num);
  requestBaby(ACTION_BABY_PROMOTE_REQ, babyId, materialId, num);
}

void MarryManager::HeartLockInfoRequire() {
  SCRIPTED(HeartLockInfoRequire);
  requestBaby(ACTION_HEART_LOCK_REQ);
}

void MarryManager::HeartLockPromoteRequire(int32_t materialId, int32_t num) {
  // A success only fires HEART_LOCK_PROMOTE_UPDATE; BabyResp stores nothing for it.
  SCRIPTED(HeartLockPromoteRequire, materialId, num);
  requestBaby(ACTION_HEART_LOCK_PROMOTE_REQ, materialId, num);
}

void MarryManager::HeartLockUseRequire(int32_t gridPos, int32_t itemId) {
  SCRIPTED(HeartLockUseRequire, gridPos, itemId);
  requestBaby(ACTION_HEART_LOCK_USE_REQ, gridPos, itemId);
}

}  // namespace Modules::Mgr
