/*
 * Scales the developers' tools to the screen of a phone and silences the game's input while a tool
 * needs the taps. The first screen size and the resting event systems live in two shared
 * singletons.
 */
#include "developer/menu/screenScale.h"

#include "engine/assets/pictures.h"
#include "engine/gui.h"
#include "engine/Screen.h"
#include "engine/system/application.h"
#include "engine/ui/EventSystem.h"

DESCRIBE(ScreenUtil, GUIUtil)

namespace {
// Sizes are relative to this first screen, even after resize(). A phone of 300 dpi gets the factor
// 2.
struct FirstScreen {
  const Vec2 size = eng::screen().size();
  const float factor = eng::isPhone() ? ScreenUtil::density() / 150 : 1;
};

// The start of the client has an event system, and the interface another one; the last that came is the one that works.
struct GameInput {
  std::vector<Handle<eng::EventSystem>> resting;
};
}  // namespace

float ScreenUtil::density() { return std::max(1.f, parseOrZero<float>(eng::deviceFact("dpi", "150"))); }

float ScreenUtil::DPIFactor() { return eng::single<FirstScreen>().factor; }
int32_t ScreenUtil::DefaultWidth() { return trunc32(eng::single<FirstScreen>().size.x); }
int32_t ScreenUtil::DefaultHeight() { return trunc32(eng::single<FirstScreen>().size.y); }

bool ScreenUtil::resize(Vec2 size) {
  // NaN fails both comparisons and is refused as well.
  const auto fits = [](float side) { return side >= 1 && side <= eng::kMaxPictureSide; };
  if (!fits(size.x) || !fits(size.y)) return false;
  eng::screen().resize(size);
  return true;
}

void GUIUtil::ScaleOnMobile() {
  // With factor 2 and a width reduced from 1080 to 540 the scale is 1, so the tools keep their
  // share of the screen.
  if (eng::isPhone())
    eng::gui::scale(ScreenUtil::DPIFactor() * eng::screen().size().x / float(ScreenUtil::DefaultWidth()));
}
void GUIUtil::ResetScaleOnMobile() { eng::gui::scale(1); }

void letGameTakeTaps(bool on) {
  auto& resting = eng::single<GameInput>().resting;
  if (on) {
    for (const auto& system : std::exchange(resting, {}))
      if (system) system->enabled(true);
  } else {
    // Switching one off lets the next become current, until none is left. Each goes to the front,
    // so the one that was current first is enabled last.
    while (eng::EventSystem* system = eng::EventSystem::current()) {
      resting.insert(resting.begin(), system);
      system->enabled(false);
    }
  }
}
