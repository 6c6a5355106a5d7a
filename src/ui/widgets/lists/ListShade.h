#pragma once
#include "engine/ui/Image.h"
#include "ui/kit/Child.h"

// The picture that darkens the end of a list. Taps go through it to the rows.
//   ListShade shade_{this, "ScaleImage_sharedliebiaozhezao"};
class ListShade : public Child<eng::Image> {
 public:
  ListShade(ChildOrigin from, std::string_view path) : Child(from, path, kOptional) {
    whenFound_ = [](Object& picture) { static_cast<eng::Image&>(picture).hit = false; };
  }
};
