#pragma once
#include "kernel/List.h"

// Something that the display of a fight announces.
struct SystemNoticeData : Object {
  CLASS(SystemNoticeData, Object);
  FIELD(0, int32_t, type);
};

// A text in the middle of the screen.
struct SystemNoticeDisplayData : SystemNoticeData {
  CLASS(SystemNoticeDisplayData, SystemNoticeData);
  FIELD(0, int32_t, content);  // of the language table
  FIELD(0, Ref<List<Value>>, objArr);
  FIELD(0, uint32_t, time);     // ms
  FIELD(0, int32_t, priority);  // lower ones are shown first
  FIELD(0, int32_t, is_preemption);
  FIELD(0, int32_t, actionType);
};

// A counter or score at the top of the screen.
struct SystemNoticeTopData : SystemNoticeData {
  CLASS(SystemNoticeTopData, SystemNoticeData);
  FIELD(0, int32_t, notice_type);
  FIELD(0, int32_t, timerCount);
  FIELD(0, int32_t, maxCount);
  FIELD(0, int32_t, rightUpTargetId);
};
