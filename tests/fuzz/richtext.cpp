#include "kernel/text.h"
#include "quietEngine.h"
#include "ui/richtext/TextBlock.h"

namespace {
struct Emoji : GraphicElement {
  using GraphicElement::GraphicElement;
  Vec2 GetFragmentSize() const override { return {float(Content.size()) * 8, 30}; }
};
struct ChatLine : TextBlock {
  using TextBlock::TextBlock;
  Ref<ContentElement> CreateOtherElement(const std::string& match) override { return make<Emoji>(match); }
};

// Single bytes stand for whole tags, so that the fuzzer finds paired ones at once.
std::string withTags(std::string_view input) {
  static constexpr const char* kWords[] = {"<b>",         "</b>",      "<I>",     "</i>",         "<color=#ff00AA>",
                                           "</color>",    "<size=30>", "</size>", "<size=99999>", "<size=9000>",
                                           "<color=red>", "[e]"};
  std::string text;
  for (char c : input)
    uint8_t(c) >= 0x0E && uint8_t(c) < 0x0E + std::size(kWords) ? text += kWords[c - 0x0E] : text += c;
  return text;
}
}  // namespace

// The first byte is the width of the lines, the rest is the message.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  static const Regex emoji(R"(\[[^\[\]]*\])");
  if (size == 0) return 0;
  eng::Engine& engine = quietEngine();
  const std::string text = withTags({data + 1, size - 1});
  const auto block = make<ChatLine>(text, emoji, float(uint8_t(data[0])) * 2, FontData{}, Color::white);
  block->Build();
  if (size_t(block->LineCount()) > 2 * text.size() + 1 || !std::isfinite(block->Height)) abort();

  // No character is lost or doubled, and every fragment closes the tags that it opens.
  std::string shown, wanted = emoji.replace(text, "");
  for (const eng::Text* label : block->DisplayObject->below<eng::Text>()) {
    shown += label->text();
    HtmlHelper tags;
    if (label->rich()) tags.UpdateTagMatchStack(label->text());
    if (!tags.GetLeftTag().empty()) abort();
  }
  if (!contains(text, "<") && shown != replace(wanted, "\n", "")) abort();
  eng::destroyNow(block->DisplayObject.get());
  engine.step(0);
  return 0;
}
