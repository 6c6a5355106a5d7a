/*
 * Turns a compact table of chat faces into the lists of sprite names that animate them. Each row
 * names a face and tells for how many steps its pictures are shown; the first request for a face
 * writes these runs out, one name per step, and keeps the list for later requests. A face's number
 * is its row, so the order of the table ties names, numbers and animations together.
 */
#include "features/chat/text/ChatEmojiDefine.h"

#include "engine/Engine.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ChatEmojiDefine)

namespace {

// Pictures that follow one another, each shown for so many steps of the animation.
struct Run {
  // Both ends count: {3, 6, 3} shows pictures 3, 4, 5 and 6 for three steps each, twelve steps in
  // all.
  int32_t first, last, steps;
};
struct Emoji {
  const char* name;
  std::vector<Run> runs;
};

const std::vector<Emoji>& emojiTable() {
  struct Table {
    // New rows belong at the end. Texts carry the row number, counted from 0, so a row put in
    // between would change the face behind each later number. The digits in a name don't tell its
    // number: 7 is "douwa9".
    std::vector<Emoji> rows{
        {"douwa1", {{1, 1, 3}, {2, 2, 7}, {3, 6, 3}, {7, 7, 33}}},
        {"douwa2", {{1, 4, 3}, {5, 5, 33}}},
        {"douwa3", {{1, 1, 2}, {2, 10, 3}, {11, 11, 7}, {12, 15, 3}, {16, 16, 33}}},
        {"douwa4", {{1, 2, 7}}},
        {"douwa5", {{1, 2, 7}}},
        {"douwa6", {{1, 2, 7}}},
        {"douwa7", {{1, 1, 3}, {2, 2, 5}, {3, 3, 3}, {4, 4, 5}}},
        {"douwa9", {{1, 3, 3}}},
        {"douwa12", {{1, 4, 3}, {5, 5, 33}}},
        {"douwa13", {{1, 2, 3}}},
        {"douwa14", {{1, 2, 3}}},
        {"douwa15", {{1, 2, 3}}},
        {"douwa16", {{1, 3, 3}}},
        {"douwa19", {{1, 9, 1}}},
        {"douwa21", {{1, 2, 3}, {3, 4, 7}, {5, 6, 3}, {7, 8, 7}}},
        {"douwa23", {{1, 1, 1}, {2, 7, 7}, {8, 8, 3}, {9, 19, 1}}},
        {"douwa26", {{1, 5, 3}}},
        {"douwa29", {{1, 1, 33}, {2, 16, 3}}},
        {"douwa31", {{1, 11, 3}, {12, 12, 33}}},
        {"douwa32", {{1, 4, 5}, {5, 9, 3}, {10, 16, 5}, {17, 17, 50}}},
        {"douwa33", {{1, 1, 17}, {2, 3, 7}, {4, 11, 3}, {12, 12, 33}}},
        {"douwa34", {{1, 12, 3}}},
        {"douwa36", {{1, 3, 5}, {4, 4, 6}, {5, 8, 5}}},
        {"douwa22", {{1, 17, 3}}},
        {"douwa24", {{1, 12, 1}}},
        {"douwa35", {{1, 1, 17}, {2, 5, 3}, {6, 6, 50}}},
        {"douwa10", {{1, 4, 3}}},
        {"xinnian1", {{1, 6, 3}, {7, 7, 50}}},
    };
  };
  return eng::single<Table>().rows;
}

struct EmojiSprites {
  Ref<List<std::string>> names = make<List<std::string>>();
  OrderedMap<std::string, Ref<List<std::string>>> sprites;  // by name
  EmojiSprites() {
    for (const Emoji& emoji : emojiTable()) names->items.emplace_back(emoji.name);
  }
};

}  // namespace

Ref<List<std::string>> ChatEmojiDefine::GetEmojiFirstSpriteNameList() {
  SCRIPTED_STATIC(ChatEmojiDefine, GetEmojiFirstSpriteNameList);
  return eng::single<EmojiSprites>().names;
}

Ref<List<std::string>> ChatEmojiDefine::GetEmojiSpriteNameListByIndex(int32_t index) {
  SCRIPTED_STATIC(ChatEmojiDefine, GetEmojiSpriteNameListByIndex, index);
  const auto names = GetEmojiFirstSpriteNameList();
  // Null is a regular answer here, for negative numbers too: ChatEmojiElement then shows the mark
  // as text.
  return index >= 0 && index < int32_t(names->size()) ? GetEmojiSpriteNameList(names->items[size_t(index)]) : nullptr;
}

Ref<List<std::string>> ChatEmojiDefine::GetEmojiSpriteNameList(const std::string& name) {
  SCRIPTED_STATIC(ChatEmojiDefine, GetEmojiSpriteNameList, name);
  const auto emoji = std::ranges::find(emojiTable(), name, &Emoji::name);
  // Thrown before the cache is touched, so an unknown name leaves no empty entry there.
  if (emoji == emojiTable().end()) throw MissingKey("there is no emoji " + name);
  // A reference into the cache: the assignment below stores the list for the next caller. All
  // callers get the same list, so none may change it.
  auto& sprites = eng::single<EmojiSprites>().sprites.getOrAdd(name);
  if (sprites) return sprites;
  sprites = make<List<std::string>>();
  // "douwa1" gives 3 + 7 + 4 * 3 + 33 = 55 names: "douwa1001" three times, "douwa1002" seven
  // times, and so on up to 33 times "douwa1007".
  for (const Run& run : emoji->runs)
    for (int32_t picture = run.first; picture <= run.last; picture++)
      sprites->items.insert(sprites->end(), size_t(run.steps), fmt("{0}0{1:D2}", name, picture));
  return sprites;
}

int32_t ChatEmojiDefine::GetEmojiIndex(const std::string& name) {
  SCRIPTED_STATIC(ChatEmojiDefine, GetEmojiIndex, name);
  const auto& names = GetEmojiFirstSpriteNameList()->items;
  const auto found = std::ranges::find(names, name);
  // 0 is also the number of "douwa1", so the result alone doesn't tell an unknown name from the
  // first face.
  return found == names.end() ? 0 : int32_t(found - names.begin());
}

float ChatEmojiDefine::GetEmojiWidth(int32_t index) {
  SCRIPTED_STATIC(ChatEmojiDefine, GetEmojiWidth, index);
  return 90;
}
float ChatEmojiDefine::GetEmojiHeight(int32_t index) {
  SCRIPTED_STATIC(ChatEmojiDefine, GetEmojiHeight, index);
  return 90;
}
