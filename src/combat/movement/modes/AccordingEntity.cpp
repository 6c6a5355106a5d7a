/*
 * Runs a model after an entity whose position changes in steps. Update() is a chain: may the
 * creature move, is there a new position, is the run over; only then does it turn and drive.
 * RecalculateTarget() makes a run out of each new position, Move() carries it out and
 * CheckDistance() ends it. While run_ is empty the model waits.
 */
#include "combat/movement/modes/AccordingEntity.h"

#include "actor/ACTActor.h"
#include "engine/time.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(AccordingEntity)

void AccordingEntity::ClearData() {
  SCRIPTED(ClearData);
  // Zero makes the next CalculateValues() place the model at once instead of running it there.
  _previousTargetPosition = {};
  stop_.reset();
  run_.reset();
  _right = false;
  AccordingStateBase::ClearData();
}

void AccordingEntity::OnEnter() {
  SCRIPTED(OnEnter);
  run_.reset();
}

void AccordingEntity::StopMove(float duration, int32_t x, int32_t y) {
  SCRIPTED(StopMove, duration, x, y);
  const Vec3 place(float(x) * 0.01f, _owner->position().y, float(y) * 0.01f);
  _owner->SetPosition(place);
  stop_ = ServerStop{place, duration};
}

bool AccordingEntity::Update() {
  SCRIPTED(Update);
  if (!_isInUse) return false;
  if (!movingActor()) return true;
  if (!CheckMoveAble() || !CalculateValues() || !CheckDistance()) return false;
  FaceTo();
  Move();
  return true;
}

bool AccordingEntity::CheckMoveAble() {
  SCRIPTED(CheckMoveAble);
  if (_owner->CanActiveMove()) return true;
  halt();
  return false;
}

// The server sends no heights: the entity takes that of the model, which stands on the ground.
bool AccordingEntity::CalculateValues() {
  SCRIPTED(CalculateValues);
  _owner->SetPositionY(modelPosition().y);
  const Vec3 target = _owner->position();
  if (_previousTargetPosition == Vec3()) {
    _previousTargetPosition = target;
    jumpTo(target);
    return false;
  }
  // A pending stop needs a new run even at an unchanged position, because the current one may aim
  // beyond it.
  if (stop_ || !target.flat().same(_previousTargetPosition.flat())) RecalculateTarget();
  return true;
}

void AccordingEntity::RecalculateTarget() {
  SCRIPTED(RecalculateTarget);
  const Vec3 target = _owner->position();
  const Vec3 heading = normalise((target - std::exchange(_previousTargetPosition, target)).flat());
  // At a speed of 500 this lies 500 * 0.01 * 0.2 = 1 unit beyond the target, along the line from
  // the previous position.
  const Vec3 expected = target + heading * (float(_owner->speed()) * 0.01f) * EXPECT_TIME;
  const auto stop = std::exchange(stop_, std::nullopt);
  const bool stops = stop && stop->place.flat().same(target.flat());  // else it has set out again since
  const bool looksAhead = !stops && isWalkable(expected);
  // The run is timed, and its speed follows: 2 units with an interval of 0.3 s and 0.2 s of
  // looking ahead give 2 / 0.5 = 4 units a second. A time of zero would divide by zero below, so
  // the model is placed then.
  const float time = stops ? stop->duration : _owner->syncPosInterval + (looksAhead ? EXPECT_TIME : 0);
  const Vec3 goal = looksAhead ? expected : target;
  const Vec3 way = wayTo(goal);
  if (time > 0 && way.length() <= MAX_ACCORDING_DISTANCE)
    run_ = Run{goal, normalise(way), way.length() / time, stops};
  else
    jumpTo(target);
}

void AccordingEntity::jumpTo(Vec3 place) {
  halt();
  placeAt(place);
  run_.reset();
}

bool AccordingEntity::CheckDistance() {
  SCRIPTED(CheckDistance);
  if (!run_) return false;
  const Vec3 way = wayTo(run_->goal);
  const bool hasPassed = way.dot(run_->direction) <= 0;  // in a long frame
  if (!hasPassed && way.length() >= run_->speed * eng::delta()) return true;
  halt();
  // Only a stop is a place to stand on exactly. Other goals may be mere expectations, so there the
  // model stays where it got to.
  if (run_->endsInStop) placeAt(run_->goal);
  run_.reset();
  return false;
}

// One that fights keeps facing its target.
void AccordingEntity::FaceTo() {
  SCRIPTED(FaceTo);
  _right = false;
  if (!run_) return;
  if (const auto target = _owner->target_id != 0 ? TessikWorld::GetEntity(_owner->target_id) : nullptr) {
    const Vec3 toTarget = target->position() - modelPosition();
    const float angle = toTarget.angle(run_->direction);
    // Between these angles the run crosses the line of sight; straight toward the target or
    // straight back isn't sideways.
    _right = angle > 45 && angle < 135;
    face(toTarget);
  } else if (_owner->CanTurn()) {
    movingActor()->FaceTo(run_->goal);
  }
}

void AccordingEntity::Move() {
  SCRIPTED(Move);
  if (run_) drive(run_->direction * run_->speed, _right);
}
