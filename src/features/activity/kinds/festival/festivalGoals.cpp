/*
 * Fills three kinds of festival activity with rewards from config tables and joins server messages
 * to those rewards. Each activity's made() runs the base set-up and then builds its rewards from
 * its own table, and OnUpdateServerData() passes a message to handOut() with two member pointers,
 * one for the list of entries and one for the id inside an entry. The wedding activity also merges
 * couples into a ranking. Its notice depends on a list of activity ids in the local cache, which
 * CheckNotice() and Look() reach through short-lived MarryFestivalCacheData objects.
 */
#include "features/activity/kinds/festival/festivalGoals.h"

#include "core/ExtensionUtil.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"

namespace Modules::Data {
using GameData::item_reward_helper;

DESCRIBE(CreateAllianceFestivalActivityReward, CreateAllianceFestivalActivity, GuildHegemonyFestivalActivityReward,
         GuildHegemonyFestivalActivity, MarryFestivalActivityReward, MarryFestivalActivityPlayer, MarryFestivalActivity,
         MarryFestivalCacheData)

// ---- founding a guild

int32_t CreateAllianceFestivalActivityReward::CreateAllianceId() const {
  GETTER(CreateAllianceId);
  return _config->id();
}
void CreateAllianceFestivalActivityReward::keep(const Ref<PbActBuildGuildData>& entry) {
  // A count of all ones becomes -1 in the cast. The number known so far is then copied into the
  // new entry, which must happen before the entry replaces the old one below: with 37 stored, such
  // an entry is kept as 37. With nothing stored yet, the entry stays as it came.
  if (entry && _serverData && int32_t(entry->server_remainder_num) == -1)
    entry->server_remainder_num = _serverData->server_remainder_num;
  _serverData = entry;
}
std::string CreateAllianceFestivalActivityReward::Description() {
  GETTER(Description);
  // Built on the first call and kept. An empty text counts as not built, so it is put together
  // again on the next call.
  if (_eventDescrition.empty()) _eventDescrition = describeEvents(_config->des(), _config->event());
  return _eventDescrition;
}
ItemStacks CreateAllianceFestivalActivityReward::rewards() const {
  GETTER(rewards);
  return item_reward_helper::ofPlayer(_config->reward());
}
ItemStacks CreateAllianceFestivalActivityReward::Rewards() const {
  GETTER(Rewards);
  return item_reward_helper::ofPlayer(_config->reward());
}
ItemStacks CreateAllianceFestivalActivityReward::RewardList() {
  GETTER(RewardList);
  return rewards();
}
int32_t CreateAllianceFestivalActivityReward::LeftCount() const {
  GETTER(LeftCount);
  // 0 also stands for "no entry from the server yet", so it does not prove that the places have
  // run out.
  return _serverData ? int32_t(_serverData->server_remainder_num) : 0;
}
int32_t CreateAllianceFestivalActivityReward::NumLimit() const {
  GETTER(NumLimit);
  return _config->num_limit();
}

void CreateAllianceFestivalActivity::made() {
  Activity::made();
  addRewards<CreateAllianceFestivalActivityReward>(GameData::activities_build_guild::table);
}
void CreateAllianceFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbActBuildGuildInfo::actBuildGuildData, &PbActBuildGuildData::act_build_guild_id);
}

// ---- the guilds' hegemony

int32_t GuildHegemonyFestivalActivityReward::HegemonyActivityId() const {
  GETTER(HegemonyActivityId);
  return _config->id();
}
std::string GuildHegemonyFestivalActivityReward::Description() {
  GETTER(Description);
  return ExtensionUtil::ToLanguage(_config->des());
}
ItemStacks GuildHegemonyFestivalActivityReward::rewards() const {
  GETTER(rewards);
  return item_reward_helper::ofPlayer(_config->reward());
}
ItemStacks GuildHegemonyFestivalActivityReward::RewardList() {
  GETTER(RewardList);
  return rewards();
}

