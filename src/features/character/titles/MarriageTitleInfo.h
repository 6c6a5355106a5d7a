#pragma once
#include "protocol/growth.h"

namespace GameData {
struct title;
}

// How far a couple has come towards one of its titles.
class MarriageTitleInfo : public Object {
  CLASS(MarriageTitleInfo, Object);
  FIELD(0, int32_t, titleId);
  FIELD(0, bool, isGain);
  FIELD(0, Ref<GameData::title>, titleData);
  FIELD(0, std::vector<Ref<PbEventProgress>>, eventProgress);
  FIELD(0, std::string, targetDest);  // what is still to be done
  FIELD(0, float, progress);          // 1: all of it
  void UpdateTargetDesc();

 private:
  int32_t GetTriggerCount(int32_t eventId) const;
  int32_t GetSelfHeartLockLevel() const;
  void countHeartLock(int32_t needed, float share);
  void countBaby(int32_t babyId, int32_t eventId, float share);
};
