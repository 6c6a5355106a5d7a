/*
 * Keeps a view that lies over its panel in order and lets the back key reach it while it is open.
 */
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

void PopupView::enable() {
  // The base comes first, as its result decides whether the view is still active.
  KContainer::enable();
  if (active()) answerBackKey(*this);  // OnEnable may have hidden it
}

// The callback holds the view by reference and undoes the registration when the view is hidden.
void answerBackKey(KContainer& open) {
  PanelManager::Instance()->SetDirtyContainer(1, &open.node());
  open.whenHidden([&open] { PanelManager::Instance()->SetDirtyContainer(0, &open.node()); });
}
