/*
 * Runs the window of a private conversation. The panel receives id, name and channel as texts,
 * parses them in SetData and hands them to the view, which points the input field and the message
 * list at that person. Friends and the customer service agent share this window and only the
 * channel tells them apart; for the agent a request to open the chat goes out as well. Closing the
 * window also closes the emoji and bag panels that belong to its input.
 */
#include "features/social/friends/FriendChatPanel.h"

#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatData.h"
#include "features/chat/text/voiceElements.h"
#include "features/social/service/CustomerServiceData.h"
#include "features/social/service/CustomerServiceManager.h"
#include "kernel/Method.h"
#include "ui/dialogs/UIUtils.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/layout/textHelpers.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(FriendChatView, FriendChatPanel)

// ---- the conversation

void FriendChatView::OnCreate() {
  _gotoWorldChannelBtn.node().getOrAdd<Underline>();
  // Only a starting value; SetPlayerDbid replaces it with the channel of the conversation.
  _privateChannelView->Channel = public_config::CHANNEL_ID_PRIVATE;
  _privateChannelView.show(true);
}

void FriendChatView::SetPlayerDbid(uint64_t playerDbid, const std::string& playerName, int32_t channelId) {
  SCRIPTED(SetPlayerDbid, playerDbid, playerName, channelId);
  // Channel and person are set on the message view before ShowNewMsgBtn asks it for its count, so
  // that the count is for the conversation now shown.
  _privateChannelView->Channel = channelId;
  _nameTxt->text(playerName);
  _inputView->Refresh(channelId, playerDbid);
  _privateChannelView->RefreshPrivate(playerDbid);
  ShowNewMsgBtn();
  SendGskfStatusToServer(playerDbid, channelId);
}

void FriendChatView::ShowNewMsgBtn() {
  SCRIPTED(ShowNewMsgBtn);
  constexpr int32_t kNewMessages = 12009;
  const int32_t count = _privateChannelView->NewMsgCount();
  // The count has to exceed the limit: with a limit of 10, ten new messages leave the button
  // hidden and eleven show it.
  const bool areMany = count > ofPlayer<ChatData>()->NewMsgLimit;
  _btnNewMsg.show(areMany);
  if (areMany) _txtNewMsg->text(ExtensionUtil::ToLanguage(kNewMessages, count));
}

void FriendChatView::SendGskfStatusToServer(uint64_t uid, int32_t channelId) {
  SCRIPTED(SendGskfStatusToServer, uid, channelId);
  CustomerServiceData& agent = *ofPlayer<CustomerServiceData>();
  // The flag lives in the player's data rather than in this view, so opening the window again
  // doesn't repeat the request. It is set as soon as the request is sent, without waiting for an
  // answer.
  if (channelId != public_config::CHANNEL_ID_GSKF || agent.isSendGskfStatus) return;
  CustomerServiceManager::Instance()->GskfCreateChatReq(uid);
  agent.isSendGskfStatus = true;
}

void FriendChatView::OnClickClose() {
  SCRIPTED(OnClickClose);
  EventDispatcher::TriggerEvent(ChatEvents::CLEAR_CHAT_INPUT_DATA);  // the chat window below keeps what he writes there
  for (const int32_t panel : {PanelName::ChatEmoji, PanelName::ChatBag, PanelName::FriendChatPanel})
    ExtensionUtil::Close(panel);
}

void FriendChatView::OnClickNewMsg() {
  SCRIPTED(OnClickNewMsg);
  // Hidden at once without asking for a new count; ShowNewMsgBtn decides afresh when SetPlayerDbid
  // runs.
  _btnNewMsg.show(false);
  _privateChannelView->SlideToAppointPoint();
}

void FriendChatView::OnGotoWorldChannel() {
  SCRIPTED(OnGotoWorldChannel);
  ExtensionUtil::Close(PanelName::FriendChatPanel);
  ExtensionUtil::Show(PanelName::Chat, public_config::CHANNEL_ID_WORLD);
}

// ---- the panel

void FriendChatPanel::OnCreate() {
  _friendChatView.show(true);
  InitVoiceAnimTemplates();
}

void FriendChatPanel::InitVoiceAnimTemplates() {
  SCRIPTED(InitVoiceAnimTemplates);
  constexpr int32_t kBubbleOfFriends = 3;
  ChatVoiceAnimPlayPool::Instance()->AddVoiceAnimTemplate(
      kBubbleOfFriends,
      node().find("Container_FriendChat/Container_liaotianneirong/ScrollView_liebiao/mask/content/template/"
                  "Container_shuohuaanniu"));
}

void FriendChatPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void FriendChatPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto arguments = data.is<List<std::string>>() ? data.to<Ref<List<std::string>>>() : nullptr;
  // Needs exactly three texts in this order: 1001, Ann and 3 open the conversation with id 1001,
  // named Ann, on channel 3. Data of another type or length leaves the view as it is.
  if (arguments && arguments->size() == 3)
    OnShowFriendChatView(parse<uint64_t>((*arguments)[0]), (*arguments)[1], parse<int32_t>((*arguments)[2]));
  BasePanel::SetData(data);
}

void FriendChatPanel::OnShowFriendChatView(uint64_t playerDbid, const std::string& playerName, int32_t channelId) {
  SCRIPTED(OnShowFriendChatView, playerDbid, playerName, channelId);
  _friendChatView->SetPlayerDbid(playerDbid, UIUtils::AdjustName(playerName).str(), channelId);
}

void FriendChatPanel::OnClose() {
  SCRIPTED(OnClose);
  // FriendChatView::OnClickClose closes these two itself, but a click on the mask or the way to
  // the world channel closes only the chat panel, so they are closed here for those cases.
  ExtensionUtil::Close(PanelName::ChatEmoji);
  ExtensionUtil::Close(PanelName::ChatBag);
  BasePanel::OnClose();
}

void FriendChatPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::FriendChatPanel);
}

}  // namespace ModuleSocial
