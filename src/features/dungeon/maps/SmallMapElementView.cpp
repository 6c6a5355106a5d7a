/*
 * Puts the player's marker and the named markers of refresh points or bosses on the small map.
 * UpdateContent loads the picture first, because the markers need its minimap row and corners,
 * then lays out the places and the player. Places are redrawn with the content, while the panel
 * calls UpdateMe repeatedly to follow the player. Point and name markers come from two pools that
 * mark advances together, one of each per place.
 */
#include "features/dungeon/maps/SmallMapElementView.h"

#include "core/ExtensionUtil.h"
#include "features/dungeon/maps/fieldMaps.h"
#include "kernel/Method.h"
#include "tables/combat/monsterTables.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {

DESCRIBE(SmallMapElement, SmallMapElementView)

Handle<eng::Text> SmallMapElement::nameTxt() const {
  GETTER(nameTxt);
  return node().get<eng::Text>();
}

// ---- the map

void SmallMapElementView::UpdateContent(const Ref<GameData::map>& map) {
  SCRIPTED(UpdateContent, map);
  // Without a picture the layer is hidden and minimap is null, so later UpdateMe calls return
  // early as well.
  if (!showPicture(map)) return;
  UpdateRefreshPointElements();
  UpdateMe();
}

// ---- markers

void SmallMapElementView::UpdateRefreshPointElements() {
  SCRIPTED(UpdateRefreshPointElements);
  using namespace GameData;
  using Points = fieldcopy_refresh_monster_helper;
  if (!minimap) return;
  points_.begin();
  names_.begin();
  const GameSceneManager& scene = *GameSceneManager::GetInstance();
  if (scene.IsInField()) {
    const auto points = Points::GetCanShowOnSmallMap(instance_helper::GetRefreshMonsterList(scene.curInstanceID()));
    for (const auto& point : std::vector(points->items)) mark(Points::GetVector3Position(point), point->name());
  } else if (isMapOfBosses() || scene.IsInCrossServerCamp()) {
    for (const auto& boss : std::vector(orEmpty(instance_helper::GetBossDataList(scene.curInstanceID()))->items))
      if (boss->monster_cfg) mark(boss->position, boss->monster_cfg->name_id());
  }
  // Ending both pools hides the markers beyond those used in this pass, such as 2 of 5 when the
  // new scene has 3 places. It also runs when no branch applied, which hides them all.
  points_.end();
  names_.end();
}

// The name stands upright, however the map is turned.
void SmallMapElementView::mark(Vec3 place, int32_t nameId) {
  const auto point = GetRefreshPointElement();
  point->Position(ConvertToMap(place));

  const auto label = GetRefreshPointNameElement();
  const float back = -radiansOfMap(*minimap);
  const std::string name = ExtensionUtil::ToLanguage(nameId);
  // The label turns back by the map's rotation, and its offset is turned back too so that it ends
  // up below the point. At 0 degrees the offset is (0, -40); at 180 it is (0, 40), which the
  // turned layer shows as 40 below.
  label->node().localEuler({0, 0, -float(minimap->rotation())});
  label->Position(point->Position() + Vec2(std::sin(back) * 20, std::cos(back) * -40));
  label->node().name = name;
  label->nameTxt()->text(name);
}

void SmallMapElementView::UpdateMe() {
  SCRIPTED(UpdateMe);
  const auto player = PlayerAvatar::Player();
  // The player or his actor may be absent while this is called; the marker then keeps its last
  // place.
  if (!minimap || !player || !player->actor()) return;
  if (!_me) _me = CreateMapElement(SmallMapItemType::Me);
  _me->Position(ConvertToMap(player->position()));
}

Handle<SmallMapElement> SmallMapElementView::CreateMapElement(int32_t type) {
  SCRIPTED(CreateMapElement, type);
  const eng::Node* model = type == SmallMapItemType::Me                 ? _meTemplate.get()
                           : type == SmallMapItemType::RefreshPoint     ? _refreshPointTemplate.get()
                           : type == SmallMapItemType::RefreshPointName ? _refreshPointNameTemplate.get()
                                                                        : nullptr;
  if (!model) return nullptr;
  // The pivot is the centre, so a position from ConvertToMap without an element puts the marker's
  // middle on the spot.
  return placeMarker(*model, *_elements, {0.5f, 0.5f})->add<SmallMapElement>();
}

Handle<SmallMapElement> SmallMapElementView::GetRefreshPointElement() {
  SCRIPTED(GetRefreshPointElement);
  // Call this between begin and end of points_. The lambda runs only when the next slot holds no
  // live marker.
  return &points_.next([this] { return CreateMapElement(SmallMapItemType::RefreshPoint); });
}

Handle<SmallMapElement> SmallMapElementView::GetRefreshPointNameElement() {
  SCRIPTED(GetRefreshPointNameElement);
  return &names_.next([this] { return CreateMapElement(SmallMapItemType::RefreshPointName); });
}

}  // namespace ModuleCopy
