#include "combat/movement/PathManager.h"

#include "kernel/notYet.h"

DESCRIBE(PathManager)
void PathManager::OnEnter() { NOT_YET(); }
void PathManager::OnExit() { NOT_YET(); }
Ref<List<float>> PathManager::GetPath(const Ref<List<float>>&, float, float, float, float, bool) {
  NOT_YET();
  return nullptr;
}
Ref<List<float>> PathManager::GetPathByNavMesh(Vec3, Vec3) {
  NOT_YET();
  return make<List<float>>();
}
bool PathManager::CheckCurrPointIsCanMove(float, float, bool) const {
  NOT_YET();
  return true;
}
Vec3 PathManager::CheckPointAroundCanMove(float, float, bool, bool) const {
  NOT_YET();
  return {};
}
Ref<List<Vec3>> PathManager::GetAllCanMovePointByCircleRange(float, float, float, float) const {
  NOT_YET();
  return make<List<Vec3>>();
}
Ref<AnyList> PathManager::GetBlockMapData() const {
  NOT_YET();
  return nullptr;
}
