#pragma once
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "kernel/maths.h"

namespace eng {
class Node;
}
class EntityCreature;
class EntityData;
class PathManager;
class Scene;
class SpaceData;
struct EntityCampData;

// Knows the map that the player is in, and owns its Scene. What it is asked without a scene, or before the map has
// loaded, does nothing and answers none, false, 0 or the zero vector.
class GameSceneManager : public Object {
  CLASS(GameSceneManager, Object);
  static GameSceneManager* GetInstance();

  // ---- Changing the map. The callback runs when the new one has loaded.
  void EnterSceneByID(int32_t mapId, bool changeLine, Vec3 enterPos, const Callback<void()>& loadCallback);
  void EnterScene(int32_t type, const Callback<void()>& loadCallback);  // a SceneType
  void ExitScene();
  void SyncEnterPos();  // puts the player's model there

  // ---- The present one
  int32_t curMapID() const { return curMapID_; }  // 0 before the first one
  void curMapID(int32_t mapId);
  SET_FIELD(int32_t, curMapID);
  FIELD(0, int32_t, preMapID);
  int32_t curInstanceID() const;
  int32_t chapterType() const;  // throws outside an instance
  int32_t curMapType() const;   // the same number
  Ref<Scene> scene() const;
  Ref<SpaceData> curSpaceData() const;
  bool inLoading() const;
  std::vector<Handle<eng::Node>> sceneGameObjects() const;  // the roots of its scenes
  Vec3 GetCurEnterPoint() const;
  void SetFogEnable(bool is_open);

  // ---- Its kind, by the ChapterType. A map without an instance is of no kind.
  bool IsInField() const, IsInZodiVezuzurUvazi() const, IsInGuardImmortal() const, IsInImmortalEmperorTreasury() const,
      IsInNineGhost() const, IsInPeekOfGodOfWar() const, IsInWorldBoss() const, IsInHomeOfBoss() const,
      IsInPersonalBoss() const, IsInGhostdomForbidField() const, IsInGuildEveningDinner() const, IsInGuildBoss() const,
      IsInGuildHegemony() const, IsInGuildDefense() const, IsInMirroringCopy() const, IsInLoveLotCopy() const,
      IsInMythAnimalIslandCopy() const, IsInWeddingCopy() const, IsInNoonDinner() const, IsInManorBoss() const,
      IsInManorTreasure() const, IsInManorHegemony() const, IsInCrossServerManor() const,
      IsInAncientForbidField() const, IsInHolidayTreasure() const, IsInArtisanGodBattle() const,
      IsInOtherWorldBefall() const, IsInTreasureHouse() const, IsInBattleTeam() const, IsStigMataMine() const,
      IsDevilInvade() const, IsDevilCrack() const, IsInMythAnimalCaveCopy() const, IsInSeasonWorldBoss() const,
      IsPriesthood() const, IsInChaosField() const, IsInForgetBossCropland() const, IsInFestivalBlessBattle() const,
      IsInUltraMan() const, IsBroRunScene() const, IsInBoss() const, IsInBossExceptPersonalBoss() const,
      IsInCrossServerCamp() const;
  // always
  bool IsInCity() const;
  bool inCombatScene() const;

  // ---- Who computes
  bool IsInClientMap() const;
  bool IsUseClientSkill() const;
  void SetIsUseClientSkill(bool value);
  bool IsUseClientAttr(EntityCreature* creature) const;
  bool IsRelieveByClient() const;

  // ---- Where one can walk. A Vec2 is x and z of the world.
  void GetPath(const Ref<List<float>>& pathList, float x1, float z1, float x2, float z2, bool bFly) const;
  Ref<List<float>> GetPathByNavMesh(Vec3 start, Vec3 end) const;
  bool CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const;                         // true without a grid
  Vec3 CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const;  // within 10 or 30 m
  Ref<List<Vec3>> GetAllCanMovePointByCircleRange(float posx, float posy, float posz, float radius) const;
  Ref<AnyList> GetBlockMapData() const;
  Vec3 CorrectYPosition(Vec3 source) const;  // on the ground
  Vec3 GetRandomPoint() const;
  Vec3 GetRandomPointByPoint(Vec2 randomPoint) const;
  Vec2 GetCanMovePoint(Vec2 point) const;
  void SetCurrAutoMovePoint(const std::string& point);
  Vec3 GetAutoMovePoint(bool& getSuccess) const;

  // ---- Actions and camps of the space
  Ref<EntityData> CurrActionEntityData(int32_t id) const;
  void CreateActions(const std::string& actionId, Vec3 postion, uint32_t entityId, bool fromServer);
  void AddInspectingCache(int32_t type, int32_t actionId);
  void NoticeMissionEnd();
  Ref<EntityCampData> GetCampInfo(int32_t key) const;
  uint8_t GetPvpType(int32_t camp_id) const;
  uint8_t GetPveType(int32_t camp_id) const;

  // ---- Death and loot
  void Relive(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t cost,
              uint16_t extraCd);                           // offers it
  void DoRelive(int32_t reviveType, int32_t reliveCount);  // the player asks for it
  void SetRelive(int32_t reviveType, int32_t reliveCount, bool send);
  int32_t GetReliveNum() const;
  void CheckDropItem();
  void CheckToShowBossOwner();
  void RemoveFromShowBossOwnerList(uint32_t id);

 private:
  bool isOneOf(std::initializer_list<int32_t> chapterTypes) const;
  Ref<PathManager> paths() const;
  Ref<EntityCampData> firstCamp(int32_t camp_id) const;

  FIELD(0, Vec3, _enterPosition);
  Ref<Scene> _scene;
  bool _isUseClientSkill = false;
  mutable int32_t mapWithoutInstance_ = 0;
};
