/*
 * Drives the developers' screens through the engine's touch and key input, as a finger and a
 * keyboard would. The helpers step a few frames around their input, so that the screen is up to
 * date before it is searched and has reacted before they return. write() builds on tap(), which
 * brings the field into use first.
 */
#pragma once
#include "engine/gui.h"
#include "engine/Input.h"
#include "engine/ui/gestures.h"
#include "TestEngine.h"

// The developers' tools as one uses them: a control is named by its text, a field by its name.
struct ToolScreen : TestEngine {
  explicit ToolScreen(eng::Options options = {}) : TestEngine(std::move(options)) {}

  bool shows(const std::string& text) {
    step(0.03, 2);
    return std::ranges::any_of(eng::gui::shown(), [&](auto& shown) { return shown.text.find(text) != text.npos; });
  }
  void tap(const std::string& text) {
    step(0.03, 3);
    const auto& all = eng::gui::shown();
    // The whole text must match here, while shows() is content with a part; of several equal ones
    // the first is tapped.
    const auto shown = std::ranges::find(all, text, &eng::gui::Shown::text);
    if (shown == all.end()) {
      std::string seen;
      for (const auto& one : all) seen += " | " + one.text;
      throw Error("nothing shows " + text + "; there is" + seen);
    }
    tapAt(shown->pixels);
  }
  void tapAt(Rect pixels) {
    eng::tapAt(pixels.centre().x, pixels.centre().y);
    step(0.03, 3);
  }
  void write(const std::string& field, const std::string& text) {
    tap(field);
    // Selects all that the field holds, so that the typed text replaces it.
    eng::input().pressKey(eng::KeyCode::LeftControl);
    eng::input().pressKey(eng::KeyCode::A);
    step(0.03, 2);
    eng::input().releaseKey(eng::KeyCode::A);
    eng::input().releaseKey(eng::KeyCode::LeftControl);
    step(0.03);
    eng::type(text);
    step(0.03, 2);
  }
  void press(eng::KeyCode key) {
    eng::input().pressKey(key);
    step(0.03);
    eng::input().releaseKey(key);
    step(0.03, 2);
  }
};
