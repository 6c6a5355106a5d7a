/*
 * Runs the life of one map, from entering through loading to leaving. Enter with arguments
 * prepares the game and calls the plain Enter, which reads the space's data and starts the loader;
 * OnFinishLoaded then builds managers and hands control to the player, and Exit takes it all down.
 * _inLoading and the server proxy's pauseHandleData go together, from the start of loading until
 * it ends or the scene is left. _spaceData doubles as the sign that the scene is still entered.
 * Steps run as separate attempts, so that one failure does not stop the rest.
 */
#include "world/scenes/Scene.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTSystemDriver.h"
#include "actor/loading/ACTObjectPool.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/buffs/BufferManager.h"
#include "combat/drops/DropItemGroupManager.h"
#include "combat/drops/DropItemSceneManager.h"
#include "combat/movement/PathManager.h"
#include "core/action_config.h"
#include "core/attempt.h"
#include "core/log/LoggerUploadUtils.h"
#include "core/time/TimerHeap.h"
#include "engine/world/Renderer.h"
#include "events/CopyEvents.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/SceneEvents.h"
#include "features/boss/BossDataManager.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "login/GameDefine.h"
#include "login/GameStateManager.h"
#include "net/ServerProxy.h"
#include "platform/PlatformSdkMgr.h"
#include "render/objects/BlockTransparent.h"
#include "sound/SoundPool.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/player/AutoMovePointManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAttrManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/ReliveManager.h"
#include "world/scenes/CampManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/PreloadManager.h"
#include "world/scenes/loading/SceneLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"
#include "world/scenes/SceneAnimatorManager.h"
#include "world/scenes/SceneBossOwnerManager.h"
#include "world/scenes/SpaceDataLoader.h"
#include "world/space/SpaceActionManager.h"
#include "world/space/SpaceData.h"

DESCRIBE(Scene)

using GameData::map_helper;

static constexpr int32_t kFightsByHimself = 1, kFreeTime = 2;  // fight_ai_mode

// Static, so that it outlives the scene that writes it in Exit; the next scene reads it in Enter.
int32_t Scene::lastMapId() {
  STATIC_GETTER(Scene, lastMapId);
  return _lastMapId;
}
int32_t Scene::GetMapID() const {
  SCRIPTED(GetMapID);
  return _mapId;
}
int32_t Scene::GetInstanceID() const {
  SCRIPTED(GetInstanceID);
  return _instanceId;
}
bool Scene::IsInLoading() const {
  SCRIPTED(IsInLoading);
  return _inLoading;
}
Vec3 Scene::GetEnterPoint() const {
  SCRIPTED(GetEnterPoint);
  return _enterPoint;
}
// None before Enter has read the file, and again after Exit.
Ref<SpaceData> Scene::GetSpaceData() const {
  SCRIPTED(GetSpaceData);
  return _spaceData;
}
bool Scene::IsClientScene() const {
  SCRIPTED(IsClientScene);
  return _isClientScene;
}
bool Scene::isCombatComplete() const {
  GETTER(isCombatComplete);
  return _isCombatComplete;
}

// ---- Entering

// A mirror of a field keeps the view of that field.
static void chooseView(int32_t mapId, int32_t lastMapId) {
  // Going from such a field 10 to its mirror 20 takes the camera parameters of 10; coming from a
  // map that is no such field takes those of 20.
  const bool mirrors = map_helper::GetMapType(mapId) == GameData::ChapterType::MirroringCopy &&
                       GameData::global_params_helper::ChallengeFieldMapToSpaceContains(lastMapId);
  CameraManager::GetInstance()->ChangeDefaultParams(map_helper::GetCameraParams(mirrors ? lastMapId : mapId));
}

// Reads the old flag before setting the new one, because only the change from client to server
// needs the server's attribute values back. The client computes when either the chapter type or
// the map asks for it.
static void chooseWhoComputes() {
  GameSceneManager* scenes = GameSceneManager::GetInstance();
  const bool wasClient = scenes->IsUseClientSkill();
  scenes->SetIsUseClientSkill(GameData::inst_type_operate_helper::IsClientCalculate(scenes->chapterType()) ||
                              scenes->IsInClientMap());
  if (wasClient && !scenes->IsUseClientSkill()) PlayerAttrManager::GetInstance()->restoreServersValues();
}

