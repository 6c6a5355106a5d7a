#pragma once
#include "kernel/Callback.h"
#include "kernel/Enum.h"
#include "kernel/maths.h"
#include "kernel/Type.h"

namespace eng {
class Node;
}
class AutoMovePointManager;
class CampManager;
class DropItemGroupManager;
class DropItemOwnerData;
class DropItemSceneManager;
class EntityData;
class FarFogPlane;
class PathManager;
class ReliveManager;
class SceneAnimatorManager;
class SceneBossOwnerManager;
class SpaceActionManager;
class SpaceData;

CONSTANTS(SceneType, LOGIN_SCENE = 0, CHARACTER_SCENE = 1, CLIENT_SCENE = 2, SERVER_SCENE = 3);

// One stay on a map; GameSceneManager makes, enters and exits it. While the map loads, what the server sends waits.
// Then the scene makes its parts (SceneManager) and opens the map's panels. A step that fails is logged and the others
// run; where the map itself can't be had, the player chooses between another try and a restart.
class Scene : public Object {
  CLASS(Scene, Object);
  static int32_t lastMapId();  // of the scene that was left last; 0 before that

  virtual void Enter(int32_t mapId, Vec3 enterPos, const Callback<void()>& loadCallback);  // zero: the space's point
  virtual void Exit();
  void OnCombatFinish(bool isWin);
  virtual void offerRetry();

  int32_t GetMapID() const;
  int32_t GetInstanceID() const;
  bool IsInLoading() const;
  Vec3 GetEnterPoint() const;
  Ref<SpaceData> GetSpaceData() const;
  bool IsClientScene() const;
  bool isCombatComplete() const;

  // ---- The map before this one
  bool IsWildToOther(int32_t mapId) const;
  bool InTheSameMapName(const std::string& newMapName) const;
  bool IsLastMapGhostdomForbidField() const;

  // ---- Its parts. They come when the map has loaded; without them these do nothing, or answer none.
  FIELD(0, Ref<PathManager>, pathManager);
  FIELD(0, Ref<AutoMovePointManager>, autoMovePointManager);
  FIELD(0, Ref<CampManager>, campManager);
  void CreateActions(const std::string& actionIdList, Vec3 postion, uint32_t entityId, bool fromServer);
  Ref<EntityData> GetActionData(int32_t actionId) const;
  void TerminateActions(int32_t actionId);
  void TerminateAllActions();
  void AddInspectingCache(int32_t type, int32_t actionId);
  void CheckDropItem();
  Ref<DropItemOwnerData> GetDropItemGroupData(uint32_t id) const;
  bool RemoveDropItemOwnerData(uint32_t id);
  void OnShowRelivePanel(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t cost,
                         uint16_t extraCd);
  void SetRelive(int32_t reviveType, int32_t reliveCount, bool send);
  void SetReliveType(int32_t reliveType);
  int32_t relivedCount() const;
  void CheckToShowBossOwner();
  void RemoveFromShowBossOwnerList(uint32_t id);

  // ---- The far fog, where the map has one
  Handle<FarFogPlane> farFogPlane() const;
  void InitFog();
  void ResetFog();
  void SetFogEnable(bool is_open);
  void SetNewFogParam(Color newFogColor1, Color newFogColor2, float newFogStart, float newFogEnd,
                      float newFogIntensity);

  // ---- For developers, after InitScene. Type 1 shows, any other hides; a part other than 1 to 3 means all three.
  void InitScene();
  void CloseWater(int32_t type);
  void CloseGrass(int32_t part, int32_t type);
  void CloseTerrain(int32_t part, int32_t type);
  void CloseScene(int32_t part, int32_t type);
  void CloseMesh(int32_t part, int32_t type);
  void CloseRoom(int32_t close);  // 0 hides

  // ---- Only scripts give these a body. Their progress bar may keep a timer in _timerId.
  FIELD(0, uint32_t, _timerId);
  void DelTimer();
  void OnTimeStep();
  void ShowProgressBar();
  void HideProgressBar();
  void InitGrass();
  void DeleteGrass();
  void InitCalculateExpSpeed();
  void ExitCalculateExpSpeed();
  void OnMissionEnd();
  virtual void OnCreateAction(int32_t id, int32_t actionId);

  // ---- What the kinds of scenes do, in the order of the calls
  virtual void OnEnter() = 0;
  virtual void DoBeforeLoadingScene() = 0;
  virtual void DoAfterLoadingScene() = 0;
  virtual void OnCombatStart() = 0;
  virtual void OnCombatFinish() = 0;
  virtual void OnExit() = 0;

 protected:
  virtual void Enter();  // starts to load; another try runs it again
  void AddBuff();
  void RemoveBuff();
  void DestoryAllOtherEntities();
  void startCombat();

  FIELD(0, Ref<SpaceData>, _spaceData);
  FIELD(0, int32_t, _mapId);
  FIELD(0, int32_t, _instanceId);
  FIELD(0, Vec3, _enterPoint);
  FIELD(0, bool, _inLoading);
  FIELD(0, bool, _isClientScene);
  FIELD(0, bool, _isCombatComplete);
  FIELD(0, Ref<SceneAnimatorManager>, _sceneAnimatorManager);
  Callback<void()> _loadCallback;

 private:
  void OnFinishLoaded();
  void answerRetry(bool tryAgain);
  void EnterAction();
  void InitCampData();
  void InitBossOwnerData();
  void InitPath();
  void InitAutoPoint();
  void ExitAction();
  void ClearCampData();
  void ExitPath();
  void ExitAutoMovePoint();
  void ResetBlockTransparentObjects();
  void ShowPanel();
  void StartTimer();
  void show(const std::string& name, bool on);
  void showParts(const char* format, int32_t part, int32_t type);

  STATIC_FIELD(int32_t, _lastMapId);
  STATIC_FIELD(Ref<SpaceData>, _lastSpaceData);
  STATIC_FIELD(int32_t, _preInstanceId);
  FIELD(0, Ref<SpaceActionManager>, _actionManager);
  FIELD(0, Ref<ReliveManager>, _reliveManager);
  FIELD(0, Ref<DropItemGroupManager>, _dropItemGroupManager);
  FIELD(0, Ref<DropItemSceneManager>, _dropItemSceneManager);
  FIELD(0, Ref<SceneBossOwnerManager>, _sceneBossOwnermanager);
  FIELD(0, uint32_t, timerId);  // until the player begins to fight by himself
  Handle<FarFogPlane> _farFogPlane;
  std::vector<int32_t> addedBuffs_;
  std::vector<std::pair<std::string, Handle<eng::Node>>> switchable_;
  bool asksForRetry_ = false;
};
