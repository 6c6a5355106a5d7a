#pragma once
#include "kernel/Type.h"

class PlayerAvatar;

// Turns touches and keys into what the player does.
class InputManager : public Object {
  CLASS(InputManager, Object);
  static Ref<InputManager> Create(PlayerAvatar* owner);
  void Release();
  Vec3 GetSkillTouchPoint(int32_t skillPos, int32_t touchPointType) const;
  bool GetSaveTouchPoint(int32_t skillPos) const;
  void ReCheckCastPoint(int32_t skillid, int32_t skillPos);
  Vec3 GetSpecialPoint();
  void StartRecordInfo(float maxDis, float timeParam1);
  void EndRecordInfo(float buffLeaveTime);
};
