/*
 * Carries an entity's dress ids over to the equipment slots of its actor. A new model gets
 * everything: OnActorLoaded sets the default ids, then PutOnEquips reads all ids into _data and
 * puts the slots on from there. A changed property takes a shorter path through change, which
 * refills and puts on just that slot. Both paths share the table in dresses, which ties a slot to
 * its property, its listener and the function that turns its dress id into a model.
 */
#include "actor/equipment/AvatarEquipManager.h"

#include "actor/ACTActor.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/ModelEquipTools.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "script/ScriptTable.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/system/create_player_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(AvatarEquipManager)

// A slot that follows a property of the entity. The cloth does not: new clothing comes with a new model.
struct AvatarEquipManager::Dress {
  ACTEquipmentType type;
  const char* property;
  void (AvatarEquipManager::*onChange)();
  void (*fill)(const Ref<AvatarModelData>& data, int32_t dressId, int32_t vocation);
  bool isHiddenInDisguise;
};

std::span<const AvatarEquipManager::Dress> AvatarEquipManager::dresses() {
  using enum ACTEquipmentType;
  using Tools = ModelEquipTools;
  // The order matters: PutOnEquips passes ids[0] to ids[5] by position, as weapon, wing, magic
  // weapon, great weapon, soulcalibur and matrix. Moving a row without changing that call would
  // send an id to the wrong slot.
  static constexpr Dress rows[] = {
      {Weapon, "weapon_dress_id", &Self::OnWeaponChanged, Tools::ResetAvatarModelWeaponData, false},
      {Wing, "wing_dress_id", &Self::OnWingChanged, Tools::ResetAvatarModelWingData, true},
      {MagicWeapon, "magic_weapon_dress_id", &Self::OnMagicWeaponChanged, Tools::ResetAvatarModelMagicWeaponData, true},
      {GreatWeapon, "great_weapon_dress_id", &Self::OnGreatWeaponChanged, Tools::ResetAvatarModelGreatWeaponData,
       false},
      {Soulcalibur, "soulcalibur_dress_id", &Self::OnSoulcaliburChanged, Tools::ResetAvatarModelSoulcaliburData, true},
      {MagicFormation, "matrix_dress_id", &Self::OnMatrixDressIdChanged, Tools::ResetAvatarModelMagicFormationData,
       true},
  };
  return rows;
}

static bool chapterShowsWings() {
  return GameData::inst_type_operate_helper::IsShowWing(GameSceneManager::GetInstance()->chapterType());
}

// In the scenes that have one, every character wears that of the local player.
static int32_t ultraDressId() {
  if (!GameSceneManager::GetInstance()->IsInUltraMan()) return 0;
  try {
    return int32_t(PlayerAvatar::Player()->luaScritp->at("ultra_dress_id").to<uint32_t>());
  } catch (const Error&) {
    // If the id can't be read, 0 makes clothId fall back on the character's own cloth.
    return 0;
  }
}

AvatarEquipManager::AvatarEquipManager(EntityAvatar* owner) : _owner(owner) {}

void AvatarEquipManager::made() {
  for (const Dress& dress : dresses())
    EntityPropertyManager::Instance()->AddEventListener(&*_owner, dress.property, bind(this, dress.onChange));
  EventDispatcher::AddEventListener(EntityEvents::REFRESH_WING, bind(this, &Self::OnWingChanged));
}

void AvatarEquipManager::Release() {
  SCRIPTED(Release);
  // Mirrors made, with the same owner, property and bound method, so that the listeners added
  // there are the ones taken off.
  for (const Dress& dress : dresses())
    EntityPropertyManager::Instance()->RemoveEventListener(&*_owner, dress.property, bind(this, dress.onChange));
  EventDispatcher::RemoveEventListener(EntityEvents::REFRESH_WING, bind(this, &Self::OnWingChanged));
}

// ---- A new model

void AvatarEquipManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  SetDefaultEquip();
  PutOnEquips();
}

