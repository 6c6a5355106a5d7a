#pragma once
#include "actor/equipment/ACTEquip.h"

// Clothing is a material on the body of the model; with a flow, the flow's material in its place. While one loads the
// body has none.
class ACTEquipCloth : public ACTEquip {
  CLASS(ACTEquipCloth, ACTEquip);
  using ACTEquip::ACTEquip;
  using ACTEquip::ChangeSelfShadingLightDir;
  FIELD(0, bool, isMaterialHQ);  // take the record's best material, where it has one

  Ref<eng::Material> GetMaterial() const;  // the body's own copy
  void ChangeEquipShaderAndParams(const Ref<eng::Shader>& shader, const Names& paramsNameList,
                                  const Values& paramsList) override;
  void ChangeSelfShadingLightDir(Vec3 cameraForward) override;
  void OnActorDestroy() override;

 protected:
  void OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
               Callback<void()> callback) override;
  void OnTakeOff() override;
  void OnPutOnFlow(Ref<ACTDataEquipFlow> data) override;
  void OnTakeOffFlow() override;
  bool isLoading() const override { return material_.loading(); }
  Names particlePaths(const ACTDataEquipParticle& data) const override;
  void hangParticle(eng::Node& particle, size_t place, const ACTDataEquipParticle& data) override;

 private:
  eng::Renderer* body() const;
  std::string materialPath() const;
  void wear(const Ref<eng::Material>& material, bool withFlow, const Callback<void()>& callback);

  Loan<eng::Material> material_;
};
