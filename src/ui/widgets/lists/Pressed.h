#pragma once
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
    button.getOrAdd<LongClickComponent>()->onPointerDown.AddListener([this](eng::PointerEvent*) { pressed_ = now_(); });
  }
  // Code may click, too: then it is the one who stands there now.
  Who take() {
    const auto pressed = std::exchange(pressed_, std::nullopt);
    return pressed ? *pressed : now_();
  }

 private:
  const std::function<Who()> now_;
  std::optional<Who> pressed_;
};
