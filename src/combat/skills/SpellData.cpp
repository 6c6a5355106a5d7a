#include "combat/skills/SpellData.h"

#include "kernel/notYet.h"

DESCRIBE(SpellData)

int32_t SpellData::spirit() const {
  NOT_YET();
  return 0;
}
