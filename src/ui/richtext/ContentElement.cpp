/*
 * Cuts the elements of a text block into nodes for its lines. An element is populated when its
 * turn comes, then asked for fragments with the width that is left: text gives as much as fits, a
 * graphic all of itself or nothing. Both build their nodes through one helper, which calls the
 * overridable methods for name, content, size and place. Text tracks its place in bytes and in
 * layout cursors, and the two must advance together.
 */
#include "ui/richtext/ContentElement.h"

#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/richtext/DisplayObjectHelper.h"
#include "ui/richtext/TextBlock.h"

DESCRIBE(ContentElement, TextElement, GraphicElement)

namespace {
struct ElementCounters {
  int32_t texts = 0, graphics = 0;
};
}  // namespace

eng::Node* ContentElement::makeFragment(eng::Node& parent) {
  eng::Node& fragment = DisplayObjectHelper::Create(GetFragmentName(), &parent);
  // This comes before the size is asked: for rich text it puts the open tags around the cut, and
  // the size is measured from that string.
  AddFragmentComponent(fragment);
  DisplayObjectHelper::ResizeRect(fragment, GetFragmentSize());
  DisplayObjectHelper::MoveRect(fragment, GetFragmentPostion());
  return &fragment;
}

void ContentElement::PopulateContent() { SCRIPTED(PopulateContent); }

Vec2 ContentElement::GetFragmentPostion() const {
  SCRIPTED(GetFragmentPostion);
  return {};
}

Vec2 ContentElement::GetFragmentSize() const {
  SCRIPTED(GetFragmentSize);
  return {};
}

void ContentElement::AddFragmentComponent(eng::Node& fragment) { SCRIPTED(AddFragmentComponent, fragment); }

// ---- Text

TextElement::TextElement(std::string content)
    : ContentElement(std::move(content)), elementIndex_(eng::single<ElementCounters>().texts++) {}

// Each call uses up a number, so the name is asked for once per node.
std::string TextElement::GetFragmentName() { return fmt("textFragment_{0}_{1}", elementIndex_, fragmentIndex_++); }

// It is measured once, inside the tags that are open where it begins.
void TextElement::PopulateContent() {
  SCRIPTED(PopulateContent);
  Content = validText(Content);
  const std::string openTags = TextBlock->HtmlHelper.GetLeftTag();
  cursors_ = eng::layOutText(openTags + Content, TextBlock::SharedTextSettings()).cursors;
  // Tags are plain ASCII, one byte to one unit: with "<b>" open, the first cursor of Content is
  // number 3.
  nextUnit_ = openTags.size();
}

eng::Node* TextElement::GetFragment(eng::Node& parent, float availableWidth) {
  DigestContent(availableWidth);
  // Null ends the line. It also comes when just a line break was taken, so the element may have
  // moved on without giving a node.
  return fragmentContent_.empty() ? nullptr : makeFragment(parent);
}

// An empty line takes one character, however wide: else there would be lines without end. A tag is never cut.
void TextElement::DigestContent(float availableWidth) {
  const bool isLineEmpty = !(availableWidth < TextBlock->MaxWidth()), isRich = TextBlock->FontSettings.richText;
  const size_t start = next_;
  float width = 0;
  lineBreaks_ = 0;
  while (next_ < Content.size() && Content[next_] != '\n') {
    size_t end = next_, units = 0;
    if (const auto tag = isRich ? HtmlHelper::TagAt(Content, next_) : std::nullopt) {
      units = tag->text.size();
      end += units;
    } else {
      // Characters above 0xFFFF take two 16-bit units, and so two cursors.
      units = nextChar(Content, end) > 0xFFFF ? 2 : 1;
    }
    float wider = width;
    for (size_t unit = nextUnit_; unit < nextUnit_ + units; unit++) wider += cursors_.at(unit).width;
    // With 10 free on an empty line, a first character 24 wide is still placed; a tag of no width
    // behind it joins, the next wide character doesn't.
    if (wider > availableWidth && !(isLineEmpty && (width == 0 || wider == width))) break;
    width = wider;
    next_ = end;
    nextUnit_ += units;
  }
  fragmentContent_ = Content.substr(start, next_ - start);
  const bool endsAtBreak = next_ < Content.size() && Content[next_] == '\n';
  if (!endsAtBreak || (availableWidth < 0 && !isLineEmpty)) return;
  // In "a\n\nb" the cut "a" counts 2 breaks and gets double height; the second break then makes a
  // line without fragments.
  if (!fragmentContent_.empty())
    lineBreaks_ = int32_t(std::min(Content.find_first_not_of('\n', next_), Content.size()) - next_);
  // The 2 on top overfills the line: of 400 free, 402 are taken and -2 is left, so not even
  // something of no width can follow the break.
  lineRest_ = std::max(availableWidth, width) + 2;
  next_++;
  nextUnit_++;
}

// The blank lines of several breaks in a row are part of the height of the fragment before them.
Vec2 TextElement::GetFragmentSize() const {
  SCRIPTED(GetFragmentSize);
  const Vec2 size = TextBlock::GetTextContentSize(fragmentContent_);
  return lineBreaks_ > 0 ? Vec2(lineRest_, size.y * float(lineBreaks_)) : size;
}

void TextElement::AddFragmentComponent(eng::Node& fragment) {
  SCRIPTED(AddFragmentComponent, fragment);
  eng::Text& label = *AddTextComponent(fragment);
  TextBlock::ApplySharedTextSettings(label);
  // Wrapping also moves the stack of open tags on, so each cut must pass here once, in text order.
  if (label.rich()) fragmentContent_ = TextBlock->HtmlHelper.Wrap(fragmentContent_);
  label.text(fragmentContent_);
}

Found<eng::Text> TextElement::AddTextComponent(eng::Node& fragment) {
  SCRIPTED(AddTextComponent, fragment);
  return fragment.add<eng::Text>();
}

// ---- Graphics

GraphicElement::GraphicElement(std::string content)
    : ContentElement(std::move(content)), elementIndex_(eng::single<ElementCounters>().graphics++) {}

std::string GraphicElement::GetFragmentName() { return fmt("graphicFragment_{0}_0", elementIndex_); }

eng::Node* GraphicElement::GetFragment(eng::Node& parent, float availableWidth) {
  // The graphic stays unfinished and is tried again on the next line. One wider than a whole line
  // has to be aborted beforehand, or it would be refused for ever.
  if (availableWidth < GetFragmentSize().x) return nullptr;
  isFinished_ = true;
  return makeFragment(parent);
}

bool GraphicElement::CheckIsOutOfLineWidth(float lineWidth) const {
  SCRIPTED(CheckIsOutOfLineWidth, lineWidth);
  return GetFragmentSize().x > lineWidth;
}
