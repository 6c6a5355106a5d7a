/*
 * Binds each leaf name to the function that does its work, as a constant whose type holds the kind
 * of leaf, the name and the function. Some functions are members of EntityAI and are named here
 * directly; the others are steps from leafSteps, which take the AI as their first argument and
 * convert units, unpack texts, drop parameters or stand in for a retired leaf. As the function is
 * a template argument, a change to its signature changes the class behind the constant. Within a
 * tree, the answer of a leaf decides whether the composite above it goes on to the next child.
 */
#pragma once
#include "world/ai/Leaf.h"
#include "world/ai/leafSteps.h"

// Every leaf of the behaviour trees. Only builtInTrees.cpp includes this, as each line makes a class.
namespace Tessik::AI {
// ---- Comparisons
constexpr Condition<"CmpRate", &steps::cmpRate> CmpRate;
// Takes whole per cent, though the AI reports a share: 0.5 is compared as 50.
constexpr Condition<"CmpSelfHP", &steps::cmpSelfHP> CmpSelfHP;
constexpr Condition<"CmpEp", &steps::cmpEp> CmpEp;
// The first number picks the attribute, the second is the value to compare with. Fractions of the
// attribute are cut first, so 9.9 is not greater than 9.
constexpr Condition<"CmpAttribute", &steps::cmpAttribute> CmpAttribute;
constexpr Condition<"CmpEnemyNum", &steps::cmpEnemyNum> CmpEnemyNum;
// Fails when the flag has no time stamp, so "more than 1000 ms ago" and "less than 1000 ms ago"
// can both be false.
constexpr Condition<"CmpFlagTime", &steps::cmpFlagTime> CmpFlagTime;
constexpr Condition<"CmpFightDuration", &steps::cmpFightDuration> CmpFightDuration;
// Fails without an enemy transform. Hence Not around "lt 500" is no substitute for "ge 500": with
// no enemy the first succeeds and the second fails.
constexpr Condition<"CmpTargetDistance", &steps::cmpTargetDistance> CmpTargetDistance;
// Measures to GetPlayerTransform, not to the enemy, and fails in the same way when there is none.
constexpr Condition<"CmpSelfDistance", &steps::cmpSelfDistance> CmpSelfDistance;
// Depends on the blackboard's movePoint, so in a sequence it belongs after the leaf that sets that
// point.
constexpr Condition<"CmpTargetPointDistance", &steps::cmpTargetPointDistance> CmpTargetPointDistance;
constexpr Condition<"CmpBornPointDistance", &steps::cmpBornPointDistance> CmpBornPointDistance;
constexpr Condition<"CmpMasterDistance", &steps::cmpMasterDistance> CmpMasterDistance;
// Compares the AI's state on the blackboard with CD_STATE; no timer is read here.
constexpr Condition<"IsCD", &steps::isCD> IsCD;

// ---- Targets
constexpr Action<"AOINew", &steps::aoiNew> AOINew;
// Retired: it prints a message with PrintAiId and searches for nothing. AOINew is the leaf that
// searches.
constexpr Action<"AOI", &steps::retiredAOI> AOI;
// Takes three texts after its numbers: the radius, the filter arguments as "key:values" entries,
// and the filters. Only the first number of the radius is parsed out for the search.
constexpr Action<"AOIFind", &steps::aoiFind> AOIFind;
// Has a last parameter that is ignored; it still belongs to the parameter list and so cannot
// simply be left out.
constexpr Action<"PetAOI", &steps::petAOI> PetAOI;
// Bound straight to the member, as are the next few: no unit is converted on the way, so a
// parameter means whatever the EntityAI method takes it to mean.
constexpr Action<"FindPlayer", &EntityAI::ProcFindPlayer> FindPlayer;
constexpr Action<"FindMonsterItem", &EntityAI::ProcFindMonsterItem> FindMonsterItem;
constexpr Action<"FindTargetByMonsterID", &EntityAI::FindTargetByMonsterID> FindTargetByMonsterID;
constexpr Action<"FindTargetBySkillRange", &EntityAI::FindTargetBySkillRange> FindTargetBySkillRange;
constexpr Action<"RecordTarget", &EntityAI::ProcRecordTarget> RecordTarget;
constexpr Action<"CancelAttackTarget", &EntityAI::ProcCancelAttackTarget> CancelAttackTarget;
// The counterpart of the line below, with source and destination exchanged. This one runs through
// a step that returns nothing, so no answer of the AI comes back.
constexpr Action<"SetAITargetToLockTarget", &steps::setAITargetToLockTarget> SetAITargetToLockTarget;
constexpr Action<"SetLockTargetToAITarget", &EntityAI::ProcSetLockTargetToAITarget> SetLockTargetToAITarget;
constexpr Condition<"CheckHasLockTarget", &EntityAI::ProcCheckHasLockTarget> CheckHasLockTarget;
constexpr Action<"ClearLockTarget", &EntityAI::ProcClearLockTarget> ClearLockTarget;
constexpr Action<"SetMasterTargetIDToPet", &EntityAI::ProcSetMasterTargetIDToPet> SetMasterTargetIDToPet;
constexpr Condition<"IsTargetCanBeAttack", &EntityAI::ProcIsTargetCanBeAttack> IsTargetCanBeAttack;
constexpr Condition<"CheckThreaten", &EntityAI::ProcCheckThreaten> CheckThreaten;
constexpr Condition<"CheckTargetBuff", &EntityAI::ProcCheckTargetBuff> CheckTargetBuff;

// ---- Movement
constexpr Action<"MoveTo", &EntityAI::ProcMoveTo> MoveTo;
constexpr Action<"MoveToAppoint", &EntityAI::ProcMoveToAppoint> MoveToAppoint;
// Retired like AOI: it only prints its message, and the AI does not move. MoveToTargetPointNew
// calls the AI itself.
constexpr Action<"MoveToTargetPoint", &steps::retiredMoveToTargetPoint> MoveToTargetPoint;
constexpr Action<"MoveToTargetPointNew", &EntityAI::ProcMoveToTargetPointNew> MoveToTargetPointNew;
constexpr Action<"RandomMove", &EntityAI::ProcRandomMove> RandomMove;
constexpr Action<"RandomTargetPoint", &EntityAI::ProcRandomTargetPoint> RandomTargetPoint;
constexpr Action<"SelectAutoFightMovePoint", &EntityAI::ProcSelectAutoFightMovePoint> SelectAutoFightMovePoint;
// Uses the two pauses and the radius; the fourth number has no effect.
constexpr Action<"Patrol", &steps::patrol> Patrol;
constexpr Action<"SetNewPatrolPoint", &EntityAI::ProcSetNewPatrolPoint> SetNewPatrolPoint;
constexpr Action<"SetPatrolPointToMovePoint", &EntityAI::ProcSetPatrolPointToMovePoint> SetPatrolPointToMovePoint;
constexpr Condition<"CheckHasPatrolPoint", &EntityAI::ProcCheckHasPatrolPoint> CheckHasPatrolPoint;
constexpr Condition<"CheckHasArrivePatrolPoint", &EntityAI::ProcCheckHasArrivePatrolPoint> CheckHasArrivePatrolPoint;
// Goes through a step without a result, unlike the hook point leaf below, which names the member
// directly.
constexpr Action<"SetCurrentHookPointToMovePoint", &steps::setCurrentHookPointToMovePoint>
    SetCurrentHookPointToMovePoint;
constexpr Action<"SetRecommendHookPointToCurrentHookPoint", &EntityAI::ProcSetRecommendHookPointToCurrentHookPoint>
    SetRecommendHookPointToCurrentHookPoint;
// "Curent" is spelt with one r in the string, the method and the constant alike, so a search for
// the usual spelling finds none of them.
constexpr Condition<"CheckCurentHookPointDistance", &EntityAI::ProcCheckCurentHookPointDistance>
    CheckCurentHookPointDistance;
constexpr Action<"SetTouchMovePoint", &EntityAI::ProcSetTouchMovePoint> SetTouchMovePoint;
constexpr Action<"DeleteTouchMovePoint", &EntityAI::ProcDeleteTouchMovePoint> DeleteTouchMovePoint;
constexpr Condition<"HasTouchMovePoint", &EntityAI::ProcHasTouchMovePoint> HasTouchMovePoint;
constexpr Action<"MonsterBackBornPoint", &EntityAI::ProcMonsterBackBornPoint> MonsterBackBornPoint;
constexpr Condition<"IsForceBackState", &EntityAI::ProcIsForceBackState> IsForceBackState;
constexpr Condition<"CheckCanMove", &EntityAI::ProcCheckCanMove> CheckCanMove;
constexpr Action<"TransportToEnter", &steps::transportToEnter> TransportToEnter;
constexpr Condition<"HasFriendInLeftRange", &EntityAI::ProcHasFriendInLeftRange> HasFriendInLeftRange;
constexpr Condition<"HasFriendInRightRange", &EntityAI::ProcHasFriendInRightRange> HasFriendInRightRange;
constexpr Action<"TryFleeState", &EntityAI::ProcTryFleeState> TryFleeState;
constexpr Action<"ExitFleeState", &EntityAI::ProcExitFleeState> ExitFleeState;
constexpr Condition<"IsFleeState", &EntityAI::ProcIsFleeState> IsFleeState;

// ---- Look-on, master and leader
constexpr Action<"LookOnNew", &steps::lookOnNew> LookOnNew;
// Retired, with its numbers ignored. Its parameter list is not that of LookOnNew, so a tree cannot
// change over by the name alone.
constexpr Action<"LookOn", &steps::retiredLookOn> LookOn;
constexpr Action<"ChaseMaster", &EntityAI::ProcChaseMaster> ChaseMaster;
constexpr Condition<"IsInChase", &EntityAI::ProcIsInChase> IsInChase;
constexpr Condition<"CheckMasterOpenAutoFight", &EntityAI::ProcCheckMasterOpenAutoFight> CheckMasterOpenAutoFight;
constexpr Action<"FollowLeader", &EntityAI::ProcFollowLeader> FollowLeader;
constexpr Action<"TeleportToLeader", &EntityAI::ProcTeleportToLeader> TeleportToLeader;
constexpr Action<"QuitFollowing", &EntityAI::ProcQuitFollowing> QuitFollowing;
constexpr Condition<"CmpLeaderInTheSameScene", &EntityAI::ProcCmpLeaderInTheSameScene> CmpLeaderInTheSameScene;
constexpr Condition<"CmpLeaderMapType", &EntityAI::ProcCmpLeaderMapType> CmpLeaderMapType;
// The member lacks the "Cmp" that the leaf name has; search for ProcLeaderContainsBuff.
constexpr Condition<"CmpLeaderContainsBuff", &EntityAI::ProcLeaderContainsBuff> CmpLeaderContainsBuff;
constexpr Condition<"CmpTargetMapType", &EntityAI::ProcCmpTargetMapType> CmpTargetMapType;

// ---- Skills and states
constexpr Action<"CastSpell", &EntityAI::ProcCastSpell> CastSpell;
// Retired: the number is ignored and no point is chosen. ChooseCastPointNew goes to the AI.
constexpr Action<"ChooseCastPoint", &steps::retiredChooseCastPoint> ChooseCastPoint;
constexpr Action<"ChooseCastPointNew", &EntityAI::ProcChooseCastPointNew> ChooseCastPointNew;
constexpr Condition<"InSkillRange", &EntityAI::ProcInSkillRange> InSkillRange;
// A separate method from InSkillRange, with "New" at the other end of its name:
// ProcInSkillRangeNew.
constexpr Condition<"NewInSkillRange", &EntityAI::ProcInSkillRangeNew> NewInSkillRange;
constexpr Condition<"InSkillCoolDown", &EntityAI::ProcInSkillCoolDown> InSkillCoolDown;
constexpr Condition<"IsSkillCanDo", &EntityAI::ProcIsSkillCanDo> IsSkillCanDo;
constexpr Condition<"InCommonCD", &EntityAI::ProcInCommonCD> InCommonCD;
constexpr Action<"PreJudgeUseSkill", &EntityAI::ProcPreJudgeUseSkill> PreJudgeUseSkill;
// A condition although its name reads like an order. The template chosen here settles the kind of
// leaf, not the name.
constexpr Condition<"PlaySkillCommand", &EntityAI::ProcPlaySkillCommand> PlaySkillCommand;
constexpr Condition<"IsPressingCastSkill", &EntityAI::ProcIsPressingCastSkill> IsPressingCastSkill;
constexpr Condition<"IsPressingCanPlayFlag", &EntityAI::ProcIsPressingCanPlayFlag> IsPressingCanPlayFlag;
constexpr Condition<"InPressingControlStick", &EntityAI::ProcInPressingControlStick> InPressingControlStick;
constexpr Condition<"CmpControlStick", &EntityAI::ProcCmpControlStick> CmpControlStick;
constexpr Condition<"CheckSkillPosLock", &EntityAI::ProcCheckSkillPosLock> CheckSkillPosLock;
// Given in milliseconds; the AI receives seconds.
constexpr Action<"DuckSkill", &steps::duckSkill> DuckSkill;
constexpr Action<"EnterCD", &EntityAI::ProcEnterCD> EnterCD;
constexpr Action<"EnterRest", &EntityAI::ProcEnterRest> EnterRest;
constexpr Action<"EnterAISleep", &EntityAI::ProcEnterAISleep> EnterAISleep;
constexpr Action<"EnterFight", &EntityAI::ProcEnterFight> EnterFight;
constexpr Action<"CancelFightState", &EntityAI::ProcCancelFightState> CancelFightState;
// The member's prefix is "Pro" here, not "Proc"; the AI method behind TestBuff has the same
// prefix.
constexpr Condition<"IsFightState", &EntityAI::ProIsFightState> IsFightState;
constexpr Condition<"IsFirstThinking", &EntityAI::ProcIsFirstThinking> IsFirstThinking;
constexpr Condition<"IsInDeathState", &EntityAI::ProcIsInDeathState> IsInDeathState;
// Goes through a step that returns nothing. runNode in nodes.cpp checks before each node whether
// the AI still exists, so a leaf that ends its AI stops the rest of the tree.
constexpr Action<"SetAI", &steps::setAI> SetAI;

// ---- Flags, buffs, speech and drops
constexpr Action<"SetFlag", &EntityAI::ProcSetFlag> SetFlag;
constexpr Action<"DeleteFlag", &EntityAI::ProcDeleteFlag> DeleteFlag;
constexpr Action<"AddBuff", &EntityAI::ProcAddBuff> AddBuff;
// The first of its two numbers is ignored; the second is the buff that is tested.
constexpr Condition<"TestBuff", &steps::testBuff> TestBuff;
constexpr Condition<"BossPartHasBeenBroken", &EntityAI::ProcBossPartHasBeenBroken> BossPartHasBeenBroken;
constexpr Condition<"BossPartCanBeRecovered", &EntityAI::ProcBossPartCanBeRecovered> BossPartCanBeRecovered;
constexpr Action<"MonsterSpeech", &EntityAI::ProcMonsterSpeech> MonsterSpeech;
// The range is in centimetres, so 500 means 5 m. The types come as a text such as "1,2", in which
// empty pieces are skipped.
constexpr Action<"SearchDropItem", &steps::searchDropItem> SearchDropItem;
constexpr Condition<"CheckHasLockDropItem", &EntityAI::ProcCheckHasLockDropItem> CheckHasLockDropItem;
constexpr Condition<"CheckHasLockDropItemAndIsInReadBar", &EntityAI::ProcCheckHasLockDropItemAndIsInReadBar>
    CheckHasLockDropItemAndIsInReadBar;
constexpr Condition<"CheckHasLockDropItemAndCanBePicked", &EntityAI::ProcCheckHasLockDropItemAndCanBePicked>
    CheckHasLockDropItemAndCanBePicked;
constexpr Condition<"CmpDistanceBetweenLockDropItem", &EntityAI::ProcCmpDistanceBetweenLockDropItem>
    CmpDistanceBetweenLockDropItem;
constexpr Action<"ClearLockDropItem", &EntityAI::ProcClearLockDropItem> ClearLockDropItem;
}  // namespace Tessik::AI
