/*
 * Finds places for a creature to go to and sends it there. Most choosers only write
 * blackBoard->movePoint, and ProcMoveTo then walks to it, so a chooser has to run first; patrol,
 * the way home and the auto-fight walk give their own move orders. Points near a target come
 * either from the straight line to it or from a ring of one-metre cells around it. The ring search
 * skips cells claimed by other dummies, which it collects in _dummyPositionList just before it
 * looks. Direction and weighted-draw helpers here also serve the look-on and skill code.
 */
#include "world/ai/EntityAI.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "core/log/LoggerHelper.h"
#include "core/random/TessikMathUtils.h"
#include "events/AIEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/instance/instance_helper.h"
#include "world/entities/EntityDummy.h"
#include "world/player/AutoMovePointManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

// Packs a cell into one number: x 12.5 and z 7.5 give 12007. Keys stay distinct as long as z is
// within 0 to 999.
static int32_t cellKey(float x, float z) { return int32_t(low32(x) * 1000 + low32(z)); }
static Vec2 cellCentre(Vec3 point) { return {std::trunc(point.x) + 0.5f, std::trunc(point.z) + 0.5f}; }

bool EntityAI::isWalkable(Vec3 point) {
  return GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(point.x, point.z, false);
}

float EntityAI::groundDistanceTo(Vec3 point) const { return (point - _entity->position()).flat().length(); }
// Measured to the edge of the other creature, so it turns negative inside its hit radius. The own
// radius is not taken off.
float EntityAI::gapTo(const EntityCreature& other) const { return distanceTo(other.position()) - other.hitRadius; }
// Speed is stored in hundredths: 350 with a factor of 1.2 gives 4.2. A factor of zero or less
// counts as 1.
float EntityAI::ownSpeed(float factor) const { return float(_entity->speed() * (factor > 0 ? factor : 1) * 0.01); }
void EntityAI::walkTo(Vec3 point, float speed) const {
  _entity->moveManager->Move(point, speed, nullptr, false, false, 0);
}
void EntityAI::stop() const { _entity->moveManager->Stop(); }

// Only a visible model with unready animations holds the creature back; a hidden or absent model
// does not.
bool EntityAI::isReadyToWalk() const {
  const Handle<ACTActor> model = _entity->actor();
  return !(model && model->isVisible() && !model->animationController->IsReady()) && _entity->CanActiveMove();
}

void EntityAI::walkToMovePoint(float speedFactor) const {
  walkTo(blackBoard->movePoint, ownSpeed(speedFactor));
  EventDispatcher::TriggerEvent(AIEvents::AIEvents_OnAIMove, _entity->id);
}

bool EntityAI::ProcCheckCanMove() {
  SCRIPTED(ProcCheckCanMove);
  return _entity && _entity->stateManager && _entity->stateManager->CanDO(CharacterAction::ACTIVE_MOVE_ABLE);
}

bool EntityAI::ProcMoveTo(float speedFactor) {
  SCRIPTED(ProcMoveTo, speedFactor);
  if (!isReadyToWalk()) return false;
  walkToMovePoint(speedFactor);
  return true;
}

bool EntityAI::ProcChooseCastPoint(int32_t skillIdx) {
  SCRIPTED(ProcChooseCastPoint, skillIdx);
  // Aims for 70 percent of the range, so a range of 10 leads to a point 7 away and leaves room for
  // the target to move. Avatars take the straight line, others the ring of cells.
  const float range = GetSkillRange(skillIdx) * 0.7f;
  return cast<EntityAvatar>(_entity.get()) ? GetMovePointStraight(range) : GetMovePointByBlock(range);
}
bool EntityAI::ProcChooseCastPointNew(int32_t skillIdx) {
  SCRIPTED(ProcChooseCastPointNew, skillIdx);
  return GetMovePointStraight(GetSkillRange(skillIdx) * 0.7f);
}

