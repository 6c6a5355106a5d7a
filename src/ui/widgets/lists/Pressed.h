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
    if (!pressed_) return now_();
    liftedAt_ = eng::lookingTimeD();
    return *std::exchange(pressed_, std::nullopt);
  }

 private:
  // The second of a double tap isn't meant for whoever has moved up after the first.
  void press(eng::PointerEvent& event) {
    const Who who = now_();
    if (who != last_ && !eng::Presses::canHaveRead(pressedAt_, liftedAt_)) {
      event.clickable = false;
      return;
    }
    pressed_ = last_ = who;
    pressedAt_ = eng::lookingTimeD();
  }

  const std::function<Who()> now_;
  std::optional<Who> pressed_;
  Who last_{};
  double pressedAt_ = -1, liftedAt_ = -1;  // by lookingTimeD
};
