/*
 * Registers the four chat panels. Each AddPanel call ties a panel class to its name, its container
 * and the layer it is shown on.
 */
#include "features/chat/card/ChatRoleInfoPanel.h"
#include "features/chat/pickers/ChatBagPanel.h"
#include "features/chat/pickers/ChatEmojiPanel.h"
#include "features/chat/window/ChatPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleChat {

// The chat window, its two pickers, and the card of another player.
class ChatModule : public BaseModule {
  CLASS(ChatModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(ChatModule)

void ChatModule::Init() {
  SCRIPTED(Init);
  AddPanel<ChatPanel>(PanelName::Chat, "Container_ChatPanel", TessikUILayer::LayerUIPanel);
  // CloseChatPanel closes the two pickers by these same names before the window slides away, so
  // the names must agree in both places.
  AddPanel<ChatEmojiPanel>(PanelName::ChatEmoji, "Container_ChatEmojiPanel", TessikUILayer::LayerUINotice);
  AddPanel<ChatBagPanel>(PanelName::ChatBag, "Container_ChatBagPanel", TessikUILayer::LayerUINotice);
  AddPanel<ChatRoleInfoPanel>(PanelName::ChatRoleInfo, "Container_ChatRoleInfoPanel", TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleChat
