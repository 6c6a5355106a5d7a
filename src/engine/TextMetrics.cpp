/*
 * Measures text and lays it out in lines, letters and cursors. GlyphReader turns the text into
 * glyphs and follows the tags, breakLines finds where lines begin, Paragraph adds up widths and
 * heights, and layOutText applies alignment and pivot. Scale is multiplied in only at the results,
 * so it has no influence on where lines break. Positions in the text are counted in 16-bit units,
 * tags included, so they fit the text as it was given.
 */
#include "engine/TextMetrics.h"

#include <algorithm>
#include <charconv>

#include "engine/assets/assets.h"
#include "engine/Typeface.h"
#include "kernel/text.h"

namespace eng {

static bool isWide(char32_t c) {
  static constexpr std::pair<char32_t, char32_t> ranges[] = {{0x1100, 0x115F}, {0x2E80, 0xA4CF},   {0xAC00, 0xD7A3},
                                                             {0xF900, 0xFAFF}, {0xFE30, 0xFE6F},   {0xFF01, 0xFF60},
                                                             {0xFFE0, 0xFFE6}, {0x1F300, 0x1FAFF}, {0x20000, 0x3FFFD}};
  // No range begins below 0x1100, so Latin text skips the search.
  return c >= 0x1100 &&
         std::any_of(std::begin(ranges), std::end(ranges), [c](auto r) { return c >= r.first && c <= r.second; });
}

bool hasGlyph(char32_t c) { return c >= 32 && !(c >= 127 && c < 160) && !isSurrogate(c); }
// The typeface gives widths for size 1. Without one, at size 20, an A takes 10 and a full-width
// character 20.
float advance(char32_t c, float size) {
  if (!hasGlyph(c)) return 0;
  if (Typeface* face = Typeface::current) return face->advance(c) * size;
  return isWide(c) ? size : size / 2;
}

// "#f80", "#ff8800", "#ff8800cc" or a name; anything else is white.
static Color colorOfTag(std::string_view text) {
  static constexpr std::pair<std::string_view, uint32_t> kNames[] = {
      {"black", 0x000000}, {"blue", 0x0000ff},   {"brown", 0xa52a2a},  {"cyan", 0x00ffff},
      {"green", 0x008000}, {"grey", 0x808080},   {"lime", 0x00ff00},   {"magenta", 0xff00ff},
      {"red", 0xff0000},   {"orange", 0xffa500}, {"purple", 0x800080}, {"yellow", 0xffff00}};
  auto unpacked = [](uint32_t rgba) { return Color32(rgba >> 24, rgba >> 16, rgba >> 8, rgba); };
  for (auto& [name, rgb] : kNames)
    if (equalNoCase(name, text)) return unpacked(rgb << 8 | 255);
  if (!text.starts_with('#')) return Color::white;
  std::string digits;
  // Short forms have each digit doubled: #f80 becomes ff8800 and then gets ff as alpha, #f80c
  // becomes ff8800cc. #ff gives only four digits and ends up white.
  for (char digit : text.substr(1)) digits.append(text.size() <= 5 ? 2 : 1, digit);
  if (digits.size() == 6) digits += "ff";
  uint32_t rgba = 0;
  const char* end = digits.data() + digits.size();
  if (digits.size() != 8 || std::from_chars(digits.data(), end, rgba, 16).ptr != end) return Color::white;
  return unpacked(rgba);
}

namespace {

struct Glyph {
  int unit;  // its place in 16-bit units
  float size, width;
  bool endsLine, isBlank, mayStartLine;
  char32_t character = 0;
  TextLook look;
};

// Reads a text character by character and follows its tags.
class GlyphReader {
 public:
  GlyphReader(std::string_view text, const TextSettings& settings)
      : text_(text), font_(settings.font), rich_(settings.rich), sizes_{float(settings.size)} {}

  bool next(Glyph& glyph) {
    // Takes all tags in a row. One that isn't accepted stays where it is, and its < is read as a
    // character.
    while (rich_ && at_ < text_.size() && text_[at_] == '<' && takeTag()) {}
    if (at_ >= text_.size()) return false;
    char32_t c = nextChar(text_, at_);
    bool wide = isWide(c);
    // A line may start at a wide character, or right after a wide one or a blank; in "ab cd" that
    // is the c.
    glyph = {unit_, size(), widthOf(c), c == '\n', c == ' ', wide || mayBreak_, c, look()};
    mayBreak_ = wide || c == ' ';
    unit_ += c > 0xFFFF ? 2 : 1;
    return true;
  }
  int unit() const { return unit_; }
  float size() const { return sizes_.back(); }