// True means that there is a point worth walking to. False means no target, or that the creature
// is close enough, in which case it is also stopped.
bool EntityAI::GetMovePointStraight(float skillRange) {
  SCRIPTED(GetMovePointStraight, skillRange);
  const Creature target = GetTargetEntity();
  if (!target) return false;
  if (gapTo(*target) >= skillRange) {
    const Vec3 centre = target->position();
    const Vec3 point = centre + normalise(_entity->position() - centre) * skillRange;
    // Each part is cut to whole metres before adding: 7.7 and 1.6 give 8, not 9.
    blackBoard->navTargetDistance = low32(skillRange) + low32(target->hitRadius);
    // If the point on the line is blocked, the target's own spot at the same height takes its
    // place.
    blackBoard->movePoint = isWalkable(point) ? point : atHeight(centre, point.y);
    if (groundDistanceTo(blackBoard->movePoint) >= 0.5f) return true;
  }
  stop();
  return false;
}

bool EntityAI::GetMovePointByBlock(float skillRange) {
  SCRIPTED(GetMovePointByBlock, skillRange);
  const Creature target = GetTargetEntity();
  if (!target) return false;
  if (skillRange <= 0.5f) {
    LoggerHelper::Debug(
        fmt("id{0}的实体寻路通过格子获取移动目标点失败，因为技能范围为{1}，小于0.5", _entity->id, skillRange));
    return false;
  }
  if (skillRange >= gapTo(*target)) {
    stop();
    return false;
  }
  // Rounded down, so a range of 7.7 searches ring 7 and a range of 0.7 searches just the target's
  // cell.
  const int32_t ring = trunc32(skillRange);
  const Vec3 centre = target->position();
  const Vec2 cell = GetTargetBlock(ring, target.get());
  // A zero cell is the sign for "none free", and the creature then heads for the straight line at
  // ring distance.
  blackBoard->movePoint =
      cell == Vec2() ? centre + normalise(_entity->position() - centre) * float(ring) : Vec3(cell.x, centre.y, cell.y);
  return true;
}

Vec2 EntityAI::GetTargetBlock(int32_t skillRangeInt, EntityCreature* enemy) {
  SCRIPTED(GetTargetBlock, skillRangeInt, enemy);
  // Has to come before the search, because CheckCanMove looks cells up in this list.
  AddDummyPositionList();
  const Vec2 centre = cellCentre(enemy->position()), own = cellCentre(_entity->position());
  const int64_t ring = skillRangeInt;
  std::optional<Vec2> best;
  // Visits only the border of the square: the first and last column in full, in between just the
  // two ends. Ring 2 gives 16 cells. A step of 2 * ring cannot be zero, since ring 0 has only the
  // full column.
  for (int64_t i = -ring; i <= ring; i++)
    for (int64_t j = -ring; j <= ring; j += std::abs(i) == ring ? 1 : 2 * ring) {
      const Vec2 cell = centre + Vec2(float(i), float(j));
      // Distance is compared first, so the costlier walkability test is spared for cells that are
      // no nearer. On a tie the earlier cell stays.
      if ((!best || cell.distance(own) < best->distance(own)) && CheckCanMove(cell.x, cell.y)) best = cell;
    }
  return best.value_or(Vec2());
}

void EntityAI::AddDummyPositionList() {
  SCRIPTED(AddDummyPositionList);
  _dummyPositionList.clear();
  const auto everybody = TessikWorld::Entities();
  for (const auto& entry : *everybody) {
    const auto dummy = cast<EntityDummy>(entry.value);
    if (!dummy || dummy == _entity.get()) continue;
    const Vec3 goal = dummy->entityAI ? dummy->entityAI->blackBoard->movePoint : Vec3();
    // A dummy on its way claims its goal rather than its present place, so two of them do not head
    // for the same cell. A zero goal counts as not set.
    const Vec3 place = goal == Vec3() ? dummy->position() : goal;
    const float radius =
        dummy->actor() && dummy->actor()->actorController ? dummy->actor()->actorController->GetRadius() : 0;
    // The middle and four points at the radius are marked, so a wide dummy can claim several
    // cells. Repeats are dropped on insertion.
    for (const Vec2 side : {Vec2(), Vec2(-radius, 0), Vec2(radius, 0), Vec2(0, -radius), Vec2(0, radius)})
      AddDummyPosition(cellKey(place.x + side.x, place.z + side.y));
  }
}

