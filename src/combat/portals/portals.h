#pragma once
#include "combat/portals/EntityPortalBase.h"

// The portal of one player's mission; nobody else sees it.
class EntityPortal : public EntityPortalBase {
  CLASS(EntityPortal, EntityPortalBase);
  FIELD(0, uint64_t, owner_dbid);
  FIELD(0, uint32_t, mission_id);

  void CreateModel() override;
  Ref<List<std::string>> GetResourcePaths() const override;
  void ShowBillboard() override;
  void HideBillboard() override;

 private:
  uint64_t numberInName() const override { return owner_dbid; }
};

// The portal into an instance, for all.
class EntityCombatPortal : public EntityPortalBase {
  CLASS(EntityCombatPortal, EntityPortalBase);
  FIELD(0, uint8_t, portal_id);
  FIELD(0, int32_t, enter_count);
  FIELD(0, uint32_t, inst_id);

  Ref<List<std::string>> GetResourcePaths() const override;
  void ShowBillboard() override;
  void HideBillboard() override;

 private:
  uint64_t numberInName() const override { return portal_id; }
};