 private:
  float widthOf(char32_t c) const {
    // In a picture font the width is that of the picture whatever the size, and a character
    // without a picture takes no room.
    if (!font_ || !font_->texture) return advance(c, size());
    auto picture = font_->pictures.find(c);
    return picture == font_->pictures.end() ? 0 : picture->second.width;
  }
  TextLook look() const {
    return {colors_.empty() ? std::nullopt : std::optional(colors_.back()), bold_ > 0, italic_ > 0};
  }

  bool takeTag() {
    // A tag has to close before the next < or line end, otherwise it is plain text.
    size_t end = text_.find_first_of("<>\n", at_ + 1);
    if (end == text_.npos || text_[end] != '>' || !apply(text_.substr(at_ + 1, end - at_ - 1))) return false;
    // Tags take no room but do count: after <b> the next character is three units further.
    unit_ += u16len(text_.substr(at_, end + 1 - at_));
    at_ = end + 1;
    return true;
  }

  bool apply(std::string_view tag) {
    bool closes = tag.starts_with('/');
    if (closes) tag.remove_prefix(1);
    size_t equals = tag.find('=');
    std::string_view name = tag.substr(0, equals);
    bool isSize = equalNoCase(name, "size"), isColor = equalNoCase(name, "color");
    bool hasValue = equals != tag.npos, wantsValue = !closes && (isSize || isColor);
    // Only an opening size or color takes a value, and it must have one: <b=1>, <size> and
    // </color=red> stay text.
    if (hasValue != wantsValue) return false;
    if (isColor) {
      if (!closes) colors_.push_back(colorOfTag(tag.substr(equals + 1)));
      // A closing tag with nothing open is still swallowed, without effect.
      if (closes && !colors_.empty()) colors_.pop_back();
      return true;
    }
    if (!isSize) {
      int* open = equalNoCase(name, "b") ? &bold_ : equalNoCase(name, "i") ? &italic_ : nullptr;
      // Counted, so nested tags need as many closings; surplus closings stop at zero.
      if (open) *open = std::max(0, *open + (closes ? -1 : 1));
      return open;
    }
    if (closes) {
      // The first entry is the size from the settings and is never taken off, so size() always has
      // one to return.
      if (sizes_.size() > 1) sizes_.pop_back();
      return true;
    }
    auto size = tryParse<uint16_t>(tag.substr(equals + 1));
    if (size) sizes_.push_back(*size);
    return size.has_value();
  }

  std::string_view text_;
  const Font* font_;
  bool rich_;
  std::vector<float> sizes_;
  std::vector<Color> colors_;
  int bold_ = 0, italic_ = 0;  // open tags
  size_t at_ = 0;
  int unit_ = 0;
  bool mayBreak_ = false;
};

// Where each line begins: places in the list of glyphs.
std::vector<size_t> breakLines(const std::vector<Glyph>& glyphs, float limit) {
  std::vector<size_t> starts{0};
  size_t breakable = 0;
  float width = 0;
  for (size_t i = 0; i < glyphs.size(); ++i) {
    if (glyphs[i].mayStartLine) breakable = i;
    bool isFull = glyphs[i].width > 0 && !glyphs[i].isBlank && width + glyphs[i].width > limit;
    // Each line keeps at least one glyph. Without this, a glyph wider than the limit would be
    // moved down forever.
    if (isFull && i > starts.back()) {
      if (breakable > starts.back()) i = breakable;  // the whole word moves down, unless it fills the line alone
      starts.push_back(i);
      width = 0;
    }
    width += glyphs[i].width;
    if (glyphs[i].endsLine) {
      // This place exists even after a final line end, thanks to the empty glyph that closes the
      // list.
      starts.push_back(i + 1);
      width = 0;
    }
  }
  return starts;
}

struct Paragraph {
  std::vector<Glyph> glyphs;  // closed by an empty one, which gives a last empty line its height
  std::vector<size_t> starts;
  std::vector<TextLine> lines;
  std::vector<float> sizes;  // the largest of each line
  float height = 0;

