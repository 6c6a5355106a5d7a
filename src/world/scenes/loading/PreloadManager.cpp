/*
 * Asks the pools for assets before they are needed. Entering the world registers Update and two
 * scene listeners, and leaving it takes them away again. When a scene has finished loading, the
 * type of its map picks a strategy, which Update then moves on step by step until it has no more
 * to do. Apart from that, BeforeEnterScene loads what the next map needs and remembers part of it,
 * to be given back before the map after that.
 */
#include "world/scenes/loading/PreloadManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/events/ACTResource.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "assets/ObjectPool.h"
#include "core/attempt.h"
#include "developer/inspectors/attach.h"
#include "events/EventDispatcher.h"
#include "events/SceneEvents.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/map_helper.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/displayTables.h"
#include "tables/system/soundHelpers.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/preloadStrategies.h"
#include "world/space/actionRecords.h"
#include "world/space/SpaceData.h"

namespace GameMain::GlobalManager {

DESCRIBE(PreloadManager)

// ---- Fixed moments

void PreloadManager::made() { attachPoolInspector(); }

void PreloadManager::OnPlayerEnterLogin() {
  SCRIPTED(OnPlayerEnterLogin);
  const Paths paths = make<List<std::string>>();
  AddPreloadUIPaths(paths);
  ObjectPool::Instance()->PreloadAsset(paths->items, nullptr);
}

void PreloadManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  // This is called with every map, so the flag keeps the update and the listeners from being
  // registered twice.
  if (std::exchange(hasRegister, true)) return;
  TessikWorld::RegisterUpdate<PreloadManagerUpdateDelegate>("PreloadManager.Update",
                                                            bind(this, &PreloadManager::Update));
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &PreloadManager::OnPlayerEnterMap));
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, bind(this, &PreloadManager::OnPlayerLeaveMap));
  PreloadForPlayer();
}

void PreloadManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  if (!std::exchange(hasRegister, false)) return;
  // The name and the bound methods must match those given in OnPlayerEnterWorld.
  TessikWorld::UnregisterUpdate("PreloadManager.Update", bind(this, &PreloadManager::Update));
  EventDispatcher::RemoveEventListener(SceneEvents::ON_LOAD_SCENE_FINISH,
                                       bind(this, &PreloadManager::OnPlayerEnterMap));
  EventDispatcher::RemoveEventListener(SceneEvents::LEAVE_SCENE, bind(this, &PreloadManager::OnPlayerLeaveMap));
}

void PreloadManager::PreloadForPlayer() {
  SCRIPTED(PreloadForPlayer);
  attempt("PreloadManager-PreloadForPlayer()", [] {
    constexpr int32_t kEverydayEffect = 10001;
    const Paths paths = ACTResource::GetVisualFXResourcePaths(kEverydayEffect);
    // The paths are marked to be kept before they are loaded.
    ObjectPool::Instance()->DontDestroy(paths->items);
    ObjectPool::Instance()->PreloadAsset(paths->items, nullptr);
  });
}

void PreloadManager::BeforeEnterScene(const Callback<void()>& callback) {
  SCRIPTED(BeforeEnterScene, callback);
  // Must come before preloadAssetsList is set anew, or the paths of the previous map could no
  // longer be given back.
  ClearPreloadAssets();
  const Paths paths = make<List<std::string>>();
  PreloadSettingData();
  if (GameSceneManager::GetInstance()->curMapID() != 0) AddPreloadUIPaths(paths);
  // A copy made before the space's own paths join the list. With 2 UI paths and 3 of the space, 2
  // are remembered for ClearPreloadAssets while 5 are loaded.
  preloadAssetsList = paths->items;
  ObjectPool::Instance()->AddPreloadAsset(paths->items);
  AddPreloadSpaceResourcePaths(paths);
  ObjectPool::Instance()->PreloadAsset(paths->items, callback);
}

void PreloadManager::ClearPreloadAssets() {
  SCRIPTED(ClearPreloadAssets);
  // The exchange leaves the list empty, so a second call gives nothing back twice.
  ObjectPool::Instance()->ClearPreloadAsset(std::exchange(preloadAssetsList, {}));
}

