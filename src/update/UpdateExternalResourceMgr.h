#pragma once
#include <deque>

#include "update/PackUpdater.h"
#include "update/WebClientDownload.h"

// Brings the resources that a small application ships without. One pack is unpacked on another thread while the next is
// downloaded, and the version is saved after each: an interrupted update goes on behind the last one.
class UpdateExternalResourceMgr : public PackUpdater {
  CLASS(UpdateExternalResourceMgr, PackUpdater);
  explicit UpdateExternalResourceMgr(Ref<VersionInfo> localVersion) : PackUpdater(std::move(localVersion)) {}

  FIELD(0, Ref<WebClientDownload>, webClientDownload, make<WebClientDownload>());
  FIELD(0, Ref<UpdatePack>, decompressingPkgInfo);  // none while no pack is being unpacked
  FIELD(0, bool, isDownloading);                    // more packs will come

  void Update(const Result& callback);
  void DownloadExternalResourceMd5();  // one attempt at the list
  void OnExternalResourceMd5Loaded(const std::string& url, const Text& content);
  void DecompressPackage();  // begins with the next waiting pack, or ends the update
  void OnDecompressFileProgress(int64_t decompressedLength, int64_t totalLength);
  void OnCompleted();

 private:
  Ref<UpdatePack> packNamed(const std::string& fileName) const override;
  std::string versionsIn(const std::string& fileName) const override;
  bool isNeeded(const UpdatePack& pack) const override;
  void fetch(const UpdatePack& pack) override;
  void closeFetch() override { webClientDownload->Dispose(); }
  void take(const Ref<UpdatePack>& pack) override;
  void onAllTaken() override;

  void onUnpacked(const std::string&);
  void onUnpackingFailed(const std::string& error);
  void recordFullVersion();

  // The other thread knows nothing but the file that it unpacks: queue and flag belong to the main thread.
  std::deque<Ref<UpdatePack>> decompressQueue;
  BackgroundJob unpacking_;
};
