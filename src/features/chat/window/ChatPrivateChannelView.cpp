/*
 * Shows the stored conversation with one partner, taken from the customer service's store or the
 * private one, depending on Channel. RefreshPrivate picks the partner and reads the list; a
 * message arriving on the channel reads it again. ReadContent empties the list and, if anything is
 * stored, passes it to ShowContent, which adds the rows, settles the scroll position and deals
 * with the unread messages. _playerDbid is the key to the stores throughout.
 */
#include "features/chat/window/ChatPrivateChannelView.h"

#include "core/action_config.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/ChatManager.h"
#include "features/chat/rows/ChatContentItem.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ChatPrivateChannelView)

const Type& ChatPrivateChannelView::itemType() const { return ModuleChat::ChatPrivateContentItem::classType(); }
bool ChatPrivateChannelView::isService() const { return Channel == public_config::CHANNEL_ID_GSKF; }

void ChatPrivateChannelView::OnEnable() {
  IsForceContentMoveBottom = true;
  emptyForOtherPlayer();
  listen(ChatEvents::RECEIVE_CONTENT, &ChatPrivateChannelView::OnReceivePrivate);
  startTimer(0, 1000, &ChatPrivateChannelView::QueryAvatarState);
}

// The unread messages are dropped first, because forgetNewMessages still needs the partner's id.
void ChatPrivateChannelView::OnDisable() {
  forgetNewMessages();
  _playerDbid = 0;
}

// The old partner's count and marks go before the read, since ReadContent doesn't reach
// ProcessReadNewMsgFlag when nothing is stored.
void ChatPrivateChannelView::RefreshPrivate(uint64_t playerDbid) {
  SCRIPTED(RefreshPrivate, playerDbid);
  _playerDbid = playerDbid;
  NewMsgCount(0);
  markNew({});
  ReadContent(ReadContentType::OnEnable);
}

// What somebody else writes doesn't scroll it.
void ChatPrivateChannelView::OnReceivePrivate(int32_t channel, const Ref<PbChatInfoResp>& message) {
  if (channel != Channel || _playerDbid == 0) return;
  // Taken before the read, which rebuilds the rows and may move the content to the bottom. It is
  // put back unless the message belongs to the partner shown.
  const float place = content().at().y;
  ReadContent(ReadContentType::EventDispatcher);
  if (ChatInfoHelper::GetFriendDbid(message) != _playerDbid) SetContentY(place);
}

void ChatPrivateChannelView::QueryAvatarState() {
  if (_playerDbid != PlayerAvatar::Player()->dbid() && !server_.isSilent())
    ChatManager::request.sendAbout(_playerDbid, action_config::CHAT_QUERY_AVATAR_STATE, {});
}

void ChatPrivateChannelView::ReadContent(ReadContentType readContentType) {
  SCRIPTED(ReadContent, readContentType);
  list().RemoveAll();
  const auto stored = isService() ? ofPlayer<ChatData>()->ChatGskfData->GetGskfChatInfoListByUid(_playerDbid)
                                  : ofPlayer<ChatData>()->ChatPrivateData->GetPlayerChatInfoListByDbid(_playerDbid);
  if (stored && stored->size() > 0) ShowContent(make<ChatMessages>(stored->items), readContentType);
}

void ChatPrivateChannelView::ShowContent(const Ref<ChatMessages>& chatInfoList, ReadContentType readContentType) {
  SCRIPTED(ShowContent, chatInfoList, readContentType);
  // ProcessReadNewMsgFlag has no parameter for this and reads it from the field, so it must be set
  // before that call.
  _readContentType = readContentType;
  addRows(*chatInfoList);
  RecalculateItemPosition();
  Vec2 bottom = CalculateBottomPosition();
  if (IsForceMoveBottom() || CheckCanMoveBottom(chatInfoList, bottom)) MoveContentToBottom(bottom);
  ProcessReadNewMsgFlag();
}

void ChatPrivateChannelView::ProcessReadNewMsgFlag() {
  SCRIPTED(ProcessReadNewMsgFlag);
  isService() ? ofPlayer<ChatData>()->ChatGskfData->ProcessReadNewMsg(_playerDbid)
              : ofPlayer<ChatData>()->ChatPrivateData->ProcessReadNewMsg(_playerDbid);
  if (_readContentType != ReadContentType::OnEnable) return;
  // The count and the marks must be taken before forgetNewMessages removes the stored entry. Three
  // unread messages give a count of 3, and no entry gives 0 and no marks.
  const auto unread = isService() ? ofPlayer<ChatData>()->ChatGskfData->GetNewMsgByUid(_playerDbid)
                                  : ofPlayer<ChatData>()->ChatPrivateData->GetNewMsgByAvatarDbid(_playerDbid);
  NewMsgCount(unread ? int32_t(unread->size()) : 0);
  markNew(unread ? *unread : ChatMessages());
  forgetNewMessages();
}

void ChatPrivateChannelView::forgetNewMessages() {
  isService() ? ofPlayer<ChatData>()->ChatGskfData->RemoveNewMsgByUid(_playerDbid)
              : ofPlayer<ChatData>()->ChatPrivateData->RemoveNewMsgByAvatarDbid(_playerDbid);
}
