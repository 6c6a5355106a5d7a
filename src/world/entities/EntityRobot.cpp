/*
 * Runs a robot with its own helpers for skills, energy and, if can_relive is set, revival. They
 * are made on entering the world and released on leaving it; the energy and revival helpers are
 * driven by updates that they register themselves. A robot that leaves the player's surroundings
 * is destroyed after a delay, unless it comes back first.
 */
#include "world/entities/EntityRobot.h"

#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "core/fight_attri_config.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/system/client_scene_param_helper.h"
#include "world/ai/aiKinds.h"
#include "world/player/LearnedSkillManager.h"

DESCRIBE(EntityRobot, EnergyManager, EntityReliveManager)

EntityRobot::EntityRobot() = default;
EntityRobot::~EntityRobot() = default;

void EntityRobot::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  EntityAvatar::OnEnterWorld();
  moveBy(AccordingMode::AccordingActor);
  if (can_relive) _entityReliveManager = make<EntityReliveManager>(this);
  _learnedSkillManager = make<LearnedSkillManager>(this);
  _energyManager = make<EnergyManager>(this);
}

void EntityRobot::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  // A removal that is still pending must not fire for a robot that has already left.
  CancleRemoveEntity();
  if (_entityReliveManager) std::exchange(_entityReliveManager, nullptr)->Release();
  if (_learnedSkillManager) std::exchange(_learnedSkillManager, nullptr)->Release();
  if (_energyManager) std::exchange(_energyManager, nullptr)->Release();
  EntityAvatar::OnLeaveWorld();
}

void EntityRobot::OnDeath() {
  SCRIPTED(OnDeath);
  if (!can_relive) return;
  if (_entityReliveManager) _entityReliveManager->OnDeath();
  skillManager->BreakCurSkill();
  EntityAvatar::OnDeath();
}

void EntityRobot::ChangeAI() {
  SCRIPTED(ChangeAI);
  dropAI();
  // Only a negative aiID leaves it without an AI; 0 is handed to the tree as well.
  if (aiID() < 0) return;
  entityAI = make<EntityRobotAI>(this);
  entityAI->SetBehaviorTree(aiID());
}

void EntityRobot::LeavePlayerAvatarAOI(bool value) {
  SCRIPTED(LeavePlayerAvatarAOI, value);
  if (!value) return CancleRemoveEntity();
  // A repeated true doesn't restart the delay, which runs from the first one.
  if (removalTimer_ != 0) return;
  removalTimer_ = TimerHeap::AddTimer(GameData::client_scene_param_helper::LeaveAoiTime(), 0,
                                      bind(this, &EntityRobot::RemoveEntity));
}
void EntityRobot::CancleRemoveEntity() {
  SCRIPTED(CancleRemoveEntity);
  // The handle goes back to 0, which is what lets LeavePlayerAvatarAOI start a new timer.
  TimerHeap::DelTimer(std::exchange(removalTimer_, 0));
}
void EntityRobot::RemoveEntity() {
  SCRIPTED(RemoveEntity);
  CancleRemoveEntity();
  TessikWorld::DestroyEntity(id);
}

// ---- its energy

EnergyManager::EnergyManager(EntityRobot* owner) : _owner(owner), _startTimeStamp(eng::realTimeD()) {}
void EnergyManager::made() {
  TessikWorld::RegisterUpdate<EnergyManagerUpdateDelegate>("EnergyManager.Update", bind(this, &EnergyManager::Update));
}

void EnergyManager::Update() {
  SCRIPTED(Update);
  const auto passed = float(eng::realTimeD() - _startTimeStamp);
  if (passed < 0.1f) return;
  // The time moves on even when the energy is full, so that a long spell at the maximum isn't paid
  // out at once after the first use.
  _startTimeStamp = eng::realTimeD();
  if (_owner->cur_ep >= _owner->max_ep) return;
  // The rate is a share of the maximum per second: 0.5 s at 0.02 with a maximum of 1000 gains 10,
  // so 100 becomes 110. The sum is capped at the maximum and cut to a whole number.
  const double gain = passed * _owner->GetAttribute(fight_attri_config::ep_recover_rate) * _owner->max_ep;
  TessikWorld::SynEntityAttr(_owner.get(), "cur_ep", trunc32(std::min<double>(_owner->max_ep, gain + _owner->cur_ep)));
}

void EnergyManager::Release() {
  SCRIPTED(Release);
  // Update uses _owner without a check, so it is unregistered before the owner is let go.
  TessikWorld::UnregisterUpdate("EnergyManager.Update", bind(this, &EnergyManager::Update));
  _owner = nullptr;
}

// ---- its revival

EntityReliveManager::EntityReliveManager(EntityRobot* owner) { _owner = owner; }
void EntityReliveManager::made() {
  TessikWorld::RegisterUpdate<EntityReliveManagerUpdateDelegate>("EntityReliveManager.Update",
                                                                 bind(this, &EntityReliveManager::Update));
}
void EntityReliveManager::OnDeath() {
  SCRIPTED(OnDeath);
  // Starts the wait that Update checks; another death during it starts it over.
  _deathStartTimeStamp = eng::realTimeD();
}

void EntityReliveManager::Update() {
  SCRIPTED(Update);
  if (!_deathStartTimeStamp || eng::realTimeD() - *_deathStartTimeStamp < DEATH_WAITING_TIME) return;
  // Cleared before Relive, so that one death leads to one call.
  _deathStartTimeStamp.reset();
  Relive();
}

void EntityReliveManager::Relive() { SCRIPTED(Relive); }
void EntityReliveManager::Release() {
  SCRIPTED(Release);
  TessikWorld::UnregisterUpdate("EntityReliveManager.Update", bind(this, &EntityReliveManager::Update));
  _owner = nullptr;
}
