/*
 * Fills the panel of one territory from the row given as data, the state in CrossManorData and a
 * later answer about the bosses. SetData clears the old bosses, asks for the new ones and writes
 * the rest at once; OnUpdateManorBossInfo then fills in the counts, the list and the drops. A
 * timer keeps the minutes until the settlement up to date. The enter button leads to the
 * territory's function and closes the panel.
 */
#include "features/territory/servers/CrossManorInfoPanel.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "events/CrossManorEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "features/territory/bosses/bossInfos.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/territoryRules.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/combat/monster_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleCrossManor {
using GameData::item_reward_helper;
using GameData::monster_helper;

DESCRIBE(CrossManorInfoPanel)

void CrossManorInfoPanel::OnCreate() {
  scrollSideways(*bossWindow_);
  // One row, so that the bosses run sideways like the window's scrolling.
  bossWindow_->ContentList()->SetRows(1);
  bossWindow_->ContentList()->SetGap(0, 3);
}

void CrossManorInfoPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Must come before SetData, which sends the request that this event answers.
  listen(BossEvent::BossEvent_UpdateCrossManorBossInfoByInstance, &CrossManorInfoPanel::OnUpdateManorBossInfo);
  SetData(data);
  BasePanel::OnShow(data);
}

void CrossManorInfoPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data of another type gives null here, and the rest is skipped. RefreshContent uses the row
  // without a test, so it may run only once a row is there.
  _cfgData = cast<GameData::cross_territory>(data.object());
  if (_cfgData) {
    // Otherwise the bosses of the territory seen before would stay under the new title until the
    // answer comes.
    forgetBosses();
    MissionManager::Instance()->RequestBossInfo(_cfgData->mission());
    RefreshContent();
  }
  BasePanel::SetData(data);
}

void CrossManorInfoPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kTitle = 57342, kNobody = 57343, kHolder = 57344;
  const auto state = ofPlayer<CrossManorData>();
  const auto holder = state->GetOccupyData(_cfgData->id());
  // The row holds the name as a text id, so it is looked up first and then put into the title.
  title_->text(ExtensionUtil::ToLanguage(kTitle, ExtensionUtil::ToLanguage(_cfgData->name())));
  holder_->text(holder ? ExtensionUtil::ToLanguage(kHolder, holder->serverName) : ExtensionUtil::ToLanguage(kNobody));
  showFights();
  showSettlement();
  // The button works only for a territory in the player's set of those he can enter.
  setUsable(*enter_, GameData::holds(state->myCanEnterTerSet->items, _cfgData->id()));
}

void CrossManorInfoPanel::showFights() {
  constexpr int32_t kServer = 57347, kScore = 57348;
  const auto servers = ofPlayer<CrossManorData>()->GetFightDataList(_cfgData->id());
  for (size_t i = 0; i < std::size(ranks_); i++) {
    // Rows without a server lose both labels, so nothing stays from a territory with more servers.
    const auto server = servers && i < servers->size() ? (*servers)[i] : nullptr;
    ranks_[i].server.show(bool(server));
    ranks_[i].score.show(bool(server));
    if (!server) continue;
    ranks_[i].server->text(ExtensionUtil::ToLanguage(kServer, server->serverName));
    ranks_[i].score->text(ExtensionUtil::ToLanguage(kScore, server->score));
  }
}

// ---- What the holder gets, and when

// The first time of the list that is still to come today, else the first one tomorrow.
static std::string minutesUntil(const Ref<List<int32_t>>& times) {
  if (!times || times->size() == 0) return "";
  const Date now = TessikTimeUtil::GetServerDateTime();
  // The times must rise through the day, since the first one later than now is taken. With 12:00
  // and 20:00, at 12:30 the first is past and the second gives 450 minutes. A time that is exactly
  // now counts as past.
  for (const int32_t time : *times)
    if (const Date moment = todayAt(time); moment > now) return toText(int32_t((moment - now).totalMinutes()));
  // All of today's times are over: at 21:00 the 12:00 of tomorrow gives 900 minutes.
  return toText(int32_t((todayAt((*times)[0]) + Duration::days(1) - now).totalMinutes()));
}

