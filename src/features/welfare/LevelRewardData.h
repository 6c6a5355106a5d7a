#pragma once
#include "items/BaseItemInfo.h"
#include "kernel/List.h"
#include "protocol/welfare.h"
#include "tables/activity/welfareTables.h"

namespace Modules::Data {

// What a level brings. Some rewards go only to the first so many players of the server.
class LevelReward : public Object {
  CLASS(LevelReward, Object);
  explicit LevelReward(int32_t rowId);
  void UpdateServerData(const Ref<PbWelfareLevelRewardInfo>& data);
  void UpdateLevelNumInfo(const Ref<PbWelfareLevelNumInfo>& data);
  int32_t Id() const;
  std::string Name() const;
  ItemStacks Rewards() const;
  uint32_t State() const;  // 1: not reached, 2: to be drawn, 3: drawn
  bool HaveUpLimit() const;
  uint32_t LeftNum() const;

 private:
  Ref<GameData::level_rewards> _levelRewardConfig;
  Ref<PbWelfareLevelRewardInfo> _levelRewardServer;
  Ref<PbWelfareLevelNumInfo> _levelNumInfo;
};

// The rewards for reaching levels. A season has its own.
class LevelRewardData : public Object {
  CLASS(LevelRewardData, Object);
  FIELD(0, Ref<ById<Ref<LevelReward>>>, LevelRewardDic, make<ById<Ref<LevelReward>>>());
  void made() override;
  Ref<List<Ref<LevelReward>>> GetLevelRewardDicValueList() const;
  void UpdateWelfareLevelRewardList(const Ref<PbWelfareLevelRewardList>& list);
  void Update(const Ref<PbWelfareLevelNumInfoList>& list);
  bool CheckNotice();
  bool IsFinishAll() const;
};

}  // namespace Modules::Data

using Modules::Data::LevelReward;
using Modules::Data::LevelRewardData;