void EntityAI::AddDummyPosition(int32_t dummyPositionInt) {
  SCRIPTED(AddDummyPosition, dummyPositionInt);
  // Inserting at the lower bound keeps the list sorted and free of duplicates, which the binary
  // search in CheckCanMove relies on.
  const auto at = std::ranges::lower_bound(_dummyPositionList, dummyPositionInt);
  if (at == _dummyPositionList.end() || *at != dummyPositionInt) _dummyPositionList.insert(at, dummyPositionInt);
}
bool EntityAI::CheckCanMove(float x, float z) {
  SCRIPTED(CheckCanMove, x, z);
  return isWalkable({x, 0, z}) && !std::ranges::binary_search(_dummyPositionList, cellKey(x, z));
}

void EntityAI::ProcMoveToAppoint(const std::string& posString) {
  SCRIPTED(ProcMoveToAppoint, posString);
  std::string_view rest = posString;
  const float x = parse<float>(takePiece(rest));
  // The height is read only to step past it: "10,3,25" gives x 10 and z 25 at the creature's own
  // height.
  parse<float>(takePiece(rest));
  blackBoard->movePoint = {x, _entity->position().y, parse<float>(takePiece(rest))};
  if (groundDistanceTo(blackBoard->movePoint) < 0.5f) stop();
}

std::string_view EntityAI::takePiece(std::string_view& text) {
  const std::string_view piece = text.substr(0, text.find(','));
  // Skips the comma too. The min covers the last piece, which has none, so the text ends up empty
  // instead of being cut past its end.
  text.remove_prefix(std::min(piece.size() + 1, text.size()));
  return piece;
}

void EntityAI::ProcMoveToTargetPoint() {
  SCRIPTED(ProcMoveToTargetPoint);
  ProcMoveToTargetPointNew();
}
bool EntityAI::ProcMoveToTargetPointNew() {
  SCRIPTED(ProcMoveToTargetPointNew);
  const auto target = TessikWorld::GetEntity(blackBoard->enemyId);
  if (target) blackBoard->movePoint = target->position();
  return bool(target);
}

void EntityAI::ProcSelectAutoFightMovePoint() {
  SCRIPTED(ProcSelectAutoFightMovePoint);
  bool isThere = false;
  const Vec3 point = GameSceneManager::GetInstance()->GetAutoMovePoint(isThere);
  // Unlike the choosers that fill movePoint, this one walks at once and leaves movePoint alone.
  if (!isThere || point == Vec3() || !isReadyToWalk()) return;
  const Vec3 place = GameSceneManager::GetInstance()->scene()->autoMovePointManager->placeToSearch(point, *_entity);
  walkTo(atHeight(place, _entity->position().y), ownSpeed(1));
}

bool EntityAI::ProcRandomTargetPoint(int32_t radius) {
  SCRIPTED(ProcRandomTargetPoint, radius);
  const auto target = TessikWorld::GetEntity(blackBoard->enemyId);
  if (!target) return false;
  // The target's own position is the fallback if all five tries hit blocked ground, so the result
  // is still true.
  blackBoard->movePoint = target->position();
  for (int tries = 0; tries < 5; tries++) {
    const Vec3 direction = GetLeftRightDirection(target->position(), _entity->position(), 2, float(Random(0, 360)));
    // The radius is in centimetres: a draw of 320 puts the point 3.2 metres away before it is
    // rounded to whole metres.
    const Vec3 point = toWholeMetres(target->position() + direction * float(Random(0, radius)) * 0.01f);
    if (!isWalkable(point)) continue;
    blackBoard->movePoint = point;
    break;
  }
  return true;
}

Vec3 EntityAI::toWholeMetres(Vec3 point) { return {roundEven<float>(point.x), point.y, roundEven<float>(point.z)}; }

Vec3 EntityAI::GetLeftRightDirection(Vec3 pointA, Vec3 pointB, int32_t type, float angle) {
  SCRIPTED(GetLeftRightDirection, pointA, pointB, type, angle);
  // Turns the level direction from A to B about the vertical axis, one way for type 1 and the
  // other way for the rest. The outer normalise restores the length that flattening a slope takes
  // away.
  return normalise(Quat::about(Vec3::up, type == 1 ? -angle : angle) * normalise(pointB - pointA).flat());
}

