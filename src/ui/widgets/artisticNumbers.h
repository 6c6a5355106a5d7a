#pragma once
#include "engine/assets/assets.h"
#include "engine/ui/Image.h"
#include "kernel/OrderedMap.h"
#include "ui/kit/KContainer.h"

// Numbers made of pictures. The first two kinds have a child for each place, "Container_num0", "Container_num1" and so
// on; a template takes a place by use=Widgets/DigitPlace.prefab. Places never grow by themselves: a view declares them.
//   View<ArtisticNumberList> level_{this, "Container_level"};
//   level_->Init("Container_num", "Image_shuzi", 3);
//   level_->Refresh(level);
// `padZero` fills all places. Without `positiveSequence` place 0 shows the ones. A negative value shows 0.

// A place with ten images, of which one is seen.
class ArtisticNumber : public KContainer {
  CLASS(ArtisticNumber, KContainer);
  CONSTANT(int32_t, MAX_NUMBER_COUNT, 10);
  void Init(const std::string& imageName);
  void Refresh(int32_t value);
  void Data(int32_t value);

 private:
  std::array<Handle<eng::Node>, MAX_NUMBER_COUNT> images_;
};

class ArtisticNumberList : public KContainer {
  CLASS(ArtisticNumberList, KContainer);
  FIELD(0, int32_t, MAX_PLACES, 10);
  FIELD(0, std::vector<Handle<ArtisticNumber>>, artisticNumberList);
  void Init(const std::string& itemName, const std::string& imageName, int32_t maxCount = 10);
  void Refresh(int32_t value, bool padZero = false, bool positiveSequence = true);
  void RefreshLong(int64_t value, bool padZero = false, bool positiveSequence = true);
};

// How a digit looks.
class ImageNumberData : public Object {
  CLASS(ImageNumberData, Object);
  FIELD(0, Vec3, position);
  FIELD(0, Vec2, size);
  FIELD(0, Ref<eng::Sprite>, sprite);
};

// A place with one image, which takes the look of its digit.
class ImageNumber : public KContainer {
  CLASS(ImageNumber, KContainer);
  CONSTANT(int32_t, MAX_NUMBER_COUNT, 10);
  void Init(const std::string& imageName);
  void Refresh(const Ref<ImageNumberData>& value);  // none: it keeps its room, and is not seen
  void Data(const Ref<ImageNumberData>& value);

 private:
  Handle<eng::Image> image_;
};

class ImageNumberList : public KContainer {
  CLASS(ImageNumberList, KContainer);
  using Digits = Ref<List<Ref<ImageNumberData>>>;
  FIELD(0, int32_t, MAX_PLACES, 10);
  FIELD(0, std::vector<Handle<ImageNumber>>, artisticNumberList);
  void Init(const std::string& itemName, const std::string& imageName, const Digits& imageList, int32_t maxCount = 10);
  void Refresh(uint32_t value, bool padZero = false, bool positiveSequence = true);
  void RefreshLong(int64_t value, bool padZero = false, bool positiveSequence = true);

 private:
  Digits imageDict_;
};

// Any text, side by side, of copies of the glyphs below its child "item": a glyph stands for the last character of its
// name. A character without one is left out. The widget is as wide as its glyphs, the gaps not counted.
class ArtNumberList : public KContainer {
  CLASS(ArtNumberList, KContainer);
  void SetNumber(int64_t value);
  void SetNumberWithGap(int64_t value, int32_t gap);
  void SetNumberByString(const std::string& content);

  void made() override { eng::furnishGrown(node(), "Widgets/Number"); }
  void wake() override { InitNumberDict(); }

 private:
  struct Glyph {
    char16_t character = 0;
    Handle<eng::Node> node;
  };
  void InitNumberDict();
  void updateGlyph(Glyph& glyph, char16_t character);
  void AdjustNumberPostion();

  Child<eng::Node> models_{this, "item"};
  OrderedMap<int32_t, Handle<eng::Node>> numberDict_;
  std::vector<Glyph> shown_;
  int32_t gap_ = 0;
};
