/*
 * Turns the text cells of the global parameter table into numbers, lists and maps, one public
 * getter for each value. number() and part() parse their cell again on each call, while maps,
 * three lists and the swallow limit go through the two once() helpers, which keep the first good
 * result in a shared Cache. Nothing here empties that Cache, so a later change in the table
 * reaches the values parsed on each call but not the kept ones. All cell text comes in through
 * param.
 */
#include "tables/system/GlobalParams.h"

#include "core/texts/TessikStringUtils.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/ParamCells.h"
#include "tables/system/paramTables.h"

DESCRIBE(GlobalParams)

namespace {
using IntMap = Ref<Map<int32_t, int32_t>>;

// An empty member means "not read yet". Members are filled one by one on first use, so a bad cell
// affects only the getters that need it.
struct Cache {
  // The key is the id alone and does not tell how the cell was read. An id must therefore always
  // go with the same reader: 75 and 78 with levelsBySlot, the others with Convert2Dic.
  OrderedMap<int32_t, IntMap> maps;  // by the id of the parameter
  Ref<List<float>> damageFactors;
  // Optional, because a limit of 0 is a value like any other and could not mark an unread cell.
  std::optional<int32_t> swallowLimit;
  Ref<List<std::string>> openTimes;
  Ref<List<int32_t>> vipCards;
};
Cache& cache() { return eng::single<Cache>(); }

// A pointer to the reader of raw cells, so that the helpers below share one way into the table.
constexpr auto param = &GameData::ParamCells::text;
// The whole cell must be one number of type T; cells with several values go through part().
template<class T = int32_t> T number(int32_t id) { return parse<T>(param(id)); }

std::string partOf(const std::vector<std::string>& parts, size_t i) {
  // The index is checked by hand because operator[] of a vector does not check it. A cell with too
  // few pieces thus ends in an index error and not in a read past the end.
  if (i >= parts.size()) throwIndexError(i, parts.size());
  return parts[i];
}
int32_t part(int32_t id, char separator, size_t i) {
  // The length 1 is given because a lone char has no terminating zero. Only the chosen piece is
  // parsed: with "200,50" and index 1 the result is 50, and a malformed first piece would go
  // unnoticed.
  return parse<int32_t>(partOf(split(param(id), {&separator, 1}), i));
}
// Builds a new list for each call, with the pieces left as text.
Ref<List<std::string>> parts(int32_t id, const char* separator) {
  return make<List<std::string>>(split(param(id), separator));
}

// "1,10,30": what is needed for the first, the second ...
IntMap levelsBySlot(const std::string& text) {
  auto levels = make<Map<int32_t, int32_t>>();
  auto list = TessikStringUtils::Convert2List(text);
  // The key is worked out before the entry goes in, so counting starts at 1: "1,10,30" becomes 1
  // to 1, 2 to 10 and 3 to 30. Slot 0 has no entry.
  for (int32_t level : *list) levels->entries.add(int32_t(levels->size()) + 1, level);
  return levels;
}
// Returns a reference into the cache. The cell is read before set() runs, so a throwing reader
// leaves no entry behind and the next call tries again.
const IntMap& once(int32_t id, IntMap (*read)(const std::string&)) {
  auto& maps = cache().maps;
  auto known = maps.tryGet(id);
  return known ? *known : maps.set(id, read(param(id)));
}
// For cells of the form "1:10,2:20", kept after the first reading.
const IntMap& pairs(int32_t id) { return once(id, &TessikStringUtils::Convert2Dic); }

// Filled when everything in it was read.
template<class T, class Read> T& once(T& place, Read read) {
  // The test fits a Ref as well as an optional, since both are false while empty. An optional
  // holding 0 is true, so a swallow limit of 0 is not read again.
  if (!place) place = read();
  return place;
}
// The lambdas here and below capture nothing: each place in the cache has one fixed parameter id.
Ref<List<float>> damageFactors() {
  return once(cache().damageFactors, [] { return TessikStringUtils::Convert2ListFloat(param(7)); });
}
int32_t swallowLimit() {
  // The dereference is sound because once() has either filled the optional or thrown.
  return *once(cache().swallowLimit, [] { return number(55); });
}
Ref<List<std::string>> openTimes() {
  return once(cache().openTimes, [] { return parts(1050, ","); });
}
Ref<List<int32_t>> vipCards() {
  return once(cache().vipCards, [] { return TessikStringUtils::Convert2List(param(1439)); });
}

// Returns the first match. Absent text gives 0, the same as a match at the front: in {"101",
// "205"} both "101" and "999" give 0, and "205" gives 1.
int32_t indexOf(const std::string& text, const std::vector<std::string>& list) {
  auto found = std::find(list.begin(), list.end(), text);
  return found == list.end() ? 0 : int32_t(found - list.begin());
}
}  // namespace

