#pragma once
#include "core/constants.h"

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
