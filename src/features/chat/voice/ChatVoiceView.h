#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/KContainer.h"

// What lies over the chat while the player speaks: the seconds that are left, or that a release cancels. It ends the
// recording when they have run out.
class ChatVoiceView : public KContainer {
  CLASS(ChatVoiceView, KContainer);
  void OnCreate() override { hidePictures(); }
  void OnEnable() override;
  void OnDisable() override { hidePictures(); }

 private:
  void showCountdown() { _voiceInputCountdown.show(true); }
  void hideCountdown() { _voiceInputCountdown.show(false); }
  void showCancel() { _voiceCancel.show(true); }
  void hideCancel() { _voiceCancel.show(false); }
  void begin();
  void end();
  void tick();
  void hidePictures();

  Child<eng::Node> _voiceInputMicrophone{this, "Container_yuyin0"};
  Child<eng::Node> _voiceInputCountdown{this, "Container_yuyin1"};
  Child<eng::Node> _voiceInputTimeout{this, "Container_yuyin2"};
  Child<eng::Node> _voiceCancel{this, "Container_yuyin3"};
  Caption _inputMicLabel{_voiceInputMicrophone, "Label_txtshouzhishanghua", 12036};
  Caption _inputCountdownLabel{_voiceInputCountdown, "Label_txtshouzhishanghua", 12036};
  Child<eng::Text> _inputCountdownTxt{_voiceInputCountdown, "Label_txtshijian"};
  Caption _inputTimeoutLabel{_voiceInputTimeout, "Label_txtshuohuashijianguochang", 12037};
  Caption _inputCancelLabel{_voiceCancel, "Label_txtsongkaishouzhi", 12038};
  int32_t _countdown = 0;
};
