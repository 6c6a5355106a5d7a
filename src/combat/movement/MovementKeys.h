#pragma once

// W, A, S, D and the arrows as the stick, for the handlers of the keyboard.
class MovementKeys {
 public:
  virtual ~MovementKeys() = default;
  virtual void UpdateMoveState() = 0;
  virtual void DisableMove() = 0;

 protected:
  void readKeys(float strength);  // once a frame; the stick on the screen goes first
  void letGo();                   // of the keys that are held
  static void centreStick();
  static void hearStick();  // the player, if there is one, is steered by it from now on

 private:
  bool oldHasKey = false;
};
