#pragma once
#include "features/activity/Activity.h"
#include "features/mall/MallItemData.h"
#include "kernel/Enum.h"
#include "protocol/mapExploration.h"
#include "tables/activity/festivalTables.h"

CONSTANTS(MapGroupState, LOCK = 0, MapOpen = 1, CanGetReward = 2, HadGetReward = 3);

namespace Modules::Data {

// On which days the player last silenced the questions of the exploration, in the server's seconds; 0: never.
class CheckBoxShowCache : public Object {
  CLASS(CheckBoxShowCache, Object);
  FIELD(0, uint32_t, exploreCheck);
  FIELD(0, uint32_t, dimmondCheck);
};

// A tab and a map of the panel.
class MapGroupInfo : public Object {
  CLASS(MapGroupInfo, Object);
  FIELD(0, int32_t, activityID);
  FIELD(0, Ref<GameData::explore_map_group>, mapGroup);
  FIELD(0, int32_t, state);  // MapGroupState
};
class MapInfo : public Object {
  CLASS(MapInfo, Object);
  FIELD(0, int32_t, activityId);
  FIELD(0, int32_t, groupId);
  FIELD(0, Ref<GameData::explore_map>, map);
  FIELD(0, bool, state);  // is its group open?
};

// Groups of maps, one after the other. Once all maps of a group are explored, its reward is due and the next one opens.
class ExploreMapActivity : public Activity {
  CLASS(ExploreMapActivity, Activity);
  using Activity::Activity;
  using Maps = Ref<List<uint32_t>>;
  FIELD(0, int32_t, NewGroupIDNotice);  // a group that has opened and was not looked at yet; 0: none
  FIELD(0, int32_t, _curMaxLevel, 1);
  FIELD(0, Ref<ById<Maps>>, _groupMapInfo, make<ById<Maps>>());  // the open groups, with their explored maps
  FIELD(0, Ref<ById<int32_t>>, _groupFinalRewardInfo, make<ById<int32_t>>());  // MapGroupState
  FIELD(0, bool, IsTodayFirstNotice);
  FIELD(0, bool, IsExchangeNotice);

  void made() override;
  void Init() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckNotice() override;
  static Ref<List<Ref<MallItemData>>> shopGoods();  // what the finds buy in the mall; may be none
  int32_t GroupMaxLevel();  // the open group of the highest level, which _curMaxLevel then is; 0: none

  // Are the questions asked? Any answer silences or renews them for today.
  bool IsShowExploreCheckBox();
  bool IsShowDiammondCheckBox();
  void IsShowExploreCheckBox(bool isShown);
  void IsShowDiammondCheckBox(bool isShown);

 private:
  using Group = Ref<GameData::explore_map_group>;
  void onGroups(const PbExploreMapAllInfos& all);
  void onExplored(const PbMapGropInfo& group);
  bool isComplete(int32_t groupId) const;
  Group after(int32_t level) const;
  bool canExchange() const;
  CheckBoxShowCache& silenced();
  Ref<CheckBoxShowCache> tempCache;
};

}  // namespace Modules::Data

using Modules::Data::CheckBoxShowCache;
using Modules::Data::ExploreMapActivity;
using Modules::Data::MapGroupInfo;
using Modules::Data::MapInfo;
