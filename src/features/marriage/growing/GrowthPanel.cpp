/*
 * Feeds one thing with one material, whatever the derived panel shows. A tap goes through feed()
 * to run_, which calls back use() for each step, sendUsed() to tell the server and showRun() for
 * the caption. use() counts ahead of the server through the derived countOn(), after keeping the
 * numbers from before in beforeRun_. onFed() drops that copy once the server has counted, while
 * onRefused() writes it back.
 */
#include "features/marriage/growing/GrowthPanel.h"

#include "common/TessikUtils.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleMarry {

DESCRIBE(GrowthPanel)

GrowthPanel::GrowthPanel(std::string_view bodyPath, std::string_view feedingPath)
    : body_(this, bodyPath),
      feeding_(body_, feedingPath),
      run_(this, {.use = bind(this, &GrowthPanel::use),
                  .send = bind(this, &GrowthPanel::sendUsed),
                  .show = bind(this, &GrowthPanel::showRun)}) {}

void GrowthPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::FEEDING_REFUSED, &GrowthPanel::onRefused);
  keepCurrent(this, {kHisThings, "fere_heart_lock_level"}, &GrowthPanel::onThings);
  beforeRun_ = {};  // the answer to a run of the last visit may have come to a closed panel
  // Has to come after the reset above, since the derived panel fills itself here and starts from a
  // state without a pending run.
  SetData(data);
  BasePanel::OnShow(data);
}

void GrowthPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  // The run must not go on counting for a closed panel. beforeRun_ is left alone here; OnShow
  // clears it on the next visit.
  run_.stop();
  BasePanel::DisableCanvas();
}

void showItem(int32_t itemId, int64_t count) {
  ToolTipsManager::Instance()->ShowItemTip(ItemInfoCreator::CreateItemInfo(itemId, count));
}

// ---- The material and the experience

void GrowthPanel::showGrowth(bool isFed) const {
  // No experience needed means the top is reached, so the dot stays off even with 5 pieces held.
  // Without a material id the icon is hidden and gets no data.
  const Growth now = growth();
  const bool isAtTop = now.expNeeded < 1;
  _upgradItem.show(now.materialId != 0);
  if (now.materialId != 0) _upgradItem->SetDataWithClickPassBack(now.materialId, toText(now.held), now.materialId);
  exp_.show(now.exp, now.expNeeded);
  _autoUpgradeBtn.dot.show(isFed && !isAtTop && now.held > 0);
}

void GrowthPanel::showMaterial() const { showItem(growth().materialId, growth().held); }

// ---- The run

LevellingRun::Material GrowthPanel::material() const {
  const Growth now = growth();
  return {.itemId = now.materialId, .held = now.held};
}

void GrowthPanel::feed() {
  constexpr int32_t kNothingToFeedText = 11252;
  if (!run_.tap(material())) TessikUtils::FloatTips(kNothingToFeedText);
}

// A level is passed when there is more experience than it needs.
LevellingRun::Step GrowthPanel::use(int32_t, int64_t pieces) {
  constexpr int32_t kTopLevelTip = 33300;
  const Growth now = growth();
  // Ends the run before anything is counted or remembered, so there is nothing to take back for
  // this step.
  if (now.expNeeded < 1 || now.exp > now.expNeeded) {
    SystemInfoManager::Instance()->Show(kTopLevelTip);
    return LevellingRun::Step::AtTop;
  }
  // Only the first step stores the numbers. Later steps find them there, so a refusal returns to
  // the start of the run and not just one step back.
  if (!beforeRun_) beforeRun_ = now;
  const int32_t exp = now.exp + int32_t(pieces) * now.expOfOne;
  const bool isPassed = exp > now.expNeeded;
  // The surplus is carried over. With 90 of 100 experience, two pieces of 15 make 120: the level
  // is passed and 20 remain. Exactly 100 doesn't pass it yet and is kept as 100.
  countOn(isPassed ? exp - now.expNeeded : exp, now.held - pieces);
  showGrowth();
  return isPassed ? LevellingRun::Step::LevelUp : LevellingRun::Step::More;
}

void GrowthPanel::showRun(LevellingRun::State state) {
  constexpr int32_t kStartText = 40608, kStopText = 40609;
  buttonLabel_->text(ExtensionUtil::ToLanguage(state == LevellingRun::State::Idle ? kStartText : kStopText));
}

void GrowthPanel::onFed() {
  // The caller has to renew its numbers first, because material() reads them through growth() for
  // the run's next decision.
  beforeRun_ = {};
  run_.onAnswer(material());
}

void GrowthPanel::onNews() { run_.onNews(); }

void GrowthPanel::letGoOf() {
  _autoUpgradeBtn.button->endRest();
  run_.stop();
  // The copy belongs to the former one. If it stayed, a later refusal would write those numbers
  // into the new one through countOn().
  beforeRun_ = {};
}

void GrowthPanel::onRefused() {
  run_.onRefused();
  // Without a copy no step was counted since the last answer, so the shown numbers stand.
  if (!beforeRun_) return;
  countOn(beforeRun_->exp, beforeRun_->held);
  beforeRun_ = {};
  showGrowth();
}

// While a run goes on, its own count is the true one.
void GrowthPanel::onThings() {
  if (run_.state() != LevellingRun::State::Running) countThings();
}

}  // namespace ModuleMarry
