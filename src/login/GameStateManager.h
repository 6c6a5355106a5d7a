#pragma once
#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/OrderedMap.h"

class State : public Object {
  CLASS(State, Object);
  virtual void Enter() = 0;
  virtual void Exit() = 0;
};

// The client is always in one state, named by GameDefine: at the login, choosing or creating a character, or in the
// world. The states themselves stand in gameStates.h.
class GameStateManager : public Object, public Singleton<GameStateManager> {
  CLASS(GameStateManager, Object);
  static GameStateManager* GetInstance() { return Instance(); }
  void made() override;

  void AddState(const std::string& name, State* state);
  void SetState(const std::string& name);  // nothing for the present one and for an unknown one
  void OnReturnLogin();
  std::string GetCurrentState() const;
  std::string GetPreviousState() const;

  // The loading bar takes the place of the waiting panel.
  static constexpr int32_t kLoadsCharacters = 2, kLoadsGame = 3;
  static void showLoadingBar(int32_t loadStep);
  STATIC_FIELD(Callback<void(int32_t)>, showDownloads);  // on that bar; given by the main object

 private:
  OrderedMap<std::string, Ref<State>> _stateDict;
  std::string _currentState, _previousState;
};
