#pragma once
#include "engine/Component.h"
#include "kernel/Callback.h"

// Gives the playing dramas their frames.
class DramaDriver : public eng::Component {
  CLASS(DramaDriver, eng::Component);
  STATIC_FIELD(Handle<DramaDriver>, _instance);
  FIELD(0, bool, openDrama, true);  // false: no event starts or reaches a drama
  // For developers: setting `play` triggers this event.
  FIELD(0, bool, play);
  FIELD(0, std::string, eventName, "PLAY_CG");
  FIELD(0, std::string, eventValue, "1001");
  std::vector<Callback<void()>> onUpdate;

  static Handle<DramaDriver> Instance() { return _instance; }
  void wake() override { _instance = this; }
  void update() override;

 private:
  void playForDeveloper();
  int32_t _playSpaceTime = 0;  // frames until `play` is looked at again
};
