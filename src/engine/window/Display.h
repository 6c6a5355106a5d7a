#pragma once
#include <map>
#include <set>

#include "engine/Input.h"

struct SDL_Keysym;
struct SDL_TouchFingerEvent;
struct SDL_Window;
union SDL_Event;

namespace eng {

// The desktop's window with its drawing context, and what the player does in it. The picture keeps the shape of the
// start option "screen" and is as large as fits.
class Display {
 public:
  enum Kind { Shown, Hidden };
  explicit Display(Kind kind);  // throws with the reason
  ~Display();

  void poll();  // reports to the input, the screen and the application
  void swap();
  Rect picture() const;  // where the screen lies in the window, in pixels from its lower left corner
  bool minimised() const;

 private:
  void open(Kind kind);
  void close();
  void followTyping();
  void take(const SDL_Event& event);
  void takeButton(int button, bool down, Vec2 place);
  void touch(int64_t finger, TouchPhase phase, Vec2 place);
  void takeKey(const SDL_Keysym& key, bool down);
  void takeText(std::string_view text);
  void releaseAll();
  Vec2 onScreen(int x, int y) const;
  Vec2 placeOf(const SDL_TouchFingerEvent& finger) const;

  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  Vec2 mouse_;
  std::set<int> buttons_;           // those that are held
  std::map<int, int64_t> fingers_;  // the ids of those on the screen, by their numbers
  std::set<KeyCode> keys_;
  bool types_ = false;
  Rect caret_;  // in the window, as input methods were told
};

}  // namespace eng
