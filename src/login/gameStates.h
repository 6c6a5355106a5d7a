#pragma once
#include "login/GameStateManager.h"

class LoginState : public State {
  CLASS(LoginState, State);
  void Enter() override;
  void Exit() override;
};

// These two load the scene of the characters, and then open their panel.
class ChooseCharacterState : public State {
  CLASS(ChooseCharacterState, State);
  void Enter() override;
  void Exit() override;
};

class CreateCharacterState : public State {
  CLASS(CreateCharacterState, State);
  void Enter() override;
  void Exit() override;
};

// In the world. The player leaves it alive and unhurt.
class SceneState : public State {
  CLASS(SceneState, State);
  static void renewPanels();  // for another entity of the player: they watch the one that they were opened for
  void Enter() override;
  void Exit() override;
};
