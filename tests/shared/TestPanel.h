#pragma once
#include "engine/templates/Template.h"
#include "kernel/format.h"
#include "kernel/text.h"

// A bag of 500 graphics: 100 cells, each with frame, icon, mark and two outlined texts, cut by a mask.
inline eng::Node* spawnCrowdedPanel() {
  std::string lines = "node 1\nroot 720x1440 +eng.Canvas\n  mask 700x1380 @10,-30 +eng.Mask\n";
  for (int i = 0; i < 100; i++)
    lines +=
        fmt("    cell 130x70 @{0},{1} img=slot\n      a 48x48 @4,-8 img={2}\n      b 16x16 @110,0 img=dot\n"
            "      txtName 76x24 @54,-8 \"Item {3}\" +eng.Outline\n      txtCount 76x24 @54,-36 \"x{3}\"\n",
            i % 5 * 140, 10 - i / 5 * 70, i % 2 ? "knob" : "check_on", i);
  return eng::spawn(eng::Template::read("bag", lines));
}

// A thousand characters in lines of 40, for the second node of a template. Fewer different ones repeat themselves.
inline std::string manyCharacters(char32_t first, int different = 1000) {
  std::string lines;
  for (int line = 0; line < 25; line++) {
    std::string text;
    for (int i = 0; i < 40; i++) appendChar(text, first + char32_t((line * 40 + i) % different));
    lines += fmt("    t{0} 1000x30 @0,{1} fs=24 \"{2}\"\n", line, -30 * line, text);
  }
  return lines;
}
