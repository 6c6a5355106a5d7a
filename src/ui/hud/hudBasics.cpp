/*
 * Small helpers for the main interface: watching entity properties, asking which kind of instance
 * the player is in, ordering panels and converting positions. PropertyWatch has to remember what
 * it registered so that clear() can undo it; the others keep no state here. The position helpers
 * chain from world to screen to a node's own space.
 */
#include "ui/hud/hudBasics.h"

#include "core/ExtensionUtil.h"
#include "engine/Screen.h"
#include "net/entities/EntityPropertyManager.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace hud {

void PropertyWatch::add(const EntityCreature& creature, std::initializer_list<const char*> properties,
                        const Callback<void()>& onChange) {
  // One id serves all listeners, so call clear() before watching another creature. Keeping the id
  // instead of the creature lets clear() work after the creature is gone.
  entityId_ = creature.id;
  for (const char* property : properties) {
    EntityPropertyManager::Instance()->AddEventListener(&creature, property, onChange);
    listeners_.emplace_back(property, onChange);
  }
}

void PropertyWatch::clear() {
  // The list is emptied before the loop, so a second clear() removes nothing twice.
  for (const auto& [property, onChange] : std::exchange(listeners_, {}))
    EntityPropertyManager::Instance()->RemoveEventListener(entityId_, property, onChange);
}

void watchPlayer(KContainer& view, std::initializer_list<const char*> properties, const Callback<void()>& onChange) {
  if (!PlayerAvatar::Player()) return;  // the view was loaded ahead
  for (const char* property : properties) ::watchPlayer(view, property, onChange);
}

int32_t chapterType() {
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // 0 stands for being outside an instance, or for no map yet.
  return scenes.curMapID() != 0 && scenes.curInstanceID() > 0 ? scenes.chapterType() : 0;
}

bool shows(bool (*rule)(int32_t)) {
  const int32_t type = chapterType();
  // The table is checked first, so the rule is never asked about a type it doesn't contain.
  return GameData::inst_type_operate_helper::Contains(type) && rule(type);
}

std::string hitPointsText(int64_t current, int64_t most) {
  return ExtensionUtil::ToShort(current) + "/" + ExtensionUtil::ToShort(most);
}

Ref<ImageNumberData> lookOf(const eng::Image& glyph) {
  const auto look = make<ImageNumberData>();
  const eng::Rectangle& rect = glyph.node().makeRect();
  look->sprite = glyph.sprite();
  look->position = {rect.at().x, rect.at().y, 0};
  look->size = rect.size();
  return look;
}

void fillFromLeft(eng::Image& image) {
  image.kind(eng::Image::Kind::Filled);
  image.fill(eng::Image::Fill::Horizontal);
  image.origin(0);
}

void keepBelowMainUI(int32_t panelId) {
  PanelManager& panels = *PanelManager::Instance();
  // Swaps only when the panel lies above, since an unconditional swap would lift one that is
  // already below.
  if (panels.IsUpper(panelId, PanelName::MainUIField)) panels.SwapPanel(PanelName::MainUIField, panelId);
}

bool isUsingWindow() {
  const PanelManager& panels = *PanelManager::Instance();
  const PanelManager::Ids notices = panels.layerOpenedPanelDict().get(TessikUILayer::LayerUINotice);
  // An open notice counts only while its canvas is enabled.
  return panels.IsUIPanelShow() ||
         std::ranges::any_of(notices, [&](int32_t id) { return panels.IsPanelCanvasEnable(id); });
}

bool isOnScreen(Vec3 pixels) {
  const Vec2 size = eng::screen().size();
  // The edges count as inside: on a 1280 by 720 screen x = 1280 passes and 1281 doesn't. A depth
  // of 0 or less fails whatever x and y are.
  return pixels.z > 0 && pixels.x >= 0 && pixels.y >= 0 && pixels.x <= size.x && pixels.y <= size.y;
}

Vec2 placeIn(const eng::Node& node, Vec2 pixels) {
  if (!node.rect()) return {};
  // A failed conversion gives {0, 0}, which callers can't tell from a real hit on the origin.
  return node.rect()->fromScreen(pixels, UIManager::Instance()->UICamera()).value_or(Vec2());
}

Vec2 placeOver(const eng::Node& node, Vec3 world) {
  // The same UI camera is used in both directions, so the point must be placed as that camera sees
  // it.
  const Vec3 pixels = UIManager::Instance()->UICamera()->toScreen(world);
  return placeIn(node, {pixels.x, pixels.y});
}

}  // namespace hud
