#pragma once
#include "kernel/Type.h"

// Icons by vocation, and names as they are shown.
class TessikPlayerUtils : public Object {
  CLASS(TessikPlayerUtils, Object);
  CONSTANT(int32_t, avatarIcon, 610);
  CONSTANT(int32_t, smallIcon, 620);
  CONSTANT(int32_t, headIcon, 628);
  CONSTANT(int32_t, VOCATION_WARRIOR_ICON_ID, 625);
  CONSTANT(int32_t, VOCATION_GUNNER_ICON_ID, 626);
  CONSTANT(int32_t, VOCATION_MASTER_ICON_ID, 627);

  static int32_t GetAvatarIcon(int32_t vocation);
  static int32_t GetSmallIcon(int32_t vocation);
  static int32_t GetHeadIconId(int32_t vocation);
  static int32_t GetVocationIcon(int32_t vocation);
  static int32_t GetGender(int32_t vocation);

  // With the number of its server, unless it is the player's own.
  static std::string HandleAvatarNameByName(const std::string& name);
  static std::string HandleAvatarName(const std::string& name, uint64_t dbid,
                                      int32_t lengthLimit);  // the limit has to be -2
};
