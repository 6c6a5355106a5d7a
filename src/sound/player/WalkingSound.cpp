/*
 * Plays footsteps at intervals read from the global parameters while the player is moving. made()
 * turns the milliseconds into seconds, and Update() keeps the time of the next step.
 */
#include "sound/player/WalkingSound.h"

#include "core/log/LoggerHelper.h"
#include "core/random/TessikMathUtils.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParamId.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(WalkingSound)

// The milliseconds of a parameter as seconds; empty when it lacks that many numbers.
static std::vector<float> stepSeconds(int32_t param, size_t count) {
  if (!GameData::global_params::table->ContainsKey(param)) return {};
  std::vector<float> seconds;
  for (const std::string& part : split(GameData::global_params_helper::GetGlobalParam(param), ",")) {
    const auto number = tryParse<float>(part);
    if (!number) return {};
    seconds.push_back(*number * 0.001f);
    // Numbers beyond the count are ignored: "300,450,350,9" with a count of 3 gives 0.3, 0.45 and
    // 0.35.
    if (seconds.size() == count) return seconds;
  }
  return {};
}

void WalkingSound::made() {
  if (const auto walking = stepSeconds(GlobalParamId::walking_sound, 3); !walking.empty()) {
    _walkingStartDuration = walking[0];
    _walkingInterval = walking[1];
    _walkingSprintInterval = walking[2];
    hasTimes_ = true;
  } else {
    LoggerHelper::Error("[WalkingSound] The parameter walking_sound needs three numbers.");
  }
  if (const auto riding = stepSeconds(GlobalParamId::riding_sound, 4); !riding.empty()) {
    _ridingStartDuration = riding[0];
    // The first number is the start; the other three are the intervals.
    _ridingIntervalArray = make<List<float>>(std::vector(riding.begin() + 1, riding.end()));
  }
  SCRIPTED_MADE();
}

void WalkingSound::Update() {
  SCRIPTED(Update);
  // Without a valid parameter there are no intervals to space the steps, so none are played.
  if (!_started || !hasTimes_) return;
  const auto player = PlayerAvatar::Player();
  // Standing still forgets the next step, so each new walk begins with the start delay again.
  if (!player || !player->isActiveMoving) return nextStep_.reset();
  const double now = eng::frameRealTimeD();
  if (!nextStep_) nextStep_ = now + _walkingStartDuration;
  if (now < *nextStep_) return;
  play(PlayerSoundDefine::WALKING + TessikMathUtils::Random(0, PlayerSoundDefine::WALKING_COUNT));
  // Counted from now and not from the planned time, so a long frame is not followed by a burst of
  // late steps. With a start of 0.3 and an interval of 0.45, a walk begun at 10.0 steps at about
  // 10.3 and 10.75.
  nextStep_ = now + (_sprintState ? _walkingSprintInterval : _walkingInterval);
}
