#include "features/chat/ChatEntityAttrsData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(ChatEntityAttrsData)

void ChatEntityAttrsData::OnSyncAttrs(const Ref<PbAttrsObject>& data) {
  SCRIPTED(OnSyncAttrs, data);
  NOT_YET();
}
