/*
 * Fills the picker with emoji and reports the index of the tapped one through an event. The panel
 * passes its data on to the view, which reads it as a point in the world and moves its body above
 * that. Choosing does not close the picker here; a tap on the mask does.
 */
#include "features/chat/pickers/ChatEmojiPanel.h"

#include "core/ExtensionUtil.h"
#include "events/ChatEvents.h"
#include "features/chat/text/ChatEmojiDefine.h"
#include "features/chat/text/TessikSpriteAnimationUtils.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace ModuleChat {

DESCRIBE(ChatEmojiItem, ChatEmojiView, ChatEmojiPanel)

void standAbove(eng::Node& body, const Value& place) {
  if (!place.is<Vec3>()) return;
  // Setting the world position overwrites x as well, so the old local x is kept and put back. Only
  // the height follows the point: with a local y of 100 after the move and a body 200 high, y
  // becomes 300.
  const Vec3 before = body.localPos();
  body.pos(place.to<Vec3>());
  body.localPos({before.x, body.localPos().y + body.makeRect().height(), body.localPos().z});
}

void ChatEmojiItem::Refresh() {
  const int32_t index = ChatEmojiDefine::GetEmojiIndex(record());
  TessikSpriteAnimationUtils::AddAnimation(&node(), ChatEmojiDefine::GetEmojiSpriteNameList(record())->items,
                                           ChatEmojiDefine::GetEmojiWidth(index),
                                           ChatEmojiDefine::GetEmojiHeight(index));
}

void ChatEmojiView::OnCreate() {
  _emojiList->onItemClicked.AddListener(bind(this, &ChatEmojiView::choose));
  _scrollPage->TotalPage(2);
  _emojiList->Fill<ChatEmojiItem>(ChatEmojiDefine::GetEmojiFirstSpriteNameList());
}

void ChatEmojiView::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  standAbove(*_emojiContaier, data);
}

void ChatEmojiView::choose(KList*, KListItemBase* item) {
  EventDispatcher::TriggerEvent(ChatEvents::SELECT_EMOJI, item->Index);
}
void ChatEmojiView::close() { ExtensionUtil::Close(PanelName::ChatEmoji); }

void ChatEmojiPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _chatEmojiView->SetData(data);
  BasePanel::OnShow(data);
}

}  // namespace ModuleChat
