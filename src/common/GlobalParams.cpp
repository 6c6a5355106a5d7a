/*
 * Turns the numbered texts of GameData::ParamCells into numbers, lists and maps for the rest of
 * the game. The public getters are mostly stamped out by the two PARAM macros, and each one names
 * the parameter's id and the helper that takes its text apart. Plain numbers and single parts are
 * parsed again on every call. Lists and maps that go through once() are parsed on first use and
 * then kept in one shared Cache, so a later change of those texts isn't seen. The getters hand out
 * the kept Ref itself, so callers should treat what they receive as read-only.
 */
#include "common/GlobalParams.h"

#include "core/services.h"
#include "core/TessikStringUtils.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/system/ParamCells.h"

DESCRIBE(GlobalParams)

namespace {
using IntMap = Ref<Map<int32_t, int32_t>>;

struct Cache {
  // The key is the id alone, not the way of reading. An id must therefore be read with the same
  // function everywhere, or the first caller decides what the others get.
  OrderedMap<int32_t, IntMap> maps;  // by the id of the parameter
  Ref<List<float>> damageFactors;
  // Optional, so that a limit of 0 still counts as read.
  std::optional<int32_t> swallowLimit;
  Ref<List<std::string>> openTimes;
  Ref<List<int32_t>> vipCards;
};
Cache& cache() { return eng::single<Cache>(); }

constexpr auto param = &GameData::ParamCells::text;
template<class T = int32_t> T number(int32_t id) { return parse<T>(param(id)); }

// The vector's own [] doesn't check its index, so a text with too few parts is caught here.
std::string partOf(const std::vector<std::string>& parts, size_t i) {
  if (i >= parts.size()) throwIndexError(i, parts.size());
  return parts[i];
}
// Counts parts from 0: with the text "5,9", i = 1 gives 9. The separator is one char without a
// closing zero, which is why its length of 1 is passed along.
int32_t part(int32_t id, char separator, size_t i) {
  return parse<int32_t>(partOf(split(param(id), {&separator, 1}), i));
}
Ref<List<std::string>> parts(int32_t id, const char* separator) {
  return make<List<std::string>>(split(param(id), separator));
}

// "1,10,30": what is needed for the first, the second ...
IntMap levelsBySlot(const std::string& text) {
  auto levels = make<Map<int32_t, int32_t>>();
  auto list = TessikStringUtils::Convert2List(text);
  // The size is taken before the entry goes in, so keys start at 1: "1,10,30" becomes 1 to 1, 2 to
  // 10 and 3 to 30.
  for (int32_t level : *list) levels->entries.add(int32_t(levels->size()) + 1, level);
  return levels;
}
// Looks the map up by id and calls `read` only for an id not seen before. The text is read before
// anything is stored, so if reading throws, the id stays unknown and the next call tries again.
// The returned reference points into the cache.
const IntMap& once(int32_t id, IntMap (*read)(const std::string&)) {
  auto& maps = cache().maps;
  auto known = maps.tryGet(id);
  return known ? *known : maps.set(id, read(param(id)));
}
const IntMap& pairs(int32_t id) { return once(id, &TessikStringUtils::Convert2Dic); }

// Filled when everything in it was read.
template<class T, class Read> T& once(T& place, Read read) {
  // Works for a Ref and for an optional alike, since both test false until filled. An empty list
  // is still a list, so it isn't read a second time.
  if (!place) place = read();
  return place;
}
Ref<List<float>> damageFactors() {
  return once(cache().damageFactors, [] { return TessikStringUtils::Convert2ListFloat(param(7)); });
}
int32_t swallowLimit() {
  return *once(cache().swallowLimit, [] { return number(55); });
}
Ref<List<std::string>> openTimes() {
  return once(cache().openTimes, [] { return parts(1050, ","); });
}
Ref<List<int32_t>> vipCards() {
  return once(cache().vipCards, [] { return TessikStringUtils::Convert2List(param(1439)); });
}

// The position counts from 0: "12" in "10,11,12" gives 2. A text that isn't listed gives 0 too,
// the same answer as for the first entry. The comparison is by exact text, not by number.
int32_t indexOf(const std::string& text, const std::vector<std::string>& list) {
  auto found = std::find(list.begin(), list.end(), text);
  return found == list.end() ? 0 : int32_t(found - list.begin());
}
}  // namespace

