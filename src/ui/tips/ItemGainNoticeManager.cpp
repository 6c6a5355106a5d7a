#include "ui/tips/ItemGainNoticeManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(ItemGainNoticeManager)

void ItemGainNoticeManager::CloseItemGainCurrency() {
  SCRIPTED(CloseItemGainCurrency);
  NOT_YET();
}

void ItemGainNoticeManager::ItemGainResp(const Ref<PbItemNotice>& notice) {
  SCRIPTED(ItemGainResp, notice);
  NOT_YET();
}

void ItemGainNoticeManager::AddToItemBag(const Ref<PbItem>& item) {
  SCRIPTED(AddToItemBag, item);
  NOT_YET();
}

void ItemGainNoticeManager::CheckUseNotice() {
  SCRIPTED(CheckUseNotice);
  NOT_YET();
}
