#pragma once
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/window/window.h"
#include "TestEngine.h"

// An engine with a hidden window. Places are counted from the upper left corner, as in templates.
class Shots : public TestEngine {
 public:
  explicit Shots(Vec2 screen = {100, 100}, eng::Options options = {}) : TestEngine(hidden(options, screen)) {}

  eng::Node* show(const std::string& lines) { return eng::spawn(eng::Template::read("test", "node 1\n" + lines)); }
  void shoot() {
    step();
    shot = eng::takeShot();
    if (const char* folder = std::getenv("SHOTS")) {  // to look at them
      const auto* test = testing::UnitTest::GetInstance()->current_test_info();
      eng::replaceFile(fmt("{0}/{1}-{2}.png", folder, test->name(), ++count_), shot->png());
    }
  }

  // The main colour of a pixel: "r", "g", "b", their mixtures such as "rg", or "" for a dark one.
  std::string at(int x, int y) const {
    const Color32 c = shot->at(x, shot->height() - 1 - y);
    return std::string(c.r > 127 ? "r" : "") + (c.g > 127 ? "g" : "") + (c.b > 127 ? "b" : "");
  }
  // The box around all pixels of a main colour; empty when there is none.
  Rect boxOf(std::string_view color) const {
    Vec2 lo(INFINITY, INFINITY), hi = -lo;
    for (int y = 0; y < shot->height(); y++)
      for (int x = 0; x < shot->width(); x++) {
        if (at(x, y) != color) continue;
        lo = {std::min<float>(lo.x, x), std::min<float>(lo.y, y)};
        hi = {std::max<float>(hi.x, x + 1), std::max<float>(hi.y, y + 1)};
      }
    return lo.x < hi.x ? Rect(lo, hi - lo) : Rect();
  }

  Ref<eng::Texture> shot;

 private:
  static eng::Options hidden(eng::Options options, Vec2 screen) {
    options.window = "hidden";
    options.screen = screen;
    return options;
  }
  int count_ = 0;
};

inline void PrintTo(const Rect& box, std::ostream* out) { *out << toText(box); }
