/*
 * Sets fragments side by side on one line. It offers an element the width that is left, moves the
 * new node behind the earlier ones and grows with it; a null answer tells the block to close the
 * line.
 */
#include "ui/richtext/TextLine.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "ui/richtext/DisplayObjectHelper.h"

DESCRIBE(TextLine)

TextLine::TextLine(eng::Node& block, float lineWidth) : lineWidth_(lineWidth) {
  struct LineCounter {
    int32_t next = 0;
  };
  DisplayObject = &DisplayObjectHelper::Create(fmt("textLine_{0}", eng::single<LineCounter>().next++), &block);
}

Vec2 TextLine::Position() const { return DisplayObject->rect()->at(); }
void TextLine::Position(Vec2 position) { DisplayObjectHelper::MoveRect(*DisplayObject, position); }

eng::Node* TextLine::CreateFragment(ContentElement* element) {
  if (!element) return nullptr;
  // Aborting marks the graphic as finished, so the block goes on with the next element, on a new
  // line.
  if (const auto graphic = cast<GraphicElement>(element); graphic && graphic->CheckIsOutOfLineWidth(lineWidth_)) {
    graphic->Abort();
    LoggerHelper::Warning("Graphic Element width should smaller than line max width !!!");
    return nullptr;
  }
  eng::Node* fragment = element->GetFragment(*DisplayObject, GetAvailableWidth());
  if (!fragment) return nullptr;
  eng::Rectangle& rect = fragment->makeRect();
  // Uses the width before this fragment is added: an own offset of 5 on a line filled to 100 gives
  // 105.
  rect.at(rect.at() + Vec2(Width, 0));
  Width += rect.width();
  Height = std::max(Height, rect.height());
  DisplayObjectHelper::ResizeRect(*DisplayObject, {Width, Height});
  return fragment;
}
