/*
 * Declares one manager for each region on top of AndroidSdkMgr. Code that holds the base type
 * learns the region from PlatformSdkMgrType, and gets regional behaviour through the other
 * overrides. What a class doesn't override works as in the base.
 */
#pragma once
#include "platform/android/AndroidSdkMgr.h"

// Each region has an SDK of its own.
class AndroidKoreaSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidKoreaSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
};
class AndroidRuSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidRuSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
};
class AndroidJpSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidJpSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
};
class AndroidDeSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidDeSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
};
class AndroidSaSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidSaSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
};
class AndroidEnSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidEnSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
  // Overridden here and in AndroidTwSdkMgr; the other regions keep the base's answer.
  std::string GetGameClientId() override;
};
class AndroidTwSdkMgr : public AndroidSdkMgr {
  CLASS(AndroidTwSdkMgr, AndroidSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
  std::string GetGameClientId() override;
  void RecordMediaEvent(const Text& eventName, const Text& eventValue) override;
  void FacebookPraise(const Text& url) override;
  void OnSignIn() override;
  void OnSignOut() override;
  void OnShowAchievement() override;
  void OnShowLeaderboard() override;
  void SetGoogleGameServiceData(int32_t typeId, int32_t value) override;
  // Reads the flag, while the overload below writes it.
  bool SetShowMC() const override;
  void SetShowMC(bool value) override;
  // This and the next method take in results, in contrast to the requests above. The handlers they
  // call aren't declared here but come from the base.
  void SdkGoogleLoginCommpleted(const Text& result);
  void SdkGoogleLogoutCommpleted(const Text& result);
};
