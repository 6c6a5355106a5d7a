#pragma once
#include "world/space/actions/BHEntityBase.h"

class EntityCreature;
class SpaceConditionBase;

// The actions that wait for somebody or something. A trigger finishes when it has fired close_flag_i times, if that is
// 1 or more.

// Starts its next actions when a chosen kind of creature enters or leaves its box: at once, or again and again while it
// stays in or out.
class BHEntityRegionTriggerAction : public ActionOf<EntityRegionTriggerActionData> {
  CLASS(BHEntityRegionTriggerAction, BHEntityBase);
  CONSTANT(int32_t, REGION_TRIGER_TYPE_AVATAR, 0);  // who qualifies
  CONSTANT(int32_t, REGION_TRIGER_TYPE_MONSTER, 1);
  CONSTANT(int32_t, REGION_TRIGER_TYPE_MONSTRID, 2);
  CONSTANT(int32_t, REGION_TRIGER_TYPE_PLAYER_AVATAR, 3);
  CONSTANT(int32_t, REGION_TRIGER_TYPE_CAMP_ID, 4);
  CONSTANT(int32_t, REGION_TRIGER_TYPE_STAY, 0);  // when it fires
  CONSTANT(int32_t, REGION_TRIGER_TYPE_EXIT, 1);
  FIELD(0, bool, isHasPostion);  // the next actions have had the position of a creature
  FIELD(0, int32_t, _currentTriggeredCount);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void triggerEnter(eng::Collider& other) override;
  void triggerLeave(eng::Collider& other) override;

  void CreateBoxCollider();
  bool CheckTriggerEntityType(eng::Collider* collider);  // the next actions become those of a creature that qualifies
  bool IsOrBelongsToAvatar(EntityCreature* creature) const;
  bool IsOrBelongsToMonster(EntityCreature* creature) const;
  bool IsOrBelongsToPlayer(EntityCreature* creature) const;
  void TriggerCurrentActions();  // those that run during the wait
  void DeleteCurrActions();
  bool IsReachTriggeredCount() const;
  void ShowNotice() const;
  void TriggerOnce();
  void TriggerTimes();
  void OnTriggerTimesClock();
  void DelTriggerTimes();

 private:
  bool qualifies(EntityCreature& creature) const;
  void beginWith(eng::Collider& collider);
  bool accept(const EntityCreature& creature);
  bool concerns(uint32_t id) const;
  bool wantsStay() const;
  void leave(uint32_t id);
  void beginStay(const EntityCreature& creature);
  void endStayOf(uint32_t id);
  void onCreatureDead(uint32_t id);
  void onCreatureRevived(uint32_t id);
  void onCreatureGone(uint32_t id);
  void endWait();

  OrderedSet<uint32_t> inside_;        // those of the chosen kind
  OrderedSet<uint32_t> parkedInside_;  // dummies that will come back there, which is no entry
  uint32_t creatureId_ = 0;            // of the last one of the chosen kind
  uint32_t waitsFor_ = 0;              // whose stay the timer counts
};

// Starts its next actions whenever its condition (spaceConditions.h) is met.
class BHEntityCondTriggerAction : public ActionOf<EntityCondTriggerActionData> {
  CLASS(BHEntityCondTriggerAction, BHEntityBase);
  FIELD(0, Ref<SpaceConditionBase>, _condition);
  FIELD(0, int32_t, _currentTriggeredCount);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void OnExit() override;

  void CheckIsTarget(int32_t type, const std::string& targetIds);
  void CheckIsTarget2(int32_t type, uint32_t entityId, uint32_t monsterId);
  bool IsReachTriggeredCount() const;
  void TriggerOnce();
};

// Takes the player to another instance when he has stood in its box for a while. He may decline, and come again.
class BHEntityTransportAction : public ActionOf<EntityTransportActionData> {
  CLASS(BHEntityTransportAction, BHEntityBase);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
  void OnFinish() override;
  void triggerEnter(eng::Collider& other) override;
  void triggerLeave(eng::Collider& other) override;

  void CreateBoxCollider();
  bool CheckTriggerEntityType(eng::Collider* collider) const;
  bool IsOrBelongsToPlayer(EntityCreature* creature) const;
  void StartTimer();
  void DelTimer();
  void Transport();
};

// An unseen wall. It finishes at once, and stands until it is terminated.
class BHEntityCountercheckAction : public ActionOf<EntityCountercheckData> {
  CLASS(BHEntityCountercheckAction, BHEntityBase);
  FIELD(0, Handle<eng::Node>, obj);
  void OnEnter() override;
  void OnStart() override;
  void OnActive() override;
};
