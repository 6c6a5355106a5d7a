#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Where the client is: at the login, with the characters or in the game.
class GameStateManager : public Object, public Singleton<GameStateManager> {
  CLASS(GameStateManager, Object);
  static GameStateManager* GetInstance() { return Instance(); }
  void SetState(const std::string& name);
};
