/*
 * Turns touches into movement in two ways. ControlStickView translates a dragged finger into the
 * direction and strength in ControlStickState; ControlClickView sends the player to a tapped point
 * and marks it. Both raise IsUIStickControlled while they steer and lower it through endSteering.
 * They also both break off the item reading bar, and steering takes the player out of automatic
 * fighting for the time being.
 */
#include "ui/hud/main/movementViews.h"

#include "combat/buffs/StateManager.h"
#include "combat/movement/inputStates.h"
#include "combat/movement/MoveManager.h"
#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "ui/kit/placing.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleMainUI {

DESCRIBE(ControlStickView, ControlClickView)

static bool playerMayWalk() {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  return player && player->moveManager && player->stateManager->CanDO(CharacterAction::ACTIVE_MOVE_ABLE);
}

static void interruptPlayer(bool isPulled) {
  EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true);
  // A finger that rests without pulling breaks off the reading bar but leaves automatic fighting
  // on.
  if (isPulled && PlayerAvatar::Player()->is_auto_fight_mode())
    EventDispatcher::TriggerEvent(MainUIEvents::CHANGE_TO_TEMPORARY_HANDLE_FIGHT);
}

static void endSteering() {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  // The time is taken only if steering was on, hence before the flag is cleared; a repeated call
  // doesn't move it.
  if (player && ControlStickState::IsUIStickControlled) player->lastControlStickTime = eng::realTime();
  ControlStickState::IsUIStickControlled = false;
}

// ---- The stick

void ControlStickView::OnCreate() {
  for (eng::Image* part : {&*knob_, &*ring_}) {
    // The images let touches through, so that the hit area on the view's own node receives them.
    part->hit = false;
    movePivot(part->node().makeRect(), {0.5f, 0.5f});
  }
  // Read after the pivots have moved to the middle, so this position is the ring's centre.
  centre_ = ring_.node().makeRect().at();
  radius_ = ring_.node().makeRect().width() / 2;
  node().getOrAdd<KButtonHitArea>();
}

void ControlStickView::OnPointerDown(Vec2 screenPos) {
  SCRIPTED(OnPointerDown, screenPos);
  pressedAt_ = screenPos;
  ResetControlStick();
  ControlStickState::IsUIStickControlled = true;
  ControlStickState::fingerId = 0;
  const Vec2 finger = hud::placeIn(*Handle(node().parent()), screenPos), size = node().makeRect().size();
  // Puts the view's middle under the finger: at (300, 200) with a size of 240 by 240 it goes to
  // (180, 320).
  node().localPos({finger.x - size.x / 2, finger.y + size.y / 2, 0});
  takeOverMovement();
}

void ControlStickView::OnPointerMove(Vec2 screenPos) {
  SCRIPTED(OnPointerMove, screenPos);
  // Tests the strength left by the previous move, so a press without a pull never shows the stick.
  if (ControlStickState::strength > 0) Visible(true);
  // A move event at the very spot of the press is no drag yet. After the first real move
  // pressedAt_ is empty, and coming back to that spot counts as well.
  if (pressedAt_ && pressedAt_->distance(screenPos) < 0.001f) return;
  const Ref<MoveManager> moves = PlayerAvatar::Player()->moveManager;
  // Something else may have taken over the movement since the press; the stick claims it back.
  if (moves && moves->accordingMode() != AccordingMode::AccordingStick) takeOverMovement();
  pressedAt_.reset();
  RefreshControlStickState(screenPos);
  interruptPlayer(ControlStickState::strength > 0);
}

void ControlStickView::OnPointerUp() {
  SCRIPTED(OnPointerUp);
  ControlStickState::fingerId = ControlStickState::ILLEGAL_FINGER_ID;
  endSteering();
  ResetControlStick();
  Visible(false);
}

void ControlStickView::ResetControlStick() {
  SCRIPTED(ResetControlStick);
  knob_.node().makeRect().at(centre_);
  ring_.node().makeRect().at(centre_);
  ControlStickState::direction = Vec2();
  ControlStickState::strength = 0;
}

