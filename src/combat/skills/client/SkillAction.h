#pragma once
#include "combat/skills/SkillActionBase.h"
#include "core/LuaTable.h"

class EntityBullet;
namespace GameData {
struct hit_fly_params;
}
namespace TessikEngine::RPC {
class Entity;
}

// An action that this client computes. At its begin it moves its caster and changes his buffs, energy and cool-downs;
// at its fire time it judges once: it finds its targets, hurts and knocks them, and triggers what follows.
class SkillAction : public SkillActionBase {
  CLASS(SkillAction, SkillActionBase);
  using Floats = SkillActionData::Floats;
  STATIC_FIELD(float, DEFAULT_DURATION, 1);  // it lives at least so many seconds
  FIELD(0, bool, isServer);                  // these two are for the scripts
  FIELD(0, float, delay);
  Mat4 ownerWorldMatrixOnSkillActive;

  // ---- Its course (SkillAction.cpp)
  SkillAction();
  ~SkillAction() override;
  void Reset(SkillActionData* data) override;
  void SetBulletInfo(uint32_t bulletID, uint32_t collisionEntityID);
  void SetAITargetId(uint32_t aiTargetId);
  virtual void OnBegin();
  float regionJudgeDelayTime() const;  // the real time of its fix time; 0: none is to come
  bool CheckSendToServer() const;      // then the server keeps the hit points
  // Only the scripts give these three a body.
  bool CheckUseCosts() const;
  void SetEPOnJudge();
  void SendFireSpellActionToServer();

  // ---- Where it stands (SkillAction.matrices.cpp)
  Mat4 GetRegionJudgeMatrix(int32_t regionJudgeTime, int32_t originType);  // also chooses the origin's adjustment
  Mat4 FixSrcMatrix(const Mat4& srcMatrix, const Mat4& fixMatrix) const;   // at the second, facing away from the first
  void ResetFixOriginAdjust(bool fix);
  void ResetActiveOriginMatrix();
  void ResetTargetWorldMatrixOnActive();
  void ResetBulletWorldMatrixOnActive();
  void InitOtherMatrix();
  void ResetWorldMatrixOnJudge();
  Ref<EntityBullet> GetBullet() const;
  Vec3 GetCastPoint() const;  // where the caster aims; zero: nowhere
  Mat4 GetCastPointWorldMatrix() const;

  // ---- Whom it hurts (SkillAction.damage.cpp)
  void ShowEarlyWarning();
  void DetectTargets();
  void CalculateDamage();
  void GetMinAndMaxDamageHp(EntityCreature* tar, int64_t& min, int64_t& max) const;  // 0: no such bound
  void OnCauseDamage(EntityCreature* target);
  void OnTargetDeath(EntityCreature* target);
  void HandleTargetBeHitFlyOnDeath(EntityCreature* target);
  bool CheckTargetNeedToBeHitFly(EntityCreature* target) const;
  void DoSpecialEffect(int64_t damage, EntityCreature* target);
  Vec3 GetOriginalPosition(int32_t originalPointType) const;  // around which its drops fall

  // ---- Whom it moves (SkillAction.movement.cpp)
  void SetSelfMovement();
  void SetTargetMovPreBuff();
  void SetTargetMovement(EntityCreature* moveEntity);
  int32_t GetTargetMovType(uint32_t id);
  Floats GetTargetMovArg(uint32_t id);
  Floats FixMoveArgs(int32_t movementType, const Floats& srcMoveArgs) const;
  // None when the arguments are too few.
  Ref<SkillActionMovement> GetActionMovement(EntityCreature* moveEntity, const Mat4& moveSource, const Mat4& moveTarget,
                                             int32_t moveType, const Floats& curMoveArgs,
                                             bool notifyForwardDirection) const;
  void ExecuteMovement(SkillActionMovement* movement) override;

  // ---- What else it changes (SkillAction.effects.cpp)
  void ChangeCD();
  void SetEPOnBegin();
  void AddSelfBuffer();
  void DelSelfBuffer();
  void DelBufferSelf();
  void AddBufferTarget(const Ref<EntityCreature>& target);
  void AddBufferTarget();  // one draw for all targets
  void DelBuffTarget();
  void TriggerAction();
  void AddBullets();
  void OnBulletCreated(const Ref<TessikEngine::RPC::Entity>& entity);

 private:
  // Where all were at one moment.
  struct Places {
    Mat4 owner, target, castPoint, bullet;
  };

  void tick() override;
  void Begin();
  void ResetRegionJudgeTime();
  void ResetFireTime();
  void SendActiveSpellActionToServer();
  void Doing();
  void CheckRegionJudgeDelayTime();
  void Judge();

  void capture(Places& places) const;                                       // who is missing keeps his earlier place
  static std::optional<Mat4> placeOf(const Ref<EntityCreature>& creature);  // of its model
  static void writeOffset(LuaTable& table, Vec3 offset);

  void hit(EntityCreature& target);
  bool addBuff(EntityCreature& creature, int32_t buff, const Floats& args) const;
  template<class Visit> void eachTarget(Visit visit) {
    for (size_t i = 0; i < _targetIDList.size() && !isStopped(); i++)
      if (const auto target = fighter(_targetIDList[i])) visit(*target);
  }
  static Ref<EntityCreature> fighter(uint32_t id);  // none when it has left, or can't fight

  Places onActive_, onFixTime_, onJudge_;
  Mat4 _activeOriginMatrix, _judgePointMatrix;
  bool _haveTarget = false;  // with a model, at the begin
  SkillActionData::Ints _fixOriginAdjust;
  std::optional<double> _regionJudgeDelayTime;
  uint32_t _bulletID = 0, _collisionEntityID = 0, _aiTargetID = 0;
  bool _inAOIRangeOnBegin = false;  // near enough to the player to be shown
  bool _bSendToServer = false;
  // What the server is told: cm from the caster.
  FIELD(0, Ref<LuaTable>, _activeOriginPoint, make<LuaTable>());
  FIELD(0, Ref<LuaTable>, _activeMovement, make<LuaTable>());
  FIELD(0, Ref<LuaTable>, _judgeOriginPoint, make<LuaTable>());

  FIELD(0, std::vector<uint32_t>, _targetIDList);
  const Ref<List<uint32_t>> findEntityList = make<List<uint32_t>>();
  OrderedMap<uint32_t, Ref<GameData::hit_fly_params>>
      _hitFlyTargetDict;  // those that this judging has killed and knocks away
  bool _is_do_special_effect = false;
};
