#pragma once

namespace eng {

bool isTyping();  // does the player write, into a field of the game or of a tool?

}  // namespace eng
