/*
 * Checks how texts are measured, broken into lines and aligned. The expected numbers follow from
 * simple rules: at the default size of 20 a Latin letter is 10 wide, a Chinese character or emoji
 * 20, and a line is 24 high. Size, scale and line spacing multiply these, so a change to the basic
 * measures shifts nearly all numbers here.
 */
#include "engine/TextMetrics.h"

#include <gtest/gtest.h>

namespace {

eng::TextSettings wrappedAt(float width) {
  eng::TextSettings settings;
  settings.wrap = true;
  settings.box = {width, 0};
  return settings;
}

// The lines as texts, joined by "|".
std::string wrap(const std::string& text, float width) {
  eng::TextLayout layout = eng::layOutText(text, wrappedAt(width));
  std::string broken = text;
  // Goes from the last line to the second, so an insertion doesn't shift the starts still to be
  // used. It relies on at least one line, which even an empty text has.
  for (size_t i = layout.lines.size(); --i > 0;)
    broken.insert(layout.lines[i].start, "|");  // ASCII: one unit, one byte
  return broken;
}

}  // namespace

TEST(TextMetrics, MeasuresTextsOfSize20) {
  struct Case {
    const char* text;
    float width, height;
    int lines;
  };
  // Tags take no room, and the tallest piece sets the height of its line: a size of 40 gives 48. A
  // carriage return with its line feed counts as one break. Malformed tags are measured as plain
  // text: 13 letters make 130.
  for (const Case& c :
       {Case{"", 0, 24, 1}, Case{"abc", 30, 24, 1}, Case{"中文，a", 70, 24, 1}, Case{"ab\nabcd\nabc", 40, 72, 3},
        Case{"a\n", 10, 48, 2}, Case{"a\r\n\nb", 10, 72, 3}, Case{"\xF0\x9F\x98\x80!", 30, 24, 1},
        Case{"<color=#ff0000>ab</color><B>c</b><i>d</i>", 40, 24, 1}, Case{"a<size=40>b</size>c", 40, 48, 1},
        Case{"<size=40>a\n</size>b", 20, 72, 2}, Case{"<size=x><u><b", 130, 24, 1},  // no tags
        Case{"</size>a<", 20, 24, 1}}) {
    SCOPED_TRACE(c.text);
    eng::TextSettings settings;
    EXPECT_EQ(eng::naturalWidth(c.text, settings), c.width);
    EXPECT_EQ(eng::naturalHeight(c.text, settings), c.height);
    EXPECT_EQ(eng::lineCount(c.text, settings), c.lines);
  }
}

TEST(TextMetrics, SettingsChangeTheMeasures) {
  eng::TextSettings settings;
  settings.size = 25;
  settings.spacing = 1.5f;
  settings.scale = 2;
  settings.rich = false;
  // 25 * 1.2 = 30, times the spacing of 1.5 and the scale of 2.
  EXPECT_EQ(eng::naturalHeight("a", settings), 90);
  // With rich text off the tag counts as three letters of 12.5, doubled by the scale.
  EXPECT_EQ(eng::naturalWidth("<b>", settings), 75);
}

TEST(TextMetrics, LinesBreakAtBlanksElseInsideWords) {
  // "one two" needs exactly 70; the blank after it needs no room. At 69 the second word no longer
  // fits.
  EXPECT_EQ(wrap("one two three", 70), "one two |three");
  EXPECT_EQ(wrap("one two three", 69), "one |two |three");
  // A word too long for a line starts on a new one and is then cut into pieces of four letters.
  EXPECT_EQ(wrap("a abcdefgh b", 40), "a |abcd|efgh |b");
  EXPECT_EQ(wrap("abcd   \nef", 40), "abcd   \n|ef");  // blanks at the end of a line need no room
  // Each line takes at least one letter, however narrow the box; a width of 0 turns wrapping off.
  EXPECT_EQ(wrap("abc", 1), "a|b|c");
  EXPECT_EQ(wrap("abc", 0), "abc");
  EXPECT_EQ(eng::lineCount("ab中文字", wrappedAt(40)), 2);
  EXPECT_EQ(eng::lineCount("中文字", wrappedAt(eng::naturalWidth("中文字", {}))), 1);
  EXPECT_EQ(eng::naturalHeight("one two three", wrappedAt(69)), 72);
  EXPECT_EQ(eng::naturalWidth("one two three", wrappedAt(69)), 130) << "the natural width ignores the box";
}

TEST(TextMetrics, EachUnitHasACursor) {
  eng::TextSettings settings;
  settings.scale = 2;
  std::string text = "a<b>中</b>\xF0\x9F\x98\x80\nb";
  eng::TextLayout layout = eng::layOutText(text, settings);
  // One entry of x, y and width for each UTF-16 unit, plus one for the end: 1 + 3 + 1 + 4 + 2 + 1
  // + 1 + 1 = 14. Units of tags and the second half of the emoji have no width, and the second
  // line starts at unit 12, 48 further down.
  const float want[][3] = {{0, 0, 20}, {20, 0, 0}, {20, 0, 0},  {20, 0, 0},  {20, 0, 40}, {60, 0, 0},   {60, 0, 0},
                           {60, 0, 0}, {60, 0, 0}, {60, 0, 40}, {100, 0, 0}, {100, 0, 0}, {0, -48, 20}, {20, -48, 0}};
  ASSERT_EQ(layout.cursors.size(), std::size(want));
  for (size_t i = 0; i < std::size(want); ++i) {
    EXPECT_EQ(layout.cursors[i].x, want[i][0]) << i;
    EXPECT_EQ(layout.cursors[i].y, want[i][1]) << i;
    EXPECT_EQ(layout.cursors[i].width, want[i][2]) << i;
  }
  EXPECT_EQ(layout.lines[1].start, 12);
  EXPECT_EQ(layout.lines[1].height, 48);
}

TEST(TextMetrics, TextIsAlignedInItsBox) {
  eng::TextSettings settings;
  settings.box = {100, 50};
  settings.pivot = {0.5f, 0.5f};
  // The box reaches from (-50, -25) to (50, 25) around its pivot, and the text is 20 by 24. The
  // remainder of align by 3 picks left, centre or right: x is -50, -10 or 30. The quotient picks
  // top, middle or bottom: y is 25, 12 or -25 + 24 = -1.
  const Vec2 corners[] = {{-50, 25}, {-10, 25}, {30, 25},  {-50, 12}, {-10, 12},
                          {30, 12},  {-50, -1}, {-10, -1}, {30, -1}};
  for (settings.align = 0; settings.align < 9; ++settings.align) {
    eng::TextCursor first = eng::layOutText("ab", settings).cursors[0];
    EXPECT_EQ(Vec2(first.x, first.y), corners[settings.align]) << settings.align;
  }
}
