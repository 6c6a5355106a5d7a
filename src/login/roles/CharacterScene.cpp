/*
 * Loads the scene behind the character panels and holds back network data meanwhile. Enter starts
 * the load, OnFinishLoaded completes it, and finish ends it, whether it worked or not: data flows
 * again and the callback runs. Exit ends a load too, but drops the callback. _inLoading ties these
 * together, so the pause is lifted once for each load.
 */
#include "login/roles/CharacterScene.h"

#include "core/attempt.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "login/GameDefine.h"
#include "login/GameStateManager.h"
#include "net/ServerProxy.h"
#include "sound/SoundPool.h"
#include "world/cameras/CameraManager.h"
#include "world/scenes/loading/PreloadManager.h"
#include "world/scenes/loading/SceneLoader.h"
#include "world/scenes/SpaceDataLoader.h"

DESCRIBE(CharacterScene)

void CharacterScene::Enter(int32_t mapId, Vec3 enterPos, const Callback<void()>& loadCallback) {
  SCRIPTED(Enter, mapId, enterPos, loadCallback);
  _mapId = mapId;
  _loadCallback = loadCallback;
  Enter();
}

void CharacterScene::Enter() {
  SCRIPTED(Enter);
  OnEnter();
  attempt("BaseScene-Enter()", [&] { _spaceData = SpaceDataLoader::Load(GetSpaceName().str()); });
  _inLoading = true;
  // From here on, each way out must go through finish or Exit, or network data stays paused.
  ServerProxy::Instance()->pauseHandleData = true;
  const bool loads = _spaceData && attempt("BaseScene-LoadScene()", [&] {
                       // A zero enter point counts as unset and is taken from the space data.
                       if (_enterPoint == Vec3()) _enterPoint = _spaceData->globalParams->GetEnterPoint();
                       SoundPool::GetInstance()->Reset();
                       DoBeforeLoadingScene();
                       SceneLoader::Load(_spaceData, SceneLoaderType::SceneCreateRole, _mapId,
                                         bind(this, &CharacterScene::OnFinishLoaded));
                     });
  // No space data or a failed start means OnFinishLoaded will not come, so the wait ends here.
  if (!loads) finish();
}

Text CharacterScene::GetSpaceName() const {
  SCRIPTED(GetSpaceName);
  // Only three states have a scene, and the login state only when isDevado is off. Otherwise the
  // name is empty and an error is logged.
  const std::string state = GameStateManager::GetInstance()->GetCurrentState();
  if (state == GameDefine::STATE_CHOOSE_CHARACTER || state == GameDefine::STATE_CREATE_CHARACTER)
    return Global::isDevado ? "s1" : "s2";
  if (state == GameDefine::STATE_LOGIN && !Global::isDevado) return "s2";
  LoggerHelper::Error(state == GameDefine::STATE_LOGIN ? "can not load scene!"
                                                       : "scene not exit,please ensure ur need scene!");
  return {};
}

void CharacterScene::OnFinishLoaded() {
  SCRIPTED(OnFinishLoaded);
  // A load that completes after Exit, or after offerRetry ended the wait, is ignored.
  if (!_inLoading) return;
  attempt("BaseScene-LoadScene()", [&] {
    CameraManager::GetInstance()->ShowMainCamera();
    InitFog();
    OnTimeStep();
    DoAfterLoadingScene();
  });
  // Outside the attempt, so a failing step above cannot leave the game waiting.
  finish();
}

void CharacterScene::finish() {
  // The flag is cleared as it is tested, so a second call does nothing.
  if (!std::exchange(_inLoading, false)) return;
  ServerProxy::Instance()->pauseHandleData = false;
  // The member is emptied before the call, so a callback that enters a scene again can set a new
  // one.
  std::exchange(_loadCallback, nullptr).callIfAlive();
}

void CharacterScene::Exit() {
  SCRIPTED(Exit);
  if (std::exchange(_inLoading, false)) ServerProxy::Instance()->pauseHandleData = false;
  CameraManager::GetInstance()->ResetFovChange();
  OnExit();
  _spaceData = nullptr;
  _loadCallback = nullptr;
  PreloadManager::GetInstance()->OnPlayerLeaveWorld();
}

void CharacterScene::OnEnter() { SCRIPTED(OnEnter); }
void CharacterScene::DoBeforeLoadingScene() { SCRIPTED(DoBeforeLoadingScene); }
void CharacterScene::DoAfterLoadingScene() { SCRIPTED(DoAfterLoadingScene); }
void CharacterScene::OnCombatStart() { SCRIPTED(OnCombatStart); }
void CharacterScene::OnCombatFinish() { SCRIPTED(OnCombatFinish); }
void CharacterScene::OnExit() { SCRIPTED(OnExit); }
