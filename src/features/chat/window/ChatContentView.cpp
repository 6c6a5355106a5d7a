/*
 * Runs the chat window: its tabs, the message view behind each of them and the line for writing.
 * An entry of kTabs, its toggle and its view in views_ share one index, so their order must agree.
 * Choosing a tab leads to OnChannelChanged, which prepares the input, swaps the views and then
 * shows either the input or the reason why the player can't write. Changes of team, level or
 * alliance repeat that last step for the current tab.
 */
#include "features/chat/window/ChatContentView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "events/TeamEvents.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatManager.h"
#include "features/functions/function_helper.h"
#include "features/social/TeamData.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleChat {

DESCRIBE(ChatContentView)

const ChatContentView::Tab ChatContentView::kTabs[8]{
    {public_config::CHANNEL_ID_SYSTEM, 12002, "Container_xitong"},
    {public_config::CHANNEL_ID_WORLD, 12003, "Container_shijie"},
    {public_config::CHANNEL_ID_CROSS, 12041, "Container_kuafu"},
    {public_config::CHANNEL_ID_GUILD, 12004, "Container_lianmeng"},
    {public_config::CHANNEL_ID_TEAM_INVITE, 12005, "Container_zudui"},
    {public_config::CHANNEL_ID_TEAM, 12006, "Container_duiwu"},
    {public_config::CHANNEL_ID_CROSS_CAMP, 12251, "Container_zhenying"},
    {public_config::CHANNEL_ID_LEGION, 300000, "Container_juntuan"},
};

void ChatContentView::OnCreate() {
  _forbitSendContainer.show(false);
  _imgFriendTip.show(false);
  // The places are noted before RefreshChannelToggle moves any toggle; from then on they serve as
  // slots to be filled from the first.
  for (const auto& tab : _channelToggleGroup->GetToggleList()) places_.push_back(tab->node().makeRect().at());
  for (int32_t i = 0; i < std::ssize(kTabs); i++) {
    (*_channelToggleGroup)[i].SetLabel(ExtensionUtil::ToLanguage(kTabs[i].label));
    const auto place = eng::findOrGrow(node(), kTabs[i].view);
    // The node is off before the view is added. Otherwise the view could be enabled, and read
    // messages, before its Channel is set.
    place->active(false);
    const Handle view = place->add<ChatChannelView>();
    view->Channel = kTabs[i].channel;
    views_.push_back(view);
  }
}

void ChatContentView::OnEnable() {
  listen(TeamEvents::TEAM_INFO_CHANGE, &ChatContentView::refreshRights);
  keepCurrent(this, {"level", "alliance_state"}, &ChatContentView::refreshRights);
  _channelToggleGroup->SelectIndex(0);
  _toggleLock->on(ofPlayer<ChatData>()->IsLock);  // another character may have locked it
  RefreshPrivateChatBtn();
  RefreshChannelToggle();
}

void ChatContentView::OnDisable() {
  // The next SetData that names no channel then starts from the first tab.
  _curSelectIndex = 0;
  // A view left active would go on taking messages behind a closed window.
  if (_currentView) _currentView->node().active(false);
}

void ChatContentView::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  int32_t index = _curSelectIndex;
  if (data.is<int32_t>()) {
    // The number is a channel, not an index. One without a tab leaves the current choice as it is.
    if (const int32_t tab = tabOf(data.to<int32_t>()); tab >= 0) index = tab;
  } else if (data.is<ChatItemLinkWrapper>()) {
    _inputView->AddItemLink(data.to<Ref<ChatItemLinkWrapper>>());
  } else if (const auto text = data.is<std::string>() ? data.to<std::string>() : ""; !text.empty()) {
    _inputView->SetContent(text);
  }
  _channelToggleGroup->SelectIndex(index);
  // Called directly, so the content is shown even if this tab was already the selected one.
  OnChannelChanged(index);
}

void ChatContentView::close() { EventDispatcher::TriggerEvent(ChatEvents::CLOSE_CHAT_PANEL); }
void ChatContentView::onLock(bool isLocked) { ofPlayer<ChatData>()->IsLock = isLocked; }

// He may join a team or a guild, and reach the level for a channel, while it lies open.
void ChatContentView::refreshRights() {
  RefreshPrivateChatBtn();
  ShowInputView(GetChannel(_curSelectIndex));
}

// ---- The tabs

int32_t ChatContentView::GetChannel(int32_t index) const {
  SCRIPTED(GetChannel, index);
  // An index outside the table, such as -1 or 8, falls back to the first tab's channel.
  return kTabs[index > 0 && index < std::ssize(kTabs) ? index : 0].channel;
}
int32_t ChatContentView::tabOf(int32_t channel) const {
  // The reverse of GetChannel, with -1 for a channel that has no tab.
  const auto tab = std::ranges::find(kTabs, channel, &Tab::channel);
  return tab == std::end(kTabs) ? -1 : int32_t(tab - kTabs);
}

// A season leaves the choice to the scripts, as far as they have one.
bool ChatContentView::isShown(int32_t channel) const {
  const auto player = PlayerAvatar::Player();
  const auto scripts = GameOfTheSeasonManager::IsInSeason() ? newScriptData("LuaChatDataManager") : nullptr;
  // Scripts without this function leave the decision to the rules below, even in a season.
  if (scripts && scripts->function("S_CheckChannelToggleActive"))
    return callOn<bool>(scripts, "S_CheckChannelToggleActive", channel);
  int64_t camp = 0;
  switch (channel) {
    case public_config::CHANNEL_ID_CROSS: return ChatManager::isCrossChannelOpen();
    case public_config::CHANNEL_ID_CROSS_CAMP:
      // Missing script data hides the tab just as a camp below 1 does.
      return player->luaScritp && player->luaScritp->number("cross_camp", camp) && camp >= 1;
    case public_config::CHANNEL_ID_LEGION: return false;
    default: return true;
  }
}

