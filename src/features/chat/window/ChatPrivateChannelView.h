#pragma once
#include "features/chat/window/ChatChannelView.h"
#include "net/ServerWatch.h"

// The conversation with one player (channel 15) or with the customer service (17). Its owner sets Channel once, and calls
// RefreshPrivate to turn to somebody.
class ChatPrivateChannelView : public ChatChannelView {
  CLASS(ChatPrivateChannelView, ChatChannelView);
  void RefreshPrivate(uint64_t playerDbid);
  void ReadContent(ReadContentType readContentType) override;
  void ShowContent(const Ref<ChatMessages>& chatInfoList, ReadContentType readContentType) override;
  void ProcessReadNewMsgFlag() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  const Type& itemType() const override;

 private:
  void OnReceivePrivate(int32_t channel, const Ref<PbChatInfoResp>& message);
  void QueryAvatarState();
  void forgetNewMessages();
  bool isService() const;

  uint64_t _playerDbid = 0;  // 0: nobody
  ReadContentType _readContentType = ReadContentType::OnEnable;
  ServerWatch server_;
};
