/*
 * Turns a message into a row of the chat list. bubbleOf chooses a template, a view type and an x;
 * Refresh copies that template out of the list, adds the view to it and gives the row its size.
 * Public and private rows differ in that choice. Events that arrive later act on the current view,
 * which an empty row does not have.
 */
#include "features/chat/rows/ChatContentItem.h"

#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/ChatManager.h"
#include "features/chat/rows/bubbles.h"
#include "kernel/Method.h"
#include "ui/kit/lists/KList.h"
#include "world/player/ofPlayer.h"

namespace ModuleChat {

DESCRIBE(ChatRow, ChatContentItem, ChatPrivateContentItem)

static bool isOwn(const Ref<PbChatInfoResp>& message) { return ofPlayer<ChatData>()->CheckIsMySelf(message); }

void ChatRow::Refresh() {
  // The old bubble goes before the record is tested, so a row that has lost its message shows
  // nothing.
  if (view_) eng::destroyNow(&view_->node());
  if (!record()) return;
  const Bubble bubble = bubbleOf(record());
  // The templates hang under the list and not under the row, so the search starts from the list's
  // node.
  eng::Node& list = node().above<KList>()->node();
  const auto source = list.find(bubble.templatePath);
  if (!source) throw MissingKey(fmt("the chat list has no {0}", bubble.templatePath));
  eng::Node* copy = eng::spawn(source, &node());
  copy->active(true);
  copy->makeRect().at({bubble.x, 0});
  // The cast is unchecked: each type that bubbleOf names must derive from ChatItemView.
  view_ = static_cast<ChatItemView*>(copy->add(bubble.view));
  view_->Data(record());
  // Data() builds and measures the bubble before it returns. Taken any earlier, the size would be
  // that of the bare template.
  node().makeRect().size(copy->makeRect().size());
}

void ChatRow::Show() {
  SCRIPTED(Show);
  listen(ChatEvents::STOP_OLD_VOICE_ANIM_WHEN_START_NEW_VOICE, &ChatRow::OnStopOldVoiceAnim);
}

void ChatRow::OnStopOldVoiceAnim(const std::string& voiceId) {
  SCRIPTED(OnStopOldVoiceAnim, voiceId);
  // Refresh leaves no view where there is no record, so testing view_ first also keeps voice_id
  // from being read through a null record.
  if (view_ && record()->voice_id == voiceId) view_->StopPlayVoice();
}

// ---- Public channels

void ChatContentItem::Show() {
  SCRIPTED(Show);
  ChatRow::Show();
  listen(ChatEvents::TRANSLATE_CONTENT, &ChatContentItem::OnClickTranslate);
}

// Only the texts of others can be translated.
void ChatContentItem::OnClickTranslate(const Ref<PbChatInfoResp>& message) {
  SCRIPTED(OnClickTranslate, message);
  // The type must match exactly, so voices, envelopes and the player's own texts are left alone
  // even when the message is the same.
  if (record() != message || !view_ || &view_->ownType() != &LeftChatItemView::classType()) return;
  Refresh();
  // Raised after Refresh, when the row already has its new size.
  ChatManager::Instance()->translate_resize_ok = true;
}

ChatRow::Bubble ChatContentItem::bubbleOf(const Ref<PbChatInfoResp>& message) const {
  constexpr float kOwnX = 70, kOwnEnvelopeX = 102;
  // The system comes first, whatever the type or the sender of the message. After it the type
  // decides, and what is neither voice nor envelope becomes a text. An own voice thus stands at x
  // 70, an own envelope at 102, and those of others at 0.
  if (message->channel_id == public_config::CHANNEL_ID_SYSTEM || ChatInfoHelper::IsSystem(message))
    return {"template/Container_xitong", SystemChatItemView::classType(), 0};
  const bool isMine = isOwn(message);
  if (message->msg_type == public_config::CHAT_MSG_TYPE_VOICE)
    return isMine ? Bubble{"template/Container_yuyinRight", RightVoiceChatItemView::classType(), kOwnX}
                  : Bubble{"template/Container_yuyinLeft", LeftVoiceChatItemView::classType(), 0};
  if (message->msg_type == public_config::CHAT2_MSG_TYPE_RED_ENVELOPE)
    return isMine ? Bubble{"template/Container_hongbaoRight", RightRedEnvelopeItemView::classType(), kOwnEnvelopeX}
                  : Bubble{"template/Container_hongbaoLeft", LeftRedEnvelopeItemView::classType(), 0};
  return isMine ? Bubble{"template/Container_right", RightChatItemView::classType(), kOwnX}
                : Bubble{"template/Container_left", LeftChatItemView::classType(), 0};
}

// ---- Private conversations. The template says where the bubble stands.

ChatRow::Bubble ChatPrivateContentItem::bubbleOf(const Ref<PbChatInfoResp>& message) const {
  // A missing template gives x 0 here without complaint; Refresh then searches for the same path
  // and throws.
  const auto placed = [this](const char* path, const Type& view) {
    const auto source = node().above<KList>()->node().find(path);
    return Bubble{path, view, source ? source->makeRect().at().x : 0};
  };
  if (message->client_channel_type == ClientChatChannelType::SystemType)
    return placed("template/Container_xitong", SystemChatPrivateItemView::classType());
  const bool isMine = isOwn(message);
  if (message->msg_type == public_config::CHAT_MSG_TYPE_VOICE)
    return isMine ? placed("template/Container_yuyinRight", RightVoiceChatPrivateItemView::classType())
                  : placed("template/Container_yuyinLeft", LeftVoiceChatPrivateItemView::classType());
  return isMine ? placed("template/Container_right", RightChatPrivateItemView::classType())
                : placed("template/Container_left", LeftChatPrivateItemView::classType());
}

}  // namespace ModuleChat
