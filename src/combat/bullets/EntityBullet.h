#pragma once
#include "assets/Loan.h"
#include "net/entities/Entity.h"

class BulletData;
class BulletEventManager;
class EntityCreature;
class ForceShieldManager;
class TrajectoryManager;

CONSTANTS(BulletState, STANDBY = 0, ACTIVE = 1, ENDED = 2);

// Flies as its row of the bullet table says, and plays timed effects on its model. The server judges the hits of an
// EntityBulletServer; an EntityBulletClient judges its own.
class EntityBullet : public Entity {
  CLASS(EntityBullet, Entity);
  FIELD(0, uint32_t, bullet_cfg_id);
  FIELD(0, uint64_t, create_tick);  // the server's time in ms
  FIELD(0, uint32_t, caster_id);
  FIELD(0, uint32_t, spell_id);
  FIELD(0, uint32_t, action_id);
  FIELD(0, int32_t, org_x);  // in cm along x and z: its origin, or how far from the caster it follows him
  FIELD(0, int32_t, org_y);
  FIELD(0, uint8_t, org_face);       // in steps of 2 degrees
  FIELD(0, uint16_t, force_shield);  // the effect of its shield; 0 for none
  FIELD(0, bool, beAbsorbed);
  FIELD(0, Ref<BulletData>, data);  // from its entry into the world on

  EntityBullet();
  ~EntityBullet() override;
  void OnEnterWorld() override;
  void OnEnterSpace() override;
  void OnLeaveWorld() override;
  virtual void CreateBulletManagers();
  virtual void ReleaseBulletManagers();
  virtual void Update();

  Ref<EntityCreature> GetBulletOwner() const;      // none once the caster is gone
  virtual float GetDuration() const;               // 0: without end
  float age() const;                               // seconds since the server made it
  void UpdatePosition(float x, float y, float z);  // it looks where it goes

  Found<eng::Node> GetTransform() const override;
  virtual void OnModelLoaded();
  virtual void ModifyBulletName();

 protected:
  void nameModel(std::string_view kind) const;
  void playEvents(int32_t trajectoryState) const;

  Ref<TrajectoryManager> _trajectoryManager;

 private:
  void takeModel(eng::Node* model);

  Ref<BulletEventManager> _eventManager;
  Ref<ForceShieldManager> _forceShieldManager;
  Loan<eng::Node> model_;
};

// It flies until the server takes it away.
class EntityBulletServer : public EntityBullet {
  CLASS(EntityBulletServer, EntityBullet);
  void Update() override;
  float GetDuration() const override;
  void ModifyBulletName() override;
};