// `value` is an expression placed in the body, so it runs at each call and not once at start-up.
// The macro is undefined after the list, because a second one with the same name follows for
// getters that take a key.
#define PARAM(type, name, value)         \
  type GlobalParams::name() {            \
    SCRIPTED_STATIC(GlobalParams, name); \
    return value;                        \
  }
// The last argument of part() picks the value inside the text. Ids 60, 61, 162, 174, 1072 and 1077
// each hold two values that neighbouring getters share, so changing the layout of one text affects
// both.
PARAM(int32_t, GetNewSlotOpenLevel, part(20, ',', 0))
PARAM(int32_t, GetChatContentLengthLimit, number(33))
PARAM(int32_t, GetTradeMarketMaxGrid, part(60, ',', 0))
PARAM(int32_t, GetTradeMarketFreeGrid, part(60, ',', 1))
PARAM(int32_t, GetTradeMarketExpandMoneyType, part(61, ':', 0))
PARAM(int32_t, GetTradeMarketExpandPrice, part(61, ':', 1))
PARAM(int32_t, GetFriendBlessingLimit, number(42))
PARAM(int32_t, GetFriendBlessedLimit, number(43))
PARAM(int32_t, GetFriendIntimateItemLimit, number(44))
PARAM(int32_t, GetIntimateLimit, number(67))
PARAM(int32_t, GetFriendLimit, number(68))
PARAM(int32_t, GetBuyOnceEnergyNum, number(106))
PARAM(uint64_t, GetInviteCd, number<uint64_t>(113))
PARAM(int32_t, GetChatMsgMaxCharCount, number(1042))
PARAM(int32_t, GetChatMsgNumLimit, number(1043))
PARAM(int32_t, GetChatWorldLevelLimit, number(1044))
PARAM(uint32_t, GetChatWorldCd, number<uint32_t>(1045))
PARAM(uint32_t, GetPasswordInputCd, number<uint32_t>(1221))
PARAM(int32_t, GetPrivateChatPlayerMaxCount, number(120))
PARAM(int32_t, GetChatNoticeTime, number(161))
PARAM(int32_t, GetSystemPushTimeInterval, part(162, ',', 0))
PARAM(int32_t, GetSystemPushLongTimeInterval, part(162, ',', 1))
PARAM(int32_t, GetSuitReplaceCostMoneyType, part(174, ',', 0))
PARAM(int32_t, GetSuitReplaceCost, part(174, ',', 1))
PARAM(int32_t, GetTeamTaskDayMaxReward, number(180))
PARAM(int32_t, GetDreamLandPushHintMaxLevel, number(207))
PARAM(int32_t, GetSkillOpenLevel, part(239, ',', 0))
PARAM(int32_t, GetWildOpenLevel, number(243))
PARAM(int32_t, GetGuildNameMinLength, part(1072, ',', 0))
PARAM(int32_t, GetGuildNameMaxLength, part(1072, ',', 1))
PARAM(int32_t, GetGuildManifestoMinLength, part(1077, ',', 0))
PARAM(int32_t, GetGuildManifestoMaxLength, part(1077, ',', 1))
PARAM(int32_t, GetRoleNameMaxLength, part(153, ',', 0))
PARAM(int32_t, GetRoleNameMinLength, part(152, ',', 0))
PARAM(int32_t, GetExploreTaskRefreshTime, number(400))
PARAM(int32_t, GetFinishExploreTaskCostPerHours, number(394))
PARAM(int32_t, GetRefreshExploreTaskCost, number(392))
PARAM(int32_t, GetExploreTaskOpenLevel, number(389))
PARAM(int32_t, GetMaxExploreHero, number(393))
PARAM(int32_t, GetExploreTaskFirstHeroAdditionRate, number(395))
PARAM(int32_t, GetExploreTaskHeroAdditionRate, number(396))
PARAM(int32_t, GetExploreTaskSkinAdditionRate, number(397))
PARAM(int32_t, GetRewardThumbNum, part(403, ':', 0))
PARAM(int32_t, GetTeamRefreshCount, number(473))
PARAM(int32_t, GetApplyTeamCd, number(474))
PARAM(int32_t, GetallianceTerritoryActivityDays, 7)
PARAM(Ref<List<std::string>>, GetSurvivalSoloInstanceOpenID, parts(464, ":"))
PARAM(Ref<List<std::string>>, GetSurvivalTeamInstanceOpenID, parts(465, ":"))
PARAM(Ref<List<float>>, DmgLevelFactors, damageFactors())
PARAM(int32_t, RuneAutoSwallowLevelLimit, swallowLimit())
PARAM(IntMap, ProficientLevelDict, once(75, &levelsBySlot))
PARAM(IntMap, GetGuildCreateCostDict, pairs(1071))
PARAM(IntMap, GetChangeGuildNameCostDict, pairs(460))
PARAM(Ref<List<std::string>>, GetActivityOpenTime, openTimes())
PARAM(Ref<List<int32_t>>, GetVipCardIdList, vipCards())
#undef PARAM

