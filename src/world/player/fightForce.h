#pragma once
#include <cstdint>

// The fight value of the local player, as the scripts reckon it; 0 when they don't tell.
uint64_t playersFightForce();
