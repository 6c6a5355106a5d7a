#pragma once
#include "kernel/List.h"
#include "world/scenes/SceneManager.h"

// Where one can walk on the map, and the ways between two points.
class PathManager : public SceneManager {
  CLASS(PathManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  Ref<List<float>> GetPath(const Ref<List<float>>& pathList, float x1, float z1, float x2, float z2, bool bFly);
  Ref<List<float>> GetPathByNavMesh(Vec3 start, Vec3 end);
  bool CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const;
  Vec3 CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const;
  Ref<List<Vec3>> GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const;
  Ref<AnyList> GetBlockMapData() const;
};
