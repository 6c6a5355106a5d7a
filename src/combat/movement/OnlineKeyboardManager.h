#pragma once
#include "combat/movement/MovementKeys.h"
#include "core/Singleton.h"
#include "kernel/List.h"

// The keyboard of the game, where the web configuration has "OpenKeyboardInput":
//   W A S D, arrows   walk              0 to 5            the skills of the first six positions
//   Space             fight by himself  Left Ctrl + key   the function that global parameter 5607 gives the key
// Digits, Backspace and Enter are also announced to keypads and scripts. All of it rests while the player types into a
// text field.
class OnlineKeyboardManager : public Object, public Singleton<OnlineKeyboardManager>, public MovementKeys {
  CLASS(OnlineKeyboardManager, Object);
  using Shortcuts = Ref<Map<std::string, std::string>>;
  void Register();
  void Release();

  void Update();
  void UpdateMove();
  void UpdateSkill();
  void UpdateKeyEvents();
  void UpdateKey2Function();
  void UpdateMoveState() override;
  void DisableMove() override;
  bool CheckAvatar() const;        // can the player cast?
  Shortcuts GetKey2FunctionDic();  // by the name of the key; read once

 private:
  Shortcuts m_key2FunctionDic;
};
