#pragma once
#include "features/chat/ChatTextBlock.h"
#include "features/chat/rows/ChatChannelItem.h"
#include "ui/kit/lists/KListItemBase.h"

namespace ModuleChat {

// A message in a strip of the main interface. A tap opens the place to answer.
class ChatMainUIItem : public ItemOf<Ref<PbChatInfoResp>> {
  CLASS(ChatMainUIItem, KListItemBase);
  void Refresh() override;
  static Color GetChannelFontColor(int32_t channel);
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  void DestroyTextBlock();
  Ref<ChatTextBlock> CreateMiniTextBlock(const Ref<PbChatInfoResp>& message) const;
  void SetTextBlockPosition();
  void ResizeItem();
  void answerPrivately(bool mustBeFriend);

  View<ChatChannelItem> _chatChannel{this, "Container_pingdaotou"};
  Child<eng::Node> _maskRect{this, "ScaleImage_sharedZhezhao"};
  Ref<ChatTextBlock> _block;
};

}  // namespace ModuleChat
