#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The chat.
class ChatManager : public FeatureManager, public Singleton<ChatManager> {
  CLASS(ChatManager, FeatureManager);
  void OnChatResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChatManager;
