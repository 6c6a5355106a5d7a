#include "features/chat/ChatTextBlock.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(ChatTextBlock)

Ref<ChatTextBlock> ChatTextBlock::CreateBlock(const Ref<PbChatInfoResp>& message, float maxWidth, Color fontColor,
                                              bool showName, float lineSpacing, TextAlignment textAnchor) {
  SCRIPTED_STATIC(ChatTextBlock, CreateBlock, message, maxWidth, fontColor, showName, lineSpacing, textAnchor);
  NOT_YET();  // names, emoji, voices and links: a link shows only its words
  static const Regex link(R"(\[([^\]]*),\d+\])");
  const std::string text = link.replace(message->msg_bytes ? *message->msg_bytes : "",
                                        [](const RegexMatch& match) { return *match.groups[1]; });
  const FontData font{.fontSize = 24, .alignment = int32_t(textAnchor), .lineSpacing = lineSpacing};
  const auto block = make<ChatTextBlock>(text, std::nullopt, maxWidth, font, fontColor);
  block->Build();
  return block;
}
