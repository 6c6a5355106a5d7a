/*
 * Carries the player through the world's life cycle: entering and leaving the world, entering and
 * leaving a map, the update of each frame and the loading of his model. OnEnterWorld wakes the
 * managers, requests his data, makes the companion objects and at last registers Update;
 * OnLeaveWorld takes this down again and calls the base class last. The companions are null
 * outside that span, which is why Update and OnActorLoaded check them before use.
 */
#include "world/player/PlayerAvatar.h"
#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/equipment/ACTEquipController.h"
#include "assets/AssetLoader.h"
#include "combat/movement/FindPathComponent.h"
#include "combat/movement/InputManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "combat/skills/SpellData.h"
#include "core/attempt.h"
#include "events/EventDispatcher.h"
#include "events/PlayerEvents.h"
#include "features/topUp/ChargeManager.h"
#include "frame/updateDelegates.h"
#include "loading/ProgressBar.h"
#include "login/GameDefine.h"
#include "login/gameStates.h"
#include "net/TessikWorld.h"
#include "render/GameRenderManager.h"
#include "sound/AudioManager.h"
#include "sound/music/PlayerMusicManager.h"
#include "sound/player/PlayerSoundManager.h"
#include "tables/combat/skillBarHelpers.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/tips/EquipWearNoticeManager.h"
#include "update/ReloadXmlManager.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/cameras/CameraUtil.h"
#include "world/drama/DramaManager.h"
#include "world/drama/DramaTrigger.h"
#include "world/entities/DummyManager.h"
#include "world/entities/RideManager.h"
#include "world/player/KillingActionManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerActionManager.h"
#include "world/player/PlayerAttrManager.h"
#include "world/player/PlayerAvatarDeathManager.h"
#include "world/player/PlayerCorrectPositionInBlockManager.h"
#include "world/player/PlayerDataManager.h"
#include "world/player/PlayerEnterSceneInvincibleManager.h"
#include "world/player/PlayerSkillManager.h"
#include "world/player/PlayerStandByManager.h"
#include "world/player/PlayerTimerManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/PreloadManager.h"
#include "world/scenes/loading/SceneLoadManager.h"

namespace {
// What waits for the first answer to a heartbeat, in its order.
std::array<Callback<void()>, 2> stepsAfterTimeSync() {
  // Entering registers these callbacks and leaving removes them. Both take the list from here, so
  // a step added to it is also removed again.
  return {bind(PlayerDataManager::Instance(), &PlayerDataManager::RequestDataAfterSyncTime),
          bind(EquipWearNoticeManager::Instance(), &EquipWearNoticeManager::CheckRechargeNotice)};
}

// The field is emptied before Release runs, so code reached from Release already finds null, and a
// second call does nothing.
template<class T> void releaseCompanion(Ref<T>& companion) {
  if (companion) std::exchange(companion, nullptr)->Release();
}

// The bar of the first map closes when both its scene and the player's model are there, whichever is later.
void closeFirstLoadingBar() {
  // If the model comes first, the state goes from -1 to 0 and the bar stays open. If the scene
  // came first, the state is 1 here, becomes 2, and the bar closes. A later model finds 0 or 2 and
  // returns, so this function closes the bar once at most, unless the state is set back elsewhere.
  constexpr int32_t kNeither = -1, kModelFirst = 0, kSceneFirst = 1, kBoth = 2;
  int32_t& state = SceneLoadManager::Instance()->firstLoadSceneFinishState;
  if (state == kNeither) state = kModelFirst;
  if (state != kSceneFirst) return;
  state = kBoth;
  AssetLoader::loadExternalAction = nullptr;
  if (!ProgressBar::Instance) return;
  ProgressBar::Instance->SetLabFloatTipVisibility(false);
  ProgressBar::Instance->CloseImmediate();
}
}  // namespace

