/*
 * Shows one chat message as a compact row and turns a tap on it into opening a chat panel. Each
 * refresh with a record drops the old text block, builds a new one, puts it beside the channel
 * label and then fits the row and its mask to the text. Placing and sizing read the block, so it
 * has to be built first. A tap opens the general chat panel, except for private and GSKF messages,
 * which open a panel for one partner.
 */
#include "features/chat/ChatMainUIItem.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/public_config.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/social/FriendData.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleChat {

DESCRIBE(ChatMainUIItem)

static float textWidth() {
  const bool isChinese =
      SystemConfig::Language == "cn" || SystemConfig::Language == "tw" || SystemConfig::LocalLanguage == "cn";
  const bool isArabic = SystemConfig::isArabicLayout();
  // Chinese is tested first, so it wins over an Arabic layout. In the horizontal interface 300
  // becomes 215, 240 becomes 180 and 245 becomes 185.
  const float width = isChinese ? 300 : isArabic ? 240 : 245;
  return Global::IsHorizontalUI() ? width - (isChinese ? 85 : 60) : width;
}

void ChatMainUIItem::Refresh() {
  // Without a record the row keeps the text block it had.
  if (!record()) return;
  _chatChannel->SetChannel(int32_t(record()->channel_id));
  DestroyTextBlock();
  _block = CreateMiniTextBlock(record());
  _block->DisplayObject->parent(&node(), false);
  SetTextBlockPosition();
  ResizeItem();
}

void ChatMainUIItem::DestroyTextBlock() {
  if (_block && _block->DisplayObject) eng::destroy(_block->DisplayObject.get());
  _block = nullptr;
}

Color ChatMainUIItem::GetChannelFontColor(int32_t channel) {
  SCRIPTED_STATIC(ChatMainUIItem, GetChannelFontColor, channel);
  if (channel == public_config::CHANNEL_ID_PRIVATE) return {214 / 255.f, 120 / 255.f, 228 / 255.f, 1};
  if (channel == public_config::CHANNEL_ID_TEAM) return {237 / 255.f, 198 / 255.f, 61 / 255.f, 1};
  return {254 / 255.f, 254 / 255.f, 254 / 255.f, 1};
}

Ref<ChatTextBlock> ChatMainUIItem::CreateMiniTextBlock(const Ref<PbChatInfoResp>& message) const {
  SCRIPTED(CreateMiniTextBlock, message);
  const bool isSystem = ChatInfoHelper::IsSystem(message);
  const Color color =
      isSystem ? ChatData::COLOR_SYSTEM_WORLD_CANNEL : GetChannelFontColor(int32_t(message->channel_id));
  return MainUIChatTextBlock::CreateMainUIBlock(message, textWidth(), color, !isSystem, false);
}

void ChatMainUIItem::SetTextBlockPosition() {
  constexpr float kGap = 5;
  eng::Rectangle& channel = _chatChannel.node().makeRect();
  // The label goes to the top first, because the text takes its height from it. A label at x 10
  // with width 60 puts the text at 75.
  channel.at({channel.at().x, 0});
  _block->DisplayObject->makeRect().at({channel.at().x + channel.width() + kGap, channel.at().y});
}

// One line of text leaves it as high as the template has it.
void ChatMainUIItem::ResizeItem() {
  eng::Rectangle& own = node().makeRect();
  own.size({_block->Width, _block->LineCount() > 1 ? _block->Height : own.height()});
  // Read after the row has its new size, so the mask covers all lines.
  _maskRect->makeRect().setHeight(own.height());
}

void ChatMainUIItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  const auto channel = int32_t(record()->channel_id);
  if (channel == public_config::CHANNEL_ID_PRIVATE || channel == public_config::CHANNEL_ID_GSKF)
    return answerPrivately(channel == public_config::CHANNEL_ID_PRIVATE);
  // Set before the panel is shown, so that it is there when the panel opens.
  ofPlayer<ChatData>()->IsMoveToBottom = true;
  ExtensionUtil::Show(PanelName::Chat, channel);
}

void ChatMainUIItem::answerPrivately(bool mustBeFriend) {
  constexpr int32_t kNoFriendTip = 12040;
  const auto& message = record();
  const bool isOwn = ChatInfoHelper::IsSelf(message);
  uint64_t partner = isOwn ? message->accept_dbid : message->send_dbid;
  if (mustBeFriend) {
    // The friend list is searched by owner, so a friend who wrote with a season character is found
    // too. The panel then gets the owner's id; a GSKF partner keeps the id from the message.
    partner = ChatInfoHelper::GetOwnerIdBySeasonDbid(partner);
    const auto& friends = ofPlayer<FriendData>()->myFriendList;
    if (std::ranges::find(friends, partner) == friends.end()) return TessikUtils::FloatTips(kNoFriendTip);
  }
  const std::vector<std::string> parameters{toText(partner), (isOwn ? message->accept_name : message->send_name).str(),
                                            toText(message->channel_id)};
  ExtensionUtil::Show(PanelName::FriendChatPanel, make<List<std::string>>(parameters));
}

}  // namespace ModuleChat
