#include "ui/dialogs/PopupView.h"

#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"

DESCRIBE(PopupView)

void PopupView::made() { node().getOrAdd<ReorderUISortingOrder>(); }

void PopupView::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  Visible(false);
}

void PopupView::answerBackKey() {
  PanelManager::Instance()->SetDirtyContainer(1, &node());
  whenHidden([this] { PanelManager::Instance()->SetDirtyContainer(0, &node()); });
}
