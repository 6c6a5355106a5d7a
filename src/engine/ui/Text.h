#pragma once
#include "engine/TextMetrics.h"
#include "engine/ui/Graphic.h"

namespace eng {

// Shows a text. Its measures are valid in the next statement.
class Text : public Graphic {
  CLASS(Text, Graphic);
  NESTED_ENUM(Style, int32_t, Normal, Bold, Italic, BoldItalic);

  PROPERTY(std::string, text, changeAll);
  PROPERTY(Ref<Font>, font, changeAll);
  PROPERTY(int32_t, size, changeAll, 20);
  PROPERTY(Style, style, changeAll, Style::Normal);
  PROPERTY(int32_t, align, changeMesh, 0);  // row by row: 0 upper left, 4 centre, 8 lower right
  PROPERTY(float, spacing, changeAll, 1);   // of the lines
  PROPERTY(bool, wrap, changeAll, true);    // lines end at the width of the rectangle
  PROPERTY(bool, cut, changeMesh, false);   // lines that don't fit the height are left out
  PROPERTY(bool, rich, changeAll, true);    // <color>, <size>, <b> and <i> are tags

  TextSettings settings() const;
  float naturalWidth() const;   // of the longest line, unwrapped
  float naturalHeight() const;  // wrapped at the present width
  int lineCount() const;
  Vec2 naturalSize() const override { return {naturalWidth(), naturalHeight()}; }
  Texture* drawnTexture() const override;

 protected:
  void buildMesh(UiMesh& mesh) override;

 private:
  void addLetter(UiMesh& mesh, const TextLetter& letter) const;
};

}  // namespace eng