void GuildHegemonyFestivalActivity::made() {
  Activity::made();
  addRewards<GuildHegemonyFestivalActivityReward>(GameData::activities_hegemony::table);
}
void GuildHegemonyFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbActHegemonyInfo::actHegemonyData, &PbActHegemonyData::act_hegemony_id);
}

// ---- weddings

std::string MarryFestivalActivityReward::Description() {
  GETTER(Description);
  return ExtensionUtil::ToLanguage(_config->desc());
}
ItemStacks MarryFestivalActivityReward::RewardList() {
  GETTER(RewardList);
  return item_reward_helper::ofPlayer(_config->reward());
}

std::string MarryFestivalActivityPlayer::PlayerName() const {
  GETTER(PlayerName);
  // Needs _serverData to be set; the activity does that right after making the object.
  return _serverData->name.str();
}
int32_t MarryFestivalActivityPlayer::RankNum() const {
  GETTER(RankNum);
  return int32_t(_serverData->rank);
}

void MarryFestivalActivity::made() {
  Activity::made();
  addRewards<MarryFestivalActivityReward>(GameData::activities_get_married::table);
}

void MarryFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  const Ref<PbActPrefectMarryInfo> info = cast<PbActPrefectMarryInfo>(data);
  // Messages of another type end here, before the ranking or the rewards are touched.
  if (!info) return;
  for (const auto& couple : info->actPrefMarryData) {
    // Rank 0 gets no place in the ranking.
    if (couple->rank == 0) continue;
    // The reference points into the dictionary, so filling it stores the object there as well as
    // in the list. If rank 2 arrives again with another couple, the existing object only gets new
    // data and the list does not grow. Ranks absent from a message keep their couple, and the list
    // stays in order of first arrival.
    Ref<MarryFestivalActivityPlayer>& place = playerRankDic.getOrAdd(int32_t(couple->rank));
    if (!place) place = playerRankList->items.emplace_back(make<MarryFestivalActivityPlayer>());
    place->_serverData = couple;
  }
  handOut(data, &PbActPrefectMarryInfo::prefectMarryEvent, &PbActPrefectMarryEvent::prefect_marry_id);
}

bool MarryFestivalActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  // The base check is asked only once the festival has been looked at; until then the notice is on
  // regardless.
  return !make<MarryFestivalCacheData>()->IsLooked(ActivityId()) || Activity::CheckNotice();
}

void MarryFestivalActivity::Look() {
  SCRIPTED(Look);
  const auto looked = make<MarryFestivalCacheData>();
  // Without this return, each further look would write the cache and raise the events again.
  if (looked->IsLooked(ActivityId())) return;
  // Stored before the events, because CheckNotice() reads the cache afresh and has to find the id
  // there.
  looked->Look(ActivityId());
  EventDispatcher::TriggerEvent(ActivityEvents::ACTIVITY_UPDATE, ActivityId());
  TriggerCheckNotice();
}

void MarryFestivalCacheData::Read() {
  SCRIPTED(Read);
  marryFestivalActivityList = LocalCacheHelper::Read<List<int32_t>>(LocalName::MarryFestival);
  // IsLooked() and Look() use the list without a null check, so a missing one becomes an empty
  // list.
  if (!marryFestivalActivityList) marryFestivalActivityList = make<List<int32_t>>();
}
void MarryFestivalCacheData::Write() {
  SCRIPTED(Write);
  LocalCacheHelper::Write(LocalName::MarryFestival, marryFestivalActivityList, 0, 0);
}
bool MarryFestivalCacheData::IsLooked(int32_t activityId) const {
  SCRIPTED(IsLooked, activityId);
  return GameData::holds(marryFestivalActivityList->items, activityId);
}
void MarryFestivalCacheData::Look(int32_t activityId) {
  SCRIPTED(Look, activityId);
  GameData::addOnce(marryFestivalActivityList->items, activityId);
  // Saved at once, since the activity drops this object after the call and the next one reads from
  // the cache.
  Write();
}

}  // namespace Modules::Data
