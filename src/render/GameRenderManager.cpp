/*
 * Carries display settings into the scene and decides which other players are drawn. Setting
 * events, and made() at the start, go through OnSettingChange(), while enter and leave calls keep
 * _avatarList up to date. The shown marks in that list are decided first, and showAsMarked() then
 * passes them on to the avatars. Free room goes by arrival when the limit changes, by list order
 * when someone leaves, and by SortFunction() when a newcomer finds no room.
 */
#include "render/GameRenderManager.h"

#include "actor/ACTSystemDriver.h"
#include "core/Singleton.h"
#include "events/EventDispatcher.h"
#include "events/SceneEvents.h"
#include "events/SettingEvents.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "net/TessikWorld.h"
#include "ui/hud/numbers/DamageManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/entities/RideManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(GameRenderManager)

static int32_t settingOf(int32_t type) { return ofPlayer<SettingData>()->GetSettingValue(type); }
// Guards the table index in applyQuality(): kDamageNumbers has entries for 1 to 3 only, so 0 or 4
// would read outside it.
static bool isKnownQuality(int32_t quality) { return quality >= 1 && quality <= 3; }

GameRenderManager* GameRenderManager::GetInstance() { return Singleton<GameRenderManager>::Instance(); }

void GameRenderManager::made() {
  // Applies the stored values once, since the listener below only hears of later changes. Silent
  // needs no turn of its own, because the Sound case reads it too.
  for (int32_t type : {SettingType::RenderQuality, SettingType::PlayerCount, SettingType::Sound, SettingType::Monster})
    OnSettingChange(type);
  EventDispatcher::AddEventListener(SettingEvents::UPDATE_SYSTEM_SETTING,
                                    bind(this, &GameRenderManager::OnSettingChange));
  // A newly loaded scene brings its own detail nodes, so the current quality has to be applied to
  // them again.
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &GameRenderManager::switchDetails));
  SCRIPTED_MADE();
}

void GameRenderManager::OnSettingChange(int32_t settingType) {
  SCRIPTED(OnSettingChange, settingType);
  if (settingType == SettingType::RenderQuality) applyQuality(settingOf(settingType));
  if (settingType == SettingType::PlayerCount) applyLimit(settingOf(settingType));
  if (settingType == SettingType::Monster) applyMonsters(settingOf(settingType) == SettingData::UNSHIELD);
  // May be null, and then the volume is left alone. Sound and Silent share one calculation because
  // either can change the result: Sound at 60 gives 0.6, but 0 while Silent is SHIELD.
  ACTSystemDriver* actors = ACTSystemDriver::GetInstance();
  if (actors && (settingType == SettingType::Sound || settingType == SettingType::Silent))
    actors->soundVolume =
        settingOf(SettingType::Silent) == SettingData::SHIELD ? 0 : float(settingOf(SettingType::Sound)) / 100;
}

void GameRenderManager::applyQuality(int32_t quality) {
  constexpr int32_t kDamageNumbers[] = {30, 40, 50};
  // Stored before the check, because switchDetails() reads it. An unknown quality is therefore
  // kept as well, but changes nothing in the scene.
  curRenderQuality = quality;
  if (!isKnownQuality(quality)) return;
  DamageManager::Instance()->maxCount = kDamageNumbers[quality - 1];
  switchDetails();
  EventDispatcher::TriggerEvent(SettingEvents::UPDATE_RENDER_QUALITY_SETTING, quality);
}

void GameRenderManager::switchDetails(int32_t) {
  // Details appear from their own quality upwards: at 2, the Level_M and Level_L nodes are active
  // and Level_H is not.
  constexpr std::pair<const char*, int32_t> kShownFrom[] = {{"/Level_H", 3}, {"/Level_M", 2}, {"/Level_L", 1}};
  if (!isKnownQuality(curRenderQuality)) return;
  // Empty handles and missing nodes are passed over, so a scene need not have every group or
  // level.
  for (const Handle<eng::Node>& root : GameSceneManager::GetInstance()->sceneGameObjects())
    for (const std::string group : {"Anim", "BlockTransparent", "Mesh", "FX"})
      for (auto [level, quality] : kShownFrom)
        if (eng::Node* details = root ? root->find(group + level) : nullptr)
          details->active(curRenderQuality >= quality);
}

// Pets are shown and hidden with their masters.
void GameRenderManager::applyMonsters(bool visible) {
  // Remembered for monsters that come later, which OnMonsterEnterWorld() sets to the same state.
  _monsterActorVisible = visible;
  const auto monsters = TessikWorld::MonsterEntities();
  for (const auto& entry : *monsters)
    if (const auto monster = cast<EntityMonsterBase>(entry.value); monster && !monster->IsPet())
      monster->actorVisible(visible);
}

void GameRenderManager::OnMonsterEnterWorld(EntityMonsterBase* monster) {
  SCRIPTED(OnMonsterEnterWorld, monster);
  if (monster->canBeHiddenInCamera && !monster->IsPet()) monster->actorVisible(_monsterActorVisible);
}

