/*
 * Turns reports of pointers and keys into a state that holds still for a whole frame. Reports pile
 * up in reported_ until refresh() runs at the frame's begin; it clears what counted for one frame
 * only, ages the touches, then applies the keys and after them the pointers. Held keys, touches
 * and the mouse position last from frame to frame.
 */
#include "engine/Input.h"

#include "engine/Engine.h"

namespace eng {

Input& input() { return single<Input>(); }

Input::Input() {
  engine().join(Engine::Step::Begin, [this] { refresh(); });
}

void Input::Set::add(int code) {
  if (!contains(code)) codes.push_back(code);
}

void Input::touch(int finger, TouchPhase phase, Vec2 position) {
  auto what = phase == TouchPhase::Began   ? PointerInput::Down
              : phase == TouchPhase::Ended ? PointerInput::Up
                                           : PointerInput::Move;
  report({what, finger, 0, position});
}

// A key pressed and released within one frame stands in both down_ and up_, but no longer in
// held_.
void Input::press(int code, bool down) {
  if (down && held_.contains(code)) return;  // a key that repeats only writes again
  (down ? down_ : up_).add(code);
  if (down)
    held_.add(code);
  else
    held_.remove(code);
}

void Input::refresh() {
  pointers_.clear();
  typed_.clear();
  down_.codes.clear();
  up_.codes.clear();
  wheel_ = 0;
  // Those that ended in the last frame have been seen for one whole frame and go now.
  std::erase_if(touches_, [](const Touch& t) { return t.phase == TouchPhase::Ended; });
  for (Touch& t : touches_) {
    bool leaves = std::erase(leaving_, t.finger);
    t.phase = leaves ? TouchPhase::Ended : TouchPhase::Still;
    t.movement = {};
  }
  if (reported_.pointers.empty() && reported_.keys.empty()) return;
  Reported now = std::exchange(reported_, {});
  for (auto& [typed, down] : now.keys) {
    if (typed.code != KeyCode::None) press(int(typed.code), down);
    if (!down) continue;
    // As in a terminal, a letter with Control is a character from 1 to 26: by the end of the frame Control may be up.
    const bool isCommand = key(KeyCode::LeftControl) || key(KeyCode::RightControl);
    // Control and C give 99 - 97 + 1 = 3.
    if (isCommand && typed.code >= KeyCode::A && typed.code <= KeyCode::Z)
      typed.character = char32_t(typed.code) - char32_t(KeyCode::A) + 1;
    typed_.push_back(typed);
  }
  for (const PointerInput& p : now.pointers) take(p);
  pointers_ = std::move(now.pointers);
}

void Input::take(const PointerInput& p) {
  if (p.pointer >= 0) takeFinger(p);
  // takeFinger() came first, so a finger just put down is already listed. With fingers 4 and 7
  // down in this order, only 4 moves the mouse.
  bool moves = p.pointer < 0 || touches_.empty() || touches_.front().finger == p.pointer;
  if (!moves) return;
  mouse_ = p.position;
  wheel_ += p.wheel;
  if (p.what == PointerInput::Down || p.what == PointerInput::Up)
    press(button_(p.button), p.what == PointerInput::Down);
}

void Input::takeFinger(const PointerInput& p) {
  auto touch = std::find_if(touches_.begin(), touches_.end(), [&](const Touch& t) { return t.finger == p.pointer; });
  if (p.what == PointerInput::Down) {
    // Added at the end, which keeps the order of touching.
    if (touch == touches_.end()) touch = touches_.emplace(touch);
    *touch = {p.pointer, TouchPhase::Began, p.position, {}};  // also one that has lifted within this frame
    std::erase(leaving_, p.pointer);
    return;
  }
  if (touch == touches_.end()) return;
  // Several moves in one frame add up.
  touch->movement += p.position - touch->position;
  touch->position = p.position;
  // A new touch stays Began for its whole first frame, even if it moves or lifts.
  bool isNew = touch->phase == TouchPhase::Began;
  if (p.what == PointerInput::Up && isNew)
    leaving_.push_back(p.pointer);
  else if (p.what == PointerInput::Up)
    touch->phase = TouchPhase::Ended;
  else if (!isNew)
    touch->phase = TouchPhase::Moved;
}

}  // namespace eng
