/*
 * Decides whether the client counts as PC, touch device or editor, and answers questions about it.
 * The three yes-or-no questions go through InPlatformMode to GetPlatformMode, which runs
 * Initialize before it reads the shared mode, so callers need no set-up call.
 */
#include "tables/system/platform_helper.h"

#include "engine/Engine.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(platform_helper)

void platform_helper::Initialize() {
  SCRIPTED_STATIC(platform_helper, Initialize);
  if (_initialized) return;
  const std::string& platform = eng::engine().options.platform;
  // Every name but these two counts as MOBILE, so "android" and "ios" both give 1.
  SetPlatformMode(platform == "windowsEditor" ? PlatformMode::EDITOR
                  : platform == "windows"     ? PlatformMode::PC
                                              : PlatformMode::MOBILE);
}
void platform_helper::SetPlatformMode(int32_t platformMode) {
  SCRIPTED_STATIC(platform_helper, SetPlatformMode, platformMode);
  _platformMode = platformMode;
  // Mode 0 is PC, so the mode alone cannot show whether it was set; this flag does. A mode set
  // before the first question stays, because Initialize then returns early.
  _initialized = true;
}
int32_t platform_helper::GetPlatformMode() {
  SCRIPTED_STATIC(platform_helper, GetPlatformMode);
  Initialize();
  return _platformMode;
}

bool platform_helper::InPlatformMode(int32_t platformMode) {
  SCRIPTED_STATIC(platform_helper, InPlatformMode, platformMode);
  return GetPlatformMode() == platformMode;
}
bool platform_helper::InPCPlatform() {
  SCRIPTED_STATIC(platform_helper, InPCPlatform);
  return InPlatformMode(PlatformMode::PC);
}
bool platform_helper::InTouchPlatform() {
  SCRIPTED_STATIC(platform_helper, InTouchPlatform);
  return InPlatformMode(PlatformMode::MOBILE);
}
bool platform_helper::InEditorPlatform() {
  SCRIPTED_STATIC(platform_helper, InEditorPlatform);
  return InPlatformMode(PlatformMode::EDITOR);
}

}  // namespace GameData