int32_t GlobalParams::GetNewSlotOpenLevel() {
  SCRIPTED_STATIC(GlobalParams, GetNewSlotOpenLevel);
  // Only the first piece of the cell counts; further ones are ignored.
  return part(20, ',', 0);
}
int32_t GlobalParams::GetChatContentLengthLimit() {
  SCRIPTED_STATIC(GlobalParams, GetChatContentLengthLimit);
  return number(33);
}
int32_t GlobalParams::GetTradeMarketMaxGrid() {
  SCRIPTED_STATIC(GlobalParams, GetTradeMarketMaxGrid);
  // Cell 60 holds both grid counts, the maximum first and the free ones second. With "200,50"
  // these are 200 and 50.
  return part(60, ',', 0);
}
int32_t GlobalParams::GetTradeMarketFreeGrid() {
  SCRIPTED_STATIC(GlobalParams, GetTradeMarketFreeGrid);
  return part(60, ',', 1);
}
int32_t GlobalParams::GetTradeMarketExpandMoneyType() {
  SCRIPTED_STATIC(GlobalParams, GetTradeMarketExpandMoneyType);
  // Cell 61 is split at a colon, not a comma: "2:50" means money type 2 and price 50.
  return part(61, ':', 0);
}
int32_t GlobalParams::GetTradeMarketExpandPrice() {
  SCRIPTED_STATIC(GlobalParams, GetTradeMarketExpandPrice);
  return part(61, ':', 1);
}
int32_t GlobalParams::GetFriendBlessingLimit() {
  SCRIPTED_STATIC(GlobalParams, GetFriendBlessingLimit);
  return number(42);
}
int32_t GlobalParams::GetFriendBlessedLimit() {
  SCRIPTED_STATIC(GlobalParams, GetFriendBlessedLimit);
  return number(43);
}
int32_t GlobalParams::GetFriendIntimateItemLimit() {
  SCRIPTED_STATIC(GlobalParams, GetFriendIntimateItemLimit);
  return number(44);
}
int32_t GlobalParams::GetIntimateLimit() {
  SCRIPTED_STATIC(GlobalParams, GetIntimateLimit);
  return number(67);
}
int32_t GlobalParams::GetFriendLimit() {
  SCRIPTED_STATIC(GlobalParams, GetFriendLimit);
  return number(68);
}
int32_t GlobalParams::GetBuyOnceEnergyNum() {
  SCRIPTED_STATIC(GlobalParams, GetBuyOnceEnergyNum);
  return number(106);
}
uint64_t GlobalParams::GetInviteCd() {
  SCRIPTED_STATIC(GlobalParams, GetInviteCd);
  // Parsed as 64 bits from the start, so a large value is not cut to an int on the way.
  return number<uint64_t>(113);
}
int32_t GlobalParams::GetChatMsgMaxCharCount() {
  SCRIPTED_STATIC(GlobalParams, GetChatMsgMaxCharCount);
  return number(1042);
}
int32_t GlobalParams::GetChatMsgNumLimit() {
  SCRIPTED_STATIC(GlobalParams, GetChatMsgNumLimit);
  return number(1043);
}
int32_t GlobalParams::GetChatWorldLevelLimit() {
  SCRIPTED_STATIC(GlobalParams, GetChatWorldLevelLimit);
  return number(1044);
}
uint32_t GlobalParams::GetChatWorldCd() {
  SCRIPTED_STATIC(GlobalParams, GetChatWorldCd);
  return number<uint32_t>(1045);
}
uint32_t GlobalParams::GetPasswordInputCd() {
  SCRIPTED_STATIC(GlobalParams, GetPasswordInputCd);
  return number<uint32_t>(1221);
}
int32_t GlobalParams::GetPrivateChatPlayerMaxCount() {
  SCRIPTED_STATIC(GlobalParams, GetPrivateChatPlayerMaxCount);
  return number(120);
}
int32_t GlobalParams::GetChatNoticeTime() {
  SCRIPTED_STATIC(GlobalParams, GetChatNoticeTime);
  return number(161);
}
int32_t GlobalParams::GetSystemPushTimeInterval() {
  SCRIPTED_STATIC(GlobalParams, GetSystemPushTimeInterval);
  // The short and the long interval share cell 162, in this order.
  return part(162, ',', 0);
}
int32_t GlobalParams::GetSystemPushLongTimeInterval() {
  SCRIPTED_STATIC(GlobalParams, GetSystemPushLongTimeInterval);
  return part(162, ',', 1);
}
int32_t GlobalParams::GetSuitReplaceCostMoneyType() {
  SCRIPTED_STATIC(GlobalParams, GetSuitReplaceCostMoneyType);
  // Type and cost stand in one cell as in 61, but here a comma parts them.
  return part(174, ',', 0);
}
int32_t GlobalParams::GetSuitReplaceCost() {
  SCRIPTED_STATIC(GlobalParams, GetSuitReplaceCost);
  return part(174, ',', 1);
}
int32_t GlobalParams::GetTeamTaskDayMaxReward() {
  SCRIPTED_STATIC(GlobalParams, GetTeamTaskDayMaxReward);
  return number(180);
}
int32_t GlobalParams::GetDreamLandPushHintMaxLevel() {
  SCRIPTED_STATIC(GlobalParams, GetDreamLandPushHintMaxLevel);
  return number(207);
}
int32_t GlobalParams::GetSkillOpenLevel() {
  SCRIPTED_STATIC(GlobalParams, GetSkillOpenLevel);
  return part(239, ',', 0);
}
int32_t GlobalParams::GetWildOpenLevel() {
  SCRIPTED_STATIC(GlobalParams, GetWildOpenLevel);
  return number(243);
}
int32_t GlobalParams::GetGuildNameMinLength() {
  SCRIPTED_STATIC(GlobalParams, GetGuildNameMinLength);
  // The guild limits keep minimum and maximum in one cell, minimum first; the manifesto does the
  // same in 1077.
  return part(1072, ',', 0);
}
int32_t GlobalParams::GetGuildNameMaxLength() {
  SCRIPTED_STATIC(GlobalParams, GetGuildNameMaxLength);
  return part(1072, ',', 1);
}
int32_t GlobalParams::GetGuildManifestoMinLength() {
  SCRIPTED_STATIC(GlobalParams, GetGuildManifestoMinLength);
  return part(1077, ',', 0);
}
int32_t GlobalParams::GetGuildManifestoMaxLength() {
  SCRIPTED_STATIC(GlobalParams, GetGuildManifestoMaxLength);
  return part(1077, ',', 1);
}
int32_t GlobalParams::GetRoleNameMaxLength() {
  SCRIPTED_STATIC(GlobalParams, GetRoleNameMaxLength);
  // Unlike the guild limits, the role name has a row for each bound, 153 for the maximum and 152
  // for the minimum, and the first piece of each is used.
  return part(153, ',', 0);
}
int32_t GlobalParams::GetRoleNameMinLength() {
  SCRIPTED_STATIC(GlobalParams, GetRoleNameMinLength);
  return part(152, ',', 0);
}
int32_t GlobalParams::GetExploreTaskRefreshTime() {
  SCRIPTED_STATIC(GlobalParams, GetExploreTaskRefreshTime);
  return number(400);
}
int32_t GlobalParams::GetFinishExploreTaskCostPerHours() {
  SCRIPTED_STATIC(GlobalParams, GetFinishExploreTaskCostPerHours);
  return number(394);
}
int32_t GlobalParams::GetRefreshExploreTaskCost() {
  SCRIPTED_STATIC(GlobalParams, GetRefreshExploreTaskCost);
  return number(392);
}
int32_t GlobalParams::GetExploreTaskOpenLevel() {
  SCRIPTED_STATIC(GlobalParams, GetExploreTaskOpenLevel);
  return number(389);
}
int32_t GlobalParams::GetMaxExploreHero() {
  SCRIPTED_STATIC(GlobalParams, GetMaxExploreHero);
  return number(393);
}
int32_t GlobalParams::GetExploreTaskFirstHeroAdditionRate() {
  SCRIPTED_STATIC(GlobalParams, GetExploreTaskFirstHeroAdditionRate);
  return number(395);
}
int32_t GlobalParams::GetExploreTaskHeroAdditionRate() {
  SCRIPTED_STATIC(GlobalParams, GetExploreTaskHeroAdditionRate);
  return number(396);
}
int32_t GlobalParams::GetExploreTaskSkinAdditionRate() {
  SCRIPTED_STATIC(GlobalParams, GetExploreTaskSkinAdditionRate);
  return number(397);
}
int32_t GlobalParams::GetRewardThumbNum() {
  SCRIPTED_STATIC(GlobalParams, GetRewardThumbNum);
  // Takes what stands before the first colon and leaves the rest unread.
  return part(403, ':', 0);
}
int32_t GlobalParams::GetTeamRefreshCount() {
  SCRIPTED_STATIC(GlobalParams, GetTeamRefreshCount);
  return number(473);
}
int32_t GlobalParams::GetApplyTeamCd() {
  SCRIPTED_STATIC(GlobalParams, GetApplyTeamCd);
  return number(474);
}
int32_t GlobalParams::GetallianceTerritoryActivityDays() {
  SCRIPTED_STATIC(GlobalParams, GetallianceTerritoryActivityDays);
  // A fixed number; no row of the table changes it.
  return 7;
}
Ref<List<std::string>> GlobalParams::GetSurvivalSoloInstanceOpenID() {
  SCRIPTED_STATIC(GlobalParams, GetSurvivalSoloInstanceOpenID);
  // The ids stay text and are separated by colons, here and in 465.
  return parts(464, ":");
}
Ref<List<std::string>> GlobalParams::GetSurvivalTeamInstanceOpenID() {
  SCRIPTED_STATIC(GlobalParams, GetSurvivalTeamInstanceOpenID);
  return parts(465, ":");
}
Ref<List<float>> GlobalParams::DmgLevelFactors() {
  STATIC_GETTER(GlobalParams, DmgLevelFactors);
  // Hands out the kept list, not a copy, so a change by one caller is seen by the next.
  return damageFactors();
}
int32_t GlobalParams::RuneAutoSwallowLevelLimit() {
  STATIC_GETTER(GlobalParams, RuneAutoSwallowLevelLimit);
  return swallowLimit();
}
IntMap GlobalParams::ProficientLevelDict() {
  STATIC_GETTER(GlobalParams, ProficientLevelDict);
  // Goes by the id overload of once(), with keys counted from 1.
  return once(75, &levelsBySlot);
}
IntMap GlobalParams::GetGuildCreateCostDict() {
  SCRIPTED_STATIC(GlobalParams, GetGuildCreateCostDict);
  return pairs(1071);
}
IntMap GlobalParams::GetChangeGuildNameCostDict() {
  SCRIPTED_STATIC(GlobalParams, GetChangeGuildNameCostDict);
  return pairs(460);
}
Ref<List<std::string>> GlobalParams::GetActivityOpenTime() {
  SCRIPTED_STATIC(GlobalParams, GetActivityOpenTime);
  return openTimes();
}
Ref<List<int32_t>> GlobalParams::GetVipCardIdList() {
  SCRIPTED_STATIC(GlobalParams, GetVipCardIdList);
  return vipCards();
}