void ControlStickView::RefreshControlStickState(Vec2 screenPos) {
  SCRIPTED(RefreshControlStickState, screenPos);
  const Vec2 pull = hud::placeIn(node(), screenPos) - centre_;
  // Beyond the ring the knob stays on its edge. With radius 100, a pull of (30, 40) has length 50
  // and gives strength 0.5 and direction (0.6, 0.8); a pull of length 250 gives strength 1.
  const float reach = std::min(pull.length(), radius_);
  ControlStickState::direction = normalise(pull);
  ControlStickState::strength = radius_ > 0 ? reach / radius_ : 0;
  knob_.node().makeRect().at(centre_ + normalise(pull) * reach);
}

void ControlStickView::ChangeAccordingMode(int32_t accordingMode) {
  SCRIPTED(ChangeAccordingMode, accordingMode);
  const Ref<MoveManager> moves = PlayerAvatar::Player()->moveManager;
  // The default changes along with the current mode, so falling back to it doesn't undo the
  // switch.
  moves->defaultAccordingMode = accordingMode;
  moves->accordingMode(accordingMode);
}

void ControlStickView::takeOverMovement() {
  // During a continuous skill, or while the player may not walk, the current movement goes on
  // untouched.
  if (ControlStickState::IsCastingContinousSkill || !playerMayWalk()) return;
  ChangeAccordingMode(AccordingMode::AccordingStick);
  PlayerAvatar::Player()->moveManager->Stop();
}

// ---- Taps on the ground

void ControlClickView::OnCreate() {
  knob_.show(false);
  ring_.show(false);
  marker_.load("Fx/Scene/fx_chongwu_jiaodiguangquan_01.prefab", bind(this, &ControlClickView::OnClickEffLoaded));
}

void ControlClickView::OnClickEffLoaded(eng::Node* go) {
  SCRIPTED(OnClickEffLoaded, go);
  // The marker may finish loading after the tap, or even after the walk; it appears only if the
  // walk is still on.
  if (!ControlStickState::IsUIStickControlled) return;
  go->pos(target_);
  go->active(true);
}

void ControlClickView::SetClickTerrianPoint(Vec3 clickPos) {
  SCRIPTED(SetClickTerrianPoint, clickPos);
  target_ = clickPos;
  if (!GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(clickPos.x, clickPos.z, false)) return;
  // The walk isn't started here: update waits until the player may walk, so a tap during a stun or
  // the like is kept.
  isTargetWaiting_ = true;
  if (eng::Node* marker = marker_.get()) marker->pos(clickPos);
}

void ControlClickView::update() {
  if (isTargetWaiting_ && playerMayWalk()) StartMove();
  if (!ControlStickState::IsUIStickControlled) return;
  // The count tells whether the last move started is still ours. If the walk was number 8 and
  // something starts number 9, steering ends here.
  if (PlayerAvatar::Player()->moveManager->movesStarted() == walk_)
    interruptPlayer(true);
  else
    endWalk();  // something else moves him now
}

void ControlClickView::endWalk() {
  endSteering();
  // Parked far below the ground instead of switched off, so the next tap only has to move it.
  if (eng::Node* marker = marker_.get()) marker->pos({0, -1000, 0});
}

void ControlClickView::StartMove() {
  SCRIPTED(StartMove);
  const Ref<MoveManager> moves = PlayerAvatar::Player()->moveManager;
  moves->defaultAccordingMode = AccordingMode::AccordingStick;
  // Cleared before the move is tried, so a refused target isn't tried again on every frame.
  isTargetWaiting_ = false;
  const uint32_t movesBefore = moves->movesStarted();
  moves->Move(target_, moves->curMoveSpeed(), bind(this, &ControlClickView::OnMoveCallback), false, false, 0);
  walk_ = moves->movesStarted();
  // An unchanged count means that Move started nothing, and then there is no steering to announce.
  if (walk_ != movesBefore) ControlStickState::IsUIStickControlled = true;
}

void ControlClickView::OnMoveCallback(EntityCreature* entityCreature) {
  SCRIPTED(OnMoveCallback, entityCreature);
  // Hands control back to the stick on arrival, before the walk is closed.
  entityCreature->moveManager->defaultAccordingMode = AccordingMode::AccordingStick;
  entityCreature->moveManager->accordingMode(AccordingMode::AccordingStick);
  endWalk();
}

}  // namespace ModuleMainUI
