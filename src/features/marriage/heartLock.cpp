/*
 * Finds the worn heart lock and pairs its level with the partner's, which is read from the local
 * player's own avatar.
 */
#include "features/marriage/heartLock.h"

#include "items/BagData.h"
#include "ui/widgets/people/TessikPlayerUtils.h"
#include "world/player/PlayerAvatar.h"

Ref<HeartLockEquipItemInfo> wornHeartLock() {
  const auto worn = BagDataManager::ofPlayer(BagType::EquipBag)->GetSubTypeItems(EquipType::heartlock);
  // The first one found counts.
  return worn->size() > 0 ? cast<HeartLockEquipItemInfo>((*worn)[0]) : nullptr;
}

HeartLockLevels HeartLockLevels::ofCouple() {
  const auto lock = wornHeartLock();
  return {lock ? lock->Level() : 0, int32_t(PlayerAvatar::Player()->fere_heart_lock_level())};
}

// With own 12 and partners 7, a woman as local player gets 7 here and 12 from womans().
int32_t HeartLockLevels::mans() const { return isMan() ? own : partners; }
int32_t HeartLockLevels::womans() const { return isMan() ? partners : own; }

bool isMan() { return TessikPlayerUtils::GetGender(PlayerAvatar::Player()->vocation) == 1; }
