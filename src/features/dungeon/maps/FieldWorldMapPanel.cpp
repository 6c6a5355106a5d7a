/*
 * Shows the world picture in a sideways scroller and sets a tappable marker on it for each table
 * row. The picture is requested once, in OnCreate, while the markers are built on the first
 * RefreshList and afterwards only switch between their open and locked icons. A tap on a marker
 * hands the row's instance to MissionManager and closes the maps.
 */
#include "features/dungeon/maps/FieldWorldMapPanel.h"

#include "features/dungeon/maps/fieldMaps.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/instance/worldMapHelpers.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleCopy {
using GameData::world_map_helper;

DESCRIBE(PlaceItem, FieldWorldMapPanel)

void PlaceItem::SetCfg(const Ref<GameData::world_map>& row) {
  SCRIPTED(SetCfg, row);
  cfg = row;
}

void PlaceItem::RefreshData(bool is_open) {
  SCRIPTED(RefreshData, is_open);
  if (!cfg) return;
  _name_icon->SetIcon(cfg->name());
  _desc_icon->SetIcon(is_open ? cfg->des_open() : cfg->des_lock());
}

void PlaceItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  if (!cfg) return;
  MissionManager::Instance()->RequsetEnterMission(cfg->inst_id(), false);
  closeBothMaps();
}

void FieldWorldMapPanel::OnCreate() {
  closesBothMaps(*_closeBtn);
  scrollSideways(*_mapScrollView);
  SetWorldMap();
}

void FieldWorldMapPanel::SetWorldMap() {
  SCRIPTED(SetWorldMap);
  _world_map->AddSpriteWithCallback("worldmap", bind(this, &FieldWorldMapPanel::onPicture));
}

void FieldWorldMapPanel::onPicture(eng::Node* holder) {
  const Vec2 size{float(width), float(height)};
  // The icon, the loaded picture and the scroll content all get the same size, 1432 by 1050 by
  // default, so that scrolling covers the whole picture and marker positions share its scale.
  _world_map.node().makeRect().hang({}, size);
  holder->makeRect().hang({}, size);
  content_->makeRect().size(size);
}

void FieldWorldMapPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  keepCurrent(this, {"level"}, &FieldWorldMapPanel::RefreshList);
  SetData(data);
  BasePanel::OnShow(data);
}

void FieldWorldMapPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshList();
  BasePanel::SetData(data);
}

void FieldWorldMapPanel::RefreshList() {
  SCRIPTED(RefreshList);
  // An empty list means that the markers are not built yet; Init also sets their open state, so
  // nothing is left to refresh after it.
  if (_placeList.empty()) return Init();
  for (const auto& place : std::vector(_placeList)) place->RefreshData(world_map_helper::IsOpen(place->cfg));
}

void FieldWorldMapPanel::Init() {
  SCRIPTED(Init);
  for (const auto& row : std::vector(world_map_helper::GetCfgList()->items)) {
    eng::Node* marker = eng::spawn(_item.get(), content_.get());
    marker->name = fmt("place_{0}", row->id());
    marker->localScale(Vec3::one);
    marker->localEuler({});
    marker->makeRect().at(world_map_helper::GetPosition(row));
    marker->active(true);
    PlaceItem* place = marker->add<PlaceItem>();
    // The row must be set first: RefreshData returns without drawing when cfg is null.
    place->SetCfg(row);
    place->RefreshData(world_map_helper::IsOpen(row));
    _placeList.push_back(place);
  }
  _item.show(false);
}

}  // namespace ModuleCopy
