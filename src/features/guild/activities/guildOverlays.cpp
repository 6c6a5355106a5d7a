/*
 * Fills the overlays of the guild's fights and of the dinner, and the list of rewards by rank. The
 * overlays keep no results themselves: on each event they read GuildManager's data or CopyData
 * again, and RefreshInfo draws all parts at once. FightOverlay has the common ranking, drawn from
 * damage, while the hegemony puts scores in its place. The reward panel chooses a table by the
 * present scene, and its items can draw a row of either table.
 */
#include "features/guild/activities/guildOverlays.h"

#include "core/time/TessikTimeUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/social/rankHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/ParamCells.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleGuild {
using GameData::global_params_helper;
using GameData::instance_helper;

DESCRIBE(FightOverlay, GuildBossBattleMainPanel, GuildDefenseBattlePanel, GuildHegemonyBattlePanel,
         GuildEveningDinnerBattlePanel, GuildBossRankRewardItem, GuildBossRankRewardPanel)

static GuildDataManager& ranks() { return *GuildManager::Instance()->guildData(); }

// ---- Fights

void FightOverlay::ShowCheckRankList() {
  SCRIPTED(ShowCheckRankList);
  ExtensionUtil::Show(PanelName::GuildBossRankReward);
}

// The boss and the defence share these two values, although each overlay listens to events of its
// own.
void FightOverlay::RefreshMyRankInfo() {
  SCRIPTED(RefreshMyRankInfo);
  ownRow_.showOwn(ranks().myRank(), ranks().myDamage());
}

void FightOverlay::RefreshTopRankInfo() {
  SCRIPTED(RefreshTopRankInfo);
  // The member pointer names the figure to show beside each of the first; the hegemony passes
  // score in its place.
  showFirst(ranks().topBossRankInfo(), &PbGBossRankInfo::damage);
}

void GuildBossBattleMainPanel::OnEnable() {
  // The own row and the first ones have separate events, so a change in one does not redraw the
  // other.
  listen(GuildEvents::GUILD_BOSS_REFRESH_MY_RANK_INFO, &GuildBossBattleMainPanel::RefreshMyRankInfo);
  listen(GuildEvents::GUILD_BOSS_REFRESH_TOP_RANK_INFO, &GuildBossBattleMainPanel::RefreshTopRankInfo);
}

void GuildBossBattleMainPanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  RefreshMyRankInfo();
  RefreshTopRankInfo();
}

void GuildDefenseBattlePanel::OnEnable() {
  listen(GuildEvents::GUILD_DEFENSE_REFRESH_MY_RANK_INFO, &GuildDefenseBattlePanel::RefreshMyRankInfo);
  listen(GuildEvents::GUILD_DEFENSE_REFRESH_TOP_RANK_INFO, &GuildDefenseBattlePanel::RefreshTopRankInfo);
  // The wave is kept in CopyData and not with the ranks, so its change comes as a CopyEvents
  // event.
  listen(CopyEvents::REFRESH_WEAVES, &GuildDefenseBattlePanel::RefreshWeaves);
}

void GuildDefenseBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  name_->text(instance_helper::GetInstanceName2(instanceId()));
  RefreshMyRankInfo();
  RefreshTopRankInfo();
  RefreshWeaves();
}

void GuildDefenseBattlePanel::RefreshWeaves() {
  SCRIPTED(RefreshWeaves);
  constexpr int32_t kWaveText = 54094;
  wave_->text(ExtensionUtil::ToLanguage(kWaveText, ofPlayer<CopyData>()->current_weave()));
}

void GuildHegemonyBattlePanel::OnEnable() {
  listen(GuildEvents::ALLIANCE_BATTLE_REFRESH_MY_RANK_INFO, &GuildHegemonyBattlePanel::RefreshMyRankInfo);
  listen(GuildEvents::ALLIANCE_BATTLE_REFRESH_TOP_RANK_INFO, &GuildHegemonyBattlePanel::RefreshTopRankInfo);
}

void GuildHegemonyBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kNeeded = 54132, kTopFloor = 54175;
  name_->text(instance_helper::GetInstanceName2(instanceId()));
  const int32_t needed = instance_helper::GetEndValue(instanceId());
  // An end value of 0 means that no floor follows, and the text then has no number. With 500 the
  // player reads that 500 are needed.
  nextFloor_->text(needed ? ExtensionUtil::ToLanguage(kNeeded, needed) : ExtensionUtil::ToLanguage(kTopFloor));
  RefreshMyRankInfo();
  RefreshTopRankInfo();
}

// Differs from the version in FightOverlay: the player's score has a label of its own, and the own
// row shows the rank and score of his guild.
void GuildHegemonyBattlePanel::RefreshMyRankInfo() {
  SCRIPTED(RefreshMyRankInfo);
  ownScore_->text(ExtensionUtil::ToShort(ranks().myScore()));
  ownRow_.showOwn(ranks().myAllianceRank(), ranks().myAllianceScore());
}

void GuildHegemonyBattlePanel::RefreshTopRankInfo() {
  SCRIPTED(RefreshTopRankInfo);
  showFirst(ranks().topAllianceBattleInfo(), &PbHegemonyRankInfo::score);
}

// ---- The dinner

void GuildEveningDinnerBattlePanel::OnEnable() {
  listen(GuildEvents::GUILD_EVENING_DINNER_REFRESH_FUDAI_NUM, &GuildEveningDinnerBattlePanel::RefreshFuDaiNum);
}

void GuildEveningDinnerBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  // One overlay serves the dinners at noon and in the evening; the scene decides whose row gives
  // the end.
  const bool isNoon = GameSceneManager::GetInstance()->IsInNoonDinner();
  const auto dinner = GameData::daily_helper::GetCfgData(isNoon ? global_params_helper::GetNoonDinnerDaulyId()
                                                                : global_params_helper::GetGuildEveningDinnerDailyId());
  RefreshFuDaiNum();
  // Without a row the end is 0, a time long past, so no countdown starts.
  const int64_t end = dinner ? GameData::daily_helper::GetEndTimeStamp(dinner) : 0;
  // Stopping also ends a countdown left by an earlier refresh. The bags are drawn before this
  // return, so their numbers appear even when the time is up.
  if (secondsUntil(end) < 0) return untilEnd_.stop();
  untilEnd_.startUntil(end, [this](int32_t seconds) { timeLeft_->text(GetTimeDesc(seconds)); }, {});
}

std::string GuildEveningDinnerBattlePanel::GetTimeDesc(int64_t leaveSecond) const {
  SCRIPTED(GetTimeDesc, leaveSecond);
  constexpr int32_t kTimeLeftText = 54063;
  // Keeps a late tick from showing negative time: -3 becomes 0 minutes and 0 seconds, while 125
  // gives 2 and 5.
  const int64_t left = std::max<int64_t>(leaveSecond, 0);
  return ExtensionUtil::ToLanguage(kTimeLeftText, left / 60, left % 60);
}

void GuildEveningDinnerBattlePanel::RefreshFuDaiNum() {
  SCRIPTED(RefreshFuDaiNum);
  constexpr int32_t kBagsText = 54065, kSuperBagsText = 54067;
  const auto found = ofPlayer<CopyData>();
  // Has to run before the texts, which read both maxima.
  found->SetFuDaiMaxNum();
  bags_->text(ExtensionUtil::ToLanguage(kBagsText, found->normal_fudai_num, found->normal_fudai_max_num));
  superBags_->text(ExtensionUtil::ToLanguage(kSuperBagsText, found->super_fudai_num, found->super_fudai_max_num));
}

// ---- The rewards

static std::string rankText(int32_t rank) {
  constexpr int32_t kPlaceText = 54027;
  return ExtensionUtil::ToLanguage(kPlaceText, rank);
}

void GuildBossRankRewardItem::Refresh() {
  constexpr int32_t kPlacesText = 54028;
  // A row of this table names one place, a row of the other a range of scores or places. This
  // branch does not return: the second cast then finds nothing and the method ends there.
  if (const auto byRank = cast<GameData::pvp_rank_reward>(Data().object()))
    show(rankText(byRank->ranking()), byRank->reward());
  const auto byScore = cast<GameData::pvp_score_reward>(Data().object());
  if (!byScore) return;
  const auto ranks = byScore->score_rank();
  // One number is a single place, two are a range: {1} reads as place 1, {2, 3} as places 2 to 3,
  // and {4, 4} as place 4 again. A list of any other length gives 0 for both ends.
  const int32_t from = ranks->size() == 1 || ranks->size() == 2 ? (*ranks)[0] : 0;
  const int32_t to = ranks->size() == 2 ? (*ranks)[1] : from;
  show(from == to ? rankText(from) : ExtensionUtil::ToLanguage(kPlacesText, from, to), byScore->reward());
}

void GuildBossRankRewardItem::show(const std::string& rank, int32_t reward) {
  rank_->text(rank);
  const auto drawn = make<ById<int32_t>>();
  // The reward is looked up for the player's vocation, so the same row can show different items to
  // different players.
  GameData::item_reward_helper::GetItemRewards(reward, PlayerAvatar::Player()->vocation, drawn, nullptr);
  const auto stacks = GameData::item_reward_helper::stacksOf(*drawn);
  // Goes through the cells and not the stacks, because a cell left over from an earlier row has to
  // be hidden. With 2 stacks the first two cells are filled and the others vanish; stacks beyond
  // the last cell are not shown.
  for (size_t i = 0; i < std::size(cells_); i++) {
    cells_[i].show(i < stacks->size());
    if (i < stacks->size()) cells_[i]->SetItemDataWithBaseItemInfo((*stacks)[i]);
  }
}

void GuildBossRankRewardPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Done on each show, since the table depends on the scene the player is in by then.
  RefreshData();
  BasePanel::OnShow(data);
}

void GuildBossRankRewardPanel::RefreshData() {
  SCRIPTED(RefreshData);
  // This is the key under which ParamCells holds the number; the value found there is what goes to
  // the helper.
  constexpr int32_t kHegemonyInstance = 1158;
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  ranks_->SetColumns(1);
  ranks_->SetGap(10, 0);
  // In the hegemony the list does not follow the instance the player is in, but the one from the
  // parameters. In other scenes the current instance decides. Both lists use the same item class,
  // so GuildBossRankRewardItem has to know both kinds of row.
  if (scenes.IsInGuildHegemony())
    ranks_->Fill<GuildBossRankRewardItem>(
        GameData::pvp_rank_reward_helper::GetScoreRewardList(GameData::ParamCells::number(kHegemonyInstance)));
  else
    ranks_->Fill<GuildBossRankRewardItem>(
        GameData::pvp_score_reward_helper::GetScoreRewardList(scenes.curInstanceID()));
}

}  // namespace ModuleGuild
