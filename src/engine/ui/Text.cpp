#include "engine/ui/Text.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"

DESCRIBE(eng::Text)

namespace eng {

TextSettings Text::settings() const {
  TextSettings s;
  s.size = size();
  s.spacing = spacing();
  s.wrap = wrap();
  s.rich = rich();
  s.align = align();
  if (Rectangle* rect = node().rect()) s.box = rect->size(), s.pivot = rect->pivot();
  return s;
}

float Text::naturalWidth() const { return eng::naturalWidth(text(), settings()); }
float Text::naturalHeight() const { return eng::naturalHeight(text(), settings()); }
int Text::lineCount() const { return eng::lineCount(text(), settings()); }

// Glyphs come from the font of a window; here stand their places.
void Text::buildMesh(UiMesh& mesh) {
  TextSettings s = settings();
  TextLayout layout = layOutText(text(), s);
  float bottom = -s.pivot.y * s.box.y;
  for (size_t i = 0; i < layout.lines.size(); i++) {
    const TextLine& line = layout.lines[i];
    if (cut() && line.y - line.height < bottom) continue;
    size_t end = i + 1 < layout.lines.size() ? layout.lines[i + 1].start : layout.cursors.size();
    for (size_t unit = line.start; unit < end; unit++)
      if (const TextCursor& c = layout.cursors[unit]; c.width > 0)
        mesh.addQuad({c.x, c.y - line.height, c.width, line.height}, {0, 0, 1, 1}, Color32(color()));
  }
}

}  // namespace eng
