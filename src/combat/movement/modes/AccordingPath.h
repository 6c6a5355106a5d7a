#pragma once
#include <deque>

#include "combat/movement/modes/AccordingGoal.h"

// From corner to corner of a path: over the navigation mesh where both ends are near it, else over the block map. A
// creature that is stuck is put on its next corner.
class AccordingPath : public AccordingGoal {
  CLASS(AccordingPath, AccordingGoal);
  static constexpr int32_t kMode = AccordingMode::AccordingPath;
  FIELD(0, Vec3, targetPosition);

  bool Reset(Vec3 targetPosition, float speed, bool needChangeAI, bool needReconfigurationPath, uint32_t lockTargetId);
  void OnLeave() override;
  bool HasNextPoint() const;
  bool SetNextPoint();                      // false: there is none
  bool CheckLockedInBlock(float distance);  // has this distance to the next point stayed the same for 3 s?

 private:
  using Corners = std::deque<Vec3>;  // without heights
  static Corners search(Vec3 start, Vec3 goal);
  static void shorten(Corners& corners);
  bool advance() override;
  bool isLegDone(float rest) const;

  Corners _path;                 // those behind the next point
  Vec3 _startPoint, _nextPoint;  // of the current leg
  bool isUnderWay_ = false;      // a path was found, and not left yet
  float _distanceCache = 0;
  std::optional<double> _startLockTimeStamp;  // since when it has come no nearer, in real time
};
