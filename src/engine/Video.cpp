/*
 * Reports the end once: stop() empties the callback before calling it.
 */
#include "engine/Video.h"

DESCRIBE(eng::Video)

void eng::Video::stop() { std::exchange(finished, nullptr).callIfAlive(this); }

void eng::Video::update() {
  if (!paused) stop();
}