// Those who came first are the first to be shown or hidden.
void GameRenderManager::applyLimit(int32_t limit) {
  _showAvatarMaxCount = limit;
  std::vector<OtherPlayer*> byArrival;
  // Pointers let the marks be set in arrival order while the list keeps its ranked order. They
  // hold only as long as nothing is added to or removed from the list.
  for (OtherPlayer& other : _avatarList) byArrival.push_back(&other);
  std::ranges::sort(byArrival, {}, &OtherPlayer::arrival);
  // A mark changes only while the count is off the limit. With A, B and C shown and a limit of 1,
  // A and B are hidden and C stays; raising the limit to 2 shows A again.
  for (OtherPlayer* other : byArrival)
    if (const int32_t count = shownCount(); count != limit) other->shown = count < limit;
  showAsMarked();
}

int32_t GameRenderManager::shownCount() const {
  return int32_t(std::ranges::count(_avatarList, true, &OtherPlayer::shown));
}

void GameRenderManager::showAsMarked() {
  // Going by index and copying the entry means no reference into the list is held while
  // actorVisible() runs.
  for (size_t i = 0; i < _avatarList.size(); i++)
    if (const OtherPlayer other = _avatarList[i]; other.avatar) other.avatar->actorVisible(other.shown);
}

// Matches by id, not by object, and drops entries whose avatar is gone in the same pass.
void GameRenderManager::forget(const EntityAvatar& avatar) {
  std::erase_if(_avatarList, [&](const OtherPlayer& other) { return !other.avatar || other.avatar->id == avatar.id; });
}

void GameRenderManager::OnAvatarEnterWorld(EntityAvatar* avatar) {
  SCRIPTED(OnAvatarEnterWorld, avatar);
  // Neither the player's own avatar nor one that can't be hidden enters the list, so they take up
  // no room under the limit.
  if (avatar->IsPlayerAvatar() || !avatar->canBeHiddenInCamera) return;
  // Must come before shownCount(): an old entry of the same avatar would still count as shown, and
  // would then stand in the list twice.
  forget(*avatar);
  // With room left the newcomer is simply shown. At the limit everyone is ranked anew, so a
  // newcomer with more hit points can take the place of somebody shown.
  const bool hasRoom = shownCount() < _showAvatarMaxCount;
  _avatarList.push_back({avatar, ++arrivals_, hasRoom});
  if (hasRoom)
    avatar->actorVisible(true);
  else
    ReShowAvatar();
}

void GameRenderManager::OnAvatarLeaveWorld(EntityAvatar* avatar) {
  SCRIPTED(OnAvatarLeaveWorld, avatar);
  forget(*avatar);
  // The room is filled in list order, which favours the best of the last ranking. With a limit of
  // 3 and 2 still shown, only the first hidden entry is marked; zero or negative room marks
  // nobody.
  int32_t room = _showAvatarMaxCount - shownCount();
  for (OtherPlayer& other : _avatarList)
    if (!other.shown && room-- > 0) other.shown = true;
  showAsMarked();
}

void GameRenderManager::ReShowAvatar() {
  SCRIPTED(ReShowAvatar);
  auto ranked = _avatarList;  // a script may be the one who compares
  // The comparison dereferences both avatars, so empty handles have to go before the sort.
  std::erase_if(ranked, [](const OtherPlayer& other) { return !other.avatar; });
  sortStable(ranked, [&](const OtherPlayer& a, const OtherPlayer& b) { return SortFunction(&*a.avatar, &*b.avatar); });
  // Only the rank counts, not who was shown before: with a limit of 2, places 0 and 1 are shown
  // and the others hidden.
  for (size_t i = 0; i < ranked.size(); i++) ranked[i].shown = int32_t(i) < _showAvatarMaxCount;
  _avatarList = std::move(ranked);
  showAsMarked();
}

// A negative result puts a first, so the higher max_hp leads, and equal values give 0. Comparing
// instead of subtracting rules out overflow.
int32_t GameRenderManager::SortFunction(EntityAvatar* a, EntityAvatar* b) const {
  SCRIPTED(SortFunction, a, b);
  return a->max_hp > b->max_hp ? -1 : a->max_hp < b->max_hp ? 1 : 0;
}

int32_t GameRenderManager::GetShowAvatarMaxCount() const {
  SCRIPTED(GetShowAvatarMaxCount);
  return _showAvatarMaxCount;
}

bool GameRenderManager::playerAvatarPetVisible() const {
  GETTER(playerAvatarPetVisible);
  return _playerAvatarPetVisible;
}

// Only stores the flag; unlike the ride's setter below, it touches no actor and sends no request.
void GameRenderManager::SetPlayerAvatarPetVisible(bool visible) {
  SCRIPTED(SetPlayerAvatarPetVisible, visible);
  _playerAvatarPetVisible = visible;
}

bool GameRenderManager::playerRideVisible() const {
  GETTER(playerRideVisible);
  return _playerRideVisible;
}

// The requests tell the server whether the ride is hidden.
void GameRenderManager::SetPlayerRideVisible(bool visible) {
  SCRIPTED(SetPlayerRideVisible, visible);
  // Setting the same value again must not send another request or rebuild the actor.
  if (_playerRideVisible == visible) return;
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const Ref<RideManager> rides = player->rideManager;
  const bool isRiding = player->ride_id != 0;
  if (isRiding && !visible) rides->DestroyActor();
  // Set between the two actor calls: DestroyActor() runs while the flag is still true, and
  // CreateActor() when it is true again.
  _playerRideVisible = visible;
  if (!isRiding) return rides->DisMountReq();
  if (visible) {
    rides->dismountTimeStamp = 0;
    rides->CreateActor();
  }
  // Reached for hiding as well as for showing, so a riding player sends MountReq() in both cases.
  rides->MountReq();
}
