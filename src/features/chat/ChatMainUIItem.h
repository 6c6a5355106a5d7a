#pragma once
#include "features/chat/ChatData.h"
#include "ui/kit/lists/KListItemBase.h"

namespace ModuleChat {

// A message in a line of the main interface.
class ChatMainUIItem : public ItemOf<Ref<PbChatInfoResp>> {
  CLASS(ChatMainUIItem, KListItemBase);
  void Refresh() override;
};

}  // namespace ModuleChat
