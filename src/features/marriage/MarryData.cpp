#include "features/marriage/MarryData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(MarryData)

void MarryData::UpdateWhenFereInfoChanged() { NOT_YET(); }

bool MarryData::CheckBabyRaisingNotice() {
  SCRIPTED(CheckBabyRaisingNotice);
  NOT_YET();
  return false;
}

bool MarryData::CheckHeartLockNotice() {
  SCRIPTED(CheckHeartLockNotice);
  NOT_YET();
  return false;
}

bool MarryData::IsMarried() const {
  SCRIPTED(IsMarried);
  constexpr int32_t kMarriageAttribute = 11041;
  return PlayerAvatar::Player()->GetAttribute(kMarriageAttribute) > 0;
}

std::optional<std::string> MarryData::nameOfBaby(int32_t) const {
  NOT_YET();
  return {};
}
