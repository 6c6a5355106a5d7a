#pragma once
#include "world/space/EntityData.h"

// Where the monsters, characters or drops of an action appear. With more of them than points the points are used again;
// without any point they appear at the action.
class SpawnPoints {
 public:
  struct Place {
    Vec3 position;
    Quat rotation;
  };
  // `points` is "x,y,z,x,y,z"; `facings` has a yaw for each of the first points.
  SpawnPoints(const Text& points, const Text& facings, Vec3 actionPosition);
  void followTrigger(const EntityData& record);  // they move along with an action that stands where it was triggered

  // One id for each that appears, of "101,102" and "2,1". A group with an empty id is left out.
  static std::vector<int32_t> eachOf(const Text& ids, const Text& counts);
  int64_t shortageFor(const Text& counts) const;

  Place next();    // in turn
  Place random();  // one that wasn't drawn yet
  Place last() const { return last_; }

 private:
  std::vector<Place> places_, undrawn_;
  Place last_;
  size_t taken_ = 0;
};
