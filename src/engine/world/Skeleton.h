#pragma once
#include "engine/Node.h"
#include "engine/world/AnimationController.h"

namespace eng {

// The bones that an animation moves, and how they lie at rest. A pose is mixed from states, then written to every bone,
// so that whatever was done to them since the last one is undone.
class Skeleton {
 public:
  void bind(Node& model, const AnimationController& controller);  // the old bones go back to rest first

  void beginPose();
  void mix(const AnimationController::State& state, double seconds, float weight);
  void keepPose();  // what stands now is what mixKept means
  void mixKept(float weight);
  void writePose() const;

 private:
  struct Offset {
    Vec3 turn, shift;
  };
  struct Bone {
    Handle<Node> node;
    Vec3 restPos;
    Quat restRot;
    Offset now, kept;
  };
  void add(Node* node);
  std::vector<Bone> bones_;  // first those of the controller, in its order
};

// Calls the events of a state from `from` up to, not including, `to` seconds after its start, on the node's components.
void callEvents(Node& node, const AnimationController::State& state, double from, double to);

}  // namespace eng
