#pragma once
#include <optional>

#include "core/public_config.h"
#include "items/BaseItemInfo.h"
#include "kernel/List.h"
#include "kernel/Method.h"
#include "script/ScriptTable.h"
#include "tables/CurrentRow.h"

namespace Modules::Data {

// An item of a reward, as panels show it.
class ActivityBaseItemInfo : public Object {
  CLASS(ActivityBaseItemInfo, Object);
  FIELD(0, Ref<BaseItemInfo>, itemInfo);
  FIELD(0, int32_t, fx);  // 1: its icon shines
};

// One goal of an activity, with what it brings. As for activities, a class of the scripts may answer for it.
class ActivityReward : public Object {
  CLASS(ActivityReward, Object);
  FIELD(0, int32_t, ActivityId);
  FIELD(0, int32_t, SubId);  // its own id within the activity
  FIELD(0, int32_t, cfgID);  // of one with a class of the scripts behind it
  FIELD(0, Ref<script::ScriptTable>, luaScritp);

  ActivityReward() = default;
  ActivityReward(int32_t activityId, int32_t cfgId, bool runLua);
  void made() override;
  virtual int32_t status();
  virtual void UpdateServerData(const Ref<Object>& data);
  virtual bool IsNotice();
  virtual ItemStacks RewardList();  // may be none
  virtual int32_t SortIndex();
  virtual std::string Description();
  void DestoryLuaFunc();
  static void RegisterByLua(int32_t activity_type, const std::string& activityRewardName);  // the first one stays

 protected:
  ItemStacks _rewardList;

 private:
  bool _runLua = false;
};

// A goal with a row of its own, whose state the server tells in messages of one kind. It names itself first, so that
// scripts find these methods under its name.
//   class ChargeEverydayReward : public RowReward<ChargeEverydayReward, GameData::charge_everyday, PbDailyChargeData> {
//     CLASS(ChargeEverydayReward, ActivityReward);
//     using RowReward::RowReward;
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wunused-local-typedef"  // it overlooks what SCRIPTED uses in a template
template<class Goal, class Row, class Entry> class RowReward : public ActivityReward {
 public:
  static const ::Type& classType() { return Goal::classType(); }
  RowReward(const Ref<Row>& row, int32_t activityId) : _config(row) {
    ActivityId = activityId;
    SubId = row->id();
  }
  int32_t status() override {
    GETTER(status);
    if constexpr (requires(Entry entry) { entry.status; })
      if (_serverData) return int32_t(_serverData->status);
    return ActivityReward::status();
  }
  void UpdateServerData(const Ref<Object>& data) override {
    SCRIPTED(UpdateServerData, data);
    keep(cast<Entry>(data));
  }

 protected:
  virtual void keep(const Ref<Entry>& entry) { _serverData = entry; }
  const GameData::CurrentRow<Row> _config;
  Ref<Entry> _serverData;  // none before the first message
};
#pragma clang diagnostic pop

using ActivityItems = Ref<List<Ref<ActivityBaseItemInfo>>>;
// What a reward of items brings the local player. `shining` names the places that shine, from 1 on.
ActivityItems activityItems(int32_t rewardId, const List<int32_t>& shining);
// The choice of the first bound that the value doesn't exceed; none when it exceeds them all.
std::optional<int32_t> choiceBelow(const List<int32_t>& bounds, const List<int32_t>& choices, int64_t value);
// A text with what its events name, for a cell "event:count,event:count".
std::string describeEvents(int32_t textId, std::string_view events);

}  // namespace Modules::Data

using Modules::Data::ActivityBaseItemInfo;
using Modules::Data::ActivityReward;