void PlayerAvatar::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  PanelManager::Instance()->playedBy(dbid());
  EntityAvatar::OnEnterWorld();
  moveBy(AccordingMode::AccordingStick);
  PerformaceManager::GetInstance()->OnPlayerEnterWorld();
  PlayerActionManager::GetInstance()->OnPlayerEnterWorld();
  PlayerSkillManager::GetInstance()->OnPlayerEnterWorld();
  PlayerAttrManager::GetInstance()->OnPlayerEnterWorld();

  // The steps are handed over before the request below and before the timer manager enters the
  // world, so they are in place when an answer comes.
  for (const auto& step : stepsAfterTimeSync()) PlayerTimerManager::GetInstance()->SetSyncTimeCallback(step);
  RpcCall("sync_open_server_time_req", {});
  PlayerTimerManager::GetInstance()->OnPlayerEnterWorld();
  // Runs Register, and with it makeData, before UpdatePlayerSkill below reaches for the player's
  // SpellData. Moving it down would change what the managers below find.
  PlayerDataManager::Instance()->RequestInitData();

  DummyManager::GetInstance()->OnPlayerEnterWorld();
  PlayerStandByManager::Instance()->OnPlayerEnterWorld();
  ofPlayer<SpellData>()->UpdatePlayerSkill();
  GameRenderManager::GetInstance()->SetPlayerAvatarPetVisible(pet_hide() == 0);  // another may have hidden his
  DramaManager::GetInstance()->OnPlayerEnterWorld(dbid());
  DramaTrigger::Start();
  attempt("ShowPlatform", [this] { ShowPlatform(); });
  ReloadXmlManager::GetInstance()->CheckMonkeyUpdate();
  makeCompanions();
  // Panels are renewed here just when the scene state is already current.
  if (GameStateManager::GetInstance()->GetCurrentState() == GameDefine::STATE_SCENE) SceneState::renewPanels();
  // Comes last, when the companions exist. Name and callback must match those given to
  // UnregisterUpdate in OnLeaveWorld.
  TessikWorld::RegisterUpdate<PlayerAvatarUpdateDelegate>("PlayerAvatar.Update", bind(this, &PlayerAvatar::Update));
}

void PlayerAvatar::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  PerformaceManager::GetInstance()->OnPlayerLeaveWorld();
  PlayerActionManager::GetInstance()->OnPlayerLeaveWorld();
  PlayerSkillManager::GetInstance()->OnPlayerLeaveWorld();
  PlayerAttrManager::GetInstance()->OnPlayerLeaveWorld();
  PlayerTimerManager::GetInstance()->OnPlayerLeaveWorld();
  for (const auto& step : stepsAfterTimeSync()) PlayerTimerManager::GetInstance()->RemoveSyncTimeCallback(step);
  // Runs after the steps for the time sync are removed, so these can't request data for a player
  // whose data has been taken down.
  attempt("DestoryData", [] { PlayerDataManager::Instance()->DestoryData(); });
  PreloadManager::GetInstance()->OnPlayerLeaveWorld();
  DummyManager::GetInstance()->OnPlayerLeaveWorld();
  PlayerStandByManager::Instance()->OnPlayerLeaveWorld();
  releaseCompanions();
  CameraManager::GetInstance()->ResetDistanceChange();
  TessikWorld::UnregisterUpdate("PlayerAvatar.Update", bind(this, &PlayerAvatar::Update));
  EntityAvatar::OnLeaveWorld();
}

// Makes a new set at each entry into the world. A companion added here also needs its line in
// releaseCompanions, and one in Update if it works by the frame and doesn't register itself.
void PlayerAvatar::makeCompanions() {
  inputManager = InputManager::Create(this);
  playerAvatarDeathManager = make<PlayerAvatarDeathManager>(this);
  _soundManager = make<PlayerSoundManager>(this);
  _musicManager = make<PlayerMusicManager>(this);
  _findPathComponent = make<FindPathComponent>(this);
  correctPositionInBlockManager = make<PlayerCorrectPositionInBlockManager>(this);
  _enterSceneInvincibleManager = make<PlayerEnterSceneInvincibleManager>(this);
  killingActionManager = make<KillingActionManager>(this);
}

