/*
 * Decides who leads the puppet once its model has loaded: with a positive ai_id its model follows
 * the entity, otherwise it becomes a follower and may run a behaviour tree here until it dies.
 */
#include "world/entities/EntityPuppet.h"

#include "combat/movement/MoveManager.h"
#include "world/ai/aiKinds.h"
#include "world/entities/EntityConfig.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(EntityPuppet)

EntityPuppet::EntityPuppet() { entityType = EntityConfig::ENTITY_TYPE_PUPPET; }

void EntityPuppet::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  EntityAvatar::OnEnterWorld();
  moveBy(AccordingMode::AccordingActor);
}

void EntityPuppet::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  EntityAvatar::OnActorLoaded();
  if (actor() && GameSceneManager::GetInstance()->inCombatScene()) RefreshLifeBarVisible();
  InitAI();
}

void EntityPuppet::InitAI() {
  SCRIPTED(InitAI);
  dropAI();
  if (ai_id > 0) return moveBy(AccordingMode::AccordingEntity);
  EnterFollower();
  // A puppet can be dead already when its model loads, and then gets no tree.
  if (aiID() <= 0 || IsDeath()) return;
  entityAI = make<EntityPuppetAI>(this);
  entityAI->SetBehaviorTree(aiID());
}

void EntityPuppet::OnDeath() {
  SCRIPTED(OnDeath);
  EntityAvatar::OnDeath();
  dropAI();
}
