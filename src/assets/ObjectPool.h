#pragma once
#include "assets/BundleCatalogue.h"
#include "core/Singleton.h"
#include "engine/assets/assets.h"
#include "engine/Node.h"
#include "storage/SystemConfig.h"

class AssetLoader;

// The one door to everything that lies in asset bundles. Each asset is a bundle of its own, named by its path in lower
// case; the pool knows what a bundle needs, counts who uses it, and lends what is in it. Answers come in a later frame,
// those to the animator and atlas calls also at once; what could not be had is none. Main thread.
//
// What is lent has to be given back: an object by Release of its path, an instance by its destruction. A bundle that
// nobody uses any more stays until the next sweep.
class ObjectPool : public Object, public Singleton<ObjectPool> {
  CLASS(ObjectPool, Object);
  using Names = std::vector<std::string>;
  using AssetRef = Ref<eng::Asset>;
  using Instances = std::vector<Handle<eng::Node>>;

  // ---- Set-up by the start-up driver, in this order
  STATIC_FIELD(std::string, VERSION);  // of the content delivery
  void Initialize(const std::string& ip, const std::string& rootPath, const Ref<BundleMap>& assetBundleDict,
                  int32_t deleteAssetInterval, bool isReleaseMode);
  static void RemoteURL(const std::string& url);
  // Bundles that don't ship with the client, each with the path below ASSET_ROOT_PATH where its download is kept.
  void SetExternalInfo(const Ref<TextMap>& externalDict, const std::string& externalPath);
  void SetExternalInfoNew(const Names& externals, const std::string& externalPath);
  void InitDevado(const Ref<BundleMap>& assetBundleDict);
  void SetFontAssetPath(const std::string& language);  // when the language is known
  void SetDeleteAssetInterval(int32_t interval);

  // ---- Lending
  void GetObjects(const Names& paths, Callback<void(const std::vector<AssetRef>&)> callback);
  void GetObject(const std::string& path, Callback<void(const AssetRef&)> callback);
  void GetObject2(const std::string& path, Callback<void(const AssetRef&, const std::string&)> callback);
  void GetScene(const std::string& path, Callback<void(const AssetRef&)> callback);
  void GetTextAsset(const std::string& path, Callback<void(const Ref<eng::TextAsset>&)> callback);
  void GetAudioClips(const Names& paths, Callback<void(const std::vector<Ref<eng::SoundClip>>&)> callback);
  void GetAudioClip(const std::string& path, Callback<void(const Ref<eng::SoundClip>&)> callback);
  // New instances of templates.
  void GetGameObject(const std::string& path, Callback<void(eng::Node*)> callback);
  void GetUIGameObject(const std::string& path, Callback<void(eng::Node*)> callback);
  void GetGameObjectAsync(const std::string& path, Callback<void(eng::Node*)> callback);
  void GetGameObjectsAsync(const Names& paths, Callback<void(const Instances&)> callback);
  void instantiateAtOnceIfLoaded(const std::string& path, Callback<void(eng::Node*)> callback);  // else as the others
  // One of several objects in a bundle. It takes a reference, also on an unknown bundle.
  void GetAnimatorController(const std::string& path, const std::string& assetName,
                             Callback<void(const AssetRef&)> callback);
  // These take no reference.
  void GetAtlasObject(const std::string& path, const std::string& spriteName, Callback<void(const AssetRef&)> callback);
  void GetAtlasObjects(const std::string& path, const std::string& name1, const std::string& name2,
                       Callback<void(const AssetRef&, const AssetRef&)> callback);
  AssetRef GetAssemblyObject(const std::string& name);  // of a loaded bundle
  Ref<eng::Shader> GetShader(const std::string& shaderName);
  Bytes GetLuaAssets(const std::string& name);

  // ---- Giving back. A bundle that is not lent gives nothing back, nor does what it needs.
  void Release(const std::string& path);
  void ReleaseImmediate(const std::string& path);  // and sweeps
  void DeleteZeroReferrencedAsset();               // the sweep
  void OnBeforeEnterScene();
  void RemovePresistWww(const std::string& path);
  void IncreaseAssetReference(const std::string& name);  // for whoever copies a lent instance

