/*
 * Answers what each VIP level grants, which experience it spans and which lines its page shows.
 * GetVipConfig picks the row of a right, GetVipRight turns its columns into texts by level, and
 * small readers make numbers of them. What is derived from the season's rows is kept in static
 * fields, and each access to these first checks whether the season state has changed since the
 * last one.
 */
#include "tables/shop/vipHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "engine/Engine.h"
#include "tables/instance/ChapterType.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(VipExpRange, vip_sys_helper, vip_content_helper, vip_card_helper)

namespace {
// Has the player switched to his other character since this helper last asked?
template<class Helper> bool hasSeasonChangedFor() {
  // Being local to the template, this type is a different one for each Helper, so each has its own
  // flag and one helper's question doesn't use up the other's answer.
  struct Last {
    bool isInSeason = false;
  };
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  // Asking also stores the new state, so a change is reported once and the caller must drop all it
  // keeps at that moment.
  return std::exchange(eng::single<Last>().isInSeason, isInSeason) != isInSeason;
}

// An absent right becomes an empty map in GetVipRight, so it reads as an empty text like an
// unknown level.
std::string textAt(const Ref<vip_sys>& right, int32_t level) {
  return vip_sys_helper::GetVipRight(right)->entries.get(level);
}
int32_t numberAt(const Ref<vip_sys>& right, int32_t level) {
  const std::string text = textAt(right, level);
  return text.empty() ? 0 : parse<int32_t>(text);
}
int32_t numberOfRight(int32_t right, int32_t level) { return numberAt(vip_sys_helper::GetVipConfig(right), level); }
}  // namespace

// ---- rights

Ref<vip_sys> vip_sys_helper::GetVipConfig(int32_t id) {
  SCRIPTED_STATIC(vip_sys_helper, GetVipConfig, id);
  constexpr int32_t kSeasonRows = 10000;
  // In a season, right 115 is first sought as row 10115 and falls back to row 115. Ids from 10000
  // on are not shifted again.
  const auto season =
      id < kSeasonRows && GameOfTheSeasonManager::IsInSeason() ? vip_sys::table[id + kSeasonRows] : nullptr;
  return season ? season : vip_sys::table[id];
}

vip_sys_helper::Texts vip_sys_helper::GetVipRight(const Ref<vip_sys>& config) {
  SCRIPTED_STATIC(vip_sys_helper, GetVipRight, config);
  if (!config) return make<ById<std::string>>();
  // The key is the row's own id. A season row has another id than the usual one, so both can be
  // kept side by side and needn't be forgotten when the season state changes.
  return kept(VipRights, config->id(), [&row = *config] {
    const auto texts = make<ById<std::string>>();
    // The size before each add serves as the level, so the columns must stay in this order: vip_0
    // gets 0 and vip_12 gets 12.
    for (const std::string& text :
         {row.vip_0(), row.vip_1(), row.vip_2(), row.vip_3(), row.vip_4(), row.vip_5(), row.vip_6(), row.vip_7(),
          row.vip_8(), row.vip_9(), row.vip_10(), row.vip_11(), row.vip_12()})
      texts->entries.add(int32_t(texts->size()), text);
    return texts;
  });
}

Text vip_sys_helper::GetVipValue(int32_t id, int32_t vipLevel) {
  SCRIPTED_STATIC(vip_sys_helper, GetVipValue, id, vipLevel);
  const auto texts = GetVipRight(GetVipConfig(id));
  // Checking for the level first tells an unknown one, which gives none, from a known one.
  return texts->entries.has(vipLevel) ? Text(texts->entries[vipLevel]) : Text();
}

// These two rows are read straight from the table and not through GetVipConfig, so no season row
// takes their place.
static constexpr int32_t kMarketPassword = 2, kMarketTax = 3;

