/*
 * Turns the player's total of gem levels, star levels or strengthening into a tip about the bonus
 * step reached and the one after it. Each button goes through show, which makes an empty wrapper,
 * has the matching Generate method fill it by way of describe, and triggers BagEvents::ShowAttri
 * only if a step was reached. BagAttriTips copies such a wrapper into its labels. Totals are taken
 * anew for each click, so a tip that is already open does not follow later changes.
 */
#include "items/bag/bonusViews.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/BagEvents.h"
#include "features/forge/forgeRules.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBag {

using GameData::attri_effect_helper;
using GameData::global_params_helper;

DESCRIBE(BagAttriTipsWrapper, BagEquipFunctionView, BagAttriTips)

// ---- the buttons

void BagEquipFunctionView::OnCreate() {
  // The star button is hidden and the strengthening button takes over its position, so no gap is
  // left between the buttons.
  stars_.show(false);
  strengthening_.node().localPos(stars_.node().localPos());
}

void BagEquipFunctionView::show(bool (BagEquipFunctionView::*generate)(const Tip&)) {
  // A new wrapper for each click, so no lines of an earlier tip can remain in it. When the method
  // returns false, the wrapper is dropped and no event is sent.
  const auto tip = make<BagAttriTipsWrapper>();
  if ((this->*generate)(tip)) EventDispatcher::TriggerEvent(BagEvents::ShowAttri, tip);
}

void BagEquipFunctionView::OnShowGemAttri() {
  SCRIPTED(OnShowGemAttri);
  show(&BagEquipFunctionView::GenerateGemAttributeInfo);
}

void BagEquipFunctionView::OnShowStarAttri() {
  SCRIPTED(OnShowStarAttri);
  show(&BagEquipFunctionView::GenerateEquipStarAttributeInfo);
}

void BagEquipFunctionView::OnShowStrenthenAttri() {
  SCRIPTED(OnShowStrenthenAttri);
  show(&BagEquipFunctionView::GenerateStrengthenAttributeInfo);
}

bool BagEquipFunctionView::GenerateGemAttributeInfo(const Tip& wrapper) {
  SCRIPTED(GenerateGemAttributeInfo, wrapper);
  return describe(wrapper, CountGemLevel(), global_params_helper::GetTotalGemDict(),
                  {.title = 3026, .step = 10029, .total = 10030, .lastStep = 10039});
}

bool BagEquipFunctionView::GenerateEquipStarAttributeInfo(const Tip& wrapper) {
  SCRIPTED(GenerateEquipStarAttributeInfo, wrapper);
  return describe(wrapper, CountStarLevel(), global_params_helper::GetTotalEquipStarDic(),
                  {.title = 3027, .step = 1084, .total = 1085, .lastStep = 10039});
}

bool BagEquipFunctionView::GenerateStrengthenAttributeInfo(const Tip& wrapper) {
  SCRIPTED(GenerateStrengthenAttributeInfo, wrapper);
  // The player already carries this total, so nothing is summed over the worn pieces as it is for
  // stars.
  const bool hasStep = describe(wrapper, int32_t(PlayerAvatar::Player()->strength_total_level),
                                global_params_helper::StrengthenBonusDict(),
                                {.title = 3028, .step = 17101, .total = 17102, .lastStep = 17114});
  // Only strengthening logs a total that reaches no step; gems and stars just return false.
  if (!hasStep) LoggerHelper::Error(">>>>>>>>>>>>>>>  strengthen level <= 0");
  return hasStep;
}

bool BagEquipFunctionView::describe(const Tip& tip, int32_t total, const Ref<ById<int32_t>>& effectsByStep,
                                    Texts texts) {
  // With a total of 14, a reached step at 10 and the next at 20, levelText is made with 10,
  // curLevelText with 14 and nextLevelText with 20.
  const BonusSteps steps = BonusSteps::at(total, *effectsByStep);
  // Returns before anything is written, so the wrapper is still empty when the answer is false.
  if (!steps.reached) return false;
  tip->title = ExtensionUtil::ToLanguage(texts.title);
  tip->levelText = ExtensionUtil::ToLanguage(texts.step, steps.reached->total);
  tip->curLevelText = ExtensionUtil::ToLanguage(texts.total, total);
  // On the last step there is no further total to name, so a text without a number stands in.
  // nextAttriList then stays empty, and the tip blanks its lines.
  tip->nextLevelText = steps.next ? ExtensionUtil::ToLanguage(texts.step, steps.next->total)
                                  : ExtensionUtil::ToLanguage(texts.lastStep);
  GenerateCurrentAttributeDesc(steps.reached->effectId, tip);
  if (steps.next) GenerateNextAttributeDesc(steps.next->effectId, tip);
  return true;
}

void BagEquipFunctionView::GenerateCurrentAttributeDesc(int32_t effectId, const Tip& wrapper) {
  SCRIPTED(GenerateCurrentAttributeDesc, effectId, wrapper);
  wrapper->curAttriList = attri_effect_helper::GetAttributeDescList(effectId, "{0} +{1}")->items;
}

void BagEquipFunctionView::GenerateNextAttributeDesc(int32_t effectId, const Tip& wrapper) {
  SCRIPTED(GenerateNextAttributeDesc, effectId, wrapper);
  wrapper->nextAttriList = attri_effect_helper::GetAttributeDescList(effectId, "{0} +{1}")->items;
}

int32_t BagEquipFunctionView::CountGemLevel() const {
  SCRIPTED(CountGemLevel);
  return levelOfWornGems();
}

int32_t BagEquipFunctionView::CountStarLevel() const {
  SCRIPTED(CountStarLevel);
  // Stays 0 when nothing is worn. Pieces with 3, 5 and 0 stars give 8.
  int32_t sum = 0;
  for (const auto& piece : wornEquipment()) sum += piece->StarLevel();
  return sum;
}

// ---- the tip

void BagAttriTips::Show(const Ref<BagAttriTipsWrapper>& wrapper) {
  SCRIPTED(Show, wrapper);
  constexpr int32_t kNoBonusText = 10038;
  title_->text(wrapper->title);
  step_->text(wrapper->levelText);
  total_->text(wrapper->curLevelText);
  nextStep_->text(wrapper->nextLevelText);
  // The current block gets one line of text when the effect lists no attributes. The next block
  // has no such line and is simply left blank.
  showLines("Container_dangqian", wrapper->curAttriList.empty() ? std::vector{ExtensionUtil::ToLanguage(kNoBonusText)}
                                                                : wrapper->curAttriList);
  showLines("Container_xiaji", wrapper->nextAttriList);
}

void BagAttriTips::showLines(const std::string& block, const std::vector<std::string>& lines) {
  constexpr size_t kLines = 3;
  // The labels are numbered from 1, hence i + 1. Labels without a line are emptied, since they may
  // still hold the text of the tip shown before; lines after the third are not shown.
  for (size_t i = 0; i < kLines; i++)
    Handle(GetChildComponent<eng::Text>(fmt("{0}/Label_txtshuxing{1}", block, i + 1)))
        ->text(i < lines.size() ? lines[i] : "");
}

void BagAttriTips::OnCloseTips() {
  SCRIPTED(OnCloseTips);
  // Only hides the tip. The labels keep their text until the next Show overwrites it.
  Visible(false);
}

}  // namespace ModuleBag
