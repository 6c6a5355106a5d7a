#include "combat/skills/SpellData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SpellData)

int32_t SpellData::spirit() const {
  NOT_YET();
  return 0;
}

void SpellData::UpdatePlayerSkill() {
  SCRIPTED(UpdatePlayerSkill);
  NOT_YET();
}

void SpellData::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  NOT_YET();
}
