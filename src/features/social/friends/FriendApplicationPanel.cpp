/*
 * Lists the people who ask to become friends and sends the player's answer about each. The view
 * refills its list from the applicants' profiles when it is enabled, when a new list of applicants
 * arrives, and after a person is accepted, refused or put on the black list. A row's buttons only
 * send a request through FriendManager; they leave the list alone, and it is redrawn once one of
 * those events comes in. Opening the panel also empties the set of new applications.
 */
#include "features/social/friends/FriendApplicationPanel.h"

#include "core/ExtensionUtil.h"
#include "events/FriendEvent.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(FriendApplicationListItem, FriendApplicationView, FriendApplicationPanel)

void FriendApplicationListItem::OnCreate() {
  // The click handlers get their person from pressed_, so a button whose handler calls take() has
  // to be watched here.
  for (const auto* button : {&_addBlackBtn, &_ignoreBtn, &_agreeBtn}) pressed_.watch(button->node());
}

void FriendApplicationListItem::Refresh() {
  SCRIPTED(Refresh);
  if (record()) person_.show(*record());
}

void FriendApplicationListItem::OnClickAddBlack() {
  SCRIPTED(OnClickAddBlack);
  if (const auto who = pressed_.take()) FriendManager::Instance()->AddBlack(who->dbid);
}

void FriendApplicationListItem::OnClickIgnore() {
  SCRIPTED(OnClickIgnore);
  if (const auto who = pressed_.take()) FriendManager::Instance()->ReplyApplication(who->dbid, false);
}

void FriendApplicationListItem::OnClickAgree() {
  SCRIPTED(OnClickAgree);
  if (const auto who = pressed_.take()) FriendManager::Instance()->ReplyApplication(who->dbid, true);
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
  // The same event announces other kinds of lists too, such as the friends', and those leave this
  // one alone.
  if (tag == FriendListKind::Applicants) RefreshContent();
}

void FriendApplicationView::RefreshContent() {
  SCRIPTED(RefreshContent);
  _list->FillLong<FriendApplicationListItem>(ofPlayer<FriendData>()->profilesOf(FriendListKind::Applicants));
}

void FriendApplicationPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Emptied before the event goes out, because FriendView::RefreshFriendNotice reads this set to
  // decide whether its tip is shown. The other way round it could still find the old applications.
  ofPlayer<FriendData>()->newApplicationMsgSet->items.clear();
  EventDispatcher::TriggerEvent(FriendEvent::REFRESH_FRIEND_NOTICE);
  BasePanel::OnShow(data);
}

void FriendApplicationPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::FriendApplication);
}

}  // namespace ModuleSocial
