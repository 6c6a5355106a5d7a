/*
 * Joins the rows of the ranking table with what the server last sent for them. rankings() builds
 * the list on first use and keeps the rows that suit the season. Messages enter through
 * UpdateRankType and UpdateRankSelf, which find the ranking by its type, let it turn the message
 * into RankPlayer objects, and then trigger an event with that type. The season flag steers both
 * the list and the script classes, so made() has to run before the list is first asked for.
 */
#include "features/rankings/RankDataManager.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/EventDispatcher.h"
#include "events/RankEvents.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/dungeon/CopyData.h"
#include "features/pet/PetDataManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "script/LuaProtoUtility.h"
#include "world/player/fightForce.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace Modules::Data {

DESCRIBE(RankData, RankDataManager)

// ---- one ranking

int32_t RankData::RankType() const {
  GETTER(RankType);
  return _rankConfig->id();
}

int32_t RankData::Sort() const {
  GETTER(Sort);
  return _rankConfig->sort();
}

std::string RankData::Name() const {
  GETTER(Name);
  return ExtensionUtil::ToLanguage(_rankConfig->name());
}

std::string RankData::SortAttriName() const {
  GETTER(SortAttriName);
  return ExtensionUtil::ToLanguage(_rankConfig->sort_attri());
}

std::string RankData::ExtraName() const {
  GETTER(ExtraName);
  return ExtensionUtil::ToLanguage(_rankConfig->extra());
}

bool RankData::IsOpen() const {
  GETTER(IsOpen);
  // The column is a negative, so 0 means open.
  return _rankConfig->not_show() == 0;
}

Ref<RankData::Players> RankData::GetRankPlayerList() const {
  SCRIPTED(GetRankPlayerList);
  return _rankPlayerList;
}

void RankData::UpdateServerData(const Ref<PbRankInfoList>& rankInfoList) {
  SCRIPTED(UpdateServerData, rankInfoList);
  // The awaited list is here. If the mark stayed, forgetDueLists would reset LastUpdateTime
  // although the data has arrived.
  isListDue = false;
  _serverData = rankInfoList;
  // The list object stays and only its items change, so a holder of the Ref from GetRankPlayerList
  // sees the new players too.
  _rankPlayerList->items.clear();
  for (const auto& player : rankInfoList->avatars_info) {
    // Both names come as bytes and are written back into the message as text. This must precede
    // CreateRankPlayer, which is handed the same object.
    player->name = TessikProtoUtils::ParseByteArrToString(player->name_bytes);
    player->guild_name = TessikProtoUtils::ParseByteArrToString(player->guild_name_bytes);
    _rankPlayerList->items.push_back(RankPlayer::CreateRankPlayer(int32_t(rankInfoList->type), player));
  }
}

void RankData::UpdateSelfData(const Ref<PbRankInfo>& rankAvatar) {
  SCRIPTED(UpdateSelfData, rankAvatar);
  // These are two separate numberings, one for equipment and one for pets, which is why 1 and 2
  // occur twice.
  constexpr int32_t kWing = 1, kMagicWeapon = 2, kGreatWeapon = 3, kPet = 1, kRide = 2;
  const auto player = PlayerAvatar::Player();
  const PlayerDataManager& data = *PlayerDataManager::Instance();
  const auto self = make<PbRankAvatarInfo>();
  // The rank is all that is taken from the message. The rest comes from the client's own data, so
  // the player's own entry can be a RankPlayer like those in the list.
  self->rank = rankAvatar->ranking;
  self->dbid = player->dbid();
  self->level = uint32_t(player->level());
  self->vip_level = player->vip_right_level();
  // This name is text already, so it needs no conversion from bytes as in UpdateServerData.
  self->name = player->name();
  self->guild_name = player->alliance_name;
  self->is_online = 1;
  self->wing_lv = uint32_t(data.RoleInfoDataManager->levelOfEquipment(kWing));
  self->magic_weapon_lv = uint32_t(data.RoleInfoDataManager->levelOfEquipment(kMagicWeapon));
  self->great_weapon_lv = uint32_t(data.RoleInfoDataManager->levelOfEquipment(kGreatWeapon));
  self->pet_lv = uint32_t(data.PetDataManager->levelOfPet(kPet));
  self->ride_lv = uint32_t(data.PetDataManager->levelOfPet(kRide));
  self->mission_zhuxian_lv = uint32_t(data.CopyData->GetZodiVezuzurUvaziFinishLevel());
  self->hangup_exp = player->hangup_exp;
  self->realm = player->realm;
  self->vocation = uint32_t(player->vocation);

  // These values go into a script table under their names instead of into members of the message.
  // A key must therefore match its reader letter for letter; the compiler does not check it.
  self->extend = LuaProtoUtility::CreateLuaTable("PbRankAvatarInfo");
  self->extend->set("fight_force_64", playersFightForce());
  self->extend->set("cross_camp", player->scriptNumber("cross_camp"));
  // The source has another name than the key, and its number is converted to 64 bits unsigned.
  self->extend->set("member_fight_force_64", uint64_t(player->scriptNumber("member_fight_force_client")));
  // Uses this ranking's own type, so the player gets the same kind of entry as the others in its
  // list.
  rankPlayerSelf = RankPlayer::CreateRankPlayer(RankType(), self);
}

