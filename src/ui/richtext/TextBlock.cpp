/*
 * Turns a text into a tree of nodes: the block, its lines and their fragments. A build checks the
 * tags, splits the content at its graphics into a queue of elements, and fills line after line
 * from the current element until nothing more fits. Only then are the lines stacked, as their
 * heights must be known. Font and colour lie in one store shared by all blocks, so a block made in
 * the middle of another's build would change how the rest of that one is measured and shown.
 */
#include "ui/richtext/TextBlock.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/richtext/DisplayObjectHelper.h"

DESCRIBE(TextBlock)
OPEN_GETTER(TextBlock, MaxWidth, &TextBlock::MaxWidth);
OPEN_STATIC(TextBlock, GetTextContentSize, &TextBlock::GetTextContentSize);

namespace {
struct SharedByBlocks {
  FontData font;
  Color color;
  int32_t nextBlock = 0;
};
}  // namespace

// A width that is negative or not a number becomes 0; each line then still takes one character.
TextBlock::TextBlock(std::string content, std::optional<Regex> graphicPattern, float maxWidth, FontData fontSettings,
                     Color fontColor)
    : Content(std::move(content)),
      FontColor(fontColor),
      GraphicPattern(std::move(graphicPattern)),
      FontSettings(std::move(fontSettings)),
      maxWidth_(maxWidth > 0 ? maxWidth : 0) {
  UpdateSharedTextSettings(FontSettings, FontColor);
}

// ---- The shared settings

void TextBlock::UpdateSharedTextSettings(const FontData& fontSettings, Color color) {
  eng::single<SharedByBlocks>().font = fontSettings;
  eng::single<SharedByBlocks>().color = color;
}

eng::TextSettings TextBlock::SharedTextSettings() {
  const FontData& shared = eng::single<SharedByBlocks>().font;
  eng::TextSettings settings;
  // A bare pointer: the shared store holds the reference, so these settings shouldn't be kept past
  // the next update.
  settings.font = shared.font.get();
  settings.size = shared.fontSize;
  settings.spacing = shared.lineSpacing;
  settings.rich = shared.richText;
  return settings;
}

void TextBlock::ApplySharedTextSettings(eng::Text& label) {
  const SharedByBlocks& shared = eng::single<SharedByBlocks>();
  // The lines are already cut to width; a label that wraps by itself could break them a second
  // time.
  label.wrap(false);
  label.color(shared.color);
  label.font(shared.font.font);
  label.size(shared.font.fontSize);
  label.align(shared.font.alignment);
  label.spacing(shared.font.lineSpacing);
  label.rich(shared.font.richText);
}

Vec2 TextBlock::GetTextContentSize(std::string_view text) {
  const eng::TextSettings settings = SharedTextSettings();
  return {eng::naturalWidth(text, settings), eng::naturalHeight(text, settings)};
}

// ---- Building

std::string TextBlock::GetDisplayObjectName() {
  return fmt("textBlock_{0}", eng::single<SharedByBlocks>().nextBlock++);
}

void TextBlock::Build() {
  if (FontSettings.richText && !HtmlHelper.Validate(Content)) {
    LoggerHelper::Error("Html validation failed!!", false);
    // From here on the tags count as ordinary letters, in the cutting as well as in the labels.
    FontSettings.richText = false;
  }
  // Set again although the constructor did so: another block may have been made since, or rich
  // text just turned off.
  UpdateSharedTextSettings(FontSettings, FontColor);
  DisplayObject = &DisplayObjectHelper::Create(GetDisplayObjectName(), nullptr);
  try {
    DoBeforeParseContent();
    parseContent();
    ShowContent();
  } catch (...) {
    // The node has no parent yet, so nothing else would take the half-built tree away.
    eng::destroyNow(DisplayObject.get());
    throw;
  }
  DisplayObjectHelper::ResizeRect(*DisplayObject, {Width, Height});
}

std::vector<TextBlock::Span> TextBlock::FindGraphics() const {
  std::vector<Span> spans;
  if (!GraphicPattern) return spans;
  try {
    for (const RegexMatch& match : GraphicPattern->all(Content))
      if (!match.text.empty()) spans.push_back({match.at, match.text.size()});
  } catch (const Error& e) {
    LoggerHelper::Error("a text is shown without its graphics: " + e.message(), false);  // it was too much work
  }
  return spans;
}

void TextBlock::parseContent() {
  // Replaced before the search, since the spans are byte positions in this very string.
  Content = validText(Content);
  size_t next = 0;
  for (const Span& graphic : FindGraphics()) {
    // "Hi [1] you" with a graphic at 3 of length 3 gives "Hi ", "[1]" and " you". Graphics side by
    // side have no text element between them.
    if (graphic.at > next) enqueue(CreateTextElement(Content.substr(next, graphic.at - next)));
    enqueue(CreateOtherElement(Content.substr(graphic.at, graphic.length)));
    next = graphic.at + graphic.length;
  }
  // Queued even when empty, so an empty text still gets one line, of height 0.
  enqueue(CreateTextElement(Content.substr(next)));
}

void TextBlock::enqueue(const Ref<ContentElement>& element) {
  element->TextBlock = this;
  elementQueue_.push_back(element);
}

ContentElement* TextBlock::CurrentElement() {
  if (!taken_.empty() && !taken_.back()->IsFinished()) return taken_.back().get();
  if (elementQueue_.empty()) return nullptr;
  taken_.push_back(std::move(elementQueue_.front()));
  elementQueue_.pop_front();
  // Not done when queued: text is measured inside the tags that earlier elements leave open, and
  // these are known only once those elements are placed.
  taken_.back()->PopulateContent();
  return taken_.back().get();
}

void TextBlock::ShowContent() {
  SCRIPTED(ShowContent);
  // The loop ends at a null line, so an override of CreateTextLine must use up some content with
  // each line it returns.
  Ref<TextLine> line;
  while ((line = CreateTextLine(line, maxWidth_))) lineList_.push_back(line);
  DoLineListLayout();
}

Ref<TextLine> TextBlock::CreateTextLine(const Ref<TextLine>& previousLine, float width) {
  SCRIPTED(CreateTextLine, previousLine, width);
  // Asked before the line is made, so that the end of the text leaves no empty node behind.
  ContentElement* element = CurrentElement();
  if (!element) return nullptr;
  const auto line = make<TextLine>(*DisplayObject, width);
  while (line->CreateFragment(element)) element = CurrentElement();
  // A fragment that ends at a break takes 2 extra, so a block with a maximum of 400 can be 402
  // wide.
  Width = std::max(Width, line->Width);
  return line;
}

void TextBlock::DoLineListLayout() {
  SCRIPTED(DoLineListLayout);
  Height = 0;
  for (const auto& line : lineList_) {
    line->Position({0, -Height});
    Height += line->Height;
  }
}

void TextBlock::DoBeforeParseContent() { SCRIPTED(DoBeforeParseContent); }

Ref<ContentElement> TextBlock::CreateTextElement(const std::string& text) {
  SCRIPTED(CreateTextElement, text);
  return make<TextElement>(text);
}

Ref<ContentElement> TextBlock::CreateOtherElement(const std::string& match) {
  SCRIPTED(CreateOtherElement, match);
  // The plain element has size zero and adds no component, so a derived block has to supply what
  // is seen.
  return make<GraphicElement>(match);
}
