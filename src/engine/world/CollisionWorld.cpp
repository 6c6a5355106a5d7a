/*
 * Sorts the bodies of active colliders into groups by layer, finds overlaps among them and tells
 * nodes which contacts began or ended. Each group has a list of bodies and a tree of their
 * volumes, which catchUp brings up to date only for the groups wanted. Once a frame, beginFrame
 * corrects the layers, gathers the bodies whose nodes listen and compares their contacts with
 * those of the frame before. It also passes taps in the world on to the collider under them.
 */
#include "engine/world/CollisionWorld.h"

#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/CharacterController.h"
#include "engine/world/CollisionListener.h"

namespace eng {

namespace {
struct DeepestOverlap : btCollisionWorld::ContactResultCallback {
  DeepestOverlap(const btCollisionObject& own, Collider& other) : own(own), deepest{&other, {}, {}, 0} {}

  btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* a, int, int,
                           const btCollisionObjectWrapper*, int, int) override {
    // Distances are negative inside, and the depth starts at 0, so mere touching doesn't count and
    // only the deepest point remains.
    if (-point.getDistance() <= deepest.depth) return 0;
    const bool ownIsA = a->getCollisionObject() == &own;
    deepest.point = fromBullet(ownIsA ? point.getPositionWorldOnB() : point.getPositionWorldOnA());
    // Bullet's normal points from B to A, and either object may be A. The sign makes it point from
    // the other collider towards the own one.
    deepest.normal = fromBullet(point.m_normalWorldOnB) * (ownIsA ? 1 : -1);
    deepest.depth = -point.getDistance();
    return 0;
  }
  const btCollisionObject& own;
  Overlap deepest;
};

// Two triggers don't feel each other. A character who leans on a wall isn't in it.
bool isContact(const Collider& own, const Overlap& overlap) {
  constexpr float kLeaning = 0.01f;
  const Collider& other = *overlap.other;
  if (&other.node() == &own.node()) return false;
  if (own.trigger) return !other.trigger;
  return other.trigger || overlap.depth > kLeaning;
}

// Only the own node is told. The other one hears of it when its body listens too and finds the
// same pair the other way round.
void tellContact(const Collider& own, Collider& other, bool begins) {
  if (own.trigger || other.trigger)
    return tellComponents(own.node(), begins ? "triggerEnter" : "triggerLeave",
                          [&](Component& c) { begins ? c.triggerEnter(other) : c.triggerLeave(other); });
  tellComponents(own.node(), begins ? "collisionEnter" : "collisionLeave", [&](Component& c) {
    if (auto* listener = dynamic_cast<CollisionListener*>(&c))
      begins ? listener->collisionEnter(other) : listener->collisionLeave(other);
  });
}

void passTapToCollider(PointerEvent* tap) {
  const Camera* camera = mainCamera();
  if (!camera) return;
  const Ray sight = camera->ray(tap->position);
  // A camera without layers has others draw for it, who show them all.
  const uint32_t layers = camera->layers ? camera->layers : kAllLayers;
  if (const RayHit hit = ray(sight.origin, sight.direction, camera->far, layers))
    tellComponents(*hit.node(), "tapped", [](Component& c) { c.tapped(); });
}
}  // namespace

CollisionWorld& collisionWorld() { return single<CollisionWorld>(); }

// The usual pools, for thousands of pairs, are megabytes that the start would have to fill.
btDefaultCollisionConstructionInfo CollisionWorld::poolsForOnePair() {
  btDefaultCollisionConstructionInfo info;
  info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 16;
  return info;
}

CollisionWorld::CollisionWorld() {
  engine().join(Engine::Step::Contacts, [this] { beginFrame(); });
  worldTaps().add(&passTapToCollider);
}

void CollisionWorld::add(Body& body) {
  // Asked here because beginFrame asks again only when the hearers of the stage have changed.
  body.isHeard = body.collider.node().hears(kTrigger);
  join(body);
  fresh_.push_back(&body);
}

void CollisionWorld::remove(Body& body) {
  leave(body);
  std::erase(fresh_, &body);
}

