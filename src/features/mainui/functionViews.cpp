/*
 * Describes ChallengeBossView and StrongerTipListItem, both containers without methods.
 */
#include "features/mainui/functionViews.h"

namespace ModuleMainUI {

DESCRIBE(ChallengeBossView, StrongerTipListItem)

}  // namespace ModuleMainUI
