/*
 * Keeps one State object per name and moves the client between them. SetState leaves the old
 * state, switches the names and enters the new one; OnReturnLogin goes through it too.
 * showLoadingBar stands apart: it prepares the shared ProgressBar for a loading phase.
 */
#include "login/GameStateManager.h"

#include "assets/AssetLoader.h"
#include "core/attempt.h"
#include "loading/ProgressBar.h"
#include "login/GameDefine.h"
#include "login/gameStates.h"
#include "login/LoginManager.h"

DESCRIBE(State, GameDefine, GameStateManager)

void GameStateManager::made() {
  _stateDict.add(GameDefine::STATE_LOGIN, make<LoginState>());
  _stateDict.add(GameDefine::STATE_SCENE, make<SceneState>());
  _stateDict.add(GameDefine::STATE_CREATE_CHARACTER, make<CreateCharacterState>());
  _stateDict.add(GameDefine::STATE_CHOOSE_CHARACTER, make<ChooseCharacterState>());
}

void GameStateManager::AddState(const std::string& name, State* state) {
  SCRIPTED(AddState, name, state);
  // An existing name gets the new object, even if it is the present state; the next Exit then goes
  // to the new object.
  _stateDict.set(name, state);
}

void GameStateManager::SetState(const std::string& name) {
  SCRIPTED(SetState, name);
  const Ref<State> next = _stateDict.get(name);
  if (!next || name == _currentState) return;
  if (const Ref<State> left = _stateDict.get(_currentState)) attempt("leaving a game state", [&] { left->Exit(); });
  // The names change between Exit and Enter, so Exit still sees the old state as the current one
  // and Enter sees the new one.
  _previousState = std::exchange(_currentState, name);
  attempt("entering a game state", [&] { next->Enter(); });
}

void GameStateManager::OnReturnLogin() {
  SCRIPTED(OnReturnLogin);
  SetState(GameDefine::STATE_LOGIN);
}

std::string GameStateManager::GetCurrentState() const {
  SCRIPTED(GetCurrentState);
  return _currentState;
}

std::string GameStateManager::GetPreviousState() const {
  SCRIPTED(GetPreviousState);
  return _previousState;
}

void GameStateManager::showLoadingBar(int32_t loadStep) {
  AssetLoader::loadExternalAction = showDownloads;
  ProgressBar::Instance->SetLabFloatTipVisibility(true);
  ProgressBar::loadStep = loadStep;
  ProgressBar::Instance->Show(true);
  // This also closes the waiting panel, so it comes after the bar is up.
  LoginManager::Instance()->isLoging(false);
}