void Scene::Enter(int32_t mapId, Vec3 enterPos, const Callback<void()>& loadCallback) {
  SCRIPTED(Enter, mapId, enterPos, loadCallback);
  // Holds the scene while its steps run, since an event listener may make the manager drop it.
  const Ref<Scene> alive = this;
  _mapId = mapId;
  _enterPoint = enterPos;
  _loadCallback = loadCallback;
  _instanceId = map_helper::GetInstanceIDByMapID(mapId);
  _preInstanceId = _lastMapId == 0 ? 0 : map_helper::GetInstanceIDByMapID(_lastMapId);
  LoggerUploadUtils::mapId = toText(mapId);
  // The order matters: _isClientScene has to be set before chooseWhoComputes, which reads it
  // through GameSceneManager::IsInClientMap, and both come before ENTER_SCENE tells the listeners.
  attemptEach("BaseScene-Enter()", {
                                       [&] { chooseView(mapId, _lastMapId); },
                                       [&] { _isClientScene = map_helper::IsClientCtrl(mapId); },
                                       &chooseWhoComputes,
                                       [&] { EventDispatcher::TriggerEvent(SceneEvents::ENTER_SCENE, mapId); },
                                       [&] { Enter(); },
                                       [] { EntityAI::aiState = true; },
                                       [] { EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_MAINUI_MAP_INFO); },
                                       [] { EventDispatcher::TriggerEvent(EntityEvents::REFRESH_WING); },
                                       [] { CameraManager::GetInstance()->SetCameraRangeParam(); },
                                   });
}

// Runs again in full on each retry, so OnEnter must bear being called more than once for one
// scene.
void Scene::Enter() {
  SCRIPTED(Enter);
  attemptEach("BaseScene-Enter()", {
                                       [&] { OnEnter(); },
                                       [&] { ShowProgressBar(); },
                                       [&] { _spaceData = SpaceDataLoader::LoadById(_mapId, true); },
                                   });
  // Both are set before the load starts, because OnFinishLoaded does nothing unless _inLoading is
  // true, even if the loader calls it at once.
  _inLoading = true;
  ServerProxy::Instance()->pauseHandleData = true;
  const bool loads =
      _spaceData && attempt("BaseScene-LoadScene()", [&] {
        // A zero vector means that no position was given. A point filled in by an earlier try
        // stays.
        if (_enterPoint == Vec3()) _enterPoint = _spaceData->globalParams->GetEnterPoint();
        SoundPool::GetInstance()->Reset();
        DoBeforeLoadingScene();
        SceneLoader::Load(_spaceData, SceneLoaderType::SceneEngine, _mapId, bind(this, &Scene::OnFinishLoaded));
      });
  if (!loads) offerRetry();
  UIManager::Instance()->OnCheckPanelShow();
}

// Silent once loading has ended or the scene was left, as there is nothing to retry then.
// asksForRetry_ lets Exit close the box if the scene is left before an answer.
void Scene::offerRetry() {
  if (!_inLoading) return;
  asksForRetry_ = true;
  ConfirmBox::Instance->Show("The map could not be loaded.", bind(this, &Scene::answerRetry), "Try again", "Quit",
                             true);
}

void Scene::answerRetry(bool tryAgain) {
  asksForRetry_ = false;
  if (!tryAgain) return PlatformSdkMgr::Instance->RestartGame();
  SceneLoadManager::Instance()->forgetSceneName();
  Enter();
}

static void letPlayerMove() {
  if (const Handle<ACTActor> actor = PlayerAvatar::Player()->actor())
    actor->actorController->SetControllerEnabled(true);
}

static void reportPrepared() {
  PlayerAvatar::Player()->ActionRpcCall("mission_action_req", int32_t(action_config::ACTION_PLAYER_PREPARED));
}

