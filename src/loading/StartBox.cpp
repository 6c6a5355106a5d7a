/*
 * Puts a start-up question on a skin and passes the click on as one answer. SetSkin wires both
 * buttons through listen, Show fills in the texts and keeps the callback, and a click ends in
 * answer. The paths in Parts let the same code drive differently built skins.
 */
#include "loading/StartBox.h"

#include "engine/system/Console.h"
#include "engine/ui/Text.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "loading/skins.h"

DESCRIBE(StartBox)

constinit const StartBox::Parts StartBox::kConfirmParts{
    "Canvas/labTip", "Canvas/btnConfirm", "Canvas/btnConfirm/Text", "Canvas/btnCancel", "Canvas/btnCancel/Text", true};
constinit const StartBox::Parts StartBox::kUpdateParts{
    "Label_txtqinaide", "Button_queding", "Button_queding/label", "Button_quxiao", "Button_quxiao/label", false};

void StartBox::SetSkin() {
  skin->active(false);
  listen(parts_.confirm, bind(this, &StartBox::OnConfirm));
  listen(parts_.cancel, bind(this, &StartBox::OnCancel));
}

void StartBox::listen(const char* button, Callback<void()> handler) {
  auto& target = partOf<eng::Button>(*skin, button);
  target.clicked.add(handler);
  listening_.emplace_back(&target, std::move(handler));
}

// Button and handler are kept as pairs, since clicked.remove takes the handler that was added. A
// button that is already gone is skipped, and an open question loses its callback unanswered.
void StartBox::unbind() {
  for (auto& [button, handler] : listening_)
    if (button) button->clicked.remove(handler);
  listening_.clear();
  callback_ = {};
}

void StartBox::UpdateSkin(eng::Node* newSkin) {
  SCRIPTED(UpdateSkin, newSkin);
  if (!newSkin) return eng::error(fmt("[{0}]皮肤为空，无法更换！", family_));
  Dispose();
  skin = newSkin;
  SetSkin();
}

void StartBox::Show(const std::string& msg, Answer callback, const std::string& okText, const std::string& cancelText,
                    bool isCancel) {
  SCRIPTED(Show, msg, callback, okText, cancelText, isCancel);
  auto write = [&](const char* label, const std::string& text) { partOf<eng::Text>(*skin, label).text(text); };
  callback_ = std::move(callback);
  write(parts_.confirmText, okText.empty() ? "OK" : okText);
  write(parts_.cancelText, cancelText.empty() ? "Cancel" : cancelText);
  write(parts_.tip, msg);
  if (parts_.movesConfirm) {
    eng::Node& confirm = partOf(*skin, parts_.confirm);
    const Vec3 place = confirm.localPos();
    // Beside a cancel button the confirm button goes to x = -100, alone to 0; y and z stay.
    confirm.localPos({isCancel ? -100.f : 0.f, place.y, place.z});
  }
  partOf(*skin, parts_.cancel).active(isCancel);
  skin->active(true);
  shown();
}

void StartBox::hide() {
  if (skin) skin->active(false);
}

void StartBox::answer(bool isOk) {
  hide();
  // callback_ is emptied before the call: the answer may Show the next question, and clearing
  // afterwards would wipe that one's callback.
  std::exchange(callback_, {}).callIfAlive(isOk);
}
