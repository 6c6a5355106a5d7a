/*
 * Asks the server for achievements and rewards, and feeds its answers into the local player's
 * AchievementData. The requests leave through RpcCall, and the answers come back through
 * AchievementResp, which picks a handler by action. Nothing is stored here.
 */
#include "features/achievements/AchievementManager.h"

#include "core/action_config.h"
#include "features/achievements/AchievementData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(AchievementManager)

void AchievementManager::RequestAchievementInfo() {
  SCRIPTED(RequestAchievementInfo);
  RpcCall(ACTION_ACHIEVEMENT_INFO_REQ, {});
}
void AchievementManager::RequestAchievementGetReward(int32_t achievement_id) {
  SCRIPTED(RequestAchievementGetReward, achievement_id);
  RpcCall(once(ACTION_ACHIEVEMENT_REWARD_REQ), {achievement_id});
}
void AchievementManager::RequestPreviewReward(int32_t achieve_id) {
  SCRIPTED(RequestPreviewReward, achieve_id);
  RpcCall(once(ACTION_ACHIEVEMENT_PREVIEW_REWARD_REQ), {achieve_id});
}

// Serves both the answer to a drawn reward and the updates that come unasked: they carry the same
// message, so both end in AchievementUpdate with its tips and events.
static void update(const Ref<PbAchievementDataList>& list) {
  ofPlayer<AchievementData>()->AchievementUpdate(list->achievementData);
}
static void updatePreviews(const Ref<PbAchievementPreviewList>& list) {
  ofPlayer<AchievementData>()->UpdatePreviewAchievementData(list->achievePreview);
}

ANSWER(AchievementResp, AchievementManager, AchievementResp)
void AchievementManager::AchievementResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(AchievementResp, actionId, errorId, bytes);
  // An error ends here with its tip, and the data stay as they were.
  answer(actionId, errorId, bytes,
         {{ACTION_ACHIEVEMENT_INFO_REQ,
           [](const Ref<PbAchievementInfo>& info) { ofPlayer<AchievementData>()->Init(info); }},
          {ACTION_ACHIEVEMENT_REWARD_REQ, &update},
          {ACTION_ACHIEVEMENT_UPDATE_RESP, &update},
          {ACTION_ACHIEVEMENT_PREVIEW_REWARD_REQ, &updatePreviews},
          {ACTION_ACHIEVEMENT_PREVIEW_UPDATE_RESP, &updatePreviews}});
}

}  // namespace Modules::Mgr
