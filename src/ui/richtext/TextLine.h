#pragma once
#include "ui/richtext/ContentElement.h"

// One line of a TextBlock: fragments from left to right.
class TextLine : public Object {
  CLASS(TextLine, Object);
  FIELD(0, Handle<eng::Node>, DisplayObject);
  FIELD(0, float, Width);   // of all its fragments
  FIELD(0, float, Height);  // of the highest
  TextLine(eng::Node& block, float lineWidth);

  float GetAvailableWidth() const { return lineWidth_ - Width; }
  Vec2 Position() const;
  void Position(Vec2 position);
  // Takes the next fragment of the element; none when the line is full. A graphic wider than any line is dropped.
  eng::Node* CreateFragment(ContentElement* element);

 private:
  const float lineWidth_;
};