int32_t GlobalParams::GetRuneLocationCd(int32_t location) {
  SCRIPTED_STATIC(GlobalParams, GetRuneLocationCd, location);
  // operator[] is meant for locations that must exist. The five location getters differ only in
  // their cell, 50 to 54.
  return pairs(50)->entries[location];
}
int32_t GlobalParams::GetRuneLocationDailyTimes(int32_t location) {
  SCRIPTED_STATIC(GlobalParams, GetRuneLocationDailyTimes, location);
  return pairs(51)->entries[location];
}
int32_t GlobalParams::GetRuneLocationIcon(int32_t location) {
  SCRIPTED_STATIC(GlobalParams, GetRuneLocationIcon, location);
  return pairs(52)->entries[location];
}
int32_t GlobalParams::GetLocationName(int32_t location) {
  SCRIPTED_STATIC(GlobalParams, GetLocationName, location);
  return pairs(53)->entries[location];
}
int32_t GlobalParams::GetRuneLocationColor(int32_t location) {
  SCRIPTED_STATIC(GlobalParams, GetRuneLocationColor, location);
  return pairs(54)->entries[location];
}
int32_t GlobalParams::GetSpellSlotOpenLevel(int32_t slotId) {
  SCRIPTED_STATIC(GlobalParams, GetSpellSlotOpenLevel, slotId);
  // Shares the reader with 75 but has its own cache entry under 78.
  return once(78, &levelsBySlot)->entries[slotId];
}
int32_t GlobalParams::GetProficientOpenLevel(int32_t proficientId) {
  SCRIPTED_STATIC(GlobalParams, GetProficientOpenLevel, proficientId);
  // Goes through the public getter, so both calls work on the same kept map.
  return ProficientLevelDict()->entries[proficientId];
}
int32_t GlobalParams::GetExploreTaskNeedTime(int32_t type) {
  SCRIPTED_STATIC(GlobalParams, GetExploreTaskNeedTime, type);
  // get() and not operator[], because an unknown type is an expected case here and gives 0.
  return pairs(391)->entries.get(type);
}
int32_t GlobalParams::GetBossItemId(int32_t inst_id) {
  SCRIPTED_STATIC(GlobalParams, GetBossItemId, inst_id);
  constexpr int32_t kTickets = 1578;  // a table without tickets is a whole one
  // The row is looked for before pairs() asks for its text, which would throw without it. A row
  // that lacks the chapter type gives 0 too, by way of get().
  if (!GameData::global_params::table->ContainsKey(kTickets)) return 0;
  return pairs(kTickets)->entries.get(GameData::instance_helper::GetChapterType(inst_id));
}
int32_t GlobalParams::GetIndexByInstanceID(int32_t instanceId) {
  SCRIPTED_STATIC(GlobalParams, GetIndexByInstanceID, instanceId);
  // Compared as text, so a piece written "0205" does not match instance 205.
  return indexOf(toText(instanceId), split(param(475), ","));
}

