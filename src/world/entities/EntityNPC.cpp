/*
 * Looks for the player every so many frames and keeps two results: whether the player stands
 * within 3 metres, and whether the model is shown, within 20. Both come from isPlayerWithin(),
 * which is false without a player, so the model is then hidden unless it belongs to a drama.
 */
#include "world/entities/EntityNPC.h"

#include "actor/ACTActor.h"
#include "engine/random.h"
#include "world/entities/EntityConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityNPC)

EntityNPC::EntityNPC() { entityType = EntityConfig::ENTITY_TYPE_NPC; }

void EntityNPC::OnEnterWorld() { SCRIPTED(OnEnterWorld); }
void EntityNPC::RefreshLifeBarVisible() { SCRIPTED(RefreshLifeBarVisible); }
void EntityNPC::ResetScale() { SCRIPTED(ResetScale); }
int32_t EntityNPC::GetRandomSpeechID(int32_t id) {
  SCRIPTED(GetRandomSpeechID, id);
  return 0;
}

void EntityNPC::Update() {
  SCRIPTED(Update);
  EntityCreature::Update();
  // The count starts at 0, so the first update looks at once. A drawn 10 skips ten updates and
  // looks in the eleventh.
  if (_spaceTime-- >= 1) return;
  _spaceTime = eng::range(10, 25);
  CheckPlayerEnter();
  CheckPlayerCanSee();
}

bool EntityNPC::isPlayerWithin(float metres) const {
  const auto player = PlayerAvatar::Player();
  return player && (player->position() - position()).flat().length() < metres;
}
bool EntityNPC::IsNearbyPlayer() const {
  SCRIPTED(IsNearbyPlayer);
  return isPlayerWithin(3);
}
bool EntityNPC::CanSeeByPlayer() const {
  SCRIPTED(CanSeeByPlayer);
  return isPlayerWithin(20);
}

void EntityNPC::CheckPlayerEnter() {
  SCRIPTED(CheckPlayerEnter);
  _playerEnter = IsNearbyPlayer();
}
void EntityNPC::ResetPlayerEnterOnly() {
  SCRIPTED(ResetPlayerEnterOnly);
  // This can only raise the flag, whereas CheckPlayerEnter also lowers it.
  if (IsNearbyPlayer()) _playerEnter = true;
}
void EntityNPC::Ask() {
  SCRIPTED(Ask);
  _playerEnter = true;
}

void EntityNPC::CheckPlayerCanSee() {
  SCRIPTED(CheckPlayerCanSee);
  const bool isSeen = CanSeeByPlayer();
  if (isDramaEntity() || isSeen == actorVisible()) return;
  actorVisible(isSeen);
  if (actor()) actor()->node().active(isSeen);
}
