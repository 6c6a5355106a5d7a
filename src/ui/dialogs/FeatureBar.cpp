/*
 * Gives the close button the functions of a feature, and closes their panels when an event names
 * the panel around the bar.
 */
#include "ui/dialogs/FeatureBar.h"

#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/effects/KParticle.h"

DESCRIBE(FeatureBar)

void FeatureBar::OnCreate() {
  context = panelIdAround(node());
  // Without a list the empty one of the field stays, so OnClosePanel always has something to loop
  // over.
  if (const auto all = GameData::function_helper::GetTabList(function_, true)) _functionList = all;
  close_->SetFunctionList(_functionList);
}

void FeatureBar::OnEnable() {
  if (closes_) listen(*closes_, &FeatureBar::OnClosePanel);
}

void FeatureBar::OnClosePanel(int32_t panel) {
  SCRIPTED(OnClosePanel, panel);
  if (panel != context) return;
  const auto functions = _functionList;  // closing the panel may end this view
  for (const auto& function : *functions) UIManager::Instance()->ClosePanel(function->panel(), false);
}
