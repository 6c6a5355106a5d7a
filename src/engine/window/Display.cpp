/*
 * Opens an SDL window with an OpenGL ES context and passes its events on to the engine. Each
 * poll() first follows whether the player writes, then takes the waiting events and last tells the
 * screen its size. Places change from window pixels, counted from the top, to pixels of a centred
 * picture, counted from the bottom. buttons_, keys_ and fingers_ hold what is down, so that a
 * release is passed on only after its press and releaseAll() can end everything when the focus
 * goes.
 */
#include "engine/window/Display.h"

#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/system/application.h"
#include "engine/system/Clipboard.h"
#include "engine/toolKeys.h"
#include "engine/ui/typing.h"
#include "engine/window/sdl.h"
#include "kernel/Error.h"
#include "kernel/text.h"

namespace eng {

// The largest size of this shape that the room holds: 1600 by 900 in 1000 by 1000 is scaled by
// 0.625 to 1000 by 563. At least one pixel remains each way, however small the room.
static Vec2 fitted(Vec2 shape, Vec2 room) {
  const Vec2 size = shape * std::min(room.x / shape.x, room.y / shape.y);
  return {std::max(1.f, std::round(size.x)), std::max(1.f, std::round(size.y))};
}

static Vec2 firstWindowSize() {
  const Vec2 wanted = engine().options.screen;
  SDL_Rect desktop;
  if (SDL_GetDisplayUsableBounds(0, &desktop) != 0) return wanted;
  // The window is never larger than wanted, and on a desktop 1000 high it gets at most 920.
  return fitted(wanted, {std::min(wanted.x, float(desktop.w)), std::min(wanted.y, desktop.h * 0.92f)});
}

static std::string readClipboard() {
  char* const text = SDL_GetClipboardText();
  const std::string copied = text ? validText(text) : "";
  // SDL leaves the buffer to the caller, so it is freed once the text is copied.
  SDL_free(text);
  return copied;
}

// What he writes right behind the tap that chooses a field may come before the next frame, and is text, too. No keyboard
// opens on the screen for that.
static int awaitText(void*, SDL_Event* event) {
  // A watch runs when the event is queued, before poll() takes it, so text queued right behind it
  // is already let through.
  if (event->type == SDL_MOUSEBUTTONDOWN || event->type == SDL_FINGERDOWN) SDL_EventState(SDL_TEXTINPUT, SDL_ENABLE);
  return 0;
}

Display::Display(Kind kind) {
  try {
    open(kind);
  } catch (...) {
    // No destructor runs when a constructor throws, so what open() has made so far is released
    // here.
    close();
    throw;
  }
}
Display::~Display() { close(); }

void Display::open(Kind kind) {
  if (kind == Shown && !std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) throw Error("there is no display");
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");  // an input method shows by itself what is being composed
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // only the first finger would be a mouse
  // The driver is chosen when video starts, so the hint comes first. With this priority it also
  // wins over the environment.
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, kind == Hidden ? "offscreen" : "x11,wayland", SDL_HINT_OVERRIDE);
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw Error(SDL_GetError());
  // The attributes must be set before the window is made, since SDL picks its pixel format by
  // them.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  const Vec2 size = kind == Shown ? firstWindowSize() : Vec2(1, 1);
  window_ = SDL_CreateWindow("Tessik", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x), int(size.y),
                             SDL_WINDOW_OPENGL | (kind == Shown ? SDL_WINDOW_RESIZABLE : SDL_WINDOW_HIDDEN));
  if (window_) context_ = SDL_GL_CreateContext(window_);
  // This covers a failed window as well, as no context is made without one.
  if (!context_) throw Error(fmt("it needs a graphics driver with OpenGL ES 3 ({0})", SDL_GetError()));
  clipboard().read = readClipboard;
  clipboard().write = [](const std::string& text) { SDL_SetClipboardText(text.c_str()); };
  SDL_AddEventWatch(awaitText, nullptr);
  SDL_GL_SetSwapInterval(0);  // the engine paces the frames
}

