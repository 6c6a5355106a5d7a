#pragma once
#include "assets/BundleCatalogue.h"
#include "engine/assets/assets.h"
#include "engine/Node.h"
#include "engine/system/web.h"
#include "storage/SystemConfig.h"

class ObjectPool;

namespace Game::Asset {
// How long an object took to load.
struct UILoadProfilerInfo {
  Handle<eng::Node> go;
  int32_t componentCount, gameObjectCount;
  float time;
};
}  // namespace Game::Asset

// Loads bundles for the pool, eight at a time, and takes objects out of them. Those that don't ship with the client are
// downloaded first and kept on this device; those that nobody asked for yet, one by one in the background. A request is
// answered when each of its bundles is loaded or can't be had. Messages go to the engine's console. Main thread.
class AssetLoader : public eng::Component {
  CLASS(AssetLoader, eng::Component);
  using Names = std::vector<std::string>;
  using Counts = Map<std::string, int32_t>;
  using DownloadWatcher = Callback<void(int32_t done, int32_t total, const std::string& name)>;
  using ObjectAnswer = Callback<void(const Ref<eng::Asset>&)>;

  static constexpr int32_t COCURRENT_LOADING_COUNT = 8;
  static constexpr int32_t MIN_DELETE_ASSET_INTERVAL = 120;
  static constexpr const char* SHADER_PHYSICAL_PATH = "shader.folder";
  static constexpr const char* LUA_PATH = "luaasset";

  static AssetLoader* Instance();  // on a scene object that stays for the whole run

  // ---- Loading
  void LoadAssetList(const Names& physicalPathList, Callback<void()> callback, bool parseWhenLoaded);
  void EnqueueAssetPhysicalPath(const std::string& physicalPath, bool parseWhenLoaded);
  void EnqueueAssetPhysicalPath2(const Names& physicalPathList, bool parseWhenLoaded);
  bool ParseWhenLoaded(const std::string& physicalPath);  // false: only its file is wanted
  bool IsActiveAsset(const std::string& physicalPath);
  bool IsLoadedAsset(const std::string& physicalPath);
  bool IsPhysicalPathListLoaded(const Names& physicalPathList, bool parseWhenLoaded);
  int32_t GetLoadingAssetCount();
  bool isBusy();
  void AddToAssetLoadedCountSet(const std::string& path);
  eng::RoutineHandle CreateWaitForLoadingAssetCoroutine();  // until no request waits, at most 10 seconds
  void PrintAssetLoadedCallbackList();
  void WaitForOneFrame(Callback<void()> callback);

  // ---- Where bundles come from. The scene loader uses these, too.
  std::string GetAssetUrl(const std::string& physicalPath);
  static bool holdsScripts(std::string_view path);        // a bundle's name, or its place in the asset folder
  std::string storedPath(const std::string& name) const;  // of a download; "" when the bundle ships with the client
  bool IsFileExist(const std::string& physicalPath);
  bool IsExternalFile(const std::string& physicalPath);  // false: it has to be downloaded
  std::string CheckCDNHost(const std::string& url, const std::string& physicalPath);
  static void SetUnityWebRequestParams(eng::WebOptions& request);
  void SaveToExternal(const std::string& physicalPath, const std::string& bytes);  // throws when it can't be written
  void LoadError(const std::string& physicalPath);  // a download failed: tries again, some time at the other address
  bool IsEncrypt(const std::string& physicalPath);
  bool IsContainsWhiteSpace(const std::string& path);

  // ---- The download in the background. It stands still until it is continued.
  void StopLoadExternalAsset();
  void ContinueLoadExternalAsset();
  void PreloadAssetFile();
  std::string GetNextExternalAssets();
  std::string loadExternalAssetName();  // "" between two
  void Print();

  // ---- A bundle has arrived
  void CheckWWWResult(const std::string& physicalPath, const Ref<eng::Bundle>& bundle, const std::string& path);
  void CheckWWWResult2(const std::string& physicalPath, const Ref<eng::WebRequest>& request, const std::string& path);
  void ParseLoadedAssetBundle(const std::string& physicalPath, const Ref<eng::Bundle>& assetBundle);
  void CheckUnloadStrategy(const std::string& physicalPath, const Ref<eng::Bundle>& bundle);

  // ---- Objects of loaded bundles. Folders and atlases have no main object.
  Ref<eng::Asset> GetActiveObject(const std::string& physicalPath);
  void GetActiveObjectAsync(const std::string& physicalPath, ObjectAnswer callback);
  void GetAnimatorController(const std::string& physicalPath, const std::string& assetName, ObjectAnswer callback);
  void GetAtlasObject(const std::string& physicalPath, const std::string& spriteName, ObjectAnswer callback);
  void GetAtlasObjects(const std::string& physicalPath, const std::string& spriteName1, const std::string& spriteName2,
                       Callback<void(const Ref<eng::Asset>&, const Ref<eng::Asset>&)> callback);
  Bytes GetLuaAsset(const std::string& name);  // a script by its file name
  Ref<Map<std::string, Ref<eng::Asset>>> GetLuaAssets();
  Ref<eng::Shader> GetActiveShader(const std::string& shaderName);
  bool IsActiveObject(const std::string& physicalPath);
  Ref<BundleMap> GetActiveAssetDict();

