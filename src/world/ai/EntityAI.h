#pragma once
#include "world/ai/BTBlackBoard.h"
#include "world/ai/nodes.h"

class EntityCreature;
class IntArrayDictionary;
namespace eng {
class Node;
}

// Decides for a creature: runs its behaviour tree once in every interval, and does what the leaves ask for. Whole
// numbers are centimetres, milliseconds and per cent; a skill is named by its slot. Its kinds stand in aiKinds.h.
class EntityAI : public Object {
  CLASS(EntityAI, Object);
  using Creature = Ref<EntityCreature>;
  using Ids = Ref<List<uint32_t>>;
  using Ints = Ref<List<int32_t>>;
  STATIC_FIELD(bool, aiState, true);  // false: nobody thinks
  STATIC_FIELD(int32_t, DEFAULT_SEARCH, 30000);
  FIELD(0, Ref<BTBlackBoard>, blackBoard);
  FIELD(0, Handle<EntityCreature>, _entity);
  FIELD(0, Ref<BehaviorTreeRoot>, _aiRoot);  // may be none
  FIELD(0, uint32_t, aiID);
  FIELD(0, float, _thinkInterval);   // seconds
  FIELD(0, double, _lastThinkTime);  // the game's time at which the next think is due
  int32_t depthInTree = 0;

  explicit EntityAI(EntityCreature* entity);
  ~EntityAI() override;
  bool isDestroyed() const { return isDestroyed_; }

  // ---- Thinking (EntityAI.cpp)
  bool SetBehaviorTree(uint32_t treeNum);  // false: there is no such tree, and nothing changes
  virtual void Think(AIEvent triggerEvent, bool forceThink);
  virtual int32_t CanThink();  // 1: it must NOT think now; 0: it may
  void Proc();                 // runs the tree once
  virtual void Clear();        // forgets its target and its points
  void Destroy();              // it never thinks again
  virtual Ref<BTBlackBoard> GetBlackBoard();
  void SetBornPosition(Vec3 vec);
  virtual bool ProcIsFirstThinking();  // true once
  virtual void ResetIsFirstThinking();
  bool ProcSetAI(int32_t ai_id);  // ends this AI; 0: the player fights by himself again
  bool PrintAiId(const std::string& msg);

  // ---- States in which it doesn't think. Each ends the one before it.
  virtual void ProcEnterRest(uint32_t msec);
  virtual void ProcEnterDuck(uint32_t msec);
  virtual void ProcEnterAISleep(int32_t msec);
  virtual void ProcEnterCD(int32_t msec);  // longer by the time of the last cast
  void ProcessAITimerEvent_RestEnd();
  void ProcessAITimerEvent_DuckEnd();
  void ProcessAITimerEvent_PatrolCDEnd();
  void ProcessAITimerEvent_AISleepEnd();
  void ProcessAITimerEvent_CDEnd();

  // ---- The creature itself, and its marks
  virtual uint32_t GetOwnerEntityId();
  virtual Handle<eng::Node> GetTransform();
  virtual bool IsEntityRobotAI();
  virtual bool ProcIsInDeathState();
  virtual float GetHpPercent();  // 1 is full
  virtual int32_t GetEpPercent();
  virtual double GetAttriValue(int32_t attriID);
  virtual int32_t Random(int32_t min, int32_t max);  // below max
  virtual bool ProTestBuff(int32_t buffId);
  virtual void ProcAddBuff(int32_t buffId, int32_t msec);
  virtual void ProcMonsterSpeech(int32_t id, int32_t speechType);  // 1 shown, 2 heard, 3 both
  virtual void ProcEnterFight();
  virtual void ProcCancelFightState();
  virtual bool ProIsFightState();
  virtual bool ProcIsForceBackState();
  virtual bool ProcIsFleeState();
  bool ProcExitFleeState();
  int32_t ProcGetFlagTimeStamp(int32_t id);
  void ProcSetFlag(int32_t id);
  bool ProcDeleteFlag(int32_t id);
  bool ProcCmpControlStick(CmpType cmp, int32_t time);  // since the player last used it

