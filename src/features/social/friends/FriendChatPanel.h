#pragma once
#include "features/chat/voice/ChatVoiceView.h"
#include "features/chat/window/ChatInputView.h"
#include "features/chat/window/ChatPrivateChannelView.h"
#include "ui/panels/BasePanel.h"

namespace ModuleSocial {

// A conversation with one friend, or with the agent of the customer service.
class FriendChatView : public KContainer {
  CLASS(FriendChatView, KContainer);
  void OnCreate() override;
  void SetPlayerDbid(uint64_t playerDbid, const std::string& playerName, int32_t channelId);
  void ShowNewMsgBtn();
  void SendGskfStatusToServer(uint64_t uid, int32_t channelId);  // once, the agent hears that the player wants to talk
  void OnClickClose();
  void OnClickNewMsg();
  void OnGotoWorldChannel();

 private:
  Child<eng::Text> _nameTxt{this, "Container_top/Label_txtwanjiamingzi"};
  Child<KButton> _closeBtn{this, "Container_top/Button_gunbi", &FriendChatView::OnClickClose};
  View<ChatInputView> _inputView{this, "Container_liaotianfasong"};
  View<ChatPrivateChannelView> _privateChannelView{this, "Container_siliao"};
  View<KDummyButton> _btnNewMsg{this, "Container_xinxinxi", &FriendChatView::OnClickNewMsg};
  Child<eng::Text> _txtNewMsg{_btnNewMsg, "Label_txtxiaoxishu"};
  View<ChatVoiceView> _voiceView{this, "Container_yuyin"};
  View<KDummyButton> _gotoWorldChannelBtn{this, "Label_txtqianwangshijiepindao", &FriendChatView::OnGotoWorldChannel};
  Caption gotoWorldChannelLabel_{this, "Label_txtqianwangshijiepindao", 12172};
};

// Its data is whose id and name, and the channel, all as texts.
class FriendChatPanel : public BasePanel {
  CLASS(FriendChatPanel, BasePanel);
  void OnCreate() override;
  void InitVoiceAnimTemplates();
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnShowFriendChatView(uint64_t playerDbid, const std::string& playerName, int32_t channelId);
  void OnClose() override;
  void OnClickClose();

 private:
  View<KDummyButton> _btnMask{this, "Container_FriendChat/ScaleImage_sharedZhezhao", &FriendChatPanel::OnClickClose};
  View<FriendChatView> _friendChatView{this, "Container_FriendChat/Container_liaotian"};
};

}  // namespace ModuleSocial
