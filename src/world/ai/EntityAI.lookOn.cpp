/*
 * Keeps a creature busy in front of its target for a while: it approaches, backs off, strafes or
 * rests. There are two variants with separate blackboard fields. ProcLookOn draws a mode from
 * weights, and advanceLookOn then drives the movement in ticks until a distance or the time is
 * reached. ProcLookOnNew picks one destination, walks there and leaves the end to a state timer,
 * which CheckLookOnEnd can cut short. Both store the drawn mode on the blackboard before they
 * change state, because the duration is looked up by that stored mode.
 */
#include "world/ai/EntityAI.h"

#include "actor/ACTActor.h"
#include "combat/movement/MoveManager.h"
#include "core/random/RandomHelper.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "world/ground/PathUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/space/InstanceDefine.h"

namespace {
enum LookOnMode : int32_t { kApproach, kRetreat, kStrafeLeft, kStrafeRight, kRest };
constexpr float kLookOnSlack = 0.1f, kLookOnSpeed = 1.2f;

// Outside of its two distances a creature has no choice.
void forceLookOnMode(std::vector<int32_t>& weights, float distance, float min, float max) {
  // Comparing with both limits gives the same answer if min and max are swapped. With 3 and 6, a
  // distance of 8 forces approach, 2 forces retreat, and 3 to 6 leaves the weights alone.
  const bool isTooFar = distance > min && distance > max, isTooNear = distance < min && distance < max;
  if (!isTooFar && !isTooNear) return;
  for (size_t mode = 0; mode < weights.size(); mode++)
    if (isTooNear || mode <= kRest) weights[mode] = 0;
  // The list is changed in place, and at() throws if it is too short to hold the forced mode.
  weights.at(isTooFar ? kApproach : kRetreat) = 100;
}

// The rest gets what the rounding leaves.
void toLookOnPercents(std::vector<int32_t>& weights) {
  float sum = 0;
  for (const int32_t weight : weights) sum += float(weight);
  // Weights that are all zero stay as they are, which avoids a division by zero.
  if (sum == 0) return;
  int64_t left = 100;
  for (int32_t mode = kApproach; mode < kRest; mode++) {
    weights.at(mode) = roundEven<int32_t>(float(weights.at(mode)) / sum * 100);
    left -= weights[mode];
  }
  // Rounding can overshoot: 1, 1, 1, 3 and 0 become 17, 17, 17 and 50, already 101, so the clamp
  // gives the rest 0 instead of -1.
  weights.at(kRest) = narrow<int32_t>(std::max<int64_t>(left, 0));
}
}  // namespace

void EntityAI::advanceLookOn(double now) {
  // One tick at most runs per call, so after a long gap the clock catches up by 0.1 on each later
  // call.
  if (blackBoard->inLookOn && now > _lastLookOnTime) {
    _lastLookOnTime += 0.1;
    try {
      ProcessAITimerEvent_PatrolLookOnEnd();
    } catch (const std::exception&) {  // its target has gone
      finishLookOn();
    }
  }
  if (blackBoard->inLookOn_New) CheckLookOnEnd();
}

void EntityAI::finishLookOn() {
  endTimedState();
  stop();
}

float EntityAI::modelDistanceTo(const EntityCreature& other) const {
  return _entity->actor()->position().distance(other.actor()->position());
}

