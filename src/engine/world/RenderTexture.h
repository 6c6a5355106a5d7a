#pragma once
#include "engine/assets/Texture.h"

namespace eng {

// A texture that is drawn into.
class RenderTexture : public Texture {
  CLASS(RenderTexture, Texture);
  NESTED_ENUM(Format, int32_t, ARGB32 = 0, Depth = 1, ARGBHalf = 2, RGB565 = 4, Default = 7);
  NESTED_ENUM(Filter, int32_t, Point, Bilinear, Trilinear);
  // A side below 1 counts as 1.
  static Ref<RenderTexture> create(int width, int height, int depthBits = 0, Format format = Format::Default);

  // One out of the pool, to be given back. It keeps its content until it is lent again.
  static Ref<RenderTexture> borrow(int width, int height, int depthBits = 0, Format format = Format::Default);
  static void giveBack(const Ref<RenderTexture>& texture);  // none, and one that is not lent, are ignored
  static size_t lentCount();

  FIELD(0, int32_t, depthBits);
  FIELD(0, Format, format, Format::Default);
  FIELD(0, Filter, filter, Filter::Bilinear);
};

}  // namespace eng
