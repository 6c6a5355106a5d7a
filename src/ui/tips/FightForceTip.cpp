/*
 * Counts a gain of fight force up on screen in picture digits and closes the panel when the count
 * is done. SetData starts a run for a positive gain, a timer calls ChangeFightForce until shown_
 * reaches end_, and a last timer calls finish. Closing puts both back to 0, so the next opening
 * counts from 0 again.
 */
#include "ui/tips/FightForceTip.h"

#include "engine/random.h"
#include "engine/ui/Image.h"
#include "kernel/Method.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/pointerRelays.h"

namespace ModuleCommonUI {

DESCRIBE(FightForceTip)

void FightForceTip::OnCreate() {
  node().add<RaycastComponent>();
  const auto digits = make<List<Ref<ImageNumberData>>>();
  for (int32_t i = 0; i < 10; i++) {
    const Ref<eng::Image> image = GetChildComponent<eng::Image>(fmt("Container_muban/Image_zhandouli{0}", i));
    const auto digit = make<ImageNumberData>();
    digit->position = image->node().localPos();
    digit->size = image->node().rect()->size();
    digit->sprite = image->sprite();
    digits->items.push_back(digit);
    if (node().grown) eng::findOrGrow<eng::Image>(number_.node(), fmt("Container_shuzi{0}/Image_zhandouli", i));
  }

  // Hidden only now that position, size and sprite of the ten templates have been copied; the
  // index in the list is the digit.
  GetChild("Container_muban")->active(false);
  number_->Init("Container_shuzi", "Image_zhandouli", digits);
}

void FightForceTip::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  AddEventListener();
  CommonPanel::OnShow(data);
  glow_->Play(true, true);
}

void FightForceTip::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  addNum = data.to<int32_t>();
  if (addNum > 0) ShowFightForce();
  BasePanel::SetData(data);
}

void FightForceTip::OnClose() {
  SCRIPTED(OnClose);
  RemoveEventListener();
  isShowing = false;
  shown_ = end_ = 0;
  glow_->Stop();
  BasePanel::OnClose();
}

void FightForceTip::ShowFightForce() {
  SCRIPTED(ShowFightForce);
  // A gain that comes while the panel waits to close cancels the closing, and the count goes on
  // from the old total.
  stopTimer(&FightForceTip::finish);
  number_->RefreshLong(shown_);
  isShowing = true;
  shown_ = end_;
  end_ += addNum;
  step_ = addNum < 20 ? 1 : roundEven(float(addNum) * 0.05f);
  startTimer(100, 50, &FightForceTip::ChangeFightForce);
}

void FightForceTip::ChangeFightForce() {
  SCRIPTED(ChangeFightForce);
  // With a gain of 10 the step is 1 and the ticks show 1, 2, 3 and then 10, as the 7 left are no
  // more than step_ + 6.
  if (end_ - shown_ <= step_ + 6) {
    shown_ = end_;
    stopTimer(&FightForceTip::ChangeFightForce);
    startTimer(800, 0, &FightForceTip::finish);
  } else {
    if (step_ >= 4) step_ += eng::range(0, 2);
    shown_ += step_;
  }

  number_->RefreshLong(shown_);
}

void FightForceTip::finish() { ClosePanel(); }

// The scripts may supply these two.
void FightForceTip::AddEventListener() { SCRIPTED(AddEventListener); }
void FightForceTip::RemoveEventListener() { SCRIPTED(RemoveEventListener); }

}  // namespace ModuleCommonUI
