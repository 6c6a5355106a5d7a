/*
 * Puts one piece of equipment on an actor, with its particles, its flow and its shaders. PutOn
 * finds the record, then either has OnPutOn do the whole work or changes just the particles. The
 * ids say what is wanted and may be set before the records, which are found later. A change of
 * shelter or transparency goes through ResetShader, which sets the shaders again from the stored
 * flags. Several steps that depend on the kind of equipment have empty bodies here.
 */
#include "actor/equipment/ACTEquip.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/ACTSystemDebug.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/loading/borrow.h"
#include "assets/ShaderRuntime.h"
#include "engine/layers.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTEquip)

static constexpr const char* kFlowKeyword = "EMISSIVE_FLOW_ON";

static Vec2 onGroundPlane(Vec3 direction) { return normalise(Vec2(direction.x, direction.z)); }

ACTEquip::ACTEquip(ACTActor& actor) : _actor(&actor) {}

eng::Node* ACTEquip::bone(const std::string& name) const { return _actor->boneController->GetBoneByName(name); }

// ---- Wearing

void ACTEquip::PutOn(int32_t equipID, int32_t particleID, int32_t flowID, bool isNormalQuality,
                     const Callback<void()>& callback) {
  SCRIPTED(PutOn, equipID, particleID, flowID, isNormalQuality, callback);
  // Once the actor is destroyed, requests have no effect, not even the one with id 0 that takes
  // the piece off.
  if (_actorIsDestory) return;
  if (equipID == 0) return TakeOff();
  auto data = ACTRunTimeData::GetEquipmentData(equipID);
  if (!data) {
    ACTSystemDebug::LogError(fmt("equipID Error (装备模型ID不存在)：{0}", equipID));
    // An unknown id is reported and replaced by the default piece. If that has no record either,
    // what is worn stays on.
    data = ACTRunTimeData::GetEquipmentData(defaultEquipID);
  }
  if (!data) return ACTSystemDebug::LogError(fmt("default equipID Error (装备模型ID不存在)：{0}", defaultEquipID));

  // The callback goes to OnPutOn alone. A caller that changes only the particles, or nothing, gets
  // no call.
  if (NeedToPutOnEquip(data, flowID, isNormalQuality))
    OnPutOn(data, particleID, flowID, isNormalQuality, callback);
  else
    OnPutOnOthers(particleID, flowID);
}

bool ACTEquip::NeedToPutOnEquip(const Ref<ACTDataEquipment>& data, int32_t flowID, bool isNormalQuality) const {
  SCRIPTED(NeedToPutOnEquip, data, flowID, isNormalQuality);
  // The particles are left out because they can change without the model; a new flow or quality
  // puts the whole piece on again.
  return data != curEquipData || isNormalQuality != _isNormalQuality || flowID != curEquipFlowID;
}

void ACTEquip::OnPutOnOthers(int32_t particleID, int32_t flowID) {
  SCRIPTED(OnPutOnOthers, particleID, flowID);
  // The id is stored before its record is looked for, so an id without a record is reported once
  // and not again at each repeated request.
  if (std::exchange(curEquipParticleID, particleID) != particleID) PutOnParticle(particleID);
}

void ACTEquip::TakeOff() {
  SCRIPTED(TakeOff);
  // TakeOffFlow does nothing without a current record, so it has to run before the piece itself
  // goes.
  TakeOffParticle();
  TakeOffFlow();
  OnTakeOff();
}

void ACTEquip::TakeOff(int32_t equipID) {
  SCRIPTED(TakeOff, equipID);
  // A late request to take off an earlier piece must not remove the one that has replaced it.
  if (curEquipData && curEquipData->ID == equipID) TakeOff();
}

void ACTEquip::ChangeParticle(int32_t particleID) {
  SCRIPTED(ChangeParticle, particleID);
  // With nothing on, the wish is dropped and not kept for the next piece.
  if (curEquipData && particleID != curEquipParticleID) PutOn(curEquipData->ID, particleID, curEquipFlowID, true);
}

void ACTEquip::ChangeFlow(int32_t flowID) {
  SCRIPTED(ChangeFlow, flowID);
  // A different flow makes NeedToPutOnEquip say yes, so this goes through OnPutOn, not just
  // PutOnFlow.
  if (curEquipData && flowID != curEquipFlowID) PutOn(curEquipData->ID, curEquipParticleID, flowID, true);
}

// By the ids, not by the records: while the model loads, its particles and flow have none yet.
void ACTEquip::ChangeQuality(bool isNormalQuality) {
  SCRIPTED(ChangeQuality, isNormalQuality);
  if (curEquipData && isNormalQuality != _isNormalQuality)
    OnPutOn(curEquipData, curEquipParticleID, curEquipFlowID, isNormalQuality, nullptr);
}

void ACTEquip::ChangeParent() { SCRIPTED(ChangeParent); }

void ACTEquip::OnActorDestroy() {
  SCRIPTED(OnActorDestroy);
  _actorIsDestory = true;
  // Only the particles are let go here; the ids and records stay as they were.
  particles_.clear();
}

// ---- Particles and flow

void ACTEquip::PutOnParticle(int32_t particleID) {
  SCRIPTED(PutOnParticle, particleID);
  if (!curEquipData) return;
  if (particleID == 0) return TakeOffParticle();
  // An id that the piece does not know is only reported: the particles already there keep hanging.
  // PutOnFlow does the same with a flow.
  if (const auto data = curEquipData->GetEquipParticleData(particleID)) return OnPutOnParticle(data);
  ACTSystemDebug::LogError(fmt("equipID Error (装备ID{0}的粒子ID{1}不存在)：", curEquipData->ID, particleID));
}

void ACTEquip::OnPutOnParticle(Ref<ACTDataEquipParticle> data) {
  SCRIPTED(OnPutOnParticle, data);
  // Must come before the new id and record are written, because TakeOffParticle clears both.
  if (curEquipParticleData) TakeOffParticle();
  curEquipParticleID = data->ID;
  curEquipParticleData = data;
  // While the model loads, there is nothing to hang particles on, but the id and record above are
  // set all the same.
  if (isLoading() || data->PrefabList.empty()) return;
  // The record is captured along, so the particles are hung by the record they were asked for
  // with, whatever is current when they come.
  borrowInstances(particles_, particlePaths(*data), [this, data](eng::Node*) {
    // Slots that have no instance are skipped, and the others keep their index, which hangParticle
    // needs to tell them apart.
    for (size_t i = 0; i < particles_.size(); i++)
      if (particles_[i]) hangParticle(*particles_[i], i, *data);
    onLoadParticleFinished.callIfAlive();
  });
}

void ACTEquip::TakeOffParticle() {
  SCRIPTED(TakeOffParticle);
  OnTakeOffParticle();
  curEquipParticleID = 0;
  curEquipParticleData = nullptr;
}

void ACTEquip::OnTakeOffParticle() {
  SCRIPTED(OnTakeOffParticle);
  particles_.clear();
}

void ACTEquip::PutOnFlow(int32_t flowID) {
  SCRIPTED(PutOnFlow, flowID);
  if (!curEquipData) return;
  if (flowID == 0) return TakeOffFlow();
  if (const auto data = curEquipData->GetEquipFlowData(flowID)) return OnPutOnFlow(data);
  ACTSystemDebug::LogError(fmt("equipID Error (装备ID{0}的流光ID{1}不存在)：", curEquipData->ID, flowID));
}

void ACTEquip::TakeOffFlow() {
  SCRIPTED(TakeOffFlow);
  if (!curEquipData) return;
  // Runs while the id and record of the flow are still set, so it can read what it has to undo.
  OnTakeOffFlow();
  curEquipFlowID = 0;
  curEquipFlowData = nullptr;
}

void ACTEquip::FlowEnableKeyword(const Ref<eng::Material>& material, bool enabled) {
  SCRIPTED(FlowEnableKeyword, material, enabled);
  material->keyword(kFlowKeyword, enabled);
  EnableOtherKeyword(material, enabled);
}

void ACTEquip::switchFlowOff(eng::Renderer* renderer) {
  // Asks the shared material first, so own() is called only where there is a flow to switch off.
  if (renderer && renderer->shared() && renderer->shared()->keyword(kFlowKeyword))
    FlowEnableKeyword(renderer->own(), false);
}

void ACTEquip::ChangeGameObjectLayer(Handle<eng::Node> object) const {
  SCRIPTED(ChangeGameObjectLayer, object);
  if (object) object->layerAll(eng::layerOf(layer));
}

// ---- Looks

void ACTEquip::isShelter(bool value) {
  SETTER(isShelter, value);
  if (std::exchange(_isShelter, value) == value) return;
  // Each material gets back the shader it had before the shelter, unless it is gone by now. The
  // list is emptied before ResetShader runs, since entering the shelter fills it again.
  for (const Sheltered& worn : std::exchange(sheltered_, {}))
    if (worn.material) worn.material->shader = worn.usual;
  ResetShader();
}

void ACTEquip::isTransparent(bool value) {
  SETTER(isTransparent, value);
  if (std::exchange(_isTransparent, value) != value) ResetShader();
}

void ACTEquip::ResetShader() {
  SCRIPTED(ResetShader);
  // The setters have stored their flags by now; only the shaders are left alone.
  if (is_select_role) return;
  ReSetShaderName();
  // Comes after ReSetShaderName, so the shelter wins over whatever that sets. The piece's own
  // shelter shader goes before the common one.
  if (_isShelter) {
    const bool hasOwn = curEquipData && !curEquipData->ShelterShaderName.empty();
    ChangeEquipShader(
        ShaderRuntime::Find(hasOwn ? curEquipData->ShelterShaderName : "TESSIK2/Character/Player_Shelter"));
  }
  // A reset knows no camera, so it passes on the direction that was last given.
  ChangeSelfShadingLightDir(_cameraForward);
}

void ACTEquip::ChangeEquipShader(const Ref<eng::Shader>& shader) {
  SCRIPTED(ChangeEquipShader, shader);
  // A shader that was not found stops here, because further on null means that the shader stays
  // and only parameters change.
  if (shader) ChangeEquipShaderAndParams(shader, {}, {});
}

void ACTEquip::ChangeEquipParams(const Names& paramsNameList, const Values& paramsList) {
  SCRIPTED(ChangeEquipParams, paramsNameList, paramsList);
  ChangeEquipShaderAndParams(nullptr, paramsNameList, paramsList);
}

void ACTEquip::ChangeEquipShaderAndParams(const Ref<eng::Shader>& shader, const Names& paramsNameList,
                                          const Values& paramsList) {
  SCRIPTED(ChangeEquipShaderAndParams, shader, paramsNameList, paramsList);
}

// Works on one material: without a shader it sets only the parameters, and without names only the
// shader.
void ACTEquip::applyShader(const Ref<eng::Material>& material, const Ref<eng::Shader>& shader, const Names& names,
                           const Values& values) {
  if (!material) return;
  // Checked before anything changes, so a failing call leaves the material as it was. Two names
  // with one value throw; values left over are ignored.
  if (values.size() < names.size()) throw IndexError("a parameter of a shader has no value");
  // Only the first shader is noted. If a sheltered material went from A to the shelter shader and
  // then to B, noting it twice would bring back the wrong one; so A stays.
  if (shader && _isShelter && std::ranges::count(sheltered_, material.get(), [](auto& s) { return s.material.get(); }) == 0)
    sheltered_.push_back({material.get(), material->shader});
  if (shader) material->shader = shader;
  for (size_t i = 0; i < names.size(); i++) material->set(names[i], values[i]);
}

void ACTEquip::ChangeSelfShadingLightDir(Vec3 cameraForward) {
  SCRIPTED(ChangeSelfShadingLightDir, cameraForward);
  _cameraForward = cameraForward;
}

// A light that shines the way the camera looks is mirrored.
void ACTEquip::ChangeSelfShadingLightDir(const Ref<eng::Material>& material, Vec3 cameraForward) {
  SCRIPTED(ChangeSelfShadingLightDir, material, cameraForward);
  const Vec3 light = GetShadingLightDir(material);
  // With the camera looking along (0, 0, 1), a light of (0, 1, 1) becomes (0, 1, -1) and keeps its
  // height. Its dot product is then -1, so the same call again leaves it alone.
  if (_isNormalQuality && GetDot(cameraForward, light) > 0) SetShadingLightDir(material, {-light.x, light.y, -light.z});
}

float ACTEquip::GetDot(Vec3 cameraForward, Vec3 lightDir) const {
  SCRIPTED(GetDot, cameraForward, lightDir);
  const Vec2 view = onGroundPlane(cameraForward);
  // Heights do not count. Outside normal quality the view is bent by lightDirection and turned
  // round: view (0, 1) and lightDirection (1, 0) give about (-0.71, -0.71), so a light along (0,
  // 1) yields -0.71. ChangeSelfShadingLightDir asks only in normal quality and so gets the plain
  // view.
  return (_isNormalQuality ? view : -normalise(view + lightDirection)).dot(onGroundPlane(lightDir));
}

void ACTEquip::EnableOtherKeyword(const Ref<eng::Material>& material, bool enabled) {
  // FlowEnableKeyword calls this with each switch of the flow, for keywords that have to change
  // along with it.
  SCRIPTED(EnableOtherKeyword, material, enabled);
}

void ACTEquip::ReSetShaderName() { SCRIPTED(ReSetShaderName); }

Vec3 ACTEquip::GetShadingLightDir(const Ref<eng::Material>& material) {
  SCRIPTED(GetShadingLightDir, material);
  return {};
}

void ACTEquip::SetShadingLightDir(const Ref<eng::Material>& material, Vec3 direction) {
  // Belongs together with GetShadingLightDir: whoever fills in one needs the other, as the next
  // check has to read the direction that was set here.
  SCRIPTED(SetShadingLightDir, material, direction);
}
