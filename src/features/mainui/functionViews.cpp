#include "features/mainui/functionViews.h"

#include "kernel/notYet.h"

namespace ModuleMainUI {

DESCRIBE(FunctionBar, FunctionNormalView, FunctionHorizontalView, FunctionVerticalView, FunctionActivityView,
         FunctionOpenTips, ChallengeBossView, StrongerTipListItem, FunctionRecommendData)

void FunctionBar::SetFunctionList(const Rows&, bool) { NOT_YET(); }
void FunctionBar::OnFunctionOpenEffect(const Row&, const Row&, eng::Node*) { NOT_YET(); }
void FunctionVerticalView::SetActivityFunctionList() { NOT_YET(); }
void FunctionVerticalView::OnActivityFunctionOpenEffect(const Row&, const Row&, eng::Node*) { NOT_YET(); }
void FunctionActivityView::SetActivityList(const FunctionBar::Rows&, eng::Node*, const FunctionBar::Row&) { NOT_YET(); }
void FunctionOpenTips::SetInfo(const FunctionBar::Row&) { NOT_YET(); }

}  // namespace ModuleMainUI
