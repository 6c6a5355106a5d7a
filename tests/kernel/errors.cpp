/*
 * Wraps a thrown MissingKey in an Error from within its catch block and checks that the final
 * description names both, the cause included.
 */
#include <gtest/gtest.h>

#include "kernel/Error.h"

TEST(Errors, TellWhatCausedThem) {
  std::string text;
  try {
    try {
      throw MissingKey("no row 7");
    } catch (...) {
      throw Error::causedByCurrent("table monster");
    }
  } catch (...) {
    text = describeCurrentError();
  }
  EXPECT_NE(text.find("Error: table monster"), std::string::npos) << text;
  EXPECT_NE(text.find("caused by MissingKey: no row 7"), std::string::npos) << text;
}
