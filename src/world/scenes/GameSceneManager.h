#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// Knows the map that the player is in.
class GameSceneManager : public Object {
  CLASS(GameSceneManager, Object);
  static GameSceneManager* GetInstance();

  int32_t curMapID() const { return curMapID_; }  // 0 before the first one
  void curMapID(int32_t mapId);
  SET_FIELD(int32_t, curMapID);
  FIELD(0, int32_t, preMapID);
  int32_t curInstanceID() const;
  int32_t chapterType() const;  // throws outside an instance
  bool IsInAncientForbidField() const;
  Vec3 CorrectYPosition(Vec3 source) const;  // on the ground
};
