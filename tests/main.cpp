#include <gtest/gtest.h>

// The graphics driver keeps some memory for ever. It stays loaded, so that the search for leaks can tell it from ours.
extern "C" int dlclose(void*) { return 0; }
extern "C" const char* __lsan_default_suppressions() { return "leak:_dri.so\nleak:libEGL\nleak:libGLX\nleak:libdbus"; }

int main(int argc, char** argv) {
  testing::InitGoogleTest(&argc, argv);
  return RUN_ALL_TESTS();
}
