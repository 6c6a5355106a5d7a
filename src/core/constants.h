#pragma once
#include <string_view>

#include "kernel/Type.h"

// The states between which the game switches.
class GameDefine : public Object {
  CLASS(GameDefine, Object);
  TEXT_CONSTANT(STATE_LOGIN, "GAME_STATE_LOGIN");
  TEXT_CONSTANT(STATE_CREATE_CHARACTER, "STATE_CREATE_CHARACTER");
  TEXT_CONSTANT(STATE_CHOOSE_CHARACTER, "STATE_CHOOSE_CHARACTER");
  TEXT_CONSTANT(STATE_LOADING, "STATE_LOADING");
  TEXT_CONSTANT(STATE_SCENE, "STATE_SCENE");
};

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

CONSTANTS(LayerMask, Default = 1, Character = 256, Terrain = 512, Monster = 2048, Npc = 4096, Trap = 131072,
          Mercenary = 262144);

// Ids of combat attributes, shared with the server and the attribute tables.
CONSTANTS(fight_attri_config, attack = 1, penetration = 2, anti_dodge = 3, crit = 4, health = 5, defense = 6, dodge = 7,
          anti_crit = 8, atk_add_rate = 21, pen_add_rate = 22, anti_dodge_add_rate = 23, crit_add_rate = 24,
          hp_add_rate = 25, def_add_rate = 26, dodge_add_rate = 27, anti_crit_add_rate = 28, atk_total = 51,
          pen_total = 52, anti_dodge_total = 53, crit_total = 54, hp_total = 55, def_total = 56, dodge_total = 57,
          anti_crit_total = 58, atk_dmg_cal = 341, pen_dmg_cal = 342, anti_dodge_dmg_cal = 343, crit_dmg_cal = 344,
          hp_dmg_cal = 345, def_dmg_cal = 346, dodge_dmg_cal = 347, anti_crit_dmg_cal = 348, smash_dmg_cal = 349,
          anti_smash_dmg_cal = 350, damage_add_dmg_cal = 351, damage_reduce_dmg_cal = 352, smash_rate = 71,
          anti_smash_rate = 81, damage_add_rate = 101, damage_reduce_rate = 111, hp_recover_rate = 122, ep_limit = 131,
          ep_recover_rate = 132, speed = 141, speed_add_rate = 142, speed_total = 143, shield = 151,
          kill_exp_add_rate = 152, title_id = 11031, harm_score_id = 10001, survival_score_id = 10002,
          friend_charm = 11001, fere_dbid = 11041, show_fere_name = 11043, attrs_effect_recalc_locked = 10101,
          cross_server_ready = 10103);
CONSTANTS(attrs_config, attack = 1, penetration = 2, anti_dodge = 3, crit = 4, health = 5, defense = 6, dodge = 7,
          anti_crit = 8);

CONSTANTS(GameMode, SinglePlayerMode = 1, MultiPlayerMode = 2);
CONSTANTS(ActivityState, NO_START = 1, UNDERWAY = 2, FINISHED = 3);
CONSTANTS(ItemQualityDefine, WHITE = 1, GREEN = 2, BLUE = 3, PURPLE = 4, YELLOW = 5, GOLDEN = 6, RED = 7);
CONSTANTS(LimitEnum, NO_LIMIT = 0, LIMIT_LEVEL = 1, LIMIT_FUNCTION = 2, LIMIT_VIP_LEVEL = 3, LIMIT_UP_LEVEL = 4,
          LIMIT_ATTR = 5);
CONSTANTS(UseEffectEnum, SEND_TO_SERVER_USE = 1, FOLLOW_VIEW = 2, OFFLINE_CARD = 3, VIP_EXP = 4, SELECT_ITEM = 11,
          FIREWORD_USE = 12, FIFTEEN = 15);
CONSTANTS(PlayerVocationType, Warrior = 1, Master = 3, Gunner = 4);
CONSTANTS(CampFilterType, NONE = 0, FRIEND = 1, ENEMY = 2);
CONSTANTS(BulletCollisionType, Circle = 0);
CONSTANTS(BulletMotionType, UniformlyAccelerated = 1, Following = 2, Third = 3);
CONSTANTS(SkillAccordingStickType, NONE = 0, ACCORDING_CAST_POINT_ON_BEGIN = 1, ALWAYS_ACCORDING_CAST_POINT = 2);
CONSTANTS(SkillOriginType, ATTACKER = 0, BULLET = 1);
CONSTANTS(SkillPosType, ATTACK = 1, NORMAL_SKILL = 2, LARGE_SKILL = 3, TOUCH_SLIDE = 5, TOUCH_PRESS = 6,
          CAST_EXP_BALL = 11, CAST_PEACH = 12, COMMON_SKILL_ONE = 13, COMMON_SKILL_TWO = 14, COMMON_SKILL_THREE = 15);
