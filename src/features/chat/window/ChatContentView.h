#pragma once
#include "features/chat/voice/ChatVoiceView.h"
#include "features/chat/window/ChatChannelView.h"
#include "features/chat/window/ChatInputView.h"
#include "ui/kit/KToggleGroup.h"

namespace ModuleChat {

// The body of the chat window: a tab and a list for each channel, and the input bar, or the reason why the player can't
// speak there.
class ChatContentView : public KContainer {
  CLASS(ChatContentView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void SetData(const Value& data);  // a channel, a text or an item's link

  void OnChannelChanged(int32_t index);
  void RefreshChannelToggle();  // which tabs there are
  void ShowCrossChannel();      // for scripts
  void RefreshPrivateChatBtn();
  void ShowChannelContent(int32_t channel);
  void ShowInputView(int32_t channel);
  void ShowNewMsgBtn(int32_t channel);
  int32_t GetChannel(int32_t index) const;
  void OnShowFriendList();
  void OnClickNewMsg();

 private:
  struct Tab {
    int32_t channel, label;
    const char* view;
  };
  static const Tab kTabs[8];
  int32_t tabOf(int32_t channel) const;  // -1: it has none
  bool isShown(int32_t channel) const;
  void close();
  void onLock(bool isLocked);
  void refreshRights();

  Child<eng::Node> _chatContainer{this, "Container_liaotianbanmian"};
  Child<KButton> _btnReturn{_chatContainer, "Button_suohuianniu", &ChatContentView::close};
  Child<KToggleGroup> _channelToggleGroup{_chatContainer, "ToggleGroup_menu", &ChatContentView::OnChannelChanged};
  Child<KButton> _btnFriend{_chatContainer, "Button_haoyou", &ChatContentView::OnShowFriendList};
  Child<eng::Node> _imgFriendTip{_btnFriend, "tishi", kOptional};
  Child<KToggle> _toggleLock{_chatContainer, "Toggle_suo", &ChatContentView::onLock};
  View<ChatInputView> _inputView{this, "Container_liaotianshurukuang"};
  Child<eng::Node> _forbitSendContainer{this, "Container_cipindaobunengfayan"};
  Child<eng::Text> _forbidSendTxt{_forbitSendContainer, "Label_txtcipindaobunengfayan"};
  View<ChatVoiceView> _voiceView{this, "Container_yuyin"};
  View<KDummyButton> _btnNewMsg{this, "Container_xinxinxi", &ChatContentView::OnClickNewMsg};
  Child<eng::Text> _txtNewMsg{_btnNewMsg, "Label_txtxiaoxishu"};

  std::vector<Handle<ChatChannelView>> views_;  // by tab
  std::vector<Vec2> places_;                    // where the tabs of the template stand
  Handle<ChatChannelView> _currentView;
  int32_t _curSelectIndex = 0;
};

}  // namespace ModuleChat
