/*
 * Feeds made-up SDL events to a hidden display and compares the touches, clicks and errors that
 * come out. Window puts fingers, mouse buttons and loss of focus into SDL's queue; nothing reaches
 * the game until fingers() polls the display and steps the engine. Several events queued before
 * one such call therefore fall into the same frame.
 */
#include "engine/window/Display.h"

#include "engine/Rectangle.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Image.h"
#include "engine/window/Program.h"
#include "engine/window/sdl.h"
#include "TestEngine.h"

namespace {

// An unseen window of 720 x 1440, which the tests tell what the system would.
struct Window : TestEngine {
  eng::Display display{eng::Display::Hidden};
  Window() { SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 720, 1440); }

  static void finger(uint32_t what, int64_t id, float x, float y) {
    SDL_Event event{};
    // SDL tells fingers in parts of the window, from 0 to 1, but mouse clicks in pixels, so only
    // the fingers are divided.
    event.tfinger = {.type = what, .fingerId = id, .x = x / 720, .y = y / 1440};
    SDL_PushEvent(&event);
  }
  static void pressMouse(uint8_t button, int x, int y) {
    SDL_Event event{};
    event.button = {.type = SDL_MOUSEBUTTONDOWN, .button = button, .state = SDL_PRESSED, .x = x, .y = y};
    SDL_PushEvent(&event);
  }
  static void loseFocus() {
    SDL_Event event{};
    event.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST};
    SDL_PushEvent(&event);
  }
  // The fingers as the game sees them.
  std::string fingers() {
    display.poll();
    step();
    std::string all;
    for (const eng::Touch& touch : eng::input().touches())
      all += fmt("{0}:{1}({2},{3}) ", touch.finger, "BMSE"[int(touch.phase)], int(touch.position.x),
                 int(touch.position.y));
    return all;
  }
};

}  // namespace

TEST(Display, NumbersTheFingersAndTheMouseInTheirOrder) {
  Window e;
  e.finger(SDL_FINGERDOWN, 71, 100, 200);
  e.finger(SDL_FINGERDOWN, 72, 300, 400);
  // Heights are turned round to count from the bottom: 200 from the top becomes 1439 - 200 = 1239.
  EXPECT_EQ(e.fingers(), "0:B(100,1239) 1:B(300,1039) ");
  e.finger(SDL_FINGERUP, 71, 100, 200);
  e.finger(SDL_FINGERMOTION, 72, 310, 400);
  EXPECT_EQ(e.fingers(), "0:E(100,1239) 1:M(310,1039) ");
  e.pressMouse(SDL_BUTTON_LEFT, 5, 5);
  // Finger 71 has ended, so its number 0 is free for the mouse, which still comes last in the
  // list. Finger 72 keeps its 1 and, without a new event, rests.
  EXPECT_EQ(e.fingers(), "1:S(310,1039) 0:B(5,1434) ");
}

TEST(Display, WhatItTakesAwayWithTheFocusClicksOnNothing) {
  Window e;
  const auto root = eng::create("root");
  root->add<eng::Canvas>();
  root->add<eng::HitTester>();
  eng::create("EventSystem")->add<eng::EventSystem>();
  const auto buy = eng::create("buy", root);
  buy->add<eng::Image>();
  // The button fills the window, so a release anywhere inside would click it; only the place -1,-1
  // lies outside.
  buy->makeRect().hang({}, {720, 1440});
  int bought = 0;
  buy->add<eng::Button>()->clicked.add([&] { bought++; });

  e.pressMouse(SDL_BUTTON_LEFT, 100, 100);
  e.finger(SDL_FINGERDOWN, 71, 300, 400);
  e.fingers();
  e.loseFocus();
  EXPECT_EQ(e.fingers(), "0:E(-1,-1) 1:E(-1,-1) ");
  e.finger(SDL_FINGERMOTION, 71, 310, 400);
  e.finger(SDL_FINGERUP, 71, 310, 400);
  // Finger 71 was ended with the focus, so its late events count for nothing until a new press.
  EXPECT_EQ(e.fingers(), "");
  EXPECT_EQ(bought, 0);
  e.finger(SDL_FINGERDOWN, 73, 300, 400);
  e.finger(SDL_FINGERUP, 73, 300, 400);
  e.fingers();
  // Press and release came in one poll and still make a full click.
  EXPECT_EQ(bought, 1);
}

TEST(Display, TellsWhyTwoShadersDontFitTogether) {
  Window e;
  try {
    // Each shader is valid alone; only linking finds that glow has two types, and the message must
    // name it.
    eng::Program("out vec2 glow; void main() { glow = vec2(0); }",
                 "in vec4 glow; out vec4 c; void main() { c = glow; }");
    FAIL();
  } catch (const Error& error) {
    EXPECT_TRUE(contains(error.message(), "glow")) << error.message();
  }
}
