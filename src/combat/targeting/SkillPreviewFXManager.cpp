#include "combat/targeting/SkillPreviewFXManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SkillPreviewFXManager)

void SkillPreviewFXManager::StopVisualFxs(int32_t position) {
  SCRIPTED(StopVisualFxs, position);
  NOT_YET();
}
