#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "kernel/maths.h"

namespace eng {

class Font;

struct TextSettings {
  const Font* font = nullptr;  // only a picture font makes a difference
  int size = 20;
  float spacing = 1;  // of the lines
  bool wrap = false;  // lines end at the width of the box; a box without width wraps nothing
  bool rich = true;   // <color>, <size>, <b> and <i> are tags, not text
  int align = 0;      // in the box, row by row: 0 upper left, 4 centre, 8 lower right
  Vec2 box;
  Vec2 pivot{0, 1};  // the origin of all positions, as a fraction of the box
  float scale = 1;   // all results are multiplied by it
};

// The sizes of the typeface (Typeface.h). Without one they are equal on every machine: full-width characters are as
// wide as the font size, all others half as wide. Controls take no room; a line is 1.2 times as high as the size.
bool hasGlyph(char32_t c);
float advance(char32_t c, float size);

float naturalWidth(std::string_view text, const TextSettings& settings);   // of the longest line, never wrapped
float naturalHeight(std::string_view text, const TextSettings& settings);  // an empty text is one line high
int lineCount(std::string_view text, const TextSettings& settings);

struct TextCursor {
  float x, y;   // the upper left corner of the character
  float width;  // 0 for tags, line ends and the second half of an emoji
};
struct TextLine {
  int start;  // its first 16-bit unit
  float y, width, height;
};
struct TextLook {  // what the tags around a character say
  std::optional<Color> color;
  bool bold = false, italic = false;
};
struct TextLetter {
  char32_t character;
  Rect cell;  // as wide as its advance and as high as its line
  float size, baseline;
  TextLook look;
};
struct TextLayout {
  std::vector<TextLetter> letters;  // all that takes room
  std::vector<TextCursor> cursors;  // one for each 16-bit unit, and the end of the text
  std::vector<TextLine> lines;
};
TextLayout layOutText(std::string_view text, const TextSettings& settings);

}  // namespace eng
