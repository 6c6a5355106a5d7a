#include "features/dungeon/maps/SmallMapElementView.h"

#include "core/ExtensionUtil.h"
#include "core/LoggerHelper.h"
#include "features/dungeon/maps/fieldMaps.h"
#include "kernel/Method.h"
#include "tables/combat/monsterTables.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/worldMapHelpers.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {

DESCRIBE(SmallMapElement, SmallMapElementView)

static float radiansOfMap(const GameData::minimap& row) { return float(row.rotation()) * 3.1415927f / 180; }

static void centreOn(eng::Node& node, Vec2 anchor) {
  node.makeRect().anchors(anchor, anchor);
  node.makeRect().pivot({0.5f, 0.5f});
  node.makeRect().at({});
}

Vec2 SmallMapElement::Position() const {
  GETTER(Position);
  return node().makeRect().at();
}

void SmallMapElement::Position(Vec2 value) {
  SETTER(Position, value);
  node().makeRect().at(value);
}

Vec2 SmallMapElement::SizeDelta() const {
  GETTER(SizeDelta);
  return node().makeRect().extra();
}

Handle<eng::Text> SmallMapElement::nameTxt() const {
  GETTER(nameTxt);
  return node().get<eng::Text>();
}

// ---- the map

void SmallMapElementView::OnCreate() {
  _iconBg = Handle(Handle(node().parent())->get<KContainer>())->AddChildComponent<IconContainer>("Container_iconBg");
  _templateCon.show(false);
}

void SmallMapElementView::UpdateContent(const Ref<GameData::map>& map) {
  SCRIPTED(UpdateContent, map);
  for (const Handle<eng::Node> part : {node().parent(), &node(), _rotate.get(), _elements.get()}) part->makeRect().size(size());
  _rotate->makeRect().pivot({0.5f, 0.5f});
  _rotate->makeRect().at(size() * Vec2(0.5f, -0.5f));

  const std::string space = map ? map->space_name() : "";
  minimap = GameData::minimap_helper::GetMinimapByMapSpaceName(space);
  _rotate.show(bool(minimap));
  if (!minimap) {
    _iconBg->RemoveSprite();
    return LoggerHelper::Error(fmt("the table minimap has no row for the space \"{0}\"", space));
  }
  _rotate->localEuler({0, 0, float(minimap->rotation())});
  _iconBg->AddSpriteWithCallback("minimap" + minimap->icon(), bind(this, &SmallMapElementView::onPicture));
  turnCorners();
  UpdateRefreshPointElements();
  UpdateMe();
}

void SmallMapElementView::onPicture(eng::Node* holder) {
  _iconBg->node().makeRect().hang({}, size());
  holder->makeRect().hang({}, size());
}

