/*
 * Turns dress ids or an equipment text into the model numbers of an AvatarModelData. Each filler
 * changes one slot in place, and ResetAvatarModelData runs the defaults and then all seven
 * fillers. The text path changes only the slots it names, and it also sets flow and particle,
 * which the id path leaves alone. CalculateEquipInfoStr writes the same form that
 * ResetAvatarModelDataByString reads.
 */
#include "actor/equipment/ModelEquipTools.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/wingHelpers.h"
#include "tables/system/create_player_helper.h"

DESCRIBE(ModelEquipTools)

using Slot = ACTEquipmentType;

Ref<AvatarModelData> ModelEquipTools::CreateAvatarModelDataByVocation(int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, CreateAvatarModelDataByVocation, vocation);
  auto data = make<AvatarModelData>();
  // Must come before the defaults, which pick the cloth by the vocation stored in the data.
  data->vocation = vocation;
  ResetAvatarModelDataByDefault(data);
  return data;
}

Ref<AvatarModelData> ModelEquipTools::CreateAvatarModelData(int32_t vocation, int32_t cloth_dress_id, int32_t wingId,
                                                            int32_t magic_weapon_dress_id,
                                                            int32_t great_weapon_dress_id, int32_t weapon_dress_id,
                                                            int32_t soulcalibur_dress_id, int32_t matrix_dress_id) {
  SCRIPTED_STATIC(ModelEquipTools, CreateAvatarModelData, vocation, cloth_dress_id, wingId, magic_weapon_dress_id,
                  great_weapon_dress_id, weapon_dress_id, soulcalibur_dress_id, matrix_dress_id);
  auto data = make<AvatarModelData>();
  // The ids are all int32_t, so the compiler wouldn't notice a swap: the weapon id, fifth of the
  // ids here, goes in second, ahead of the wing.
  ResetAvatarModelData(data, vocation, cloth_dress_id, weapon_dress_id, wingId, magic_weapon_dress_id,
                       great_weapon_dress_id, soulcalibur_dress_id, matrix_dress_id);
  return data;
}

Ref<AvatarModelData> ModelEquipTools::CreateAvatarModelDataByVocationAndEquipInfo(int32_t vocation,
                                                                                  const std::string& equipInfoStr) {
  SCRIPTED_STATIC(ModelEquipTools, CreateAvatarModelDataByVocationAndEquipInfo, vocation, equipInfoStr);
  // Defaults come first, so a slot that the text doesn't name keeps its own: "11:2003,5,0" alone
  // leaves the vocation's cloth on.
  auto data = CreateAvatarModelDataByVocation(vocation);
  ResetAvatarModelDataByString(data, equipInfoStr);
  return data;
}

void ModelEquipTools::ResetAvatarModelData(const Data& modelData, int32_t vocation, int32_t cloth_dress_id,
                                           int32_t weapon_dress_id, int32_t wingId, int32_t magic_weapon_dress_id,
                                           int32_t great_weapon_dress_id, int32_t soulcalibur_dress_id,
                                           int32_t matrix_dress_id) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelData, modelData, vocation, cloth_dress_id, weapon_dress_id, wingId,
                  magic_weapon_dress_id, great_weapon_dress_id, soulcalibur_dress_id, matrix_dress_id);
  modelData->vocation = vocation;
  // Has to precede the cloth filler: with cloth id 0 that one writes nothing, and the default
  // model set here remains. It needs the vocation just stored.
  ResetAvatarModelDataByDefault(modelData);
  ResetAvatarModelClothData(modelData, cloth_dress_id, vocation);
  ResetAvatarModelWeaponData(modelData, weapon_dress_id, vocation);
  ResetAvatarModelWingData(modelData, wingId, vocation);
  ResetAvatarModelMagicWeaponData(modelData, magic_weapon_dress_id, vocation);
  ResetAvatarModelGreatWeaponData(modelData, great_weapon_dress_id, vocation);
  ResetAvatarModelSoulcaliburData(modelData, soulcalibur_dress_id, vocation);
  ResetAvatarModelMagicFormationData(modelData, matrix_dress_id, vocation);
}

void ModelEquipTools::ResetAvatarModelDataByDefault(const Data& modelData) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelDataByDefault, modelData);
  // Touches equipID alone; flow and particle keep the values they had, which are 0 in new data.
  for (auto& [slot, info] : *modelData->equips)
    info->equipID =
        slot == Slot::Cloth ? GameData::create_player_helper::GetDefaultFashionModelId(modelData->vocation) : 0;
}

void ModelEquipTools::ResetAvatarModelClothData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelClothData, modelData, id, vocation);
  // The vocation used is the argument; modelData->vocation is neither read nor changed, here or in
  // the other fillers.
  if (id != 0) modelData->GetEquipInfo(Slot::Cloth)->equipID = GameData::fashion_helper::GetModel(id, vocation);
}

