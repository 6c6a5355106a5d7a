/*
 * Holds what the views of a message share, and the two views for lines of the system. Data()
 * stores the message and runs showMessage, which a subclass overrides to build its text with
 * textOf and hang it up with place.
 */
#include "features/chat/rows/ChatItemView.h"

#include "features/chat/ChatData.h"
#include "kernel/Method.h"
#include "ui/kit/lists/KList.h"

DESCRIBE(ChatItemView, SystemChatPrivateItemView, SystemChatItemView)

void ChatItemView::Data(const Ref<PbChatInfoResp>& message) {
  SETTER(Data, message);
  // Stored before Refresh, because showMessage reads it back through Data().
  data_ = message;
  Refresh();
}

void ChatItemView::Refresh() {
  SCRIPTED(Refresh);
  showMessage();
}

Ref<ChatTextBlock> ChatItemView::textOf(const Ref<PbChatInfoResp>& message, float maxWidth, Color color) {
  return ChatTextBlock::CreateBlock(message, maxWidth, color, false, 1, TextAlignment::MiddleLeft);
}

void ChatItemView::place(const ChatTextBlock& block) {
  block.DisplayObject->parent(&node(), false);
  block.DisplayObject->localPos({});
}

eng::Node* ChatItemView::listMask() const {
  const auto list = node().above<KList>();
  return list ? list->node().parent() : nullptr;
}

void SystemChatPrivateItemView::showMessage() {
  constexpr float kTextWidth = 520;
  _block = textOf(Data(), kTextWidth, ChatData::COLOR_SYSTEM_WORLD_CANNEL);
  place(*_block);
  RecalculateSize();
}

void SystemChatItemView::showMessage() {
  constexpr float kTextWidth = 430, kGap = 5;
  _chatChannel->SetChannel(int32_t(Data()->channel_id));
  _block = textOf(Data(), kTextWidth, ChatData::COLOR_SYSTEM_WORLD_CANNEL);
  place(*_block);
  // This overrides the corner that place() has just set. SetChannel has already measured the
  // badge, so its width fits the channel: a badge 60 wide puts the text at x 65.
  _block->DisplayObject->makeRect().at({_chatChannel.node().makeRect().width() + kGap, 0});
  RecalculateSize();
}
