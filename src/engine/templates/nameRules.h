#pragma once
#include <string_view>

#include "kernel/maths.h"

namespace eng {

class Node;

// What the name of an interface node says about it: "Button_close" is a button. The interface kit goes by the same
// word.
struct NameRule {
  enum Part : uint8_t { Plain, Text, Image, Effect };
  std::string_view kind;
  Part part = Plain;
  Vec2 size;                     // 0, 0: the parent's
  std::string_view children{};   // made when missing, as lines of a template
  std::string_view sprite{};     // of the skin, for an image whose line names neither picture nor colour
  std::string_view whenGrown{};  // the words of its line when it grows
  bool off = false;              // an item template: inactive where the engine makes it
};

std::string_view kindOf(
    std::string_view name);  // "Button" of "Button_close", "Label" of "txtTitle"; empty for other names
const NameRule& ruleOf(std::string_view kind);
const NameRule& ruleOf(const Node& node);  // by its role, else by its name

}  // namespace eng
