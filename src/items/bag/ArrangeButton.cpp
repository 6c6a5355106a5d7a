/*
 * Blocks the arrange button for a while after each use and shows the seconds left. The start times
 * live in BagManager, one for the depot and one for the other bags, so a button opened later joins
 * a running cooldown. A timer calls StartCountDown until the time is up.
 */
#include "items/bag/ArrangeButton.h"

#include "engine/time.h"
#include "events/BagEvents.h"
#include "items/BagManager.h"
#include "kernel/Method.h"

namespace ModuleBag {

DESCRIBE(ArrangeButton, DepotArrangeButton)

void ArrangeButton::OnCreate() {
  seconds_->hit = false;
  ExitArrangeCd();
}

void ArrangeButton::OnEnable() {
  listen(BagEvents::BagArrangeEnterCd, &ArrangeButton::CheckInCd);
  CheckInCd();
}

void ArrangeButton::OnArrangeButtonClick() {
  SCRIPTED(OnArrangeButtonClick);
  const auto bags = BagManager::Instance();
  // The depot's time is a plain field that raises no event, so EnterArrangeCd is called below for
  // both cases.
  if (bagType_ == BagType::DepotBag)
    bags->LastDepotArrangeTime = eng::realTime();
  else
    bags->LastArrangeTime(eng::realTime());
  EnterArrangeCd();
  bags->RequestArrangeBag(bagType_);
}

// Arranged at 100 with a cooldown of 10, at 103 this gives 7. kNever makes it far below zero, so
// an unused button is ready.
float ArrangeButton::secondsLeft() const {
  const auto bags = BagManager::Instance();
  return (bagType_ == BagType::DepotBag ? bags->LastDepotArrangeTime : bags->LastArrangeTime()) + ARRAGE_CD -
         eng::realTime();
}

void ArrangeButton::CheckInCd() {
  SCRIPTED(CheckInCd);
  if (secondsLeft() > 0) EnterArrangeCd();
}

void ArrangeButton::EnterArrangeCd() {
  SCRIPTED(EnterArrangeCd);
  button_->interactable(false);
  shade_.show(true);
  startTimer(100, 100, &ArrangeButton::StartCountDown);
  // Shows the number at once instead of after the first tick.
  StartCountDown();
}

void ArrangeButton::StartCountDown() {
  SCRIPTED(StartCountDown);
  const float left = secondsLeft();
  if (left <= 0) return ExitArrangeCd();
  seconds_->text(fmt("{0:f0}s", left));
}

void ArrangeButton::ExitArrangeCd() {
  SCRIPTED(ExitArrangeCd);
  stopTimer(&ArrangeButton::StartCountDown);
  button_->interactable(true);
  shade_.show(false);
  seconds_->text("");
}

}  // namespace ModuleBag
