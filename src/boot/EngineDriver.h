#pragma once
#include "assets/BundleCatalogue.h"
#include "frame/FrameDriver.h"
#include "storage/SystemConfig.h"

// The third stage of the start-up, and then the frame of the game. It starts the world and the pool of assets, has the
// loader make the game's main object, and from then on runs what wants to be called in every frame and pumps the
// network.
class EngineDriver : public FrameDriver {
  CLASS(EngineDriver, FrameDriver);
  STATIC_FIELD(Handle<EngineDriver>, Instance);  // from its first frame on
  STATIC_FIELD(bool, isDevado);                  // the alternative branding
  STATIC_FIELD(Ref<TextMap>, literalDict);
  FIELD(0, int32_t, beginTime);   // ms; of the step that is being timed
  FIELD(0, int32_t, beginTime1);  // ms; of the download of the external list
  FIELD(0, bool, isCallbackLoadClient);
  FIELD(0, std::string, province);  // where the device was last
  FIELD(0, std::string, locality);
  FIELD(0, std::string, subLocality);
  FIELD(0, std::string, thoroughfare);

  void start() override;
  void fixed() override;
  void pause(bool paused) override;
  void quit() override;

  const Type* GetType(const std::string& name);  // any class by its full name; none when there is no such class

  // Told by the platform
  void OnStartRecordOK(const std::string& result);
  void OnStopRecordOK(const std::string& result);
  void OnAstarEvent(const std::string& result);
  void OnLocationOk(const std::string& result);

  void LoadLua();  // for scripts: the start has its own way to them
  eng::Routine Loadliteral(Callback<void()> callback);

  // ---- Asset manifests (EngineDriver.manifests.cpp)

  // Gives the pool the lists of all bundles. The callback runs in a frame of its own when that is done, again after a
  // repeated download.
  void InitObjectPool(const Callback<void()>& callback);
  using Answer = Callback<void(const std::string& url, const Text& content, const std::string& errorMsg)>;
  void LoadConfigContent(const std::string& url, const Answer& callback);
  static std::string GetRandomUrl(const std::string& url);  // passes every cache on the way
  void SendErrorApm(int32_t code, const std::string& url, const std::string& errorMsg);
  void onExit(bool result);

  // ---- For developers: what thins out the work of each frame (EngineDriver.optimized.cpp)
  void AddGMItems();
  void OpenOptimized(bool val);
  void PrintOptimized();
  void SetUpdateDelegateUpdateSize(int32_t val);

 private:
  void InitEngine();
  void OnInitObjectPool();

  void loadDevelopmentManifest();
  void loadManifest(const std::string& url, bool isPackaged);
  void onManifest(const std::string& url, bool isPackaged, const Bytes& content);
  void onExternalManifest(const std::string& url, const Bytes& content);
  void loadDevadoManifest();
  void finishManifests();
  void LoadingLocalExternal();
  void DownloadCdnExternalMK();
  void downloadFromBackup(const std::string& url, const std::string& failedUrl, const std::string& errorMsg);
  void takeDownloaded(const std::string& url, const std::string& content);
  void TryDownloadExternalAgain();
  void mergeExternal(const Ref<TextMap>& list);
  void SaveExternal2Local(const std::string& text);

  Ref<BundleMap> assetBundleTempDictCache_;
  Ref<TextMap> externalDictCache_;
  std::string externalsFileCache_;
  Callback<void()> callbackCache_;
};
