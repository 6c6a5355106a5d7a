/*
 * Turns pointer input into sideways motion, in two separate ways. BroRunPlayerManager reads
 * pointer events in its late update and leaves the result in the static movedirection, which each
 * moving runner adds to his velocity; in its frame update it places the group's node at the
 * leader. BroRunPlayerController slides its own node, at a speed set by the distance from the
 * press.
 */
#include "features/runner/steering.h"

#include "engine/Input.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "engine/world/Animator.h"
#include "features/runner/BroRunBaseBehaviour.h"
#include "kernel/Method.h"

DESCRIBE(BroRunPlayerManager, BroRunPlayerController)

// ---- The group

Handle<eng::Node> BroRunPlayerManager::TargetChild() const {
  GETTER(TargetChild);
  // An inactive leader is only hidden from callers; he counts again once he is active, unless
  // another was set.
  return leader_ && leader_->activeInTree() ? leader_ : nullptr;
}

void BroRunPlayerManager::TargetChild(Handle<eng::Node> value) {
  SETTER(TargetChild, value);
  leader_ = value;
}

void BroRunPlayerManager::SetTargetChild(Handle<eng::Node> t) {
  SCRIPTED(SetTargetChild, t);
  TargetChild(t);
}

void BroRunPlayerManager::UpdateEveryFrame() {
  SCRIPTED(UpdateEveryFrame);
  BehaviourForLua::UpdateEveryFrame();
  if (const auto leader = TargetChild())
    node().pos({leader->pos().x, node().pos().y, leader->pos().z});
  else if (isPlaying && _setEventFunc)
    _setEventFunc(int32_t(BehaviourEventType::CheckTarget), &node());
}

void BroRunPlayerManager::late() {
  SCRIPTED(late);
  BehaviourForLua::late();
  // Without this, a frame with no events would repeat the last gesture instead of clearing
  // movedirection.
  gesture_ = Gesture::None;
  if (eng::input().pointers().empty()) return OnGUI();
  // OnGUI clears movedirection for each event, so the last event of the frame decides what the
  // runners read.
  for (const eng::PointerInput& event : eng::input().pointers()) {
    notice(event);
    OnGUI();
  }
}

// Only the finger or button that was pressed last drags.
void BroRunPlayerManager::notice(const eng::PointerInput& event) {
  pointer_ = event.position;
  gesture_ = Gesture::None;
  if (event.what == eng::PointerInput::Down) {
    pressedPointer_ = event.pointer;
    gesture_ = Gesture::Press;
  } else if (event.pointer == pressedPointer_) {
    if (event.what == eng::PointerInput::Move) gesture_ = Gesture::Drag;
    if (event.what == eng::PointerInput::Up) pressedPointer_.reset();
  }
}

void BroRunPlayerManager::OnGUI() {
  SCRIPTED(OnGUI);
  movedirection = {};
  if (gesture_ == Gesture::Press) last_pos = pointer_;
  if (gesture_ == Gesture::Drag) steerTo(pointer_);
}

void BroRunPlayerManager::steerTo(Vec2 pointer) {
  cur_pos = pointer;
  const int32_t side = (cur_pos.x > last_pos.x) - (cur_pos.x < last_pos.x);
  // After a wall on the right mousebreakForward is 1: a drag to the right gives 0, one to the left
  // still gives -1. Either one uses the block up, as it is reset below.
  mouseForward = side == mousebreakForward ? 0 : side;
  movedirection = Vec3::right * (float(mouseForward) * XSpeed);
  last_pos = cur_pos;
  mousebreakForward = 0;
}

// ---- The sliding node

void BroRunPlayerController::PlayAction(int32_t translation) {
  SCRIPTED(PlayAction, translation);
  if (!animator) animator = node().get<eng::Animator>();
}

void BroRunPlayerController::SetScore(float score) { SCRIPTED(SetScore, score); }

void BroRunPlayerController::UpdateEveryFrame() {
  SCRIPTED(UpdateEveryFrame);
  BehaviourForLua::UpdateEveryFrame();
  if (!moveToggle) return;
  node().localPos(node().localPos() + Vec3(MoveX, MoveY, MoveZ) * eng::delta() * Strong);
  // Comes after the move, so a new MoveX first counts in the next frame.
  followPointer();
}

void BroRunPlayerController::followPointer() {
  constexpr float kFastest = 5;
  const eng::Input& input = eng::input();
  pressedSeconds_ += eng::delta();
  if (input.buttonDown()) {
    pressedSeconds_ = 0;
    pressedAt_ = input.mouse();
  }
  // Skips the frame of the press itself, in which the time was just set to 0.
  if (input.button() && pressedSeconds_ > 0) {
    // At least 1, so that a tiny screen can't cause a division by zero. At a width of 1000 a fifth
    // is 200, and a drag of 300 with XStrong 2 gives 3; from 500 on it stays at 5.
    const float fifth = std::max(std::floor(eng::screen().size().x / 5), 1.f);
    MoveX = std::clamp(XStrong * (input.mouse().x - pressedAt_.x) / fifth, -kFastest, kFastest);
  }
  if (input.buttonUp()) MoveX = 0;
}
