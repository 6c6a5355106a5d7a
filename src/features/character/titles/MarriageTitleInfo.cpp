/*
 * Turns the events of a marriage title into a line of text on what it asks for and a number for
 * the progress made. Each event carries an equal share of the progress, and its conditions on the
 * heart lock or a baby add to both. UpdateTargetDesc reads titleData, isGain and eventProgress, so
 * the owner has to set these first.
 */
#include "features/character/titles/MarriageTitleInfo.h"

#include "core/ExtensionUtil.h"
#include "features/marriage/heartLock.h"
#include "features/marriage/MarryData.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/social/honourTables.h"
#include "world/player/ofPlayer.h"

DESCRIBE(MarriageTitleInfo)

void MarriageTitleInfo::UpdateTargetDesc() {
  SCRIPTED(UpdateTargetDesc);
  using GameData::EventCondsParamId;
  // Both are added to below, so a second call on the same object must start from nothing.
  targetDest.clear();
  progress = 0;
  const auto events = split(titleData->event(), ",");
  for (const std::string& event : events) {
    // The id is what stands before the colon: 12:3 gives 12, and without a colon the whole piece
    // is read.
    const auto id = tryParse<int32_t>(event.substr(0, event.find(':')));
    if (!id) continue;
    const float share = 1 / float(events.size());
    const auto conditions = GameData::event_cnds_helper::GetEventCnds(*id);
    for (const auto& [condition, values] : *conditions) {
      if (condition == EventCondsParamId::HeartLockLevel) countHeartLock((*values)[0], share);
      if (condition == EventCondsParamId::BabyId) countBaby((*values)[0], *id, share);
    }
  }
}

// Ten levels of the lock are a stage.
void MarriageTitleInfo::countHeartLock(int32_t needed, float share) {
  constexpr int32_t kStagesText = 40133;
  const int32_t level = isGain ? needed : GetSelfHeartLockLevel();
  targetDest += ExtensionUtil::ToLanguage(kStagesText, level / 10, needed / 10);
  // Level 15 of a needed 30 with a share of 0.5 adds 0.25. A need of 0 is met at once, which also
  // avoids dividing by it.
  progress += isGain || needed == 0 ? share : float(level) / float(needed) * share;
}

void MarriageTitleInfo::countBaby(int32_t babyId, int32_t eventId, float share) {
  constexpr int32_t kBabyText = 40134;
  if (const auto name = ofPlayer<MarryData>()->nameOfBaby(babyId)) {
    if (!targetDest.empty()) targetDest += " ";
    targetDest += ExtensionUtil::ToLanguage(kBabyText, *name);
  }
  // Progress doesn't depend on the name: a baby without one adds no text but can still count.
  if (isGain || GetTriggerCount(eventId) == 1) progress += share;
}

int32_t MarriageTitleInfo::GetTriggerCount(int32_t eventId) const {
  SCRIPTED(GetTriggerCount, eventId);
  const auto counted = std::ranges::find(eventProgress, uint32_t(eventId), [](const auto& one) { return one->event_id; });
  return counted == eventProgress.end() ? 0 : int32_t((*counted)->trigger_count);
}

int32_t MarriageTitleInfo::GetSelfHeartLockLevel() const {
  SCRIPTED(GetSelfHeartLockLevel);
  return HeartLockLevels::ofCouple().own;
}