  Paragraph(std::string_view text, const TextSettings& settings) {
    GlyphReader reader(text, settings);
    for (Glyph glyph; reader.next(glyph);) glyphs.push_back(glyph);
    glyphs.push_back({reader.unit(), reader.size(), 0, false, false, false});
    constexpr float rounding = 0.01f;  // a box made as wide as its text must hold it
    bool wraps = settings.wrap && settings.box.x > 0;
    // Without wrapping the limit is infinite, and only line ends in the text break lines.
    starts = breakLines(glyphs, wraps ? settings.box.x + rounding : std::numeric_limits<float>::infinity());
    for (size_t i = 0; i < starts.size(); ++i) addLine(starts[i], endOf(i), settings.spacing);
  }
  size_t endOf(size_t line) const { return line + 1 < starts.size() ? starts[line + 1] : glyphs.size(); }

 private:
  void addLine(size_t from, size_t end, float spacing) {
    TextLine line{glyphs[from].unit, height, 0, 0};
    float size = 0;
    for (size_t i = from; i < end; ++i) {
      line.width += glyphs[i].width;
      // Glyphs without width don't raise the line, except the first, which gives an empty line its
      // height. At size 20 and spacing 1 the line is 24 high.
      if (glyphs[i].width > 0 || i == from) size = std::max(size, glyphs[i].size);
    }
    line.height = size * 6 / 5 * spacing;  // in this order whole heights stay whole
    height += line.height;
    lines.push_back(line);
    sizes.push_back(size);
  }
};

}  // namespace

float naturalWidth(std::string_view text, const TextSettings& settings) {
  GlyphReader reader(text, settings);
  float widest = 0, width = 0;
  for (Glyph glyph; reader.next(glyph);) {
    // A line end starts again from 0; widest keeps the longest line so far.
    width = glyph.endsLine ? 0 : width + glyph.width;
    widest = std::max(widest, width);
  }
  return widest * settings.scale;
}

float naturalHeight(std::string_view text, const TextSettings& settings) {
  return Paragraph(text, settings).height * settings.scale;
}

int lineCount(std::string_view text, const TextSettings& settings) {
  return int(Paragraph(text, settings).lines.size());
}

TextLayout layOutText(std::string_view text, const TextSettings& settings) {
  Paragraph paragraph(text, settings);
  const Vec2 box = settings.box, pivot = settings.pivot;
  const float scale = settings.scale;
  // The row of the alignment is align / 3, and y grows upwards. For a box 100 high, text 40 high,
  // align 4 and pivot.y 1, the text begins 30 below the top, at -30.
  const float top = (1 - pivot.y) * box.y - (box.y - paragraph.height) * (settings.align / 3) / 2;

  TextLayout layout;
  layout.cursors.reserve(paragraph.glyphs.back().unit + 1);
  for (size_t i = 0; i < paragraph.lines.size(); ++i) {
    TextLine& line = paragraph.lines[i];
    // The column is align % 3: with align 4, a line of 80 in a box of 200 starts at 60, less the
    // share of the pivot.
    float x = (box.x - line.width) * (settings.align % 3) / 2 - pivot.x * box.x;
    const float baseline = top - line.y - line.height / 2 - 0.35f * paragraph.sizes[i];  // capitals stand in the middle
    // From here on the line holds scaled positions, so the baseline had to be worked out before.
    line = {line.start, (top - line.y) * scale, line.width * scale, line.height * scale};
    for (size_t g = paragraph.starts[i]; g < paragraph.endOf(i); ++g) {
      const Glyph& glyph = paragraph.glyphs[g];
      // Keeps the place in the list equal to the unit. Units without a glyph of their own get a
      // cursor of no width where the next glyph stands.
      layout.cursors.resize(glyph.unit, {x * scale, line.y, 0});  // tags and second halves before it
      layout.cursors.push_back({x * scale, line.y, glyph.width * scale});
      const Rect cell(x * scale, line.y - line.height, glyph.width * scale, line.height);
      if (glyph.width > 0)
        layout.letters.push_back({glyph.character, cell, glyph.size * scale, baseline * scale, glyph.look});
      x += glyph.width;
    }
  }
  layout.lines = std::move(paragraph.lines);
  return layout;
}

}  // namespace eng
