#pragma once
#include "engine/ui/Button.h"

// A question that the start-up asks before the game's own panels exist. A box holds one question at a time and is
// hidden before its answer arrives: the answer may ask the next one.
class StartBox : public Object {
  CLASS(StartBox, Object);
  using Answer = Callback<void(bool isOk)>;

  void Show(const std::string& msg, Answer callback, const std::string& okText, const std::string& cancelText,
            bool isCancel);
  void UpdateSkin(eng::Node* newSkin);
  bool asks() const { return skin && skin->activeSelf(); }
  bool awaits(const Answer& callback) const { return asks() && callback_ == callback; }
  void cancel() { answer(false); }
  virtual void Dispose() = 0;

  Handle<eng::Node> skin;

 protected:
  // Where its parts are below the skin.
  struct Parts {
    const char *tip, *confirm, *confirmText, *cancel, *cancelText;
    bool movesConfirm;  // to the middle when it stands alone
  };
  static const Parts kConfirmParts, kUpdateParts;
  StartBox(const Parts& parts, const char* family) : parts_(parts), family_(family) {}

  virtual void SetSkin();
  virtual void shown() {}
  void hide();
  void unbind();
  void listen(const char* button, Callback<void()> handler);

  Answer callback_;

 private:
  void OnConfirm() { answer(true); }
  void OnCancel() { answer(false); }
  void answer(bool isOk);

  const Parts& parts_;
  const char* const family_;  // for the log
  std::vector<std::pair<Handle<eng::Button>, Callback<void()>>> listening_;
};