// In these four, id is the VIP level asked for; the row is fixed by the constant.
BY_ID(vip_sys_helper, GetMarketTaxRate, numberAt(vip_sys::table[kMarketTax], id))
BY_ID(vip_sys_helper, GetPetEquipmentDevourAddExpByVipLevel, numberOfRight(vip_sys_enum::pet_devour_exp_add_rate_i, id))
BY_ID(vip_sys_helper, GetOfflineMsgLimitByVipLevel, numberOfRight(vip_sys_enum::friend_offline_msg_limit_i, id))
BY_ID(vip_sys_helper, GetAddRateByVipLevel, numberOfRight(vip_sys_enum::carpenter_add_rate_i, id))

int32_t vip_sys_helper::GetMarketCanUsePasswordMinLevel() {
  SCRIPTED_STATIC(vip_sys_helper, GetMarketCanUsePasswordMinLevel);
  // Stops at the first level with a text, whatever it says. Level 12 ends the loop before its text
  // is read.
  int32_t level = 0;
  while (level < kHighestLevel && textAt(vip_sys::table[kMarketPassword], level).empty()) level++;
  return level;
}

int32_t vip_sys_helper::GetInstanceAddNum(int32_t vipLevel, int32_t type) {
  SCRIPTED_STATIC(vip_sys_helper, GetInstanceAddNum, vipLevel, type);
  switch (type) {
    case ChapterType::PersonalBoss: return numberOfRight(vip_sys_enum::personal_add_num_i, vipLevel);
    case ChapterType::GhostdomForbidField: return numberOfRight(vip_sys_enum::ghostdom_add_num_i, vipLevel);
    case ChapterType::AncientForbidField: return numberOfRight(vip_sys_enum::ancient_add_num_i, vipLevel);
    default: return 0;
  }
}

int32_t vip_sys_helper::GetPrayTimesLimitByVipLevel(int32_t vipLevel, int32_t prayType) {
  SCRIPTED_STATIC(vip_sys_helper, GetPrayTimesLimitByVipLevel, vipLevel, prayType);
  // One text holds the limits of several kinds of prayer; a kind it doesn't list gives 0.
  const std::string limits = textAt(GetVipConfig(vip_sys_enum::vip_bless_times_i), vipLevel);
  return limits.empty() ? 0 : TessikStringUtils::Convert2Dic(limits)->entries.get(prayType);
}

// ---- what is kept for one character

void vip_sys_helper::forgetOtherSeason() {
  // Everything kept below comes from rows that a season may replace. Null and 0 mean that the
  // value must be worked out again.
  if (!hasSeasonChangedFor<vip_sys_helper>()) return;
  _vipLevelExpList = nullptr;
  _lowestVipLevelSendOfflineMsg = 0;
  _lowestVipLevelSendAllianceRedEnvelope = 0;
}

int32_t vip_sys_helper::lowestLevelWith(int32_t right, int32_t& known) {
  // This must come before known is read, because known refers to one of the fields that it resets.
  forgetOtherSeason();
  if (known != 0) return known;
  for (int32_t level = 0; level <= kHighestLevel; level++) {
    // Levels without the right have an empty text or a number not above 0. Texts of "", "0" and
    // "5" for levels 0 to 2 give level 2. An answer of 0 looks like an unset field, so it is
    // searched for anew at each call.
    if (numberOfRight(right, level) <= 0) continue;
    known = level;
    break;
  }
  return known;
}
int32_t vip_sys_helper::GetLowestVipLevelSendOfflineMsg() {
  SCRIPTED_STATIC(vip_sys_helper, GetLowestVipLevelSendOfflineMsg);
  return lowestLevelWith(vip_sys_enum::friend_offline_msg_limit_i, _lowestVipLevelSendOfflineMsg);
}
int32_t vip_sys_helper::GetLowestVipLevelSendAllianceRedEnvelope() {
  SCRIPTED_STATIC(vip_sys_helper, GetLowestVipLevelSendAllianceRedEnvelope);
  return lowestLevelWith(vip_sys_enum::alliance_vip_red_envelope_need_i, _lowestVipLevelSendAllianceRedEnvelope);
}

