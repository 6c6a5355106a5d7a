#pragma once
#include "assets/Loan.h"
#include "combat/drops/EntityItemBase.h"
#include "kernel/property.h"

class ActorDropItem;
class DropItemFxManager;

// An item that lies on the ground, with a model and the glow of its quality. Drops are used again under another id.
//   EntityDropItem      can be locked, and is picked by walking to it: EntityDropItemServer, EntityDropItemClient
//   EntityDeathDropItem loot that comes to the player by itself
class EntityDropItemBase : public EntityItemBase {
  CLASS(EntityDropItemBase, EntityItemBase);
  OWN_SETTER(uint32_t, type_id);  // the item
  FIELD(0, uint32_t, team_id);
  FIELD(0, uint32_t, belongAvatar);           // whom it goes to; 0: nobody yet
  FIELD(0, uint32_t, read_bar_time);          // ms that picking it takes
  FIELD(0, float, colliderRange);             // within this radius it is picked
  FIELD(0, uint32_t, pick_id);                // who has tried to, by standing there
  FIELD_AS("type", 0, int32_t, itemType);     // a BagItemType
  FIELD(0, Handle<ActorDropItem>, dropItem);  // moves its model; none without one

  EntityDropItemBase();
  ~EntityDropItemBase() override;
  void Reuse() override;
  void OnEnterWorld() override;
  void OnEnterSpace() override;
  void OnLeaveSpace() override;
  void OnLeaveWorld() override;
  void ClearData() override;
  virtual void Update();
  virtual void Pick();
  virtual bool CanBePickedBySelf();
  float GetColliderRange() const;  // the diameter
  virtual void OnTypeIdChange();   // only the scripts give these two a body
  void PickResult();

  bool IsLoaded() const override;
  Found<eng::Node> GetTransform() const override;
  void CreateModel();                               // once, until it is destroyed
  Ref<List<std::string>> GetResourcePaths() const;  // none when its model has no path
  void SetBoxColliderSize();
  void AddComponent(eng::Node* model);
  virtual void AddActorDropItem(eng::Node* model);
  virtual void OnModelLoaded();
  virtual void LoadEffect();
  virtual void OnEffectLoaded();
  void ReleaseEffect();
  void DestroyModel();

 protected:
  // Pooled models serve both kinds of drops: the motion of the other kind has to go.
  template<class Motion> void moveModelBy(eng::Node& model) { useMotion(model, typeOf<Motion>()); }
  void letModelGo();  // at the end of leaving: a flying model goes on by itself, any other is returned

  FIELD(0, int32_t, _modelId);
  FIELD(0, Ref<List<int32_t>>, boxSize);                 // in cm; may be none
  FIELD(0, Ref<DropItemFxManager>, _dropItemFxManager);  // loot has none

 private:
  void useMotion(eng::Node& model, const Type& motion);
  void takeModel(eng::Node* model);

  Loan<eng::Node> model_, _effect;
  bool _modelLoaded = false;  // one was asked for
};
