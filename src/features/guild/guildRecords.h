#pragma once
#include "features/chat/ChatTextBlock.h"
#include "ui/kit/lists/KListItemBase.h"

namespace ModuleGuild {

// A line of a history: a system tip with its arguments, as the chat would show it.
class RecordLine : public KListItemBase {
  CLASS(RecordLine, KListItemBase);

 protected:
  void show(int32_t systemInfoId, const std::vector<Value>& arguments);
  void clear();

 private:
  Ref<ChatTextBlock> line_;
};

}  // namespace ModuleGuild