  // ---- Loading without lending
  void PreloadAsset(const Names& paths, Callback<void()> callback);
  void LoadAssetByPhysicalPath(const Names& names, Callback<void()> callback);
  void AddPreloadAsset(const Names& paths);  // these stay when their last reference goes
  void ClearPreloadAsset(const Names& paths);
  void StopLoadExternalAsset();
  void ContinueLoadExternalAsset();

  // ---- The catalogue
  std::string ConvertPathToAssetBundleName(const std::string& path);
  bool CheckAssetBundleExists(const std::string& name);  // an unknown one costs an error line
  bool CheckDevadoAbExists(const std::string& name);
  Names GetDirectDependAssetPhysicalPathList(const std::string& name);
  Names GetAllDependencies(const std::string& name);              // one reached on two ways stands there twice
  Names GetDependAssetPhysicalPathList(const std::string& name);  // the same and the bundle itself
  void ChangeMemoryStrategy(const std::string& name, int32_t mode);
  int32_t GetMemoryStrategy(const std::string& name);
  int32_t GetUnloadStrategy(const std::string& name);
  void DontDestroy(const Names& paths);
  bool IsExternalAsset(const std::string& name);
  bool HasExternalAsset();
  bool IsAssetInUse(const std::string& name);

  // ---- Queries
  float GetLoadingProgress(const Names& paths);
  bool IsLoadedAsset(const std::string& name);
  bool IsActiveObject(const std::string& name);
  bool HasLoadingAsset();
  bool IsBusy();
  eng::RoutineHandle WaitForLoadingAsset();
  Bytes GetPresistAssetData(const std::string& name);
  Ref<Map<std::string, int32_t>> GetAssetLoadedCountSet();
  static Ref<BundleMap> GetActiveAssetDict();  // what was taken out of the bundles
  static Names GetAssetToDeletePhysicalPathSet();
  static Ref<BundleMap> devadoAbDict();
  static Ref<Map<std::string, int32_t>> assetReferenceCountDict();
  void LogReference();
  void xxxx();

  STATIC_FIELD(bool, isReleaseMode);
  STATIC_FIELD(bool, isDevado);  // the build under the other brand
  STATIC_FIELD(std::string, ASSET_ROOT_PATH);
  STATIC_FIELD(std::string, ip);  // a development host
  STATIC_FIELD(Names, FOREVER_ASSETS);
  STATIC_FIELD(Ref<TextMap>, externalInfo);
  STATIC_FIELD(Names, externalInfoNew);
  STATIC_FIELD(Names, assetInExternalList);  // still to download
  STATIC_FIELD(Names, loadedAssetInExternalList);
  STATIC_FIELD(int32_t, totalAssetsCount);
  STATIC_FIELD(int32_t, count);

  void made() override;

 private:
  friend class AssetLoader;
  struct Lending;
  using Paths = std::span<const std::string>;
  BundleRecord& lent(const std::string& path) { return catalogue_.at(ConvertPathToAssetBundleName(path)); }
  int32_t modeOf(BundleRecord& bundle);
  bool isVariant(const BundleRecord& bundle) const;
  bool knows(const BundleRecord& bundle) const;
  bool isInUse(BundleRecord& bundle);
  void increase(BundleRecord& bundle);
  void giveBack(BundleRecord& bundle, bool keepPreloaded);
  void deleteNow(BundleRecord& bundle);
  std::vector<BundleRecord*> LoadAsset(Paths paths, Callback<void()> callback, bool increaseReference);
  void lend(Paths paths, Callback<void(Lending&)> done);
  eng::Node* instanceOf(const Lending& lending, size_t i, const AnyCallback& receiver);

  BundleCatalogue catalogue_;
  std::unordered_map<std::string, std::string> dic_;  // names by path
  std::vector<BundleRecord*> unused_;                 // for the next sweep
  Ref<BundleMap> devadoAbDict_;
  Handle<AssetLoader> _assetLoader;
  bool _isFirstInitial = false;
};
