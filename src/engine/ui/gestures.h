#pragma once
#include <string_view>

#include "engine/Input.h"

namespace eng {

// What a player does, for tests and tools. All of it takes the normal road through the input and happens in the next
// frame. Nodes are named as for eng::find; one that is missing, or covered by another, throws. Who names a node has
// seen it, however new it is.
void tap(std::string_view path);
void tapAt(float x, float y);                          // pixels
void drag(std::string_view path, float dx, float dy);  // from its middle
void type(std::string_view text);                      // into the selected node
void key(KeyCode code);
void setSlider(std::string_view path, float value);

}  // namespace eng