// Dropping the references would not be enough: the death manager, for one, registers its own frame
// update, and its Release is what unregisters it.
void PlayerAvatar::releaseCompanions() {
  releaseCompanion(_findPathComponent);
  releaseCompanion(inputManager);
  releaseCompanion(playerAvatarDeathManager);
  releaseCompanion(_soundManager);
  releaseCompanion(_musicManager);
  releaseCompanion(correctPositionInBlockManager);
  releaseCompanion(_enterSceneInvincibleManager);
  releaseCompanion(killingActionManager);
}

// The base class goes first, so the companions work on what it has already updated in this frame.
// The death manager is absent here because it has an update of its own.
void PlayerAvatar::Update() {
  SCRIPTED(Update);
  EntityAvatar::Update();
  if (_findPathComponent) _findPathComponent->Update();
  if (_soundManager) _soundManager->Update();
  if (correctPositionInBlockManager) correctPositionInBlockManager->Update();
  if (_enterSceneInvincibleManager) _enterSceneInvincibleManager->Update();
  Timering();
}

void PlayerAvatar::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  EntityAvatar::OnEnterSpace();
  DummyManager::GetInstance()->OnPlayerEnterSpace();
  ResetCityState();
  PlayerStandByManager::Instance()->OnPlayerEnterSpace();
  UpdateEntityComponents();
  UpdateEventProcessorState();
  // Server mode is the opposite of client skills, and the answer depends on the scene, so it is
  // set again on each map. It is set before ON_ENTER_SPACE goes out, so the listeners already find
  // the new mode.
  skillManager->SetInServerMode(!GameSceneManager::GetInstance()->IsUseClientSkill());
  GameData::skill_guide_helper::RemoveAllList();
  EventDispatcher::TriggerEvent(PlayerEvents::ON_ENTER_SPACE);
  SetIgnoreSyncPosToServer(false, 0);
}

void PlayerAvatar::UpdateEventProcessorState() { SCRIPTED(UpdateEventProcessorState); }

// Ends what belongs to the old map: casts, the list of nearby entities, the ride, an observation
// and the AI's state. The skill, ride and AI managers may be missing, so each is checked first.
void PlayerAvatar::OnLeaveSpace() {
  SCRIPTED(OnLeaveSpace);
  if (skillManager) skillManager->endCasts();  // or they would strike whoever stands on the next map
  _nearest_entity_id_list->items.clear();
  PlayerStandByManager::Instance()->OnPlayerLeaveSpace();
  // This is the same call as in OnLeaveWorld, so the preload manager hears it at a change of map,
  // too.
  PreloadManager::GetInstance()->OnPlayerLeaveWorld();
  if (rideManager) rideManager->OnPlayerLeaveSpace();
  EntityAvatar::OnLeaveSpace();
  DummyManager::GetInstance()->OnPlayerLeaveSpace();
  if (UnderObservation()) CancelObservation();
  SetIgnoreSyncPosToServer(false, 0);
  if (entityAI) entityAI->Clear();
}

// Sets up a newly loaded model as the player's own: sound, camera, ground check, controller and
// equipment. If the base class ends up without an actor, nothing of this happens, and
// isChangingAvatar and the loading bar stay as they are.
void PlayerAvatar::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  EntityAvatar::OnActorLoaded();
  const Handle<ACTActor> model = actor();
  if (!model) return;
  model->node().keep();
  AudioManager::Instance()->OnActorLoaded();
  CameraManager::GetInstance()->SetFollowingTarget(CameraUtil::GetDefaultCameraTarget());
  model->actorController->alwaysCheckGround = true;
  model->actorController->usePlayerController(true);
  AudioManager::Instance()->AddAudioListener();
  model->equipController->isShelter(true);
  if (_soundManager) _soundManager->OnActorLoaded();
  InitFindPathFx();
  isChangingAvatar(false);
  // Comes last, so the bar doesn't uncover a model that still lacks its camera and controller.
  closeFirstLoadingBar();
}
