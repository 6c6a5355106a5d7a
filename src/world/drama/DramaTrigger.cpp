#include "world/drama/DramaTrigger.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(DramaTrigger)

void DramaTrigger::Start() {
  SCRIPTED(Start);
  NOT_YET();
}
