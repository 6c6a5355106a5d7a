/*
 * Declares the classes that report the state of running game parts as Groups. A caller asks
 * through the virtual GetInspectingData of BeInspectedObject, and an override builds its answer
 * from what the inspector watches. Those that follow one object derive from InspectorOf, receive
 * the object at construction and hold it by Handle; those without a single target derive straight
 * from BeInspectedObject. The watched types are only forward declared here, so code that reaches
 * into a target has to include its full header.
 */
#pragma once
#include "developer/inspectors/inspection.h"

class BHEntityBase;
class EntityAvatar;
class EntityCreature;
class EntityDeathDropItem;
class EntityDropItem;
class ObjectPool;
class PlayerAvatar;
class SpaceActionInspectingManager;
class TessikMainCamera;

// An inspector that watches one object. When that has ended, there are no groups.
template<class Target> class InspectorOf : public BeInspectedObject {
 public:
  // Explicit, so a raw pointer never turns into an inspector by itself. The direct subclasses take
  // this constructor over with their using line and add none of their own.
  explicit InspectorOf(Target* target) : _target(target) {}

 protected:
  // A Handle rather than a raw pointer, because the object can end while its inspector still
  // exists; an override has to check it before reading from it.
  Handle<Target> _target;
};

// ---- Creatures, beside their InspectingEntityCreature

class InspectingPlayerAvatar : public InspectorOf<PlayerAvatar> {
  CLASS(InspectingPlayerAvatar, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;

 private:
  void UpdateServerTime();
  void UpdatePlayerSkillInfo();
  void UpdatePlayerActions();
  void UpdatePlayerState();
  void UpdateControlStickState();
  void UpdateUIState();
};

class InspectingAvatar : public InspectorOf<EntityAvatar> {
  CLASS(InspectingAvatar, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};

// Also the base of the puppet, vehicle and air vehicle inspectors. These override nothing, so a
// change to GetInspectingData here changes their groups too.
class InspectingEntityDummy : public InspectorOf<EntityCreature> {  // its AI
  CLASS(InspectingEntityDummy, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};
class InspectingEntityPuppet : public InspectingEntityDummy {
  CLASS(InspectingEntityPuppet, InspectingEntityDummy);
  using InspectingEntityDummy::InspectingEntityDummy;
};
class InspectingEntityVehicle : public InspectingEntityDummy {
  CLASS(InspectingEntityVehicle, InspectingEntityDummy);
  using InspectingEntityDummy::InspectingEntityDummy;
};
class InspectingEntityAirVehicle : public InspectingEntityDummy {
  CLASS(InspectingEntityAirVehicle, InspectingEntityDummy);
  using InspectingEntityDummy::InspectingEntityDummy;
};
// GetInspectingData is not overridden here, so the answer is the one that BeInspectedObject gives.
class InspectingEntityPreview : public InspectorOf<EntityCreature> {  // tells nothing
  CLASS(InspectingEntityPreview, BeInspectedObject);
  using InspectorOf::InspectorOf;
};

class InspectingEntityDropItem : public InspectorOf<EntityDropItem> {
  CLASS(InspectingEntityDropItem, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};
class InspectingEntityClientDropItem : public InspectorOf<EntityDeathDropItem> {
  CLASS(InspectingEntityClientDropItem, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};

// ---- The world

class InspectingCamera : public InspectorOf<TessikMainCamera> {  // no list at all while the camera has no motion
  CLASS(InspectingCamera, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};
class InspectingDrama : public BeInspectedObject {
  CLASS(InspectingDrama, BeInspectedObject);
  Groups GetInspectingData() override;
};
class InspectingVisibleFx : public BeInspectedObject {  // "H" are the effects that the budget never refuses
  CLASS(InspectingVisibleFx, BeInspectedObject);
  // Members of the inspector and not static ones, so each InspectingVisibleFx has four counts of
  // its own, which last between calls.
  FIELD(0, int32_t, HSkillFxCount);
  FIELD(0, int32_t, NotHSkillFxCount);
  FIELD(0, int32_t, HBuffFxCount);
  FIELD(0, int32_t, NotHBuffFxCount);
  Groups GetInspectingData() override;
};

class InspectingActionEntities : public InspectorOf<SpaceActionInspectingManager> {
  CLASS(InspectingActionEntities, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};
class InspectingActionEntity : public InspectorOf<BHEntityBase> {
  CLASS(InspectingActionEntity, BeInspectedObject);
  using InspectorOf::InspectorOf;
  Groups GetInspectingData() override;
};

// ---- Assets and files

class InspectingObjectPool : public BeInspectedObject {
  CLASS(InspectingObjectPool, BeInspectedObject);
  Groups GetInspectingData() override;
};
class InspectingTessikFileSystem : public BeInspectedObject {
  CLASS(InspectingTessikFileSystem, BeInspectedObject);
  Groups GetInspectingData() override;
};
