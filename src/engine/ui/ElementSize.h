#pragma once
#include "engine/ui/Layout.h"

namespace eng {

// What its node asks of a layout, in place of its content's size.
class ElementSize : public Layout {
  CLASS(ElementSize, Layout);
  PROPERTY(Vec2, least, change, 0, 0);
  PROPERTY(Vec2, natural, change, -1, -1);  // below 0: as the content wants it
  PROPERTY(bool, ignored, change, false);   // layouts leave the node alone
};

}  // namespace eng
