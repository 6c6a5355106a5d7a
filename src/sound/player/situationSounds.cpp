/*
 * Holds the sounds for single situations: death, revival, level-up, picked-up items, low health
 * and skills that cannot be used yet. Most of them play straight from an event, but some keep
 * state between events, such as a flag for a death or the id of a running loop. Item sounds are
 * only counted by the events and played from Update(). The two skill reminders share takeReminder,
 * which decides by day and by chance what is heard.
 */
#include "sound/player/situationSounds.h"

#include "core/random/TessikMathUtils.h"
#include "engine/time.h"
#include "events/DropItemEvents.h"
#include "events/PlayerEvents.h"
#include "events/SceneEvents.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "tables/combat/role_helper.h"
#include "tables/instance/ChapterType.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(DeathSound, ReliveSound, LevelUpSound, DropItemSound, NearingDeathSound, SkillInCDNoticeSound,
         NotEnoughEnergyNoticeSound)

void DeathSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(PlayerEvents::ON_DEATH, bind(this, &DeathSound::OnDeath));
}

void DeathSound::OnDeath() {
  SCRIPTED(OnDeath);
  play(GameData::role_helper::GetRandomDieVoice(PlayerAvatar::Player()->vocation));
}

void ReliveSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(PlayerEvents::ON_DEATH, bind(this, &ReliveSound::OnDeath));
  listeners_.listen(PlayerEvents::ON_RELIVE, bind(this, &ReliveSound::OnRelive));
  listeners_.listen(SceneEvents::LEAVE_SCENE, bind(this, &ReliveSound::OnLeaveScene));
}

void ReliveSound::OnDeath() {
  SCRIPTED(OnDeath);
  _dieFlag = true;
}

void ReliveSound::OnRelive() {
  SCRIPTED(OnRelive);
  // Taking the flag back allows one sound per death, and a revival without a death before it stays
  // silent.
  if (std::exchange(_dieFlag, false)) play(PlayerSoundDefine::RELIVE);
}

void ReliveSound::OnLeaveScene(int32_t mapId) {
  SCRIPTED(OnLeaveScene, mapId);
  // A revival that follows a change of scene makes no sound.
  _dieFlag = false;
}

void LevelUpSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  // The level is noted before the watch begins, so that the first notice can be compared with it.
  _level = PlayerAvatar::Player()->level();
  listeners_.watch(*PlayerAvatar::Player(), "level", bind(this, &LevelUpSound::OnLevelChange));
}

void LevelUpSound::OnLevelChange() {
  SCRIPTED(OnLevelChange);
  const auto player = PlayerAvatar::Player();
  const uint16_t before = std::exchange(_level, player->level());
  // The first notice may only repeat the level known from the start. With 12 noted, a first notice
  // of 12 is silent, while 13 plays. Later notices skip this comparison.
  const bool isLevelOfLogin = std::exchange(isFirstNotice_, false) && before == _level;
  // A level of 0 before the change means that none was known yet, so going from 0 to 12 is no
  // level-up.
  if (before == 0 || isLevelOfLogin || !RandomPlaySound(_level)) return;
  play(GameData::role_helper::GetRandomLevelUpVoice(player->vocation));
}

bool LevelUpSound::RandomPlaySound(int32_t level) {
  SCRIPTED(RandomPlaySound, level);
  return true;
}

void DropItemSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(DropItemEvents::START_PICK_UP, bind(this, &DropItemSound::OnStartPickUp));
  listeners_.listen(DropItemEvents::END_PICK_UP, bind(this, &DropItemSound::OnEndPickUp));
}

void DropItemSound::OnStartPickUp() {
  SCRIPTED(OnStartPickUp);
  // Counted here and played by Update(), one per frame, so three items picked up together sound in
  // three successive frames and not all at once.
  _startPickUpCount++;
}

void DropItemSound::OnEndPickUp() {
  SCRIPTED(OnEndPickUp);
  _endPickUpCount++;
}

void DropItemSound::Update() {
  SCRIPTED(Update);
  if (_startPickUpCount > 0) {
    _startPickUpCount--;
    play(PlayerSoundDefine::DROP_ITEM_FLYING);
  }
  if (_endPickUpCount > 0) {
    _endPickUpCount--;
    play(PlayerSoundDefine::DROP_ITEM_FLYING_END);
  }
}

void NearingDeathSound::Start() {
  SCRIPTED(Start);
  // The player is already in a scene, so the switch is set for it by hand; later scenes come
  // through the event. It happens before the listening starts, so a change of health finds the
  // switch ready.
  OnEnterScene(GameSceneManager::GetInstance()->curMapID());
  PlayerSound::Start();
}

