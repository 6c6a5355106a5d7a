/*
 * Narrows the general platform to what the device bridge can do on Android. What isn't overridden
 * here falls through to PlatformSdkMgr and its fallbacks. The regional classes add a class of
 * their own but no behaviour, so without scripts they act alike.
 */
#pragma once
#include "platform/PlatformSdkMgr.h"

// Speaks with the platform's side of the application on a phone.
class AndroidSdkMgr : public PlatformSdkMgr {
  CLASS(AndroidSdkMgr, PlatformSdkMgr);
  void PostLog(const std::string& log) override;
  void SetNetwork() override;
  void RestartGame() override;
  // The base answers this and the next two with an empty string, while here the device bridge is
  // asked.
  std::string OrvelGameId() const override;
  std::string PlatformName() const override;
  std::string PfChannel() const override;
};

// Each region has a platform of its own.
class AndroidKoreaSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidKoreaSdkMgr, AndroidSdkMgr);
};
class AndroidTwSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidTwSdkMgr, AndroidSdkMgr);
};
class AndroidEnSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidEnSdkMgr, AndroidSdkMgr);
};
class AndroidRuSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidRuSdkMgr, AndroidSdkMgr);
};
class AndroidJpSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidJpSdkMgr, AndroidSdkMgr);
};
class AndroidDeSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidDeSdkMgr, AndroidSdkMgr);
};
class AndroidSaSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidSaSdkMgr, AndroidSdkMgr);
};
