/*
 * Declares the platform class for games that a launcher starts, with its Korean and Japanese
 * forms. start drives the private readers, which fill the fields from the command line; the log
 * methods then use the plug-in that Init has opened. update works until quit has run.
 */
#pragma once
#include "platform/desktop/PcSdkMgr.h"

// The platform of a game that a launcher has started. The player's login stands on the command line,
//   game {\"suid\":\"7\",\"timestamp\":1700000000000}&LauncherName=Portal&access_token=...
// whose keys are the names of the fields here. The game's statistics go to the launcher's plug-in.
class PcForeignLauncherSdkMgr : public PcSdkMgr {
  CLASS(PcForeignLauncherSdkMgr, PcSdkMgr);
  // takeArgument looks these up by name and fills only text, int32_t and uint64_t fields, so
  // renaming one changes the key that the launcher has to send.
  FIELD(0, std::string, access_token);
  FIELD(0, std::string, user_seq);
  FIELD(0, std::string, suid);
  FIELD(0, std::string, username);
  FIELD(0, std::string, autoStr);
  // Needs 64 bits: the 1700000000000 of the example is far above 2147483647, the most an int32_t
  // holds.
  FIELD(0, uint64_t, timestamp);
  FIELD(0, std::string, signStr);
  FIELD(0, std::string, suidSignStr);
  FIELD(0, int32_t, expires_in);
  FIELD(0, int32_t, email_YN);
  // The "0" stays when the command line has no such key; the other fields with this default work
  // the same way.
  FIELD(0, std::string, rsys_YN, "0");
  FIELD(0, std::string, fromRegister, "0");
  FIELD(0, std::string, gameRegister, "0");
  FIELD(0, std::string, did);
  FIELD(0, std::string, advertising_id, "0");
  FIELD(0, std::string, utm_source, "0");
  FIELD(0, std::string, utm_campaign, "0");
  FIELD(0, std::string, LauncherName);
  FIELD(0, std::string, LauncherPath);
  FIELD(0, std::string, sdkVersion);
  // Receives the whole JSON part of the command line with its quotes unescaped, and SetupInfo
  // passes it on.
  FIELD(0, std::string, extStr);

  void start() override;
  void update() override;
  void quit() override;
  void destroy() override;
  void Init();  // starts the plug-in

  PlatformSdkType PlatformSdkMgrType() const override;
  virtual std::string spec_lang() const;
  std::string OrvelGameId() const override;
  std::string ChannelId() const override;
  using PcSdkMgr::PackageName;
  // The using above keeps the base's other overloads callable, which this declaration alone would
  // hide.
  std::string PackageName() const override;
  std::string Uid() const override;
  void Uid(const std::string& value) override;
  void SetupInfo() override;

  void SelectServerLogHW(const Text& serverId) override;
  void CreateRoleLog(const Text& roleId, const Text& roleName, const Text& serverId, const Text& serverName) override;
  void LogRoleLogin(const Text& name) override;
  void EnterGameLog(const Text& serverId, const Text& roleName, const Text& roleId, const Text& roleLevel,
                    const Text& serverName) override;
  void LogForAFAndFB(const Text& eventLog) override;
  void LogForNDayRetained(int32_t day, const Text& roleId) override;
  // Not an override: the Korean and Japanese payment calls lead here.
  void LogForPaySuccessHWPC(const Text& money, const Text& orderId);

 private:
  bool readJsonArgument();
  bool readPlainArguments();
  bool takeArgument(const std::string& key, const std::string& value);  // false when it doesn't fit its field

  std::string CommandLine;
  // Filled by const getters at their first call, hence mutable.
  mutable Text _channelId, _orvelGameId, _packageName;
  // Set by quit and not reset, so update stays idle from then on.
  bool _hasDestroy = false;
};

// Differs from its base in the platform type, the name, the language ko-kr and two log calls that
// forward to the shared ones.
class PcKrSdkMgr : public PcForeignLauncherSdkMgr {
  CLASS(PcKrSdkMgr, PcForeignLauncherSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
  std::string PlatformName() const override;
  std::string spec_lang() const override;
  void LogRoleLoginKR(const Text& name, const Text& dbid) override;
  void LogForPaySuccessKR(const Text& money, const Text& orderId) override;
};

// The Japanese counterpart, built the same way with the language ja.
class PcJpSdkMgr : public PcForeignLauncherSdkMgr {
  CLASS(PcJpSdkMgr, PcForeignLauncherSdkMgr);
  PlatformSdkType PlatformSdkMgrType() const override;
  std::string PlatformName() const override;
  std::string spec_lang() const override;
  void LogRoleLoginJP(const Text& name, const Text& dbid) override;
  void LogForPaySuccessJP(const Text& money, const Text& orderId) override;
};
