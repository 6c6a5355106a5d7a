#pragma once
#include "kernel/List.h"

// What the territories of guilds and those of servers have in common.
namespace territories {

// Pairs of clock times: from, until. A pair may cross midnight; an odd last time is ignored.
bool isOpenNow(const Ref<List<int32_t>>& hours);

// Numbers on the wire have no sign. What an int can't hold becomes the highest one.
int32_t toInt(uint32_t number);

}  // namespace territories
