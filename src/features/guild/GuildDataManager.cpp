/*
 * Keeps the guild's paged lists and skills up to date from the server's answers, and ties the red
 * dots to the resulting state. On creation the object subscribes to the player's properties, the
 * bag and the depot's batch events, and the handlers then change its fields. Pages are merged into
 * lists that stay the same objects, so holders of a list see the new content. The notices at the
 * end read flags of the current player's data object through small shared conditions.
 */
#include "features/guild/GuildDataManager.h"

#include "events/BagEvents.h"
#include "features/functions/kinds.h"
#include "features/guild/RedEnvelopeData.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::alliance_spell_helper;
using Self = GuildDataManager;

DESCRIBE(GuildDataManager)

void GuildDataManager::made() {
  // Without a player only the property watches are left out; the event listeners below are still
  // set up.
  if (const auto player = PlayerAvatar::Player()) {
    whileInWorld_.watch(*player, "alliance_state", bind(this, &Self::OnAllianceStateChanged));
    whileInWorld_.watch(*player, "level", bind(this, &Self::UpdateUpgradeSpellTips));
    whileInWorld_.watch(*player, "alliance_contribution", bind(this, &Self::UpdateUpgradeSpellTips));
    whileInWorld_.watch(*player, "alliance_salary", bind(this, &Self::OnAllianceSalaryChanged));
  }
  whileInWorld_.listen(BagEvents::Init, bind(this, &Self::onBagChanged));
  // The event carries a second argument that onBagChanged does not take, hence the lambda. It
  // holds a handle and checks it, because the event may come when this object is gone.
  whileInWorld_.listen(BagEvents::Update, [self = Handle<Self>(this)](int32_t bagType, uint32_t) {
    if (self) self->onBagChanged(bagType);
  });
  whileInWorld_.listen(GuildEvents::SELECTED_BATCH_ITEM, bind(this, &Self::selectBatchItem));
  whileInWorld_.listen(GuildEvents::DESELECTED_BATCH_ITEM, bind(this, &Self::deselectBatchItem));
  whileInWorld_.listen(GuildEvents::CLICK_BATCH_PROCESS_BTN, bind(this, &Self::beginClearing));
  whileInWorld_.listen(GuildEvents::CLICK_CANCEL_BATCH_PROCESS_BTN, bind(this, &Self::endClearing));
}

// ---- Lists that come in pages

int32_t GuildDataManager::perPageNum() const {
  GETTER(perPageNum);
  constexpr int32_t kUsual = 20;
  const int32_t count = GameData::global_params_helper::GetAllianceShowPageCount();
  // A count below 1 would make each page start at 0 and replace nothing, so 20 stands in for it.
  return count < 1 ? kUsual : count;
}

// Puts one page, counted from 1, in its place in the list. With 20 a page and 40 records, page 2
// starts at 20, replaces records 20 to 39 and leaves page 1 alone.
template<class Record>
static void takePage(List<Record>& all, const std::vector<Record>& page, uint32_t index, int32_t perPage) {
  // Widened to 64 bits before multiplying, so a large index cannot overflow. Index 0 wraps round
  // here, but the check below leaves before the value is used.
  const uint64_t start = uint64_t(index - 1) * uint64_t(perPage);
  // The first page begins the list anew, which also drops later pages of an older answer.
  if (index == 1) all.items.clear();
  // A start equal to the size appends. With only 20 records held, page 3 would start at 40 and
  // leave a gap, so it is dropped.
  if (index == 0 || start > all.size()) return;
  const auto from = all.items.begin() + int64_t(start);
  // The last page may be short, so no more is erased than is there: from 30 records, page 2 takes
  // out 10.
  const auto after = all.items.erase(from, from + std::min<int64_t>(perPage, all.items.end() - from));
  all.items.insert(after, page.begin(), page.end());
}

void GuildDataManager::UpdateAllianceData(const Ref<PbAllianceRankList>& rankList) {
  SCRIPTED(UpdateAllianceData, rankList);
  takePage(*allianceData, rankList->alliances, rankList->page_index, perPageNum());
  // Comes after the merge, once the list holds the new guilds.
  CheckAllianceOnekeyApllyTips();
}

void GuildDataManager::UpdateAllianceMembers(const Ref<PbAllianceMembers>& members) {
  SCRIPTED(UpdateAllianceMembers, members);
  takePage(*membersData, members->members, members->page_index, perPageNum());
}

void GuildDataManager::UpdateAllianceMembersStatus(const Ref<PbAllianceMembers>& members) {
  SCRIPTED(UpdateAllianceMembersStatus, members);
  for (const auto& changed : members->members) {
    const auto known = std::ranges::find(membersData->items, changed->member_dbid,
                                         [](const auto& member) { return member->member_dbid; });
    // Only the post is copied, into the record that the list already holds. Members whose page has
    // not been loaded are passed over.
    if (known != membersData->end()) (*known)->member_post = changed->member_post;
  }
}