void vip_sys_helper::InitVipLevelExpList() {
  SCRIPTED_STATIC(vip_sys_helper, InitVipLevelExpList);
  forgetOtherSeason();
  // Filled apart and stored at the end, so a text that throws leaves the field as it was.
  const auto ranges = make<List<Ref<VipExpRange>>>();
  for (int32_t level = 0; level <= kHighestLevel; level++) {
    const std::string text = textAt(GetVipConfig(vip_sys_enum::accumulated_charge_i), level);
    // A level without a text still gets a range, 0 to 0, because the position in the list is the
    // level.
    const auto ends = TessikStringUtils::Convert2List(text.empty() ? "0,0" : text);
    ranges->items.push_back(make<VipExpRange>((*ends)[0], (*ends)[1]));
  }
  _vipLevelExpList = ranges;
}
// The list belongs to the static field, and a change of season replaces it, so use the reference
// at once and don't keep it.
const List<Ref<VipExpRange>>& vip_sys_helper::expRanges() {
  forgetOtherSeason();
  if (!_vipLevelExpList) InitVipLevelExpList();
  return *_vipLevelExpList;
}

int32_t vip_sys_helper::GetVipLevel(int32_t vipExp) {
  SCRIPTED_STATIC(vip_sys_helper, GetVipLevel, vipExp);
  const auto& ranges = expRanges();
  // With ranges 0 to 99 and 100 to 299, an experience of 100 gives level 1.
  for (size_t level = 0; level < ranges.size(); level++)
    if (ranges[level]->minimum <= vipExp && vipExp <= ranges[level]->maximum) return int32_t(level);
  return 0;
}
Ref<VipExpRange> vip_sys_helper::GetVipExpRange(int32_t vipLevel) {
  SCRIPTED_STATIC(vip_sys_helper, GetVipExpRange, vipLevel);
  // The bounds are checked before the list is indexed; any other level gets a new range of 0 to 0.
  return vipLevel >= 0 && vipLevel <= kHighestLevel ? expRanges()[vipLevel] : make<VipExpRange>(0, 0);
}

// ---- pages and cards

static std::string pageLineOf(const vip_content& row, int32_t level) {
  // With parameter 0 the line is the same for all its levels. Otherwise parameter is the id of a
  // right, whose text for the level is put into the line.
  if (row.parameter() == 0) return ExtensionUtil::ToLanguage(row.chinese());
  const auto texts = vip_sys_helper::GetVipRight(vip_sys_helper::GetVipConfig(row.parameter()));
  return ExtensionUtil::ToLanguage(row.chinese(), texts->entries[level]);
}

const Groups<std::string>& vip_content_helper::pages() {
  if (hasSeasonChangedFor<vip_content_helper>()) _vipContentDic = nullptr;
  if (_vipContentDic) return *_vipContentDic;
  const auto pages = make<Groups<std::string>>();
  vip_content::table.each([&](const Ref<vip_content>& row) {
    // A row that lists levels 1, 2 and 3 adds a line to three pages. All its lines are made before
    // the first is added, so a row that throws adds none.
    std::vector<std::pair<int32_t, std::string>> lines;
    for (int32_t level : *row->vip_level()) lines.emplace_back(level, pageLineOf(*row, level));
    for (const auto& [level, line] : lines) groupOf(*pages, level).push_back(line);
  });
  _vipContentDic = pages;
  return *_vipContentDic;
}

Ref<List<std::string>> vip_content_helper::GetSortedRightDescIdList(int32_t vipLevel) {
  SCRIPTED_STATIC(vip_content_helper, GetSortedRightDescIdList, vipLevel);
  // The lines keep the order in which the table gave its rows; nothing is sorted here.
  return orEmpty(pages().entries.get(vipLevel));
}
Ref<List<int32_t>> vip_content_helper::GetVipLevelList() {
  SCRIPTED_STATIC(vip_content_helper, GetVipLevelList);
  const auto levels = make<List<int32_t>>();
  for (const auto& [level, lines] : pages()) levels->items.push_back(level);
  // The order of the pages in their map is not relied upon.
  sortStable(levels->items);
  return levels;
}

RowList<vip_card> vip_card_helper::GetSortedVipCardList() {
  SCRIPTED_STATIC(vip_card_helper, GetSortedVipCardList);
  return vip_card::table.sortedBy(&vip_card::sort);
}

}  // namespace GameData
