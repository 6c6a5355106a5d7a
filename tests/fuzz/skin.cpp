/*
 * Reads the input both as a picture font and as lines that describe sprites, drawing each sprite
 * by its name and words. The two tries are separate, so text refused as a font still reaches the
 * drawing.
 */
#include "engine/assets/Drawing.h"
#include "engine/templates/wordLines.h"
#include "quietEngine.h"
#include "seeds.h"

SEEDS(
    "skin 1\ncoin 9x9 c=ffd85a..d99a1f edge=7a4d0a w=3 disc=4,4,2 border=2\nplate 20x9 box=1,1,8,8,2 text=\"7\" fs=7\n"
    "star 9x9 like=panel poly=1,1,8,1,4,8 line=0,0,9,9\n",
    "font 1\na panel\nb tab\n")

// The descriptions of sprites, and those of picture fonts.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  try {
    eng::Font::read({data, size});
  } catch (const Error&) {}
  try {
    for (const eng::WordLine& line : eng::readWordLines({data, size})) eng::drawSprite(line.name, line.words);
  } catch (const Error&) {}
  return 0;
}
