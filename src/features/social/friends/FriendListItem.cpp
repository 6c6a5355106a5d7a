/*
 * Fills one row of the friends' list and answers its buttons. The row is given only an id; Refresh
 * looks up the profile in the player's dictionary of friends, keeps it in _data and draws name,
 * presence, intimacy, message tip and homeland button from there. Between full refreshes two
 * events update single parts: a change of intimacy and a received chat message. The menu and the
 * chat act on the person taken from pressed_, the homeland visit on _data.
 */
#include "features/social/friends/FriendListItem.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/functions/function_helper.h"
#include "features/social/FriendData.h"
#include "kernel/Method.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(FriendListItem)

void FriendListItem::OnCreate() {
  for (eng::Node* button : {&_iconMaskBtn.node(), &_chatBtn.node()}) pressed_.watch(*button);
}

void FriendListItem::OnEnable() {
  listen(FriendEvent::REFRESH_INITIMATE_NUM, &FriendListItem::RefreshInitimate);
  listen(ChatEvents::RECEIVE_CONTENT, &FriendListItem::RefreshNewMsgTips);
}

void FriendListItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kOnline = 20809, kPlaysInSeason = 300594;
  _data = ofPlayer<FriendData>()->myFriendDict->entries.get(record());
  // Without a profile the row keeps what it showed before, and as _data is now null, visitHome
  // does nothing.
  if (!_data) return;
  const bool isOnline = _data->is_online == 1, isInSeason = ChatInfoHelper::GetDemonOnline(_data) == 1;
  // Either kind of presence counts. When both hold, the text for being online wins over the one
  // for playing in the season.
  const bool isHere = isOnline || isInSeason;
  person_.show(*_data, !isHere);
  // Comes after person_.show, which is handed the whole profile, so that the name without its #
  // sign is the one that stays: Ann#7 reads Ann7.
  person_.name->text(replace(_data->name.str(), "#", ""));
  _onlineLabel.show(isHere);
  _offlineLabel.show(!isHere);
  if (isHere)
    _onlineLabel->text(ExtensionUtil::ToLanguage(isOnline ? kOnline : kPlaysInSeason));
  else
    _offlineLabel->text(FormatOfflineTime(_data->line_time));

  _intimateView->SetData(_data->dbid);
  RefreshInitimate(_data->dbid);
  RefreshNewMsgTips();
  RefreshHomeland();
}

std::string FriendListItem::FormatOfflineTime(uint32_t lineTime) {
  SCRIPTED_STATIC(FriendListItem, FormatOfflineTime, lineTime);
  constexpr int32_t kOverAYearText = 20759, kMonthsAgoText = 20758, kDaysAgoText = 20757, kHoursAgoText = 20756,
                    kMinutesAgoText = 20755;
  // A month counts 30 days and a year 360. The limits from a day upwards must be exceeded, so
  // exactly 86400 seconds still read as 24 hours, while 90000 seconds read as 1 day.
  constexpr int32_t kMinute = 60, kHour = 3600, kDay = 86400, kMonth = 30 * kDay, kYear = 12 * kMonth;
  // The difference is taken unsigned and then read as signed, so a time slightly ahead of the
  // server's clock gives a small negative number instead of a huge one. Server time 1000 and
  // lineTime 1005 give -5, which ends below as 1 minute.
  const auto seconds = int32_t(uint32_t(Global::serverTimeStampSecond()) - lineTime);
  if (seconds > kYear) return ExtensionUtil::ToLanguage(kOverAYearText, seconds / kMonth);
  if (seconds > kMonth) return ExtensionUtil::ToLanguage(kMonthsAgoText, seconds / kMonth);
  if (seconds > kDay) return ExtensionUtil::ToLanguage(kDaysAgoText, seconds / kDay);
  if (seconds >= kHour) return ExtensionUtil::ToLanguage(kHoursAgoText, seconds / kHour);
  return ExtensionUtil::ToLanguage(kMinutesAgoText, std::max(1, seconds / kMinute));
}

void FriendListItem::RefreshInitimate(uint64_t dbid) {
  SCRIPTED(RefreshInitimate, dbid);
  // The event names one friend but reaches the rows of others too, so a row drops ids that aren't
  // its own.
  if (dbid != record()) return;
  // Looked up again rather than taken from _data, in case the dictionary now holds another object
  // for this id.
  _data = ofPlayer<FriendData>()->myFriendDict->entries.get(dbid);
  if (!_data) return LoggerHelper::Error("[RefreshInitimate] _data == null");
  _intimateView->RefreshIntimate(int32_t(_data->intimate));
  _intimateTxt->text(toText(_data->intimate));
}

void FriendListItem::RefreshNewMsgTips() {
  SCRIPTED(RefreshNewMsgTips);
  const auto& chat = *ofPlayer<ChatData>()->ChatPrivateData;
  _chatBtnTip.show(chat.HasChatPlayerNewMsgWithDbid(record()));
}

void FriendListItem::RefreshHomeland() {
  SCRIPTED(RefreshHomeland);
  constexpr int32_t kHomelandFunction = 494;
  const auto function = GameData::function_helper::GetFunction(kHomelandFunction);
  // _data is tested first because the level is read from it; a row without a profile hides the
  // button. Otherwise the function must be open and the friend's own level high enough for it.
  _homelandBtn.show(_data && GameData::isOpen(kHomelandFunction) &&
                    GameData::function_helper::IsOpenByLevel(function, int32_t(_data->level)));
}

// ---- the buttons

void FriendListItem::openMenu() {
  if (const auto who = pressed_.take())
    InteractionManager::Instance()->ShowInteraction(who, &_iconMaskBtn.node(), node().parent()->parent(),
                                                    PanelName::FriendPanel);
}

void FriendListItem::chat() {
  if (const auto who = pressed_.take())
    EventDispatcher::TriggerEvent(FriendEvent::OPEN_FRIEND_CHAT, who->dbid, who->name.str(),
                                  public_config::CHANNEL_ID_PRIVATE);
}

void FriendListItem::visitHome() {
  constexpr int32_t kVisit = 416054, kGo = 416055;
  if (!_data) return;
  // The id is copied into the callback, so a late answer still concerns the friend named in the
  // question, even if the row shows somebody else by then.
  ask({.text = ExtensionUtil::ToLanguage(kVisit, _data->name.str()),
       .sure = kGo,
       .onSure = [dbid = _data->dbid] { EventDispatcher::TriggerEvent(FriendEvent::FRIEND_SKIP_HOMELAND, dbid); },
       .onCancel = nullptr,
       .isModal = false});
}

}  // namespace ModuleSocial
