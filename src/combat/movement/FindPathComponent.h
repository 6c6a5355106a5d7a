#pragma once
#include "kernel/Type.h"

class PlayerAvatar;

// The effect under the player's feet while he walks a path.
class FindPathComponent : public Object {
  CLASS(FindPathComponent, Object);
  explicit FindPathComponent(PlayerAvatar*) {}
  void Release();
  void Update();
  void Create();
  void ResetParent();
  void SetFindPathFxActive(bool active);
  void Destroy();
};
