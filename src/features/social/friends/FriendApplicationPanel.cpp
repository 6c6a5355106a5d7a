#include "features/social/friends/FriendApplicationPanel.h"

#include "core/ExtensionUtil.h"
#include "events/FriendEvent.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(FriendApplicationListItem, FriendApplicationView, FriendApplicationPanel)

void FriendApplicationListItem::Refresh() {
  SCRIPTED(Refresh);
  if (record()) person_.show(*record());
}

void FriendApplicationListItem::OnClickAddBlack() {
  SCRIPTED(OnClickAddBlack);
  if (record()) FriendManager::Instance()->AddBlack(record()->dbid);
}

void FriendApplicationListItem::OnClickIgnore() {
  SCRIPTED(OnClickIgnore);
  if (record()) FriendManager::Instance()->ReplyApplication(record()->dbid, false);
}

void FriendApplicationListItem::OnClickAgree() {
  SCRIPTED(OnClickAgree);
  if (record()) FriendManager::Instance()->ReplyApplication(record()->dbid, true);
}

void FriendApplicationView::OnEnable() {
  listen(FriendEvent::FRIEND_QUERY_INFO_LIST, &FriendApplicationView::OnFriendQueryInfoList);
  listen(FriendEvent::FRIEND_ADD_ACCEPT, &FriendApplicationView::RefreshContent);
  listen(FriendEvent::FRIEND_ADD_REFUSE, &FriendApplicationView::RefreshContent);
  listen(FriendEvent::FRIEND_ADD_BLACK, &FriendApplicationView::RefreshContent);
  RefreshContent();
}

void FriendApplicationView::OnFriendQueryInfoList(uint64_t tag) {
  SCRIPTED(OnFriendQueryInfoList, tag);
  if (tag == FriendListKind::Applicants) RefreshContent();
}

void FriendApplicationView::RefreshContent() {
  SCRIPTED(RefreshContent);
  _list->FillLong<FriendApplicationListItem>(ofPlayer<FriendData>()->profilesOf(FriendListKind::Applicants));
}

void FriendApplicationPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  ofPlayer<FriendData>()->newApplicationMsgSet->items.clear();
  EventDispatcher::TriggerEvent(FriendEvent::REFRESH_FRIEND_NOTICE);
  BasePanel::OnShow(data);
}

void FriendApplicationPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::FriendApplication);
}

}  // namespace ModuleSocial
