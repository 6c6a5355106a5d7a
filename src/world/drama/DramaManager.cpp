#include "world/drama/DramaManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(DramaManager)

bool DramaManager::IsInViewingMode() const {
  NOT_YET();
  return false;
}

void DramaManager::OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnDramaResp, actionId, errorId, bytes);
  NOT_YET();
}
void DramaManager::StopAll() { NOT_YET(); }
