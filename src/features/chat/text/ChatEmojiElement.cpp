/*
 * Draws one face inside a chat text, from a mark such as "[E5]". The sprites are looked up once,
 * at construction, and whether there are any decides size, place and content alike: an animation,
 * or the mark itself as text.
 */
#include "features/chat/text/ChatEmojiElement.h"

#include "features/chat/text/ChatEmojiDefine.h"
#include "features/chat/text/TessikSpriteAnimationUtils.h"
#include "kernel/Method.h"
#include "ui/richtext/TextBlock.h"

DESCRIBE(ChatEmojiElement, MiniChatEmojiElement)

ChatEmojiElement::ChatEmojiElement(const std::string& token)
    : ChatEmojiElement(token, {ChatEmojiDefine::GetContentEmojiWidth(), ChatEmojiDefine::GetContentEmojiHeight()},
                       {2.5f, -2.5f}) {}

// The number is what remains without the first two characters and the last: "[E12]" has 5, so
// substr(2, 2) gives "12".
ChatEmojiElement::ChatEmojiElement(const std::string& token, Vec2 size, Vec2 offset)
    : GraphicElement(token),
      sprites_(ChatEmojiDefine::GetEmojiSpriteNameListByIndex(parse<int32_t>(token.substr(2, token.size() - 3)))),
      size_(size),
      offset_(offset) {}

Vec2 ChatEmojiElement::GetFragmentSize() const {
  SCRIPTED(GetFragmentSize);
  // A face of 50 by 50 takes up 52 by 50, which keeps the next fragment off it.
  return sprites_ ? size_ + Vec2(2, 0) : TextBlock::GetTextContentSize(Content);
}
Vec2 ChatEmojiElement::GetFragmentPostion() const {
  SCRIPTED(GetFragmentPostion);
  return sprites_ ? offset_ : Vec2();
}

void ChatEmojiElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  if (sprites_) return TessikSpriteAnimationUtils::AddAnimation(&fragment, sprites_->items, size_.x, size_.y);
  eng::Text& label = *Ref(fragment.add<eng::Text>());
  TextBlock::ApplySharedTextSettings(label);
  label.text(Content);
}