  // ---- Its target (EntityAI.targets.cpp). `searchChange` is the chance that it looks for another although it has one.
  Ref<EntityCreature> GetTargetEntity();  // may be none
  virtual Handle<eng::Node> GetEnemyTransform();
  virtual Handle<eng::Node> GetPlayerTransform();
  virtual void ProcCancelAttackTarget();
  bool ProcAOI(int32_t searchChange, int32_t targetType, int32_t targetRangeType, const std::string& targetRangeArgs,
               int32_t targetProirity, const Ints& targetRangeParam, int32_t targetCondition);
  bool ProcAOINew(int32_t searchChange, int32_t targetType, int32_t targetRangeType, const std::string& targetRangeArgs,
                  int32_t targetProirity, int32_t grassType, int32_t levelPriotity, const Ints& targetRangeParam,
                  int32_t targetCondition, int32_t targetFilterType);
  virtual Ref<EntityCreature> GetAOITarget(int32_t targetType, int32_t targetRangeType,
                                           const std::string& targetRangeArgs, int32_t targetProirity,
                                           eng::Node* transform, const Ints& targetRangeParam, bool includeDeath);
  virtual Ref<EntityCreature> GetAOITargetNew(int32_t targetType, int32_t targetRangeType,
                                              const std::string& targetRangeArgs, int32_t targetProirity,
                                              eng::Node* transform, const Ints& targetRangeParam, int32_t grassType,
                                              int32_t levelPriotity, bool ignoreHitAble, bool includeDeath,
                                              int32_t targetFilterType);
  virtual Ref<EntityCreature> GetCreatureByTargetProirity(const Ids& entities, int32_t targetProirity,
                                                          int32_t targetCampType);
  virtual Ref<EntityCreature> GetCreatureByTargetProirityNew(const Ids& entities, int32_t targetProirity,
                                                             int32_t levelPriotity);
  // Finding nobody, it keeps the old one.
  virtual bool ProcFindTargetUseSpecialRule(int32_t reSearchRate, int32_t targetType, int32_t targetRangeType,
                                            const std::string& targetRangeArgs, const std::string& targetFilterArgs,
                                            const std::string& targetFilterOrder, const Ints& targetRangeParam,
                                            const Ints& targetFilterOrders, const Ints& targetFilterArgsKeys,
                                            const Ref<List<Ints>>& targetFilterArgsValues, int32_t radius);
  virtual bool FindTargetByMonsterID(int32_t monsterId, int32_t radius);  // in metres
  virtual bool FindTargetBySkillRange(int32_t skillIndex);
  int32_t GetSkillTargetType(int32_t skillIndex);
  virtual bool ProcIsTargetCanBeAttack();
  virtual bool ProcCheckTargetBuff(int32_t buffId);
  int32_t CalcThreatenValue(EntityCreature* creature, int32_t threatenParam);  // 10000 for its equal
  bool ProcCheckThreaten(CmpType cmp, int32_t threaten_param, int32_t threaten_value);
  void ProcRecordTarget();  // for the cast ahead
  bool ProcCheckHasLockTarget();
  virtual bool ProcHasFriendInLeftRange(int32_t distance);
  virtual bool ProcHasFriendInRightRange(int32_t distance);

  // ---- Where it goes (EntityAI.moves.cpp). Most of these only choose the move point; ProcMoveTo walks there.
  virtual bool ProcCheckCanMove();
  virtual bool ProcMoveTo(float speedFactor);
  virtual bool ProcChooseCastPoint(int32_t skillIdx);
  virtual bool ProcChooseCastPointNew(int32_t skillIdx);
  bool GetMovePointStraight(float skillRange);                        // false: it is near enough, and stops
  bool GetMovePointByBlock(float skillRange);                         // on a cell that no other dummy holds
  Vec2 GetTargetBlock(int32_t skillRangeInt, EntityCreature* enemy);  // zero: none is free
  void AddDummyPositionList();
  void AddDummyPosition(int32_t dummyPositionInt);
  bool CheckCanMove(float x, float z);
  virtual void ProcMoveToAppoint(const std::string& posString);  // "x,y,z" in metres
  virtual void ProcMoveToTargetPoint();
  virtual bool ProcMoveToTargetPointNew();
  virtual void ProcSelectAutoFightMovePoint();  // walks to where the map leads the player
  bool ProcRandomTargetPoint(int32_t radius);
  Vec3 GetLeftRightDirection(Vec3 pointA, Vec3 pointB, int32_t type, float angle);  // type 1 turns left
  int32_t SetRandomList(const Ints& list);                                // draws a place by its weight; 0 without any
  virtual bool ProcPatrol(int32_t min, int32_t max, int32_t range);       // one leg near its home, and a pause
  virtual bool ProcMonsterBackBornPoint(bool isForce, int32_t distance);  // false: it is at home
  float ProcDistanceToBornPosition();
  bool ProcCurrentHookPointToMovePoint();  // the hook point is where an avatar fights by himself
  bool ProcCheckCurentHookPointDistance(CmpType cmp, int32_t distance);
  void ProcSetRecommendHookPointToCurrentHookPoint();

