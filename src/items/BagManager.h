#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"

// Gathers which red dots depend on a change of the bags, so that many changes cost one check.
class BagManager : public Object, public Singleton<BagManager> {
  CLASS(BagManager, Object);
  using Marks = Map<int32_t, bool>;
  static constexpr int32_t RedPointType_CheckAllNotices = 1000000;  // those of the synthesis
  FIELD(0, Ref<Marks>, stateDic, make<Marks>());                    // by function: must it be checked again?
  void RequestInitPkgData();
  void OnItemResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void FreshBagRoleName();
};
