/*
 * Keeps the friends' list and the card of the customer service agent together in one scrolling
 * content. Enabling the view subscribes to the events, asks FriendManager for the friends'
 * profiles and draws what is already known; the event for arrived profiles draws again.
 * UpdateFriendList is the full path: counts, the picture for an empty list, sorting, rows and then
 * the card. Customer service events take a shorter path that doesn't refill the rows. When there
 * is anybody to show, both paths end in DoLayout, which makes room for the card.
 */
#include "features/social/friends/FriendView.h"

#include "core/GameOfTheSeasonManager.h"
#include "events/CustomerServiceEvents.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/functions/function_helper.h"
#include "features/social/FriendManager.h"
#include "features/social/service/CustomerServiceData.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "storage/SystemConfig.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {
using GameData::function_helper;

DESCRIBE(FriendView)

static Ref<PbGskfData> agent() { return ofPlayer<CustomerServiceData>()->GetGskfData(); }

void FriendView::OnCreate() {
  constexpr int32_t kSocialFunction = 2, kNobodyIcon = 3001;
  _closeBtn->setFeature(kSocialFunction);
  _icon->SetIcon(kNobodyIcon);
}

void FriendView::OnEnable() {
  listen(FriendEvent::REFRESH_FRIEND_NOTICE, &FriendView::RefreshFriendNotice);
  listen(FriendEvent::FRIEND_QUERY_INFO_LIST, &FriendView::onProfiles);
  listen(FriendEvent::FRIEND_DEL, &FriendView::UpdateFriendList);
  listen(FriendEvent::FRIEND_ADD_ACCEPT, &FriendView::UpdateFriendList);
  listen(FriendEvent::FRIEND_ADD_BLACK, &FriendView::UpdateFriendList);
  listen(FriendEvent::SHOW_INTIMATE_TIP, &FriendView::ShowIntimateTip);
  listen(CustomerServiceEvents::ACTION_GSKF_INFO_REQ, &FriendView::UpdateCsFriendList);
  listen(CustomerServiceEvents::ACTION_GSKF_ONLINE_RESP, &FriendView::UpdateCsFriendList);
  listen(CustomerServiceEvents::ACTION_GSKF_OFFLINE_RESP, &FriendView::UpdateCsFriendList);
  // Asked for after the listeners are in place, so that the answer finds them; UpdateFriendList
  // below doesn't wait for it.
  FriendManager::Instance()->GetFriendInfoList(ofPlayer<FriendData>()->myFriendList);
  InitView();
  UpdateFriendList();
}

void FriendView::InitView() {
  SCRIPTED(InitView);
  RefreshFriendNotice();
  _NoFriendTip.show(false);
  _intimateInfoView.show(false);
  const bool isInSeason = GameOfTheSeasonManager::IsInSeason();
  _findFriendBtn.show(!isInSeason);
  _applyBtn.show(!isInSeason);
}

void FriendView::RefreshFriendNotice() {
  SCRIPTED(RefreshFriendNotice);
  _newApplicationTip.show(!ofPlayer<FriendData>()->newApplicationMsgSet->items.empty());
}

void FriendView::findFriends() {
  constexpr int32_t kFindFriendsFunction = 20;
  if (function_helper::CheckFunctionLimit(function_helper::GetFunction(kFindFriendsFunction), true) == 0)
    ExtensionUtil::Show(PanelName::FindFriend);
}

void FriendView::ShowIntimateTip(uint64_t dbid) {
  SCRIPTED(ShowIntimateTip, dbid);
  _intimateInfoView.show(true);
  _intimateInfoView->SetData(dbid);
}

float FriendView::ContentY() const {
  GETTER(ContentY);
  return _list.node().localPos().y;
}

// ---- the list

void FriendView::onProfiles(uint64_t kind) {
  if (kind == FriendListKind::Friends) UpdateFriendList();
}

bool FriendView::showIfAnybody() {
  // The agent counts as somebody: his card lies inside the scrolling list, so a player with no
  // friends but an agent must still see that list.
  const bool hasAnybody = !ofPlayer<FriendData>()->myFriendList.empty() || agent();
  _NoFriendTip.show(!hasAnybody);
  _scrollView.show(hasAnybody);
  return hasAnybody;
}

