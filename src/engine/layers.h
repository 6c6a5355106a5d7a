#pragma once
#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace eng {

// The 32 layers that cameras and rays choose from; some have no name.
int layerOf(std::string_view name);                               // -1 when there is none
std::string_view layerName(int layer);                            // empty when it has none
uint32_t maskOf(std::initializer_list<std::string_view> names);   // unknown names add nothing
constexpr uint32_t bit(int layer) { return 1u << (layer & 31); }  // -1 gives the last bit, which no layer uses

}  // namespace eng
