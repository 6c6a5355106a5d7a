/*
 * Describes BlackFloatView and SimpleKillTipView, both built on SystemNoticeDisplayer.
 */
#include "features/mainui/noticeFloats.h"

#include "kernel/notYet.h"

namespace ModuleMainUI {

DESCRIBE(BlackFloatView, SimpleKillTipView)

void BlackFloatView::ShowContent(const std::string&) { NOT_YET(); }

}  // namespace ModuleMainUI