  // ---- Its skills (EntityAI.skills.cpp)
  virtual int32_t GetSkillIDByIdx(int32_t skillIdx);  // 0: the slot is empty
  float GetSkillRange(int32_t skillIdx);              // in metres
  virtual bool ProcInSkillRange(int32_t skillIdx);
  virtual bool ProcInSkillRangeNew(int32_t skillIdx, int32_t scaleRate);
  virtual bool ProcInSkillCoolDown(int32_t skillIdx);  // true when the skill is READY
  virtual bool ProcInCommonCD();
  bool ProcIsSkillCanDo(int32_t skillIndex);
  virtual bool ProcCastSpell(int32_t skillIdx, int32_t reversal);
  virtual bool PlaySkill(int32_t skillIdx, int32_t skillId, uint32_t aiTargetId);
  float GetTotalActionDuration(int32_t skillId);  // in ms
  virtual bool CastSpellByPreJudge(int32_t skillIdx, Vec3 forward);
  // Casts ahead of a walking target; the weights are for none to all four quarters of the lead.
  virtual bool ProcPreJudgeUseSkill(int32_t scale, int32_t skillIdx, float skillSpeed, int32_t weight0, int32_t weight1,
                                    int32_t weight2, int32_t weight3, int32_t weight4, int32_t preUseTime);

  // ---- The look-on (EntityAI.lookOn.cpp): for a while it approaches, retreats, strafes or rests, and doesn't strike
  virtual void ProcLookOn();  // the old style, in steps of 0.1 s
  void ChangeLookOnState(int32_t modeType);
  void ProcessAITimerEvent_PatrolLookOnEnd();  // one of those steps
  virtual bool ProcLookOnNew();                // the new style: one walk, ended by a timer
  void ChangeLookOnStateNew(int32_t modeType);
  void ProcessAITimerEvent_PatrolLookOnEnd_New();
  void CheckLookOnEnd();  // early, when the target has gone or touches it

  // ---- What only its kinds or the scripts can answer (EntityAI.defaults.cpp)
  virtual bool ProcPetAOI(int32_t chance, int32_t targetType, int32_t dis, int32_t iCenterX, int32_t iCenterZ,
                          int32_t monsterTypePriority);
  virtual int32_t GetEnemyNum();
  virtual bool ProcChaseMaster(int32_t distance, bool isForce);
  virtual float GetMasterDistance();
  virtual bool ProcIsInChase();
  virtual bool ProcBossPartHasBeenBroken(int32_t partId);
  virtual bool ProcBossPartCanBeRecovered(int32_t partId);
  virtual bool ProcCmpLeaderInTheSameScene();
  virtual bool ProcCmpTargetMapType(const std::string& id);
  virtual bool ProcCmpLeaderMapType(const std::string& id);
  virtual void ProcTeleportToLeader();
  virtual bool ProcFollowLeader(int32_t distance2, int32_t distance3, int32_t distance4, bool isForce);
  virtual void ProcQuitFollowing();
  virtual bool ProcLeaderContainsBuff(int32_t id);
  virtual bool ProcHasTouchMovePoint();
  virtual void ProcSetTouchMovePoint();
  virtual void ProcDeleteTouchMovePoint();
  virtual bool ProcPlaySkillCommand();
  virtual bool ProcIsPressingCanPlayFlag();
  virtual bool ProcIsPressingCastSkill();
  virtual bool ProcFindPlayer(int32_t distance, CmpType threatenCmp, int32_t threatenParam, int32_t threatenValue);
  virtual bool ProcFindMonsterItem(int32_t radius, CmpType threatenCmp, int32_t threatenParam,
                                   int32_t monsterThreatenValue);
  virtual bool ProcRandomMove();
  virtual bool ProcTryFleeState(int32_t safeDistance, int32_t surroundDistance, int32_t threatenParam,
                                int32_t threatenValue);
  virtual bool ProcDuckSkill(float duckMoveTime);
  virtual bool ProcInPressingControlStick();
  virtual bool ProcSetAITargetToLockTarget();
  virtual bool ProcSetMasterTargetIDToPet();
  virtual bool ProcCheckMasterOpenAutoFight();
  virtual bool ProcSetLockTargetToAITarget();
  virtual bool ProcSearchDropItem(float search_range, const Ints& typeList);
  virtual bool ProcCheckHasLockDropItem();
  virtual bool ProcCheckHasLockDropItemAndIsInReadBar();
  virtual bool ProcCmpDistanceBetweenLockDropItem(CmpType cmp, int32_t distance);
  virtual bool ProcCheckHasLockDropItemAndCanBePicked();
  virtual bool ProcClearLockDropItem();
  virtual bool ProcClearLockTarget();
  virtual bool ProcCheckSkillPosLock(int32_t skillpos);
  virtual bool ProcSetNewPatrolPoint();
  virtual void ProcSetPatrolPointToMovePoint();
  virtual bool ProcCheckHasPatrolPoint();
  virtual bool ProcCheckHasArrivePatrolPoint();

