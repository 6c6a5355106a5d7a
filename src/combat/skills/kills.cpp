/*
 * Carries out what a death means on this client. kill notes the killer, announces the death, sets
 * the death state, counts fights between avatars, reports slain monsters and finally destroys
 * robots that cannot relive. announceKill also serves alone, for deaths that the server decides.
 */
#include "combat/skills/kills.h"

#include "combat/buffs/StateManager.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/PlayerEvents.h"
#include "events/SpaceActionEvents.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityRobot.h"
#include "world/player/KillingActionManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/space/InstanceDefine.h"

void announceKill(const Ref<EntityCreature>& killer, EntityCreature& target) {
  // The player's own death is told even without a killer, with 0 as the id. What follows needs an
  // avatar or the player's pet as killer, so a monster's kill stops at the next line.
  if (target.IsPlayerAvatar()) EventDispatcher::TriggerEvent(PlayerEvents::ON_BE_KILLED, killer ? killer->id : 0u);
  if (!killer || !(killer->IsEntityAvatar() || killer->IsPlayerAvatarPet())) return;
  target.BeKilledByAvatar(killer->id);
  EventDispatcher::TriggerEvent(EntityEvents::BE_KILLED_BY_PLAYER_AVATAR_OR_PLAYER_AVATAR_PET, target.id);
}

// Counts only fights between avatars in which the player is one side; two other avatars, or a
// pet's kill, change nothing.
static void countKill(EntityCreature& killer, const EntityCreature& target, uint32_t targetId) {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (target.IsPlayerAvatar() && killer.IsEntityAvatar()) {
    player->killingActionManager->BeKilledByAvatar(killer.id);
  } else if (target.IsEntityAvatar() && killer.IsPlayerAvatar()) {
    player->killingActionManager->KillAvatar(targetId);
    EventDispatcher::TriggerEvent(PlayerEvents::ON_KILLING_AVATAR);
  }
}

void kill(const Ref<EntityCreature>& killer, EntityCreature& target) {
  auto* dummy = cast<EntityDummy>(&target);
  const std::string monster = dummy ? dummy->monster_id_str : "";  // its death may take it out of the world
  const uint32_t targetId = target.id;
  // Written before the death state is set, so that it can be read while the death is handled.
  if (dummy && killer) dummy->killer_id = killer->id;
  announceKill(killer, target);
  target.stateManager->SetState(state_config::AVATAR_STATE_DEATH, true, true, false);
  if (killer) {
    if (dummy) dummy->BeKilledBy(killer.get());
    countKill(*killer, target, targetId);
    if (dummy && (killer->IsPlayerAvatar() || killer->IsPlayerAvatarPet()))
      EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, InstanceDefine::COND_TYPE_KILL_MONSTER,
                                    monster);
  }
  // Comes last because it takes the target out of the world. A robot that can relive stays.
  if (const auto* robot = cast<EntityRobot>(&target); robot && !robot->can_relive)
    TessikWorld::DestroyEntity(robot->id);
}
