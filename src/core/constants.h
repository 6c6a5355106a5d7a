/*
 * Holds named numbers and texts, grouped by subject, and two integer orders for sorting. Apart
 * from the comparers there is no logic here: the values themselves are what readers depend on, so
 * changing one changes its meaning for them.
 */
#pragma once
#include "kernel/Type.h"

// Lists that only the scripts read.

// Layers of the scene by name, and as bits of a mask.
class PhysicsLayerDefine : public Object {
  CLASS(PhysicsLayerDefine, Object);
  TEXT_CONSTANT(Actor, "Actor");
  TEXT_CONSTANT(Ghost, "Ghost");
  TEXT_CONSTANT(Air, "Air");
  TEXT_CONSTANT(DynamicWall, "DynamicWall");
  TEXT_CONSTANT(NotPhysicMove, "NotPhysicMove");
  TEXT_CONSTANT(PhysicMove, "PhysicMove");
  TEXT_CONSTANT(Wall, "Wall");
  TEXT_CONSTANT(Terrain, "Terrain");
  TEXT_CONSTANT(SpaceAction, "SpaceAction");
};

// Each value is a single bit, so layers combine with |: Character | Monster is 256 + 2048 = 2304.
// A new layer needs a power of two that is still free.
CONSTANTS(LayerMask, Default = 1, Character = 256, Terrain = 512, Monster = 2048, Npc = 4096, Trap = 131072,
          Mercenary = 262144);

// The same names and numbers open fight_attri_config; keep the two lists in step.
CONSTANTS(attrs_config, attack = 1, penetration = 2, anti_dodge = 3, crit = 4, health = 5, defense = 6, dodge = 7,
          anti_crit = 8);

CONSTANTS(GameMode, SinglePlayerMode = 1, MultiPlayerMode = 2);
CONSTANTS(ActivityState, NO_START = 1, UNDERWAY = 2, FINISHED = 3);
CONSTANTS(ItemQualityDefine, WHITE = 1, GREEN = 2, BLUE = 3, PURPLE = 4, YELLOW = 5, GOLDEN = 6, RED = 7);
// The numbers have a gap at 2, so they do not serve as a dense index or a count.
CONSTANTS(PlayerVocationType, Warrior = 1, Master = 3, Gunner = 4);
CONSTANTS(SkillType, NORMAL = 0, BULLET = 1);
CONSTANTS(RadicalBlurState, NONE = 0, SCALE_IN = 1, STOP = 2, SCALE_OUT = 3);

// The number of the server's rune configuration.
struct Rune {
  static constexpr int32_t REFRESH = 1400;
};

// Parameters of the platform; the ids are its own and stay empty.
class ConfigConst : public Object {
  CLASS(ConfigConst, Object);
  CONSTANT(int32_t, CorrectCode, 300);
  CONSTANT(int32_t, NeedVerifyCodeNum, 3001);
  TEXT_CONSTANT(ClientId, "");
  TEXT_CONSTANT(GameId, "");
  // Ids made of digits are texts as well, so compare them with "270", not with 270.
  TEXT_CONSTANT(ChannelId, "270");
  TEXT_CONSTANT(HuaWeiChanneilId, "7682");
  TEXT_CONSTANT(QihuChanneilId, "7606");
  TEXT_CONSTANT(PackageTypeValue, "1");
  TEXT_CONSTANT(ServerId, "1");
  TEXT_CONSTANT(EventId, "0");
  TEXT_CONSTANT(Uid, "");
  TEXT_CONSTANT(NickName, "0");
  TEXT_CONSTANT(PlatformId, "202");
  TEXT_CONSTANT(AreaId, "0");
  TEXT_CONSTANT(RoleLevel, "1");
  TEXT_CONSTANT(RoleName, "IM");
};

class ThirdPartyConst : public Object {
  CLASS(ThirdPartyConst, Object);
  // Ends in an open query parameter, so the value has to follow directly.
  TEXT_CONSTANT(ThirdPartyLoginUrl, "http://localhost/oauth2/extlogin?login_type=");
  CONSTANTS(ThirdPartyType, qq = 0, ax = 1, weibo = 2);
};

// Orders for sortStable.
struct AscendComparer {
  // Negative means that x goes first: Compare(3, 8) is -5. Equal values give 0, which leaves their
  // order to the stable sort.
  static int32_t Compare(int32_t x, int32_t y) { return x - y; }
  int32_t operator()(int32_t x, int32_t y) const { return Compare(x, y); }
};
struct DescendComparer {
  // The operands are swapped: Compare(3, 8) is 5, so 8 goes before 3.
  static int32_t Compare(int32_t x, int32_t y) { return y - x; }
  int32_t operator()(int32_t x, int32_t y) const { return Compare(x, y); }
};