static void showCountDown() {
  const GameSceneManager* scenes = GameSceneManager::GetInstance();
  if (!scenes->IsInClientMap()) return;
  const int32_t seconds = GameData::instance_helper::GetStartWait(scenes->curInstanceID());
  EventDispatcher::TriggerEvent(CopyEvents::SHOW_COPY_COUNT_DOWN, true, 1, seconds);
}

// Must run before StartTimer, which may switch the mode to kFightsByHimself at once; the other way
// round this would overwrite it.
static void chooseFightMode() {
  const auto player = PlayerAvatar::Player();
  player->fight_ai_mode(GameSceneManager::GetInstance()->IsInField() ? kFightsByHimself : kFreeTime);
  player->ChangeFightAIMode(player->fight_ai_mode());
}

// It was halted for the change between a field and its mirror.
static void resumeCamera() {
  const GameSceneManager* scenes = GameSceneManager::GetInstance();
  if (scenes->IsInField() || scenes->IsInMirroringCopy())
    CameraManager::GetInstance()->ChangeTessikMainCameraVisible(true);
}

void Scene::OnFinishLoaded() {
  SCRIPTED(OnFinishLoaded);
  // Drops a second call and one that arrives after Exit, which clears the flag as well.
  if (!std::exchange(_inLoading, false)) return;
  const Ref<Scene> alive = this;
  // The managers come first, so that DoAfterLoadingScene, the event and the callback can use paths
  // and camps. The pause on server data ends before ON_LOAD_SCENE_FINISH and before
  // reportPrepared. _loadCallback is emptied as it is called, so it runs at most once per Enter
  // with arguments.
  const Callback<void()> steps[] = {
      [&] { InitFog(); },
      [&] { OnTimeStep(); },
      [&] { EnterAction(); },
      [&] { InitCampData(); },
      [&] { InitBossOwnerData(); },
      [&] { InitGrass(); },
      [&] { InitPath(); },
      [&] { InitAutoPoint(); },
      [&] { InitCalculateExpSpeed(); },
      &letPlayerMove,
      [] { GameStateManager::GetInstance()->SetState(GameDefine::STATE_SCENE); },
      [&] { ResetBlockTransparentObjects(); },
      [&] { DoAfterLoadingScene(); },
      [] { ServerProxy::Instance()->pauseHandleData = false; },
      [&] { EventDispatcher::TriggerEvent(SceneEvents::ON_LOAD_SCENE_FINISH, _mapId); },
      [&] { std::exchange(_loadCallback, nullptr).callIfAlive(); },
      [&] { OnCombatStart(); },
      &reportPrepared,
      &showCountDown,
      &chooseFightMode,
      [&] { ShowPanel(); },
      [&] { StartTimer(); },
      [] { EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_UI_SHOW); },
      [] { CameraManager::GetInstance()->LoadCameraEffect(); },
      &resumeCamera,
  };
  // Exit clears _spaceData, so leaving the scene in one step, such as the load callback, skips all
  // the later ones.
  for (const Callback<void()>& step : steps)
    if (_spaceData) attempt("BaseScene-OnFinishLoaded()", step);  // a step may have left the scene
}

void Scene::EnterAction() {
  SCRIPTED(EnterAction);
  _actionManager = make<SpaceActionManager>(this);
}
void Scene::InitCampData() {
  SCRIPTED(InitCampData);
  campManager = make<CampManager>(this);
}
void Scene::InitBossOwnerData() {
  SCRIPTED(InitBossOwnerData);
  _sceneBossOwnermanager = make<SceneBossOwnerManager>(this);
}
void Scene::InitPath() {
  SCRIPTED(InitPath);
  pathManager = make<PathManager>(this);
}
void Scene::InitAutoPoint() {
  SCRIPTED(InitAutoPoint);
  autoMovePointManager = make<AutoMovePointManager>(this);
}

// These three are made here and not by the Init steps of OnFinishLoaded. Exit copes with a scene
// that never had them, as exitPart skips a missing part.
void Scene::startCombat() {
  _reliveManager = make<ReliveManager>(this);
  _dropItemGroupManager = make<DropItemGroupManager>(this);
  _dropItemSceneManager = make<DropItemSceneManager>(this);
}

