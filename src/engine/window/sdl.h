#pragma once
// SDL includes <math.h>, whose C++ form would bring std::lerp into the place of ours.
#include <cmath>
#define _GLIBCXX_MATH_H 1
#include <SDL.h>
#include <SDL_mixer.h>