int32_t EntityAI::SetRandomList(const Ints& list) {
  SCRIPTED(SetRandomList, list);
  int64_t sum = 0;
  for (const int32_t weight : *list) sum += std::max(weight, 0);
  if (sum == 0) return 0;
  // The draw must be below the sum, or the walk would leave the list. With weights 30, 0 and 70, a
  // draw of 45 leaves 15, passes the zero and returns 2. Negative weights count as zero.
  int32_t draw = TessikMathUtils::Random(0, narrow<int32_t>(sum)), place = 0;
  while (draw >= std::max((*list)[place], 0)) draw -= std::max((*list)[place++], 0);
  return place;
}

bool EntityAI::ProcPatrol(int32_t min, int32_t max, int32_t range) {
  SCRIPTED(ProcPatrol, min, max, range);
  // A creature that hates somebody does not patrol.
  if (blackBoard->HatredCount() > 0 || !_entity->CanActiveMove()) return false;
  const float reach = float(range) * 0.01f;
  // Both offsets run from 0 up to range in metres, so 500 gives a point up to 5 further along x
  // and z from the birthplace.
  const Vec3 offset{TessikMathUtils::RandomFloat(0, reach), 0, TessikMathUtils::RandomFloat(0, reach)};
  const Vec3 point = atHeight(blackBoard->bornPosition + offset, _entity->position().y);
  blackBoard->movePoint = point;
  _entity->FaceToPosition(point);
  _entity->moveManager->MoveByLine(point, 2, nullptr, true, false, 0);
  enterState(AIState::PATROL_CD_STATE, Random(min, max), &EntityAI::ProcessAITimerEvent_PatrolCDEnd);
  return true;
}

bool EntityAI::ProcMonsterBackBornPoint(bool isForce, int32_t distance) {
  SCRIPTED(ProcMonsterBackBornPoint, isForce, distance);
  blackBoard->movePoint = blackBoard->bornPosition;
  walkTo(blackBoard->bornPosition, ownSpeed(1));
  // Whole division: a distance of 250 counts as 2 metres.
  const int32_t wholeMetres = distance / 100;
  const bool isAway = distanceTo(blackBoard->bornPosition) > float(wholeMetres);
  if (!isAway) stop();
  // The forced return is cleared here as well, by the first call that finds the creature near
  // enough, so the call has to be repeated on the way.
  blackBoard->inForceBackState = isAway && isForce;
  return isAway;
}
float EntityAI::ProcDistanceToBornPosition() {
  SCRIPTED(ProcDistanceToBornPosition);
  return distanceTo(blackBoard->bornPosition);
}

bool EntityAI::ProcCurrentHookPointToMovePoint() {
  SCRIPTED(ProcCurrentHookPointToMovePoint);
  const EntityAvatar* avatar = cast<EntityAvatar>(_entity.get());
  // A blocked hook point leaves movePoint unchanged, and the result is true all the same.
  if (avatar && isWalkable(avatar->current_hook_position())) blackBoard->movePoint = avatar->current_hook_position();
  return true;
}

bool EntityAI::ProcCheckCurentHookPointDistance(CmpType cmp, int32_t distance) {
  SCRIPTED(ProcCheckCurentHookPointDistance, cmp, distance);
  const EntityAvatar* avatar = cast<EntityAvatar>(_entity.get());
  // Creatures without a hook point pass the check. For avatars the comparison is in centimetres.
  return !avatar || CmpTypeMethod::Cmp(cmp, centimetres(distanceTo(avatar->current_hook_position())), distance);
}

void EntityAI::ProcSetRecommendHookPointToCurrentHookPoint() {
  SCRIPTED(ProcSetRecommendHookPointToCurrentHookPoint);
  using GameData::instance_helper;
  // The recommended point follows the level of the player, not that of this creature.
  if (EntityAvatar* avatar = cast<EntityAvatar>(_entity.get()))
    avatar->current_hook_position(instance_helper::GetRecommendRefreshPoint(instance_helper::GetMaxLevelOpenField(),
                                                                            PlayerAvatar::Player()->level()));
}
