/*
 * Fills the lists of people who can be invited to a wedding: friends, guild members and
 * applicants. Each view listens for its data, asks a manager for it when it is enabled, and builds
 * its rows from the shared player data when the answer comes. Friends and guild members pass
 * through canBeInvited() and are sorted with those online first. The rows share one base that
 * shows the name and sends the answer. The guild's members come page by page, and pulling past the
 * end asks for the next one.
 */
#include "features/marriage/wedding/guestLists.h"

#include "events/FriendEvent.h"
#include "events/GuildEvents.h"
#include "features/guild/GuildManager.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "ui/kit/lists/nextPage.h"
#include "ui/richtext/HtmlHelper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {

DESCRIBE(GuestRow, InviteeRow, FriendItem, GuildMemberItem, ApplyInfoItem, GuestListView, FriendListView,
         GuildMembersView, ApplyListView)

// ---- A row

void GuestRow::show(const std::string& name, bool isOnline) {
  // Both labels get the name, so that only the groups have to be switched below.
  for (const auto* label : {&onlineName_, &offlineName_}) (*label)->text(HtmlHelper::WithoutSizes(name));
  online_.show(isOnline);
  offline_.show(!isOnline);
}

// The id comes from pressed_ and not from dbid(), so the answer goes to the person pressed_ hands
// over, whatever the row shows by now.
void GuestRow::answer(int32_t result) { MarryManager::Instance()->MarriageWeddingInvite(pressed_.take(), result); }

uint64_t FriendItem::dbid() const { return Data().to<Ref<PbAvatarData>>()->dbid; }

void FriendItem::Refresh() {
  const auto player = Data().to<Ref<PbAvatarData>>();
  show(player->name.str(), player->is_online == 1);
}

uint64_t GuildMemberItem::dbid() const { return Data().to<Ref<PbAllianceMemberData>>()->member_dbid; }

void GuildMemberItem::Refresh() {
  const auto member = Data().to<Ref<PbAllianceMemberData>>();
  show(TessikProtoUtils::ParseByteArrToString(member->member_name), member->member_online == 1);
}

uint64_t ApplyInfoItem::dbid() const { return Data().to<Ref<PbGuestInfo>>()->dbid; }

void ApplyInfoItem::OnCreate() {
  // Both buttons are watched, since refusing needs the person's id just as agreeing does.
  for (const auto* button : {&_btnReject, &_btnAgree}) pressed_.watch(button->node());
}

void ApplyInfoItem::Refresh() {
  const auto player = Data().to<Ref<PbGuestInfo>>();
  // Applicants are all drawn as online; no state is looked up for them.
  show(TessikProtoUtils::ParseByteArrToString(player->name_bytes), true);
}

// ---- The lists

static bool canBeInvited(uint64_t dbid) {
  const auto marriage = ofPlayer<MarryData>();
  const auto spouse = marriage->spouse();
  return dbid != PlayerAvatar::Player()->dbid() && !marriage->GuestSet->has(dbid) &&
         !(spouse && spouse->fere_dbid == dbid);
}

void FriendListView::OnEnable() {
  listen(FriendEvent::FRIEND_QUERY_INFO_LIST, &FriendListView::onFriendsTold);
  listen(FriendEvent::FRIEND_DEL, &FriendListView::RefreshList);
  listen(FriendEvent::FRIEND_ADD_ACCEPT, &FriendListView::RefreshList);
  // Shows the friends already known at once. The request below brings newer data, which refreshes
  // the list again through the event.
  RefreshList();
  FriendManager::Instance()->GetFriendInfoList(ofPlayer<FriendData>()->myFriendList);
}

void FriendListView::onFriendsTold(uint64_t list) {
  // The same event reports other lists too, and those don't concern this one.
  if (list == FriendListKind::Friends) RefreshList();
}

void FriendListView::RefreshList() {
  SCRIPTED(RefreshList);
  std::vector<Ref<PbAvatarData>> friends;
  for (const auto& [dbid, profile] : ofPlayer<FriendData>()->myFriendDict->entries)
    if (profile && canBeInvited(dbid)) friends.push_back(profile);
  // The sort is stable: with B and D online, A, B, C, D becomes B, D, A, C, and otherwise the
  // order stays.
  sortStable(friends, [](const auto& a, const auto& b) { return a->is_online > b->is_online; });
  list_->SetDataList<FriendItem>(friends);
}

void GuildMembersView::OnCreate() { whenPulledPastEnd(*scroll_, bind(this, &GuildMembersView::askForMore)); }

static bool isInGuild() { return PlayerAvatar::Player()->alliance_state != 0; }

void GuildMembersView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_MEMBERS_REQ, &GuildMembersView::RefreshList);
  if (isInGuild()) GuildManager::Instance()->AllianceMembersReq(1);
}

void GuildMembersView::RefreshList() {
  SCRIPTED(RefreshList);
  std::vector<Ref<PbAllianceMemberData>> members;
  // Outside a guild the list is emptied, even if members from before are still stored.
  if (isInGuild())
    for (const auto& member : *GuildManager::Instance()->guildData()->membersData)
      if (canBeInvited(member->member_dbid)) members.push_back(member);
  sortStable(members, [](const auto& a, const auto& b) { return a->member_online > b->member_online; });
  list_->SetDataList<GuildMemberItem>(members);
}

void GuildMembersView::askForMore() {
  constexpr int32_t kUsualPage = 20;
  const auto guild = GuildManager::Instance()->guildData();
  // The fallback also keeps the division below from dividing by zero.
  const int32_t perPage = guild->perPageNum() > 0 ? guild->perPageNum() : kUsualPage;
  // Counts all members loaded, not the filtered rows, because the pages are the server's. With 40
  // members and 20 to a page, 2 pages are there and the third is asked for if mayHaveMore()
  // agrees.
  const auto count = int32_t(guild->membersData->size()), pages = count / perPage;
  if (isInGuild() && mayHaveMore(count, pages, perPage)) GuildManager::Instance()->AllianceMembersReq(pages + 1);
}

void ApplyListView::OnEnable() {
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_APPLY, &ApplyListView::RefreshList);
  MarryManager::Instance()->MarriageQueryApply();
}

void ApplyListView::RefreshList() {
  SCRIPTED(RefreshList);
  // Until the applicants have arrived the list stays as it is. They aren't filtered by
  // canBeInvited().
  if (const auto applicants = ofPlayer<MarryData>()->applyList) list_->SetDataList<ApplyInfoItem>(applicants->guests);
}

}  // namespace ModuleMarry
