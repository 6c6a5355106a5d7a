/*
 * Declares festival rewards together with the activities that own them. A reward joins a table row
 * with the server's entry for it, by way of the RowReward template, which takes the reward class
 * itself, the row type and the entry type. An activity creates its rewards in made() and passes
 * server messages on to them. Weddings add a ranking held in memory and a looked-at list held in
 * the local cache, so their notice depends on more than the rewards.
 */
#pragma once
#include "features/activity/Activity.h"
#include "protocol/festivals.h"

// The festivals that reward founding a guild, the guilds' hegemony, and weddings.
namespace Modules::Data {

// The one reward here that overrides keep(), because an update may leave its count unstated and
// the former number has to survive.
class CreateAllianceFestivalActivityReward
    : public RowReward<CreateAllianceFestivalActivityReward, GameData::activities_build_guild, PbActBuildGuildData> {
  CLASS(CreateAllianceFestivalActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t CreateAllianceId() const;
  std::string Description() override;
  ItemStacks rewards() const;
  ItemStacks Rewards() const;
  ItemStacks RewardList() override;
  int32_t LeftCount() const;  // how many players can still draw it
  int32_t NumLimit() const;   // 0: all can

 private:
  void keep(const Ref<PbActBuildGuildData>& entry) override;  // a count of all ones: it is as before
  // Text cached by Description(); empty means not built yet.
  std::string _eventDescrition;
};
class CreateAllianceFestivalActivity : public Activity {
  CLASS(CreateAllianceFestivalActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

class GuildHegemonyFestivalActivityReward
    : public RowReward<GuildHegemonyFestivalActivityReward, GameData::activities_hegemony, PbActHegemonyData> {
  CLASS(GuildHegemonyFestivalActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t HegemonyActivityId() const;
  std::string Description() override;
  ItemStacks rewards() const;
  ItemStacks RewardList() override;
};
class GuildHegemonyFestivalActivity : public Activity {
  CLASS(GuildHegemonyFestivalActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

class MarryFestivalActivityReward
    : public RowReward<MarryFestivalActivityReward, GameData::activities_get_married, PbActPrefectMarryEvent> {
  CLASS(MarryFestivalActivityReward, ActivityReward);
  using RowReward::RowReward;
  std::string Description() override;
  ItemStacks RewardList() override;
};

// A couple of the festival's ranking.
class MarryFestivalActivityPlayer : public Object {
  CLASS(MarryFestivalActivityPlayer, Object);
  std::string PlayerName() const;
  int32_t RankNum() const;
  // Replaced when the rank is reported again while the object stays, so whoever holds the player
  // sees the new couple. PlayerName() and RankNum() read it unchecked.
  FIELD(0, Ref<PbActPrefectMarryData>, _serverData);
};

class MarryFestivalActivity : public Activity {
  CLASS(MarryFestivalActivity, Activity);
  using Activity::Activity;
  // In order of first arrival, not sorted by rank; it shares its objects with playerRankDic.
  FIELD(0, Ref<List<Ref<MarryFestivalActivityPlayer>>>, playerRankList, make<List<Ref<MarryFestivalActivityPlayer>>>());
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckNotice() override;  // also until he has looked at it once
  // Records the look and refreshes the notice; does nothing from the second call on.
  void Look();

 private:
  // Finds the object of a rank, so that an update reuses it instead of adding a second one to
  // playerRankList.
  OrderedMap<int32_t, Ref<MarryFestivalActivityPlayer>> playerRankDic;
};

// Which of the wedding festivals this character has looked at.
class MarryFestivalCacheData : public Object {
  CLASS(MarryFestivalCacheData, Object);
  // Not null once Read() has run, even if nothing was stored.
  FIELD(0, Ref<List<int32_t>>, marryFestivalActivityList);
  // Loads on creation, so a new object starts from what was last written.
  void made() override { Read(); }
  void Read();
  void Write();
  bool IsLooked(int32_t activityId) const;
  // Also writes the list, so callers need no Write() of their own.
  void Look(int32_t activityId);
};

}  // namespace Modules::Data

using Modules::Data::CreateAllianceFestivalActivity;
using Modules::Data::CreateAllianceFestivalActivityReward;
using Modules::Data::GuildHegemonyFestivalActivity;
using Modules::Data::GuildHegemonyFestivalActivityReward;
using Modules::Data::MarryFestivalActivity;
using Modules::Data::MarryFestivalActivityPlayer;
using Modules::Data::MarryFestivalActivityReward;
using Modules::Data::MarryFestivalCacheData;
