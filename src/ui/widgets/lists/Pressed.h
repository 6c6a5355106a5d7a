#pragma once
#include "engine/time.h"
#include "engine/ui/Presses.h"
#include "ui/widgets/input/pointerRelays.h"

// Whom a tap on a row is about. Rows move up when another one goes, also while a finger lies on them: the tap is about
// the one that was pressed.
//   void OnCreate() override { pressed_.watch(agree_.node()); }
//   void OnAgree() { LetIn(pressed_.take()); }
//   Pressed<uint64_t> pressed_{[this] { return record()->dbid; }};  who stands there now
template<class Who> class Pressed {
 public:
  explicit Pressed(std::function<Who()> now) : now_(std::move(now)) {}
  Pressed(const Pressed&) = delete;
  void watch(eng::Node& button) {
    button.getOrAdd<LongClickComponent>()->onPointerDown.AddListener(
        [this](eng::PointerEvent* event) { press(*event); });
  }
  // Code may click, too: then it is the one who stands there now.
  Who take() {
    const auto pressed = std::exchange(pressed_, std::nullopt);
    return pressed ? *pressed : now_();
  }

 private:
  // The second of a double tap isn't meant for whoever has moved up after the first.
  void press(eng::PointerEvent& event) {
    const Who who = now_();
    const double time = eng::lookingTimeD();
    if (who != last_ && time < lastAt_ + eng::Presses::kToRead) {
      event.clickable = false;
      return;
    }
    pressed_ = last_ = who;
    lastAt_ = time;
  }

  const std::function<Who()> now_;
  std::optional<Who> pressed_;
  Who last_{};
  double lastAt_ = -1;  // by lookingTimeD
};
