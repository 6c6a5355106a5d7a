/*
 * Adds up weighted offsets from the states of an animation controller and writes them to nodes,
 * relative to the place and turn they had when bound. Binding comes first, since tracks address
 * bones by index; a pose then goes from beginPose through mix and mixKept, which only sum, to
 * writePose, which touches the nodes. Events run apart from this: found by time, called by method
 * name.
 */
#include "engine/world/Skeleton.h"

#include "engine/Stage.h"
#include "engine/world/Animator.h"
#include "engine/world/Renderer.h"
#include "kernel/Method.h"

namespace eng {

// The nodes of a model. What hangs on it with an animator of its own, a rider or wings, is another model.
static void gatherParts(Node& node, std::vector<Node*>& parts) {
  for (int i = 0; i < node.childCount(); i++) {
    if (node.child(i)->get<Animator>()) continue;
    parts.push_back(node.child(i));
    gatherParts(*node.child(i), parts);
  }
}

void Skeleton::bind(Node& model, const AnimationController& controller) {
  beginPose();
  writePose();
  bones_.clear();
  std::vector<Node*> parts;
  gatherParts(model, parts);
  for (const std::string& name : controller.bones) {
    const auto found = std::ranges::find_if(parts, [&](Node* part) { return part->name == name; });
    // A name without a node still takes a place, so that the indices in the tracks stay right.
    add(found == parts.end() ? nullptr : *found);
  }
  // Skin bones that no track moves come last, so that writePose returns them to rest too.
  for (Node* part : parts)
    if (const auto skin = part->get<SkinnedRenderer>())
      for (auto& bone : skin->bones)
        if (std::ranges::none_of(bones_, [&](const Bone& known) { return known.node == bone; })) add(bone.get());
}

void Skeleton::add(Node* node) { bones_.push_back(node ? Bone{node, node->localPos(), node->localRot()} : Bone()); }

void Skeleton::beginPose() {
  for (Bone& bone : bones_) bone.now = {};
}

// A loop goes from its last key back to the first.
static Vec3 betweenKeys(const std::vector<Vec3>& keys, float progress, bool loop) {
  if (keys.empty()) return {};
  // Two looping keys at progress 0.75 give place 1.5, halfway from key 1 back to key 0. Without a
  // loop, progress 1 lands on the last key with t at 0.
  const float place = progress * float(loop ? keys.size() : keys.size() - 1);
  const size_t key = size_t(place);
  const float t = place - float(key);
  return lerp(keys[key % keys.size()], keys[(key + 1) % keys.size()], t * t * (3 - 2 * t));
}

void Skeleton::mix(const AnimationController::State& state, double seconds, float weight) {
  if (weight <= 0) return;
  // A state without length counts as finished.
  const double lengths = state.length > 0 ? seconds / state.length : 1;
  if (!std::isfinite(lengths)) return;
  const float progress = state.loop ? float(lengths - std::floor(lengths)) : clamp01(float(lengths));
  for (const auto& track : state.tracks) {
    Offset& offset = bones_[track.bone].now;
    offset.turn += betweenKeys(track.turns, progress, state.loop) * weight;
    offset.shift += betweenKeys(track.shifts, progress, state.loop) * weight;
  }
}

void Skeleton::keepPose() {
  for (Bone& bone : bones_) bone.kept = bone.now;
}

void Skeleton::mixKept(float weight) {
  for (Bone& bone : bones_) {
    bone.now.turn += bone.kept.turn * weight;
    bone.now.shift += bone.kept.shift * weight;
  }
}

void Skeleton::writePose() const {
  for (const Bone& bone : bones_) {
    Node* node = bone.node.get();
    if (!node) continue;
    node->localPos(bone.restPos + bone.now.shift);
    node->localRot(bone.now.turn.same({}) ? bone.restRot : bone.restRot * Quat::euler(bone.now.turn));
  }
}

static void callEvent(Component& component, const AnimationController::Event& event) {
  // The most derived type that knows the method wins, and it is called once.
  for (const Type* type = &component.type(); type; type = type->base())
    if (const Method* method = type->method(event.method)) {
      const Value argument = event.argument;
      (*method)(&component, {&argument, method->parameters.empty() ? 0u : 1u});
      return;
    }
}

void callEvents(Node& node, const AnimationController::State& state, double from, double to) {
  for (const auto& event : state.events) {
    // The first round not before `from`: an event at 0.5 in a loop of 2 seconds, asked from 3,
    // gives ceil(1.25) = 2 and is due at 4.5.
    const double rounds = state.loop ? std::ceil((from - event.at) / state.length) : 0;
    const double due = event.at + std::max(rounds, 0.0) * state.length;
    if (due >= from && due < to) tellComponents(node, event.method.c_str(), [&](Component& c) { callEvent(c, event); });
  }
}

}  // namespace eng
