/*
 * Two confirm boxes share one node in turn: the default box makes it and only unbinds on Dispose,
 * the later box keeps it and destroys it.
 */
#include "loading/ConfirmBox.h"

#include "loading/skins.h"
#include "kernel/Method.h"

DESCRIBE(DefaultConfirmBox, ConfirmBox)

void DefaultConfirmBox::made() {
  skin = makeSkin("Dialog/ConfirmBox");
  SetSkin();
}

void DefaultConfirmBox::Close() {
  hide();
  callback_ = {};
}

void DefaultConfirmBox::Dispose() { unbind(); }

void ConfirmBox::made() {
  skin->keep();
  SetSkin();
}

void ConfirmBox::Close() {
  SCRIPTED(Close);
  hide();
}

void ConfirmBox::Dispose() {
  SCRIPTED(Dispose);
  hide();
  unbind();
  eng::destroy(skin.get());
}
