/*
 * Puts clothing on an actor by giving the skinned renderer of the body another material. A request
 * notes its record, flow and quality, picks one material path from them and borrows that material;
 * once it arrives, wear puts it on the body, runs the callback and then deals with particles and
 * flow. A flow is a whole material here, so choosing another flow goes through the same putting on
 * again. Shader and light changes work on the material that the body's renderer calls its own.
 */
#include "actor/equipment/ACTEquipCloth.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/ACTSystemDebug.h"
#include "actor/data/assetPaths.h"
#include "actor/loading/borrow.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(ACTEquipCloth)

eng::Renderer* ACTEquipCloth::body() const {
  const eng::Node* node = _actor->boneController->GetHumanBody();
  return node ? node->get<eng::SkinnedRenderer>() : nullptr;
}

void ACTEquipCloth::OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
                            Callback<void()> callback) {
  SCRIPTED(OnPutOn, data, particleID, flowID, isNormalQuality, callback);
  if (data->EquipType != ACTEquipmentType::Cloth) ACTSystemDebug::LogError(fmt("equipID is not a Cloth:{0}", data->ID));
  _isNormalQuality = isNormalQuality;
  if (curEquipData) TakeOff();
  curEquipData = data;
  curEquipParticleID = particleID;
  // A flow for which the record has no data leaves both flow fields empty, and the path then comes
  // from the clothing itself. The fields must be set before the loan, as materialPath reads them.
  curEquipFlowData = flowID > 0 ? data->GetEquipFlowData(flowID) : nullptr;
  curEquipFlowID = curEquipFlowData ? flowID : 0;
  borrowAsset(material_, materialPath(), [this, flowID, callback](eng::Material* material) {
    // A null material means that the load failed: the error is logged, and neither the callback
    // nor the load notices run.
    if (material) return wear(material, flowID != 0, callback);
    ACTSystemDebug::LogError(fmt("装备加载出错 {0} MaterialPath:{1}", curEquipData->ID, materialPath()));
  });
}

// The flow comes first, then the best material, then the choice by quality. With isMaterialHQ set
// and a MaterialHQPath present, low quality still gets the HQ material; with a flow, neither flag
// counts.
std::string ACTEquipCloth::materialPath() const {
  if (curEquipFlowData) return curEquipFlowData->MaterialPath;
  if (isMaterialHQ && !curEquipData->MaterialHQPath.empty()) return curEquipData->MaterialHQPath;
  return pathByQuality(_isNormalQuality, curEquipData->MaterialPath, curEquipData->MaterialPath_L);
}

void ACTEquipCloth::wear(const Ref<eng::Material>& material, bool withFlow, const Callback<void()>& callback) {
  // The callbacks below may release the last outside reference to this slot; this one keeps its
  // members valid until the end.
  const Ref<ACTEquipCloth> alive = this;
  if (withFlow) FlowEnableKeyword(material, true);  // before the body takes a copy of its own
  if (eng::Renderer* renderer = body()) {
    renderer->shared(material);
    renderer->castsShadows = false;
    renderer->takesShadows = false;
    ResetShader();
    callback.callIfAlive();
  }
  if (!_actor || isLoading()) return;  // the callback has ended the actor, or has asked for other clothing

  // Comes after the check above, so that a request made by the callback brings its own particles
  // when its material arrives, rather than getting them from this call.
  PutOnParticle(curEquipParticleID);
  // With a flow the material just put on already shows it, so there is nothing left but to give
  // notice.
  if (withFlow)
    onLoadFlowFinished.callIfAlive();
  else
    TakeOffFlow();
  onLoadEquipFinished.callIfAlive();
}

void ACTEquipCloth::OnTakeOff() {
  SCRIPTED(OnTakeOff);
  eng::Renderer* renderer = body();
  if (!renderer) return ACTSystemDebug::LogError("clothSlot is not found!!");
  renderer->shared(nullptr);
  material_.cancel();
  curEquipData = nullptr;
}

void ACTEquipCloth::OnActorDestroy() {
  SCRIPTED(OnActorDestroy);
  ACTEquip::OnActorDestroy();
  material_.clear();
}

// Puts the same record on again with the same particles and quality but the new flow. No callback
// goes along, so listeners learn of the result through the load notices.
void ACTEquipCloth::OnPutOnFlow(Ref<ACTDataEquipFlow> data) {
  SCRIPTED(OnPutOnFlow, data);
  OnPutOn(curEquipData, curEquipParticleID, data->ID, _isNormalQuality, nullptr);
}

void ACTEquipCloth::OnTakeOffFlow() {
  SCRIPTED(OnTakeOffFlow);
  switchFlowOff(body());
}

ACTEquip::Names ACTEquipCloth::particlePaths(const ACTDataEquipParticle& data) const {
  Names paths;
  for (const auto& prefab : data.PrefabList) paths.push_back(prefab->PrefabPath);
  return paths;
}

void ACTEquipCloth::hangParticle(eng::Node& particle, size_t place, const ACTDataEquipParticle& data) {
  // Paths were listed in the order of PrefabList, so place 1 hangs on the Slot of entry 1. A place
  // past the end of the list gets no parent here.
  if (place < data.PrefabList.size()) particle.parent(bone(data.PrefabList[place]->Slot), false);
  ChangeGameObjectLayer(&particle);
}

Ref<eng::Material> ACTEquipCloth::GetMaterial() const {
  SCRIPTED(GetMaterial);
  eng::Renderer* renderer = body();
  return renderer ? renderer->own() : nullptr;
}

void ACTEquipCloth::ChangeEquipShaderAndParams(const Ref<eng::Shader>& shader, const Names& paramsNameList,
                                               const Values& paramsList) {
  SCRIPTED(ChangeEquipShaderAndParams, shader, paramsNameList, paramsList);
  applyShader(GetMaterial(), shader, paramsNameList, paramsList);
}

void ACTEquipCloth::ChangeSelfShadingLightDir(Vec3 cameraForward) {
  SCRIPTED(ChangeSelfShadingLightDir, cameraForward);
  ACTEquip::ChangeSelfShadingLightDir(cameraForward);
  // A zero direction goes to the base alone; the material keeps the light that it has.
  if (cameraForward == Vec3()) return;
  const auto material = GetMaterial();
  if (material && !contains(material->name, "Default-Diffuse") && !contains(material->name, "DefaultMaterial"))
    ChangeSelfShadingLightDir(material, cameraForward);
}
