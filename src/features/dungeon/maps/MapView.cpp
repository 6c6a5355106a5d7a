/*
 * Draws a map's picture and converts world positions into places on the marker layer above it.
 * showPicture must succeed first: it finds the minimap row, turns the layer and computes the
 * turned corners that ConvertToMap scales by. The picture hangs beside this view, outside the
 * turned node, so only the markers turn. Derived maps place their markers with the converted
 * positions.
 */
#include "features/dungeon/maps/MapView.h"

#include "core/log/LoggerHelper.h"
#include "engine/templates/Template.h"
#include "kernel/Method.h"
#include "tables/instance/worldMapHelpers.h"

namespace ModuleCopy {

DESCRIBE(MapElement, MapView)

// ---- a marker

Vec2 MapElement::Position() const {
  GETTER(Position);
  return node().makeRect().at();
}

void MapElement::Position(Vec2 value) {
  SETTER(Position, value);
  node().makeRect().at(value);
}

Vec2 MapElement::SizeDelta() const {
  GETTER(SizeDelta);
  return node().makeRect().extra();
}

eng::Node* placeMarker(const eng::Node& model, eng::Node& layer, Vec2 pivot) {
  eng::Node* marker = eng::spawn(&model, &layer);
  marker->localScale(Vec3::one);
  marker->localEuler({});
  marker->makeRect().anchors({0, 1}, {0, 1});
  marker->makeRect().pivot(pivot);
  marker->makeRect().at({});
  marker->active(true);
  return marker;
}

// ---- the picture

float MapView::radiansOfMap(const GameData::minimap& row) { return float(row.rotation()) * 3.1415927f / 180; }

void MapView::OnCreate() {
  _iconBg = Handle(Handle(node().parent())->get<KContainer>())->AddChildComponent<IconContainer>("Container_iconBg");
  _templateCon.show(false);
}

bool MapView::showPicture(const Ref<GameData::map>& map) {
  for (const Handle<eng::Node> part : {node().parent(), Found(&node()), _rotate.get(), _elements.get()})
    part->makeRect().size(SizeVec());
  // The layer's pivot is its centre, placed at (425, -425) for the default 850 by 850, so the
  // rotation below turns it about the middle of the picture.
  _rotate->makeRect().pivot({0.5f, 0.5f});
  _rotate->makeRect().at(SizeVec() * Vec2(0.5f, -0.5f));

  const std::string space = map ? map->space_name() : "";
  minimap = GameData::minimap_helper::GetMinimapByMapSpaceName(space);
  _rotate.show(bool(minimap));
  if (!minimap) {
    _iconBg->RemoveSprite();
    LoggerHelper::Error(fmt("the table minimap has no row for the space \"{0}\"", space));
    return false;
  }
  _rotate->localEuler({0, 0, float(minimap->rotation())});
  _iconBg->AddSpriteWithCallback("minimap" + minimap->icon(), bind(this, &MapView::onPicture));
  turnCorners();
  return true;
}

void MapView::onPicture(eng::Node* holder) {
  _iconBg->node().makeRect().hang({}, SizeVec());
  holder->makeRect().hang({}, SizeVec());
}

// Turns both world corners about their midpoint by the row's rotation. With corners (0, 0) and
// (100, 100) and 90 degrees, the low one becomes (100, 0) and the high one (0, 100). ConvertToMap
// then gives places in the layer before its own turn, and that turn brings them back over the
// picture.
void MapView::turnCorners() {
  const Vec2 low = ConvertToPos(minimap->left_bottom_pos()), high = ConvertToPos(minimap->right_top_pos());
  const Vec2 middle = (low + high) / 2;
  const float radius = (low - middle).length();
  const auto turned = [&](Vec2 corner) {
    const float angle = std::atan2(corner.y - middle.y, corner.x - middle.x) + radiansOfMap(*minimap);
    return middle + Vec2(std::cos(angle), std::sin(angle)) * radius;
  };
  leftBottomPos = turned(low);
  rightTopPos = turned(high);
}

// ---- from the world to the map

Vec2 MapView::ConvertToPos(const Ref<List<float>>& posList) const {
  SCRIPTED(ConvertToPos, posList);
  return posList && posList->size() >= 2 ? Vec2((*posList)[0], (*posList)[1]) : Vec2();
}

Vec2 MapView::ConvertToMap(Vec3 position) {
  SCRIPTED(ConvertToMap, position);
  constexpr float kNoExtent = 1e-4f;  // what turning the corners leaves of 0
  const Vec2 extent = rightTopPos - leftBottomPos;
  // Unturned corners (0, 0) and (100, 100) put world x 25, z 75 at (212.5, -212.5) on an 850 map.
  // An extent close to 0 gives 0 instead of a division by almost nothing; a turned extent may be
  // negative, which mirrors that axis.
  vect.x = std::abs(extent.x) < kNoExtent ? 0 : (position.x - leftBottomPos.x) * SizeVec().x / extent.x;
  vect.y = std::abs(extent.y) < kNoExtent ? 0 : (position.z - leftBottomPos.y) * SizeVec().y / extent.y - SizeVec().y;
  return vect;
}

Vec2 MapView::ConvertToMap(Vec3 position, Vec2 offset) {
  SCRIPTED(ConvertToMap, position, offset);
  vect = ConvertToMap(position) + offset;
  return vect;
}

Vec2 MapView::ConvertToMap(Vec3 position, MapElement* element) {
  SCRIPTED(ConvertToMap, position, element);
  // Half the element's size leads from its centre to its upper left corner: a 40 by 20 element is
  // shifted by (-20, 10).
  return ConvertToMap(position, element->SizeDelta() * Vec2(-0.5f, 0.5f));
}

Vec2 MapView::ConvertToMap(float x, float y, float z, MapElement* element) {
  SCRIPTED(ConvertToMap, x, y, z, element);
  return ConvertToMap(Vec3(x, y, z), element);
}

}  // namespace ModuleCopy
