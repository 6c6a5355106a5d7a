#pragma once
#include "platform/PlatformSdkMgr.h"

// The platform of a player at a desktop. The escape key closes panels and never asks whether to quit.
class PcSdkMgr : public PlatformSdkMgr {
  CLASS(PcSdkMgr, PlatformSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
  virtual void LogForNDayRetained(int32_t day, const Text& roleId);

 protected:
  void onBackKey() override { closePanelOrExit(); }
  static std::string configuredOnce(Text& kept, const char* key);  // later changes of the web configuration don't count
};

// That of the games portal. The scripts learn the player's login and put it here.
class PcQQSdkMgr : public PcSdkMgr {
  CLASS(PcQQSdkMgr, PcSdkMgr);
  FIELD(0, Text, OpenId);
  FIELD(0, Text, OpenKey);
  FIELD(0, Text, Pfkey);
  FIELD(0, int32_t, Port);
  FIELD(0, Text, CommandLine);
  FIELD(0, std::vector<std::string>, CommandLineArgs);

  PlatformSdkType PlatformSdkMgrType() const override;
  std::string OrvelGameId() const override;
  void SetupInfo() override;
  bool IsSurportFunc(const Text& methodName) override;
  // The legal pages, on the host of the start option device.legalHost.
  void showWebview(const Text& type, const Text& fullScreen, const Text& url) override;

 private:
  mutable Text _orvelGameId;
};
