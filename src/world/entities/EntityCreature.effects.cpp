/*
 * Gives a creature its voice, its place for background music and its battle spirit auras. Speech
 * picks a line and sends it to a bubble, a sound or both. Each aura method decides from the season
 * and the creature's flags whether an aura is due, looks up the effect and leaves the swap to
 * playAura. The ids of running auras stay in the creature's fields, where 0 means none.
 */
#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFx.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "combat/skills/SpellData.h"
#include "core/GameOfTheSeasonManager.h"
#include "engine/Sound.h"
#include "render/quality/DeviceSetting.h"
#include "sound/AudioManager.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/warSpiritHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

// ---- speech and sound

void EntityCreature::Speak(int32_t id, bool showSpeechValue, bool playSound) {
  SCRIPTED(Speak, id, showSpeechValue, playSound);
  // A result of -1 means there is nothing to say. GetRandomSpeechID returns just that at this
  // level, so a creature without lines of its own stays silent.
  if (const int32_t line = GetRandomSpeechID(id); line != -1) SpeakInSpeechValue(line, showSpeechValue, playSound);
}
void EntityCreature::SpeakInSpeechValue(int32_t speechValue, bool showSpeechValue, bool playSound) {
  SCRIPTED(SpeakInSpeechValue, speechValue, showSpeechValue, playSound);
  if (showSpeechValue) PlayBubble(speechValue);
  if (playSound) PlayVoice(speechValue);
}
int32_t EntityCreature::GetRandomSpeechID(int32_t id) {
  SCRIPTED(GetRandomSpeechID, id);
  return -1;
}
void EntityCreature::PlayBubble(int32_t speechValue) { SCRIPTED(PlayBubble, speechValue); }
void EntityCreature::PlayVoice(int32_t soundID) {
  SCRIPTED(PlayVoice, soundID);
  AudioManager::Instance()->sound->Play(soundID, false, nullptr);
}

void EntityCreature::RecordBGMSlot(Handle<eng::Node> bgmSlot) {
  SCRIPTED(RecordBGMSlot, bgmSlot);
  _bgmSlot = bgmSlot;
}
bool EntityCreature::HasBGMSlot() const {
  SCRIPTED(HasBGMSlot);
  return bool(_bgmSlot);
}
void EntityCreature::SetBMGSlot(Handle<eng::Node> target) {
  SCRIPTED(SetBMGSlot, target);
  // Without a target the slot goes to the creature's own model. If that is missing too, the slot
  // stays where it is.
  if (!_bgmSlot || (!target && !actor())) return;
  _bgmSlot->parent(target ? target.get() : &actor()->node(), false);
  // Reparenting keeps the local values, so they are zeroed to put the slot exactly on its new
  // parent.
  _bgmSlot->localPos({});
  _bgmSlot->localEuler({});
}
void EntityCreature::SetAudioListener(bool setActive) {
  SCRIPTED(SetAudioListener, setActive);
  if (const auto listener = actor() ? actor()->node().get<eng::SoundListener>() : nullptr) listener->enabled(setActive);
}

// ---- the auras of battle spirits, which only characters of a season have

static int32_t ofPlayersScript(const char* key) {
  const auto player = PlayerAvatar::Player();
  return player ? int32_t(player->scriptNumber(key)) : 0;
}

void EntityCreature::PlayBattleSpiritEffect(bool isEnterScene) {
  SCRIPTED(PlayBattleSpiritEffect, isEnterScene);
  // stopAura and playAura use the model unchecked, so this test must come first.
  if (!actor()) return;
  // Entering a scene shows the aura even if needShowSpiritFx is off, but never outside a season.
  if (!GameOfTheSeasonManager::IsInSeason() || !(needShowSpiritFx || isEnterScene))
    return stopAura(battleSpiritVisualFXID);
  const bool isClientFight = GameSceneManager::GetInstance()->IsUseClientSkill();
  // Where skills run on the client, the spirit comes from the player's own spell data instead of
  // this creature's spiritId.
  const int32_t spirit = isClientFight ? ofPlayer<SpellData>()->spirit : spiritId;
  playAura(battleSpiritVisualFXID, "battleSpiritVisualFXID", GameData::war_spirit_helper::GetShowFx(spirit));
}

void EntityCreature::PlayBattleSeasonSpiritEffect() {
  SCRIPTED(PlayBattleSeasonSpiritEffect);
  if (!actor()) return;
  if (!GameOfTheSeasonManager::IsInSeason() || !needShowSeasonSpiritFx) return stopAura(battleSeasonSpiritVisualFXID);
  const int32_t appearance = ofPlayersScript("war_spirit_appearance");
  // Without an appearance the effect id is 0, and playAura then only stops what was running.
  const int32_t effectId = appearance >= 1 ? GameData::war_spirit_appearance_helper::GetEffect(appearance) : 0;
  const auto aura = playAura(battleSeasonSpiritVisualFXID, "battleSeasonSpiritVisualFXID", effectId);
  if (const auto* avatar = cast<EntityAvatar>(this); aura && avatar)
    aura->localPosition({0, GameData::fashion_helper::GetHeight(int32_t(avatar->cloth_dress_id())) * 0.5f, 0});
}

// The id is reset as it is handed to Stop, so a repeated call does nothing.
void EntityCreature::stopAura(uint32_t& aura) {
  if (aura != 0) actor()->visualFxController->Stop(std::exchange(aura, 0));
}

// It takes the place of this creature's last one, and of the one that the player's scripts have played.
ACTVisualFx* EntityCreature::playAura(uint32_t& aura, const char* scriptsAura, int32_t effectId) {
  const Ref<ACTVisualFXController> effects = actor()->visualFxController;
  if (const int32_t other = ofPlayersScript(scriptsAura); other >= 1) effects->Stop(uint32_t(other));
  stopAura(aura);
  // Tested only after both stops, so an effect id of 0 still removes the old aura.
  if (effectId <= 0) return nullptr;
  aura = effects->Play2(effectId, -1, DeviceSetting::qualityType(), 1, true, 1);
  // The effect may not be live although an id was given out, so callers must expect null.
  const auto effect = ACTVisualFXManager::GetInstance()->live(aura);
  if (effect) effect->state(0);
  return effect;
}
