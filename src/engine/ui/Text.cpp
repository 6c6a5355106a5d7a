/*
 * Gathers the properties into TextSettings, from which both the measures and the mesh start.
 * buildMesh() settles the text and its size, has the letters laid out and gives them to
 * addLetter(), which makes quads from the font's pictures, else from the current typeface, else
 * from the bare cells.
 */
#include "engine/ui/Text.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/Typeface.h"

DESCRIBE(eng::Text)

namespace eng {

TextSettings Text::settings() const {
  TextSettings s;
  s.font = font().get();
  s.size = size();
  s.spacing = spacing();
  s.wrap = wrap();
  s.rich = rich();
  s.align = align();
  if (Rectangle* rect = node().rect()) {
    s.box = rect->size();
    s.pivot = rect->pivot();
  }
  return s;
}

float Text::naturalWidth() const { return eng::naturalWidth(text(), settings()); }
float Text::naturalHeight() const { return eng::naturalHeight(text(), settings()); }
int Text::lineCount() const { return eng::lineCount(text(), settings()); }

// This must choose in the same order as addLetter(), or the uv would point into the wrong texture.
Texture* Text::drawnTexture() const {
  if (font() && font()->texture) return font()->texture.get();
  return Typeface::current ? Typeface::current->texture() : nullptr;
}

// "close" for the label of Button_close.
static std::string nameToShow(const Node& label) {
  const Node* named = &label;
  while (named->parent() && (named->name == "label" || named->name == "image" || named->name == "checkmark"))
    named = named->parent();
  // Without an underscore find() gives npos, and npos + 1 wraps round to 0, so the whole name is
  // kept.
  return named->name.substr(named->name.find('_') + 1);
}

// A label that has grown shows its name while it has no text, and shrinks what doesn't fit: nobody has measured it.
void Text::buildMesh(UiMesh& mesh) {
  TextSettings s = settings();
  const bool isGrown = node().grown && Typeface::current;
  const std::string shown = isGrown && text().empty() ? "<color=#b9c4dc>" + nameToShow(node()) : text();
  // The name that stands in carries a colour tag, which must be read even where rich is off.
  s.rich |= text().empty();
  while (isGrown && s.size > 12 && eng::naturalHeight(shown, s) > s.box.y + 1) s.size--;
  // Heights count from the pivot: 100 high with a pivot of 0.5 puts the lower edge at -50. The
  // 0.01 forgives rounding.
  const float bottom = -s.pivot.y * s.box.y - 0.01f;
  for (const TextLetter& letter : layOutText(shown, s).letters)
    if (!cut() || letter.cell.y >= bottom) addLetter(mesh, letter);
}

// One quad for each letter; without a typeface it is the letter's cell.
void Text::addLetter(UiMesh& mesh, const TextLetter& letter) const {
  const auto& tagged = letter.look.color;
  // A tag replaces the colour, yet the text's alpha still counts, so tagged letters fade along:
  // 0.5 of 0.5 is 0.25.
  const Color32 ink(tagged ? tagged->withAlpha(tagged->a * alpha()) : color());
  if (font() && font()->texture) {
    const Rect picture = font()->pictures.at(letter.character);
    // Pictures are measured in texels: 64 in a texture 256 wide becomes a uv of 0.25.
    const Vec2 texel(1.f / font()->texture->width(), 1.f / font()->texture->height());
    return mesh.addQuad({letter.cell.centre() - picture.size() / 2, picture.size()},
                        {picture.min() * texel, picture.size() * texel}, ink);
  }
  if (!Typeface::current) return mesh.addQuad(letter.cell, {0, 0, 1, 1}, ink);

  const bool bold = letter.look.bold || style() == Style::Bold || style() == Style::BoldItalic;
  const bool italic = letter.look.italic || style() == Style::Italic || style() == Style::BoldItalic;
  const Typeface::Glyph glyph = Typeface::current->glyph(letter.character, letter.size, bold);
  mesh.addQuad({glyph.box.min() + Vec2(letter.cell.x, letter.baseline), glyph.box.size()}, glyph.uv, ink);
  if (!italic) return;
  // Slants the quad just added about the baseline: a corner 10 above it moves 2 to the right, one
  // below it to the left.
  for (UiMesh::Vertex& corner : std::span(mesh.vertices).last(4))
    corner.position.x += (corner.position.y - letter.baseline) * 0.2f;
}

}  // namespace eng
