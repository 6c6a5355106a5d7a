/*
 * Adds a help panel to the confirm box, a node that two buttons show and hide. The default box
 * merely makes the inactive node and binds nothing.
 */
#include "loading/IOSUpdateMessageBox.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "loading/skins.h"

DESCRIBE(DefaultIosUpdateBox, IOSUpdateMessageBox)

void DefaultIosUpdateBox::made() {
  skin = makeSkin("Dialog/Container_UpdateMessageBox");
  skin->active(false);
}

void IOSUpdateMessageBox::SetSkin() {
  // Comes first so that the panel starts closed, whatever state the node was left in.
  OnCloseTip();
  ConfirmBox::SetSkin();
  listen("Button_bangzhu", bind(this, &IOSUpdateMessageBox::OnClickHelp));
  listen("Container_tip/Button_close", bind(this, &IOSUpdateMessageBox::OnCloseTip));
}

void IOSUpdateMessageBox::shown() { LoggerHelper::Info("[IOSUpdateMessageBox] Show " + skin->name); }

void IOSUpdateMessageBox::OnClickHelp() {
  SCRIPTED(OnClickHelp);
  partOf(*skin, "Container_tip").active(true);
}
void IOSUpdateMessageBox::OnCloseTip() {
  SCRIPTED(OnCloseTip);
  partOf(*skin, "Container_tip").active(false);
}
