/*
 * Turns the model by the pointer's movement across this node, and destroys it when another takes
 * its place. The hit area made with the component lets the node catch the pointer.
 */
#include "ui/models/ModelDragComponent.h"

#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "ui/kit/KDummyButton.h"

DESCRIBE(ModelDragComponent, DragableComponent, KDragable)

void ModelDragComponent::made() { node().getOrAdd<KButtonHitArea>(); }

void ModelDragComponent::SetDragable(bool state) {
  SCRIPTED(SetDragable, state);
  enabled(state);
  node().getOrAdd<KButtonHitArea>()->enabled(state);
}

void ModelDragComponent::SetModel(Handle<eng::Node> model) {
  SCRIPTED(SetModel, model);
  // Setting the same model again keeps it and only takes its axis anew.
  if (model_ != model) Clear();
  model_ = model;
  // Taken in the model's own space, because drag multiplies the turn on the right of its local
  // rotation.
  if (model) axis_ = model->directionToLocal(Vec3::up);
}

void ModelDragComponent::Clear() {
  SCRIPTED(Clear);
  eng::destroyNow(std::exchange(model_, nullptr).get());
}

std::optional<Vec2> ModelDragComponent::pointerAt(const eng::PointerEvent& event) const {
  return node().makeRect().fromScreen(event.position, event.camera.get());
}

void ModelDragComponent::beginDrag(eng::PointerEvent& event) {
  if (Dragable) currentPosition_ = pointerAt(event).value_or(Vec2());
}

void ModelDragComponent::drag(eng::PointerEvent& event) {
  const auto position = Dragable && model_ ? pointerAt(event) : std::nullopt;
  if (!position) return;
  // Moving from x 100 to 130 turns it by -30 degrees.
  model_->localRot(model_->localRot() * Quat::about(axis_, (currentPosition_.x - position->x) * ROTE_SPEED));
  currentPosition_ = *position;
}