// Reads no cell. A null source gives null, an empty one an empty list, and a bad item throws
// before a partly filled list can get out.
Ref<List<float>> GlobalParams::ParseListFloat(const Ref<List<std::string>>& source) {
  SCRIPTED_STATIC(GlobalParams, ParseListFloat, source);
  if (!source) return nullptr;
  auto list = make<List<float>>();
  for (const std::string& item : *source) list->items.push_back(parse<float>(item));
  return list;
}

Ref<List<int32_t>> GlobalParams::GetRecommentAttri(int32_t heroId) {
  SCRIPTED_STATIC(GlobalParams, GetRecommentAttri, heroId);
  // The whole cell is parsed for each call and nothing is kept, so repeated calls cost a full
  // reading. With "1:2,3;4:5" hero 4 gets the list 5.
  return TessikStringUtils::Convert2OneToMany(param(193))->entries[heroId];
}

// The cell nests three separators: "1:a,b;2:c" gives a and b for type 1 and c for type 2. The
// first entry with the type wins.
Ref<List<std::string>> GlobalParams::GetMallsSubTypeImage(int32_t mallSubType) {
  SCRIPTED_STATIC(GlobalParams, GetMallsSubTypeImage, mallSubType);
  for (const std::string& entry : split(param(1054), ";")) {
    auto halves = split(entry, ":");
    // The size is tested before the parsing, so an entry without a colon, such as the empty piece
    // after a closing semicolon, is passed over instead of reaching parse().
    if (halves.size() > 1 && parse<int32_t>(halves[0]) == mallSubType)
      return make<List<std::string>>(split(halves[1], ","));
  }
  return nullptr;
}
