/*
 * Describes the tip types and holds SetData, which the second view inherits.
 */
#include "features/boss/quickBossTips.h"

#include "kernel/notYet.h"

DESCRIBE(BossQuickTipWrapper)

namespace ModuleMainUI {

DESCRIBE(QuickBossTipView, QuickBossBeAttackedTipView)

void QuickBossTipView::SetData(const Ref<BossQuickTipWrapper>&) { NOT_YET(); }

}  // namespace ModuleMainUI
