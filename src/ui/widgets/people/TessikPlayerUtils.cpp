/*
 * Maps a vocation to icon ids and a gender, and prepares player names for display. It keeps no
 * state: the icons are sums or choices from constants, and the names go through
 * OptimizePlayerName, with a mode that depends on whether they belong to the player himself.
 */
#include "ui/widgets/people/TessikPlayerUtils.h"

#include "kernel/Method.h"
#include "storage/StringExternsions.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(TessikPlayerUtils)

int32_t TessikPlayerUtils::GetAvatarIcon(int32_t vocation) {
  SCRIPTED_STATIC(TessikPlayerUtils, GetAvatarIcon, vocation);
  // Vocation 3 gives 610 + 3 = 613.
  return avatarIcon + vocation;
}

int32_t TessikPlayerUtils::GetSmallIcon(int32_t vocation) {
  SCRIPTED_STATIC(TessikPlayerUtils, GetSmallIcon, vocation);
  // Vocation 4 gives 624. The next id, 625, is already VOCATION_WARRIOR_ICON_ID, so there is no
  // room for a fifth vocation here.
  return smallIcon + vocation;
}

int32_t TessikPlayerUtils::GetHeadIconId(int32_t vocation) {
  SCRIPTED_STATIC(TessikPlayerUtils, GetHeadIconId, vocation);
  return headIcon + vocation;
}

int32_t TessikPlayerUtils::GetVocationIcon(int32_t vocation) {
  SCRIPTED_STATIC(TessikPlayerUtils, GetVocationIcon, vocation);
  // Any vocation other than 3 and 4 gets the warrior's icon, 0 included.
  return vocation == 3 ? VOCATION_MASTER_ICON_ID : vocation == 4 ? VOCATION_GUNNER_ICON_ID : VOCATION_WARRIOR_ICON_ID;
}

int32_t TessikPlayerUtils::GetGender(int32_t vocation) {
  SCRIPTED_STATIC(TessikPlayerUtils, GetGender, vocation);
  return vocation == 1 ? 1 : 0;
}

std::string TessikPlayerUtils::HandleAvatarNameByName(const std::string& name) {
  SCRIPTED_STATIC(TessikPlayerUtils, HandleAvatarNameByName, name);
  return StringExternsions::OptimizePlayerName(name,
                                               name == PlayerAvatar::Player()->name() ? "trimNumber" : "showNumber");
}

std::string TessikPlayerUtils::HandleAvatarName(const std::string& name, uint64_t dbid, int32_t lengthLimit) {
  SCRIPTED_STATIC(TessikPlayerUtils, HandleAvatarName, name, dbid, lengthLimit);
  // The player himself is recognised by dbid, before lengthLimit is looked at.
  if (dbid == PlayerAvatar::Player()->dbid()) return StringExternsions::OptimizePlayerName(name, "trimNumber");
  return lengthLimit == -2 ? StringExternsions::OptimizePlayerName(name, "showNumber")
                           : "未实现该方法：HandleAvatarName";
}
