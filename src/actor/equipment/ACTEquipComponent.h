#pragma once
#include "actor/equipment/ACTEquip.h"

// A slot that shows models of its own: the base of weapons, wings and the like.
class ACTEquipComponent : public ACTEquip {
  CLASS(ACTEquipComponent, ACTEquip);
  // What a slot expects, and its complaint about a record of another kind, which it wears all the same.
  struct Kind {
    ACTEquipmentType type;
    const char* complaint;
  };
  ACTEquipComponent(ACTActor& actor, Kind kind) : ACTEquip(actor), kind_(kind) {}

  eng::Node* model(size_t place = 0) const { return models_[place]; }  // none while it loads
  void OnActorDestroy() override;

 protected:
  void OnPutOnOthers(int32_t particleID, int32_t flowID) override;
  void OnTakeOff() override;
  void OnPutOnFlow(Ref<ACTDataEquipFlow> data) override;
  void OnTakeOffFlow() override;
  bool isLoading() const override { return models_.loading(); }
  Names particlePaths(const ACTDataEquipParticle& data) const override;  // the set's first entry, once for each model

  // Makes the record the worn one and loads these models for it; then come modelsArrived, particles and flow.
  void wear(const Ref<ACTDataEquipment>& data, int32_t particleID, int32_t flowID, const Names& paths);
  virtual void modelsArrived() = 0;
  virtual const Loan<eng::Node>& flowCarriers() const = 0;  // the objects whose renderers show a flow

  const Kind kind_;
  Loan<eng::Node> models_;

 private:
  void showFlow(const Ref<eng::Material>& material);
  Loan<eng::Material> flow_;
};