void ChatContentView::RefreshChannelToggle() {
  SCRIPTED(RefreshChannelToggle);
  size_t place = 0;
  for (int32_t i = 0; i < std::ssize(kTabs); i++) {
    eng::Node& tab = (*_channelToggleGroup)[i].node();
    tab.active(isShown(kTabs[i].channel));
    // Only shown tabs use up a slot, so no gap remains: if tabs 0, 1 and 3 are shown, tab 3 moves
    // to the third place. A hidden tab keeps its old position until it is shown again.
    if (tab.activeSelf() && place < places_.size()) tab.makeRect().at(places_[place++]);
  }
}

void ChatContentView::ShowCrossChannel() {
  SCRIPTED(ShowCrossChannel);
  RefreshChannelToggle();
}

void ChatContentView::OnChannelChanged(int32_t index) {
  SCRIPTED(OnChannelChanged, index);
  // Stored first, because refreshRights later takes the channel from it.
  _curSelectIndex = index;
  const int32_t channel = GetChannel(index);
  _inputView->Refresh(channel, 0);
  ShowChannelContent(channel);
  ShowInputView(channel);
}

void ChatContentView::ShowChannelContent(int32_t channel) {
  SCRIPTED(ShowChannelContent, channel);
  // The old view goes off before the new one comes on. If both are the same, this still enables it
  // anew, so it reads what has waited and counts its new messages again.
  if (_currentView) _currentView->node().active(false);
  if (const int32_t tab = tabOf(channel); tab >= 0) _currentView = views_[size_t(tab)];
  ofPlayer<ChatData>()->CurViewChannel = channel;
  _currentView->node().active(true);
  // The button comes after the activation, since the view sets its NewMsgCount while it is being
  // enabled.
  ShowNewMsgBtn(channel);
}

// ---- Speaking

void ChatContentView::ShowInputView(int32_t channel) {
  SCRIPTED(ShowInputView, channel);
  constexpr int32_t kNobodyText = 12008, kNoGuildText = 12032, kNoTeamText = 12033, kLevelText = 12056;
  const auto player = PlayerAvatar::Player();
  const auto data = PlayerDataManager::Instance();
  // An empty reason means that he may write, so a channel without a case below is open to
  // everyone.
  std::string reason;
  switch (channel) {
    case public_config::CHANNEL_ID_SYSTEM:
    case public_config::CHANNEL_ID_TEAM_INVITE: reason = ExtensionUtil::ToLanguage(kNobodyText); break;
    case public_config::CHANNEL_ID_GUILD:
    case public_config::CHANNEL_ID_LEGION:
      if (!player->alliance_state) reason = ExtensionUtil::ToLanguage(kNoGuildText);
      break;
    case public_config::CHANNEL_ID_TEAM:
      if (data->TeamData->teamId() == 0) reason = ExtensionUtil::ToLanguage(kNoTeamText);
      break;
    case public_config::CHANNEL_ID_CROSS:
      // The limit itself is enough: where 40 is required, level 39 gets the text with 40 in it,
      // and level 40 may write.
      if (const int32_t least = data->ChatData->ChatCrossLevelLimit; int32_t(player->level()) < least)
        reason = ExtensionUtil::ToLanguage(kLevelText, least);
      break;
  }
  _forbidSendTxt->text(reason);
  _forbitSendContainer.show(!reason.empty());
  // Notice and input exclude each other, so both must be set from the same reason.
  _inputView.show(reason.empty());
}

void ChatContentView::ShowNewMsgBtn(int32_t channel) {
  SCRIPTED(ShowNewMsgBtn, channel);
  constexpr int32_t kNewMessagesText = 12009;
  const int32_t count = _currentView->NewMsgCount();
  const bool counts = channel == public_config::CHANNEL_ID_GUILD || channel == public_config::CHANNEL_ID_TEAM;
  // The limit itself isn't enough here: with NewMsgLimit at 10, the button appears from 11 on. In
  // other channels it stays hidden, whatever the count.
  _btnNewMsg.show(counts && count > ofPlayer<ChatData>()->NewMsgLimit);
  _txtNewMsg->text(ExtensionUtil::ToLanguage(kNewMessagesText, count));
}
void ChatContentView::OnClickNewMsg() {
  SCRIPTED(OnClickNewMsg);
  _btnNewMsg.show(false);
  // The button goes at the first click and can return only when a channel is shown again.
  _currentView->SlideToAppointPoint();
}

// ---- Friends

void ChatContentView::RefreshPrivateChatBtn() {
  SCRIPTED(RefreshPrivateChatBtn);
  constexpr int32_t kPrivateChatFunction = 4;
  // refreshRights comes here as well, because a new level may open the function while the window
  // is in use.
  _btnFriend.show(GameData::isOpen(kPrivateChatFunction));
}
void ChatContentView::OnShowFriendList() {
  SCRIPTED(OnShowFriendList);
  constexpr int32_t kFriendsFunction = 2;
  UIManager::Instance()->ClosePanel(PanelName::Chat);
  GameData::navigate(kFriendsFunction);
}

}  // namespace ModuleChat
