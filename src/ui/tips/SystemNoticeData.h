#pragma once
#include "kernel/List.h"

// Something that the display of a fight announces. Its `type` chooses the place.
class SystemNoticeData : public Object {
  CLASS(SystemNoticeData, Object);
  FIELD(0, int32_t, type);
};

// A text in the middle of the screen.
class SystemNoticeDisplayData : public SystemNoticeData {
  CLASS(SystemNoticeDisplayData, SystemNoticeData);
  FIELD(0, int32_t, content);  // of the language table
  FIELD(0, Ref<List<Value>>, objArr);
  FIELD(0, uint32_t, time);     // ms
  FIELD(0, int32_t, priority);  // lower ones are shown first
  FIELD(0, int32_t, is_preemption);
  FIELD(0, int32_t, actionType);
};

// A bar with a caption.
class SystemNoticeProgressData : public SystemNoticeData {
  CLASS(SystemNoticeProgressData, SystemNoticeData);
  FIELD(0, int32_t, content);
  FIELD(0, Ref<List<Value>>, objArr);
  FIELD(0, uint32_t, time);
  FIELD(0, int32_t, priority);
  FIELD(0, int32_t, progressbarPlayType);
};

// An objective in the upper right corner.
class SystemNoticeRightUpData : public SystemNoticeData {
  CLASS(SystemNoticeRightUpData, SystemNoticeData);
  FIELD(0, int32_t, content);
  FIELD(0, Ref<List<Value>>, objArr);
  FIELD(0, uint32_t, time);
  FIELD(0, int32_t, priority);
  FIELD(0, int32_t, rightUpType);  // 0: a counter, 1: a text, 2: a count-down
  FIELD(0, int32_t, rightUpNoticeId);
  FIELD(0, int32_t, rightUpTargetId);
  FIELD(0, int32_t, killMonsterNum);
  FIELD(0, int32_t, monsterTotalNum);
};

// A counter or score at the top of the screen.
class SystemNoticeTopData : public SystemNoticeData {
  CLASS(SystemNoticeTopData, SystemNoticeData);
  FIELD(0, int32_t, notice_type);
  FIELD(0, int32_t, timerCount);
  FIELD(0, int32_t, maxCount);
  FIELD(0, int32_t, rightUpTargetId);
};

// A condition for a star of an instance has changed.
class SystemNoticeCopyStarData : public SystemNoticeData {
  CLASS(SystemNoticeCopyStarData, SystemNoticeData);
  FIELD(0, int32_t, actionId);
  FIELD(0, int32_t, state);
};
