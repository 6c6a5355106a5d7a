#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// The picture font of the floating numbers. Each character from "!" to "v" is a word, or a digit in one of seven
// styles.
namespace hud {

struct GlyphLine {
  std::string text;
  float width = 0;
  void addWord(std::string_view word);                      // an unknown one adds nothing
  void addNumber(uint64_t number, std::string_view style);  // and so does an unknown style
};

// How a kind of hit (AttackTypeNew) is written; either may be empty.
struct HitLook {
  std::string_view digitStyle, word;
};
HitLook lookOfHit(int32_t type);
GlyphLine lineOfHit(int64_t change, HitLook look);

}  // namespace hud
