#include "engine/world/CollisionWorld.h"

#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/CharacterController.h"

namespace eng {

namespace {
struct DeepestOverlap : btCollisionWorld::ContactResultCallback {
  DeepestOverlap(const btCollisionObject& own, Collider& other) : own(own), deepest{&other, {}, {}, 0} {}

  btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* a, int, int,
                           const btCollisionObjectWrapper*, int, int) override {
    if (-point.getDistance() <= deepest.depth) return 0;
    const bool ownIsA = a->getCollisionObject() == &own;
    deepest.point = fromBullet(ownIsA ? point.getPositionWorldOnB() : point.getPositionWorldOnA());
    deepest.normal = fromBullet(point.m_normalWorldOnB) * (ownIsA ? 1 : -1);
    deepest.depth = -point.getDistance();
    return 0;
  }
  const btCollisionObject& own;
  Overlap deepest;
};

void passTapToCollider(PointerEvent* tap) {
  const Camera* camera = mainCamera();
  if (!camera) return;
  const Ray sight = camera->ray(tap->position);
  if (const RayHit hit = ray(sight.origin, sight.direction, camera->far, camera->layers))
    tellComponents(*hit.node(), "tapped", [](Component& c) { c.tapped(); });
}
}  // namespace

CollisionWorld& collisionWorld() { return single<CollisionWorld>(); }

CollisionWorld::CollisionWorld() {
  engine().join(Engine::Step::Contacts, [this] { beginFrame(); });
  worldTaps().add(&passTapToCollider);
}

void CollisionWorld::add(Body& body) {
  join(body);
  fresh_.push_back(&body);
}

void CollisionWorld::remove(Body& body) {
  leave(body);
  std::erase(fresh_, &body);
}

void CollisionWorld::join(Body& body) {
  body.group = (body.collider.node().layer & 31) + (cast<CharacterController>(&body.collider) ? 32 : 0);
  auto& bodies = groups_[body.group].bodies;
  body.place = bodies.size();
  bodies.push_back(&body);
  filled_ |= Groups(1) << body.group;
  body.collider.node().reportMoves(Groups(1) << body.group);
}

void CollisionWorld::leave(Body& body) {
  Group& group = groups_[body.group];
  if (body.leaf) group.tree.remove(std::exchange(body.leaf, nullptr));
  group.bodies.back()->place = body.place;
  group.bodies[body.place] = group.bodies.back();
  group.bodies.pop_back();
  if (group.bodies.empty()) filled_ &= ~(Groups(1) << body.group);
}

void CollisionWorld::followLayer(Body& body) {
  if ((body.collider.node().layer & 31) == body.group % 32) return;
  leave(body);
  join(body);
}

void CollisionWorld::catchUp(Groups wanted) {
  for (Body* body : fresh_) followLayer(*body);
  for (Groups stale = wanted & Node::moved; stale; stale &= stale - 1)
    for (Body* body : groups_[std::countr_zero(stale)].bodies) follow(*body);
  Node::moved &= ~wanted;
}

void CollisionWorld::follow(Body& body) {
  constexpr float kSlack = 0.5f;  // so that a small move leaves the tree as it is
  if (!body.follow() && body.leaf) return;
  btDbvt& tree = groups_[body.group].tree;
  if (!body.hasShape()) {
    if (body.leaf) tree.remove(std::exchange(body.leaf, nullptr));
    return;
  }
  btDbvtVolume volume = body.volume();
  if (body.leaf)
    tree.update(body.leaf, volume, kSlack);
  else
    body.leaf = tree.insert(volume, &body);
}

std::vector<Overlap> CollisionWorld::overlaps(btCollisionObject& object, Groups wanted) {
  btVector3 min, max;
  object.getCollisionShape()->getAabb(object.getWorldTransform(), min, max);
  const auto around = btDbvtVolume::FromMM(min, max);
  std::vector<Overlap> found;
  search(
      wanted, [&](const btDbvtVolume& box) { return Intersect(box, around); },
      [&](Body& body) {
        if (&body.object == &object) return;
        DeepestOverlap result(object, body.collider);
        pairs_.contactPairTest(&object, &body.object, result);
        if (result.deepest.depth > 0) found.push_back(result.deepest);
      });
  std::ranges::stable_sort(found, {}, [](const Overlap& overlap) { return overlap.other->node().id(); });
  return found;
}

void CollisionWorld::beginFrame() {
  fresh_.clear();
  for (Group& group : groups_)
    for (size_t i = group.bodies.size(); i-- > 0;) followLayer(*group.bodies[i]);
  std::vector<Body*> triggers;
  for (Group& group : groups_)
    for (Body* body : group.bodies)
      if (body->collider.trigger && body->collider.node().hears(kTrigger)) triggers.push_back(body);
  tellContacts(triggers);
}

void CollisionWorld::tellContacts(const std::vector<Body*>& triggers) {
  const Groups all = withCharacters(kAllLayers);
  if (!triggers.empty()) catchUp(all);
  std::vector<Contact> now;
  for (Body* trigger : triggers) {
    if (!trigger->hasShape()) continue;
    for (const Overlap& overlap : overlaps(trigger->object, withCharacters(~maskOf({"Terrain"}))))
      if (!overlap.other->trigger && &overlap.other->node() != &trigger->collider.node())
        now.emplace_back(&trigger->collider, overlap.other);
  }
  const std::vector<Contact> before = std::exchange(contacts_, now);
  auto tellNew = [](auto& contacts, auto& known, const char* name, void (Component::*hook)(Collider&)) {
    for (const Contact& contact : contacts) {
      const auto& [trigger, other] = contact;
      if (std::ranges::count(known, contact) || !trigger || !trigger->active() || !other || !other->active()) continue;
      const Ref<Collider> visitor = other.get();
      tellComponents(trigger->node(), name, [&](Component& c) { (c.*hook)(*visitor); });
    }
  };
  tellNew(before, now, "triggerLeave", &Component::triggerLeave);
  tellNew(now, before, "triggerEnter", &Component::triggerEnter);
}

}  // namespace eng
