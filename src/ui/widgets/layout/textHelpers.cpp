/*
 * Fits lines to texts and texts to widths. Underline lays its text out again whenever something it
 * measured has changed, SlashText stretches its line as each text is set, and TextFitWidthHelper
 * cuts a string by the widths of its laid out characters.
 */
#include "ui/widgets/layout/textHelpers.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(Underline, SlashText, TextFitWidthHelper)
OPEN_NEW(TextFitWidthHelper, eng::Text*);

void Underline::start() {
  line_ = eng::create("Underline", &node());
  line_->layer = node().layer;
  line_->makeRect().anchors(node().makeRect().pivot(), node().rect()->pivot());
  line_->rect()->pivot({0.5f, 0.5f});
  line_->add<eng::Image>()->color(text_->color());
}

void Underline::update() {
  const auto now = std::tuple(text_->text(), text_->size(), text_->align(), node().rect()->box());
  // Stores the new state and compares the old one in one step, so an unchanged text costs no
  // layout in this frame.
  if (std::exchange(measured_, now) == now) return;
  const eng::TextSettings settings = text_->settings();
  const eng::TextLayout layout = eng::layOutText(text_->text(), settings);
  if (layout.cursors.empty() || layout.lines.empty()) return;
  const eng::TextCursor &first = layout.cursors.front(), &last = layout.cursors.back();
  const float height = layout.lines[0].height;
  line_->rect()->at(Vec2((first.x + last.x) / 2, last.y - height) / settings.scale);
  line_->rect()->size({std::abs(first.x - last.x) / settings.scale, height / 10});
}

// ----

std::string SlashText::Text() const {
  GETTER(Text);
  return text_->text();
}

void SlashText::Text(const std::string& value) {
  SETTER(Text, value);
  // Measured at the first text only. Later ones start from these values, so that the changes do
  // not add up.
  if (!lineWidth_) {
    lineWidth_ = line_.node().makeRect().width();
    linePosition_ = line_.node().localPos();
  }
  text_->text(value);
  // A text of 130 in a box of 100 makes a line of 110 into 140 and moves it 15 to the left. A
  // shorter text gives a negative excess, which shrinks the line.
  const float excess = text_->naturalWidth() - text_.node().rect()->width();
  ExtensionUtil::SetWidth(&line_.node(), *lineWidth_ + excess);
  line_.node().localPos(linePosition_ - Vec3(excess / 2, 0));
}

// ----

TextFitWidthHelper::TextFitWidthHelper(const eng::Text* label) : TextFitWidthHelper(label->settings()) {}

TextFitWidthHelper::TextFitWidthHelper(const eng::TextSettings& settings) : settings_(settings), font_(settings.font) {
  settings_.wrap = false;
}

std::string TextFitWidthHelper::GetFitContent(const std::string& content, float maxWidth) const {
  SCRIPTED(GetFitContent, content, maxWidth);
  return cut(content, maxWidth, 1)[0];
}

std::vector<std::string> TextFitWidthHelper::GetFitSplitContentList(const std::string& content, float maxWidth) const {
  SCRIPTED(GetFitSplitContentList, content, maxWidth);
  return cut(content, maxWidth, SIZE_MAX);
}

// Tags and the second halves of emoji have no width, so no cut goes through them.
std::vector<std::string> TextFitWidthHelper::cut(const std::string& content, float maxWidth, size_t mostPieces) const {
  // What fits comes back untouched, without going through the tag helper. There is thus a piece
  // even for an empty text, which GetFitContent relies on.
  if (content.empty() || eng::naturalWidth(content, settings_) <= maxWidth) return {content};
  const std::u16string units = toU16(content);
  const auto cursors = eng::layOutText(content, settings_).cursors;
  std::vector<std::string> pieces;
  HtmlHelper tags;
  for (size_t start = 0, end = 0; start < units.size() && pieces.size() < mostPieces; start = end) {
    for (float used = 0; end < units.size(); end++) {
      const float width = cursors.at(end).width;
      // A piece takes its first visible character even if that alone is too wide, or the outer
      // loop would never advance. With characters 10 wide and a width of 25, each piece gets two.
      if (used > 0 && width > 0 && used + width > maxWidth) break;
      used += width;
    }
    const std::string piece = fromU16(units.substr(start, end - start));
    pieces.push_back(settings_.rich ? tags.Wrap(piece) : piece);
  }
  return pieces;
}
