#pragma once
#include <fstream>
#include <string>
#include <vector>

// Whole inputs for a fuzzer to begin with, where chance alone would never get past the head of a file. They go into
// the folder that its last argument names.
#define SEEDS(...)                                                                            \
  extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {                        \
    int number = 0;                                                                           \
    for (const std::string& seed : std::vector<std::string>{__VA_ARGS__})                     \
      std::ofstream((*arguments)[*count - 1] + ("/seed" + std::to_string(number++))) << seed; \
    return 0;                                                                                 \
  }
