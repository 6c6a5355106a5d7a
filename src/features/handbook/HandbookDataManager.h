#pragma once
#include "items/BaseItemInfo.h"
#include "kernel/Set.h"
#include "protocol/growth.h"

namespace GameData {
struct handbook_combine;
}

namespace Modules::Data {

// The cards that the player has collected, and the combinations of them. Both rise by levels: a card for card items,
// which lie in a bag of their own, and a combination by the levels of its cards. Level 0: it isn't there yet.
class HandbookDataManager : public Object {
  CLASS(HandbookDataManager, Object);
  using Ids = Ref<Set<int32_t>>;

  void InitHandbookList(const Ref<PbHandbookList>& list);
  void RefreshCardInfo(const Ref<PbHandbookInfo>& info);
  void RefreshCombineInfo(const Ref<PbHandbookCombineInfo>& info);
  int32_t GetCardLevel(int32_t cardId) const;
  int32_t GetCombinationLevel(int32_t combineId) const;
  bool canRaise(const GameData::handbook_combine& one) const;  // his cards allow the next level
  bool IsCardEnable(int32_t cardId) const;
  bool IsCombinationEnable(int32_t combineId) const;
  bool IsLvCanActiveCard(int32_t cardId) const;
  Ref<List<std::string>> GetSumAttr() const;  // of all cards and combinations

  // What can rise now, with the items and the tabs of these cards. As of the last check.
  FIELD(0, Ids, CardNoticeList, make<Set<int32_t>>());
  FIELD(0, Ids, ItemNoticeList, make<Set<int32_t>>());
  FIELD(0, Ids, CardTabNoticeList, make<Set<int32_t>>());
  FIELD(0, Ids, CombineNoticeList, make<Set<int32_t>>());
  FIELD(0, Ids, CombineTabNoticeList, make<Set<int32_t>>());
  bool IsNotice() const;
  bool CheckNotice();
  void CheckCardNotice();
  void CheckCombineNotice();
  void RefreshItemNoticeCache(int32_t itemId, int32_t operateType);  // asks for a check soon
  void GainItemNotice(int32_t itemId, int32_t operateType);

  ItemStacks GetItemInfoByQuality(int32_t quality) const;  // 0: all, the best first
  int64_t GetItemNumById(int32_t itemId) const;

 private:
  ById<int32_t> _ownCardInfoDict, _ownCombineInfoDict;  // levels
};

}  // namespace Modules::Data

using Modules::Data::HandbookDataManager;