void ModelEquipTools::ResetAvatarModelWeaponData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelWeaponData, modelData, id, vocation);
  // Unlike for the cloth, id 0 is written as no model, so taking the weapon off clears the slot.
  // The fillers below do the same.
  modelData->GetEquipInfo(Slot::Weapon)->equipID = id == 0 ? 0 : GameData::fashion_helper::GetModel(id, vocation);
}
void ModelEquipTools::ResetAvatarModelWingData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelWingData, modelData, id, vocation);
  // Wing, magic weapon, great weapon and magic formation get their models from this helper; cloth,
  // weapon and soulcalibur from fashion_helper.
  modelData->GetEquipInfo(Slot::Wing)->equipID =
      id == 0 ? 0 : GameData::wing_and_changeling_helper::GetModelId(id, vocation);
}
void ModelEquipTools::ResetAvatarModelMagicWeaponData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelMagicWeaponData, modelData, id, vocation);
  modelData->GetEquipInfo(Slot::MagicWeapon)->equipID =
      id == 0 ? 0 : GameData::wing_and_changeling_helper::GetModelId(id, vocation);
}
void ModelEquipTools::ResetAvatarModelGreatWeaponData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelGreatWeaponData, modelData, id, vocation);
  modelData->GetEquipInfo(Slot::GreatWeapon)->equipID =
      id == 0 ? 0 : GameData::wing_and_changeling_helper::GetModelId(id, vocation);
}
void ModelEquipTools::ResetAvatarModelSoulcaliburData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelSoulcaliburData, modelData, id, vocation);
  modelData->GetEquipInfo(Slot::Soulcalibur)->equipID = id == 0 ? 0 : GameData::fashion_helper::GetModel(id, vocation);
}
void ModelEquipTools::ResetAvatarModelMagicFormationData(const Data& modelData, int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelMagicFormationData, modelData, id, vocation);
  modelData->GetEquipInfo(Slot::MagicFormation)->equipID =
      id == 0 ? 0 : GameData::wing_and_changeling_helper::GetModelId(id, vocation);
}

static void readSlot(AvatarModelData& data, const std::string& entry) {
  // "11:2003,5,0" splits into "11" and "2003,5,0", and the second half into model 2003, flow 5 and
  // particle 0 for slot 11, the weapon.
  auto halves = split(entry, ":");
  auto numbers = split(halves.size() > 1 ? halves[1] : "", ",");
  // An entry without a colon gets an empty second half and so fails here too. Numbers past the
  // third are ignored.
  if (numbers.size() < 3) throw FormatError("a slot needs three numbers");
  // All four numbers are parsed before anything is written, so a malformed one leaves its slot as
  // it was.
  const int32_t model = parse<int32_t>(numbers[0]), flow = parse<int32_t>(numbers[1]);
  const int32_t particle = parse<int32_t>(numbers[2]);
  auto& info = data.GetEquipInfo(ACTEquipmentType(parse<int32_t>(halves[0])));
  info->equipID = model, info->flow = flow, info->particle = particle;
}

void ModelEquipTools::ResetAvatarModelDataByString(const Data& modelData, const std::string& equipInfoStr) {
  SCRIPTED_STATIC(ModelEquipTools, ResetAvatarModelDataByString, modelData, equipInfoStr);
  try {
    // The first bad entry ends the loop: entries before it stay applied, those after it are
    // skipped, and the caller gets no exception.
    for (const std::string& entry : splitNonEmpty(equipInfoStr, ";")) readSlot(*modelData, entry);
  } catch (const Error& e) {
    LoggerHelper::Error("equipInfoStr:" + equipInfoStr + "\n" + e.message());
  }
}

std::string ModelEquipTools::CalculateSubEquipInfoStr(ACTEquipmentType type,
                                                      const Ref<AvatarEquipInfo>& avatarEquipInfo) {
  SCRIPTED_STATIC(ModelEquipTools, CalculateSubEquipInfoStr, type, avatarEquipInfo);
  // The order has to match readSlot: slot, model, flow, particle. A wing with model 3005 and no
  // effects gives "21:3005,0,0".
  return fmt("{0}:{1},{2},{3}", int32_t(type), avatarEquipInfo->equipID, avatarEquipInfo->flow,
             avatarEquipInfo->particle);
}

std::string ModelEquipTools::CalculateEquipInfoStr(const Data& modelData) {
  SCRIPTED_STATIC(ModelEquipTools, CalculateEquipInfoStr, modelData);
  std::vector<std::string> slots;
  // Read back, this text restores these three slots only; the others keep whatever the receiving
  // data held.
  for (Slot slot : {Slot::Cloth, Slot::Weapon, Slot::Wing})
    slots.push_back(CalculateSubEquipInfoStr(slot, modelData->GetEquipInfo(slot)));
  return join(slots, ";");
}
