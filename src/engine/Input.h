#pragma once
#include "kernel/Value.h"

namespace eng {

// The keys, in the order in which they are looked through. Their names stand in configuration data.
ENUM(KeyCode, int32_t, None = 0, Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32, Digit0 = 48, Digit1,
     Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, A = 97, B, C, D, E, F, G, H, I, J, K, L, M, N, O,
     P, Q, R, S, T, U, V, W, X, Y, Z, Delete = 127, Keypad0 = 256, Keypad1, Keypad2, Keypad3, Keypad4, Keypad5, Keypad6,
     Keypad7, Keypad8, Keypad9, KeypadEnter = 271, Up = 273, Down, Right, Left, Home = 278, End, F1 = 282, F2, F3, F4,
     F5, F6, F7, F8, F9, F10, F11, F12, RightShift = 303, LeftShift, RightControl, LeftControl, RightAlt, LeftAlt);

struct KeyEvent {
  KeyCode code = KeyCode::None;
  char32_t character = 0;  // 0 for keys that write nothing
};

enum class TouchPhase : uint8_t { Began, Moved, Still, Ended };
struct Touch {
  int32_t finger;
  TouchPhase phase;
  Vec2 position, movement;
};

// What happened to a pointer: the mouse, or one finger.
struct PointerInput {
  enum What : uint8_t { Move, Down, Up, Wheel } what;
  int32_t pointer;  // the finger; -1 for the mouse
  int32_t button;
  Vec2 position;
  float wheel = 0;
};

// Fingers, mouse and keys as they stand in this frame; positions in pixels, origin lower left. Windows and tests feed
// it: what they report counts from the next frame on.
class Input {
 public:
  Input();

  const std::vector<Touch>& touches() const { return touches_; }  // in the order of touching
  // The mouse; the first finger moves it, too, and presses its button 0.
  Vec2 mouse() const { return mouse_; }
  bool button(int n = 0) const { return held_.contains(button_(n)); }
  bool buttonDown(int n = 0) const { return down_.contains(button_(n)); }
  bool buttonUp(int n = 0) const { return up_.contains(button_(n)); }
  float wheel() const { return wheel_; }
  bool key(KeyCode k) const { return held_.contains(int(k)); }
  bool keyDown(KeyCode k) const { return down_.contains(int(k)); }
  bool keyUp(KeyCode k) const { return up_.contains(int(k)); }
  bool anyKey() const { return !held_.empty(); }  // mouse buttons included
  bool anyKeyDown() const { return !down_.empty(); }

  // Everything of this frame in its order.
  bool hasEvents() const { return !pointers_.empty() || !typed_.empty(); }
  const std::vector<PointerInput>& pointers() const { return pointers_; }
  const std::vector<KeyEvent>& typed() const { return typed_; }

  void moveMouse(Vec2 position) { report({PointerInput::Move, -1, 0, position}); }
  void pressButton(Vec2 position, int n = 0) { report({PointerInput::Down, -1, n, position}); }
  void releaseButton(Vec2 position, int n = 0) { report({PointerInput::Up, -1, n, position}); }
  void turnWheel(Vec2 position, float lines) { report({PointerInput::Wheel, -1, 0, position, lines}); }
  void touch(int finger, TouchPhase phase, Vec2 position);
  void pressKey(KeyCode code, char32_t character = 0) { reported_.keys.push_back({{code, character}, true}); }
  void releaseKey(KeyCode code) { reported_.keys.push_back({{code, 0}, false}); }
  void type(char32_t character) { pressKey(KeyCode::None, character); }

 private:
  struct Set {  // of few keys and buttons
    std::vector<int> codes;
    bool contains(int code) const { return std::find(codes.begin(), codes.end(), code) != codes.end(); }
    bool empty() const { return codes.empty(); }
    void add(int code);
    void remove(int code) { std::erase(codes, code); }
  };
  struct Reported {
    std::vector<PointerInput> pointers;
    std::vector<std::pair<KeyEvent, bool>> keys;
  };
  static int button_(int n) { return 323 + n; }  // behind the keys
  void report(PointerInput what) { reported_.pointers.push_back(what); }
  void refresh();
  void take(const PointerInput& p);
  void takeFinger(const PointerInput& p);
  void press(int code, bool down);

  std::vector<Touch> touches_;
  std::vector<int32_t> leaving_;  // fingers that came and went within one frame: seen to leave in the next
  std::vector<PointerInput> pointers_;
  std::vector<KeyEvent> typed_;
  Set held_, down_, up_;
  Vec2 mouse_;
  float wheel_ = 0;
  Reported reported_;
};
Input& input();

}  // namespace eng
