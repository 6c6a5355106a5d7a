#pragma once
#include "core/Singleton.h"
#include "protocol/items.h"

class BaseItemInfo;

CONSTANTS(ItemNoticeOperate, Add = 1, Remove = 2);

// Shows what the player has gained, in the style that the table `channel` gives the reason, and reminds him of items
// that are to be used.
class ItemGainNoticeManager : public Object, public Singleton<ItemGainNoticeManager> {
  CLASS(ItemGainNoticeManager, Object);
  FIELD(0, std::vector<Ref<PbItemNotice>>, ItemGainSingleCacheQueue);  // the oldest first
  void ItemGainResp(const Ref<PbItemNotice>& notice);
  void ItemGainResp2(const std::string& className, const Bytes& bytes);
  void ProcessNotice(const Ref<PbItemNotice>& notice);
  void PopupItemGainFloatTips(const Ref<PbItemNotice>& notice);
  void PopupItemGainPanel(const Ref<PbItemNotice>& notice);
  void PopupItemGainFloat(const Ref<PbItemNotice>& notice);
  void ItemUseResp(const Ref<PbItemNotice>& notice);
  Ref<BaseItemInfo> GetItemInfoByBind(const Ref<PbItem>& item) const;
  void CloseItemGainCurrency();
  bool OnlyContainOneCurrency(const std::vector<Ref<BaseItemInfo>>& list) const;
  void AddToItemBag(const Ref<PbItem>& item);
  void CacheNoticeItem(const Ref<PbItem>& item);
  Ref<BaseItemInfo> GetFirstNoticeItem();
  void RemoveNoticeItem(const Ref<BaseItemInfo>& item);
  void CheckUseNotice();
  Ref<List<int32_t>> NoUseNoticeItemIdList();
  void AddNoUseNoticeItem(int32_t itemId);
  void RemoveNoUseNoticeItem(int32_t itemId);
  void OnLeaveWorld();

 private:
  void present(int32_t style, const Ref<PbItemNotice>& notice);
  OrderedMap<int64_t, Ref<PbItem>> _noticeDic;  // the reminders, by item and whether it is bound
  Ref<List<int32_t>> _noUseNoticeItemIdList;    // none: not read yet
};