  // Of the last look-on and the last cast ahead
  FIELD(0, int32_t, _lookOnTime);
  FIELD(0, int32_t, _lookOnModeType);
  FIELD(0, float, _curdistance);
  FIELD(0, double, _lastLookOnTime, 0.1);
  FIELD(0, int32_t, _lookOnTime_New);
  FIELD(0, Vec3, moveDir, 1, 0, 1);
  FIELD(0, Vec3, look_on_target);
  FIELD(0, Vec3, preJudgeUseSkillPos);
  FIELD(0, int32_t, weightResult);
  FIELD(0, uint32_t, recordTargetId);
  FIELD(0, Vec3, recordTargetPos);

 protected:
  static bool isWalkable(Vec3 point);
  static bool isWorthKeeping(int32_t searchChance);
  static int32_t centimetres(float metres) { return trunc32(metres * 100); }
  static Vec3 atHeight(Vec3 point, float y) { return {point.x, y, point.z}; }
  void endTimedState();
  void enterState(AIState state);
  void enterState(AIState state, int64_t msec, void (EntityAI::*end)());
  static bool isDead(const EntityCreature& creature);
  float distanceTo(Vec3 point) const;
  bool takeTarget(const Creature& target);  // none is one, too; is there one now?
  bool keepsTarget(int32_t searchChance, int32_t targetCondition, float reach) const;
  void searchRegion(const eng::Node& centre, bool isCircle, const Ints& region, int32_t searchType);
  void searchCircle(const eng::Node& centre, float radius);
  bool canHit(const Creature& other) const;
  bool hasFriendBeside(int32_t distance, bool onTheLeft) const;
  float groundDistanceTo(Vec3 point) const;
  float gapTo(const EntityCreature& other) const;
  float ownSpeed(float factor) const;
  void walkTo(Vec3 point, float speed) const;
  void stop() const;
  bool isReadyToWalk() const;
  void walkToMovePoint(float speedFactor) const;
  static std::string_view takePiece(std::string_view& text);  // up to the next comma
  static Vec3 toWholeMetres(Vec3 point);
  Ref<EntityCreature> targetInSight();  // none unless both have their models
  bool castAndNoteTime(int32_t skillIdx, int32_t skillId, uint32_t targetId);
  // Nothing: they would meet out of reach.
  std::optional<Vec3> aimAhead(const EntityCreature& target, Vec3 straight, float skillSpeed, float reach,
                               int32_t preUseTime);
  void advanceLookOn(double now);
  void finishLookOn();
  float modelDistanceTo(const EntityCreature& other) const;
  void chooseLookOnPoint(const EntityCreature& target, int32_t mode);

  // Kept from one think to the next, so that thinking doesn't allocate.
  const Ids findEntityList = make<List<uint32_t>>();
  const Ints sourceList = make<List<int32_t>>();
  Ref<IntArrayDictionary> filterArgs_;
  std::vector<int32_t> _dummyPositionList;  // the cells that other dummies hold
  bool isDestroyed_ = false;
};
