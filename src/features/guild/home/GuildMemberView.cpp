/*
 * Fills the member list of a guild and lets the player leave it. Opening the view starts the paged
 * list. The member data then arrives as an event, and RefreshContent hands the records of
 * guildData to the list, whose rows draw themselves in Refresh. A changed member redraws the same
 * data, while a kicked one makes the list start over. A tap on a row leads to a menu about that
 * member.
 */
#include "features/guild/home/GuildMemberView.h"

#include "core/Global.h"
#include "features/social/friends/FriendListItem.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/social/guildHelpers.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {

DESCRIBE(GuildMemberItem, GuildMemberView)

// ---- A row

void GuildMemberItem::Look::show(const PbAllianceMemberData& member, const std::string& when) const {
  name->text(nameOf(member.member_name));
  level->text(ExtensionUtil::ToTopLevelString(member.member_level));
  post->text(GameData::alliance_position_helper::GetPostName(int32_t(member.member_post)));
  contribution->text(toText(member.member_contribution));
  // The force is read as an extra field with 0 as its default. Zero leaves the label blank instead
  // of showing "0".
  const auto fightForce = member.extra("member_fight_force_64", uint64_t(0));
  force->text(fightForce ? toText(fightForce) : "");
  time->text(when);
}

void GuildMemberItem::Refresh() {
  const auto& member = record();
  // Without a record the row keeps whatever it showed before.
  if (!member) return;
  constexpr int32_t kOnline = 20809, kToday = 21063, kDaysAgo = 20757;
  const bool isOnline = member->member_online == 1;
  online_.node.show(isOnline);
  offline_.node.show(!isOnline);
  if (isOnline) return online_.show(*member, ExtensionUtil::ToLanguage(kOnline));
  // Seconds since he left. 86399 still gives the kToday text, 86400 is the first value past it. A
  // negative difference counts as today, too.
  const auto away = int32_t(Global::serverTimeStampSecond() - int64_t(member->member_offline));
  offline_.show(*member,
                away < ONE_DAY ? ExtensionUtil::ToLanguageNew(kToday) : ExtensionUtil::ToLanguageNew(kDaysAgo, 1));
}

void GuildMemberItem::Show() { SCRIPTED(Show); }
void GuildMemberItem::Hide() { SCRIPTED(Hide); }
void GuildMemberItem::Dispose() { SCRIPTED(Dispose); }

std::string GuildMemberItem::FormatOfflineTime(uint32_t lineTime) {
  SCRIPTED(FormatOfflineTime, lineTime);
  constexpr int32_t kYearsAgoText = 20759;
  const auto away = int32_t(Global::serverTimeStampSecond() - int64_t(lineTime));
  // The comparison is strict, so exactly ONE_YEAR still goes to the friends' formatter. The
  // division drops the rest: 70000000 seconds give 2 years.
  return away > ONE_YEAR ? ExtensionUtil::ToLanguage(kYearsAgoText, away / ONE_YEAR)
                         : ModuleSocial::FriendListItem::FormatOfflineTime(lineTime);
}

void GuildMemberItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
  const auto member = pressed_.take();
  // The menu is about the member that pressed_ hands over, which may be none. The player's own row
  // opens no menu.
  if (!member || member->member_dbid == PlayerAvatar::Player()->dbid()) return;
  // In the Arabic layout the time label takes the place of the name as the menu's anchor.
  const bool isRightToLeft = SystemConfig::isArabicLayout();
  openMenuAbout(member, isRightToLeft ? online_.time.node() : online_.name.node(), node());
}

// ---- The list

void GuildMemberView::OnEnable() {
  // The listeners are set before the request at the end, so that its answer finds them.
  listen(GuildEvents::ACTION_ALLIANCE_MEMBERS_REQ, &GuildMemberView::RefreshContent);
  listen(GuildEvents::ACTION_ALLIANCE_MOD_MEMBER_REQ, &GuildMemberView::RefreshContent);
  listen(GuildEvents::ACTION_ALLIANCE_KICKOUT_REQ, &GuildMemberView::AllianceMembersReq);
  listen(GuildEvents::ACTION_ALLIANCE_GRANT_POST_REQ, &GuildMemberView::OnAllianceGrantPostResp);
  listen(GuildEvents::ACTION_ALLIANCE_TRANS_POST_REQ, &GuildMemberView::OnAllianceTransPostResp);
  AllianceMembersReq();
}

void GuildMemberView::AllianceMembersReq() {
  SCRIPTED(AllianceMembersReq);
  members_.begin();
}

void GuildMemberView::RefreshContent() {
  SCRIPTED(RefreshContent);
  members_.show<GuildMemberItem>(GuildManager::Instance()->guildData()->membersData);
}

void GuildMemberView::OnAllianceGrantPostResp() { SCRIPTED(OnAllianceGrantPostResp); }
void GuildMemberView::OnAllianceTransPostResp() { SCRIPTED(OnAllianceTransPostResp); }

void GuildMemberView::OnClickQuitGuildBtn() {
  SCRIPTED(OnClickQuitGuildBtn);
  constexpr int32_t kTitle = 61, kHandOverFirst = 20761, kLeave = 20816;
  constexpr uint32_t kLeader = 1;
  if (GuildManager::Instance()->isLeaving()) return;  // the question would outlast his membership
  const size_t members = GuildManager::Instance()->guildData()->membersData->size();
  // Anyone but the leader may go, and so may a leader who is alone. A leader among 5 is merely
  // told to hand over first. With an empty member list a leader gets neither dialog. The quit
  // request is sent from onSure, not by the tap itself.
  if (PlayerAvatar::Player()->alliance_post != kLeader || members == 1)
    ask({.title = kTitle, .text = kLeave, .onSure = [] { GuildManager::Instance()->AllianceActiveQuitReq(); }});
  else if (members > 1)
    tell({.title = kTitle, .text = kHandOverFirst});
}

}  // namespace ModuleGuild
