#pragma once
#include "ui/tips/SystemNoticeData.h"
#include "world/space/actionRecords.h"

// The notices of actions, which look the same whether the client or the server runs them. Times are milliseconds.
Ref<SystemNoticeRightUpData> countDownNotice(const EntityTimerActionData& timer, int32_t time);
Ref<SystemNoticeProgressData> progressNotice(const EntityRegionTriggerActionData& region, int32_t time);
Ref<SystemNoticeRightUpData> objectiveNotice(const EntityCondTriggerActionData& condition, int32_t count, int32_t total,
                                             int32_t targetId);
// The text of a notice action with its arguments: in the upper right corner, or in the middle of the screen.
Ref<SystemNoticeRightUpData> textNotice(const EntitySystemNoticeActionData& action, const Ref<List<Value>>& arguments);
Ref<SystemNoticeDisplayData> centreNotice(const EntitySystemNoticeActionData& action,
                                          const Ref<List<Value>>& arguments);
