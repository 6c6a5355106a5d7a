#include "ui/tips/EquipWearNoticeManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(EquipWearNoticeManager)

void EquipWearNoticeManager::CheckRechargeNotice() {
  SCRIPTED(CheckRechargeNotice);
  NOT_YET();
}
