/*
 * Switches a tower's three coloured marks so that the chosen one shows and the others don't. The
 * three public change methods differ in the mark they pass to changeStatus, which lets the call
 * through to showOnly if it is meant for this entity and the tower is an enemy in a combat scene.
 */
#include "actor/ActorTowerStatusHandler.h"

#include "actor/IACTActorOwner.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/targeting/TargetFilter.h"
#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(ActorTowerStatusHandler)

void ActorTowerStatusHandler::OnEnable() {
  SCRIPTED(OnEnable);
  AddEventListener();
}

void ActorTowerStatusHandler::OnDisable() {
  SCRIPTED(OnDisable);
  // Null matches none of the marks that are set, so this hides them all.
  showOnly(nullptr);
  RemoveEventListener();
}

void ActorTowerStatusHandler::AddEventListener() { SCRIPTED(AddEventListener); }

void ActorTowerStatusHandler::RemoveEventListener() { SCRIPTED(RemoveEventListener); }

void ActorTowerStatusHandler::ChangeTowerStatusToGreen(uint32_t eid) {
  SCRIPTED(ChangeTowerStatusToGreen, eid);
  changeStatus(eid, GoTowerGreen);
}

void ActorTowerStatusHandler::ChangeTowerStatusToRed(uint32_t eid) {
  SCRIPTED(ChangeTowerStatusToRed, eid);
  changeStatus(eid, GoTowerRed);
}

void ActorTowerStatusHandler::ChangeTowerStatusToYellow(uint32_t eid) {
  SCRIPTED(ChangeTowerStatusToYellow, eid);
  changeStatus(eid, GoTowerYellow);
}

void ActorTowerStatusHandler::changeStatus(uint32_t eid, Handle<eng::Node> mark) {
  // The marks come from outside, so nothing is switched until all three are there. A refused call
  // leaves the present mark as it is.
  if (CheckIsEenmy() && eid == EntityId && GoTowerGreen && GoTowerRed && GoTowerYellow) showOnly(mark);
}

void ActorTowerStatusHandler::showOnly(Handle<eng::Node> shown) {
  for (const auto& mark : {GoTowerGreen, GoTowerRed, GoTowerYellow})
    if (mark) mark->active(mark == shown);
}

bool ActorTowerStatusHandler::CheckIsEenmy() const {
  SCRIPTED(CheckIsEenmy);
  const auto tower = CombatSystemTools::GetCreatureByID(EntityId);
  const auto* kind = cast<IACTActorOwner>(tower.get());
  // The null test comes first, so kind is used only for a creature that implements IACTActorOwner.
  return kind && kind->IsMonster() && TargetFilter::IsEnemy(PlayerAvatar::Player(), tower) &&
         GameSceneManager::GetInstance()->inCombatScene();
}
