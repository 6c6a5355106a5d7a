#pragma once
#include "kernel/Enum.h"
#include "kernel/Type.h"

CONSTANTS(PlatformMode, PC = 0, MOBILE = 1, EDITOR = 2);

namespace GameData {

// What the client runs on. It is decided once, and scripts may decide it before or after.
class platform_helper : public Object {
  CLASS(platform_helper, Object);
  STATIC_FIELD(int32_t, _platformMode);
  STATIC_FIELD(bool, _initialized);
  static void Initialize();
  static int32_t GetPlatformMode();
  static void SetPlatformMode(int32_t platformMode);
  static bool InPlatformMode(int32_t platformMode);
  static bool InPCPlatform();
  static bool InTouchPlatform();
  static bool InEditorPlatform();
};

}  // namespace GameData
