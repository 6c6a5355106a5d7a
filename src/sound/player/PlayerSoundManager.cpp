/*
 * Owns the player's sounds and passes Start, Update and Release on to each of them in the order of
 * the set. The steps are virtual, so every kind's own version runs.
 */
#include "sound/player/PlayerSoundManager.h"

#include "actor/ACTActor.h"
#include "kernel/Method.h"
#include "sound/player/KillingSound.h"
#include "sound/player/situationSounds.h"
#include "sound/player/WalkingSound.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(PlayerSoundManager)

PlayerSoundManager::PlayerSoundManager(PlayerAvatar* owner) : _owner(owner) {
  _soundSet = make<List<Ref<PlayerSound>>>(std::vector<Ref<PlayerSound>>{
      make<WalkingSound>(), make<ReliveSound>(), make<LevelUpSound>(), make<DropItemSound>(), make<KillingSound>(),
      make<SkillInCDNoticeSound>(), make<NotEnoughEnergyNoticeSound>(), make<DeathSound>()});
}

// By place, because a script that hears of it may change the set.
void PlayerSoundManager::tellAll(void (PlayerSound::*step)()) {
  // This reference keeps the set alive to the end of the loop, even if a step leads to Release(),
  // which drops _soundSet. After a release there is no set and nothing happens.
  const auto sounds = _soundSet;
  if (!sounds) return;
  for (int32_t i = 0; i < int32_t(sounds->size()); i++) (*(*sounds)[i].*step)();
}

void PlayerSoundManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  tellAll(&PlayerSound::Start);
}

void PlayerSoundManager::Update() {
  SCRIPTED(Update);
  tellAll(&PlayerSound::Update);
}

void PlayerSoundManager::Release() {
  SCRIPTED(Release);
  // The sounds must give back their listeners before the set is let go.
  tellAll(&PlayerSound::Release);
  _soundSet = nullptr;
  _owner = nullptr;
}

bool PlayerSoundManager::IsRiding() const {
  SCRIPTED(IsRiding);
  return _owner && _owner->actor() && _owner->actor()->isRiding();
}
