#pragma once
#include "tables/instance/mapTables.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCopy {

// A marker on a map: a copy of one of its templates.
class MapElement : public KContainer {
  CLASS(MapElement, KContainer);
  Vec2 Position() const;
  void Position(Vec2 value);
  Vec2 SizeDelta() const;
};

// Copies a template to the upper left corner of the layer, which its pivot is measured from.
eng::Node* placeMarker(const eng::Node& model, eng::Node& layer, Vec2 pivot);

// The markers of one kind. A map that is drawn anew uses them again:
//   points_.begin();
//   for (const auto& point : points) points_.next(newPoint).Position(ConvertToMap(point));
//   points_.end();                                             those that are left over hide
template<class T> class Markers {
 public:
  void begin() { used_ = 0; }
  template<class Make> T& next(Make make) {
    if (used_ == all_.size()) all_.emplace_back();
    Handle<T>& marker = all_[used_++];
    if (!marker) marker = make();
    marker->node().active(true);
    return *marker;
  }
  void end() const {
    for (size_t i = used_; i < all_.size(); i++)
      if (all_[i]) all_[i]->node().active(false);
  }
  size_t used() const { return used_; }
  T& operator[](size_t index) const { return *all_.at(index); }

 private:
  std::vector<Handle<T>> all_;
  size_t used_ = 0;
};

// The base of the maps of a space: its picture, and a layer of markers above it. The row of the table `minimap` says
// which corners of the world the picture shows, and by how much it is turned.
class MapView : public KContainer {
  CLASS(MapView, KContainer);
  FIELD(0, int32_t, width, 850);
  FIELD(0, int32_t, height, 850);
  FIELD(0, Vec2, leftBottomPos);  // x and z in the world, turned with the map
  FIELD(0, Vec2, rightTopPos);
  FIELD(0, Vec2, vect);  // what ConvertToMap gave last
  FIELD(0, Ref<GameData::minimap>, minimap);

  void OnCreate() override;
  Vec2 SizeVec() const { return {float(width), float(height)}; }
  Vec2 ConvertToPos(const Ref<List<float>>& posList) const;
  // From the upper left corner of the map, y upward. With an element: the place of its corner.
  Vec2 ConvertToMap(Vec3 position);
  Vec2 ConvertToMap(Vec3 position, Vec2 offset);
  Vec2 ConvertToMap(Vec3 position, MapElement* element);
  Vec2 ConvertToMap(float x, float y, float z, MapElement* element);

 protected:
  bool showPicture(const Ref<GameData::map>& map);  // false: it has none, and the markers hide
  static float radiansOfMap(const GameData::minimap& row);

  Child<eng::Node> _rotate{this, "Container_rotate"};
  Child<eng::Node> _elements{_rotate, "Container_elements"};
  Child<eng::Node> _templateCon{this, "Container_template"};

 private:
  void onPicture(eng::Node* holder);
  void turnCorners();
  Handle<IconContainer> _iconBg;  // beside this view
};

}  // namespace ModuleCopy
