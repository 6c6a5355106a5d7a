#pragma once
#include "engine/assets/Asset.h"

namespace eng {

class Texture : public Asset {
  CLASS(Texture, Asset);
  static Ref<Texture> create(int width, int height, Color32 color = {255, 255, 255, 255});  // a bad size throws
  // PNG or JPEG, in its own size; none when it is damaged, no such picture or larger than allowed.
  static Ref<Texture> decode(std::string_view bytes);
  // The same for files of the game, of which few are ever drawn: the pixels are decoded when they are first needed.
  // Damaged ones are transparent then.
  static Ref<Texture> decodeLater(std::string bytes);
  std::string png() const;
  std::string jpeg(int quality = 75) const;

  int width() const { return width_; }
  int height() const { return height_; }
  Color32& at(int x, int y);       // from the lower left corner; outside of the picture it throws
  std::vector<Color32>& pixels();  // row by row, the lowest first
  const std::vector<Color32>& pixels() const { return const_cast<Texture*>(this)->pixels(); }
  uint32_t revision = 0;  // whoever writes into `pixels` counts it up, so that the window sees it; `at` does

 protected:
  void fill(int width, int height, Color32 color);

 private:
  int width_ = 0, height_ = 0;
  std::vector<Color32> pixels_;
  std::string encoded_;  // until the pixels are needed
};

}  // namespace eng
