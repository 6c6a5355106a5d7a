/*
 * Answers rule checks from the live player's state and passes notice flags on to the player's
 * data.
 */
#include "tables/function/features.h"

#include "features/mainui/FunctionData.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace GameData {

bool hasAttribute(int32_t attrId) {
  const auto player = PlayerAvatar::Player();
  // No player, or a value other than 1, gives false.
  return player && player->GetAttribute(attrId) == 1;
}

bool hasPlayerData() { return bool(PlayerDataManager::Instance()->FunctionData); }

void storeNotice(int32_t functionId, bool isNotice) {
  // Without FunctionData the flag is dropped, not kept for later.
  if (hasPlayerData()) PlayerDataManager::Instance()->FunctionData->UpdateFunctionNotice(functionId, isNotice);
}

}  // namespace GameData
