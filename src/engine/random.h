#pragma once
#include <cstdint>
#include <span>

namespace eng {

// A generator of its own: equal seeds give equal numbers with every compiler.
class Rng {
 public:
  Rng();  // seeded from the run's own seed, each one differently
  explicit Rng(uint64_t seed) : state_(seed) {}

  int32_t next();                      // from 0 up to, not including, 2147483647
  int32_t next(int32_t a, int32_t b);  // from a up to, not including, b; a when there is nothing between
  double nextDouble();                 // from 0 up to, not including, 1
  void nextBytes(std::span<uint8_t> bytes);

  uint64_t bits();  // 64 random bits

 private:
  uint64_t state_;
};

// The random numbers of one run: the draws of the game, and the seeds of fresh generators, so that making a generator
// does not disturb the draws.
struct RandomStreams {
  explicit RandomStreams(uint64_t seed) : draws(seed), seeds(draws.bits()) {}

  Rng draws, seeds;
};
RandomStreams& randomStreams();
void seedRandom(uint64_t seed);

int32_t range(int32_t a, int32_t b);  // from a up to, not including, b; a when there is nothing between
float range(float a, float b);        // both ends can come
float unitFloat();                    // 0 to 1, both included

}  // namespace eng
