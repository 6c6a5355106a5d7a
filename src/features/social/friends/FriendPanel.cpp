/*
 * Shows the friends' window and leads on to the chat window when a conversation is wanted. That
 * happens in two ways: the function that opened the panel carries three arguments, or a row of the
 * list sends OPEN_FRIEND_CHAT. In both cases FriendChatPanel gets id, name and channel as texts,
 * the form its SetData parses.
 */
#include "features/social/friends/FriendPanel.h"

#include "core/ExtensionUtil.h"
#include "events/FriendEvent.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace ModuleSocial {
using GameData::function_helper;

DESCRIBE(FriendPanel)

void FriendPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(FriendEvent::OPEN_FRIEND_LIST, &FriendPanel::OnShowFriendView);
  listen(FriendEvent::OPEN_FRIEND_CHAT, &FriendPanel::OnShowFriendChatView);
  InitView();
  SetData(data);
  BasePanel::OnShow(data);
}

void FriendPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr size_t kFriendNameAndChannel = 3;
  const auto function = data.is<GameData::function>() ? data.to<function_helper::Row>() : nullptr;
  const auto arguments = function ? function_helper::GetFunctionArgs(function) : nullptr;
  if (arguments && arguments->size() == kFriendNameAndChannel)
    ExtensionUtil::Show(PanelName::FriendChatPanel, arguments->items);
  else
    OnShowFriendView();
  // The arguments belong to the function and not to this call. If they stayed, the next opening
  // through the same function would lead to the same chat again.
  if (function) function_helper::ClearFunctionArgs(function);
  BasePanel::SetData(data);
}

void FriendPanel::OnClose() {
  SCRIPTED(OnClose);
  ExtensionUtil::Close(PanelName::ChatEmoji);
  ExtensionUtil::Close(PanelName::ChatBag);
  BasePanel::OnClose();
}

void FriendPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::FriendPanel);
}

void FriendPanel::OnShowFriendChatView(uint64_t dbid, const std::string& name, int32_t channelId) {
  SCRIPTED(OnShowFriendChatView, dbid, name, channelId);
  ExtensionUtil::Close(PanelName::FriendPanel);
  // Numbers travel as texts, and the order must match FriendChatPanel::SetData, which reads them
  // by position.
  ExtensionUtil::Show(PanelName::FriendChatPanel, std::vector<std::string>{toText(dbid), name, toText(channelId)});
}

void FriendPanel::InitView() { SCRIPTED(InitView); }
void FriendPanel::InitVoiceAnimTemplates() { SCRIPTED(InitVoiceAnimTemplates); }
void FriendPanel::OnShowFriendView() { SCRIPTED(OnShowFriendView); }

}  // namespace ModuleSocial
