#pragma once
#include "engine/Component.h"
#include "engine/Rectangle.h"

namespace eng {

// Places or sizes rectangles by a rule. Nothing waits for a pass: the work is done when one of them is read after a
// change.
class Layout : public Component {
  CLASS(Layout, Component);
  static constexpr uint32_t kTraits = kIsLayout;

  void settle();                                         // at once, unless nothing changed
  virtual bool placesChildren() const { return false; }  // else it works on its own node
  virtual Vec2 naturalSize() { return {}; }

  void enable() override;
  void disable() override;
  void rectChanged() override { change(); }

 protected:
  virtual void apply() {}
  void change() { Rectangle::changes++; }

 private:
  uint64_t seen_ = 0;
  bool applying_ = false;
};

// The size that the content of a node asks for: its ElementSize, else its text or picture, else the layout on it.
Vec2 naturalSize(const Node& node);

}  // namespace eng
