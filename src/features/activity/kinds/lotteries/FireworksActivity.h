#pragma once
#include "features/activity/Activity.h"
#include "features/mall/MallItemData.h"
#include "tables/activity/festivalTables.h"

namespace Modules::Data {

// What a firework may bring, with the effect that shows it.
class FireworksReward : public ActivityReward {
  CLASS(FireworksReward, ActivityReward);
  FireworksReward(const Ref<BaseItemInfo>& itemInfo, const Ref<GameData::fireworks_resource>& resource);
  int32_t ItemId() const;
  std::string resource() const;  // may be empty
  Ref<BaseItemInfo> itemInfo() const { return _itemInfo; }

 private:
  const Ref<BaseItemInfo> _itemInfo;
  const Ref<GameData::fireworks_resource> _resource;
};

// Sells a firework, which the world's level chooses among the goods of the mall.
class FireworksActivity : public Activity {
  CLASS(FireworksActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  Ref<Rewards> ActivityRewardList() override;
  int32_t marketItemId() const;
  Ref<MallItemData> FireworkItem();  // none while it is not on sale
  ItemPrice FireworkPrice();         // of one, by currency
  void Refresh();

 private:
  void follow();
  Ref<GameData::fireworks> _fireworkConfig;
  int32_t cacheWorldLevel = 0;
  Ref<MallItemData> _fireworkItem;
};

}  // namespace Modules::Data

using Modules::Data::FireworksActivity;
using Modules::Data::FireworksReward;
