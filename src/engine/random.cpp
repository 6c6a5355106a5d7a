/*
 * Makes random numbers from two shared streams: `seeds` starts new generators and `draws` feeds
 * the free functions. Making another Rng therefore doesn't shift what range() returns, and the
 * same seed and order of calls repeat the same numbers.
 */
#include "engine/random.h"

#include <algorithm>

namespace eng {

RandomStreams& randomStreams() {
  static RandomStreams streams(1);
  return streams;
}
void seedRandom(uint64_t seed) { randomStreams() = RandomStreams(seed); }

Rng::Rng() : state_(randomStreams().seeds.bits()) {}

// A counter with a fixed odd step, scrambled: every state is good, 0 included.
uint64_t Rng::bits() {
  uint64_t x = state_ += 0x9e3779b97f4a7c15;
  x = (x ^ (x >> 30)) * 0xbf58476d1ce4e5b9;
  x = (x ^ (x >> 27)) * 0x94d049bb133111eb;
  return x ^ (x >> 31);
}

int32_t Rng::next() { return next(0, 2147483647); }

// b is left out: next(5, 8) gives 5, 6 or 7. An empty range returns a without using up a number.
int32_t Rng::next(int32_t a, int32_t b) {
  if (b <= a) return a;
  uint64_t count = int64_t(b) - a;
  return int32_t(a + int64_t(bits() % count));
}

double Rng::nextDouble() { return double(bits() >> 11) * 0x1p-53; }

void Rng::nextBytes(std::span<uint8_t> bytes) {
  for (uint8_t& byte : bytes) byte = uint8_t(bits() >> 56);
}

int32_t range(int32_t a, int32_t b) { return randomStreams().draws.next(a, b); }

// 24 bits, which a float holds exactly, over their largest value: both 0 and 1 can come out.
float unitFloat() { return float(randomStreams().draws.bits() >> 40) / 0xffffff; }

float range(float a, float b) {
  auto [low, high] = std::minmax(a, b);
  return std::clamp(a + (b - a) * unitFloat(), low, high);  // rounding may step over an end
}

}  // namespace eng
