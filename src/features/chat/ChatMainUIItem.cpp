#include "features/chat/ChatMainUIItem.h"

#include "kernel/notYet.h"

namespace ModuleChat {

DESCRIBE(ChatMainUIItem)

void ChatMainUIItem::Refresh() { NOT_YET(); }

}  // namespace ModuleChat