void GuildDataManager::UpdateFightRankDatas(const Ref<PbFightRankDatas>& rankList) {
  SCRIPTED(UpdateFightRankDatas, rankList);
  takePage(*fightRankData, rankList->rank_datas, rankList->page_index, perPageNum());
  myFightPower = int32_t(rankList->self_fight);
  myFightRank = int32_t(rankList->self_rank);
  // The wide value is an optional extra of the message; the present value is handed in as the
  // fallback.
  myFightPower64 = rankList->extra("self_fight_64", myFightPower64);
}

int32_t GuildDataManager::guildNameMinLength() const {
  GETTER(guildNameMinLength);
  return GlobalParams::GetGuildNameMinLength();
}
int32_t GuildDataManager::guildNameMaxLength() const {
  GETTER(guildNameMaxLength);
  return GlobalParams::GetGuildNameMaxLength();
}

// Marks the record in place, so the list needs no new page from the server. A guild that is not in
// the list changes nothing.
void GuildDataManager::noteApplied(const Ref<PbAllianceApplyState>& state) {
  for (const auto& guild : *allianceData)
    if (guild->alliance_dbid == state->alliance_dbid) guild->applied_alliance = 1;
}

// ---- Skills

// Of each line the skill that he has learnt, else the first one.
void GuildDataManager::UpdateAllianceSpell(const Ref<PbAllianceSpells>& spells) {
  SCRIPTED(UpdateAllianceSpell, spells);
  learnSpellDict->entries.clear();
  for (const uint32_t id : spells->learn_spells) {
    const int32_t line = alliance_spell_helper::GetClassGroup(int32_t(id));
    if (line != 0 && !learnSpellDict->entries.has(line)) learnSpellDict->entries.set(line, int32_t(id));
  }
  learnSpellList->items.clear();
  const auto lines = alliance_spell_helper::GetAllianceSpellDict();
  // Walks all lines of the table, not just the learnt ones, so that skills not yet learnt get a
  // row too.
  for (const auto& [line, levels] : lines->entries) {
    const int32_t level = alliance_spell_helper::GetSpellLevel(learnSpellDict->entries.get(line));
    const auto learnt = learnSpellDict->entries.has(line) ? levels->entries.get(level) : nullptr;
    // A learnt level that the table lacks also falls back to the first entry, and a line without
    // levels gets no row.
    if (levels->entries.size() > 0) learnSpellList->add(learnt ? learnt : levels->entries.begin()->value);
  }
  // Stable, so lines of equal priority keep the order of the table.
  std::ranges::stable_sort(learnSpellList->items, {}, [](const auto& spell) { return spell->sort_priority(); });
  UpdateUpgradeSpellTips();
}

}  // namespace Modules::Data

// ---- red dots

static const GuildDataManager& guildData() { return *ofPlayer<GuildDataManager>(); }
// Shared by the boss's own dot, the activity dot and the guild dot, so a condition added here
// reaches all three.
static bool hasGuildBoss() { return guildData().isAllianceBossOpen || guildData().isExistGuildBossItem; }
static bool hasHegemony() { return guildData().isAllianceHegemonyOpen || guildData().isShowHegemonyRewardNotDisTips; }
static bool hasGuildActivity() {
  return hasGuildBoss() || guildData().isAllianceDinnerOpen || guildData().isAllianceDefendOpen || hasHegemony();
}
// Feeds both the info dot and the guild dot above it.
static bool hasGuildNews() {
  return guildData().isCanGetSalary || guildData().isNewApplyMsg || guildData().showRankMsg ||
         ofPlayer<RedEnvelopeData>()->hasSendOrGainRedEnvelope;
}

// Each notice pairs a function with the condition for its dot. A parent repeats the conditions of
// its children: an open dinner lights GuildEveningDinner, GuildActivity and Guild. A new child
// condition therefore has to reach its parents as well.
DATA_NOTICE(GuildActivity, GuildActivityFunction, hasGuildActivity())
DATA_NOTICE(GuildBoss, GuildBossFunction, hasGuildBoss())
DATA_NOTICE(GuildDefense, GuildDefenseFunction, ofPlayer<GuildDataManager>()->isAllianceDefendOpen)
DATA_NOTICE(GuildEveningDinner, GuildEveningDinnerFunction, ofPlayer<GuildDataManager>()->isAllianceDinnerOpen)
DATA_NOTICE(Guild, GuildFunction,
            guildData().isShowOnekeyApllyTips || guildData().isCanUpgradeSpell || hasGuildActivity() || hasGuildNews())
DATA_NOTICE(GuildHegemony, GuildHegemonyFunction, hasHegemony())
DATA_NOTICE(GuildInfo, GuildInfoFunction, hasGuildNews())
DATA_NOTICE(GuildSoul, GuildSoulFunction, ofPlayer<GuildDataManager>()->isCanUpgradeSpell)
