#pragma once
#include "kernel/maths.h"

namespace eng {

bool isTyping();       // does the player write, into a field of the game or of a tool?
Rect caretOnScreen();  // in pixels; empty while he writes into no field of the game

}  // namespace eng
