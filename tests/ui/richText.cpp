/*
 * Builds text blocks from marked-up strings and compares the lines and fragments they are cut
 * into, their sizes and the complaints on the console. A subclass turns bracketed numbers into
 * graphics of that width, so that line breaks can be worked out by hand. The last tests feed it
 * unpaired tags, impossible widths and damaged text.
 */
#include "engine/Rectangle.h"
#include "kernel/text.h"
#include "TestEngine.h"
#include "ui/richtext/TextBlock.h"

namespace {
// "[50]" is a graphic 50 wide.
struct SizedGraphic : GraphicElement {
  using GraphicElement::GraphicElement;
  // Takes the number between the brackets, so "[30]" is 30 wide and 30 high. Anything else there
  // makes parse throw, which EndsWhateverItIsGiven relies on.
  Vec2 GetFragmentSize() const override { return {parse<float>(Content.substr(1, Content.size() - 2)), 30}; }
};
struct BlockWithGraphics : TextBlock {
  using TextBlock::TextBlock;
  Ref<ContentElement> CreateOtherElement(const std::string& match) override { return make<SizedGraphic>(match); }
};

// Letters are 10 wide and 24 high.
Ref<TextBlock> builtBlock(const std::string& text, float width = 50) {
  const auto block = make<BlockWithGraphics>(text, Regex(R"((\[[^\]]+\])?)"), width, FontData{}, Color::white);
  block->Build();
  return block;
}

// Lines with "|" between them, fragments with "+"; a graphic is "#".
std::string fragmentsOf(const TextBlock& block) {
  std::vector<std::string> lines;
  for (int i = 0; i < block.DisplayObject->childCount(); i++) {
    const eng::Node& line = *block.DisplayObject->child(i);
    std::vector<std::string> fragments;
    for (int k = 0; k < line.childCount(); k++)
      fragments.push_back(line.child(k)->get<eng::Text>() ? line.child(k)->get<eng::Text>()->text() : "#");
    lines.push_back(join(fragments, "+"));
  }
  return join(lines, "|");
}
}  // namespace

TEST(RichText, IsCutIntoLines) {
  TestEngine engine;
  // At a width of 50, "ab[30]" just fits with 20 + 30, while in "abc[30]de" the graphic would end
  // at 60 and moves down, giving a height of 24 + 30 = 54. A graphic of 51 fits no line and is
  // dropped. Tags open at a break are closed there and opened again on the next line. Size 40
  // doubles the letters to 20 by 48, so 10 + 20 + 20 fills the first line.
  const struct {
    const char *text, *fragments;
    Vec2 size;
  } cases[] = {
      {"", "", {0, 0}},
      {"abc defg", "abc d|efg", {50, 48}},
      {"a\n\nb", "a||b", {52, 72}},
      {"\na", "|a", {10, 24}},
      {"abcde\nf", "abcde|f", {52, 48}},
      {"中文😀字", "中文|😀字", {40, 48}},
      {"ab[30]", "ab+#", {50, 30}},
      {"abc[30]de", "abc|#+de", {50, 54}},
      {"[51]a", "|a", {10, 24}},
      {"<COLOR=#FFAA00>abcd<b>efg</b></color>",
       "<COLOR=#FFAA00>abcd<b>e</b></color>|<COLOR=#FFAA00><b>fg</b></color>",
       {50, 48}},
      {"<size=40>[10]abc</size>", "<size=40></size>+#+<size=40>ab</size>|<size=40>c</size>", {50, 96}},
  };
  for (const auto& c : cases) {
    const auto block = builtBlock(c.text);
    EXPECT_EQ(fragmentsOf(*block), c.fragments) << c.text;
    EXPECT_EQ(block->DisplayObject->rect()->size(), c.size) << c.text;
  }
}

TEST(RichText, ShowsUnpairedTagsAsText) {
  TestEngine engine;
  // The index counts characters, not bytes: in the second case 中 counts as one, which puts </b> at
  // 8. In the third the colour with eight digits isn't taken as a tag, so its closing tag is the
  // one left over.
  const std::pair<std::string, const char*> cases[] = {
      {"<B>", "Unmatched left tag[index 0, value <B>]"},
      {"中<b><i>x</b></i>", "Unmatched right tag[index 8, value </b>]"},
      {"<color=#ff0000ff>x</color>", "Unmatched right tag[index 18, value </color>]"},
      {"<size=" + std::string(300, '0') + ">x</size>", "Too many open tags"}};
  for (const auto& [text, complaint] : cases) {
    // The width keeps the text on one line, so it can be compared whole.
    const auto block = builtBlock(text, 9999);
    EXPECT_EQ(fragmentsOf(*block), text);
    EXPECT_FALSE(block->DisplayObject->below<eng::Text>().at(0)->rich());
    EXPECT_TRUE(eng::consoleHas(complaint)) << complaint;
  }
}

TEST(RichText, EndsWhateverItIsGiven) {
  TestEngine engine;
  // A line takes at least one character, however wide; otherwise the cutting would never end.
  EXPECT_EQ(fragmentsOf(*builtBlock("<size=9000>xy</size>")), "<size=9000>x</size>|<size=9000>y</size>");
  for (float width : {0.f, -1.f, NAN}) EXPECT_EQ(fragmentsOf(*builtBlock("ab\nc\xff", width)), "a|b|c|\uFFFD");
  EXPECT_THROW(builtBlock("a[no number]"), FormatError);
  EXPECT_FALSE(eng::find("textBlock_4")) << "a failed block leaves nothing";
}
