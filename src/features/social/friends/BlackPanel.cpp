/*
 * Shows the players whom the user has blocked and lets him remove one. BlackListView fills its
 * rows from FriendData and does so again whenever an event tells of a change; BlackListItem shows
 * one person and sends the removal to FriendManager. The row isn't taken away on the click but
 * when the view refreshes.
 */
#include "features/social/friends/BlackPanel.h"

#include "core/ExtensionUtil.h"
#include "events/FriendEvent.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "login/servers/ServerListManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSocial {

DESCRIBE(BlackListItem, BlackListView, BlackPanel)

void BlackListItem::Refresh() {
  SCRIPTED(Refresh);
  if (!record()) return;
  person_.show(*record(), record()->is_online != 1);
  showServer();
}

void BlackListItem::showServer() {
  const int32_t own = PlayerAvatar::Player()->server_id;
  // A record that names no server counts as one of the player's own server.
  const int32_t server = record()->extra("server_id", own);
  const bool isForeign = server != own;
  server_->text(ServerListManager::GetServerName(server));
  server_->enabled(isForeign);
  serverLine_.show(isForeign);

  const std::tuple<eng::Node&, Vec2, Vec2> places[] = {  // without the line, and with it
      {*nameBack_, {-170, 45}, {-170, 61}},
      {*levelBack_, {-170, -11}, {-170, -26}},
      {*peak_, {-95, -11}, {-95, -26}},
      {person_.name.node(), {-161, 36}, {-161, 52}},
      {*level_, {-161, -20}, {-161, -35}}};
  // Both cases set the places, so a row that showed a foreign player returns to normal for a local
  // one. With the line the name moves up by 16, from 36 to 52, and the level down by 15, from -20
  // to -35.
  for (const auto& [part, usual, raised] : places) part.makeRect().at(isForeign ? raised : usual);
}

void BlackListItem::OnClickRemove() {
  SCRIPTED(OnClickRemove);
  // Acts on the person whom pressed_ hands over, not on record(), and sends nothing if there is
  // none.
  if (const auto who = pressed_.take()) FriendManager::Instance()->RemoveBlack(who->dbid);
}

void BlackListView::OnEnable() {
  listen(FriendEvent::FRIEND_ADD_BLACK, &BlackListView::RefreshContent);
  listen(FriendEvent::FRIEND_REMOVE_BLACK, &BlackListView::RefreshContent);
  listen(FriendEvent::BLACK_QUERY_INFO, &BlackListView::RefreshContent);
  listen(FriendEvent::FRIEND_QUERY_INFO_LIST, &BlackListView::OnBlackQueryInfo);
  // Events before this point weren't heard, so the list is read afresh.
  RefreshContent();
}

void BlackListView::OnBlackQueryInfo(uint64_t tag) {
  SCRIPTED(OnBlackQueryInfo, tag);
  // The event serves several lists of people, and the tag says which one has come.
  if (tag == FriendListKind::Blocked) RefreshContent();
}

void BlackListView::RefreshContent() {
  SCRIPTED(RefreshContent);
  const FriendData& people = *ofPlayer<FriendData>();
  _scrollView.show(!people.enermyList.empty());
  auto profiles = people.profilesOf(FriendListKind::Blocked);
  // Stable, so that people with equal online state keep the order of profilesOf.
  sortStable(profiles, [this](const auto& a, const auto& b) { return SortFunc(a, b); });
  _list->FillLong<BlackListItem>(profiles);
}

int32_t BlackListView::SortFunc(const Ref<PbAvatarData>& a, const Ref<PbAvatarData>& b) const {
  SCRIPTED(SortFunc, a, b);
  // Negative puts a first: with a online and b offline it is 0 - 1 = -1. Equal states give 0.
  return int32_t(b->is_online != 0) - int32_t(a->is_online != 0);
}

void BlackPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::BlackPanel);
}

}  // namespace ModuleSocial
