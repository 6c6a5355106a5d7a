#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Shows where a skill would strike.
class SkillPreviewFXManager : public Object, public Singleton<SkillPreviewFXManager> {
  CLASS(SkillPreviewFXManager, Object);
  void StopVisualFxs(int32_t position);  // -1: all
};
