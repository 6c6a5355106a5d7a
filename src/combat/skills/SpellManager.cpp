#include "combat/skills/SpellManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SpellManager)

void SpellManager::OnSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSpellResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void SpellManager::EntitySpellSlotsResp(const Bytes& bytes) {
  SCRIPTED(EntitySpellSlotsResp, bytes);
  NOT_YET();
}

void SpellManager::EntityLearnedSpellResp(const Bytes& bytes) {
  SCRIPTED(EntityLearnedSpellResp, bytes);
  NOT_YET();
}
