#pragma once
#include "features/chat/links/chatLinks.h"
#include "protocol/chat.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/KComponentEvent.h"
#include "ui/richtext/TextBlock.h"

// One chat message, laid out in lines, with its faces, links and voice (chatMarkup.h). Its owner holds it, gives
// DisplayObject a parent, and destroys that:
//   block_ = ChatTextBlock::CreateBlock(message, 320, color, false, 1, TextAlignment::MiddleLeft);
//   block_->DisplayObject->parent(&node(), false);
// A text of a stranger may have colours, but not letters of a size of his own.
class ChatTextBlock : public TextBlock {
  CLASS(ChatTextBlock, TextBlock);
  using Message = Ref<PbChatInfoResp>;
  static Ref<ChatTextBlock> CreateBlock(const Message& message, float maxWidth, Color fontColor, bool showName,
                                        float lineSpacing, TextAlignment textAnchor);
  ChatTextBlock(const std::string& content, float maxWidth, const FontData& fontSettings, Color fontColor);

  FIELD(0, uint64_t, SendDbid);
  FIELD(0, uint32_t, SendServerId);
  FIELD(0, uint32_t, SendLv);
  FIELD(0, std::string, VoiceId);
  FIELD(0, int32_t, ChannelId, 11);
  FIELD(0, ChatLinks, LinkWrapperList);
  FIELD(0, bool, IsExsitLinkDataString);
  FIELD(0, bool, IsItemLinksValid, true);
  // Scripts start the loudspeaker. The owner stops it, and tells before it destroys the block.
  KComponentEvent<> VoiceAnimPlayEvent, VoiceAnimStopEvent, OnDestroyEvent;

  Ref<ChatLinkBaseWrapper> GetLinkWrapper(int32_t index) const;  // none: there is no data for this link
  int32_t GetLinkWrapperIndex() { return linkIndex_++; }
  // What the server is asked about the things in bags that are linked. Scripts add them.
  void AddItemLink(const std::string& request);
  std::string GetItemLink(int32_t index) const;
  int32_t GetItemLinkIndex() { return itemLinkIndex_++; }

  static Color GetChannelFontColor(int32_t channel);
  static Vec2 GetChatLinkContentSize(const std::string& content);  // it holds the label that shows this
  static std::string GetLinkContentWithoutSendTime(const Message& message);

 protected:
  static FontData fontOf(int32_t size, TextAlignment alignment, float lineSpacing = 1);
  void takeMessage(const Message& message, bool mayHaveLinks);
  std::vector<Span> FindGraphics() const override;
  Ref<ContentElement> CreateOtherElement(const std::string& match) override;
  Ref<TextLine> CreateTextLine(const Ref<TextLine>& previousLine, float width) override;

 private:
  Ref<ContentElement> createLink(const std::string& token);
  int32_t linkIndex_ = 0, itemLinkIndex_ = 0;
  std::vector<std::string> itemLinks_;
};

// With small faces.
class SmallChatTextBlock : public ChatTextBlock {
 protected:
  using ChatTextBlock::ChatTextBlock;
  Ref<ContentElement> CreateOtherElement(const std::string& match) override;
};

// In the strips of the main interface: smaller, and with the sender's name in front.
class MainUIChatTextBlock : public SmallChatTextBlock {
  CLASS(MainUIChatTextBlock, ChatTextBlock);
  using SmallChatTextBlock::SmallChatTextBlock;
  static Ref<MainUIChatTextBlock> CreateMainUIBlock(const Message& message, float maxWidth, Color fontColor,
                                                    bool isShowName, bool isAddEllipsisSign);

 protected:
  Ref<ContentElement> CreateOtherElement(const std::string& match) override;
};

// For scripts: one line, which may end in "...".
class MiniChatTextBlock : public SmallChatTextBlock {
  CLASS(MiniChatTextBlock, ChatTextBlock);
  using SmallChatTextBlock::SmallChatTextBlock;
  FIELD(0, bool, IsAddEllipsisSign);
  static Ref<MiniChatTextBlock> CreateMiniBlock(const Message& message, float maxWidth, Color fontColor,
                                                bool isShowName, bool isAddEllipsisSign);

 protected:
  void ShowContent() override;

 private:
  void endWithEllipsis(eng::Node& line) const;
};
