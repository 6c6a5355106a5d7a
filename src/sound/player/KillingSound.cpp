/*
 * Plays a sound and a voice for each kill and counts the kills since the player last died. The
 * count is static, so it outlives a single instance and all instances share it.
 */
#include "sound/player/KillingSound.h"

#include "events/EntityEvents.h"
#include "events/PlayerEvents.h"
#include "kernel/Method.h"
#include "tables/combat/role_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(KillingSound)

void KillingSound::ResetKillNum() {
  SCRIPTED_STATIC(KillingSound, ResetKillNum);
  kill_num = 0;
}

void KillingSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(PlayerEvents::ON_KILLING_AVATAR, bind(this, &KillingSound::OnKillingAvatar));
  listeners_.listen(PlayerEvents::ON_BE_KILLED, bind(this, &KillingSound::OnBeKilled));
  listeners_.listen(EntityEvents::ON_DEATH, bind(this, &KillingSound::OnEntityDeath));
}

void KillingSound::OnKillingAvatar() {
  SCRIPTED(OnKillingAvatar);
  using GameData::role_helper;
  play(PlayerSoundDefine::KILLING);
  kill_num++;
  const int32_t vocation = PlayerAvatar::Player()->vocation;
  // The count already includes this kill: kills 1 to 3 get an ordinary voice, the fourth and later
  // ones the multi-kill voice.
  play(kill_num <= 3 ? role_helper::GetRandomKillVoice(vocation) : role_helper::GetRandomMultiKillVoice(vocation));
}

void KillingSound::OnBeKilled(uint32_t killerId) {
  SCRIPTED(OnBeKilled, killerId);
  ResetKillNum();
}

void KillingSound::OnEntityDeath(uint32_t entityId) {
  SCRIPTED(OnEntityDeath, entityId);
  // The event tells of any entity's death, so only the player's own id ends the row.
  if (const auto player = PlayerAvatar::Player(); player && player->id == entityId) ResetKillNum();
}
