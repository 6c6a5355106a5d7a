#pragma once
#include <deque>

#include "kernel/formats/Regex.h"
#include "ui/richtext/HtmlHelper.h"
#include "ui/richtext/TextLine.h"

struct FontData {
  Ref<eng::Font> font{};
  int32_t fontSize = 20;
  int32_t alignment = 0;  // row by row: 0 upper left, 4 centre
  float lineSpacing = 1;
  bool richText = true;
};

// Lays out one text with style tags, line breaks and graphics in lines of a given width:
//   const auto block = make<TextBlock>(message, pattern, 400.f, FontData{.fontSize = 24}, Color::white);
//   block->Build();
//   block->DisplayObject->parent(bubble, false);     and destroy that node to be rid of it
// What fits the pattern is a graphic; derived blocks say what it shows. The text may come from anybody: one whose tags
// aren't paired is shown with its tags as plain text.
class TextBlock : public Object {
  CLASS(TextBlock, Object);
  FIELD(0, std::string, Content);
  FIELD(0, Color, FontColor);
  FIELD(0, Handle<eng::Node>, DisplayObject);
  FIELD(0, float, Width);   // of the widest line
  FIELD(0, float, Height);  // of all lines
  std::optional<Regex> GraphicPattern;
  FontData FontSettings;
  ::HtmlHelper HtmlHelper;
  TextBlock(std::string content, std::optional<Regex> graphicPattern, float maxWidth, FontData fontSettings,
            Color fontColor);

  void Build();  // once; when it throws, nothing of it is left
  float MaxWidth() const { return maxWidth_; }
  int32_t LineCount() const { return int32_t(lineList_.size()); }

  // How the block that was made or built last measures and shows its text.
  static void UpdateSharedTextSettings(const FontData& fontSettings, Color color);
  static eng::TextSettings SharedTextSettings();
  static void ApplySharedTextSettings(eng::Text& label);
  static Vec2 GetTextContentSize(std::string_view text);

 protected:
  struct Span {
    size_t at, length;  // in bytes
  };
  virtual std::string GetDisplayObjectName();
  virtual void DoBeforeParseContent();
  virtual std::vector<Span> FindGraphics() const;  // in their order; for marks that no pattern describes
  virtual Ref<ContentElement> CreateTextElement(const std::string& text);
  virtual Ref<ContentElement> CreateOtherElement(const std::string& match);
  virtual void ShowContent();
  virtual Ref<TextLine> CreateTextLine(const Ref<TextLine>& previousLine, float width);  // none at the end
  virtual void DoLineListLayout();
  ContentElement* CurrentElement();  // the one that has something to place; none at the end

  std::vector<Ref<TextLine>> lineList_;

 private:
  void parseContent();
  void enqueue(const Ref<ContentElement>& element);

  const float maxWidth_;
  std::deque<Ref<ContentElement>> elementQueue_;
  std::vector<Ref<ContentElement>> taken_;  // they live as long as the block: links listen to their fragments
};
