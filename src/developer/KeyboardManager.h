#pragma once
#include "combat/movement/MovementKeys.h"
#include "core/Singleton.h"
#include "kernel/List.h"

// The developers' keys, in an editor only. Besides those that walk:
//   F1 console and frame counter   F2 frame counter   F6 a test report   F7 the arena   F12 reload the tables
//   A + O   writes the list of the first package's assets
class KeyboardManager : public Object, public Singleton<KeyboardManager>, public MovementKeys {
  CLASS(KeyboardManager, Object);
  void Register();
  void Release();
  void Update();
  void UpdateMove();
  void UpdateMoveState() override;
  void DisableMove() override;
  std::string Format(const Ref<AnyMap>& dict) const;  // as JSON: each key with its place, from 1

 private:
  static void toggleConsole();
  static void sendTestReport();
  void writePackageAssets() const;
};
