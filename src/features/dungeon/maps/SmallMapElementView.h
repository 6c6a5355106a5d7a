#pragma once
#include "tables/boss/boss_helper.h"
#include "tables/instance/mapTables.h"
#include "ui/kit/kit.h"
#include "ui/widgets/IconContainer.h"

namespace ModuleCopy {

CONSTANTS(SmallMapItemType, Me = 1, RefreshPoint = 2, RefreshPointName = 3);

// A marker on the small map.
class SmallMapElement : public eng::Component {
  CLASS(SmallMapElement, eng::Component);
  Vec2 Position() const;
  void Position(Vec2 value);
  Vec2 SizeDelta() const;
  Handle<eng::Text> nameTxt() const;  // only a name has one
};

// Draws the map that the player is in: its picture, his own marker, and those of its refresh points or bosses. The
// row of the table `minimap` says which corners of the world the picture shows, and by how much it is turned.
class SmallMapElementView : public KContainer {
  CLASS(SmallMapElementView, KContainer);
  FIELD(0, int32_t, width, 850);
  FIELD(0, int32_t, height, 850);
  FIELD(0, Vec2, leftBottomPos);  // x and z in the world, turned with the map
  FIELD(0, Vec2, rightTopPos);
  FIELD(0, Vec2, vect);           // what ConvertToMap gave last
  FIELD(0, Vec3, PlayerAvaatar);  // free for the scripts
  FIELD(0, Ref<GameData::minimap>, minimap);

  void OnCreate() override;
  void UpdateContent(const Ref<GameData::map>& map);
  void UpdateRefreshPointElements();
  void UpdateMe();

  Vec2 ConvertToPos(const Ref<List<float>>& posList) const;
  // From the upper left corner of the map, y upward. With an element: the place of its corner.
  Vec2 ConvertToMap(Vec3 position);
  Vec2 ConvertToMap(Vec3 position, Vec2 offset);
  Vec2 ConvertToMap(Vec3 position, SmallMapElement* element);
  Vec2 ConvertToMap(float x, float y, float z, SmallMapElement* element);

  Handle<SmallMapElement> CreateMapElement(int32_t type);  // none for an unknown type
  Handle<SmallMapElement> GetRefreshPointElement();        // an idle one, or a new one
  Handle<SmallMapElement> GetRefreshPointNameElement();

 private:
  struct Markers {
    std::vector<Handle<SmallMapElement>> used, idle;
    void putAway();
  };
  Vec2 size() const { return {float(width), float(height)}; }
  void onPicture(eng::Node* holder);
  void turnCorners();
  Handle<SmallMapElement> take(Markers& markers, int32_t type);
  void mark(Vec3 place, int32_t nameId);

  Child<eng::Node> _rotate{this, "Container_rotate"};
  Child<eng::Node> _elements{_rotate, "Container_elements"};
  Child<eng::Node> _templateCon{this, "Container_template"};
  Child<eng::Node> _meTemplate{_templateCon, "Container_suozaidi"};
  Child<eng::Node> _refreshPointTemplate{_templateCon, "Image_refreshpoint"};
  Child<eng::Node> _refreshPointNameTemplate{_templateCon, "Label_txtguaiwumingzi"};
  Handle<IconContainer> _iconBg;  // beside this view
  Handle<SmallMapElement> _me;
  Markers points_, names_;
};

}  // namespace ModuleCopy