// ---- all of them

void RankDataManager::made() {
  // Read once. rankings() relies on this value and not on the current state of the season.
  isInSeason_ = GameOfTheSeasonManager::IsInSeason();
  // The script classes have to be registered before the first RankPlayer of their types is
  // created.
  if (isInSeason_) RegisterRankPlayer();
}

const std::vector<Ref<RankData>>& RankDataManager::rankings() const {
  constexpr int32_t kAlways = 0, kOutsideSeasons = 1, kInSeasons = 2;
  // Built once and then reused. A result without any row is not remembered as such, so the next
  // call would build it again.
  if (!_rankDataList.empty()) return _rankDataList;
  // The list keeps this order, and so does GetOpenedRankDataList.
  const auto rows = GameData::rank_list::table.sortedBy(&GameData::rank_list::sort);
  // In a season the rows with 0 and 2 are kept, outside one those with 0 and 1.
  for (const auto& row : *rows)
    if (row->is_season() == kAlways || row->is_season() == (isInSeason_ ? kInSeasons : kOutsideSeasons))
      _rankDataList.push_back(make<RankData>(row));
  return _rankDataList;
}

Ref<RankData> RankDataManager::GetRankDataByRankType(int32_t rankType) const {
  SCRIPTED(GetRankDataByRankType, rankType);
  for (const auto& ranking : rankings())
    if (ranking->RankType() == rankType) return ranking;
  // Also the answer for a type whose row was left out because of the season, so callers must check
  // for null.
  return nullptr;
}

Ref<List<Ref<RankData>>> RankDataManager::GetOpenedRankDataList() const {
  SCRIPTED(GetOpenedRankDataList);
  // A new list on each call, but it holds the same RankData objects as rankings().
  const auto opened = make<List<Ref<RankData>>>();
  for (const auto& ranking : rankings())
    if (ranking->IsOpen()) opened->items.push_back(ranking);
  return opened;
}

void RankDataManager::UpdateRankType(const Ref<PbRankInfoList>& rankInfoList) {
  SCRIPTED(UpdateRankType, rankInfoList);
  const auto ranking = GetRankDataByRankType(int32_t(rankInfoList->type));
  // A message for a ranking that is not in the list is dropped, without an event.
  if (!ranking) return;
  ranking->UpdateServerData(rankInfoList);
  // Triggered after the update, so that a listener already reads the new players.
  EventDispatcher::TriggerEvent(RankEvents::UpdateRankType, ranking->RankType());
}

void RankDataManager::UpdateRankSelf(const Ref<PbRankInfo>& rankInfo) {
  SCRIPTED(UpdateRankSelf, rankInfo);
  const auto ranking = GetRankDataByRankType(int32_t(rankInfo->type));
  if (!ranking) return;
  ranking->UpdateSelfData(rankInfo);
  EventDispatcher::TriggerEvent(RankEvents::UpdateRankSelf, ranking->RankType());
}

void RankDataManager::forgetDueLists() {
  // Reads and clears the mark in one step, so each due list is reset only once. A ranking whose
  // list has come in the meantime keeps its LastUpdateTime, because UpdateServerData took the mark
  // away.
  for (const auto& ranking : rankings())
    if (std::exchange(ranking->isListDue, false)) ranking->LastUpdateTime = 0;
}

void RankDataManager::RegisterRankPlayer() {
  SCRIPTED(RegisterRankPlayer);
  // Ties a ranking's type to the name of the script class for its players. The numbers must equal
  // the ids of the table's rows, since CreateRankPlayer is called with those types; 19 and 20 have
  // no entry here.
  static constexpr std::pair<int32_t, const char*> kScriptClasses[] = {{13, "SeasonFightForceRankPlayer"},
                                                                       {14, "SeasonLevelRankPlayer"},
                                                                       {15, "SeasonCampFightForceRankPlayer"},
                                                                       {16, "SeasonCampLevelRankPlayer"},
                                                                       {17, "SeasonCampRideRankPlayer"},
                                                                       {18, "SeasonCampPetRankPlayer"},
                                                                       {21, "SeasonCampWingRankPlayer"},
                                                                       {22, "SeasonCampMagicWeaponRankPlayer"},
                                                                       {23, "SeasonCampGreatWeaponRankPlayer"},
                                                                       {24, "SeasonCampHangupExpRankPlayer"},
                                                                       {25, "SeasonCampMissionZhuxianRankPlayer"}};
  for (const auto& [rankType, name] : kScriptClasses) RankPlayer::RegisterRankByLua(rankType, name);
}

// Does nothing beyond the SCRIPTED hook.
void RankDataManager::Fill(const Value& obj) { SCRIPTED(Fill, obj); }

}  // namespace Modules::Data
