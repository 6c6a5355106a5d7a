#pragma once
#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/List.h"

namespace GameMain::GlobalManager {

class PreloadStrategyBase;

// Loads assets before they are needed: some at fixed moments, and on a map one in every sixth frame, as the strategy of
// that map says.
class PreloadManager : public Object, public Singleton<PreloadManager> {
  CLASS(PreloadManager, Object);
  using Paths = Ref<List<std::string>>;
  CONSTANT(int32_t, DEFAULT_SPACE_TIME, 5);  // frames between two steps
  static PreloadManager* GetInstance() { return Instance(); }
  void made() override;

  void OnPlayerEnterLogin();
  void OnPlayerEnterWorld();  // with every map
  void OnPlayerLeaveWorld();
  void BeforeEnterScene(const Callback<void()>& callback);  // calls back when what the map needs at once is there
  void ClearPreloadAssets();                                // gives that back
  void PreloadForPlayer();
  void PreloadSpirit(int32_t vocation, int32_t cloth);

  FIELD(0, std::vector<Ref<PreloadStrategyBase>>, _preloadStrategys);
  void OnPlayerEnterMap(int32_t mapID);
  void OnPlayerLeaveMap(int32_t mapID);
  void AddStrategy(PreloadStrategyBase* strategy);
  void ClearPreloadStrategys();
  void Update();

  // For scripts, which know what else a map needs.
  void PreloadSettingData();
  void AfterEnterScene();
  void AddPreloadUIPaths(const Paths& paths);
  void AddPreloadSoundPaths(const Paths& paths);
  void AddPreloadSpaceResourcePaths(const Paths& paths);  // asks the next one about each action that opens the space
  void AddEntityActionPaths(const Paths& paths, int32_t actionID);

 private:
  bool hasRegister = false;
  int32_t _spaceTime = 0;
  OrderedSet<int32_t> preLoadSpiritList;
  std::vector<std::string> preloadAssetsList;
};

}  // namespace GameMain::GlobalManager

using GameMain::GlobalManager::PreloadManager;
