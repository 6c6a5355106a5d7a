#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"
#include "protocol/items.h"

// Shows what the player has gained.
class ItemGainNoticeManager : public Object, public Singleton<ItemGainNoticeManager> {
  CLASS(ItemGainNoticeManager, Object);
  void CloseItemGainCurrency();
  FIELD(0, std::vector<Ref<PbItemNotice>>, ItemGainSingleCacheQueue);  // the oldest first
  void ItemGainResp(const Ref<PbItemNotice>& notice);
  void AddToItemBag(const Ref<PbItem>& item);
  void CheckUseNotice();
};