void Scene::OnCombatFinish() {}  // of a base that the scripts call
void Scene::OnCombatFinish(bool isWin) {
  SCRIPTED(OnCombatFinish, isWin);
  OnCombatFinish();
}

// getOrAdd keeps a second call from putting a second component on a wall. Roots without a
// BlockTransparents node are passed over.
void Scene::ResetBlockTransparentObjects() {
  SCRIPTED(ResetBlockTransparentObjects);
  for (const Handle<eng::Node>& root : GameSceneManager::GetInstance()->sceneGameObjects())
    if (const eng::Node* walls = root->find("BlockTransparents"))
      for (eng::MeshRenderer* wall : walls->below<eng::MeshRenderer>()) wall->node().getOrAdd<BlockTransparent>();
}

static void startFighting() { PlayerAvatar::Player()->fight_ai_mode(kFightsByHimself); }

// Acts by the map's value: 5 starts the fighting after 5000 ms, -1 at once, and 0 or another
// negative number not at all. The old timer is deleted first, so there is at most one. timerId is
// separate from _timerId, which DelTimer clears.
void Scene::StartTimer() {
  SCRIPTED(StartTimer);
  TimerHeap::DelTimer(std::exchange(timerId, 0));
  const int32_t seconds = map_helper::GetActiveAiTime(GameSceneManager::GetInstance()->curMapID());
  if (seconds > 0) timerId = TimerHeap::AddTimer(uint32_t(seconds) * 1000, 0, &startFighting);
  if (seconds == -1) startFighting();
}

// Those that the player has while he is in this kind of instance.
static std::vector<int32_t> buffsOfScene() {
  // Empty without a list, a player or his bufferManager, so AddBuff can use both without testing.
  const auto ids =
      GameData::inst_type_operate_helper::GetEnterAddBuffList(GameSceneManager::GetInstance()->chapterType());
  const auto player = PlayerAvatar::Player();
  return ids && player && player->bufferManager ? ids->items : std::vector<int32_t>();
}
// Remembers the ids it gives, because RemoveBuff may run when curMapID already names the next map,
// and the table would then answer for that one.
void Scene::AddBuff() {
  SCRIPTED(AddBuff);
  addedBuffs_ = buffsOfScene();
  for (int32_t id : addedBuffs_) PlayerAvatar::Player()->bufferManager->give(id, -1);
}
void Scene::RemoveBuff() {
  SCRIPTED(RemoveBuff);
  const auto player = PlayerAvatar::Player();
  if (!player || !player->bufferManager) return;
  for (int32_t id : std::exchange(addedBuffs_, {})) player->bufferManager->RemoveBuffer(id, 0);
}

// ---- Leaving

template<class Part> static void exitPart(Ref<Part>& part) {
  // The temporary Ref keeps the part alive during its Exit even if that clears the member. The
  // member is emptied afterwards whether or not Exit succeeded.
  if (part) attempt("BaseScene-Exit()", [&] { Ref(part)->Exit(); });
  part = nullptr;
}
void Scene::ExitAction() {
  SCRIPTED(ExitAction);
  exitPart(_actionManager);
}
void Scene::ClearCampData() {
  SCRIPTED(ClearCampData);
  exitPart(campManager);
}
void Scene::ExitPath() {
  SCRIPTED(ExitPath);
  exitPart(pathManager);
}
void Scene::ExitAutoMovePoint() {
  SCRIPTED(ExitAutoMovePoint);
  exitPart(autoMovePointManager);
}

void Scene::DestoryAllOtherEntities() {
  SCRIPTED(DestoryAllOtherEntities);
  EntityMgr::Instance()->DestroyAllOtherEntities();
  GameObjectPoolManager::GetInstance()->Clear();
}

// aiState is shared by all scenes, so a scene that turned it off must not pass that on; Enter sets
// it as well.
static void releasePlayer() {
  if (const auto player = PlayerAvatar::Player()) player->canBeAttached = true;
  EntityAI::aiState = true;
}