void NearingDeathSound::Release() {
  SCRIPTED(Release);
  // The sound loops and would go on after the listeners are gone.
  stopLoop();
  PlayerSound::Release();
}

void NearingDeathSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(SceneEvents::ENTER_SCENE, bind(this, &NearingDeathSound::OnEnterScene));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_MissionEnd, bind(this, &NearingDeathSound::OnMissionEnd));
  listeners_.watch(*PlayerAvatar::Player(), "cur_hp", bind(this, &NearingDeathSound::OnHpChange));
}

void NearingDeathSound::OnEnterScene(int32_t mapId) {
  SCRIPTED(OnEnterScene, mapId);
  _nearDeathSoundSwitch = !GameSceneManager::GetInstance()->IsInCity();
  stopLoop();
}

void NearingDeathSound::OnHpChange() {
  SCRIPTED(OnHpChange);
  if (!_nearDeathSoundSwitch) return;
  const auto player = PlayerAvatar::Player();
  // A maximum of 0 gives the ratio 0, which avoids the division and counts as no warning.
  const float ratio = player->max_hp > 0 ? float(player->cur_hp) / float(player->max_hp) : 0;
  // The loop belongs to a living player with at most 30 percent: 25 of 100 keeps it on, while 40
  // of 100 or 0 ends it.
  if (ratio <= 0 || ratio > 0.3f) return stopLoop();
  // Health may change many times in this range, so the flag keeps a second loop from starting,
  // whose id would overwrite the one needed to stop the first.
  if (!std::exchange(_isPlayingNearDeathSound, true)) _nearDeathSoundID = play(PlayerSoundDefine::NEAR_DEATH, true);
}

void NearingDeathSound::OnMissionEnd() {
  SCRIPTED(OnMissionEnd);
  stopLoop();
  // Changes of health after the mission must not start the loop again; entering the next scene
  // decides anew.
  _nearDeathSoundSwitch = false;
}

void NearingDeathSound::stopLoop() {
  if (std::exchange(_isPlayingNearDeathSound, false)) AudioManager::Instance()->sound->Stop(_nearDeathSoundID);
}

// The sound that a reminder plays now, or 0. The cache slot keeps the day of its last first sound.
static int32_t takeReminder(int32_t slot, int32_t (*first)(), int32_t (*perThousand)(), int32_t (*another)()) {
  // The guide chapter returns before the cache is touched, so it does not use up the first sound
  // of the day.
  if (GameSceneManager::GetInstance()->chapterType() == GameData::ChapterType::Guide) return 0;
  const int32_t today = eng::localNow().dayOfYear();
  const auto days = LocalCache::Read<List<std::string>>(slot);
  // An empty slot or a text that is no number counts as another day. On day 45 a slot holding "44"
  // is overwritten with "45" and the first sound plays; the next notice that day finds "45" and is
  // left to chance.
  if (days && days->size() > 0 && tryParse<int32_t>((*days)[0]) == today)
    return TessikMathUtils::Random(0, 1000) <= perThousand() ? another() : 0;
  LocalCache::Write(slot, make<List<std::string>>(std::vector{toText(today)}), CacheLevel::Permanent);
  return first();
}

void SkillInCDNoticeSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(PlayerEvents::ON_USE_SKILL_IN_CD_NOTICE, bind(this, &SkillInCDNoticeSound::OnNotice));
}

void SkillInCDNoticeSound::OnNotice() {
  SCRIPTED(OnNotice);
  using Params = GameData::global_params_helper;
  // Each reminder has its own slot, so hearing one first sound does not use up the other's.
  play(takeReminder(LocalName::SkillInCDNoticeSound, Params::GetInCDFirstSound, Params::GetInCDSoundRate,
                    Params::GetInCDRandomSound));
}

void NotEnoughEnergyNoticeSound::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  listeners_.listen(PlayerEvents::ON_USE_SKILL_NOT_ENOUGH_ENERGY_NOTICE,
                    bind(this, &NotEnoughEnergyNoticeSound::OnNotice));
}

void NotEnoughEnergyNoticeSound::OnNotice() {
  SCRIPTED(OnNotice);
  using Params = GameData::global_params_helper;
  play(takeReminder(LocalName::NotEnoughEnergyNoticeSound, Params::GetNotEnoughEnergyFirstSound,
                    Params::GetNotEnoughEnergySoundRate, Params::GetNotEnoughEnergyRandomSound));
}
