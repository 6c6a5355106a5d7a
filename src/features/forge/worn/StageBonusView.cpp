/*
 * Shows the bonus step that a total has reached, its attributes and the next step. The views for
 * strengthening and gems only supply a total, a table of steps and four text ids to show(), which
 * writes the texts and then lets Recalculize() place the labels.
 */
#include "features/forge/worn/StageBonusView.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/system/global_params_helper.h"

namespace ModuleForge {

using GameData::global_params_helper;

DESCRIBE(StageBonusView, StrenthenAttrInfoView, GemEffectView)

void StageBonusView::OnCreate() {
  // Has to run before the first layout: with places_ still zero the distance would be zero and the
  // labels would lie on each other.
  for (size_t i = 0; i < kAttributes; i++) places_[i] = attributes_[i].node().makeRect().at().x;
}

void StageBonusView::show(int32_t total, const ById<int32_t>& effectsByTotal, Texts texts) {
  const BonusSteps steps = BonusSteps::at(total, effectsByTotal);
  // Below the first step nothing is reached; a default Step then supplies the total and the
  // effect.
  const BonusSteps::Step reached = steps.reached.value_or(BonusSteps::Step());
  reached_->text(ExtensionUtil::ToLanguage(texts.reached, reached.total));
  total_->text(ExtensionUtil::ToLanguage(texts.total, total));
  next_->text(steps.next ? ExtensionUtil::ToLanguage(texts.next, steps.next->total)
                         : ExtensionUtil::ToLanguage(texts.noNext));
  const auto lines = GameData::attri_effect_helper::GetAttributeDescList(reached.effectId, "{0} +{1}");
  // Labels without a line are emptied, and lines beyond the third are dropped. The same limit
  // keeps the count within the four entries of kFirstOf.
  for (size_t i = 0; i < kAttributes; i++) attributes_[i]->text(i < lines->size() ? (*lines)[i] : "");
  Recalculize(int32_t(std::min(lines->size(), kAttributes)));
}

// The further ones follow the first at the distance that the template gives.
void StageBonusView::Recalculize(int32_t num) {
  SCRIPTED(Recalculize, num);
  // Indexed by the number of lines. If the template's labels were 200 apart, two lines would stand
  // at -146 and 54, and the third label would return to its own place.
  constexpr float kFirstOf[] = {0, -46, -146, -274.5f};
  const float first = itemAt(kFirstOf, num);
  const float distance = std::abs(places_[1] - places_[0]);
  for (int32_t i = 0; i < std::ssize(places_); i++) {
    eng::Rectangle& label = attributes_[i].node().makeRect();
    label.at({i < num ? first + float(i) * distance : places_[i], label.at().y});
  }
}

void StrenthenAttrInfoView::SetLevel(int32_t level) {
  SCRIPTED(SetLevel, level);
  show(level, *global_params_helper::StrengthenBonusDict(),
       {.reached = 17101, .total = 17102, .next = 17104, .noNext = 17114});
}

void StrenthenAttrInfoView::AddEventListener() { SCRIPTED(AddEventListener); }
void StrenthenAttrInfoView::RemoveEventListener() { SCRIPTED(RemoveEventListener); }

void GemEffectView::Refresh() {
  SCRIPTED(Refresh);
  show(CountGemLevel(), *global_params_helper::GetTotalGemDict(),
       {.reached = 10029, .total = 10030, .next = 10031, .noNext = 10039});
}

int32_t GemEffectView::CountGemLevel() const {
  SCRIPTED(CountGemLevel);
  return levelOfWornGems();
}

}  // namespace ModuleForge
