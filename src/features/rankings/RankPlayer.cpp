/*
 * Turns the server's record of a ranked player into the texts of a row. CreateRankPlayer picks the
 * class by ranking: one that the scripts have registered comes first, then the client's own, then
 * the plain base. The client's own classes work out their second and third column from the record
 * by the helpers at the top, while the base asks the script object that made() creates. The other
 * columns are read from the record in the same way for all rankings.
 */
#include "features/rankings/RankPlayer.h"

#include "core/ExtensionUtil.h"
#include "kernel/Callback.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/growth/petHelpers.h"
#include "tables/instance/trialHelpers.h"
#include "tables/rules.h"
#include "tables/social/titleHelpers.h"
#include "tables/system/create_player_helper.h"

namespace {
using GameData::create_player_helper;

std::string vocationOf(const PbRankAvatarInfo& player) {
  return create_player_helper::GetVocationName(int32_t(player.vocation));
}

// The message's own field is too narrow for the strongest; the wide one comes among its extra values.
std::string fightForceOf(const PbRankAvatarInfo& player) {
  return player.extend ? toText(player.extra("fight_force_64", uint64_t(0))) : toText(player.fight_force);
}

// Pets and rides: ten levels make a stage.
constexpr int32_t kPet = 1, kRide = 2, kLevelsOfStage = 10;
// The stage is the level divided by ten without the rest, so levels 30 to 39 all carry the name of
// stage 3.
std::string stageNameOf(int32_t pet, uint32_t level) {
  return GameData::pet_helper::GetStairName(pet, int32_t(level) / kLevelsOfStage);
}
std::string stageOf(uint32_t level) {
  constexpr int32_t kStageAndLevel = 23509;
  // Level 37 reads as stage 3, level 7, and level 40 as stage 4, level 0.
  return ExtensionUtil::ToLanguage(kStageAndLevel, int32_t(level) / kLevelsOfStage, int32_t(level) % kLevelsOfStage);
}

std::string experienceOf(const PbRankAvatarInfo& player) {
  constexpr int32_t kExperience = 23511;
  return ExtensionUtil::ToLanguage(kExperience, ExtensionUtil::ULongToShort(player.hangup_exp));
}

std::string floorOf(const PbRankAvatarInfo& player) {
  constexpr int32_t kAllFloors = 23510;
  const auto floors = GameData::zhuxian_tower::table->GetIndexList();
  // The last index of the table counts as the top floor, so the table must list its floors in
  // ascending order. With floors 1 to 50, a player at 50 gets the text for all floors and one at
  // 49 gets "49". The size is tested first because an empty list has no last element.
  const bool isDone = floors->size() > 0 && int32_t(player.mission_zhuxian_lv) >= floors->items.back();
  return isDone ? ExtensionUtil::ToLanguage(kAllFloors) : toText(player.mission_zhuxian_lv);
}
}  // namespace

// One of the client's own rankings: what its second and third column tell.
#define RANKING(Name, second, third)             \
  struct Name : RankPlayer {                     \
    CLASS(Name, RankPlayer);                     \
    using RankPlayer::RankPlayer;                \
    std::string SortAttriDesc() const override { \
      GETTER(SortAttriDesc);                     \
      return second;                             \
    }                                            \
    std::string ExtraDesc() const override {     \
      GETTER(ExtraDesc);                         \
      return third;                              \
    }                                            \
  }

// The second argument fills SortAttriDesc and the third ExtraDesc. Both are expressions evaluated
// inside the methods at each call, which is why they can use rankPlayerInfo.
RANKING(FightForceRankPlayer, rankPlayerInfo->guild_name.str(), fightForceOf(*rankPlayerInfo));
RANKING(LevelRankPlayer, vocationOf(*rankPlayerInfo), ExtensionUtil::ToTopLevelString(rankPlayerInfo->level));
RANKING(RideRankPlayer, stageNameOf(kRide, rankPlayerInfo->ride_lv), stageOf(rankPlayerInfo->ride_lv));
RANKING(PetRankPlayer, stageNameOf(kPet, rankPlayerInfo->pet_lv), stageOf(rankPlayerInfo->pet_lv));
RANKING(WingRankPlayer, vocationOf(*rankPlayerInfo), toText(rankPlayerInfo->wing_lv));
RANKING(MagicWeaponRankPlayer, vocationOf(*rankPlayerInfo), toText(rankPlayerInfo->magic_weapon_lv));
RANKING(GreatWeaponRankPlayer, vocationOf(*rankPlayerInfo), toText(rankPlayerInfo->great_weapon_lv));
RANKING(HangUpExpRankPlayer, fightForceOf(*rankPlayerInfo), experienceOf(*rankPlayerInfo));
RANKING(ZodiVezuzurUvaziRankPlayer, fightForceOf(*rankPlayerInfo), floorOf(*rankPlayerInfo));

