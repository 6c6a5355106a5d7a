#include "combat/movement/PathManager.h"

#include "kernel/notYet.h"

DESCRIBE(PathManager)
void PathManager::OnEnter() { NOT_YET(); }
void PathManager::OnExit() { NOT_YET(); }
Ref<List<float>> PathManager::GetPath(const Ref<List<float>>& pathList, float x1, float z1, float x2, float z2,
                                      bool bFly) {
  NOT_YET();
  return nullptr;
}
Ref<List<float>> PathManager::GetPathByNavMesh(Vec3 start, Vec3 end) {
  NOT_YET();
  return make<List<float>>();
}
bool PathManager::CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const {
  NOT_YET();
  return true;
}
Vec3 PathManager::CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const {
  NOT_YET();
  return {};
}
Ref<List<Vec3>> PathManager::GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const {
  NOT_YET();
  return make<List<Vec3>>();
}
Ref<AnyList> PathManager::GetBlockMapData() const {
  NOT_YET();
  return nullptr;
}
