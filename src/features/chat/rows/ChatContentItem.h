#pragma once
#include "features/chat/rows/ChatItemView.h"
#include "ui/kit/lists/KListItemBase.h"

namespace ModuleChat {

// A row of a chat list. Its message decides which view it gets, out of the templates that the list holds.
class ChatRow : public ItemOf<Ref<PbChatInfoResp>> {
  CLASS(ChatRow, KListItemBase);
  void Refresh() override;
  void Show() override;
  void OnStopOldVoiceAnim(const std::string& voiceId);  // another voice has begun

 protected:
  struct Bubble {
    const char* templatePath;
    const Type& view;
    float x;
  };
  virtual Bubble bubbleOf(const Ref<PbChatInfoResp>& message) const = 0;
  Handle<ChatItemView> view_;
};

// In a public channel.
class ChatContentItem : public ChatRow {
  CLASS(ChatContentItem, ChatRow);
  void Show() override;
  void OnClickTranslate(const Ref<PbChatInfoResp>& message);

 protected:
  Bubble bubbleOf(const Ref<PbChatInfoResp>& message) const override;
};

// In a conversation with one player.
class ChatPrivateContentItem : public ChatRow {
  CLASS(ChatPrivateContentItem, ChatRow);

 protected:
  Bubble bubbleOf(const Ref<PbChatInfoResp>& message) const override;
};

}  // namespace ModuleChat
