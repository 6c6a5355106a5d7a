#pragma once
#include "assets/Loan.h"
#include "combat/drops/EntityItemBase.h"

// A model on the ground that the player can touch. The scripts name the model, show the sign above it, and know what a
// touch does.
class EntityPortalBase : public EntityItemBase {
  CLASS(EntityPortalBase, EntityItemBase);
  void OnEnterSpace() override;
  void OnLeaveWorld() override;
  Vec3 GetTriggerWidth() const override;

  Found<eng::Node> GetTransform() const override;
  Handle<eng::Node> portalModel() const;
  virtual void CreateModel();  // once
  void OnModelLoaded();
  void DestroyModel();

  // Each kind has these for the scripts to replace.
  virtual Ref<List<std::string>> GetResourcePaths() const = 0;
  virtual void ShowBillboard() = 0;
  virtual void HideBillboard() = 0;

 private:
  virtual uint64_t numberInName() const = 0;

  Loan<eng::Node> model_;
  bool _modelLoaded = false;  // it was asked for
};
