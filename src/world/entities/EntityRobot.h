#pragma once
#include "world/entities/EntityAvatar.h"

class EntityRobot;
class LearnedSkillManager;

// Gives a robot its energy back, little by little.
class EnergyManager : public Object {
  CLASS(EnergyManager, Object);
  explicit EnergyManager(EntityRobot* owner);
  void made() override;
  void Update();
  void Release();

 private:
  Handle<EntityRobot> _owner;
  double _startTimeStamp;  // of the last step
};

// Waits after a robot's death, and then has the scripts revive it.
class EntityReliveManager : public Object {
  CLASS(EntityReliveManager, Object);
  CONSTANT(float, DEATH_WAITING_TIME, 5.0f);
  FIELD(0, Handle<EntityRobot>, _owner);
  explicit EntityReliveManager(EntityRobot* owner);
  void made() override;
  void OnDeath();
  void Update();
  void Relive();
  void Release();

 private:
  std::optional<double> _deathStartTimeStamp;
};

// A player's character that an AI of this client plays.
class EntityRobot : public EntityAvatar {
  CLASS(EntityRobot, EntityAvatar);
  FIELD(0, uint16_t, province);
  FIELD(0, bool, can_relive, true);  // false: it doesn't die either

  EntityRobot();
  ~EntityRobot() override;
  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void OnDeath() override;
  void ChangeAI() override;

  void LeavePlayerAvatarAOI(bool value);  // true: it goes after a while, unless it comes back
  void CancleRemoveEntity();
  void RemoveEntity();

 private:
  Ref<EntityReliveManager> _entityReliveManager;
  Ref<LearnedSkillManager> _learnedSkillManager;
  Ref<EnergyManager> _energyManager;
  uint32_t removalTimer_ = 0;
};
