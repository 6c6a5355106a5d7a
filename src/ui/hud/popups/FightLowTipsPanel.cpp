/*
 * Fills a dialog with a sentence that fits the kind of advice and with up to three recommended
 * activities. SetData stores the advice first, and the text and the rows are then drawn from it. A
 * click on a row's button follows that row's recommendation and closes the whole dialog by its
 * panel name. The refresh methods read the stored advice or table row without a check, so they
 * must not run before SetData has supplied one.
 */
#include "ui/hud/popups/FightLowTipsPanel.h"

#include "core/ExtensionUtil.h"
#include "features/functions/function_recommend_helper.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace ModuleMainUI {

DESCRIBE(FightLowTaskView, FightLowTipsPanel)

void FightLowTaskView::OnCreate() {
  finger_->Stop();
  finger_->Position({325, -40, 0});
}

void FightLowTaskView::SetData(const Ref<GameData::function_recommend>& data) {
  SCRIPTED(SetData, data);
  row_ = data;
  RefreshContent();
}

void FightLowTaskView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kBestAdvice = 1, kGivesText = 33016;
  icon_->SetIcon(row_->icon());
  description_->text(ExtensionUtil::ToLanguage(row_->desc()));
  yield_->text(ExtensionUtil::ToLanguage(kGivesText, ExtensionUtil::ToLanguage(row_->output_desc())));
  stars_->SetData(row_->recommend_star(), true);
  // The three rows are filled again with each new advice, so the finger has to be stopped for any
  // id but 1. Otherwise it would go on playing from an earlier fill.
  if (row_->id() == kBestAdvice) return finger_->Play(true, true);
  finger_->Stop();
}

void FightLowTaskView::OnClickFollowBtn() {
  SCRIPTED(OnClickFollowBtn);
  GameData::function_recommend_helper::Follow(row_);
  ExtensionUtil::Close(PanelName::FightLowTips);
}

void FightLowTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  advice_ = cast<FunctionRecommendData>(data.object());
  // Without usable advice neither the refresh nor the base class's SetData runs.
  if (!advice_) return;
  RefresnContent();
  BasePanel::SetData(data);
}

void FightLowTipsPanel::RefresnContent() {
  SCRIPTED(RefresnContent);
  RefreshTips();
  RefreshRecommendList();
}

void FightLowTipsPanel::RefreshTips() {
  SCRIPTED(RefreshTips);
  constexpr int32_t kLevelTooLowText = 33020, kForceTooLowText = 33014;
  if (advice_->type == FunctionRecommendType::LevelLowType)
    explanation_->text(ExtensionUtil::ToLanguage(kLevelTooLowText));
  if (advice_->type == FunctionRecommendType::FightLowType)
    explanation_->text(ExtensionUtil::ToLanguage(kForceTooLowText, advice_->combat));
}

void FightLowTipsPanel::RefreshRecommendList() {
  SCRIPTED(RefreshRecommendList);
  const auto open = GameData::function_recommend_helper::GetRecommendList(advice_->ids, kRows);
  for (size_t i = 0; i < kRows; i++) {
    // With two recommendations, rows 0 and 1 are shown and filled, while row 2 is hidden and keeps
    // its old data.
    rows_[i].show(i < open->size());
    if (i < open->size()) rows_[i]->SetData((*open)[i]);
  }
}

void FightLowTipsPanel::OnClickConfirmBtn() {
  SCRIPTED(OnClickConfirmBtn);
  ClosePanel();
}

void FightLowTipsPanel::OnCloseBtn() {
  SCRIPTED(OnCloseBtn);
  ClosePanel();
}

}  // namespace ModuleMainUI
