#pragma once
#include "engine/TextMetrics.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/kit/KContainer.h"
#include "ui/richtext/HtmlHelper.h"

// Draws a line under the one-line text of its node.
class Underline : public eng::Component {
  CLASS(Underline, eng::Component);
  void start() override;
  void update() override;

 private:
  Child<eng::Text> text_{this, ""};
  Handle<eng::Node> line_;
  std::optional<std::tuple<std::string, int32_t, int32_t, Rect>> measured_;  // text, size, alignment and box
};

// An old price: a text with a line through it.
class SlashText : public KContainer {
  CLASS(SlashText, KContainer);
  std::string Text() const;
  void Text(const std::string& value);

  void made() override { eng::furnishGrown(node(), "Widgets/SlashText"); }

 private:
  Child<eng::Text> text_{this, "Label_txtyuanjia"};
  Child<eng::Image> line_{this, "ScaleImage_huaxian"};
  std::optional<float> lineWidth_;  // these two as the template has them
  Vec3 linePosition_;
};

// Cuts a text to a width, as a label would show it. Each piece has the tags around it that make it whole, and at least
// one character.
//   TextFitWidthHelper(label).GetFitContent(description, 300)
class TextFitWidthHelper : public Object {
  CLASS(TextFitWidthHelper, Object);
  explicit TextFitWidthHelper(const eng::Text* label);
  explicit TextFitWidthHelper(const eng::TextSettings& settings);
  std::string GetFitContent(const std::string& content, float maxWidth) const;
  std::vector<std::string> GetFitSplitContentList(const std::string& content, float maxWidth) const;

 private:
  std::vector<std::string> cut(const std::string& content, float maxWidth, size_t mostPieces) const;

  eng::TextSettings settings_;
  Ref<const eng::Font> font_;  // keeps that of the settings alive
};
