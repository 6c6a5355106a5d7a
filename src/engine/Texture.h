#pragma once
#include "engine/Asset.h"

namespace eng {

class Texture : public Asset {
  CLASS(Texture, Asset);
  static Ref<Texture> create(int width, int height, Color32 color = {255, 255, 255, 255});  // a bad size throws
  // PNG or JPEG, in its own size; none when it is damaged, no such picture or larger than allowed.
  static Ref<Texture> decode(std::string_view bytes);
  std::string png() const;
  std::string jpeg(int quality = 75) const;

  int width() const { return width_; }
  int height() const { return height_; }
  Color32& at(int x, int y);    // from the lower left corner; outside of the picture it throws
  std::vector<Color32> pixels;  // row by row, the lowest first
  uint32_t revision = 0;        // whoever writes into `pixels` counts it up, so that the window sees it; `at` does

 protected:
  void fill(int width, int height, Color32 color);

 private:
  int width_ = 0, height_ = 0;
};

}  // namespace eng
