#pragma once
// Stands before a library that includes <math.h>. The C++ form of that header would put std::lerp beside our own lerp,
// which clamps; with its guard set, the library gets the C functions that <cmath> has brought.
#include <cmath>
#define _GLIBCXX_MATH_H 1
