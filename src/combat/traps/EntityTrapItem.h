#pragma once
#include "combat/drops/EntityItemBase.h"
#include "engine/Node.h"

class TrapFxManager;
class TrapManager;

// A circle on the ground that tells the server who steps into it. This is only its frame: the scripts choose radius,
// model and effect, load the model, and have creatures check themselves (EntityCreature::CheckInTrap).
class EntityTrapItem : public EntityItemBase {
  CLASS(EntityTrapItem, EntityItemBase);
  using Models = ById<Handle<eng::Node>>;
  FIELD(0, uint16_t, trap_cfg_id);
  FIELD(0, uint8_t, trap_state, 50);
  FIELD(0, Ref<TrapManager>, trapManager);  // these two until it leaves the world
  FIELD(0, Ref<TrapFxManager>, trapFxManager);

  // What the scripts set.
  FIELD(0, float, _radius);
  FIELD(0, Handle<eng::Node>, model);  // out of the pool of drops
  FIELD(0, int32_t, _modelId);
  FIELD(0, int32_t, _fx_id);
  FIELD(0, int32_t, loading_phase);            // 0: no model was asked for; 1: it is loading
  FIELD(0, bool, need_change_model);           // when it has loaded
  FIELD(0, Ref<Models>, dic, make<Models>());  // its earlier models, by their ids

  EntityTrapItem();
  ~EntityTrapItem() override;
  void made() override;
  void OnEnterWorld() override;
  void OnEnterSpace() override;
  void OnLeaveWorld() override;
  virtual void Update();
  float radius() const;

  Found<eng::Node> GetTransform() const override;
  void CreateModel();
  Ref<List<std::string>> GetResourcePaths() const;  // none when the model has no path
  virtual void OnModelLoaded();
  virtual void ChangeModel();
  virtual void DestroyActor();
  virtual bool CanRelease() const;  // false: the model is destroyed, not kept

  // Only the scripts give these a body.
  void SetTrapRadius();
  void CheckChangeModelAndFx();
  virtual void ChangeTrapFx();

 private:
  static constexpr int32_t kLoading = 1;
  void returnEarlierModels();
};