void EntityAI::ProcLookOn() {
  SCRIPTED(ProcLookOn);
  using Tessik::Util::RandomHelper;
  const Creature target = targetInSight();
  if (!target) return;
  const Ref<BTBlackBoard> board = blackBoard;
  _curdistance = modelDistanceTo(*target);
  std::vector<int32_t>& weights = board->LookOn_ModePercent;
  forceLookOnMode(weights, _curdistance - kLookOnSlack, board->LookOn_DistanceMin, board->LookOn_DistanceMax);
  int64_t draw =
      RandomHelper::GetRandomInt(narrow<int32_t>(std::accumulate(weights.begin(), weights.end(), int64_t(0))));
  // Walks the weights until the draw fits: with 30, 20 and 50, a draw of 45 leaves 15 after the
  // first and stops at the second.
  int32_t mode = kApproach;
  while (draw > weights.at(mode)) draw -= weights[mode++];
  board->LookOn_Mode(mode);
  if (board->inLookOn || mode > kRest) return;

  const float interval = board->LookOn_ModeInterval.at(mode);
  // An interval of 2 gives a rest of 1600 to 2400. The rest does not go through ChangeLookOnState,
  // so no countdown is set here.
  if (mode == kRest) return ProcEnterRest(narrow<uint32_t>(RandomHelper::GetRandomFloat(0.8f, 1.2f) * interval * 1000));
  if (mode >= kStrafeLeft) {
    board->speedFactor = InstanceDefine::SPEED_FACTOR_MODE_2_3;
    // Strafing is ordered once for the whole interval, and the ticks only count it down. Approach
    // and retreat get just a speed factor here and are moved by the ticks.
    _entity->moveManager->MoveByDirection(target->id, mode == kStrafeLeft ? -kLookOnSpeed : kLookOnSpeed, interval,
                                          true);
  } else {
    board->speedFactor = mode == kApproach ? InstanceDefine::SPEED_FACTOR_MODE_0 : InstanceDefine::SPEED_FACTOR_MODE_1;
  }
  ChangeLookOnState(mode);
}

void EntityAI::ChangeLookOnState(int32_t modeType) {
  SCRIPTED(ChangeLookOnState, modeType);
  _lookOnTime = trunc32(blackBoard->LookOn_ModeInterval.at(blackBoard->LookOn_Mode()) * 1000);
  _lookOnModeType = modeType;
  enterState(AIState::PATROL_CD_STATE);
  // This flag is what lets advanceLookOn run the ticks that use up _lookOnTime.
  blackBoard->inLookOn = true;
}

void EntityAI::ProcessAITimerEvent_PatrolLookOnEnd() {
  SCRIPTED(ProcessAITimerEvent_PatrolLookOnEnd);
  const Creature target = GetTargetEntity();
  const float distance = modelDistanceTo(*target), atFirst = _curdistance - kLookOnSlack;
  const float min = blackBoard->LookOn_DistanceMin, max = blackBoard->LookOn_DistanceMax;
  const auto step = [&](float speed) {
    _entity->moveManager->MoveByDirection(target->id, speed,
                                          blackBoard->LookOn_ModeInterval.at(blackBoard->LookOn_Mode()), false);
  };
  if (_lookOnModeType == kApproach) {
    // The goal depends on where the creature began. With limits 3 and 6, a start at 8 ends at 6.1
    // or less, and a start at 5 goes on to 3.1.
    if (distance - kLookOnSlack <= (atFirst > max ? max : min)) return finishLookOn();
    step(_entity->moveManager->curMoveSpeed());
  } else if (_lookOnModeType == kRetreat) {
    // The mirror case: from below min it ends at 3.1 or more, from between the limits at 5.9 or
    // more.
    if (atFirst < min ? distance - kLookOnSlack >= min : distance + kLookOnSlack >= max) return finishLookOn();
    step(-kLookOnSpeed);
  }
  // Tested before the subtraction, so 1500 lasts for fifteen ticks and the sixteenth ends it.
  if (_lookOnTime < 1) return finishLookOn();
  _lookOnTime -= 100;
}

