/*
 * Describes the achievement messages, each entry type before the lists of it.
 */
#include "protocol/achievements.h"

DESCRIBE(PbAchievementProcess, PbAchievementData, PbAchievementDataList, PbAchievementPreview, PbAchievementPreviewList,
         PbAchievementInfo)