void SmallMapElementView::turnCorners() {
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

Vec2 SmallMapElementView::ConvertToPos(const Ref<List<float>>& posList) const {
  SCRIPTED(ConvertToPos, posList);
  return posList && posList->size() >= 2 ? Vec2((*posList)[0], (*posList)[1]) : Vec2();
}

Vec2 SmallMapElementView::ConvertToMap(Vec3 position) {
  SCRIPTED(ConvertToMap, position);
  constexpr float kNoExtent = 1e-4f;  // what turning the corners leaves of 0
  const Vec2 extent = rightTopPos - leftBottomPos;
  vect.x = std::abs(extent.x) < kNoExtent ? 0 : (position.x - leftBottomPos.x) * size().x / extent.x;
  vect.y = std::abs(extent.y) < kNoExtent ? 0 : (position.z - leftBottomPos.y) * size().y / extent.y - size().y;
  return vect;
}

Vec2 SmallMapElementView::ConvertToMap(Vec3 position, Vec2 offset) {
  SCRIPTED(ConvertToMap, position, offset);
  vect = ConvertToMap(position) + offset;
  return vect;
}

Vec2 SmallMapElementView::ConvertToMap(Vec3 position, SmallMapElement* element) {
  SCRIPTED(ConvertToMap, position, element);
  return ConvertToMap(position, element->SizeDelta() * Vec2(-0.5f, 0.5f));
}

Vec2 SmallMapElementView::ConvertToMap(float x, float y, float z, SmallMapElement* element) {
  SCRIPTED(ConvertToMap, x, y, z, element);
  return ConvertToMap(Vec3(x, y, z), element);
}

// ---- markers

void SmallMapElementView::UpdateRefreshPointElements() {
  SCRIPTED(UpdateRefreshPointElements);
  using namespace GameData;
  using Points = fieldcopy_refresh_monster_helper;
  points_.putAway();
  names_.putAway();
  if (!minimap) return;
  const GameSceneManager& scene = *GameSceneManager::GetInstance();
  if (scene.IsInField()) {
    const auto points = Points::GetCanShowOnSmallMap(instance_helper::GetRefreshMonsterList(scene.curInstanceID()));
    for (const auto& point : std::vector(points->items)) mark(Points::GetVector3Position(point), point->name());
  } else if (isMapOfBosses() || scene.IsInCrossServerCamp()) {
    for (const auto& boss : std::vector(orEmpty(instance_helper::GetBossDataList(scene.curInstanceID()))->items))
      if (boss->monster_cfg) mark(boss->position, boss->monster_cfg->name_id());
  }
}

// The name stands upright, however the map is turned.
void SmallMapElementView::mark(Vec3 place, int32_t nameId) {
  const auto point = points_.used.emplace_back(GetRefreshPointElement());
  point->Position(ConvertToMap(place));

  const auto label = names_.used.emplace_back(GetRefreshPointNameElement());
  const float back = -radiansOfMap(*minimap);
  const std::string name = ExtensionUtil::ToLanguage(nameId);
  label->node().localEuler({0, 0, -float(minimap->rotation())});
  label->Position(point->Position() + Vec2(std::sin(back) * 20, std::cos(back) * -40));
  label->node().name = name;
  label->nameTxt()->text(name);
}

void SmallMapElementView::UpdateMe() {
  SCRIPTED(UpdateMe);
  const auto player = PlayerAvatar::Player();
  if (!minimap || !player || !player->actor()) return;
  if (!_me) {
    _me = CreateMapElement(SmallMapItemType::Me);
    if (const auto images = _me->node().below<eng::Image>(); !images.empty())
      centreOn(images.front()->node(), {0.5f, 0.5f});
  }
  _me->Position(ConvertToMap(player->position()));
}

Handle<SmallMapElement> SmallMapElementView::CreateMapElement(int32_t type) {
  SCRIPTED(CreateMapElement, type);
  const eng::Node* model = type == SmallMapItemType::Me                 ? _meTemplate.get()
                           : type == SmallMapItemType::RefreshPoint     ? _refreshPointTemplate.get()
                           : type == SmallMapItemType::RefreshPointName ? _refreshPointNameTemplate.get()
                                                                        : nullptr;
  if (!model) return nullptr;
  eng::Node* marker = eng::spawn(model, _elements.get());
  marker->localPos({});
  marker->localScale(Vec3::one);
  marker->localEuler({});
  if (type != SmallMapItemType::Me) centreOn(*marker, {0, 1});
  marker->active(true);
  return marker->add<SmallMapElement>();
}

Handle<SmallMapElement> SmallMapElementView::GetRefreshPointElement() {
  SCRIPTED(GetRefreshPointElement);
  return take(points_, SmallMapItemType::RefreshPoint);
}

Handle<SmallMapElement> SmallMapElementView::GetRefreshPointNameElement() {
  SCRIPTED(GetRefreshPointNameElement);
  return take(names_, SmallMapItemType::RefreshPointName);
}

Handle<SmallMapElement> SmallMapElementView::take(Markers& markers, int32_t type) {
  if (markers.idle.empty()) return CreateMapElement(type);
  const auto marker = markers.idle.front();
  markers.idle.erase(markers.idle.begin());
  marker->node().active(true);
  return marker;
}

void SmallMapElementView::Markers::putAway() {
  for (const auto& marker : std::exchange(used, {})) {
    if (!marker) continue;
    marker->node().active(false);
    idle.push_back(marker);
  }
}

}  // namespace ModuleCopy
