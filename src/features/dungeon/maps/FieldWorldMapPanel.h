#pragma once
#include "tables/instance/mapTables.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCopy {

// A place on the world map. A tap asks to go there, also while it is shown as locked: the entry's checks say why not.
class PlaceItem : public KContainer {
  CLASS(PlaceItem, KContainer);
  FIELD(0, Ref<GameData::world_map>, cfg);
  void SetCfg(const Ref<GameData::world_map>& row);
  void RefreshData(bool is_open);

  void pointerDown(eng::PointerEvent&) override {}
  void pointerClick(eng::PointerEvent& event) override { OnPointerClick(&event); }
  void OnPointerClick(eng::PointerEvent* event);

 private:
  View<IconContainer> _name_icon{this, "Container_didian"};
  View<IconContainer> _desc_icon{this, "Container_dengji"};
};

// The picture of the world, with a marker for each row of the table `world_map`.
class FieldWorldMapPanel : public BasePanel {
  CLASS(FieldWorldMapPanel, BasePanel);
  FIELD(0, int32_t, width, 1432);
  FIELD(0, int32_t, height, 1050);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void SetWorldMap();
  void RefreshList();
  void Init();

 private:
  void onPicture(eng::Node* holder);

  View<PanelCloseButton> _closeBtn{this, "Container_shijieditu/Container_top/Button_gunbi"};
  Child<KScrollView> _mapScrollView{this, "Container_shijieditu/ScrollView_ditu"};
  Child<eng::Node> content_{_mapScrollView, "mask/content"};
  View<IconContainer> _world_map{content_, "Container_ditu/Container_dituImg"};
  Child<eng::Node> _item{content_, "Container_didian"};  // the template of the markers
  std::vector<Handle<PlaceItem>> _placeList;
};

}  // namespace ModuleCopy