bool EntityAI::ProcLookOnNew() {
  SCRIPTED(ProcLookOnNew);
  const Creature target = targetInSight();
  if (!target || blackBoard->inLookOn_New) return false;
  std::vector<int32_t>& weights = blackBoard->LookOn_ModePercent_New;
  toLookOnPercents(weights);
  // Must follow the conversion to percents, so that a forced mode keeps exactly 100 and is found
  // below without a draw.
  forceLookOnMode(weights, modelDistanceTo(*target) - kLookOnSlack, blackBoard->LookOn_DistanceMin_New,
                  blackBoard->LookOn_DistanceMax_New);
  sourceList->items = weights;
  const auto certain = std::ranges::find(weights, 100);
  const int32_t mode = certain != weights.end() ? int32_t(certain - weights.begin()) : SetRandomList(sourceList);
  blackBoard->LookOn_Mode_New = mode;
  ChangeLookOnStateNew(mode);
  if (mode >= kRest) return true;

  chooseLookOnPoint(*target, mode);
  _entity->actor()->forward(moveDir);
  if (!isWalkable(look_on_target)) {
    // On approach the search line points back to the creature, in the other modes onwards along
    // its way. A result within 0.1 of the blocked point counts as no way out.
    const Vec3 free = PathUtils::GetCanMovePointInLine(look_on_target, mode == kApproach ? -moveDir : moveDir);
    if (free.distance(look_on_target) <= kLookOnSlack) return false;
    look_on_target = free;
  }
  if (distanceTo(look_on_target) > kLookOnSlack) walkTo(look_on_target, _entity->moveManager->curMoveSpeed());
  return true;
}

void EntityAI::chooseLookOnPoint(const EntityCreature& target, int32_t mode) {
  const Vec3 own = _entity->actor()->position(), other = target.actor()->position();
  if (mode == kApproach) {
    moveDir = normalise((other - own).flat());
    look_on_target = other - moveDir * (blackBoard->LookOn_DistanceMin_New + kLookOnSlack);
  } else if (mode == kRetreat) {
    moveDir = normalise((own - other).flat());
    // With a maximum of 6 the point lies 6.9 from the target, so the walk does not end just short
    // of the limit.
    look_on_target = other + moveDir * (blackBoard->LookOn_DistanceMax_New - kLookOnSlack + 1);
  } else {
    moveDir = GetLeftRightDirection(_entity->position(), target.position(), mode == kStrafeLeft ? 1 : 2, 90);
    look_on_target =
        own + moveDir * (_entity->moveManager->curMoveSpeed() * blackBoard->LookOn_ModeInterval_New.at(mode) + 1);
  }
}

void EntityAI::ChangeLookOnStateNew(int32_t modeType) {
  SCRIPTED(ChangeLookOnStateNew, modeType);
  const auto msOf = [&](int32_t mode) { return trunc32(blackBoard->LookOn_ModeInterval_New.at(mode) * 1000); };
  // A rest lasts a random time between the intervals at kRest and kRest + 1, so the list needs one
  // entry more than there are modes.
  _lookOnTime_New = modeType == kRest ? Random(msOf(kRest), msOf(kRest + 1)) : msOf(blackBoard->LookOn_Mode_New);
  enterState(AIState::PATROL_CD_STATE, _lookOnTime_New, &EntityAI::ProcessAITimerEvent_PatrolLookOnEnd_New);
  blackBoard->inLookOn_New = true;
}

void EntityAI::ProcessAITimerEvent_PatrolLookOnEnd_New() {
  SCRIPTED(ProcessAITimerEvent_PatrolLookOnEnd_New);
  blackBoard->LookOn_Mode_New = -1;
  _lookOnTime_New = 0;
  endTimedState();
  // Thinking comes last, so that a new look-on chosen there does not have its mode and time wiped
  // by the resets above.
  Think(AIEvent::Self, false);
}

void EntityAI::CheckLookOnEnd() {
  SCRIPTED(CheckLookOnEnd);
  const Creature target = targetInSight();
  // Ends the look-on in every mode once the target is lost or nearer than 0.2.
  if (!target || modelDistanceTo(*target) - kLookOnSlack < kLookOnSlack) ProcessAITimerEvent_PatrolLookOnEnd_New();
}
