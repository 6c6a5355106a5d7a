#pragma once
#include "kernel/Type.h"

// An effect event of a skill, with the moment it is due.
class SkillEventData : public Object {
  CLASS(SkillEventData, Object);
  FIELD(0, int32_t, mainID);
  FIELD(0, int32_t, eventIdx);
  FIELD(0, float, delay);
  FIELD(0, int32_t, extend);
  FIELD(0, float, startTimeStamp);
  FIELD(0, int32_t, duration);
  FIELD(0, int32_t, campFilterType);
};

// A buff that another one creates.
class BufferCreateData : public Object {
  CLASS(BufferCreateData, Object);
  FIELD(0, int32_t, bufferID);
  FIELD(0, int32_t, createRemoveMode);
  FIELD(0, int32_t, createTimeMode);
};

class NewBufferData : public Object {
  CLASS(NewBufferData, Object);
  FIELD(0, int32_t, bufferID);
  FIELD(0, int32_t, delay);
};
