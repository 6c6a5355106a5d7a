#include "ui/tips/ItemGainNoticeManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(ItemGainNoticeManager)

void ItemGainNoticeManager::CloseItemGainCurrency() {
  SCRIPTED(CloseItemGainCurrency);
  NOT_YET();
}
