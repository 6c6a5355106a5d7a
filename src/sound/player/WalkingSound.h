#pragma once
#include <optional>

#include "sound/player/PlayerSound.h"

// The player's footsteps.
class WalkingSound : public PlayerSound {
  CLASS(WalkingSound, PlayerSound);
  // In seconds. Sprinting and riding are for the scripts.
  FIELD(0, float, _walkingStartDuration);
  FIELD(0, float, _walkingInterval);
  FIELD(0, float, _walkingSprintInterval);
  FIELD(0, bool, _sprintState);
  FIELD(0, float, _ridingStartDuration);
  FIELD(0, Ref<List<float>>, _ridingIntervalArray, make<List<float>>(std::vector<float>(3)));
  void made() override;
  void Update() override;

 private:
  bool hasTimes_ = false;
  std::optional<double> nextStep_;  // none while he stands
};
