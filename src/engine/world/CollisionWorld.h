#pragma once
#include <bit>

#include "engine/layers.h"
#include "engine/world/Body.h"

namespace eng {

// How deep two shapes reach into one another.
struct Overlap {
  Collider* other;
  Vec3 point;   // on the other one
  Vec3 normal;  // out of the other one
  float depth;
};

// All bodies, in one group for each layer, and the characters in as many more. A group catches up with the moves of its
// nodes only when a question concerns it, so that thousands of walking characters cost a ray for the ground nothing.
class CollisionWorld {
 public:
  using Groups = uint64_t;  // a bit each
  static Groups withCharacters(uint32_t layers) { return Groups(layers) << 32 | layers; }

  CollisionWorld();
  void add(Body& body);
  void remove(Body& body);
  void follow(Body& body);  // this one alone catches up

  // Visits the bodies whose boxes pass the test.
  template<class Test, class Visit> void search(Groups wanted, const Test& reaches, const Visit& visit) {
    catchUp(wanted);
    for (Groups left = wanted & filled_; left; left &= left - 1)
      descend(groups_[std::countr_zero(left)].tree.m_root, reaches, [&](Body& body) {
        if (wanted & withCharacters(bit(body.collider.node().layer))) visit(body);
      });
  }
  // The deepest overlap with each body that the object reaches into.
  std::vector<Overlap> overlaps(btCollisionObject& object, Groups wanted);

 private:
  struct Group {
    btDbvt tree;
    std::vector<Body*> bodies;
  };
  template<class Test, class Visit>
  static void descend(const btDbvtNode* node, const Test& reaches, const Visit& visit) {
    if (!node || !reaches(node->volume)) return;
    if (node->isleaf()) return visit(*static_cast<Body*>(node->data));
    descend(node->childs[0], reaches, visit);
    descend(node->childs[1], reaches, visit);
  }
  static btDefaultCollisionConstructionInfo poolsForOnePair();
  void join(Body& body);
  void leave(Body& body);
  void followLayer(Body& body);
  void catchUp(Groups wanted);
  void beginFrame();
  void tellContacts(const std::vector<Body*>& listeners);

  btDefaultCollisionConfiguration configuration_{poolsForOnePair()};
  btCollisionDispatcher dispatcher_{&configuration_};
  btDbvtBroadphase broadphase_;
  btCollisionWorld pairs_{&dispatcher_, &broadphase_, &configuration_};  // stays empty: it compares two objects
  std::array<Group, 64> groups_;
  Groups filled_ = 0;
  uint64_t hearers_ = 0;  // of the stage, when the bodies noted who hears
  std::vector<Body*> fresh_;  // of this frame: their nodes usually get a layer right afterwards
  using Contact = std::pair<Handle<Collider>, Handle<Collider>>;  // one whose node listens, and whom it touches
  std::vector<Contact> contacts_;
};
CollisionWorld& collisionWorld();

}  // namespace eng
