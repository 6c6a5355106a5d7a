#include <gtest/gtest.h>

// The graphics driver keeps some memory for ever, and is unloaded before the leaks are counted.
extern "C" const char* __lsan_default_suppressions() { return "leak:<unknown module>\nleak:_dri.so\nleak:libEGL"; }

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  return RUN_ALL_TESTS();
}
