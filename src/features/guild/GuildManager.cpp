/*
 * Sends the guild's requests: each method packs its arguments behind an action and hands them to
 * RpcCall, without waiting for a result. What comes of it arrives later in OnAllianceResp, which
 * finds its handler by the same action and changes the guild's data there. The arguments go by
 * position, so their order and types are part of what is agreed with the server. Toward the end
 * stand the methods that also check, translate or build tables before they send, or report after
 * it.
 */
#include "features/guild/GuildManager.h"

#include "core/action_config.h"
#include "core/LuaTable.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"

// The requests.
namespace Modules::Mgr {

// ---- Finding a guild

void GuildManager::AllianceRankReq(int32_t page) {
  SCRIPTED(AllianceRankReq, page);
  RpcCall(ACTION_ALLIANCE_RANK_REQ, {page});
}

void GuildManager::AllianceSearchReq(const std::string& searchTxt) {
  // The matches arrive in the same field as a page of AllianceRankReq and take its place.
  SCRIPTED(AllianceSearchReq, searchTxt);
  RpcCall(ACTION_ALLIANCE_SEARCH_REQ, {searchTxt});
}

void GuildManager::AllianceCreateReq(const std::string& allianceName) {
  // The answer does no more than fire its event; the profile and members of the new guild have to
  // be asked for separately.
  SCRIPTED(AllianceCreateReq, allianceName);
  RpcCall(paid(ACTION_ALLIANCE_CREATE_REQ), {allianceName});
}

// ---- The guild and its members

void GuildManager::AllianceProfileReq() {
  // Besides the views' own use, onRenamed sends this again after a change of name. The answer also
  // carries the notice for the chat.
  SCRIPTED(AllianceProfileReq);
  RpcCall(ACTION_ALLIANCE_PROFILE_REQ, {});
}

void GuildManager::AllianceModNoticeReq(const std::string& allianceNotice) {
  // The answer just fires its event, so pbAllianceHomeData keeps the old text until a profile is
  // asked for again.
  SCRIPTED(AllianceModNoticeReq, allianceNotice);
  RpcCall(ACTION_ALLIANCE_MOD_NOTICE_REQ, {allianceNotice});
}

void GuildManager::AllianceModNameReq(const std::string& allianceName) {
  // Its answer leads to onRenamed, which fetches the profile.
  SCRIPTED(AllianceModNameReq, allianceName);
  RpcCall(paid(ACTION_ALLIANCE_MOD_NAME_REQ), {allianceName});
}

void GuildManager::AllianceDrawSalaryReq() {
  // The answer itself doesn't touch isCanGetSalary; OnAllianceSalaryChanged works that out from
  // the player's alliance_salary.
  SCRIPTED(AllianceDrawSalaryReq);
  RpcCall(once(ACTION_ALLIANCE_DRAW_SALARY_REQ), {});
}

void GuildManager::AllianceMembersReq(int32_t pageIndex) {
  SCRIPTED(AllianceMembersReq, pageIndex);
  RpcCall(ACTION_ALLIANCE_MEMBERS_REQ, {pageIndex});
}

void GuildManager::AllianceActiveQuitReq() {
  SCRIPTED(AllianceActiveQuitReq);
  // Noted before sending, so isLeaving() holds from the moment of the request. OnAllianceResp
  // takes the note away again, for a consent as for a refusal.
  asked_.add(int32_t(ACTION_ALLIANCE_ACTIVE_QUIT_REQ));
  RpcCall(ACTION_ALLIANCE_ACTIVE_QUIT_REQ, {});
}
bool GuildManager::isLeaving() const { return asked_.has(int32_t(ACTION_ALLIANCE_ACTIVE_QUIT_REQ)); }

void GuildManager::AllianceInviteReq(uint64_t dbid) {
  SCRIPTED(AllianceInviteReq, dbid);
  RpcCall(ACTION_ALLIANCE_INVITE_JOIN_REQ, {dbid});
}

void GuildManager::AllianceKickoutReq(uint64_t dbid) {
  SCRIPTED(AllianceKickoutReq, dbid);
  RpcCall(ACTION_ALLIANCE_KICKOUT_REQ, {dbid});
}

void GuildManager::AllianceTransPostReq(uint64_t dbid) {
  SCRIPTED(AllianceTransPostReq, dbid);
  RpcCall(ACTION_ALLIANCE_TRANS_POST_REQ, {dbid});
}

void GuildManager::AllianceGrantPostReq(uint64_t dbid, int32_t option, int32_t post) {
  SCRIPTED(AllianceGrantPostReq, dbid, option, post);
  RpcCall(ACTION_ALLIANCE_GRANT_POST_REQ, {dbid, option, post});
}

void GuildManager::AllianceApplyersReq() {
  // OnAllianceStateChanged sends this for members, and UpdateNewMsgState turns the answer into the
  // applicants' dot.
  SCRIPTED(AllianceApplyersReq);
  RpcCall(ACTION_ALLIANCE_APPLYERS_REQ, {});
}

void GuildManager::AllianceApproveReq(int32_t approveType, uint64_t applyerDbid, int32_t optionState) {
  SCRIPTED(AllianceApproveReq, approveType, applyerDbid, optionState);
  RpcCall(ACTION_ALLIANCE_APPROVE_REQ, {approveType, applyerDbid, optionState});
}

void GuildManager::AllianceSettingReq() {
  SCRIPTED(AllianceSettingReq);
  RpcCall(ACTION_ALLIANCE_SETTING_REQ, {});
}

// ---- Depot and skills

void GuildManager::AlliancePkgItemsReq() {
  SCRIPTED(AlliancePkgItemsReq);
  RpcCall(ACTION_ALLIANCE_PKG_ITEMS_REQ, {});
}

void GuildManager::AlliancePkgRecordsReq() {
  SCRIPTED(AlliancePkgRecordsReq);
  RpcCall(ACTION_ALLIANCE_PKG_RECORDS_REQ, {});
}

void GuildManager::AllianceDonateItemReq(int32_t cell, int32_t itemId) {
  SCRIPTED(AllianceDonateItemReq, cell, itemId);
  RpcCall(ACTION_ALLIANCE_DONATE_ITEM_REQ, {cell, itemId});
}

void GuildManager::AllianceExchangeItemReq(int32_t cell, int32_t count) {
  SCRIPTED(AllianceExchangeItemReq, cell, count);
  RpcCall(paid(ACTION_ALLIANCE_EXCHANGE_ITEM_REQ), {cell, count});
}

void GuildManager::AllianceSpellUpgradeReq(int32_t spellId) {
  SCRIPTED(AllianceSpellUpgradeReq, spellId);
  RpcCall(paid(ACTION_ALLIANCE_SPELL_UPGRADE_REQ, Next::Differs), {spellId});
}

// ---- Activities and ranks

void GuildManager::AllianceBossInfoReq() {
  // Also sent by onStonesGiven and onBossOpened, since their confirmations don't bring the boss's
  // new state.
  SCRIPTED(AllianceBossInfoReq);
  RpcCall(ACTION_ALLIANCE_BOSS_INFO_REQ, {});
}

void GuildManager::AllianceBossStoneReq() {
  SCRIPTED(AllianceBossStoneReq);
  RpcCall(paid(ACTION_ALLIANCE_BOSS_STONE_REQ), {});
}

void GuildManager::AllianceOpenBossReq() {
  SCRIPTED(AllianceOpenBossReq);
  RpcCall(paid(ACTION_ALLIANCE_OPEN_BOSS_REQ), {});
}

void GuildManager::AllianceEnterBossReq() {
  SCRIPTED(AllianceEnterBossReq);
  RpcCall(ACTION_ALLIANCE_ENTER_BOSS_REQ, {});
}

void GuildManager::AllianceTopLevelReq() {
  // The answer ends up as a number in allianceDifficultLevel.
  SCRIPTED(AllianceTopLevelReq);
  RpcCall(ACTION_ALLIANCE_TOP_LEVEL_REQ, {});
}

void GuildManager::AllianceDefendFightReq() {
  SCRIPTED(AllianceDefendFightReq);
  RpcCall(ACTION_ALLIANCE_DEFEND_FIGHT_REQ, {});
}

void GuildManager::AllianceHegemonyReq() {
  SCRIPTED(AllianceHegemonyReq);
  RpcCall(ACTION_ALLIANCE_HEGEMONY_REQ, {});
}

void GuildManager::AllianceTerritoryReq() {
  // Brings who holds which territory together with the force and rank of his own guild, and so
  // sets off CheckRankhadSum.
  SCRIPTED(AllianceTerritoryReq);
  RpcCall(ACTION_ALLIANCE_TERRITORY_REQ, {});
}

void GuildManager::AllianceFightRankReq(int32_t pageIndex) {
  SCRIPTED(AllianceFightRankReq, pageIndex);
  RpcCall(ACTION_ALLIANCE_FIGHT_RANK_REQ, {pageIndex});
}

void GuildManager::GetTitleInfoReq() {
  // The answer opens the panel of titles; nothing of it is kept in the guild's data.
  SCRIPTED(GetTitleInfoReq);
  RpcCall(ACTION_ALLIANCE_TITLE_CHECK_REQ, {});
}

void GuildManager::GainTerritoryTitleReq(uint32_t type) {
  SCRIPTED(GainTerritoryTitleReq, type);
  RpcCall(ACTION_ALLIANCE_TITLE_GAIN_REQ, {type});
}

// ---- Those that do more than pass their arguments on

// The four ways to apply differ in the width of the fight value, which both sides remember.
void GuildManager::AllianceApplyJoinReq(uint64_t allianceId, uint32_t applyerForce, int32_t applyerLevel) {
  SCRIPTED(AllianceApplyJoinReq, allianceId, applyerForce, applyerLevel);
  RpcCall(once(ACTION_ALLIANCE_APPLY_JOIN_REQ), {allianceId, applyerForce, applyerLevel});
  // Follows the sending, not the server's consent: an application that is refused counts as the
  // first one too.
  reportFirstApplication();
}

// Shares its action with AllianceApplyJoinReq, so the declared type of applyerForce is the whole
// difference between them. Merging the two or casting the value would change what is sent.
void GuildManager::AllianceApplyJoinReqNew(uint64_t allianceId, uint64_t applyerForce, int32_t applyerLevel) {
  SCRIPTED(AllianceApplyJoinReqNew, allianceId, applyerForce, applyerLevel);
  RpcCall(once(ACTION_ALLIANCE_APPLY_JOIN_REQ), {allianceId, applyerForce, applyerLevel});
  reportFirstApplication();
}

void GuildManager::AllianceOnekeyApplyReq(uint32_t applyerForce, int32_t applyerLevel) {
  // Names no guild, unlike the single application. Its answer leads to onAppliedToAll, which looks
  // again at the dot of this button.
  SCRIPTED(AllianceOnekeyApplyReq, applyerForce, applyerLevel);
  RpcCall(once(ACTION_ALLIANCE_ONEKEY_APPLY_REQ), {applyerForce, applyerLevel});
  reportFirstApplication();
}

void GuildManager::AllianceOnekeyApplyReqNew(uint64_t applyerForce, int32_t applyerLevel) {
  SCRIPTED(AllianceOnekeyApplyReqNew, applyerForce, applyerLevel);
  RpcCall(once(ACTION_ALLIANCE_ONEKEY_APPLY_REQ), {applyerForce, applyerLevel});
  reportFirstApplication();
}

void GuildManager::reportFirstApplication() {
  constexpr std::string_view kRegions[] = {"tw", "ru", "de"};
  // In other languages nothing is reported, and the cache isn't touched either.
  if (std::ranges::find(kRegions, std::string_view(SystemConfig::Language)) == std::end(kRegions)) return;
  // The presence of the list is the mark, whatever it contains; the 1 written below is just a
  // filling.
  if (LocalCacheHelper::Read<List<int32_t>>(LocalName::FirstApplyForGuild)) return;
  LocalCacheHelper::Write(LocalName::FirstApplyForGuild, make<List<int32_t>>(std::vector{1}), 0, 0);
  PlatformSdkMgr::Instance->LogForJoinGangs();
}

void GuildManager::ReplyInvitationReq(int32_t reply, uint64_t inviter_dbid, uint64_t inviter_alliance_dbid) {
  SCRIPTED(ReplyInvitationReq, reply, inviter_dbid, inviter_alliance_dbid);
  using ModuleGuild::InviteReply;
  constexpr int32_t kRefused = 1, kAgreed = 2;
  // Relies on Agree being the lowest and RefuseThisLogin the highest of the values. Anything
  // outside, such as -1 or 3, sends nothing.
  if (reply < InviteReply::Agree || reply > InviteReply::RefuseThisLogin) return;
  // The reply is split into a verdict and a flag for the rest of the login: 0 (Agree) sends 2 and
  // 0, 1 (Refuse) sends 1 and 0, 2 (RefuseThisLogin) sends 1 and 1.
  RpcCall(ACTION_ALLIANCE_RESPONE_JOIN_REQ, {reply == InviteReply::Agree ? kAgreed : kRefused, inviter_dbid,
                                             inviter_alliance_dbid, int32_t(reply == InviteReply::RefuseThisLogin)});
}

void GuildManager::AllianceSetApplyReq(int32_t isAutoOpen, uint32_t lowestForce, uint32_t lowestLevel) {
  SCRIPTED(AllianceSetApplyReq, isAutoOpen, lowestForce, lowestLevel);
  // The three values travel as one table argument and are told apart by their keys 1 to 3, so the
  // numbers must stay with their meaning. Once saved, onSettingSaved reads the settings back.
  const auto setting = make<LuaTable>();
  setting->Add(1, isAutoOpen);
  setting->Add(2, lowestForce);
  setting->Add(3, lowestLevel);
  RpcCall(ACTION_ALLIANCE_SET_APPLY_REQ, {setting});
}

void GuildManager::AlliancePkgBatchReq(const std::vector<int32_t>& cells) {
  SCRIPTED(AlliancePkgBatchReq, cells);
  const auto table = make<LuaTable>();
  // Lua counts from 1, hence i + 1: cells 7 and 9 become {1: 7, 2: 9}. No cells give an empty
  // table, which is still sent.
  for (size_t i = 0; i < cells.size(); i++) table->Add(i + 1, cells[i]);
  RpcCall(ACTION_ALLIANCE_PKG_BATCH_REQ, {table});
}

void GuildManager::AllianceDistributeReq(uint64_t dbid, const std::vector<int32_t>& itemIds) {
  SCRIPTED(AllianceDistributeReq, dbid, itemIds);
  const auto items = make<LuaTable>();
  // Here the ids are the keys and the value is always 1, the reverse of AlliancePkgBatchReq: ids
  // 501 and 502 become {501: 1, 502: 1}. The table can't express two of the same item.
  for (const int32_t id : itemIds) items->Add(id, 1);
  RpcCall(ACTION_ALLIANCE_DISTRIBUTE_REQ, {dbid, items});
}

// Without any skill in the tables there is nothing to ask for.
void GuildManager::AllianceSpellListReq() {
  SCRIPTED(AllianceSpellListReq);
  // If nothing is sent, no answer comes either, so neither UpdateAllianceSpell nor the event
  // follows.
  if (GameData::alliance_spell_helper::GetAllianceSpellDict()->entries.size() > 0)
    RpcCall(ACTION_ALLIANCE_SPELL_LIST_REQ, {});
}

}  // namespace Modules::Mgr
