#pragma once

// One of the two rings of the lucky wheel. It speeds up, goes round at full speed until the prize is known, and slows
// in two steps. Angles are degrees, times seconds.
class WheelRing {
 public:
  static constexpr float kTopSpeed = 1080, kCentreSpeed = 360, kSpeedingUp = 720, kLastSlowing = -180;

  void start() { *this = {.acceleration_ = kSpeedingUp}; }
  float turn(float seconds);  // how far it turns in that time
  bool isAtRest() const { return speed_ == 0 && acceleration_ <= 0; }

  // Both come to rest at the same moment, each this much further than some whole turns.
  static void stopTogether(WheelRing& first, float firstOffset, WheelRing& second, float secondOffset);

  float speed_ = 0, acceleration_ = 0, delay_ = 0;  // until it begins to slow

 private:
  void slow(float offset);
  void slowLike(const WheelRing& other, float moreDegrees);
};

float nearestTurn(float degrees);  // the same direction, between -180 and 180
