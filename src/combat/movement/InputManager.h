#pragma once
#include "kernel/Type.h"

class PlayerAvatar;

// Turns touches and keys into what the player does.
class InputManager : public Object {
  CLASS(InputManager, Object);
  static Ref<InputManager> Create(PlayerAvatar* owner);
  void Release();
  void StartRecordInfo(float maxDis, float timeParam1);
  void EndRecordInfo(float buffLeaveTime);
};
