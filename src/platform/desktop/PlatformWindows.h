#pragma once
#include "engine/Component.h"

// A helper of the desktop build, which the scripts put into the scene. It lets the launcher's plug-in be heard, notes
// whether the window is active, and quits in an orderly way.
class PlatformWindows : public eng::Component {
  CLASS(PlatformWindows, eng::Component);
  STATIC_FIELD(bool, allowQuitting);
  FIELD(0, int32_t, flag);  // not 0: the plug-in is not heard

  void made() override;
  void update() override;
  void pause(bool paused) override;

  void OnConfirm();  // of the question whether to quit
  void OnCancel();
  void DelayedQuit();
  void DestroyHelperObject();

 private:
  eng::Routine quitSoon();
};
