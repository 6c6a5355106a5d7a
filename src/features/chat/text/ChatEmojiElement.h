#pragma once
#include "ui/richtext/ContentElement.h"

// A face in a text. A number that is none shows its mark as text.
class ChatEmojiElement : public GraphicElement {
  CLASS(ChatEmojiElement, GraphicElement);
  explicit ChatEmojiElement(const std::string& token);
  Vec2 GetFragmentSize() const override;
  Vec2 GetFragmentPostion() const override;
  void AddFragmentComponent(eng::Node& fragment) override;

 protected:
  ChatEmojiElement(const std::string& token, Vec2 size, Vec2 offset);

 private:
  const Ref<List<std::string>> sprites_;  // none for such a number
  const Vec2 size_, offset_;
};

// The same for small texts.
class MiniChatEmojiElement : public ChatEmojiElement {
  CLASS(MiniChatEmojiElement, ChatEmojiElement);
  explicit MiniChatEmojiElement(const std::string& token) : ChatEmojiElement(token, {25, 25}, {-3, 2.5f}) {}
};
