#pragma once
#include "protocol/chat.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/richtext/TextBlock.h"

// One chat message, laid out in lines. Its owner gives DisplayObject a parent, and destroys it.
class ChatTextBlock : public TextBlock {
  CLASS(ChatTextBlock, TextBlock);
  using TextBlock::TextBlock;
  static Ref<ChatTextBlock> CreateBlock(const Ref<PbChatInfoResp>& message, float maxWidth, Color fontColor,
                                        bool showName, float lineSpacing, TextAlignment textAnchor);
};
