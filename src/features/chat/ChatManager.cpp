#include "features/chat/ChatManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ChatManager)

void ChatManager::OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChatResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void ChatManager::SendClientChannelSystemMsg(int32_t channel, const std::string& content, int32_t msgType,
                                             int32_t clientChannelType, uint64_t sendDbid,
                                             const std::string& sendName) {
  SCRIPTED(SendClientChannelSystemMsg, channel, content, msgType, clientChannelType, sendDbid, sendName);
  NOT_YET();
}

Ref<PbChatInfoResp> ChatManager::BuildPbChatInfo(int32_t channel, const std::string& content, int32_t msgType,
                                                 int32_t clientChannelType, uint64_t sendDbid,
                                                 const std::string& sendName) {
  SCRIPTED(BuildPbChatInfo, channel, content, msgType, clientChannelType, sendDbid, sendName);
  NOT_YET();  // all but its text
  const auto record = make<PbChatInfoResp>();
  record->msg_bytes = content;
  return record;
}

void ChatManager::ChatQueryAvatarInfo(uint64_t dbid) {
  SCRIPTED(ChatQueryAvatarInfo, dbid);
  NOT_YET();
}

}  // namespace Modules::Mgr
