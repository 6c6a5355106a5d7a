#include "features/activity/games/WheelRing.h"

#include <algorithm>
#include <cmath>

float nearestTurn(float degrees) {
  const float rest = std::fmod(degrees, 360.0f);
  return rest > 180 ? rest - 360 : rest < -180 ? rest + 360 : rest;
}

float WheelRing::turn(float seconds) {
  const float before = speed_;
  speed_ = std::clamp(before + acceleration_ * seconds, 0.0f, kTopSpeed);
  if (speed_ < kCentreSpeed && before >= kCentreSpeed) {  // the last part of the way is slower
    const float until = (kCentreSpeed - before) / acceleration_, then = seconds - until;
    acceleration_ = kLastSlowing;
    speed_ = kCentreSpeed + acceleration_ * then;
    return until * (before + kCentreSpeed) / 2 + then * (speed_ + kCentreSpeed) / 2;
  }
  if (before > 0 && speed_ == 0) return before * before / (-2 * acceleration_);
  if (delay_ > 0) {
    delay_ -= seconds;
    const float late = std::max(-delay_, 0.0f);  // how long it has slowed already
    speed_ = kTopSpeed + acceleration_ * late;
    return kTopSpeed * seconds + acceleration_ * late * late / 2;
  }
  return seconds * (speed_ + before) / 2;
}

// From full speed to the centre speed within the offset and two turns; the third turn takes the last slowing.
void WheelRing::slow(float offset) {
  constexpr float kTwoTurns = 720;
  delay_ = 0;
  acceleration_ = (kCentreSpeed * kCentreSpeed - kTopSpeed * kTopSpeed) / (2 * (offset + kTwoTurns));
}

// It keeps full speed for so much longer, and then slows harder to reach the centre speed with the other.
void WheelRing::slowLike(const WheelRing& other, float moreDegrees) {
  constexpr float kSpeedLost = kTopSpeed - kCentreSpeed;
  delay_ = 2 * moreDegrees / kSpeedLost;
  acceleration_ = -kSpeedLost / (-kSpeedLost / other.acceleration_ - delay_);
}

void WheelRing::stopTogether(WheelRing& first, float firstOffset, WheelRing& second, float secondOffset) {
  const float more = nearestTurn(firstOffset - secondOffset);
  if (more > 0) {
    second.slow(secondOffset);
    first.slowLike(second, more);
  } else {
    first.slow(firstOffset);
    second.slowLike(first, -more);
  }
}
