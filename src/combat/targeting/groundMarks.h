#pragma once
#include "engine/Node.h"

// What warnings and previews do alike.
constexpr Vec3 kAboveGround{0, 0.5f, 0};

// For a timer. What is no number, or negative, is 0, and what is too long is cut to 24 days.
uint32_t timerMs(double milliseconds);
// An instance of the template, which is set up when it has come and destroyed that many seconds later.
void showFor(float seconds, const std::string& path, const Callback<void(eng::Node& mark)>& setUp);
void layWholeCircle(eng::Node& mark, Vec3 centre, float radius);
void layGrowingCircle(eng::Node& mark, Vec3 centre, float radius, float seconds);