CONSTANTS(SkillType, NORMAL = 0, BULLET = 1);
CONSTANTS(FIGHT_MODE, FIGHT_MODE_PEACE = 1, FIGHT_MODE_FORCE = 2, FIGHT_MODE_ALL = 3, FIGHT_MODE_BATTLE = 4,
          FIGHT_CROSS_SERVER = 5);
CONSTANTS(MonsterCfgType, normal = 1, elite = 2, boss = 3, treasureBox = 4, season_cross_normal = 5);
CONSTANTS(DropItemState, WAITING = 0, THROWING = 1, THROWING_END = 2, APPROACHING = 3, End = 4);
CONSTANTS(DropItemApproachingState, SLEEP = 0, MOVE_OUTWARD = 1, MOVE_TO_TARGET = 2, End = 3);
CONSTANTS(RadicalBlurState, NONE = 0, SCALE_IN = 1, STOP = 2, SCALE_OUT = 3);

// The number of the server's rune configuration.
struct Rune {
  static constexpr int32_t REFRESH = 1400;
};

class LanguageSetting : public Object {
  CLASS(LanguageSetting, Object);
  TEXT_CONSTANT(CN, "cn");
  TEXT_CONSTANT(TW, "tw");
  TEXT_CONSTANT(KR, "kr");
  // What the names of model assets end in.
  static std::string_view GetMultiModelPostfix(std::string_view language) {
    return language == KR ? "_korea" : language == TW ? "_taiwan" : "";
  }
};

