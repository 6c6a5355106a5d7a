#pragma once
#include "features/social/friends/FriendView.h"
#include "ui/panels/BasePanel.h"

ENUM(OpenFriendChatFrom, int32_t, ComeFromMainUI = 0, ComeFromFriendView = 1);

namespace ModuleSocial {

// The friends' window. Opened by a function with three arguments (whose id and name, and the channel) it leads on to the
// chat with that friend.
class FriendPanel : public BasePanel {
  CLASS(FriendPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void OnClickClose();
  void OnShowFriendChatView(uint64_t dbid, const std::string& name, int32_t channelId);
  // For scripts.
  void InitView();
  void InitVoiceAnimTemplates();
  void OnShowFriendView();

 private:
  View<FriendView> _friendView{this, "Container_Friend/Container_haoyouzhujiemian"};
};

}  // namespace ModuleSocial
