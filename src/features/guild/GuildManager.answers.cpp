/*
 * Takes the server's answers about guilds and spreads them: OnAllianceResp picks a handler by
 * action, the handler updates GuildDataManager, and the views hear of it by an event. Answers with
 * data mostly go through keep, which stores the message, runs the steps that depend on it and
 * fires the event last. Bare confirmations just fire their event, and the named handlers cover
 * what needs more, such as asking the server again for data that the confirmed action has changed.
 */
#include "features/guild/GuildManager.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "features/guild/joining/guildPopups.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

// What the server says.
namespace Modules::Mgr {

DESCRIBE(GuildManager)

Ref<GuildDataManager> GuildManager::guildData() const {
  GETTER(guildData);
  return ofPlayer<GuildDataManager>();
}

namespace {
using Data = GuildDataManager;
using Events = GuildEvents;

// Declared without a body, since it is used inside decltype alone: it turns a pointer to a member
// into that member's type. This lets keep derive the type of its message from the field it fills.
template<class M> M messageOf(M Data::*);
template<auto member> using MessageOf = decltype(messageOf(member));

// Stores the message, runs the steps that follow from it, and tells the views.
template<const auto& event, auto member, auto... steps> void keep(const MessageOf<member>& message) {
  // The order matters. The message is stored first because steps such as
  // UpdateAllianceHegemonyStatus and tellOfDefence read the field, not the argument; the event
  // goes last so that views find the flags and ranks already worked out. Event, field and steps
  // are template arguments, so each use is a plain function that takes just the message.
  const auto data = GuildManager::Instance()->guildData();
  data.get()->*member = message;
  // A step that can be called with the data alone is called so; otherwise it gets the message too.
  // For the boss, UpdateAllianceBossStatus receives the message and CheckExistGuildBossItem
  // doesn't. The steps run from left to right, in the order they are listed.
  const auto run = [&](auto step) {
    if constexpr (std::is_invocable_v<decltype(step), Data&>)
      std::invoke(step, *data);
    else
      std::invoke(step, *data, message);
  };
  (run(steps), ...);
  EventDispatcher::TriggerEvent(event);
}

// Runs with each profile that arrives; SendAllianceNotice itself holds back the repeats.
void showNotice(Data& data, const Ref<PbAllianceHomeData>& guild) {
  data.SendAllianceNotice(validText(guild->alliance_notice.view()));
}
// Serves the two messages that carry distribute_items, the hegemony's and the one that follows a
// distribution. The list is made anew, so one that a view still holds doesn't change under it.
template<class M> void takePrizes(Data& data, const Ref<M>& answer) {
  data.distributeList = make<List<Ref<PbDefendedItem>>>(answer->distribute_items);
}
void takeOwnRank(Data& data, const Ref<PbTerritoryDatas>& territories) {
  // Force and rank must be in place before CheckRankhadSum, which reads the rank back from the
  // data.
  data.myAllianceFightPower = int32_t(territories->fight_force);
  data.myAllianceFightRank = int32_t(territories->alliance_rank);
  GuildManager::Instance()->CheckRankhadSum();
}
// Wraps a method of the manager in the form keep expects of a step. It needs no message, because
// ShowGuildDefenseMsg reads the stored one.
void tellOfDefence(Data&) { GuildManager::Instance()->ShowGuildDefenseMsg(); }

// The confirmation's content isn't used. The settings are asked for again, and their answer
// replaces pbAllianceSetting and fires an event of its own.
void onSettingSaved() {
  EventDispatcher::TriggerEvent(Events::ACTION_ALLIANCE_SET_APPLY_REQ);
  GuildManager::Instance()->AllianceSettingReq();
}
void onRenamed() {
  EventDispatcher::TriggerEvent(Events::ACTION_ALLIANCE_MOD_NAME_REQ);
  // Brings a profile with the current name into pbAllianceHomeData; views that show the stored one
  // are told again when it arrives.
  GuildManager::Instance()->AllianceProfileReq();
}
void onAppliedToAll() {
  GuildManager::Instance()->guildData()->CheckAllianceOnekeyApllyTips();
  EventDispatcher::TriggerEvent(Events::ACTION_ALLIANCE_ONEKEY_APPLY_REQ);
}
void onStonesGiven() {
  // Looks at the bag before the event, so that views find the flag up to date. The boss info asked
  // for below runs the same check once more when it arrives.
  GuildManager::Instance()->guildData()->CheckExistGuildBossItem();
  EventDispatcher::TriggerEvent(Events::ACTION_ALLIANCE_BOSS_STONE_REQ);
  GuildManager::Instance()->AllianceBossInfoReq();
}
void onBossOpened() {
  // The member who opened the boss gets the forecast panel first, then the views are told, and the
  // new state of the boss is fetched.
  GuildManager::Instance()->ShowGuildBossMsg();
  EventDispatcher::TriggerEvent(Events::ACTION_ALLIANCE_OPEN_BOSS_REQ);
  GuildManager::Instance()->AllianceBossInfoReq();
}
void onDifficulty(const Ref<PbAllianceDifficult>& answer) {
  // Just the number is kept, not the message.
  GuildManager::Instance()->guildData()->allianceDifficultLevel = int32_t(answer->difficult_level);
  EventDispatcher::TriggerEvent(Events::ACTION_ALLIANCE_TOP_LEVEL_REQ);
}
void onInvited(const Ref<PbInviteMessage>& invitation) {
  const auto data = GuildManager::Instance()->guildData();
  data->pbInviteMessage = invitation;
  // The field above holds the newest invitation alone, while this queue keeps those that came
  // before it, in order of arrival.
  data->waitingInvitations.push_back(invitation);
  ModuleGuild::showNextInvitation();
}
// Nothing is stored and no event is fired: the message goes straight to the panel.
void onTitle(const Ref<PbAllianceTitle>& title) { ExtensionUtil::Show(PanelName::GuildTerritoryTitleTips, title); }
}  // namespace

ANSWER(OnAllianceResp, GuildManager, OnAllianceResp)
void GuildManager::OnAllianceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnAllianceResp, actionId, errorId, bytes);
  // Comes before the handlers and whatever the errorId, so isLeaving() is already false when views
  // hear of the quitting, and a refusal doesn't leave it true.
  asked_.remove(int32_t(actionId));
  // Several actions share a field: ranking and search both fill pbAllianceRankList, the list of
  // members and a change to it both fill pbAllianceMembers, and each replaces what was there. The
  // defence comes by request and by broadcast into one field too, but just the broadcast ends in
  // tellOfDefence, so asking for the state never pops up the question. A new action needs an event
  // of the same name, and steps in the order in which they depend on each other.
  answer(
      actionId, errorId, bytes,
      {// Finding a guild
       {ACTION_ALLIANCE_RANK_REQ,
        keep<Events::ACTION_ALLIANCE_RANK_REQ, &Data::pbAllianceRankList, &Data::UpdateAllianceData>},
       {ACTION_ALLIANCE_SEARCH_REQ,
        keep<Events::ACTION_ALLIANCE_SEARCH_REQ, &Data::pbAllianceRankList, &Data::UpdateAllianceData>},
       {ACTION_ALLIANCE_CREATE_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_CREATE_REQ>},
       {ACTION_ALLIANCE_APPLY_JOIN_REQ,
        keep<Events::ACTION_ALLIANCE_APPLY_JOIN_REQ, &Data::pbAllianceApplyState, &Data::noteApplied>},
       {ACTION_ALLIANCE_ONEKEY_APPLY_REQ, onAppliedToAll},
       {ACTION_ALLIANCE_RECIVE_JOIN_REQ, onInvited},

       // The guild and its members
       {ACTION_ALLIANCE_PROFILE_REQ, keep<Events::ACTION_ALLIANCE_PROFILE_REQ, &Data::pbAllianceHomeData, &showNotice>},
       {ACTION_ALLIANCE_MOD_NOTICE_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_MOD_NOTICE_REQ>},
       {ACTION_ALLIANCE_MOD_NAME_REQ, onRenamed},
       {ACTION_ALLIANCE_DRAW_SALARY_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_DRAW_SALARY_REQ>},
       {ACTION_ALLIANCE_MEMBERS_REQ,
        keep<Events::ACTION_ALLIANCE_MEMBERS_REQ, &Data::pbAllianceMembers, &Data::UpdateAllianceMembers>},
       {ACTION_ALLIANCE_MOD_MEMBER_REQ,
        keep<Events::ACTION_ALLIANCE_MOD_MEMBER_REQ, &Data::pbAllianceMembers, &Data::UpdateAllianceMembersStatus>},
       {ACTION_ALLIANCE_ACTIVE_QUIT_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_ACTIVE_QUIT_REQ>},
       {ACTION_ALLIANCE_KICKOUT_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_KICKOUT_REQ>},
       {ACTION_ALLIANCE_GRANT_POST_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_GRANT_POST_REQ>},
       {ACTION_ALLIANCE_TRANS_POST_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_TRANS_POST_REQ>},
       {ACTION_ALLIANCE_APPLYERS_REQ,
        keep<Events::ACTION_ALLIANCE_APPLYERS_REQ, &Data::pbAllianceApplyerList, &Data::UpdateNewMsgState>},
       {ACTION_ALLIANCE_APPROVE_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_APPROVE_REQ>},
       {ACTION_ALLIANCE_SETTING_REQ, keep<Events::ACTION_ALLIANCE_SETTING_REQ, &Data::pbAllianceSetting>},
       {ACTION_ALLIANCE_SET_APPLY_REQ, onSettingSaved},

       // Depot and skills
       {ACTION_ALLIANCE_PKG_ITEMS_REQ,
        keep<Events::ACTION_ALLIANCE_PKG_ITEMS_REQ, &Data::pbAlliancePkg, &Data::FillAllianceDepot>},
       {ACTION_ALLIANCE_CELL_ITEM_REQ,
        keep<Events::ACTION_ALLIANCE_CELL_ITEM_REQ, &Data::pbCellOption, &Data::UpdateAllianceDepot>},
       {ACTION_ALLIANCE_PKG_RECORDS_REQ, keep<Events::ACTION_ALLIANCE_PKG_RECORDS_REQ, &Data::pbAlliancePkgRecords>},
       {ACTION_ALLIANCE_DONATE_ITEM_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_DONATE_ITEM_REQ>},
       {ACTION_ALLIANCE_EXCHANGE_ITEM_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_EXCHANGE_ITEM_REQ>},
       {ACTION_ALLIANCE_PKG_BATCH_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_PKG_BATCH_REQ>},
       {ACTION_ALLIANCE_SPELL_LIST_REQ,
        keep<Events::ACTION_ALLIANCE_SPELL_LIST_REQ, &Data::pbAllianceSpells, &Data::UpdateAllianceSpell>},
       {ACTION_ALLIANCE_SPELL_UPGRADE_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_SPELL_UPGRADE_REQ>},

       // Activities and ranks
       {ACTION_ALLIANCE_BOSS_INFO_REQ, keep<Events::ACTION_ALLIANCE_BOSS_INFO_REQ, &Data::pbAllianceBoss,
                                            &Data::UpdateAllianceBossStatus, &Data::CheckExistGuildBossItem>},
       {ACTION_ALLIANCE_BOSS_STONE_REQ, onStonesGiven},
       {ACTION_ALLIANCE_OPEN_BOSS_REQ, onBossOpened},
       {ACTION_ALLIANCE_ENTER_BOSS_REQ, EventDispatcher::Fire<Events::ACTION_ALLIANCE_ENTER_BOSS_REQ>},
       {ACTION_ALLIANCE_TOP_LEVEL_REQ, onDifficulty},
       {ACTION_ALLIANCE_DEFEND_FIGHT_REQ, keep<Events::ACTION_ALLIANCE_DEFEND_FIGHT_REQ, &Data::pbAllianceDefendFight,
                                               &Data::UpdateAllianceDefendStatus>},
       {ACTION_ALLIANCE_DEFEND_FIGHT_BROADCAST,
        keep<Events::ACTION_ALLIANCE_DEFEND_FIGHT_BROADCAST, &Data::pbAllianceDefendFight,
             &Data::UpdateAllianceDefendStatus, &tellOfDefence>},
       {ACTION_ALLIANCE_HEGEMONY_REQ, keep<Events::ACTION_ALLIANCE_HEGEMONY_REQ, &Data::pbAllianceHegemony,
                                           &takePrizes<PbAllianceHegemony>, &Data::UpdateAllianceHegemonyStatus>},
       {ACTION_ALLIANCE_DISTRIBUTE_REQ,
        keep<Events::ACTION_ALLIANCE_DISTRIBUTE_REQ, &Data::pbDistributeItems, &takePrizes<PbDistributeItems>>},
       {ACTION_ALLIANCE_TERRITORY_REQ,
        keep<Events::ACTION_ALLIANCE_TERRITORY_REQ, &Data::pbTerritoryDatas, &takeOwnRank>},
       {ACTION_ALLIANCE_FIGHT_RANK_REQ,
        keep<Events::ACTION_ALLIANCE_FIGHT_RANK_REQ, &Data::pbFightRankDatas, &Data::UpdateFightRankDatas>},
       {ACTION_ALLIANCE_TITLE_CHECK_REQ, onTitle}});
}

}  // namespace Modules::Mgr