void CollisionWorld::join(Body& body) {
  // Characters have the upper 32 groups to themselves: on layer 5 a character is in group 37, any
  // other collider in group 5.
  body.group = (body.collider.node().layer & 31) + (cast<CharacterController>(&body.collider) ? 32 : 0);
  auto& bodies = groups_[body.group].bodies;
  body.place = bodies.size();
  bodies.push_back(&body);
  filled_ |= Groups(1) << body.group;
  body.collider.node().reportMoves(Groups(1) << body.group);
}

void CollisionWorld::leave(Body& body) {
  Group& group = groups_[body.group];
  // The leaf belongs to this group's tree, so it must go before join gives the body another group.
  if (body.leaf) group.tree.remove(std::exchange(body.leaf, nullptr));
  // The last body fills the gap and takes over the place, which avoids moving the rest. If the
  // body is itself the last, both lines change nothing.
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
  // Bodies added since the last beginFrame may have changed their layer since, so they go to their
  // proper groups before the groups are read.
  for (Body* body : fresh_) followLayer(*body);
  // Each round takes the lowest set bit and clears it: 0b0110 leads to group 1, then to group 2.
  for (Groups stale = wanted & Node::moved; stale; stale &= stale - 1)
    for (Body* body : groups_[std::countr_zero(stale)].bodies) follow(*body);
  // Groups that were not wanted keep their mark, and catch up when a later query asks for them.
  Node::moved &= ~wanted;
}

void CollisionWorld::follow(Body& body) {
  constexpr float kSlack = 0.5f;  // so that a small move leaves the tree as it is
  // A body that has just changed its group has no leaf, so it must go on to be inserted even if it
  // hasn't moved.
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

// The object needs a shape, and the wanted groups must have caught up before. The trees give
// candidates by their boxes, then the pair test decides by the shapes.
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
  // Sorting by node makes the order independent of how the trees happen to be built.
  std::ranges::stable_sort(found, {}, [](const Overlap& overlap) { return overlap.other->node().id(); });
  return found;
}

void CollisionWorld::beginFrame() {
  fresh_.clear();
  // Counting down suits leave, which fills a gap with the last body: that one has already been
  // looked at.
  for (Group& group : groups_)
    for (size_t i = group.bodies.size(); i-- > 0;) followLayer(*group.bodies[i]);
  const bool isStale = std::exchange(hearers_, stage().hearers) != stage().hearers;
  std::vector<Body*> listeners;
  for (Group& group : groups_)
    for (Body* body : group.bodies) {
      if (isStale) body->isHeard = body->collider.node().hears(kTrigger);
      if (body->isHeard) listeners.push_back(body);
    }
  tellContacts(listeners);
}

void CollisionWorld::tellContacts(const std::vector<Body*>& listeners) {
  const Groups all = withCharacters(kAllLayers), allButGround = withCharacters(~maskOf({"Terrain"}));
  // Without listeners nothing has to catch up, but the comparison below still runs and ends the
  // contacts of the frame before.
  if (!listeners.empty()) catchUp(all);
  std::vector<Contact> now;
  for (Body* own : listeners) {
    if (!own->hasShape()) continue;
    for (const Overlap& overlap : overlaps(own->object, own->collider.trigger ? allButGround : all))
      if (isContact(own->collider, overlap)) now.emplace_back(&own->collider, overlap.other);
  }
  // The new contacts are stored before anyone is told, and the loops below work on local lists,
  // which handlers can't change.
  const std::vector<Contact> before = std::exchange(contacts_, now);
  const auto tellNew = [](const auto& contacts, const auto& known, bool begins) {
    for (const Contact& contact : contacts) {
      const Ref<Collider> own = contact.first.get(), other = contact.second.get();
      // Handles to destroyed colliders come back empty, so their contacts end silently, as do
      // those of inactive ones.
      if (own && own->active() && other && other->active() && std::ranges::count(known, contact) == 0)
        tellContact(*own, *other, begins);
    }
  };
  // Ends are told before beginnings. If A and B were touched before and B and C are now, A is
  // left, C is entered and B hears nothing.
  tellNew(before, now, false);
  tellNew(now, before, true);
}

}  // namespace eng
