#pragma once
#include <optional>
#include <string>
#include <vector>

#include "kernel/maths.h"

// The interface as a player finds his way in it. A target is the whole text of a label, without its tags, or the end of
// a node's path: "Start", "Button_close", "Container_bag/Button_close". The controls of the developers' tools count,
// too.
namespace onScreen {

std::vector<std::string> texts();       // of all labels that are shown
bool shows(const std::string& target);  // here a part of a label's text is enough, but no piece of a number
// Where a finger reaches it, in pixels; none while it is missing or covered, or has only just come under his finger.
std::optional<Vec2> placeToTouch(const std::string& target);
// Any button, toggle, field or row of a list that a finger reaches. The same luck chooses the same one.
std::optional<Vec2> anyControl(uint32_t luck);

}  // namespace onScreen
