/*
 * Works out the flags behind the red dots of the guild's functions from the player's state, the
 * bag and the server's answers, then has Function::checkNotices look again at the dots concerned.
 * A change of the player's guild state takes the widest path: what belonged to a guild he left is
 * dropped, what the client knows is worked out anew, and a member asks the server for the rest,
 * which comes back through the Update methods. The guild's chat notice and the time of his last
 * look at the ranking are handled here too.
 */
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/public_config.h"
#include "engine/system/preferences.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/guild/GuildDataManager.h"
#include "features/guild/GuildManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/richtext/HtmlHelper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/PlayerAvatar.h"

// The red dots of the guild's functions, and the notice in its chat.
namespace Modules::Data {
using GameData::Function;
using Id = FunctionIdEnum;

// The flag is cleared before the function is looked up, so it stays false while the skills are
// closed. Otherwise one skill that can be upgraded is enough, and an empty list gives false.
void GuildDataManager::UpdateUpgradeSpellTips() {
  SCRIPTED(UpdateUpgradeSpellTips);
  isCanUpgradeSpell = false;
  const int32_t skills = GameOfTheSeasonManager::IsInSeason() ? Id::SeasonLegionSoul : Id::GuildSoul;
  if (!GameData::isOpen(skills)) return;
  isCanUpgradeSpell = std::ranges::any_of(*learnSpellList, &GameData::alliance_spell_helper::CanUpgrade);
  Function::checkNotices({Id::Guild, Id::GuildSoul, Id::SeasonLegion, Id::SeasonLegionSoul});
}

void GuildDataManager::CheckAllianceOnekeyApllyTips() {
  SCRIPTED(CheckAllianceOnekeyApllyTips);
  // Asks for state 0 itself, not just for a state other than 1, and for at least one guild in the
  // list.
  isShowOnekeyApllyTips =
      PlayerAvatar::Player()->alliance_state == 0 && allianceData->size() > 0 && !isClickOnekeyApplyTips;
  Function::checkNotices({Id::Guild});
}

void GuildDataManager::OnAllianceSalaryChanged() {
  SCRIPTED(OnAllianceSalaryChanged);
  const auto player = PlayerAvatar::Player();
  // A salary of 0 is one still to be drawn. Without a guild the flag falls by itself, so
  // forgetGuild needn't clear it.
  isCanGetSalary = player->alliance_state == 1 && player->alliance_salary == 0;
  Function::checkNotices({Id::Guild, Id::GuildInfo});
}

void GuildDataManager::OnAllianceStateChanged() {
  SCRIPTED(OnAllianceStateChanged);
  const bool isMember = PlayerAvatar::Player()->alliance_state == 1;
  // Clearing goes before the checks, and the requests come last, so that the flags set by later
  // answers aren't wiped again.
  if (!isMember) forgetGuild();
  CheckAllianceOnekeyApllyTips();
  OnAllianceSalaryChanged();
  CheckExistGuildBossItem();
  if (!isMember) return;
  GuildManager& guilds = *GuildManager::Instance();
  guilds.AllianceApplyersReq();
  guilds.AllianceDefendFightReq();
  guilds.AllianceSpellListReq();
}

// Nothing of a guild that he has left lights a dot, keeps one of the next guild dark, or passes for that one's rank.
void GuildDataManager::forgetGuild() {
  isNewApplyMsg = isCanUpgradeSpell = showRankMsg = isShowHegemonyRewardNotDisTips = false;
  isAllianceBossOpen = isAllianceDinnerOpen = isAllianceDefendOpen = isAllianceHegemonyOpen = false;
  // Without this, a fight already open in the next guild would equal the remembered true, and
  // isNews would pass it over.
  sawBossOpen_ = sawDefendOpen_ = false;
  learnSpellList->items.clear();
  myFightRank = myAllianceFightRank = myAllianceFightPower = 0;
  // A fresh message takes the place of the old one, so fight force and rank are back at their
  // defaults, while told keeps the old one alive until its territories are copied. GetTerritoryID
  // goes on reading them.
  if (const auto told = pbTerritoryDatas) {  // who holds which is still true, the might of his guild is not
    pbTerritoryDatas = make<PbTerritoryDatas>();
    pbTerritoryDatas->territories = told->territories;
  }
  Function::checkNotices({Id::Guild, Id::GuildInfo, Id::GuildSoul, Id::GuildActivity, Id::GuildBoss,
                          Id::GuildEveningDinner, Id::GuildDefense, Id::GuildHegemony, Id::SeasonLegion,
                          Id::SeasonLegionSoul});
}

void GuildDataManager::onBagChanged(int32_t bagType) {
  if (bagType == BagType::ItemBag) CheckExistGuildBossItem();
}

int32_t GuildDataManager::guildBossItemId() const {
  GETTER(guildBossItemId);
  return GameData::global_params_helper::GetAllianceBossItemId();
}

void GuildDataManager::CheckExistGuildBossItem() {
  SCRIPTED(CheckExistGuildBossItem);
  isExistGuildBossItem = PlayerAvatar::Player()->alliance_state == 1 && itemRules::heldByPlayer(guildBossItemId()) > 0;
  Function::checkNotices({Id::Guild, Id::GuildActivity, Id::GuildBoss});
}

void GuildDataManager::UpdateNewMsgState(const Ref<PbAllianceApplyerList>& applyerList) {
  SCRIPTED(UpdateNewMsgState, applyerList);
  // An empty list puts the flag out whatever his post; otherwise the post must have the right to
  // decide on applicants.
  isNewApplyMsg = !applyerList->applyers.empty() &&
                  GameData::alliance_position_helper::HasRights(PlayerAvatar::Player()->alliance_post,
                                                                public_config::ALLIANCE_RIGHT_SET_APPLY);
  Function::checkNotices({Id::Guild, Id::GuildInfo});
}

// News only for those who haven't opened the fight themselves.
template<class Fight> static bool isNews(const Ref<Fight>& fight, bool& wasSeenOpen) {
  const bool isOpen = fight->enter_state == 1;
  // With false remembered, another member's opening is news and stores true; the same answer again
  // is not; the closing is news once more and stores false. His own opening isn't stored, so the
  // closing after it still equals false and stays silent.
  if (isOpen == wasSeenOpen || fight->open_dbid == PlayerAvatar::Player()->dbid()) return false;
  wasSeenOpen = isOpen;
  return true;
}

void GuildDataManager::UpdateAllianceBossStatus(const Ref<PbAllianceBoss>& allianceBoss) {
  SCRIPTED(UpdateAllianceBossStatus, allianceBoss);
  // Without news the flag keeps its value, so one that has been put out isn't lit again by a
  // repeated answer.
  if (!isNews(allianceBoss, sawBossOpen_)) return;
  isAllianceBossOpen = sawBossOpen_;
  Function::checkNotices({Id::Guild, Id::GuildActivity, Id::GuildBoss});
}

void GuildDataManager::UpdateAllianceDefendStatus(const Ref<PbAllianceDefendFight>& allianceDefend) {
  SCRIPTED(UpdateAllianceDefendStatus, allianceDefend);
  // Both the answer to AllianceDefendFightReq and the server's broadcast arrive here, and the
  // remembered state keeps the second of them from counting twice.
  if (!isNews(allianceDefend, sawDefendOpen_)) return;
  isAllianceDefendOpen = sawDefendOpen_;
  Function::checkNotices({Id::Guild, Id::GuildActivity, Id::GuildDefense});
}

void GuildDataManager::CheckDistributeReward() {
  SCRIPTED(CheckDistributeReward);
  const auto isLeft = [](const auto& prize) {
    return prize->disstate == uint32_t(HegemoneyRewardDistributeStatue::Not_Distribute);
  };
  // True means that nothing is left to hand out, which also holds without a message or with no
  // prizes in it. One prize left makes it false.
  IsDistributeReward = !pbAllianceHegemony || std::ranges::none_of(pbAllianceHegemony->distribute_items, isLeft);
}

void GuildDataManager::UpdateAllianceHegemonyStatus(const Ref<PbAllianceHegemony>& hegemony) {
  SCRIPTED(UpdateAllianceHegemonyStatus, hegemony);
  // Must run first, because the flag below reads IsDistributeReward. Both work on the stored
  // pbAllianceHegemony, so the message has to be stored before this method is called.
  CheckDistributeReward();
  const auto winner = pbAllianceHegemony ? pbAllianceHegemony->winner_leader_data : nullptr;
  // Lit just for the leader of the winning guild, while prizes are left and he hasn't entered the
  // view.
  isShowHegemonyRewardNotDisTips =
      winner && winner->leader_dbid == PlayerAvatar::Player()->dbid() && !IsDistributeReward && !HasEnterHegemonyView;
  Function::checkNotices({Id::Guild, Id::GuildActivity, Id::GuildHegemony});
}

// ---- The notice in the chat

// A legion's text tells when its territory's fight begins.
static std::string usualLegionNotice() {
  constexpr int32_t kUsualNoticeText = 300010;
  struct Mode {
    int32_t text, timeParameter;
  };
  static const std::map<int32_t, Mode> modes{{2, {58875, 5319}}, {3, {59875, 5646}}, {4, {80875, 5782}}};
  const auto mode = modes.find(Global::GetCurManorMode());
  // A mode without an entry gets the text that names no time.
  if (mode == modes.end()) return ExtensionUtil::ToLanguage(kUsualNoticeText);
  // The time is one number, hours times 100 plus minutes: 2030 gives 20 and 30.
  const auto time = GameData::ParamCells::number(mode->second.timeParameter);
  return ExtensionUtil::ToLanguage(mode->second.text, time / 100, time % 100);
}

void GuildDataManager::SendAllianceNotice(const std::string& notice) {
  SCRIPTED(SendAllianceNotice, notice);
  constexpr int32_t kNoNoticeText = 20801;
  // Reads and sets the flag in one step: the first call passes, and later ones return here until
  // the flag is reset. The profile's answer can therefore call this each time it comes.
  if (std::exchange(isSendAllianceNotice, true)) return;
  const std::string words = HtmlHelper::WithoutSizes(notice);  // the chat takes them for the system's own
  // The guild's channel goes first; the legion's is used just when the guild is closed. Each has
  // its own text for an empty notice.
  if (GameData::isOpen(Id::Guild))
    SystemInfoManager::Instance()->ShowInfo(SystemInfoType::CHAT_GUILD,
                                            words.empty() ? ExtensionUtil::ToLanguage(kNoNoticeText) : words);
  else if (GameData::isOpen(Id::SeasonLegion))
    SystemInfoManager::Instance()->ShowInfo(SystemInfoType::CHAT_LEGION, words.empty() ? usualLegionNotice() : words);
}

// ---- His last look at the ranking. The name of the preference is that of older versions.

static std::string visitKey() { return "SumOpenMessageBox" + PlayerAvatar::Player()->name(); }

int32_t GuildDataManager::lastTimeEnterRank() const {
  GETTER(lastTimeEnterRank);
  // A stored 0 counts as no visit yet and is replaced by the time the server opened, so this
  // getter may write. The key holds the player's name, which keeps characters on one device apart.
  if (eng::preferences().getInt(visitKey()) == 0)
    eng::preferences().setInt(visitKey(), int32_t(Global::openServerTimeStampSecond));
  return eng::preferences().getInt(visitKey());
}

void GuildDataManager::lastTimeEnterRank(int32_t value) {
  SETTER(lastTimeEnterRank, value);
  // In seconds, like the opening time above. Storing 0 would make the getter start again from that
  // time.
  eng::preferences().setInt(visitKey(), value);
}

}  // namespace Modules::Data
