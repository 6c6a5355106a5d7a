#pragma once
#include "combat/skills/SkillData.h"

class ACTActor;
class ACTHandler;

// The events that a RoleSkill shows.
class RoleSkillData : public Object {
  CLASS(RoleSkillData, Object);
  FIELD(0, SkillData::Events, skillEvents, make<List<Ref<SkillEventData>>>());
  virtual void GetSkillData() = 0;  // fills them
};

// Shows a skill on a model that is no creature, such as those of the character scene. A subclass brings the data.
class RoleSkill : public Object {
  CLASS(RoleSkill, Object);
  FIELD(0, int32_t, vocation);
  FIELD(0, Ref<RoleSkillData>, skillData);

  RoleSkill(Handle<ACTActor> actor, int32_t vocation);
  ~RoleSkill() override;
  void CastSpell();  // what is left of an earlier show plays, too
  void Reset();
  virtual void GetSkillData();
  SkillData::Events GetSkillEvents() const;

 private:
  struct Ticker : Object {
    explicit Ticker(RoleSkill* show) : show(show) {}
    void tick();
    Handle<RoleSkill> show;
  };
  void Update();

  const Ref<ACTHandler> _actHandler;
  Handle<ACTActor> _actor;
  std::vector<Ref<SkillEventData>> _skillEventList;
  float _pastTime = 0;
  bool ticking_ = false;
};
