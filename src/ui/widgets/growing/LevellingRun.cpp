/*
 * Spends a material on a timer and sends the sum once a level is reached, the stock is used up or
 * the round is broken off. tick() adds to used_, flush() ends the timer and sends, and onAnswer()
 * starts the next round when no request is left open. state_ tells whether a round runs, waits for
 * its answer or neither.
 */
#include "ui/widgets/growing/LevellingRun.h"

#include "core/time/TimerHeap.h"
#include "engine/time.h"

LevellingRun::~LevellingRun() {
  if (timer_ != 0) FrameTimerHeap::DelTimer(timer_);
}

bool LevellingRun::tap(const Material& material) {
  if (state_ != State::Idle) {
    stop();
    return true;
  }
  constexpr double kPatience = 5;
  if (eng::realTimeD() - sentAt_ > kPatience) unanswered_ = 0;  // the answer is lost
  if (unanswered_ == 0 || material.held < 1) return start(material);
  enter(State::Waiting);  // before the answer, the view doesn't know how far the last run has come
  return true;
}

bool LevellingRun::start(const Material& material) {
  if (material.itemId == 0 || material.held < 1) {
    enter(State::Idle);
    return false;
  }
  constexpr uint32_t kFirstMs = 10, kEveryMs = 50;
  material_ = material;
  material_.perTick = std::max<int64_t>(material.perTick, 1);
  used_ = 0;
  FrameTimerHeap::DelTimer(timer_);
  timer_ = FrameTimerHeap::AddTimer(kFirstMs, kEveryMs, [this] { tick(); });
  endWithView();
  enter(State::Running);
  return true;
}

void LevellingRun::endWithView() {
  // The flag keeps one listener at a time, however many rounds start; hiding the view clears it,
  // so the next start registers anew.
  if (std::exchange(endsWithView_, true)) return;
  view_->whenHidden([this] {
    endsWithView_ = false;
    stop();
    unanswered_ = 0;  // the view won't hear of it
  });
}

void LevellingRun::tick() {
  // With 25 held and 10 per tick, the ticks use 10, 10 and 5; the one after finds 0 left and
  // flushes.
  const int64_t pieces = std::min(material_.perTick, material_.held - used_);
  if (pieces < 1) return flush();
  const Step step = owner_.use(material_.itemId, pieces);
  if (step != Step::AtTop) used_ += pieces;
  if (step != Step::More) flush();
}

void LevellingRun::flush() {
  FrameTimerHeap::DelTimer(std::exchange(timer_, 0));
  const int64_t used = std::exchange(used_, 0);
  // Waiting is entered before sending, so an answer that came during the send would already find
  // the state that onAnswer looks for.
  enter(used > 0 ? State::Waiting : State::Idle);
  if (used > 0) send(material_.itemId, used);
}

void LevellingRun::send(int32_t itemId, int64_t pieces) {
  unanswered_++;
  sentAt_ = eng::realTimeD();
  owner_.send.callIfAlive(itemId, pieces);
}

void LevellingRun::feedOne(int32_t itemId) {
  stop();
  endWithView();
  send(itemId, 1);
}

void LevellingRun::stop() {
  if (state_ == State::Running) flush();
  // flush() may have left the state at Waiting; Idle makes the coming answer only count down,
  // without a new round.
  enter(State::Idle);
}

void LevellingRun::changeMaterial() {
  if (state_ == State::Running) flush();
}

void LevellingRun::onNews() {
  if (used_ > 0) flush();
}

void LevellingRun::onAnswer(const Material& material) {
  if (unanswered_ > 0) unanswered_--;
  if (state_ == State::Waiting && unanswered_ == 0) start(material);
}

void LevellingRun::onRefused() {
  // Unlike flush(), this drops what was used without sending it.
  FrameTimerHeap::DelTimer(std::exchange(timer_, 0));
  used_ = 0;
  unanswered_ = 0;
  enter(State::Idle);
}

void LevellingRun::enter(State state) {
  if (std::exchange(state_, state) != state) owner_.show.callIfAlive(state);
}