void AvatarEquipManager::SetDefaultEquip() {
  SCRIPTED(SetDefaultEquip);
  if (!_owner->actor()) return;
  const auto slots = _owner->actor()->equipController;
  slots->equipCloth->defaultEquipID = GameData::create_player_helper::GetDefaultFashionModelId(_owner->vocation);
  slots->equipWeapon->defaultEquipID = GameData::create_player_helper::GetDefaultWeaponModelId(_owner->vocation);
}

void AvatarEquipManager::PutOnEquips() {
  SCRIPTED(PutOnEquips);
  if (!_owner->actor()) return;
  std::vector<int32_t> ids;
  for (const Dress& dress : dresses()) ids.push_back(shownId(dress));
  // Hidden slots come in as 0 here, so they are cleared and don't keep an earlier model.
  ModelEquipTools::ResetAvatarModelData(_data, _owner->vocation, clothId(), ids[0], ids[1], ids[2], ids[3], ids[4],
                                        ids[5]);
  putOn(ACTEquipmentType::Cloth);
  for (const Dress& dress : dresses()) putOn(dress.type);
}

int32_t AvatarEquipManager::clothId() const {
  // A battle spirit comes before the scene's shared cloth, and that before the entity's own. The
  // spirit's number itself serves as the cloth id.
  if (_owner->battleSpirit > 0) return _owner->battleSpirit;
  const int32_t ultra = ultraDressId();
  return ultra ? ultra : dressId("cloth_dress_id");
}

// A battle spirit wears nothing but its cloth.
bool AvatarEquipManager::isHidden(const Dress& dress) const {
  return _owner->battleSpirit > 0 || (dress.isHiddenInDisguise && _owner->mysterious_state_bool);
}

int32_t AvatarEquipManager::shownId(const Dress& dress) const { return isHidden(dress) ? 0 : dressId(dress.property); }

int32_t AvatarEquipManager::dressId(const char* property) const { return getMember(*_owner, property).to<int32_t>(); }

void AvatarEquipManager::putOn(ACTEquipmentType type) {
  const auto info = _data->GetEquipInfo(type);
  // This writes to the record in _data, so the wing's id stays 0 until change or PutOnEquips fills
  // the slot again.
  if (type == ACTEquipmentType::Wing && !chapterShowsWings()) info->equipID = 0;
  _owner->actor()->equipController->slot(type)->PutOn(info->equipID, info->particle, info->flow,
                                                      _owner->modelNormalQuality());
}

// ---- A change of one property

void AvatarEquipManager::change(ACTEquipmentType type) {
  // The type must have a row in the table. Cloth has none, so it can't be passed here.
  const Dress& dress = *std::ranges::find(dresses(), type, &Dress::type);
  // A hidden slot keeps its old record. PutOnEquips reads the entity's ids afresh, so it picks up
  // the change later.
  if (isHidden(dress)) return;
  dress.fill(_data, dressId(dress.property), _owner->vocation);
  // Without a model the record is still filled, but nothing is put on.
  if (_owner->actor()) putOn(type);
}

void AvatarEquipManager::OnWingChanged() {
  SCRIPTED(OnWingChanged);
  // Where the chapter hides wings this goes on even while IsSwitchScene2 is set, and putOn then
  // puts on 0.
  if (!(_owner->IsSwitchScene2 && chapterShowsWings())) change(ACTEquipmentType::Wing);
}

void AvatarEquipManager::OnWeaponChanged() {
  SCRIPTED(OnWeaponChanged);
  change(ACTEquipmentType::Weapon);
}

void AvatarEquipManager::OnGreatWeaponChanged() {
  SCRIPTED(OnGreatWeaponChanged);
  change(ACTEquipmentType::GreatWeapon);
}

void AvatarEquipManager::OnMagicWeaponChanged() {
  SCRIPTED(OnMagicWeaponChanged);
  change(ACTEquipmentType::MagicWeapon);
}

void AvatarEquipManager::OnSoulcaliburChanged() {
  SCRIPTED(OnSoulcaliburChanged);
  change(ACTEquipmentType::Soulcalibur);
}

void AvatarEquipManager::OnMatrixDressIdChanged() {
  SCRIPTED(OnMatrixDressIdChanged);
  change(ACTEquipmentType::MagicFormation);
}
