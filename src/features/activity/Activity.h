#pragma once
#include "core/time/ServerAlarm.h"
#include "features/activity/ActivityReward.h"
#include "tables/activity/activityTables.h"

namespace Modules::Data {

// An activity that runs for a time, as its row of activities_function says: when it opens and ends, for whom, and with
// which rewards. Each kind has a class of its own, or one of the scripts behind this one, whose functions S_... then
// answer in place of the methods.
//
// A kind that rewards goals is little more than its table and the field of its message:
//   void GuildHegemonyFestivalActivity::made() {
//     Activity::made();
//     addRewards<GuildHegemonyFestivalActivityReward>(GameData::activities_hegemony::table);
//   }
//   void GuildHegemonyFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
//     SCRIPTED(OnUpdateServerData, data);
//     handOut(data, &PbActHegemonyInfo::actHegemonyData, &PbActHegemonyData::act_hegemony_id);
//   }
class Activity : public Object {
  CLASS(Activity, Object);
  using Row = Ref<GameData::activities_function>;
  using Rewards = List<Ref<ActivityReward>>;
  FIELD(0, Ref<script::ScriptTable>, luaScritp);                                // the object of the scripts' class
  FIELD(0, Ref<List<int32_t>>, relationFunctionIdList, make<List<int32_t>>());  // whose red dots follow this one, too
  STATIC_FIELD(bool, HadDelayRefreshEvent);  // the main interface will soon look again

  explicit Activity(const Row& row, bool runLua = false);
  void made() override;

  // ---- its row
  int32_t ActivityId() const;
  int32_t ActivityType() const;
  int32_t BelongToFunction() const;
  int32_t SortId() const;
  int32_t Icon() const;
  int32_t SelectedIcon() const;
  int32_t SlogIcon() const;
  int32_t Description() const;  // the id of the text
  std::string Name() const;
  Ref<List<int32_t>> ActivityIdList() const;  // the rows of its kind's own table
  const Row& row() const { return _activityConfig; }

  // ---- when; the largest date is never. Both are settled when they are first asked for.
  Date OpenTimeStamp();
  Date EndTimeStamp();
  bool IsOpen(bool isTip);
  virtual bool CheckOpen(bool isTips);  // has it opened, and may he take part?
  virtual bool CheckEnd(bool isTips);
  bool IsSeasonStatisfied() const;
  int32_t crossServerLevel() const;               // of all servers together; 0 without scripts
  int32_t levelFor(int32_t auto_fix_type) const;  // the world's, or that one once he plays with other servers
  Date GetBackTimeSecById(int32_t id);            // of the scripts' activities for players who come back

  // ---- rewards
  virtual Ref<Rewards> ActivityRewardList();
  virtual int32_t TotalRewardStatus();
  Ref<ActivityReward> reward(int32_t key) const { return _activityRewardDic.get(key); }
  bool IsNotice();
  virtual bool CheckNotice();
  bool HasReward();
  bool FinishAllReward();
  int32_t FinishedCount() const;
  int32_t TotalCount() const;
  int32_t GetFinalAward(int32_t awardType);
  std::string GetFinalDesc();
  std::string GetFinalProgressDesc();
  Ref<List<int32_t>> GetFinalAwardIconList() const;

  // ---- what happens to it
  virtual void Init();  // right after its making
  void UpdateServerData(const Ref<Object>& data);
  virtual void OnUpdateServerData(const Ref<Object>& data);
  void TriggerCheckNotice();
  void RegisterFunction(int32_t functionId);
  void RegisterActivityWorldChange();
  virtual void OnActivityWorldLevelChange();
  void ActivityOpen();
  void ActivityEnd();
  void LevelChange();
  virtual void OnActivityOpen();
  virtual void OnActivitiyEnd();
  void RemoveTimer();
  virtual void OnLeaveWorld();  // nothing happens by itself any more
  void DestoryLuaFunc();

 protected:
  int32_t worldLevel() const;  // as the server has settled it for this activity
  void addReward(int32_t key, const Ref<ActivityReward>& reward);
  // A reward for each row of the kind's table that the activity names, as the table's helper answers it, if it has one.
  // A missing row is logged and left out. So are, without a word, those that `fits` refuses at the world's level.
  template<class Reward, class RewardRow>
  void addRewards(const GameData::Table<RewardRow>& table, Ref<RewardRow> (*rowOf)(int32_t id) = nullptr,
                  bool (*fits)(const RewardRow& row, int32_t worldLevel) = nullptr) {
    if (!fits) rewardTable_ = table.row.shortName();
    for (const int32_t id : *ActivityIdList()) {
      const auto row = rowOf ? rowOf(id) : table.orLog(id, "an activity names the row {0}, which is missing");
      if (row && (!fits || fits(*row, worldLevel()))) addReward(id, make<Reward>(row, ActivityId()));
    }
  }
  // Each entry of a message goes to the reward that it names, and panels hear of it; others are logged and left out.
  template<class Message, class Entry>
  Ref<Message> handOut(const Ref<Object>& data, std::vector<Ref<Entry>> Message::*entries, uint32_t Entry::*key) {
    const Ref<Message> message = cast<Message>(data);
    if (message)
      for (const auto& entry : std::vector((*message).*entries)) handOne(int32_t((*entry).*key), entry);
    return message;
  }
  void handOne(int32_t key, const Ref<Object>& entry);
  bool update(int32_t key, const Ref<Object>& entry);  // the same without a word to the panels; is there such a reward?

  const Row _activityConfig;
  Ref<Rewards> _activityRewardList = make<Rewards>();
  OrderedMap<int32_t, Ref<ActivityReward>> _activityRewardDic;  // what decides about its red dot and its end

 private:
  Date openTime();
  Date endTime();
  Date momentOf(size_t entry);
  Date afterLimits(Date open) const;
  void watchLevel();
  void refreshSoon();

  const bool _runLua;
  std::string_view rewardTable_;
  Ref<Object> _serverData;
  Ref<script::ScriptTable> luaBackMgr_;
  Date _openTimeStamp, _endTimeStamp;  // the smallest date: not computed yet
  ServerAlarm end_, open_;
  int32_t openLevel = 0;  // what his level must be
};

// Of several activities; none when there is none.
Ref<Activity> firstOpenOf(const Ref<ById<Ref<Activity>>>& activities);

}  // namespace Modules::Data

using Modules::Data::Activity;