  // ---- Unloading
  void DeleteAssetImmediate(const std::string& physicalPath);          // with its objects and who waits for them
  void DeletePresistAssetBundle(const std::string& assetBundleName);   // with its objects
  void DeletePresistAssetBundle2(const std::string& assetBundleName);  // keeps the objects that were taken out
  void DeleteUnusedAsset();
  void UnLoadAll();  // those of assetbundleList, keeping their objects

  // ---- Numbers for developers
  void AddFirstPkgDict(const std::string& physicalPath, const std::string& url);
  std::string GetFileSize(int64_t length);
  void RecordLoadProfiler(eng::Node* go, int32_t componentCount, int32_t gameObjectCount, float time);
  static int32_t ComputeComponentCount(eng::Node* node);
  static int32_t ComputeGameObjectCount(eng::Node* node);  // below it
  static int32_t GetChildObjectCount(eng::Node* node);
  void WriteFile();  // the report of the load times, into the writable folder

  // Without scripts these do nothing.
  void InitialDevadoData();
  Bytes GetPresistAssetData(const std::string& physicalPath);

  STATIC_FIELD(std::string, FONT_YAHEI_UNICODE_PATH, "font/{0}/microsoftyahei_unicode.ttf");
  STATIC_FIELD(std::string, FONT_YAHEI_PATH, "font/{0}/microsoftyahei.ttf");
  STATIC_FIELD(std::string, ATLAS_PATH, "atlas/{0}");
  STATIC_FIELD(int32_t, DELETE_ASSET_INTERVAL, MIN_DELETE_ASSET_INTERVAL);
  STATIC_FIELD(std::string, RemoteURL);  // where bundles are downloaded from
  STATIC_FIELD(int32_t, encryptNo);
  STATIC_FIELD(bool, needSetUnityWebRequestParams);  // apply the next four
  STATIC_FIELD(int32_t, timeout, 300);
  STATIC_FIELD(bool, useHttpContinue, true);
  STATIC_FIELD(int32_t, redirectLimit, 32);
  STATIC_FIELD(bool, chunkedTransfer, true);
  STATIC_FIELD(int32_t, code1, 8007);  // of reports: a bundle is missing on the content delivery
  STATIC_FIELD(int32_t, code2, 8007);
  STATIC_FIELD(int32_t, code3, 8007);
  STATIC_FIELD(int32_t, count);              // downloads begun while loadExternalAction was set
  STATIC_FIELD(Names, luaAssetSet);          // the bundles that hold scripts
  STATIC_FIELD(Ref<TextMap>, luaAssetDict);  // the bundle of each script by its file name
  STATIC_FIELD(Names, devadoXmlConfig);
  STATIC_FIELD(Callback<void(int32_t)>, loadExternalAction);  // told `count`

  FIELD(0, Callback<void()>, allExternalLoaded);
  FIELD(0, DownloadWatcher, progressChange);
  OrderedSet<std::string> sceneLoadingSet;  // these two belong to the scene loader
  OrderedMap<std::string, Ref<eng::Bundle>> sceneAssetBundleDict;
  FIELD(0, Ref<Counts>, AssetLoadedCountSet);  // how often each bundle was loaded
  FIELD(0, int32_t, cdnErrorTimes);            // failed downloads since the last change of the address
  FIELD(0, int32_t, swichCDNFlag);             // 1: the backup address
  FIELD(0, bool, isDevado);                    // only IsEncrypt looks at it
  FIELD(0, std::vector<Ref<eng::Bundle>>, assetbundleList);
  FIELD(0, Ref<TextMap>, firstPkgDict);
  FIELD(0, int64_t, fileLengthTotal);
  std::vector<Game::Asset::UILoadProfilerInfo> profilers;

  void made() override;
  void late() override;

 private:
  // A request that waits for its bundles.
  struct AssetLoadedCallbackWrapper {
    std::vector<BundleRecord*> bundles;
    Callback<void()> callback;
    bool isInvoked = false;
  };
  struct Flight;

  BundleRecord& record(const std::string& name) const;
  void enqueue(BundleRecord& bundle, bool parse);
  void giveUp(BundleRecord& bundle);
  BundleRecord* takeNext();
  void DaemonLoadAsset();
  void DaemonPreLoadAsset();
  void DaemonHandleAssetLoaded();
  eng::Routine LoadFromFile(BundleRecord& bundle);
  eng::Routine WaitForLoadingAsset();
  eng::Routine waitOneFrame(Callback<void()> callback);

  static bool mayDownload(const std::string& name, const std::string& url, eng::WebOptions& options);
  void downloadFailed(BundleRecord& bundle, const std::string& url, const eng::WebRequest& request);
  bool store(BundleRecord& bundle, const std::string& bytes);
  void dropDamaged(BundleRecord& bundle, const std::string& path);
  void logOnce(const std::string& name, const std::string& text);

  void request(const std::string& name, ObjectRequest request);
  eng::Routine takeObjects(BundleRecord& bundle, uint32_t number);

  ObjectPool* _objectPool = nullptr;
  std::deque<BundleRecord*> queue_, reload_;
  int32_t _loadingCount = 0;
  std::deque<AssetLoadedCallbackWrapper> _assetLoadedCallbackList;
  OrderedSet<std::string> _errorPhysicalPath;            // logged already
  OrderedMap<std::string, std::string> _notFoundResDic;  // where a bundle was missing
  OrderedMap<std::string, int32_t> errorCountDict, damaged_;
  std::string _loadExternalAssetName;
  bool _loadExternalAssetPending = true;
  uint32_t lastTaking_ = 0;
  double _downloadAgainAt = 0;  // after a download could not be written
};
