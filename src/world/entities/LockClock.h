#pragma once

// The times of a lock, in seconds: it can't be changed right after a change, and now and then its range is checked.
class LockClock {
 public:
  bool isCoolingDown() const { return isCoolingDown_; }
  void coolDown() {
    isCoolingDown_ = true;
    coolDownLeft_ = kCoolDown;
  }
  void watchRange(bool on) {
    isWatching_ = on;
    untilCheck_ = kCheckInterval;
  }

  // True when the range is due to be checked.
  bool advance(float seconds) {
    if (isCoolingDown_ && hasRunOut(coolDownLeft_, seconds)) isCoolingDown_ = false;
    if (!isWatching_ || !hasRunOut(untilCheck_, seconds)) return false;
    untilCheck_ = kCheckInterval;
    return true;
  }

 private:
  static constexpr float kCoolDown = 0.1f, kCheckInterval = 0.5f;
  static bool hasRunOut(float& left, float seconds) {
    if (left <= 0) return true;
    left -= seconds;
    return false;
  }

  bool isCoolingDown_ = false, isWatching_ = false;
  float coolDownLeft_ = 0, untilCheck_ = kCheckInterval;
};
