#pragma once
#include <string_view>

// Told how far the start has come: "boot", "configuration", "version check" ... The program prints it.
inline void (*stageReached)(std::string_view stage) = [](std::string_view) {};
