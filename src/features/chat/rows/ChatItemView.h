#pragma once
#include "features/chat/ChatTextBlock.h"
#include "features/chat/rows/ChatChannelItem.h"
#include "ui/kit/KContainer.h"

// One message in a chat list. Its row gives it the message, once, and takes its size.
class ChatItemView : public KContainer {
  CLASS(ChatItemView, KContainer);
  const Ref<PbChatInfoResp>& Data() const { return data_; }
  void Data(const Ref<PbChatInfoResp>& message);
  void Refresh();
  virtual void StopPlayVoice() {}

 protected:
  virtual void showMessage() {}
  static Ref<ChatTextBlock> textOf(const Ref<PbChatInfoResp>& message, float maxWidth, Color color);
  void place(const ChatTextBlock& block);  // below this view, at its corner
  eng::Node* listMask() const;             // the window of the list that holds it; none outside of one

 private:
  Ref<PbChatInfoResp> data_;
};

// A line of the system: without a head, and across the row.
class SystemChatPrivateItemView : public ChatItemView {
  CLASS(SystemChatPrivateItemView, ChatItemView);

 private:
  void showMessage() override;
  Ref<ChatTextBlock> _block;
};

// The same with the badge of its channel.
class SystemChatItemView : public ChatItemView {
  CLASS(SystemChatItemView, ChatItemView);

 private:
  void showMessage() override;
  View<ChatChannelItem> _chatChannel{this, "Container_pingdaotou"};
  Ref<ChatTextBlock> _block;
};
