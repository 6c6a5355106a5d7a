#pragma once
#include "engine/Node.h"
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "kernel/maths.h"
#include "kernel/Type.h"
#include "world/scenes/Scene.h"

class EntityCreature;
struct EntityCampData;

// Knows the map that the player is in.
class GameSceneManager : public Object {
  CLASS(GameSceneManager, Object);
  static GameSceneManager* GetInstance();

  std::vector<Handle<eng::Node>> sceneGameObjects() const;  // the first root of each loaded scene
  bool CheckCurrPointIsCanMove(float posx, float posz, bool bFly) const;
  void GetPath(const Ref<List<float>>& pathList, float x1, float z1, float x2, float z2, bool bFly) const;
  Ref<List<float>> GetPathByNavMesh(Vec3 start, Vec3 end) const;

  int32_t curMapID() const { return curMapID_; }  // 0 before the first one
  void curMapID(int32_t mapId);
  SET_FIELD(int32_t, curMapID);
  FIELD(0, int32_t, preMapID);
  int32_t curInstanceID() const;
  int32_t chapterType() const;  // throws outside an instance
  bool IsInAncientForbidField() const;
  bool IsInUltraMan() const;
  bool IsInField() const;
  bool IsInClientMap() const;
  bool IsUseClientSkill() const;
  bool IsUseClientAttr(EntityCreature* creature) const;
  int32_t curMapType() const;
  Ref<EntityCampData> GetCampInfo(int32_t campId) const;
  void RemoveFromShowBossOwnerList(uint32_t entityId);
  void CheckToShowBossOwner();
  bool inCombatScene() const;
  Vec3 CorrectYPosition(Vec3 source) const;  // on the ground
  void EnterSceneByID(int32_t mapId, bool changeLine, Vec3 enterPos, const Callback<void()>& loadCallback);
  Vec3 GetCurEnterPoint() const;
  bool IsInCity() const;
  bool IsRelieveByClient() const;
  Vec3 CheckPointAroundCanMove(float posx, float posz, bool bFly, bool largeRangeSearch) const;
  void CreateActions(const std::string& actionId, Vec3 postion, uint32_t entityId, bool fromServer);
  void SetRelive(int32_t reviveType, int32_t reliveCount, bool send);
  void Relive(uint16_t cd, int32_t reliveRemainNum, const std::string& killer, int32_t cost, uint16_t extraCd);
  Ref<Scene> scene() const;
};