#define PARAM(name, key, value)               \
  int32_t GlobalParams::name(int32_t key) {   \
    SCRIPTED_STATIC(GlobalParams, name, key); \
    return value;                             \
  }
PARAM(GetRuneLocationCd, location, pairs(50)->entries[location])
PARAM(GetRuneLocationDailyTimes, location, pairs(51)->entries[location])
PARAM(GetRuneLocationIcon, location, pairs(52)->entries[location])
PARAM(GetLocationName, location, pairs(53)->entries[location])
PARAM(GetRuneLocationColor, location, pairs(54)->entries[location])
PARAM(GetSpellSlotOpenLevel, slotId, once(78, &levelsBySlot)->entries[slotId])
PARAM(GetProficientOpenLevel, proficientId, ProficientLevelDict()->entries[proficientId])
PARAM(GetExploreTaskNeedTime, type, pairs(391)->entries.get(type))
PARAM(GetBossItemId, inst_id, pairs(1578)->entries.get(core::services().chapterType(inst_id)))
PARAM(GetIndexByInstanceID, instanceId, indexOf(toText(instanceId), split(param(475), ",")))
#undef PARAM

Ref<List<float>> GlobalParams::ParseListFloat(const Ref<List<std::string>>& source) {
  SCRIPTED_STATIC(GlobalParams, ParseListFloat, source);
  // No list in gives no list out, while an empty list gives an empty one.
  if (!source) return nullptr;
  auto list = make<List<float>>();
  for (const std::string& item : *source) list->items.push_back(parse<float>(item));
  return list;
}

Ref<List<int32_t>> GlobalParams::GetRecommentAttri(int32_t heroId) {
  SCRIPTED_STATIC(GlobalParams, GetRecommentAttri, heroId);
  // Not kept in the cache: the whole text is parsed at each call, so avoid asking in a tight loop.
  return TessikStringUtils::Convert2OneToMany(param(193))->entries[heroId];
}

Ref<List<std::string>> GlobalParams::GetMallsSubTypeImage(int32_t mallSubType) {
  SCRIPTED_STATIC(GlobalParams, GetMallsSubTypeImage, mallSubType);
  // Entries are split by ";", the type from its images by ":", and the images by ",". With
  // "1:a,b;2:c", type 1 gives a and b, and type 2 gives c. The first matching entry wins.
  for (const std::string& entry : split(param(1054), ";")) {
    auto halves = split(entry, ":");
    // The size is tested first, so an entry without ":" is passed over before its number is parsed
    // or its second half is touched.
    if (halves.size() > 1 && parse<int32_t>(halves[0]) == mallSubType)
      return make<List<std::string>>(split(halves[1], ","));
  }
  // Callers must expect null for a type that has no entry.
  return nullptr;
}