// Dungeons, their notices and conditions, and the fights in them.
class InstanceDefine : public Object {
  CLASS(InstanceDefine, Object);
  CONSTANT(int32_t, COND_TYPE_KILL_MONSTER, 1);
  CONSTANT(int32_t, COND_TYPE_HP_CHANG, 6);
  CONSTANT(int32_t, COND_TYPE_SKILL_ACTION, 81);
  CONSTANT(int32_t, COND_TYPE_DROP, 16);
  CONSTANT(int32_t, COND_TYPE_ACTION, 101);
  CONSTANT(int32_t, COND_TYPE_PVE_SCORE, 161);
  CONSTANT(int32_t, COND_TYPE_SCORE, 163);
  CONSTANT(int32_t, COND_TYPE_CAMP_SCORE, 164);
  CONSTANT(int32_t, COND_TYPE_BOSS_PART_DESTROY, 56);
  CONSTANT(int32_t, COND_TYPE_DRAMA_TRIGGER_COUNT, 997);
  CONSTANT(int32_t, COND_TYPE_TASK_ACCEPTED, 998);
  CONSTANT(int32_t, COND_TYPE_TASK_FINISH, 999);
  CONSTANT(int32_t, DESTROY_SPAWN_DIE_MOSTER_TYPE, 1);
  CONSTANT(int32_t, DESTROY_SPAWN_COLLECT_MOSTER_TYPE, 2);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_UP_TYPE, 0);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_MIDDLE_TYPE, 1);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_PROGRESSBAR_TYPE, 2);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_RIGHTUP_TYPE, 3);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_BATTLE_TIP, 4);
  CONSTANT(int32_t, COUNTER_NOTICE_ACTION, 4);
  CONSTANT(int32_t, COUNTER_NOTICE_ACTION_INIT, 5);
  CONSTANT(int32_t, SYSTEM_NOTICE_MULTI_KILL, 6);
  CONSTANT(int32_t, SYSTEM_NOTICE_KILL_TIP, 7);
  CONSTANT(int32_t, SYSTEM_NOTICE_KILL_TIP_SIMPLE, 8);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACITON_UP_PLAYER_SCORE, 0);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_RIGHTUP_PROGRESSBAR_TYPE, 0);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_RIGHTUP_CONTENT_TYPE, 1);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_RIGHTUP_TIME_TYPE, 2);
  CONSTANT(int32_t, COPY_STAR_CHAGED, 6);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_PROGRESSBAR_LEFT_TYPE, 1);
  CONSTANT(int32_t, SYSTEM_NOTICE_ACTION_PROGRESSBAR_RIGHT_TYPE, 2);
  CONSTANT(int32_t, MESSAGEBOX_SURE_COUNTDOWN_END_CLICK, 2);
  CONSTANT(int32_t, MESSAGEBOX_AUTO_COUNTDOWN_CLICK, 0);
  CONSTANT(int32_t, BUFF_ID_ELEVATOR, 4903);
  CONSTANT(int32_t, BUFF_ID_VIEWING_MODE, 4907);
  CONSTANT(int32_t, BUFF_ID_SKILL_LOCK, 4943);
  CONSTANT(int32_t, LEVEL_UP_VISUAL_FX_ID, 10000);
  CONSTANT(int32_t, BORN_VISUAL_FX_ID, 10001);
  CONSTANT(int32_t, AUTO_FIGHT_AI_ID, 3001);
  CONSTANT(int32_t, CHOICE_SERVER_ACTION, 0);
  CONSTANT(int32_t, CHOICE_CLIENT_ACTION, 1);
  CONSTANT(int32_t, NOTICE_CAMP_SCORE, 1);
  CONSTANT(int32_t, NOTICE_MONSTER_WAVE, 2);
  CONSTANT(int32_t, NOTICE_SUPPLY, 3);
  CONSTANT(int32_t, NOTICE_COPY_PROGRESS, 4);
  CONSTANT(int32_t, NOTICE_PLAYER_SCORE, 5);
  CONSTANT(int32_t, NOTICE_COPY_PROGRESS_DOWN, 6);
  CONSTANT(int32_t, NOTICE_TEAM_SCORE, 7);
  CONSTANT(int32_t, NOTICE_COMBAT_ATTRI, 8);
  CONSTANT(int32_t, NOTICE_MAX_SCORE, 9);
  CONSTANT(int32_t, QUALITY_SETTING_PLAYER, 0);
  CONSTANT(int32_t, QUALITY_SETTING_AVATAR, 1);
  CONSTANT(int32_t, QUALITY_SETTING_OTHERS, 2);
  CONSTANT(int32_t, TIMER_TYPE_NORMAL, 0);
  CONSTANT(int32_t, TIMER_TYPE_SPECIAL, 1);
  CONSTANT(int32_t, TIMER_TYPE_RANDOM_RANGE, 2);
  CONSTANT(int32_t, TIMER_TYPE_RANDOM_COUNT, 3);
  CONSTANT(int32_t, MAP_ID_GUIDE_TOUCH_AND_SLIDE, 1002);
  CONSTANT(int32_t, MAP_ID_GUIDE_BUTTON, 1003);
  CONSTANT(float, MIN_STRENG, 0.2f);
  CONSTANT(float, MAX_STRENG, 2.5f);
  CONSTANT(float, FREQUENCY, 3.0f);
  CONSTANT(float, CLOSE_MODE_FLOAT_FACTOR, 0.2f);
  CONSTANT(float, REFER, 1.6f);
  CONSTANT(float, PER_ANGLE, 40.0f);
  CONSTANT(float, SPEED_FACTOR_MODE_0, 0.5f);
  CONSTANT(float, SPEED_FACTOR_MODE_1, 0.4f);
  CONSTANT(float, SPEED_FACTOR_MODE_2_3, 0.4f);
  CONSTANT(float, SPEED_FACTOR_MODE_5, 1.6f);
};

// Parameters of the platform; the ids are its own and stay empty.
struct ConfigConst {
  static constexpr int32_t CorrectCode = 300, NeedVerifyCodeNum = 3001;
  static constexpr const char* ClientId = "";
  static constexpr const char* GameId = "";
  static constexpr const char* ChannelId = "270";
  static constexpr const char* HuaWeiChanneilId = "7682";
  static constexpr const char* QihuChanneilId = "7606";
  static constexpr const char* PackageTypeValue = "1";
  static constexpr const char* ServerId = "1";
  static constexpr const char* EventId = "0";
  static constexpr const char* Uid = "";
  static constexpr const char* NickName = "0";
  static constexpr const char* PlatformId = "202";
  static constexpr const char* AreaId = "0";
  static constexpr const char* RoleLevel = "1";
  static constexpr const char* RoleName = "IM";
};

struct ThirdPartyConst {
  static constexpr const char* ThirdPartyLoginUrl = "http://localhost/oauth2/extlogin?login_type=";
  CONSTANTS(ThirdPartyType, qq = 0, ax = 1, weibo = 2);
};

// Orders for sortStable.
struct AscendComparer {
  static int32_t Compare(int32_t x, int32_t y) { return x - y; }
  int32_t operator()(int32_t x, int32_t y) const { return Compare(x, y); }
};
struct DescendComparer {
  static int32_t Compare(int32_t x, int32_t y) { return y - x; }
  int32_t operator()(int32_t x, int32_t y) const { return Compare(x, y); }
};
