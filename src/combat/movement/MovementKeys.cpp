/*
 * Writes the held movement keys into ControlStickState as a direction and a strength. Each reading
 * centres the stick through DisableMove and then sets it anew, while UpdateMoveState is called
 * only when the first key goes down. Subclasses supply these two and can build them from
 * centreStick and hearStick.
 */
#include "combat/movement/MovementKeys.h"

#include "combat/movement/inputStates.h"
#include "combat/movement/MoveManager.h"
#include "engine/Input.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "world/player/PlayerAvatar.h"

// Backwards wins over forwards, right over left.
static Vec2 directionOfKeys() {
  using enum eng::KeyCode;
  const auto held = [](eng::KeyCode letter, eng::KeyCode arrow) { return eng::input().key(letter) || eng::input().key(arrow); };
  Vec2 direction;
  if (held(W, Up)) direction.y = 1;
  if (held(A, Left)) direction.x = -1;
  if (held(S, Down)) direction.y = -1;
  if (held(D, Right)) direction.x = 1;
  return direction;
}

void MovementKeys::readKeys(float strength) {
  // Returns before DisableMove, which would otherwise centre the stick under the player's finger.
  if (ControlStickState::IsUIStickControlled) return;
  DisableMove();
  const Vec2 direction = directionOfKeys();
  const bool hasKey = direction != Vec2();
  if (hasKey && !oldHasKey) UpdateMoveState();
  // Noted before the return below, so that the next press after a release counts as a first one
  // again.
  oldHasKey = hasKey;
  if (!hasKey) return;
  if (const Ref<PlayerAvatar> player = PlayerAvatar::Player()) player->lastControlStickTime = eng::realTime();
  EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true);
  // Keeps a diagonal from being longer: W and D give about (0.71, 0.71).
  ControlStickState::direction = normalise(direction);
  ControlStickState::strength = strength;
}

void MovementKeys::letGo() {
  // Does nothing if no key was held, so repeated calls leave the stick on the screen alone.
  if (std::exchange(oldHasKey, false)) DisableMove();
}

void MovementKeys::centreStick() {
  ControlStickState::direction = {};
  ControlStickState::strength = 0;
}

void MovementKeys::hearStick() {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (!player || !player->moveManager) return;
  // Changed as well, so that a later Stop returns to the stick.
  player->moveManager->defaultAccordingMode = AccordingMode::AccordingStick;
  player->moveManager->accordingMode(AccordingMode::AccordingStick);
}
