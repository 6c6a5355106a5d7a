#pragma once
#include "kernel/Enum.h"

CONSTANTS(SkillState, STANDBY = 0, ACTIVE = 1, ENDED = 2);
CONSTANTS(SkillActionStage, STANDBY = 0, ACTIVE = 1, ENDED = 2);

// ---- The cells of a skill
CONSTANTS(FaceLockMode, None = 0, LockOnSkillActive = 1, LockDuringSkill = 2);
CONSTANTS(PartUnlockType, HP = 1);

// ---- The cells of an action
// Where it stands. Auto: at the target, or at the caster without one. Custom: where the caster has aimed.
CONSTANTS(OriginType, Self = 0, Target = 1, Auto = 2, Custom = 3, Bullet = 4);
// The moment whose places decide where it hits.
CONSTANTS(RegionJudgeTime, OnSkillActive = 1, OnActionActive = 2, OnActionJudge = 3, OnFixTime = 4);
// What a movement is measured from.
CONSTANTS(MovementType, None = 0, AccordingSelf = 1, AccordingTarget = 2, AccordingAuto = 3, AccordingJudgePoint = 4,
          AccordingJudgeTarget = 5, AccordingBullet = 6);
CONSTANTS(SkillDropItemOriginalPointType, ATTACKER = 0, RANDOM_TARGET = 1, RANDOM_TARGET_EDGE = 2);

// ---- Aiming, bullets and the buttons
CONSTANTS(CampFilterType, NONE = 0, FRIEND = 1, ENEMY = 2);
CONSTANTS(BulletCollisionType, Circle = 0);
CONSTANTS(BulletMotionType, UniformlyAccelerated = 1, Following = 2, Third = 3);
CONSTANTS(SkillAccordingStickType, NONE = 0, ACCORDING_CAST_POINT_ON_BEGIN = 1, ALWAYS_ACCORDING_CAST_POINT = 2);
CONSTANTS(SkillOriginType, ATTACKER = 0, BULLET = 1);
CONSTANTS(SkillPosType, ATTACK = 1, NORMAL_SKILL = 2, LARGE_SKILL = 3, TOUCH_SLIDE = 5, TOUCH_PRESS = 6,
          CAST_EXP_BALL = 11, CAST_PEACH = 12, COMMON_SKILL_ONE = 13, COMMON_SKILL_TWO = 14, COMMON_SKILL_THREE = 15);
