#pragma once
#include "kernel/Enum.h"

namespace eng {

// The way in which sliders and scrollbars grow.
ENUM(Direction, int32_t, LeftToRight, RightToLeft, BottomToTop, TopToBottom);
inline bool isVertical(Direction d) { return d >= Direction::BottomToTop; }
inline bool isReversed(Direction d) { return d == Direction::RightToLeft || d == Direction::TopToBottom; }

}  // namespace eng
