#pragma once
#include "engine/Component.h"
#include "kernel/List.h"
#include "update/BreakPointDownload.h"
#include "update/Updater.h"

// The memory mode of each bundle, as the manifest "resources.mk" of an application may state it.
class AssetList : public Object {
  CLASS(AssetList, Object);
  using Modes = Map<std::string, int32_t>;
  FIELD(0, Ref<Modes>, assetMemoryDict, make<Modes>());
};

// Brings a new application: the platform does it, or the package is downloaded and handed to the platform's installer.
// A small package lacks bundles that the running one has, so these are first copied into the writable folder.
class UpdateApkMgr : public Updater {
  CLASS(UpdateApkMgr, Updater);
  static constexpr int32_t EXTERNAL_MASK = 128;  // in a memory mode: the application doesn't carry this bundle
  explicit UpdateApkMgr(Ref<VersionInfo> localVersion) : Updater(std::move(localVersion), 3) {}

  FIELD(0, std::string, localApkPath);
  FIELD(0, std::vector<std::string>, exportFileList);
  FIELD(0, std::string, curExpAssetPath);
  FIELD(0, Ref<BreakPointDownload>, breakPointDownload, make<BreakPointDownload>());

  void Update();
  std::string LocalApkFolder();
  std::string GetOutputRuntimeResourceFolder();  // with a slash at the end
  std::string GetStreamingAssetsmkFilePath() const;

  // Calls to the Android side; elsewhere they do nothing.
  void SetPlatformUpdateCallback();
  void OnPlatformUpdate();
  void OpenUrl();

  // The export, one bundle at a time; one that fails is left out.
  void ExportFromStreamingAssets(const Callback<void()>& callback);
  void OnLoadmk(const std::string& url, const Bytes& bytes);
  void ExportNext();
  void OnLoaded(bool result);
  void OnExportFinished();

  // The package, in four attempts at most
  void DownloadApk(bool isUseRandomUrl);
  void OnApkFinished(const std::string& url);
  void OnApkFail(const std::string& url);
  void checkMd5();
  bool checkFileMd5(const std::string& filePath, const std::string& srcMd5);
  void InstallApk(const std::string& apkPath);

 private:
  void updateByPlatform();
  void goOnWithoutInstaller();
  void collectExports(const AssetList& manifest);
  void finishExport();

  std::string outputRuntimeResourceFolder, outputResourceFolder;
  Callback<void()> exportCallback;
};

// On the loader's node: hears how the platform's own update goes.
class PlatformUpdateCallback : public eng::Component {
  CLASS(PlatformUpdateCallback, eng::Component);
  void OnNotNewVersion(const std::string& s);       // the start goes on
  void OnCancelNormalUpdate(const std::string& s);  // these two quit
  void OnCancelForceUpdate(const std::string& s);
  // These are only logged.
  void OnNotSDCard(const std::string& s);
  void OnCheckVersionFailure(const std::string& s);
  void OnForceUpdateLoading(const std::string& s);
  void OnNormalUpdateLoading(const std::string& s);
  void OnNetWorkError(const std::string& s);
  void OnUpdateException(const std::string& s);
};
