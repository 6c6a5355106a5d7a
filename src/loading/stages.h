#pragma once
#include <functional>
#include <string_view>

// Told how far the start has come: "boot", "configuration", "version check" ... The program prints it.
inline std::function<void(std::string_view stage)> stageReached = [](std::string_view) {};
