/*
 * Holds the point that the player heads for, and chooses where he looks for an opponent. The point
 * is parsed from text and goes back to zero on entering a scene. placeToSearch remembers in
 * hasArrived_ that he has been there, until a new valid point is set.
 */
#include "world/player/AutoMovePointManager.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/entities/DummyManager.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(AutoMovePointManager)

void AutoMovePointManager::OnEnter() {
  SCRIPTED(OnEnter);
  ClearAutoMovePoint();
}
void AutoMovePointManager::OnExit() { SCRIPTED(OnExit); }

void AutoMovePointManager::SetCurrAutoMovePoint(const std::string& point) {
  SCRIPTED(SetCurrAutoMovePoint, point);
  if (point.empty()) return LoggerHelper::Error("未配置路点信息");
  auto parts = split(point, ",");
  // Makes the three reads below valid: a short text gets empty parts, and a long one loses what
  // follows the third.
  parts.resize(3);
  const auto x = tryParse<float>(parts[0]), y = tryParse<float>(parts[1]), z = tryParse<float>(parts[2]);
  if (!x || !y || !z) return LoggerHelper::Error("A way point needs three numbers: " + point);
  _autoMovePos = {*x, *y, *z};
  hasArrived_ = false;
}

Vec3 AutoMovePointManager::GetAutoMovePoint() const {
  SCRIPTED(GetAutoMovePoint);
  return _autoMovePos;
}
void AutoMovePointManager::ClearAutoMovePoint() {
  SCRIPTED(ClearAutoMovePoint);
  _autoMovePos = {};
}

Vec3 AutoMovePointManager::placeToSearch(Vec3 point, const EntityCreature& fighter) {
  const auto distanceTo = [&](Vec3 place) { return (place - fighter.position()).flat().length(); };
  // Once set, this stays set, or he would turn back to the point as soon as he left it for an
  // enemy.
  hasArrived_ |= distanceTo(point) < 1;
  if (!hasArrived_) return point;
  const int32_t ownCamp = fighter.GetCampPveType();
  float least = INFINITY;
  for (const Ref<DummyData>& parked : DummyManager::GetInstance()->dummyDataList) {
    const float distance = distanceTo(parked->pos);
    if (parked->camp_pve_type_i == ownCamp || distance >= least) continue;
    least = distance;
    point = parked->pos;
  }
  // With no enemy among the parked, this is still the point passed in.
  return point;
}
