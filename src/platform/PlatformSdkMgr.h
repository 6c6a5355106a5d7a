#pragma once
#include "engine/Component.h"

// The way to the publisher's platform. This class stands for none: every operation is harmless.
class PlatformSdkMgr : public eng::Component {
  CLASS(PlatformSdkMgr, eng::Component);
  STATIC_FIELD(Handle<PlatformSdkMgr>, Instance);  // from its first frame on
  void start() override { Instance = this; }

  virtual void PostLog(const std::string& /*log*/) {}  // a step of the start-up, for the platform's statistics
  virtual void SetNetwork() {}                         // opens the device's network settings
  virtual void RestartGame();                          // ends it, where it can't be started again
  virtual void LogloadStartBeforeLogin() {}
  virtual std::string GetLanguage() { return ""; }  // of the device: "zh-Hans-CN"
  virtual void SetSDKLanguage(const std::string& /*language*/) {}
  virtual std::string OrvelGameId() const { return ""; }
  virtual std::string PlatformName() const { return ""; }
  virtual std::string PfChannel() const { return ""; }
};
