#pragma once
#include "features/FeatureManager.h"
#include "items/BagData.h"

namespace Modules::Mgr {

// Asks the server to use, sell, move and arrange items, and keeps the bags in step with its answers. Nothing changes
// before they come; views listen to BagEvents. It also gathers which red dots depend on a change of the bags, so that
// many changes cost one check a second.
class BagManager : public FeatureManager, public Singleton<BagManager> {
  CLASS(BagManager, FeatureManager);
  SENDER(RpcCall, "item_action_req");
  using Marks = Map<int32_t, bool>;
  using Action = Callback<void()>;
  static constexpr float kNever = -1e9f;
  CONSTANT(int32_t, RedPointType_CheckAllNotices, 1000000);  // those of the synthesis
  STATIC_FIELD(float, timerThreshold, 1.f);                  // seconds between two checks
  FIELD(0, Ref<Marks>, stateDic, make<Marks>());             // by function: must it be checked again?
  // In real seconds since the start.
  FIELD(0, float, LastDepotArrangeTime, kNever);
  float LastArrangeTime() const;
  void LastArrangeTime(float time);  // every button that arranges the item bag begins to cool down

  void OnEnterWorld();
  void OnLeaveWorld();

  // ---- requests
  void RequestInitPkgData();  // the scripts know which bags to ask for
  void RequireBagData(int32_t bagType);
  void RequestArrangeBag(int32_t bagType);
  void RequestSellItem(int32_t gridPosition, int32_t itemId, int64_t sellCount);
  void RequestSplitItem(int32_t gridPosition, int32_t itemId, int64_t splitCount);
  void RequestMoveItem(int32_t bagType, int32_t gridPosition, int32_t itemId, int64_t moveCount);  // bag <-> depot
  void RequestUnlockGrid(int32_t bagType, int32_t gridPosition);               // all up to this cell
  void RequestOneKeySell(const std::vector<Ref<BaseItemInfo>>& sellItemList);  // empty entries are passed over
  void RequestOneKeyMove();
  static void UseChangeNameCardReq(const std::vector<Value>& args);

  // The player is asked first where the use costs something, or where missing items would be bought: that is with
  // cell 0 and `bind` kAnyOrBought. The callback runs whether he agrees or not.
  static constexpr int32_t kAnyOrBought = 2;
  void RequestUseItem(int32_t gridPosition, int32_t itemId, int64_t useCount, int32_t bind, const Action& callback = {},
                      int32_t rewardItemId = 0);
  void ConfirmUse(int32_t gridPosition, int32_t itemId, int64_t useCount, int32_t bind, const Action& callback = {},
                  int32_t rewardItemId = 0);
  // Asks whether to pay for so many of an item. False, and no question, when it has no price.
  static bool offersToBuy(const BaseItemInfo& item, int64_t missing, const Action& onYes, const Action& onNo = {});

  // ---- answers
  void OnItemResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void FillBagData(const Ref<PbPkgData>& pkgData);  // after a snapshot was stored
  void UpdateGrid(const Ref<PbCellOption>& cellOption);
  void FreshBagRoleName();

  // ---- questions
  int32_t GetBagFreeCellCount() const;  // the cells that are not locked, occupied or not
  int32_t GetDepotFreeCellCount() const;
  ItemStacks GetSellEquipList() const;
  ItemStacks GetAutoDevourEquipList() const;
  ItemStacks GetAutoResolveSealList() const;
  bool CanOneKeySell(const Ref<BaseItemInfo>& itemInfo) const;
  bool CanAutoDevour(const Ref<BaseItemInfo>& itemInfo) const;
  bool CanAutoResolve(const Ref<BaseItemInfo>& itemInfo) const;

  // ---- red dots
  void Update();
  void InitStateDic2();
  void InitStateDic();  // for developers: logs all functions
  void mark(const std::vector<int32_t>& functions);  // their dots are looked at soon

 private:
  void onSnapshot(const Ref<PbPkgData>& pkgData);
  void onUsed();
  void onArranged(const Ref<PbPkgData>& pkgData);
  void onGained(const Ref<PbItemNotice>& notice);
  void makeRoom();
  void devourSpareEquipment() const;
  void resolveSpareSeals() const;
  void tellFeatures(const Ref<PbCellOption>& cellOption, int32_t oldId, int32_t newId);
  void checkMarked(int32_t key);

  float lastArrangeTime_ = kNever;
  float timer = 0;  // since the last check
  uint32_t useNoticeTimer_ = 0;
  uint32_t roomTimer_ = 0;
};

}  // namespace Modules::Mgr

using Modules::Mgr::BagManager;
