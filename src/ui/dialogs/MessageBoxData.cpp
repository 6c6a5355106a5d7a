/*
 * Describes the dialog records and opens the count-down's three-argument constructor.
 */
#include "ui/dialogs/MessageBoxData.h"

#include "kernel/Method.h"

DESCRIBE(MessageBoxData, MessageBoxCountdownWrapper, MessageConfirmBoxData, PortalItemData)
OPEN_NEW(MessageBoxCountdownWrapper, int32_t, int32_t, bool);
