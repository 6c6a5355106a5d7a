/*
 * Answers the views' questions about ranks, territories and titles from what the guild's data
 * already holds, without sending requests. It also decides whether the guild's place among the
 * first three is worth a dot, puts titles on nodes, and shows members the news of the boss and the
 * defence. The ranks and the defence must have been stored by the handlers of the answers before
 * the methods here are called.
 */
#include "features/guild/GuildManager.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "features/daily/DailyForecastData.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/activity/daily_helper.h"
#include "tables/social/titleHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/people/TitleHolder.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {
using GameData::alliance_territory_helper;

bool GuildManager::isFightRankOpen() const {
  SCRIPTED(isFightRankOpen);
  return PlayerAvatar::Player()->alliance_rank_state == 0;
}

// Every day at a time that a parameter names, behind its colon, the ranks are settled.
static bool wasSettledSince(int64_t visit) {
  const Date last = TessikTimeUtil::ServerTimeStamp2UtcTime(visit),
             now = TessikTimeUtil::ServerTimeStamp2UtcTime(Global::serverTimeStampSecond());
  // A full day holds a settling at whatever time it is set, so the parameter needn't be read.
  if (now - last >= Duration::days(1)) return true;
  constexpr int32_t kDaysAndTime = int32_t(GlobalParamId::alliance_territory_activity_days_m);
  // The part behind the colon is hours times 100 plus minutes: 2030 becomes 20 hours and 30
  // minutes after midnight. A parameter without a colon has no such part to read.
  const auto time = parse<int32_t>(split(GameData::ParamCells::text(kDaysAndTime), ":").at(1));
  const Date settled = now.date() + Duration::hours(time / 100) + Duration::minutes(time % 100);
  return TessikTimeUtil::IsInTimeZone(settled, last, now);
}

bool GuildManager::CheckRankhadSum() {
  SCRIPTED(CheckRankhadSum);
  const auto data = guildData();
  const int32_t rank = GetMyAllianceFightRank();
  // The cheap tests go first, so the last visit is read, and perhaps written for the first time,
  // just for a guild in the first three places. Rank 0, which forgetGuild leaves behind, is
  // excluded by the lower bound.
  data->showRankMsg = isFightRankOpen() && rank >= 1 && rank <= 3 && wasSettledSince(data->lastTimeEnterRank());
  if (data->showRankMsg) EventDispatcher::TriggerEvent(GuildEvents::HAD_SUM);
  // Checked for either result, because the dot has to go out as well as light up. The event above
  // is fired just for true.
  GameData::Function::CheckNotice(FunctionIdEnum::GuildInfo);
  GameData::Function::CheckNotice(FunctionIdEnum::Guild);
  return data->showRankMsg;
}

int32_t GuildManager::lastTimeEnterRank() const {
  GETTER(lastTimeEnterRank);
  return guildData()->lastTimeEnterRank();
}
void GuildManager::lastTimeEnterRank(int32_t value) {
  SETTER(lastTimeEnterRank, value);
  guildData()->lastTimeEnterRank(value);
}

int32_t GuildManager::GetMyAllianceFightRank() const {
  SCRIPTED(GetMyAllianceFightRank);
  // The value of the last territory answer, or 0 once forgetGuild has run; nothing is asked for
  // here.
  return guildData()->myAllianceFightRank;
}
int32_t GuildManager::GetMyAllianceFightPower() const {
  SCRIPTED(GetMyAllianceFightPower);
  return guildData()->myAllianceFightPower;
}
int32_t GuildManager::GetMyFightRank() const {
  SCRIPTED(GetMyFightRank);
  return guildData()->myFightRank;
}
int32_t GuildManager::GetMyFightPower() const {
  SCRIPTED(GetMyFightPower);
  return guildData()->myFightPower;
}

// ---- The titles that a territory brings

int32_t GuildManager::GetTerritoryID() const {
  SCRIPTED(GetTerritoryID);
  const auto answer = guildData()->pbTerritoryDatas;
  // Without an answer yet the result is the same 0 as for a guild that holds nothing.
  if (!answer) return 0;
  // Compares with the player's present guild, so the territories kept by forgetGuild give the
  // right result after he joins another one.
  for (const auto& held : answer->territories)
    if (held->alliance_dbid == PlayerAvatar::Player()->alliance_id) return int32_t(held->territory_id);
  return 0;
}

std::string GuildManager::GetTitlePrefabName(int32_t territoryID, int32_t member_rank) const {
  SCRIPTED(GetTitlePrefabName, territoryID, member_rank);
  return alliance_territory_helper::GetTitlePrefabName(territoryID, member_rank);
}
std::string GuildManager::GetTitleName(int32_t territoryID, int32_t member_rank) const {
  SCRIPTED(GetTitleName, territoryID, member_rank);
  return alliance_territory_helper::GetTitleName(territoryID, member_rank);
}

void GuildManager::SetTitle(const std::string& fxPrefabName, eng::Node* tran) {
  SCRIPTED(SetTitle, fxPrefabName, tran);
  // The node's holder is reused if it has one, so repeated calls don't pile up holders. The node
  // must exist.
  tran->getOrAdd<TitleHolder>()->ShowEffect(fxPrefabName);
}

void GuildManager::SetPropagandaTitle(const std::vector<Handle<eng::Node>>& trans) {
  SCRIPTED(SetPropagandaTitle, trans);
  const auto territory = alliance_territory_helper::GetCfgData(1);
  if (!territory) return;
  const auto titles = territory->post_title();
  // Logged, but not a reason to stop: with 5 nodes and 3 titles the first 3 are filled and the
  // others stay as they are. Fewer nodes than titles is accepted silently.
  if (trans.size() > titles->size()) LoggerHelper::Error("宣传图的称号数量比配置中的称号数多");
  for (size_t i = 0; i < std::min(trans.size(), titles->size()); i++)
    if (const auto title = GameData::title_helper::GetConfig((*titles)[i])) SetTitle(title->fx_prefab(), &*trans[i]);
}

// ---- What all members are told

void GuildManager::ShowGuildBossMsg() {
  SCRIPTED(ShowGuildBossMsg);
  // The boss's row among the daily activities is found through a global parameter, and the panel
  // takes its content from that row.
  const auto activity = GameData::daily_helper::GetCfgData(GameData::global_params_helper::GetAllianceBossDailyId());
  ExtensionUtil::Show(PanelName::DailyForecast, make<DailyForecastWrapper>(DailyForecastType::Open, activity, 0, 0));
}

void GuildManager::ShowGuildDefenseMsg() {
  SCRIPTED(ShowGuildDefenseMsg);
  constexpr int32_t kTitle = 61, kCome = 54091, kGo = 54013;
  // Must already be stored; keep does so before it runs tellOfDefence.
  const auto fight = guildData()->pbAllianceDefendFight;
  // Whoever opened the fight himself needn't be called to it, and a broadcast of its end calls
  // nobody.
  if (fight->enter_state != 1 || fight->open_dbid == PlayerAvatar::Player()->dbid()) return;
  const auto go = [] { GameData::navigate(FunctionIdEnum::GuildDefense); };
  // The question may have to wait, so the function captures go by value and reads the fight anew
  // from the data. The message held in fight could be outdated by then, as each broadcast replaces
  // the stored one.
  callToDefence_.ask(PanelName::MessageBox, [this, go] {
    const bool isOver = guildData()->pbAllianceDefendFight->enter_state != 1;  // by the time he is free
    if (!isOver) tell({.title = kTitle, .text = kCome, .sure = kGo, .onSure = go});
  });
}

}  // namespace Modules::Mgr
