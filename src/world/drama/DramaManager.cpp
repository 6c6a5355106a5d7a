#include "world/drama/DramaManager.h"

#include "kernel/notYet.h"

DESCRIBE(DramaManager)

bool DramaManager::IsInViewingMode() const {
  NOT_YET();
  return false;
}