// Also called after an open() that stopped halfway, hence the checks. The context goes before the
// window it belongs to.
void Display::close() {
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Display::swap() { SDL_GL_SwapWindow(window_); }
bool Display::minimised() const { return SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED; }

static Vec2 sizeOfWindow(SDL_Window* window) {
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  return Vec2(width, height);
}

Rect Display::picture() const {
  const Vec2 room = sizeOfWindow(window_), size = fitted(engine().options.screen, room);
  // Rounded down to whole pixels: a picture 800 wide in a window of 1001 starts at 100.
  return {{std::floor((room.x - size.x) / 2), std::floor((room.y - size.y) / 2)}, size};
}

Vec2 Display::onScreen(int x, int y) const {
  // The half aims at the middle of the pixel: in a window 600 high, row 0 lies at 599.5. Beside
  // the picture the result is negative or larger than its size.
  return Vec2(x + 0.5f, sizeOfWindow(window_).y - y - 0.5f) - picture().min();
}

// A finger is told as parts of the window's width and height.
Vec2 Display::placeOf(const SDL_TouchFingerEvent& finger) const {
  const Vec2 window = sizeOfWindow(window_);
  // The far border is 1, which would be pixel 800 in a width of 800; the last one is 799.
  const auto pixel = [](float part, float length) { return int(std::clamp(part * length, 0.f, length - 1)); };
  return onScreen(pixel(finger.x, window.x), pixel(finger.y, window.y));
}

// While text input is on, an input method takes all keys for itself, also those of the game.
void Display::followTyping() {
  const bool types = isTyping(), hasTyped = std::exchange(types_, types);
  if (types && !hasTyped) SDL_StartTextInput();
  // SDL is asked rather than hasTyped, because awaitText() also lets text through after a tap that
  // chose no field. That ends here.
  if (!types && SDL_IsTextInputActive()) SDL_StopTextInput();
  if (!types) return;
  const Rect caret = caretOnScreen(), place(picture().min() + caret.min(), caret.size());
  // SDL hears of the caret only when it has moved on the window.
  if (place == std::exchange(caret_, place)) return;
  // SDL wants the distance from the top: in a window 600 high, a caret that reaches up to 100
  // begins at 500.
  const int top = int(sizeOfWindow(window_).y - place.max().y);
  const SDL_Rect fromTop{int(place.x), top, int(place.width), int(place.height)};
  SDL_SetTextInputRect(&fromTop);
}

void Display::poll() {
  followTyping();
  for (SDL_Event event; SDL_PollEvent(&event);) take(event);
  const Vec2 size = picture().size(), wanted = engine().options.screen;
  const Rect safe = engine().options.safeArea;
  // The safe area is given in units of the wanted screen. The picture keeps that shape, so the
  // factor of the width serves for both directions: shown at half the width, everything is halved.
  screen().resize(size, {safe.min() * (size.x / wanted.x), safe.size() * (size.x / wanted.x)});
}

// It shares fingers_ with the fingers of SDL, so it must differ from their ids.
static constexpr int64_t kMouse = -1;  // as a finger

void Display::take(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT: return quit();
    case SDL_MOUSEMOTION:
      mouse_ = onScreen(event.motion.x, event.motion.y);
      return buttons_.contains(0) ? touch(kMouse, TouchPhase::Moved, mouse_) : input().moveMouse(mouse_);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: {
      // The middle button and all further ones count as 2.
      const int button = event.button.button == SDL_BUTTON_LEFT ? 0 : event.button.button == SDL_BUTTON_RIGHT ? 1 : 2;
      mouse_ = onScreen(event.button.x, event.button.y);
      return takeButton(button, event.button.state == SDL_PRESSED, mouse_);
    }
    case SDL_FINGERDOWN: return touch(event.tfinger.fingerId, TouchPhase::Began, placeOf(event.tfinger));
    case SDL_FINGERMOTION: return touch(event.tfinger.fingerId, TouchPhase::Moved, placeOf(event.tfinger));
    case SDL_FINGERUP: return touch(event.tfinger.fingerId, TouchPhase::Ended, placeOf(event.tfinger));
    case SDL_MOUSEWHEEL: return input().turnWheel(mouse_, event.wheel.preciseY);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return takeKey(event.key.keysym, event.key.state == SDL_PRESSED);
    case SDL_TEXTINPUT: return takeText(event.text.text);
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) application().focus(true);
      if (event.window.event != SDL_WINDOWEVENT_FOCUS_LOST) return;
      // The releases reach the input before the application hears that the focus is gone.
      releaseAll();
      application().focus(false);
  }
}

// The left button is a finger, which moves the mouse and presses its first button as well.
void Display::takeButton(int button, bool down, Vec2 place) {
  // A button that is already down, or a release of one that is not held, stops here. So the real
  // release after releaseAll() does nothing more.
  if (!(down ? buttons_.insert(button).second : buttons_.erase(button))) return;
  if (button == 0) return touch(kMouse, down ? TouchPhase::Began : TouchPhase::Ended, place);
  down ? input().pressButton(place, button) : input().releaseButton(place, button);
}

