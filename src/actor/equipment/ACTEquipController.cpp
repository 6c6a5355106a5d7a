/*
 * Owns the equipment slots of one actor and routes requests to them by the kind found in the
 * equipment's record. It also gathers the skinned renderers below the actor's node once and uses
 * that list for highlighting, hiding and reading materials. Visibility events from those renderers
 * set isRendering. A highlight ends through Update, which has to be called regularly for the skin
 * to return to its default value.
 */
#include "actor/equipment/ACTEquipController.h"

#include "actor/ACTActor.h"
#include "actor/ACTEventListener.h"
#include "actor/data/ACTRunTimeData.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ACTEquipController)

ACTEquipController::ACTEquipController(ACTActor& actor)
    : equipCloth(make<ACTEquipCloth>(actor)),
      equipWeapon(make<ACTEquipWeapon>(actor)),
      equipWing(make<ACTEquipWing>(actor)),
      equipMacigWeapon(make<ACTEquipMagicWeapon>(actor)),
      equipGreateWeapon(make<ACTEquipGreatWeapon>(actor)),
      equipSoulcalibur(make<ACTEquipSoulcalibur>(actor)),
      equipMagicFormation(make<ACTEquipMagicFormation>(actor)),
      _actor(&actor) {}

// Asking for the renderers here is what fills the list at creation. They have just been gathered,
// so they are used without the null checks found further down.
void ACTEquipController::made() {
  for (const auto& renderer : GetSkinnedMeshRenderers()) {
    const auto listener = ACTEventListener::Get(&renderer->node());
    listener->onBecameVisible.addOnce(bind(this, &ACTEquipController::OnBecameVisible));
    listener->onBecameInvisible.addOnce(bind(this, &ACTEquipController::OnBecameInvisible));
  }
}

// ---- The slots

Ref<ACTEquip> ACTEquipController::slot(ACTEquipmentType type) const {
  switch (type) {
    case ACTEquipmentType::Cloth: return equipCloth;
    case ACTEquipmentType::Weapon: return equipWeapon;
    case ACTEquipmentType::Wing: return equipWing;
    case ACTEquipmentType::MagicWeapon: return equipMacigWeapon;
    case ACTEquipmentType::GreatWeapon: return equipGreateWeapon;
    case ACTEquipmentType::Soulcalibur: return equipSoulcalibur;
    case ACTEquipmentType::MagicFormation: return equipMagicFormation;
  }
  // A kind without a case above ends here, and callers must be ready for null.
  return nullptr;
}

Ref<ACTEquip> ACTEquipController::slotOfRecord(int32_t equipID) const {
  const auto data = ACTRunTimeData::GetEquipmentData(equipID);
  // An unknown id and a magic formation both give null, and AddEquip and RemoveEquip then do
  // nothing.
  return data && data->EquipType != ACTEquipmentType::MagicFormation ? slot(data->EquipType) : nullptr;
}

void ACTEquipController::AddEquip(int32_t equipID, int32_t particleID, int32_t flowID) {
  SCRIPTED(AddEquip, equipID, particleID, flowID);
  if (const auto found = slotOfRecord(equipID)) found->PutOn(equipID, particleID, flowID, true);
}

void ACTEquipController::RemoveEquip(int32_t equipID) {
  SCRIPTED(RemoveEquip, equipID);
  if (const auto found = slotOfRecord(equipID)) found->TakeOff(equipID);
}

void ACTEquipController::OnActorDestroy() {
  SCRIPTED(OnActorDestroy);
  // Walks the entries of the enum instead of the fields and uses each slot unchecked, so a new
  // kind needs its case in slot() as well.
  for (const auto& kind : enumTypeOf(ACTEquipmentType()).entries())
    slot(ACTEquipmentType(kind.value))->OnActorDestroy();
  // isGathered_ stays true, so the list is not filled again: later calls find no renderers and
  // change nothing.
  _smrList.clear();
}

void ACTEquipController::isTransparent(bool value) {
  SETTER(isTransparent, value);
  equipCloth->isTransparent(value);
  equipWeapon->isTransparent(value);
}

void ACTEquipController::isShelter(bool value) {
  SETTER(isShelter, value);
  equipCloth->isShelter(value);
  equipWeapon->isShelter(value);
}

void ACTEquipController::ChangeSelfShadingLightDir(Vec3 cameraForward) {
  SCRIPTED(ChangeSelfShadingLightDir, cameraForward);
  equipCloth->ChangeSelfShadingLightDir(cameraForward);
  equipWeapon->ChangeSelfShadingLightDir(cameraForward);
}

// ---- The skin

void ACTEquipController::GetMeshRenderer() {
  SCRIPTED(GetMeshRenderer);
  // The first call gathers, later ones return at once. Renderers added to the model afterwards
  // don't enter the list.
  if (std::exchange(isGathered_, true)) return;
  for (eng::Renderer* renderer : _actor->node().below<eng::SkinnedRenderer>()) _smrList.push_back(renderer);
}

std::vector<Handle<eng::Renderer>> ACTEquipController::GetSkinnedMeshRenderers() {
  SCRIPTED(GetSkinnedMeshRenderers);
  GetMeshRenderer();
  return _smrList;
}

std::vector<Ref<eng::Material>> ACTEquipController::GetMaterials() {
  SCRIPTED(GetMaterials);
  GetMeshRenderer();
  std::vector<Ref<eng::Material>> materials;
  // A handle can outlive its renderer, so empty ones are skipped and the result may be shorter
  // than the list.
  for (const auto& renderer : _smrList)
    if (renderer) materials.push_back(renderer->own());
  return materials;
}

// On the materials of this moment: new clothing has brought others since the model was made.
void ACTEquipController::HighLight(float duration, float value) {
  SCRIPTED(HighLight, duration, value);
  // Leaves before storing the value, so that without a skin CheckHighLight has nothing to undo.
  if (_smrList.empty()) return;
  highLightValue = value;
  // A new highlight replaces the end of a running one: 0.5 seconds asked for at 10.0 end at 10.5,
  // and another 0.5 at 10.2 move the end to 10.7.
  highLightEndTime = eng::realTimeD() + duration;
  for (const auto& renderer : _smrList)
    if (renderer && renderer->own()) renderer->own()->set("_HighLight", value);
}

void ACTEquipController::Update() {
  SCRIPTED(Update);
  CheckHighLight();
}

void ACTEquipController::CheckHighLight() {
  SCRIPTED(CheckHighLight);
  // After a highlight of 2 that ends at 10.5, the first check at or after 10.5 sets the value back
  // to 1. From then on the first condition fails, so the duration passed with the default has no
  // effect. The exact comparison works because the reset assigns this same constant.
  if (highLightValue != DEFAULT_HIGH_LIGHT_VALUE && highLightEndTime <= eng::realTimeD())
    HighLight(DEFAULT_HIGH_LIGHT_DURATION, DEFAULT_HIGH_LIGHT_VALUE);
}

void ACTEquipController::SkinVisible(bool visible) {
  SCRIPTED(SkinVisible, visible);
  for (const auto& renderer : GetSkinnedMeshRenderers())
    if (renderer) renderer->enabled(visible);
}

void ACTEquipController::OnBecameVisible(eng::Node* object) {
  SCRIPTED(OnBecameVisible, object);
  isRendering = true;
}

void ACTEquipController::OnBecameInvisible(eng::Node* object) {
  SCRIPTED(OnBecameInvisible, object);
  isRendering = false;
}
