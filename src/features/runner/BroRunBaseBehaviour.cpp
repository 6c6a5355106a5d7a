/*
 * Gives objects on the track a shared index, motion for one frame, animator control and contact
 * reports to their script. Requested actions pass through animatorNumQueue, from which
 * UpdateEveryFrame takes at most one a call. Parameters and triggers reach the animators through
 * drivenAnimators, which a subclass overrides to address more than one. Contacts end in tell,
 * which hands an event code and the other node to _setEventFunc, if that is set.
 */
#include "features/runner/BroRunBaseBehaviour.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/layers.h"
#include "engine/time.h"
#include "engine/world/Animator.h"
#include "engine/world/CharacterController.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(BroRunBaseBehaviour)

// ---- The index

Ref<BroRunBaseBehaviour::ByIndex> BroRunBaseBehaviour::IndexMap() {
  STATIC_GETTER(BroRunBaseBehaviour, IndexMap);
  struct Kept {
    const Ref<ByIndex> objects = make<ByIndex>();
  };
  return eng::single<Kept>().objects;
}

// Empties the map in place, so references handed out before still see it. The objects keep their
// Index_ but are no longer found by it.
void BroRunBaseBehaviour::ClearIndexMap() {
  SCRIPTED_STATIC(BroRunBaseBehaviour, ClearIndexMap);
  IndexMap()->entries.clear();
}

void BroRunBaseBehaviour::Index(int32_t value) {
  SETTER(Index, value);
  Index_ = value;
  // Logged before add throws on the taken key. Index_ already holds the new value by then.
  if (IndexMap()->entries.has(value))
    LoggerHelper::Error(fmt("实体字典重复添加key : {0}, 请确认编辑器生成是否异常！", value));
  IndexMap()->entries.add(value, this);
}

// ---- Moving

void BroRunBaseBehaviour::MoveByDirection(Vec3 direction, float speed, Handle<eng::Node> tr) {
  SCRIPTED(MoveByDirection, direction, speed, tr);
  // The optional is filled even if no controller is found, and that empty handle stops further
  // searches.
  if (!mover_) mover_ = node().get<eng::CharacterController>();
  if (tr) node().lookAt(*tr);
  // The direction isn't normalised, so its length scales the step: (0, 0, 1) at speed 5 in a frame
  // of 0.02 s gives 0.1 along z.
  const Vec3 way = direction * eng::delta() * speed;
  if (*mover_)
    (*mover_)->move(way);
  else
    node().pos(node().pos() + way);
}

// ---- Animation

Handle<eng::Animator> BroRunBaseBehaviour::BgAnimator() {
  GETTER(BgAnimator);
  if (!animator_)
    if (const auto found = node().below<eng::Animator>(); !found.empty()) animator_ = found.front();
  // A disabled animator is forgotten, so the next call searches again.
  if (animator_ && !animator_->enabled()) animator_ = nullptr;
  return animator_;
}

BroRunBaseBehaviour::Animators BroRunBaseBehaviour::drivenAnimators() {
  const auto animator = BgAnimator();
  return animator ? Animators{animator} : Animators();
}

void BroRunBaseBehaviour::setParameter(const std::string& name, float value) {
  for (const auto& animator : drivenAnimators()) animator->set(name, value);
}

void BroRunBaseBehaviour::PlayAction(int32_t action) {
  SCRIPTED(PlayAction, action);
  // An action that still waits isn't queued twice; once handed out, it can be asked for again.
  if (std::ranges::count(animatorNumQueue, action) > 0) return;
  animatorPlay = true;
  animatorNumQueue.push_back(action);
}

void BroRunBaseBehaviour::UpdateEveryFrame() {
  SCRIPTED(UpdateEveryFrame);
  if (!node().activeInTree()) return animatorNumQueue.clear();
  if (!animatorPlay) return;
  const Animators animators = drivenAnimators();
  // Only the first animator is asked about transitions; the others follow its pace.
  if (animators.empty() || animators.front()->inTransition()) return;
  // With {3, 4} waiting, three passes send 3, 4 and then 0. The last one clears animatorPlay, and
  // later calls return early until PlayAction sets it.
  animatorPlay = !animatorNumQueue.empty();
  const int32_t action = animatorPlay ? animatorNumQueue.front() : 0;
  if (animatorPlay) animatorNumQueue.erase(animatorNumQueue.begin());
  setParameter("Action", float(action));
}

void BroRunBaseBehaviour::PlayActionInteger(const std::string& name, int32_t action) {
  SCRIPTED(PlayActionInteger, name, action);
  setParameter(name, float(action));
}

void BroRunBaseBehaviour::PlayActionFloat(const std::string& name, float action) {
  SCRIPTED(PlayActionFloat, name, action);
  setParameter(name, action);
}

void BroRunBaseBehaviour::PlayTrigger(const std::string& name) {
  SCRIPTED(PlayTrigger, name);
  for (const auto& animator : drivenAnimators()) animator->trigger(name);
}

void BroRunBaseBehaviour::PlayBool(const std::string& name, bool value) {
  SCRIPTED(PlayBool, name, value);
  setParameter(name, value ? 1 : 0);
}

// ---- Contacts

void BroRunBaseBehaviour::tell(BehaviourEventType event, eng::Collider& other) {
  if (_setEventFunc) _setEventFunc(int32_t(event), &other.node());
}

// Unlike solid collisions, triggers and controller hits leave out the terrain.
void BroRunBaseBehaviour::tellUnlessTerrain(BehaviourEventType event, eng::Collider& other) {
  if (other.node().layer != eng::layerOf("Terrain")) tell(event, other);
}

void BroRunBaseBehaviour::collisionEnter(eng::Collider& other) {
  SCRIPTED(collisionEnter, other);
  tell(BehaviourEventType::CollisionEnter, other);
}

void BroRunBaseBehaviour::collisionLeave(eng::Collider& other) {
  SCRIPTED(collisionLeave, other);
  tell(BehaviourEventType::CollisionExit, other);
}

void BroRunBaseBehaviour::triggerEnter(eng::Collider& other) {
  SCRIPTED(triggerEnter, other);
  tellUnlessTerrain(BehaviourEventType::TriggerEnter, other);
}

void BroRunBaseBehaviour::triggerLeave(eng::Collider& other) {
  SCRIPTED(triggerLeave, other);
  tellUnlessTerrain(BehaviourEventType::TriggerExit, other);
}

void BroRunBaseBehaviour::moveHit(eng::Collider& touched) {
  SCRIPTED(moveHit, touched);
  tellUnlessTerrain(BehaviourEventType::CharacterCollider, touched);
}
