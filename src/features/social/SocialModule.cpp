/*
 * Registers the friend and mail panels with the UI, all of them in Init(). Each panel class is
 * tied to a PanelName, the name of its container and the layer it is shown on. The module reports
 * itself as Permanent.
 */
#include "features/social/friends/BlackPanel.h"
#include "features/social/friends/FindFriendPanel.h"
#include "features/social/friends/FriendApplicationPanel.h"
#include "features/social/friends/FriendChatPanel.h"
#include "features/social/friends/FriendPanel.h"
#include "features/social/friends/GifPanel.h"
#include "features/social/mail/MailPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleSocial {

// Friends and mail.
class SocialModule : public BaseModule {
  CLASS(SocialModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(SocialModule)

void SocialModule::Init() {
  SCRIPTED(Init);
  // Shared by the two main screens, FriendPanel and MailPanel; the other panels pass no flags and
  // get the default of AddPanel.
  constexpr uint32_t kTabScreen = kBlurs | kHasTabs;
  AddPanel<FriendPanel>(PanelName::FriendPanel, "Container_FriendPanel", TessikUILayer::LayerUIPanel, kTabScreen);
  AddPanel<FriendChatPanel>(PanelName::FriendChatPanel, "Container_FriendChatPanel", TessikUILayer::LayerUIPanel);
  AddPanel<MailPanel>(PanelName::MailPanel, "Container_MailPanel", TessikUILayer::LayerUIPanel, kTabScreen);
  // This panel and the three after it go on the tooltip layer, apart from the screens on
  // LayerUIPanel.
  AddPanel<GifPanel>(PanelName::Gif, "Container_GifftPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<FriendApplicationPanel>(PanelName::FriendApplication, "Container_FriendApplication",
                                   TessikUILayer::LayerUIToolTip);
  AddPanel<FindFriendPanel>(PanelName::FindFriend, "Container_FindFriend", TessikUILayer::LayerUIToolTip);
  AddPanel<BlackPanel>(PanelName::BlackPanel, "Container_BlackPanel", TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleSocial
