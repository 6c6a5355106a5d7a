#pragma once
#include "actor/data/ACTDataEquipment.h"
#include "assets/Loan.h"
#include "engine/world/Renderer.h"

class ACTActor;

// One equipment slot of an actor: the record that it wears, with a set of particles and a flow (a material of flowing
// light). What a request needs is loaded in the background, and the newest request wins. The kinds say what is loaded
// and where it goes.
class ACTEquip : public Object {
  CLASS(ACTEquip, Object);
  using OnLoadFinishedDelegate = Callback<void()>;
  using Names = std::vector<std::string>;
  using Values = std::vector<float>;
  explicit ACTEquip(ACTActor& actor);

  CONSTANT(Vec2, lightDirection, Vec2(-0.7071f, -0.7071f));  // on the ground plane, at low quality
  FIELD(0, int32_t, defaultEquipID);                         // worn in place of an unknown id
  FIELD(0, std::string, layer, "Default");                   // of the particles
  FIELD(0, bool, is_select_role);                            // the model stands where the player chooses his character
  FIELD(0, Ref<ACTDataEquipment>, curEquipData);
  FIELD(0, int32_t, curEquipParticleID);
  FIELD(0, Ref<ACTDataEquipParticle>, curEquipParticleData);
  FIELD(0, int32_t, curEquipFlowID);
  FIELD(0, Ref<ACTDataEquipFlow>, curEquipFlowData);
  FIELD(0, OnLoadFinishedDelegate, onLoadEquipFinished);
  FIELD(0, OnLoadFinishedDelegate, onLoadParticleFinished);
  FIELD(0, OnLoadFinishedDelegate, onLoadFlowFinished);

  // ---- Wearing. Id 0 takes off. Only clothing calls the callback, and only when it had to load.
  void PutOn(int32_t equipID, int32_t particleID, int32_t flowID, bool isNormalQuality,
             const Callback<void()>& callback = nullptr);
  void TakeOff();
  void TakeOff(int32_t equipID);  // only if that is worn
  bool NeedToPutOnEquip(const Ref<ACTDataEquipment>& data, int32_t flowID, bool isNormalQuality) const;
  void ChangeParticle(int32_t particleID);  // these two go back to normal quality
  void ChangeFlow(int32_t flowID);
  void ChangeQuality(bool isNormalQuality);
  void PutOnParticle(int32_t particleID);
  void TakeOffParticle();
  void PutOnFlow(int32_t flowID);
  void TakeOffFlow();
  virtual void ChangeParent();  // hangs its objects on their bones again
  virtual void OnActorDestroy();

  // ---- Looks
  void isShelter(bool value);  // the character is behind scenery
  void isTransparent(bool value);
  void ResetShader();
  void ChangeEquipShader(const Ref<eng::Shader>& shader);
  void ChangeEquipParams(const Names& paramsNameList, const Values& paramsList);
  virtual void ChangeEquipShaderAndParams(const Ref<eng::Shader>& shader, const Names& paramsNameList,
                                          const Values& paramsList);
  virtual void ChangeSelfShadingLightDir(Vec3 cameraForward);
  void ChangeSelfShadingLightDir(const Ref<eng::Material>& material, Vec3 cameraForward);
  float GetDot(Vec3 cameraForward, Vec3 lightDir) const;
  void ChangeGameObjectLayer(Handle<eng::Node> object) const;
  void FlowEnableKeyword(const Ref<eng::Material>& material, bool enabled);

  // Without scripts these do nothing.
  void EnableOtherKeyword(const Ref<eng::Material>& material, bool enabled);
  void ReSetShaderName();
  Vec3 GetShadingLightDir(const Ref<eng::Material>& material);
  void SetShadingLightDir(const Ref<eng::Material>& material, Vec3 direction);

 protected:
  // By value: it is called with the members that its own TakeOff clears.
  virtual void OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
                       Callback<void()> callback) = 0;
  virtual void OnPutOnOthers(int32_t particleID, int32_t flowID);
  virtual void OnTakeOff() = 0;
  virtual void OnPutOnParticle(Ref<ACTDataEquipParticle> data);
  virtual void OnTakeOffParticle();
  virtual void OnPutOnFlow(Ref<ACTDataEquipFlow> data) = 0;
  virtual void OnTakeOffFlow() = 0;

  virtual bool isLoading() const = 0;  // particles wait for what they hang on
  virtual Names particlePaths(const ACTDataEquipParticle& data) const = 0;
  virtual void hangParticle(eng::Node& particle, size_t place, const ACTDataEquipParticle& data) = 0;

  eng::Node* bone(const std::string& name) const;
  void switchFlowOff(eng::Renderer* renderer);  // for this one alone: others share the material
  void applyShader(const Ref<eng::Material>& material, const Ref<eng::Shader>& shader, const Names& names,
                   const Values& values);

  Handle<ACTActor> _actor;
  Loan<eng::Node> particles_;
  bool _isNormalQuality = true;

 private:
  struct Sheltered {
    Handle<eng::Material> material;
    Ref<eng::Shader> usual;
  };
  std::vector<Sheltered> sheltered_;
  Vec3 _cameraForward;
  bool _isShelter = false, _isTransparent = false, _actorIsDestory = false;
};
