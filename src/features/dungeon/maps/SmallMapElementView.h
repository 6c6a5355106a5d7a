#pragma once
#include "features/dungeon/maps/MapView.h"
#include "tables/boss/boss_helper.h"

namespace ModuleCopy {

CONSTANTS(SmallMapItemType, Me = 1, RefreshPoint = 2, RefreshPointName = 3);

class SmallMapElement : public MapElement {
  CLASS(SmallMapElement, MapElement);
  Handle<eng::Text> nameTxt() const;  // only a name has one
};

// The map that the player is in, with his own marker, and those of its refresh points or bosses.
class SmallMapElementView : public MapView {
  CLASS(SmallMapElementView, MapView);
  FIELD(0, Vec3, PlayerAvaatar);  // free for the scripts
  void UpdateContent(const Ref<GameData::map>& map);
  void UpdateRefreshPointElements();
  void UpdateMe();

  Handle<SmallMapElement> CreateMapElement(int32_t type);  // none for an unknown type
  Handle<SmallMapElement> GetRefreshPointElement();        // an idle one, or a new one
  Handle<SmallMapElement> GetRefreshPointNameElement();

 private:
  void mark(Vec3 place, int32_t nameId);

  Child<eng::Node> _meTemplate{_templateCon, "Container_suozaidi"};
  Child<eng::Node> _refreshPointTemplate{_templateCon, "Image_refreshpoint"};
  Child<eng::Node> _refreshPointNameTemplate{_templateCon, "Label_txtguaiwumingzi"};
  Handle<SmallMapElement> _me;
  Markers<SmallMapElement> points_, names_;
};

}  // namespace ModuleCopy
