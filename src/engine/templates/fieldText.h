#pragma once
#include "kernel/Type.h"

namespace eng {

// The values of members as templates write them: "0.5", "true", "1,2,3", "ff0000cc", a name of an enumeration; the
// items of a list with ";" between them. Objects are not written here: references need to know the tree around them.
Value valueFromText(const Field& field, std::string_view text);  // one value or item; what can't be read throws
std::string valueToText(const Value& value);

std::vector<std::string> listFromText(std::string_view text);
std::string listToText(const std::vector<std::string>& items);

// "1,2,3": exactly `count` numbers, or with `orCount` the other number of them.
std::vector<float> floatsFromText(std::string_view text, size_t count, size_t orCount = 0);
std::string floatsToText(std::initializer_list<float> numbers);
Color colorFromText(std::string_view text);  // "ff0000", "ff0000cc" or four numbers from 0 to 1
std::string colorToText(Color color);

}  // namespace eng
