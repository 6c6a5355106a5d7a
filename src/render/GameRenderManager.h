#pragma once
#include "kernel/Type.h"

class EntityAvatar;
class EntityMonsterBase;

// Who is drawn, and how well.
class GameRenderManager : public Object {
  CLASS(GameRenderManager, Object);
  static GameRenderManager* GetInstance();
  FIELD(0, int32_t, curRenderQuality);
  FIELD(0, bool, playerAvatarPetVisible, true);
  bool playerRideVisible() const;
  void OnAvatarEnterWorld(EntityAvatar* avatar);
  void OnAvatarLeaveWorld(EntityAvatar* avatar);
  void OnMonsterEnterWorld(EntityMonsterBase* monster);
  void ReShowAvatar();
  void SetPlayerAvatarPetVisible(bool visible);
};
