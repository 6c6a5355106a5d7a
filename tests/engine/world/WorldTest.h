#pragma once
#include "engine/assets/Bundle.h"
#include "engine/layers.h"
#include "engine/templates/Template.h"
#include "TestEngine.h"

struct WorldTest : testing::Test, TestEngine {
  /* Puts the header line in front, so callers write nodes alone. */
  static eng::Node* build(const std::string& lines) {
    return eng::spawn(eng::Template::read("test", "node 1\n" + lines));
  }
  static eng::Node* standIn(const std::string& path) { return eng::spawn(eng::Bundle::standIn(path)->main()); }
};

/* Allows a centimetre by default. A NaN in either place fails, as its comparison is false. */
inline testing::AssertionResult isAt(Vec3 found, Vec3 wanted, float within = 0.01f) {
  return testing::AssertionResult(found.distance(wanted) <= within) << toText(found) << " should be " << toText(wanted);
}
