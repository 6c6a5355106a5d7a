/*
 * Finds, adds and removes the particle and flow entries of a piece of equipment by ID, and copies
 * the records. Both kinds of entry go through the same few templates, so they follow the same
 * rules: a search runs from the front and the first match wins, and nothing keeps an ID unique.
 * The LoadOrCreate methods search first and append only on a miss.
 */
#include "actor/data/ACTDataEquipment.h"

#include "actor/data/assetPaths.h"
#include "actor/data/cloning.h"
#include "kernel/Method.h"

DESCRIBE(ACTDataParticlePrefab, ACTDataEquipParticle, ACTDataEquipFlow, ACTDataEquipment, ACTDataEquipmentFX)

template<class T> static int32_t placeOfId(const std::vector<Ref<T>>& list, int32_t id) {
  // Reads the ID of the entries it passes, so the list must hold no null reference.
  const auto found = std::ranges::find_if(list, [id](const Ref<T>& one) { return one->ID == id; });
  // Places count from 0: with the IDs 7, 9, 9 a search for 9 gives 1 and a search for 8 gives -1.
  return found == list.end() ? -1 : int32_t(found - list.begin());
}

template<class T> static Ref<T> firstWithId(const std::vector<Ref<T>>& list, int32_t id) {
  const int32_t place = placeOfId(list, id);
  return place < 0 ? nullptr : list[place];
}

// Appends without a search, so creating the same ID twice leaves two entries, and the lookups
// reach the first.
template<class T> static Ref<T> appendWithId(std::vector<Ref<T>>& list, int32_t id) {
  list.push_back(make<T>());
  list.back()->ID = id;
  return list.back();
}

// Takes out one entry a call; a later one with the same ID is then the one that lookups find. An
// unknown ID changes nothing.
template<class T> static void removeFirstWithId(std::vector<Ref<T>>& list, int32_t id) {
  if (const int32_t place = placeOfId(list, id); place >= 0) list.erase(list.begin() + place);
}

Ref<ACTDataParticlePrefab> ACTDataParticlePrefab::Clone() const {
  SCRIPTED(Clone);
  return make<ACTDataParticlePrefab>(*this);
}

Ref<ACTDataParticlePrefab> ACTDataEquipParticle::CreatePrefab() {
  SCRIPTED(CreatePrefab);
  // The caller and the list hold the same object, so what the caller fills in afterwards shows in
  // PrefabList.
  return PrefabList.emplace_back(make<ACTDataParticlePrefab>());
}

bool ACTDataEquipParticle::DeletePrefab(const Ref<ACTDataParticlePrefab>& prefab) {
  SCRIPTED(DeletePrefab, prefab);
  // The argument is copied into a Ref of its own because it may be an element of PrefabList, which
  // changes while the erasing moves the elements along.
  return std::erase(PrefabList, Ref(prefab)) > 0;
}

Ref<ACTDataEquipParticle> ACTDataEquipParticle::Clone() const {
  SCRIPTED(Clone);
  auto copy = make<ACTDataEquipParticle>(*this);
  // Copying the record copied only the references in PrefabList; without this step both records
  // would share their prefabs.
  cloneElements(copy->PrefabList);
  return copy;
}

Ref<ACTDataEquipFlow> ACTDataEquipFlow::Clone() const {
  SCRIPTED(Clone);
  return make<ACTDataEquipFlow>(*this);
}

std::string ACTDataEquipment::GetModelAssetPath() const {
  SCRIPTED(GetModelAssetPath);
  return withoutProjectPrefix(PrefabPath);
}

std::string ACTDataEquipment::GetMaterialAssePath() const {
  SCRIPTED(GetMaterialAssePath);
  return withoutProjectPrefix(MaterialPath);
}

int32_t ACTDataEquipment::HasEquipParticle(int32_t id) const {
  SCRIPTED(HasEquipParticle, id);
  // The first entry is at place 0, so callers must compare with -1 and not take the result for
  // true or false.
  return placeOfId(ParticleList, id);
}

Ref<ACTDataEquipParticle> ACTDataEquipment::GetEquipParticleData(int32_t id) const {
  SCRIPTED(GetEquipParticleData, id);
  return firstWithId(ParticleList, id);
}

Ref<ACTDataEquipParticle> ACTDataEquipment::LoadOrCreateParticle(int32_t id) {
  SCRIPTED(LoadOrCreateParticle, id);
  const auto found = GetEquipParticleData(id);
  return found ? found : CreateACTDataEquipParticle(id);
}

Ref<ACTDataEquipParticle> ACTDataEquipment::CreateACTDataEquipParticle(int32_t id) {
  SCRIPTED(CreateACTDataEquipParticle, id);
  return appendWithId(ParticleList, id);
}

void ACTDataEquipment::RemoveACTDataEquipParticle(int32_t id) {
  SCRIPTED(RemoveACTDataEquipParticle, id);
  removeFirstWithId(ParticleList, id);
}

int32_t ACTDataEquipment::HasEquipFlow(int32_t id) const {
  SCRIPTED(HasEquipFlow, id);
  return placeOfId(FlowList, id);
}

Ref<ACTDataEquipFlow> ACTDataEquipment::GetEquipFlowData(int32_t id) const {
  SCRIPTED(GetEquipFlowData, id);
  return firstWithId(FlowList, id);
}

Ref<ACTDataEquipFlow> ACTDataEquipment::LoadOrCreateFlow(int32_t id) {
  SCRIPTED(LoadOrCreateFlow, id);
  const auto found = GetEquipFlowData(id);
  return found ? found : CreateACTDataEquipFlow(id);
}

Ref<ACTDataEquipFlow> ACTDataEquipment::CreateACTDataEquipFlow(int32_t id) {
  SCRIPTED(CreateACTDataEquipFlow, id);
  return appendWithId(FlowList, id);
}

void ACTDataEquipment::RemoveACTDataEquipFlow(int32_t id) {
  SCRIPTED(RemoveACTDataEquipFlow, id);
  removeFirstWithId(FlowList, id);
}

Ref<ACTDataEquipment> ACTDataEquipment::Clone() const {
  SCRIPTED(Clone);
  auto copy =
      copyOfFields(*this, {"ID", "EquipType", "Slot", "PrefabPath", "Prefab", "Slot2", "PrefabPath2", "Prefab2",
                           "MeshPath", "Mesh", "MaterialPath", "Material", "TypeID", "ParticleList", "FlowList"});
  // The entries are cloned too, so that editing a particle or a flow of the copy leaves the
  // original alone.
  cloneElements(copy->ParticleList);
  cloneElements(copy->FlowList);
  return copy;
}

std::string ACTDataEquipmentFX::GetMaterialPath() const {
  SCRIPTED(GetMaterialPath);
  return withoutProjectPrefix(MaterialPath);
}

std::string ACTDataEquipmentFX::GetParticleSysPath() const {
  SCRIPTED(GetParticleSysPath);
  return withoutProjectPrefix(ParticleSysPath);
}

std::string ACTDataEquipmentFX::GetEquipSlotLeftPath() const {
  SCRIPTED(GetEquipSlotLeftPath);
  return withoutProjectPrefix(EquipSlotLeftPath);
}

std::string ACTDataEquipmentFX::GetEquipSlotRightPath() const {
  SCRIPTED(GetEquipSlotRightPath);
  return withoutProjectPrefix(EquipSlotRightPath);
}

Ref<ACTDataEquipmentFX> ACTDataEquipmentFX::Clone() const {
  SCRIPTED(Clone);
  return make<ACTDataEquipmentFX>(*this);
}
