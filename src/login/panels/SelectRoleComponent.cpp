/*
 * Turns sideways drags over an invisible area into rotations for a callback. addTo builds the area
 * in the middle of a panel; beginDrag notes where the pointer starts, and each drag reports the
 * distance since the last one.
 */
#include "login/panels/SelectRoleComponent.h"

#include "engine/ui/PointerEvent.h"
#include "ui/kit/KDummyButton.h"

namespace ModuleLogin {

DESCRIBE(SelectRoleComponent)

SelectRoleComponent* SelectRoleComponent::addTo(eng::Node& panel, const OnTurn& onTurn) {
  constexpr Vec2 kMiddle{0.5f, 0.5f};
  eng::Node* node = eng::create("RoleDrag", &panel);
  node->layer = panel.layer;
  // As first child it lies behind its siblings, so buttons above it still get their clicks.
  node->first();
  eng::Rectangle& area = node->makeRect();
  area.anchors(kMiddle, kMiddle);
  area.pivot(kMiddle);
  area.at({});
  area.size({400, 800});
  node->add<KButtonHitArea>();
  SelectRoleComponent* surface = node->add<SelectRoleComponent>();
  surface->dragCallBack = onTurn;
  return surface;
}

std::optional<Vec2> SelectRoleComponent::placeOf(const eng::PointerEvent& event) const {
  return Dragable ? node().makeRect().fromScreen(event.position, event.camera.get()) : std::nullopt;
}

void SelectRoleComponent::beginDrag(eng::PointerEvent& event) {
  _currentPosition = placeOf(event).value_or(_currentPosition);
}

void SelectRoleComponent::drag(eng::PointerEvent& event) {
  const std::optional<Vec2> place = placeOf(event);
  if (!place) return;
  // Going from x = 10 to x = 25 gives 15, and so a turn of -15 about the y axis.
  const float across = place->x - std::exchange(_currentPosition, *place).x;
  dragCallBack.callIfAlive({0, -across * ROTE_SPEED, 0});
}

}  // namespace ModuleLogin
