#pragma once
#include <cstdint>

// The rows of the table `function` that the hall of the dungeons and its pages name.
namespace ModuleCopy::HallFunction {

constexpr int32_t kRoot = 7;
constexpr int32_t kHall = 30, kTower = 8, kGuard = 9, kTreasury = 10, kSpaceTime = 11;  // a hall and its tabs
constexpr int32_t kTrialHall = 246, kTrial = 247;

}  // namespace ModuleCopy::HallFunction
