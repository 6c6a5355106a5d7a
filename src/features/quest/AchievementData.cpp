/*
 * Answers the notice check for achievements with a constant false, whatever the player's state.
 */
#include "features/quest/AchievementData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(AchievementData)

bool AchievementData::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
