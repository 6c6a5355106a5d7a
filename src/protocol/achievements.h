#pragma once
#include "kernel/wire/Message.h"

// The progress count of one achievement event.
struct PbAchievementProcess : Message {
  RECORD(PbAchievementProcess);
  FIELD(1, uint32_t, event_id);
  FIELD(2, uint64_t, process);
};

// The state of one achievement.
struct PbAchievementData : Message {
  RECORD(PbAchievementData);
  FIELD(1, uint32_t, achievement_id);
  FIELD(2, std::vector<Ref<PbAchievementProcess>>, process);
  FIELD(3, uint32_t, status);
};

// Changed achievements.
struct PbAchievementDataList : Message {
  RECORD(PbAchievementDataList);
  FIELD(1, std::vector<Ref<PbAchievementData>>, achievementData);
};

// An achievement of the preview, which is kept apart.
struct PbAchievementPreview : Message {
  RECORD(PbAchievementPreview);
  FIELD(1, uint32_t, achievement_id);
  FIELD(2, uint32_t, process);
  FIELD(3, uint32_t, status);
};

// Changed preview achievements.
struct PbAchievementPreviewList : Message {
  RECORD(PbAchievementPreviewList);
  FIELD(1, std::vector<Ref<PbAchievementPreview>>, achievePreview);
};

// The full achievement state.
struct PbAchievementInfo : Message {
  RECORD(PbAchievementInfo);
  FIELD(1, std::vector<Ref<PbAchievementData>>, achievementData);
  FIELD(2, std::vector<Ref<PbAchievementPreview>>, achievePreview);
};
