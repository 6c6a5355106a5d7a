#pragma once
#include "actor/equipment/ACTEquipmentType.h"
#include "engine/assets/Asset.h"

// Beside each path stands a place for the loaded asset, which only the content editor fills.

struct ACTDataParticlePrefab : Object {
  CLASS(ACTDataParticlePrefab, Object);
  FIELD(1, std::string, Slot);  // the bone that it hangs on
  FIELD(2, std::string, PrefabPath);
  FIELD(0, Ref<eng::Asset>, Prefab);
  Ref<ACTDataParticlePrefab> Clone() const;
};

// A set of particles that a piece of equipment can show.
struct ACTDataEquipParticle : Object {
  CLASS(ACTDataEquipParticle, Object);
  FIELD(1, int32_t, ID);
  FIELD(2, std::vector<Ref<ACTDataParticlePrefab>>, PrefabList);
  Ref<ACTDataParticlePrefab> CreatePrefab();
  bool DeletePrefab(const Ref<ACTDataParticlePrefab>& prefab);
  Ref<ACTDataEquipParticle> Clone() const;
};

// A material with flowing light that a piece of equipment can show.
struct ACTDataEquipFlow : Object {
  CLASS(ACTDataEquipFlow, Object);
  FIELD(1, int32_t, ID);
  FIELD(2, std::string, MaterialPath);
  FIELD(0, Ref<eng::Asset>, Material);
  Ref<ACTDataEquipFlow> Clone() const;
};

// A model that an actor wears, or the body of the actor itself. "_L" marks what serves at low quality, "_S" and "_SH"
// what serves where the player chooses his character.
struct ACTDataEquipment : Object {
  CLASS(ACTDataEquipment, Object);
  FIELD(1, int32_t, ID);
  FIELD(2, ACTEquipmentType, EquipType, ACTEquipmentType::Cloth);
  // The first piece and its bones: in battle, in a city, at the choice of the character.
  FIELD(3, std::string, Slot);
  FIELD(4, std::string, CitySlot);
  FIELD(32, std::string, SelectSlot);
  FIELD(5, std::string, PrefabPath);
  FIELD(0, Ref<eng::Asset>, Prefab);
  FIELD(25, std::string, PrefabPath_L);
  FIELD(0, Ref<eng::Asset>, Prefab_L);
  FIELD(33, std::string, PrefabPath_S);
  FIELD(0, Ref<eng::Asset>, Prefab_S);
  // The second piece.
  FIELD(6, std::string, Slot2);
  FIELD(7, std::string, CitySlot2);
  FIELD(34, std::string, SelectSlot2);
  FIELD(8, std::string, PrefabPath2);
  FIELD(0, Ref<eng::Asset>, Prefab2);
  FIELD(28, std::string, PrefabPath2_L);
  FIELD(0, Ref<eng::Asset>, Prefab2_L);
  FIELD(35, std::string, PrefabPath2_S);
  FIELD(0, Ref<eng::Asset>, Prefab2_S);
  // The body.
  FIELD(10, std::string, MeshPath);
  FIELD(0, Ref<eng::Asset>, Mesh);
  FIELD(20, std::string, MeshPath_L);
  FIELD(0, Ref<eng::Asset>, Mesh_L);
  FIELD(30, std::string, MeshPath_SH);
  FIELD(0, Ref<eng::Asset>, Mesh_SH);
  FIELD(11, std::string, MaterialPath);
  FIELD(0, Ref<eng::Asset>, Material);
  FIELD(21, std::string, MaterialPath_L);
  FIELD(0, Ref<eng::Asset>, Material_L);
  FIELD(31, std::string, MaterialPath_SH);
  FIELD(0, Ref<eng::Asset>, Material_SH);
  FIELD(12, std::string, MaterialHQPath);
  FIELD(0, Ref<eng::Asset>, MaterialHQ);

  FIELD(14, int32_t, TypeID, 9999);
  FIELD(15, std::vector<Ref<ACTDataEquipParticle>>, ParticleList);
  FIELD(16, std::vector<Ref<ACTDataEquipFlow>>, FlowList);
  FIELD(36, std::string, ShelterShaderName);  // for the look behind scenery
  FIELD(37, std::string, LQShaderName);
  FIELD(38, std::string, MQShaderName);

  std::string GetModelAssetPath() const;
  std::string GetMaterialAssePath() const;

  int32_t HasEquipParticle(int32_t id) const;  // its place in the list, or -1
  Ref<ACTDataEquipParticle> GetEquipParticleData(int32_t id) const;
  Ref<ACTDataEquipParticle> LoadOrCreateParticle(int32_t id);
  Ref<ACTDataEquipParticle> CreateACTDataEquipParticle(int32_t id);
  void RemoveACTDataEquipParticle(int32_t id);

  int32_t HasEquipFlow(int32_t id) const;
  Ref<ACTDataEquipFlow> GetEquipFlowData(int32_t id) const;
  Ref<ACTDataEquipFlow> LoadOrCreateFlow(int32_t id);
  Ref<ACTDataEquipFlow> CreateACTDataEquipFlow(int32_t id);
  void RemoveACTDataEquipFlow(int32_t id);

  Ref<ACTDataEquipment> Clone() const;  // without the variants for cities and qualities
};

// No data file holds these.
struct ACTDataEquipmentFX : Object {
  CLASS(ACTDataEquipmentFX, Object);
  FIELD(1, int32_t, ID);
  FIELD(2, std::string, MaterialPath);
  FIELD(0, Ref<eng::Asset>, Material);
  FIELD(3, std::string, ParticleSysPath);
  FIELD(0, Ref<eng::Asset>, ParticleSys);
  FIELD(4, std::string, EquipSlotLeftPath);
  FIELD(0, Ref<eng::Asset>, EquipSlotLeft);
  FIELD(5, std::string, EquipSlotRightPath);
  FIELD(0, Ref<eng::Asset>, EquipSlotRight);
  FIELD(6, int32_t, TypeID, 9999);
  std::string GetMaterialPath() const;
  std::string GetParticleSysPath() const;
  std::string GetEquipSlotLeftPath() const;
  std::string GetEquipSlotRightPath() const;
  Ref<ACTDataEquipmentFX> Clone() const;
};
