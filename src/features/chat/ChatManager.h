#pragma once
#include "features/FeatureManager.h"
#include "protocol/chat.h"

namespace Modules::Mgr {

// The chat.
class ChatManager : public FeatureManager, public Singleton<ChatManager> {
  CLASS(ChatManager, FeatureManager);
  void OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void SendClientChannelSystemMsg(int32_t channel, const std::string& content, int32_t msgType,
                                  int32_t clientChannelType, uint64_t sendDbid, const std::string& sendName);
  Ref<PbChatInfoResp> BuildPbChatInfo(int32_t channel, const std::string& content, int32_t msgType,
                                      int32_t clientChannelType, uint64_t sendDbid, const std::string& sendName);
  void ChatQueryAvatarInfo(uint64_t dbid);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChatManager;