static void dropUnusedActorAssets() {
  if (ACTSystemDriver* actors = ACTSystemDriver::GetInstance()) actors->ObjectPool->UnloadUnusedAssets();
}

static void closeBattlePanels() {
  UIManager::Instance()->ClosePanel(PanelName::BossHp);
  UIManager::Instance()->ClosePanel(PanelName::PlayerHp);
  if (const auto bosses = ofPlayer<BossDataManager>()) bosses->pbAllBossInfosResp(nullptr);
  UIManager::Instance()->ClosePanel(PanelName::BossMainPanel);
  UIManager::Instance()->ClosePanel(PanelName::PeekOfGodOfWarBattle);
}

void Scene::Exit() {
  SCRIPTED(Exit);
  // Leaving in the middle of a load ends the pause here, since OnFinishLoaded will then return
  // early and not do it.
  if (std::exchange(_inLoading, false)) ServerProxy::Instance()->pauseHandleData = false;
  if (std::exchange(asksForRetry_, false) && ConfirmBox::Instance) ConfirmBox::Instance->Close();
  TimerHeap::DelTimer(std::exchange(timerId, 0));
  // These steps still see _spaceData, the camps and the paths, so OnExit and the listeners of
  // LEAVE_SCENE can ask for them. Camps and paths go in the second group.
  attemptEach("BaseScene-Exit()", {
                                      [] { CameraManager::GetInstance()->ResetFovChange(); },
                                      [&] { OnExit(); },
                                      [&] { exitPart(_dropItemGroupManager); },
                                      &releasePlayer,
                                      [&] { exitPart(_reliveManager); },
                                      [&] { exitPart(_dropItemSceneManager); },
                                      [&] { exitPart(_sceneAnimatorManager); },
                                      [] { PreloadManager::GetInstance()->ClearPreloadAssets(); },
                                      [&] { ExitAction(); },
                                      [&] { DeleteGrass(); },
                                      [] { UIManager::Instance()->ResetAllLayer(true); },
                                      [&] { EventDispatcher::TriggerEvent(SceneEvents::LEAVE_SCENE, _mapId); },
                                      &dropUnusedActorAssets,
                                      [] { SceneLoadManager::Instance()->LeaveScene(); },
                                      [&] { DelTimer(); },
                                  });
  // Read by the next scene's Enter to choose the camera and _preInstanceId, which is why the old
  // scene has to exit first.
  _lastMapId = _mapId;
  _lastSpaceData = std::exchange(_spaceData, nullptr);
  _loadCallback = nullptr;
  attemptEach("BaseScene-Exit()", {
                                      [&] { ClearCampData(); },
                                      [&] { exitPart(_sceneBossOwnermanager); },
                                      [&] { ExitPath(); },
                                      [&] { ExitCalculateExpSpeed(); },
                                      &closeBattlePanels,
                                  });
}

// ---- For scripts

void Scene::DelTimer() {
  SCRIPTED(DelTimer);
  TimerHeap::DelTimer(std::exchange(_timerId, 0));
}
void Scene::OnTimeStep() {
  SCRIPTED(OnTimeStep);
  DelTimer();
  HideProgressBar();
}
// From here on the bodies hold only SCRIPTED, yet the sequence above gives them fixed places:
// ShowProgressBar runs before the space file is read, InitGrass after the camps exist and before
// the paths, and DeleteGrass in Exit before the camps go.
void Scene::ShowProgressBar() { SCRIPTED(ShowProgressBar); }
void Scene::HideProgressBar() { SCRIPTED(HideProgressBar); }
void Scene::InitGrass() { SCRIPTED(InitGrass); }
void Scene::DeleteGrass() { SCRIPTED(DeleteGrass); }
void Scene::InitCalculateExpSpeed() { SCRIPTED(InitCalculateExpSpeed); }
void Scene::ExitCalculateExpSpeed() { SCRIPTED(ExitCalculateExpSpeed); }
void Scene::OnMissionEnd() { SCRIPTED(OnMissionEnd); }
void Scene::OnCreateAction(int32_t id, int32_t actionId) { SCRIPTED(OnCreateAction, id, actionId); }