// The model is made ready and put into the pool, where the first change of shape finds it.
void PreloadManager::PreloadSpirit(int32_t vocation, int32_t cloth) {
  SCRIPTED(PreloadSpirit, vocation, cloth);
  if (vocation == 0) return;
  const int32_t actorId = GameData::create_player_helper::GetModel(vocation, cloth);
  const auto player = PlayerAvatar::Player();
  const bool atOnce = player->isDramaEntity(), isNormalQuality = player->modelNormalQuality();
  // An id goes into the set once and is not taken out again, so each model is made ready a single
  // time, however often it is asked for.
  if (actorId == 0 || !preLoadSpiritList.add(actorId)) return;
  const auto prepare = [=](Handle<ACTActor> actor) {
    if (!actor) return;
    ACTSystemAdapter::SetActorCityState(actor, false, vocation, cloth, [=] {
      // The actor may have gone while its state was being set, so the handle is tested again.
      if (!actor) return;
      actor->node().active(true);
      actor->animationController->ReturnReady();
      // Comes last, because from here on the pool may hand the actor out. Id and quality are the
      // ones it was created with.
      GameObjectPoolManager::GetInstance()->ReleaseActorGameObject(actorId, &actor->node(), isNormalQuality);
    });
  };
  GameObjectPoolManager::GetInstance()->CreateActorGameObject(actorId, prepare, atOnce, isNormalQuality);
}

// ---- In the background

void PreloadManager::OnPlayerEnterMap(int32_t mapID) {
  SCRIPTED(OnPlayerEnterMap, mapID);
  // Stops what is left of an earlier map, even if no leave event came in between.
  ClearPreloadStrategys();
  const int32_t type = GameData::map_helper::GetMapType(mapID);
  // Type 0 gets no strategy, Field gets the wild one and every other type the combat one.
  if (type == GameData::ChapterType::Field)
    AddStrategy(make<PreloadStrategyWild>().get());
  else if (type != 0)
    AddStrategy(make<PreloadStrategyCombat>().get());
}
void PreloadManager::OnPlayerLeaveMap(int32_t mapID) {
  SCRIPTED(OnPlayerLeaveMap, mapID);
  ClearPreloadStrategys();
}
void PreloadManager::AddStrategy(PreloadStrategyBase* strategy) {
  SCRIPTED(AddStrategy, strategy);
  _preloadStrategys.push_back(strategy);
}
void PreloadManager::ClearPreloadStrategys() {
  SCRIPTED(ClearPreloadStrategys);
  // The member is emptied before the first Stop, so a Stop that adds or clears strategies can't
  // disturb the loop.
  for (const Ref<PreloadStrategyBase>& strategy : std::exchange(_preloadStrategys, {})) strategy->Stop();
}

void PreloadManager::Update() {
  SCRIPTED(Update);
  // From 0 the first call makes a step and sets 5; the next five calls find 5, 4, 3, 2 and 1 and
  // return, and the sixth finds 0 and makes a step again.
  if (_spaceTime-- > 0) return;
  _spaceTime = DEFAULT_SPACE_TIME;
  if (_preloadStrategys.empty()) return;
  // The Ref keeps the strategy alive should its Update clear the list.
  const Ref<PreloadStrategyBase> first = _preloadStrategys.front();
  // True means that it has more to do. Only the front strategy moves, so those behind it wait
  // until it ends.
  if (first->Update()) return;
  first->Stop();
  // Removed by value, since the list may have changed during the calls above.
  std::erase(_preloadStrategys, first);
}

// ---- For scripts

void PreloadManager::PreloadSettingData() { SCRIPTED(PreloadSettingData); }
void PreloadManager::AfterEnterScene() { SCRIPTED(AfterEnterScene); }
void PreloadManager::AddPreloadUIPaths(const Paths& paths) { SCRIPTED(AddPreloadUIPaths, paths); }
void PreloadManager::AddEntityActionPaths(const Paths& paths, int32_t actionID) {
  SCRIPTED(AddEntityActionPaths, paths, actionID);
}

void PreloadManager::AddPreloadSoundPaths(const Paths& paths) {
  SCRIPTED(AddPreloadSoundPaths, paths);
  const auto music = GameData::music_helper::GetInstance()->GetBgMusicData(GameSceneManager::GetInstance()->curMapID());
  if (music && !music->path().empty()) paths->items.push_back(music->path());
}

void PreloadManager::AddPreloadSpaceResourcePaths(const Paths& paths) {
  SCRIPTED(AddPreloadSpaceResourcePaths, paths);
  const Ref<SpaceData> space = GameSceneManager::GetInstance()->curSpaceData();
  if (!space) return;
  const auto beginnings = space->entities->all<EntitySetStateData>();
  if (beginnings.empty()) return;
  // Only the last of these records counts. If its next actions are "12,15", the paths of action 12
  // and then of 15 are asked for.
  for (const std::string& id : splitNonEmpty(beginnings.back()->next_actions_l.view(), ","))
    AddEntityActionPaths(paths, parse<int32_t>(id));
}

}  // namespace GameMain::GlobalManager
