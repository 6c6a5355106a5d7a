#pragma once
#include "kernel/Type.h"

// Who is drawn, and how well.
class GameRenderManager : public Object {
  CLASS(GameRenderManager, Object);
  static GameRenderManager* GetInstance();
  FIELD(0, int32_t, curRenderQuality);
  FIELD(0, bool, playerAvatarPetVisible, true);
};
