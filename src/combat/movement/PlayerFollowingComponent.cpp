/*
 * Puts the node at the model's position plus offset, on waking and again whenever late() runs;
 * without a player or a model it stays where it was.
 */
#include "combat/movement/PlayerFollowingComponent.h"

#include "actor/ACTActor.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(PlayerFollowingComponent)

void PlayerFollowingComponent::FollowPlayer() {
  SCRIPTED(FollowPlayer);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const Handle<ACTActor> model = player ? player->actor() : nullptr;
  if (!model) return;
  node().pos(model->position() + offset);
  if (needRotation) node().localEuler(model->rotation().euler());
}
