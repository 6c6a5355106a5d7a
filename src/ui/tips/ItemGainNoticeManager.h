#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Shows what the player has gained.
class ItemGainNoticeManager : public Object, public Singleton<ItemGainNoticeManager> {
  CLASS(ItemGainNoticeManager, Object);
  void CloseItemGainCurrency();
};
