/*
 * Opens the card on its first tab and fills it from ChatData::pbChatAvatarInfo. The value passed
 * to OnShow and SetData only goes on to BasePanel.
 */
#include "features/chat/card/ChatRoleInfoPanel.h"

#include "core/ExtensionUtil.h"
#include "features/chat/ChatData.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleChat {

DESCRIBE(ChatRoleInfoPanel)

// The template has the parts of a system beside the page to which they belong.
void ChatRoleInfoPanel::OnCreate() {
  constexpr int32_t kCardTab = 12045, kComparisonTab = 12046;
  _toggleGroupTab->SetLabels({ExtensionUtil::ToLanguage(kCardTab), ExtensionUtil::ToLanguage(kComparisonTab)});
  // The parts are optional, so the labels are set before this return.
  if (!parts_) return;
  parts_->parent(partsHolder_.get(), false);
  parts_->localPos({4, 0, 0});
}

void ChatRoleInfoPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _toggleGroupTab->SelectIndex(0);
  // Called directly, so that the right page shows without relying on SelectIndex to report the
  // change.
  OnToggleChanged(0);
  SetData(data);
  BasePanel::OnShow(data);
}

void ChatRoleInfoPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Without a player the card keeps what it showed before.
  if (const auto player = ofPlayer<ChatData>()->pbChatAvatarInfo) {
    _txtName->text(player->name.str());
    level_.show(int32_t(player->level));
    _roleInfoView->Refresh();
    _roleInfoCompareView->Refresh();
  }
  BasePanel::SetData(data);
}

void ChatRoleInfoPanel::OnToggleChanged(int32_t index) {
  SCRIPTED(OnToggleChanged, index);
  _roleInfoView.show(index == 0);
  _roleInfoCompareView.show(index != 0);
}

}  // namespace ModuleChat
