#pragma once
#include "update/BreakPointDownload.h"
#include "update/PackUpdater.h"

// Brings the packed data file to the resource version that the web configuration names. All patch packages go into a
// copy, which then takes the file's place in one step; only after that the version is saved. Whatever stops it on the
// way, the next start finds the old version and applies them all again.
class UpdatePkgMgr : public PackUpdater {
  CLASS(UpdatePkgMgr, PackUpdater);
  explicit UpdatePkgMgr(Ref<VersionInfo> localVersion);

  FIELD(0, Ref<VersionCodeInfo>, hasUpdateVer);  // that the copy has reached; none before the first package
  FIELD(0, std::string, firstPkgTempFilePath);
  FIELD(0, Ref<BreakPointDownload>, breakPointDownload, make<BreakPointDownload>());

  void Update(const Result& callback);
  void DownloadPackageMd5();  // one attempt at the list
  void OnPackageMd5Loaded(const std::string& url, const Text& content);
  void OnPackageMd5Loaded1(const std::string& url, const Text& content, const Text& error);  // with a backup network
  void SendApmCode(const std::string& url, const std::string& error);

 private:
  Ref<UpdatePack> packNamed(const std::string& fileName) const override;
  std::string versionsIn(const std::string& fileName) const override;
  bool isNeeded(const UpdatePack& pack) const override;
  void fetch(const UpdatePack& pack) override;
  void closeFetch() override { breakPointDownload->Dispose(); }
  void take(const Ref<UpdatePack>& pack) override;
  void onAllTaken() override;

  void beginPackages();
  void deleteLeftovers() const;
  void makeCopy() const;
  void switchToCopy();
};
