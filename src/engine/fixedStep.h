#pragma once

namespace eng {

// Seconds of real time between two `fixed` hooks: 0.02 at first.
double fixedStep();
bool fixedStep(double seconds);  // false: no length above 0; nothing changes

}  // namespace eng
