/*
 * Moves one runner by a single controller move a frame, summed from the group's drag, the pull
 * toward the group, his own speed, fall, jump and boost. The contacts of that move decide in the
 * next frame whether he is grounded. Hits on walls and other runners are handled here; the rest go
 * to the base class and its script.
 */
#include "features/runner/BroRunPlayer.h"

#include "engine/layers.h"
#include "engine/time.h"
#include "engine/world/CharacterController.h"
#include "features/runner/steering.h"
#include "kernel/Method.h"

DESCRIBE(BroRunPlayer)

Handle<eng::CharacterController> BroRunPlayer::Cc() {
  GETTER(Cc);
  if (!controller_) controller_ = node().get<eng::CharacterController>();
  return controller_;
}

void BroRunPlayer::Cc(Handle<eng::CharacterController> value) {
  SETTER(Cc, value);
  controller_ = value;
}

bool BroRunPlayer::IsGrounded() const {
  SCRIPTED(IsGrounded);
  return contacts_ & eng::CharacterController::kBelow;
}

void BroRunPlayer::UpdateEveryFrame() {
  SCRIPTED(UpdateEveryFrame);
  // Runs before the toggle is tested, so that queued actions still play while he stands.
  BroRunBaseBehaviour::UpdateEveryFrame();
  if (!MoveToggle) return;
  VerticalSpeed = IsGrounded() ? 0 : VerticalSpeed - Gravity * eng::delta();
  Jump();
  RunFast();
  ForwardCenter();
  const Vec3 velocity = BroRunPlayerManager::movedirection + pull_ + node().forward() * Speed;
  Cc()->blockedByCharacters = eng::maskOf({"PhysicMove"});  // the other runners
  contacts_ = Cc()->move(velocity * eng::delta() + Vec3(0, VerticalSpeed + JumpSpeed, FowardSpeed));
}

static void fade(float& speed, float lossPerSecond) {
  if (speed > 0) speed = std::max(speed - lossPerSecond * eng::delta(), 0.f);
}

void BroRunPlayer::Jump() {
  SCRIPTED(Jump);
  fade(JumpSpeed, JumpPower);
}

void BroRunPlayer::RunFast() {
  SCRIPTED(RunFast);
  fade(FowardSpeed, FowardAc);
}

// In the air he keeps the pull that he had. One who is ahead of the group becomes its leader.
void BroRunPlayer::ForwardCenter() {
  SCRIPTED(ForwardCenter);
  constexpr float kAbreast = 0.5f;
  if (!TargetParent) pull_ = {};
  if (!TargetParent || !IsGrounded()) return;
  const Vec3 way = TargetParent->localPos() - node().localPos();
  // Within half a metre along z there is no pull, so he doesn't jitter around the group. Two
  // metres ahead, way.z is -2 and the pull -1.2, and that negative sign is what marks a leader
  // below.
  pull_ = {way.x * fowardCenterSpeed, 0, std::abs(way.z) < kAbreast ? 0 : way.z * fowardCenterSpeed};
  if (pull_.z >= 0) return;
  if (auto group = TargetParent->get<BroRunPlayerManager>()) group->SetTargetChild(&node());
}

void BroRunPlayer::moveHit(eng::Collider& touched) {
  SCRIPTED(moveHit, touched);
  const int layer = touched.node().layer;
  // Remembers the side he was steered to, so that steerTo ignores the next drag that way.
  if (layer == eng::layerOf("Wall"))
    BroRunPlayerManager::mousebreakForward = BroRunPlayerManager::mouseForward;
  else if (layer == eng::layerOf("PhysicMove"))
    bumpInto(touched.node());
  else
    BroRunBaseBehaviour::moveHit(touched);
}

// Runners neither climb on one another nor push one another aside.
void BroRunPlayer::bumpInto(const eng::Node& other) {
  constexpr float kOnTheGround = 0.5f;
  const Vec3 place = node().localPos();
  if (other.localPos().y <= kOnTheGround && place.y > kOnTheGround) node().localPos({place.x, 0, place.z});
  // The product is positive only if the pull leads toward the other: 2 metres apart with a pull of
  // 0.6 gives 1.2 and drops it.
  if ((other.localPos().x - place.x) * pull_.x > 1) pull_ = {};
}