// By the world's level; each entry counts from its own level on, and the first one also below that.
static int32_t rewardAtLevel(const IntIntDictionary& rewards, int32_t level) {
  // With entries for levels 10 and 50, levels 5 and 30 both get the first reward and level 50 the
  // second. The last entry that fits wins, so the levels must rise. An empty table gives 0, which
  // means no reward.
  int32_t reward = rewards.values.empty() ? 0 : rewards.values.front();
  for (const auto& [from, one] : rewards)
    if (from <= level) reward = one;
  return reward;
}

void CrossManorInfoPanel::showMinutes() {
  constexpr int32_t kMinutes = 57350;
  const auto times = GameData::global_params_helper::GetCrossManorBossRewardTimeList();
  settlement_->text(ExtensionUtil::ToLanguage(kMinutes, minutesUntil(times)));
}

void CrossManorInfoPanel::showSettlement() {
  // Written at once, so that the text need not wait for the timer's first tick.
  showMinutes();
  startTimer(1000, 1000, &CrossManorInfoPanel::showMinutes);
  const int32_t reward = rewardAtLevel(*_cfgData->reward_dajust(), ofPlayer<CopyData>()->cross_world_level());
  reward_.show(reward != 0 ? item_reward_helper::ofPlayer(reward) : nullptr, PanelName::CrossManorBossOverview);
}

// ---- Its bosses

void CrossManorInfoPanel::forgetBosses() {
  for (const auto* count : {&lords_, &elites_, &guards_}) (*count)->text("");
  bossWindow_->ContentList()->RemoveAll();
  drops_.show(nullptr);
}

void CrossManorInfoPanel::OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info) {
  SCRIPTED(OnUpdateManorBossInfo, info);
  using territories::kElite, territories::kGuard, territories::kLord;
  constexpr int32_t kLords = 57353, kElites = 57354, kGuards = 57355;
  constexpr size_t kSeen = 8;
  // An answer for another mission is dropped, such as a late one for the territory seen before.
  if (!_cfgData || int32_t(info->mission_id) != _cfgData->mission()) return;
  auto bosses = info->all_boss;
  // The order of ids is the order of the list, and it also settles which lord gives the level
  // below.
  sortStable(bosses, [](const auto& a, const auto& b) { return a->boss_id < b->boss_id; });

  // The type is the index, so the array must reach up to kLord itself.
  int32_t there[kLord + 1]{}, lordLevel = 0;  // by the type of boss
  for (const auto& boss : bosses) {
    const int32_t type = territories::typeOfBoss(territories::bossesOfServers(), *boss);
    // The first lord by id sets the level, even while he waits to revive; without a lord it stays
    // 0.
    if (type == kLord && lordLevel == 0) lordLevel = int32_t(boss->boss_level);
    // Only bosses with no revive time are counted: of two guards with one waiting, the text says
    // 1. The range test keeps other types from writing outside the array.
    if (type >= kGuard && type <= kLord && boss->revive_time == 0) there[type]++;
  }
  lords_->text(ExtensionUtil::ToLanguage(kLords) + toText(there[kLord]));
  elites_->text(ExtensionUtil::ToLanguage(kElites) + toText(there[kElite]));
  guards_->text(ExtensionUtil::ToLanguage(kGuards) + toText(there[kGuard]));

  bossWindow_.show(!bosses.empty());
  bossWindow_->ContentList()->Fill<CrossManorBossItem>(bosses);

  const int32_t reward = monster_helper::GetMonsterValueRewardId(_cfgData->mission(), kLord, lordLevel);
  // The items go into a new list, because cutting it to eight must not shorten the list that the
  // helper gave.
  const auto drops = make<List<Ref<BaseItemInfo>>>();
  if (reward != 0) drops->items = item_reward_helper::ofPlayer(reward)->items;
  if (drops->size() > kSeen) drops->items.resize(kSeen);
  drops_.show(drops, PanelName::CrossManorBossOverview);
}

void CrossManorInfoPanel::OnClickEnterBtn() {
  SCRIPTED(OnClickEnterBtn);
  if (!_cfgData) return;
  // One function id serves both to open the place and to tell which entry to select.
  const int32_t function = ofPlayer<CrossManorData>()->GetFuncIdByTerId(_cfgData->id());
  GameData::navigate(function);
  EventDispatcher::TriggerEvent(CrossManorEvents::CROSS_MANOR_BOSS_SELECT_INDEX, function);
  ClosePanel();
}

}  // namespace ModuleCrossManor
