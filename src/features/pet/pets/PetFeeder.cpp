/*
 * Connects a pet's numbers, the two material slots and the levelling run. The run calls use() for
 * each portion, which feeds the local pet and redraws the bar, and calls send to pass the pieces
 * on. An answer renews the counts, may switch to the other material and then lets the run go on.
 * All of this works on pet_, so show() must have set a pet before a run can start.
 */
#include "features/pet/pets/PetFeeder.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModulePet {

PetFeeder::PetFeeder(KContainer* view, const std::string& path, std::string_view bar, const Send& send)
    : block_(view, path),
      bar_(block_, bar, 11251),
      button_(block_, "Button_yijiantisheng", [this] { onButton(); }),
      label_(button_.button, "label"),
      run_(view, {.use = [this](int32_t itemId, int64_t pieces) { return use(itemId, pieces); },
                  .send = send,
                  .show = [this](LevellingRun::State state) { showRun(state); }}),
      materials_(block_, "Container_wupin", 2, [this](int32_t slot) { materials_.tap(slot, run_); }) {}

void PetFeeder::show(const Ref<PetBaseData>& pet) {
  if (pet_ != pet) {
    // The run works on pet_ through its callbacks, so it has to stop while pet_ still points to
    // the old pet.
    run_.stop();
    materials_.forget();
  }
  pet_ = pet;
  showRun(run_.state());
  refresh();
}

// While a run goes on, its own count is the true one.
void PetFeeder::refresh() {
  if (!pet_) return;
  if (run_.state() != LevellingRun::State::Running) pet_->UpdateNormalMaterialNum();
  showExp();
  if (run_.state() == LevellingRun::State::Idle) materials_.keepHeld();
}

void PetFeeder::onBack() {
  materials_.onBack();
  refresh();
}

void PetFeeder::showExp() {
  bar_.show(pet_->CurUpgradeExp, pet_->MaxUpgradeExp);
  materials_.show(pet_->NormalMaterialList);
}

void PetFeeder::showRun(LevellingRun::State state) {
  constexpr int32_t kStartText = 11208, kStopText = 11242;
  label_->text(ExtensionUtil::ToLanguage(state == LevellingRun::State::Idle ? kStartText : kStopText));
}

void PetFeeder::onButton() {
  constexpr int32_t kNoMaterialText = 11252;
  // chosen() reads pet_, so the test for a pet must stay in front. The tip appears when the run
  // declines the tap.
  if (pet_ && chosen().itemId != 0 && !run_.tap(chosen())) TessikUtils::FloatTips(kNoMaterialText);
}

void PetFeeder::onAnswer() {
  if (!pet_) return;  // it was the feeding of another view
  refresh();
  // The refresh above may leave the chosen material with none held. Another one is then chosen
  // before the run hears the answer, so it goes on with what the slots now show.
  if (chosen().held < 1) materials_.chooseHeld();
  run_.onAnswer(chosen());
}

LevellingRun::Material PetFeeder::chosen() const {
  auto material = materials_.chosen();
  material.perTick = pet_->piecesAtOnce();
  return material;
}

// What the server will do with them.
LevellingRun::Step PetFeeder::use(int32_t itemId, int64_t pieces) {
  constexpr int32_t kTopLevelTip = 33300;
  // Checked before feeding, so nothing is used up at the top. A maximum of 0 ends here too, since
  // 0 >= 0.
  if (pet_->CurUpgradeExp >= pet_->MaxUpgradeExp) {
    SystemInfoManager::Instance()->Show(kTopLevelTip);
    return LevellingRun::Step::AtTop;
  }
  const bool isFull = pet_->feed(itemId, pieces);
  showExp();
  return isFull ? LevellingRun::Step::LevelUp : LevellingRun::Step::More;
}

}  // namespace ModulePet
