#pragma once
#include "kernel/List.h"

// The faces of the chat. In texts they go by their number, "[E5]": the position in the table.
class ChatEmojiDefine : public Object {
  CLASS(ChatEmojiDefine, Object);
  using Names = Ref<List<std::string>>;
  static Names GetEmojiFirstSpriteNameList();                    // "douwa1" ...
  static Names GetEmojiSpriteNameListByIndex(int32_t index);     // none for a number that is none
  static Names GetEmojiSpriteNameList(const std::string& name);  // one for each step of the animation
  static int32_t GetEmojiIndex(const std::string& name);         // 0 for an unknown one
  static float GetEmojiWidth(int32_t index);                     // of those to pick from
  static float GetEmojiHeight(int32_t index);
  static float GetContentEmojiWidth() { return 50; }  // of those in a text
  static float GetContentEmojiHeight() { return 50; }
};
