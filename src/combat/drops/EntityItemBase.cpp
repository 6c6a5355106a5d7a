/*
 * Puts an entity onto the terrain and gives its model a touchable box. AddBoxCollider needs the
 * model to exist; it prepares the box, which AddSelectTrigger then marks with the entity's id.
 * SetTouchEnabled switches that box, and does nothing before there is one.
 */
#include "combat/drops/EntityItemBase.h"

#include "actor/ActorSelectTrigger.h"
#include "engine/layers.h"
#include "engine/world/Collider.h"
#include "engine/world/physics.h"

DESCRIBE(EntityItemBase)

void EntityItemBase::FixPosition() {
  SCRIPTED(FixPosition);
  // The ray starts 200 above and is 250 long, so from a height of 10 it covers 210 down to -40.
  if (const auto ground = eng::ray(position() + Vec3::up * 200, -Vec3::up, 250, eng::maskOf({"Terrain"})))
    SetPosition(ground.point);
  if (eng::Node* model = GetTransform()) model->pos(position());
}

Vec3 EntityItemBase::GetTriggerWidth() const {
  SCRIPTED(GetTriggerWidth);
  return Vec3::one;
}

void EntityItemBase::AddBoxCollider() {
  SCRIPTED(AddBoxCollider);
  const Handle<eng::Node> model = GetTransform();
  eng::Node* trigger = model->find("trigger");
  if (!trigger) {
    trigger = eng::create("trigger");
    trigger->parent(model.get(), false);
  }
  trigger->layer = eng::layerOf("Trigger");
  const Vec3 size = GetTriggerWidth();
  _triggerBoxCollider = trigger->getOrAdd<eng::BoxCollider>();
  _triggerBoxCollider->trigger = true;
  _triggerBoxCollider->size(size);
  // Raised by half its height, so that the box stands on the node's origin: a height of 1 spans 0
  // to 1.
  _triggerBoxCollider->centre({0, size.y * 0.5f, 0});
  AddSelectTrigger();
}

void EntityItemBase::AddSelectTrigger() {
  SCRIPTED(AddSelectTrigger);
  _triggerBoxCollider->node().getOrAdd<ActorSelectTrigger>()->id = id;
}

void EntityItemBase::SetTouchEnabled(bool enabled) {
  SCRIPTED(SetTouchEnabled, enabled);
  if (_triggerBoxCollider) _triggerBoxCollider->enabled(enabled);
}
