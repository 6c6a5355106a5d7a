#pragma once
#include <map>

#include "engine/assets/assets.h"
#include "engine/templates/wordLines.h"

namespace eng {

// Sprites that are drawn from descriptions: the engine's own (defaultSkin.cpp), and those in the files skin/*.txt of
// the packaged folder, which win. Templates name them with img=. Below "skin 1" a line is a sprite: its name, its size,
// then words that draw in their order, in pixels from the upper left corner.
//   coin 64x64 c=ffd85a..d99a1f edge=7a4d0a w=3 disc=32,32,26
//
//   c=ff0000cc  c=top..bottom     what the next shapes are filled with; white at first
//   edge=000000  w=2              their outline and its width, which is that of lines too; edge=none
//   box=x,y,w,h[,radius]  disc=x,y,radius  poly=x,y,x,y,...  line=x,y,x,y,...
//   text="7" fs=30                in the middle
//   like=coin                     another sprite, multiplied by the colour
//   border=12                     so much of each side is not stretched
// A name that ends in # stands for ten, with the digits in place of the # there and in its text. Every name with
// "_grey" behind it is the same sprite without colours. A file skin/NAME.font is the picture font NAME (assets.h).
class Skin {
 public:
  Skin();                           // what is damaged is left out, with one line on the console
  void add(std::string_view text);  // damage throws

  Ref<Asset> find(const Type& kind, const std::string& name);  // sprite, texture or font; none when there is none
  Ref<Sprite> sprite(const std::string& name);
  std::vector<std::string> names() const;
  std::vector<std::string> icons() const;  // all that have no border, also in grey: what an atlas can hold
  std::string atlasIndex(const std::string& atlas) const;  // tells the game that all icons are in this bundle

 private:
  Ref<Sprite> draw(const std::string& name);
  Ref<Font> font(const std::string& name);

  std::map<std::string, std::vector<Word>> lines_;
  std::map<std::string, Ref<Sprite>> sprites_;
  std::map<std::string, Ref<Font>> fonts_;
};
Skin& skin();

extern const std::string_view kDefaultSkin;

}  // namespace eng