// Each finger has the lowest number that is free. One that was taken away by releaseAll() is passed over.
void Display::touch(int64_t finger, TouchPhase phase, Vec2 place) {
  // With the numbers 0 and 2 in use, a new finger gets 1.
  if (phase == TouchPhase::Began) {
    int number = 0;
    while (fingers_.contains(number)) number++;
    fingers_[number] = finger;
  }
  // The map is ordered by number, so the finger has to be searched. Moves and ends of an unknown
  // one are dropped.
  const auto held = std::ranges::find_if(fingers_, [&](const auto& one) { return one.second == finger; });
  if (held == fingers_.end()) return;
  input().touch(held->first, phase, place);
  // Erased only after the input was told, as the number is read from this entry.
  if (phase == TouchPhase::Ended) fingers_.erase(held);
}

static KeyCode keyOf(int symbol) {
  using enum KeyCode;
  static constexpr std::pair<int, KeyCode> kOthers[] = {{SDLK_BACKSPACE, Backspace},
                                                        {SDLK_TAB, Tab},
                                                        {SDLK_RETURN, Return},
                                                        {SDLK_ESCAPE, Escape},
                                                        {SDLK_SPACE, Space},
                                                        {SDLK_DELETE, Delete},
                                                        {SDLK_KP_0, Keypad0},
                                                        {SDLK_KP_ENTER, KeypadEnter},
                                                        {SDLK_UP, Up},
                                                        {SDLK_DOWN, Down},
                                                        {SDLK_RIGHT, Right},
                                                        {SDLK_LEFT, Left},
                                                        {SDLK_HOME, Home},
                                                        {SDLK_INSERT, kInsertKey},
                                                        {SDLK_PAGEUP, kPageUpKey},
                                                        {SDLK_END, End},
                                                        {SDLK_RSHIFT, RightShift},
                                                        {SDLK_LSHIFT, LeftShift},
                                                        {SDLK_RCTRL, RightControl},
                                                        {SDLK_LCTRL, LeftControl},
                                                        {SDLK_RALT, RightAlt},
                                                        {SDLK_LALT, LeftAlt}};
  // SDL names these keys by their characters, and they are taken over as key codes unchanged.
  if ((symbol >= '0' && symbol <= '9') || (symbol >= 'a' && symbol <= 'z')) return KeyCode(symbol);
  if (symbol >= SDLK_F1 && symbol <= SDLK_F12) return KeyCode(int(F1) + symbol - SDLK_F1);
  // SDL puts the 0 of the keypad behind its 9, so it stands in the table and not in this range.
  if (symbol >= SDLK_KP_1 && symbol <= SDLK_KP_9) return KeyCode(int(Keypad1) + symbol - SDLK_KP_1);
  for (auto [other, code] : kOthers)
    if (other == symbol) return code;
  return None;
}

// A Latin letter or a digit that no key of the layout has lies where it lies on an English keyboard.
static KeyCode keyOf(const SDL_Keysym& key) {
  const KeyCode labelled = keyOf(key.sym);
  const std::string_view english = SDL_GetScancodeName(key.scancode);
  if (labelled != KeyCode::None || english.size() != 1) return labelled;
  const int symbol = std::tolower(english[0]);
  // On a Russian layout the key named Q writes a Cyrillic letter. No key there gives a q, so it
  // counts as Q. If another key gives the letter, that one keeps it and this one counts as none.
  return SDL_GetScancodeFromKey(symbol) == SDL_SCANCODE_UNKNOWN ? keyOf(symbol) : KeyCode::None;
}

void Display::takeKey(const SDL_Keysym& key, bool down) {
  const KeyCode code = keyOf(key);
  if (code == KeyCode::None) return;
  if (down) {
    keys_.insert(code);
    // SDL repeats the press while a key is held, and each repeat is passed on; the release goes
    // through only once.
    input().pressKey(code);
  } else if (keys_.erase(code)) {
    input().releaseKey(code);
  }
}

// With Control a key is a command. For Latin letters SDL sees to that by itself.
void Display::takeText(std::string_view text) {
  if (keys_.contains(KeyCode::LeftControl) || keys_.contains(KeyCode::RightControl)) return;
  for (size_t at = 0; at < text.size();) input().type(nextChar(text, at));
}

// What is taken away from the player lets go beside everything, so that it clicks on nothing.
void Display::releaseAll() {
  constexpr Vec2 kBeside(-1, -1);
  // The set is emptied first, so the real release that may come later finds nothing and is not
  // passed on again.
  for (KeyCode code : std::exchange(keys_, {})) input().releaseKey(code);
  // Both loops run over copies, because takeButton() and touch() erase what they end. Buttons go
  // first: letting go of the left one also ends the finger of the mouse, so only real fingers are
  // left for the second loop.
  for (int button : std::set(buttons_)) takeButton(button, false, kBeside);
  for (auto [number, finger] : std::map(fingers_)) touch(finger, TouchPhase::Ended, kBeside);
}

}  // namespace eng
