/*
 * Searches a way to a goal and runs it corner by corner. Reset() grounds both ends, gets the
 * corners from search(), may cut the last leg and queues the rest; SetNextPoint() moves the front
 * of the queue into _nextPoint. advance(), called from the base's Update(), runs toward that
 * point, takes the next one when the leg is done, and frees a model that is stuck.
 */
#include "combat/movement/modes/AccordingPath.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "combat/movement/FindMovePathByNavMesh.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "world/entities/EntityCreature.h"
#include "world/ground/PathUtils.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(AccordingPath)

bool AccordingPath::Reset(Vec3 targetPosition, float speed, bool needChangeAI, bool needReconfigurationPath,
                          uint32_t lockTargetId) {
  SCRIPTED(Reset, targetPosition, speed, needChangeAI, needReconfigurationPath, lockTargetId);
  if (!isUsable(targetPosition, speed) || !movingActor()) return false;
  const Vec3 start = PathUtils::ToGround(modelPosition());
  Vec3 goal = PathUtils::ToGround(targetPosition);
  if (goal.length() <= 0.5f) return false;  // the origin stands for no target
  Corners corners = search(start, goal);
  if (needReconfigurationPath && corners.size() > 1) {
    // shorten() reads the last two corners, hence the test of the size. The goal then follows the
    // new end, so that the check below compares the start with where the run will really end.
    shorten(corners);
    goal = PathUtils::ToGround(corners.back());
  }
  if (corners.empty() || start.flat().same(goal.flat())) return false;

  // Nothing was changed up to here: a search that fails leaves the model and the earlier path as
  // they were.
  setOut(speed, needChangeAI, lockTargetId);
  movingActor()->position(start);
  this->targetPosition = goal;
  if (PathUtils::showsWays() && _owner->IsPlayerAvatar())
    for (size_t i = 0; i < corners.size(); i++) PathUtils::CreateGameObject(corners[i], fmt("原路径点{0}", int32_t(i)));
  _path = std::move(corners);
  _distanceCache = 0;
  _startLockTimeStamp.reset();
  if (_path.size() > 1) SetNextPoint();  // the first corner is the start
  // With corners A, B and C the call above takes A and this one B, so the first leg runs from A to
  // B and C stays queued. A single corner is taken here directly.
  return isUnderWay_ = SetNextPoint();
}

AccordingPath::Corners AccordingPath::search(Vec3 start, Vec3 goal) {
  GameSceneManager* scene = GameSceneManager::GetInstance();
  auto points = make<List<float>>();
  if (FindMovePathByNavMesh::CanSearchPath(start, goal))
    points = scene->GetPathByNavMesh(start, goal);
  else
    scene->GetPath(points, start.x, start.z, goal.x, goal.z, false);
  const PathUtils::Path thinned = PathUtils::FixPath(points, make<List<float>>());
  Corners corners;
  // The list holds pairs of x and z: 1, 2, 5, 6 become (1, 0, 2) and (5, 0, 6). Adding to i rather
  // than subtracting from the unsigned size keeps an empty list from wrapping around.
  for (size_t i = 0; i + 1 < thinned->size(); i += 2) corners.push_back({(*thinned)[i], 0, (*thinned)[i + 1]});
  return corners;
}

void AccordingPath::shorten(Corners& corners) {
  const Vec3 last = corners.back(), lastButOne = corners[corners.size() - 2];
  const Vec3 back = lastButOne - last;
  // With a shortfall of 2, a last leg of 1.5 is dropped whole and the corner before it becomes the
  // end; a leg of 5 is cut to 3.
  if (back.length() <= shortfall()) return corners.pop_back();
  const Vec3 before = last + normalise(back) * shortfall();
  if (FindMovePathByNavMesh::CanMove(PathUtils::ToGround(before))) {
    corners.back() = before;
    return;
  }
  // The corners are left unchanged here, so the run goes to the full goal.
  LoggerHelper::Error(
      fmt("AccordingPath:重定义出来的点不可走  curMapID：{0}   lastPoint：{1}   lastButOnePoint:{2}"
          "   dirBetweenLast:{3}   reLastPoint:{4}   disBetween：{5}",
          GameSceneManager::GetInstance()->curMapID(), toText(last), toText(lastButOne), toText(back), toText(before),
          back.length()));
}

bool AccordingPath::HasNextPoint() const {
  SCRIPTED(HasNextPoint);
  return !_path.empty();
}

bool AccordingPath::SetNextPoint() {
  SCRIPTED(SetNextPoint);
  if (_path.empty()) return false;
  // Corners have a height of 0, so the model's own is added before ToGround() is asked.
  const Vec3 corner = _path.front() + Vec3::up * modelPosition().y;
  _path.pop_front();
  // The point just reached becomes the start of the new leg, from which isLegDone() measures.
  _startPoint = std::exchange(_nextPoint, PathUtils::ToGround(corner));
  return true;
}

bool AccordingPath::advance() {
  if (!isUnderWay_) return false;
  const Vec3 way = wayTo(_nextPoint);
  const float rest = way.length();
  if (HasNextPoint()) {
    if (isLegDone(rest)) SetNextPoint();
  } else if (rest < step()) {
    // The half metre allowed at other corners doesn't count for the last one: it is reached within
    // a step and then taken exactly.
    movingActor()->position(_nextPoint);
    return false;
  }
  if (CheckLockedInBlock(rest)) {
    placeAt(_nextPoint);
    // If the model was stuck before the last corner, being put there ends the way.
    if (!SetNextPoint()) return false;
  }
  runToward(way, _nextPoint);
  movingActor()->actorController->SetSlowRate(_moveSpeed);
  return true;
}

// Within half a metre, or within the step of a long frame.
bool AccordingPath::isLegDone(float rest) const {
  // Compares the leg's length with the distance from its start, so a model that passes beside the
  // corner is done too: on a leg of 10, at 9.6 from the start, the difference is 0.4.
  const float length = (_nextPoint - _startPoint).flat().length();
  return std::abs(length - wayTo(_startPoint).length()) <= 0.5f || rest < step();
}

bool AccordingPath::CheckLockedInBlock(float distance) {
  SCRIPTED(CheckLockedInBlock, distance);
  const float before = std::exchange(_distanceCache, distance);
  // Running at speed 5 with frames of 0.02 s changes the distance by about 0.1, which clears the
  // clock. Only changes below 0.01 from one call to the next let it run.
  if (distance == 0 || _moveSpeed == 0 || std::abs(distance - before) >= 0.01f) {
    _startLockTimeStamp.reset();
    return false;
  }
  if (!_startLockTimeStamp) _startLockTimeStamp = eng::realTimeD();
  if (eng::realTimeD() - *_startLockTimeStamp <= 3) return false;
  // Both are cleared so that the next point gets its own full 3 seconds.
  _distanceCache = 0;
  _startLockTimeStamp.reset();
  return true;
}

void AccordingPath::OnLeave() {
  SCRIPTED(OnLeave);
  _path.clear();
  // Makes advance() answer false until Reset() has found a new way.
  isUnderWay_ = false;
  AccordingGoal::OnLeave();
}