void FriendView::UpdateFriendList() {
  SCRIPTED(UpdateFriendList);
  constexpr int32_t kOnlineText = 8003;
  const FriendData& people = *ofPlayer<FriendData>();
  _friendOnlineInfo->text(ExtensionUtil::ToLanguage(kOnlineText, people.FriendOnline(), people.FriendNum()));
  // The counts above are written even when there is nobody; from here on the work needs a list to
  // show.
  if (!showIfAnybody()) return;
  auto profiles = people.profilesOf(FriendListKind::Friends);
  // SortFunc for profiles calls each pair equal unless a script replaces it, and a stable sort
  // then changes nothing. An order set by a script survives the second sort among ids that tie
  // there.
  sortStable(profiles, [this](const auto& a, const auto& b) { return SortFunc(a, b); });
  std::vector<uint64_t> dbids;
  for (const auto& profile : profiles) dbids.push_back(profile->dbid);
  sortStable(dbids, [this](uint64_t a, uint64_t b) { return SortFunc(a, b); });
  _list->FillLong<FriendListItem>(dbids);
  UpdateGskfData(agent());
}

int32_t FriendView::SortFunc(const Ref<PbAvatarData>& a, const Ref<PbAvatarData>& b) const {
  SCRIPTED(SortFunc, a, b);
  return 0;
}

int32_t FriendView::SortFunc(uint64_t aDbid, uint64_t bDbid) const {
  SCRIPTED(SortFunc, aDbid, bDbid);
  const auto& profiles = ofPlayer<FriendData>()->myFriendDict->entries;
  const Ref<PbAvatarData> a = profiles.get(aDbid), b = profiles.get(bDbid);
  // Friends without a profile go last: with a missing and b present this gives 1 - 0 = 1, so b
  // comes first. Two missing ones tie.
  if (!a || !b) return int32_t(bool(b)) - int32_t(bool(a));
  const auto& chat = *ofPlayer<ChatData>()->ChatPrivateData;
  const auto rank = [&](const Ref<PbAvatarData>& player) {  // the greater comes first
    return std::tuple(chat.HasChatPlayerNewMsgWithDbid(player->dbid), player->is_online,
                      ChatInfoHelper::GetDemonOnline(player), player->intimate, player->level);
  };
  // b is compared with a, so the greater rank gives the negative answer. Fields count from left to
  // right: an offline friend with a new message stands above an online one without. If the first
  // three are equal, intimacy 300 stands above 200 whatever the levels are.
  const auto order = rank(b) <=> rank(a);
  return order < 0 ? -1 : order > 0;
}

// ---- the agent of the customer service

void FriendView::UpdateGskfData(const Ref<PbGskfData>& gskfData) {
  SCRIPTED(UpdateGskfData, gskfData);
  // Only the exact text 0 in the configuration hides the card of a known agent.
  if (gskfData && SystemConfig::GetValueInCfg("IsShowGskfBtn") != "0")
    ShowCsContent(gskfData);
  else
    HideCsContent();
}

void FriendView::UpdateCsFriendList() {
  SCRIPTED(UpdateCsFriendList);
  if (showIfAnybody()) UpdateGskfData(agent());
}

void FriendView::ShowCsContent(const Ref<PbGskfData>& gskfData) {
  SCRIPTED(ShowCsContent, gskfData);
  _csContentView.show(true);
  _csContentView->SetInfo(gskfData);
  DoLayout(true);
}

void FriendView::HideCsContent() {
  SCRIPTED(HideCsContent);
  _csContentView.show(false);
  DoLayout(false);
}

void FriendView::DoLayout(bool isShow) {
  SCRIPTED(DoLayout, isShow);
  eng::Rectangle& card = _csContentView.node().makeRect();
  // The card goes to the top of the content and keeps its x.
  if (isShow) card.at({card.at().x, 0});
  // The padding equals the card's height, cut to a whole number, so the rows begin below it.
  // Without a card it goes back to 0, or a gap would remain. It has to be set before the list lays
  // itself out.
  _list->SetPadding(isShow ? int32_t(card.height()) : 0, 0, 0, 0);
  _list->DoLayout();
}

}  // namespace ModuleSocial
