#include "ui/tips/EquipWearNoticeManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(EquipWearNoticeManager)

void EquipWearNoticeManager::CheckRechargeNotice() {
  SCRIPTED(CheckRechargeNotice);
  NOT_YET();
}

void EquipWearNoticeManager::UpdateGrid(const Ref<PbCellOption>& cellOption) {
  SCRIPTED(UpdateGrid, cellOption);
  NOT_YET();
}