DESCRIBE(RankPlayer, FightForceRankPlayer, LevelRankPlayer, RideRankPlayer, PetRankPlayer, WingRankPlayer,
         MagicWeaponRankPlayer, GreatWeaponRankPlayer, HangUpExpRankPlayer, ZodiVezuzurUvaziRankPlayer)
OPEN_NEW(RankPlayer, const RankPlayer::Info&);

// ---- making

Ref<RankPlayer> RankPlayer::CreateRankPlayer(int32_t rankType, const Info& rankPlayerInfo) {
  SCRIPTED_STATIC(RankPlayer, CreateRankPlayer, rankType, rankPlayerInfo);
  // Tested before the switch, so a class registered for 3 replaces RideRankPlayer. The row is then
  // a plain RankPlayer, since only the base methods ask the script for the columns.
  if (const auto* scriptClass = GameData::kept(_rankDict).entries.tryGet(rankType))
    return make<RankPlayer>(rankPlayerInfo, *scriptClass);
  switch (rankType) {
    case 1: return make<FightForceRankPlayer>(rankPlayerInfo);
    case 2: return make<LevelRankPlayer>(rankPlayerInfo);
    case 3: return make<RideRankPlayer>(rankPlayerInfo);
    case 4: return make<PetRankPlayer>(rankPlayerInfo);
    case 5: return make<WingRankPlayer>(rankPlayerInfo);
    case 6: return make<MagicWeaponRankPlayer>(rankPlayerInfo);
    case 7: return make<GreatWeaponRankPlayer>(rankPlayerInfo);
    case 8: return make<HangUpExpRankPlayer>(rankPlayerInfo);
    case 9: return make<ZodiVezuzurUvaziRankPlayer>(rankPlayerInfo);
    // A ranking that neither the scripts nor the client know still gets rows: place, realm and
    // name are right, and the two other columns fall back to "0" and an empty text.
    default: return make<RankPlayer>(rankPlayerInfo);
  }
}

void RankPlayer::RegisterRankByLua(int32_t rank, const std::string& name) {
  SCRIPTED_STATIC(RankPlayer, RegisterRankByLua, rank, name);
  // Only rows made afterwards are affected, as each row takes its class name when it is created.
  // The scripts therefore have to register before the list is turned into rows.
  GameData::kept(_rankDict).entries.set(rank, name);
}

void RankPlayer::made() {
  // The script object has to exist before S_Assgin hands it this row, from which it can read what
  // its columns need.
  if (!scriptClass_.empty()) luaScritp = newScriptObject(scriptClass_);
  callOn(luaScritp, "S_Assgin", Value(this));
}

// ---- columns

uint64_t RankPlayer::Dbid() const {
  GETTER(Dbid);
  return rankPlayerInfo->dbid;
}

uint64_t RankPlayer::Alliance_dbid() const {
  GETTER(Alliance_dbid);
  return rankPlayerInfo->alliance_dbid;
}

int32_t RankPlayer::VipLevel() const {
  GETTER(VipLevel);
  return int32_t(rankPlayerInfo->vip_level);
}

int32_t RankPlayer::Realm() const {
  GETTER(Realm);
  return int32_t(rankPlayerInfo->realm);
}

int32_t RankPlayer::Ranking() const {
  GETTER(Ranking);
  return int32_t(rankPlayerInfo->rank);
}

int32_t RankPlayer::TitleId() const {
  GETTER(TitleId);
  return int32_t(rankPlayerInfo->alliance_post_title);
}

std::string RankPlayer::RealmName() const {
  GETTER(RealmName);
  return GameData::realm_helper::GetRealmName(Realm());
}

std::string RankPlayer::PlayerName() const {
  GETTER(PlayerName);
  return rankPlayerInfo->name.str();
}

std::string RankPlayer::TitleResource() const {
  GETTER(TitleResource);
  // An optional tells "not looked up yet" from "no title": a player without one stores an empty
  // text, and the table is not searched again at the next refresh. The first result stays for as
  // long as the row does.
  if (_titleResource) return *_titleResource;
  // Title 0 stands for no title, so the table is not asked for it.
  const auto title = TitleId() == 0 ? nullptr : GameData::title_helper::GetConfig(TitleId());
  return *(_titleResource = title ? title->icon() : "");
}

static std::string scriptText(const RankPlayer& player, const char* function, const char* otherwise) {
  // The fallback covers two cases: a row without a script object, and an object that lacks this
  // function.
  const auto tell = player.luaScritp ? player.luaScritp->function(function) : nullptr;
  return tell ? Callback<std::string()>(tell)() : otherwise;
}

std::string RankPlayer::SortAttriDesc() const {
  GETTER(SortAttriDesc);
  // The function's name is what the script classes must define for the second column; "0" stands
  // in when they do not.
  return scriptText(*this, "S_DoActivity", "0");
}

std::string RankPlayer::ExtraDesc() const {
  GETTER(ExtraDesc);
  return scriptText(*this, "S_CheckNotice", "");
}
