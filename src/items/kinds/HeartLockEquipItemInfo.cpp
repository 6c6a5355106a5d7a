/*
 * Models a marriage token whose look, attributes and upgrade cost all follow from its level. The
 * owned item reads experience and level from its message in made() and hands the level down to its
 * kind, HeartLockEquipData. The kind looks up the row of that level and answers from it. Both
 * classes keep a level of their own, so changes should go through HeartLockEquipItemInfo::Level,
 * which sets the two together. Base and couple attributes are also kept as lists of objects that
 * SetLevel updates in place.
 */
#include "items/kinds/HeartLockEquipItemInfo.h"

#include "core/ExtensionUtil.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/rules.h"

DESCRIBE(HeartLockEquipData, HeartLockEquipItemInfo)

using GameData::attri_effect_helper;

// ---- HeartLockEquipData

static void followEffect(HeartLockEquipData::Attributes& attributes, int32_t effect, int32_t nextEffect) {
  // Merges the bonuses of an effect into the list by attribute id. A known attribute keeps its
  // object and its place, and a new one is appended.
  const auto bonuses = GameData::Bonuses::of(effect);
  for (size_t i = 0; i < bonuses.ids->size(); i++) {
    const int32_t id = (*bonuses.ids)[i];
    auto known = std::ranges::find_if(attributes.items, [&](const auto& one) { return one->AttributeId == id; });
    // The element is taken out of the iterator before push_back, which may move the storage and
    // leave the iterator invalid.
    const auto attribute = known != attributes.end() ? *known : make<RoleAttributeData>(id, effect, nextEffect);
    if (known == attributes.end()) attributes.items.push_back(attribute);
    // Needed for a new attribute as well, since its constructor receives the effects but not the
    // value.
    attribute->UpdateAttributeInfo((*bonuses.values)[i], effect, nextEffect);
  }
}

void HeartLockEquipData::SetLevel(int32_t level) {
  SCRIPTED(SetLevel, level);
  // Has to come first, because HeartLockConfig() below reads level_.
  level_ = level;
  // The server's level may be anything: the next one must not overflow.
  const auto now = HeartLockConfig(), next = GetHeartLockConfig(int32_t(uint32_t(level) + 1));
  // At the highest level both rows are the last one, so the current and the next effect are the
  // same.
  followEffect(*BasisAttributeDataList, now->effect(), next->effect());
  followEffect(*CoupleAttributeDataList, now->love_effect(), next->love_effect());
}

Ref<GameData::heart_lock_promote> HeartLockEquipData::HeartLockConfig() const {
  GETTER(HeartLockConfig);
  return GetHeartLockConfig(level_);
}

Ref<GameData::heart_lock_promote> HeartLockEquipData::GetHeartLockConfig(int32_t level) const {
  SCRIPTED(GetHeartLockConfig, level);
  const auto& table = GameData::heart_lock_promote::table;
  // The level must match exactly. With rows for levels 1 to 30, level 31 finds nothing and gets
  // the last row. That is the last in table order, so the highest level has to stand at the end,
  // and the table must not be empty.
  const auto found = table.first([&](const auto& row) { return row->level() == level; });
  return found ? found : table[table->Count() - 1];
}

int32_t HeartLockEquipData::Icon() const {
  GETTER(Icon);
  return HeartLockConfig()->icon();
}
int32_t HeartLockEquipData::Quality() const {
  GETTER(Quality);
  return HeartLockConfig()->quality();
}
int32_t HeartLockEquipData::StarLevel() const {
  GETTER(StarLevel);
  return 0;
}
ItemPrice HeartLockEquipData::SellPrice() const {
  GETTER(SellPrice);
  return nullptr;
}

Ref<IntIntDictionary> HeartLockEquipData::UseEffect() const {
  GETTER(UseEffect);
  // Built for each call with the single pair 1 to 1, independent of the level and of the config
  // row.
  const auto effect = make<IntIntDictionary>();
  effect->keys = {1};
  effect->values = {1};
  return effect;
}

Ref<List<int32_t>> HeartLockEquipData::GetBasisPropertyEffectIdList() const {
  SCRIPTED(GetBasisPropertyEffectIdList);
  return make<List<int32_t>>(std::vector{HeartLockConfig()->effect()});
}
// Ids and values both come from the effect of the current level. The inherited EquipItemInfo
// methods read them through equipData(), so the token's Score rises or falls with its level.
Ref<List<int32_t>> HeartLockEquipData::GetBasisAttributeIdList() const {
  SCRIPTED(GetBasisAttributeIdList);
  return attri_effect_helper::GetAttributeIdList(HeartLockConfig()->effect());
}
Ref<List<float>> HeartLockEquipData::GetBasisAttributeValueList() const {
  SCRIPTED(GetBasisAttributeValueList);
  return attri_effect_helper::GetAttributeValueList(HeartLockConfig()->effect());
}

// The couple attributes come from love_effect, a separate effect that the inherited Score does not
// include.
Ref<List<int32_t>> HeartLockEquipData::GetCoupleAttributeIdList() const {
  SCRIPTED(GetCoupleAttributeIdList);
  return attri_effect_helper::GetAttributeIdList(HeartLockConfig()->love_effect());
}
Ref<List<float>> HeartLockEquipData::GetCoupleAttributeValueList() const {
  SCRIPTED(GetCoupleAttributeValueList);
  return attri_effect_helper::GetAttributeValueList(HeartLockConfig()->love_effect());
}
Ref<List<std::string>> HeartLockEquipData::GetMarryAttributeDesList() const {
  SCRIPTED(GetMarryAttributeDesList);
  return attri_effect_helper::GetAttributeDescList(HeartLockConfig()->love_effect(), "{0}+{1}");
}
// The experience named by the row of the current level, so it changes with each SetLevel that
// reaches another row.
int32_t HeartLockEquipData::MaxExp() const {
  GETTER(MaxExp);
  return HeartLockConfig()->exp_need();
}
int32_t HeartLockEquipData::MaterialId() const {
  GETTER(MaterialId);
  // If the row lists several materials, the last one counts. MaterialAddExp reads the value from
  // the same end, so both describe one pair: the item and the experience it gives.
  return GameData::lastKey(*HeartLockConfig()->material());
}
int32_t HeartLockEquipData::MaterialAddExp() const {
  GETTER(MaterialAddExp);
  return itemRules::lastValue(*HeartLockConfig()->material());
}

// ---- HeartLockEquipItemInfo

void HeartLockEquipItemInfo::made() {
  // The base part is set up before the level is passed to the kind.
  EquipItemInfo::made();
  CurExp = int32_t(item().heart_lock_exp);
  Level(int32_t(item().heart_lock_level));
  // Must follow the level, because the material to count is named by the row of that level.
  UpdateMaterialNum();
  // Comes last, so that scripts hooked in here find experience, level and material count already
  // filled in.
  SCRIPTED_MADE();
}

Ref<BaseItemData> HeartLockEquipItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  // heartLock() casts the kind to this class, and Level(int32_t) needs it to pass the level on.
  return make<HeartLockEquipData>(Id());
}

int32_t HeartLockEquipItemInfo::Level() const {
  GETTER(Level);
  return level_;
}

void HeartLockEquipItemInfo::Level(int32_t value) {
  SETTER(Level, value);
  level_ = value;
  // Keeps the kind's level equal to level_. MaterialNum is not counted again here, so call
  // UpdateMaterialNum afterwards if the new level may need another material.
  heartLock()->SetLevel(value);
}

int32_t HeartLockEquipItemInfo::Stairs() const {
  GETTER(Stairs);
  // A full stair still belongs to the stair below: level 10 gives 1 - 1 = 0, level 11 gives 1, and
  // level 20 gives 2 - 1 = 1. Level 0 does not count as a full stair, which keeps the result from
  // becoming -1.
  return level_ / kLevelsOfStair - (endsStair() ? 1 : 0);
}
int32_t HeartLockEquipItemInfo::SubLevel() const {
  GETTER(SubLevel);
  // Runs from 1 to 10 within a stair: level 10 gives 10, level 11 gives 1 and level 25 gives 5.
  // Only level 0 gives 0.
  return endsStair() ? kLevelsOfStair : level_ % kLevelsOfStair;
}
std::string HeartLockEquipItemInfo::StrLevel() const {
  GETTER(StrLevel);
  constexpr int32_t kLevelText = 40612;
  // The text takes the stair first and then the level within it, so level 25 passes 2 and 5.
  return ExtensionUtil::ToLanguage(kLevelText, Stairs(), SubLevel());
}
std::string HeartLockEquipItemInfo::Description() const {
  GETTER(Description);
  return "";
}
std::string HeartLockEquipItemInfo::MarryDescription() const {
  GETTER(MarryDescription);
  constexpr int32_t kTokenText = 40626, kGrowthText = 40623;
  return ExtensionUtil::ToLanguage(kTokenText) + "\n" + ExtensionUtil::ToLanguage(kGrowthText);
}
std::string HeartLockEquipItemInfo::HusbandName() const {
  GETTER(HusbandName);
  // The names arrive as raw bytes in the message and are turned into a string on each call.
  return TessikProtoUtils::ParseByteArrToString(item().husb_name_bytes);
}
std::string HeartLockEquipItemInfo::WifeName() const {
  GETTER(WifeName);
  return TessikProtoUtils::ParseByteArrToString(item().wife_name_bytes);
}
void HeartLockEquipItemInfo::UpdateMaterialNum() {
  SCRIPTED(UpdateMaterialNum);
  // A snapshot that does not follow the bag. Call it again after the bag changes, or the count
  // shown is out of date.
  MaterialNum = BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(MaterialId());
}

Ref<List<std::string>> HeartLockEquipItemInfo::GetMarryAttributeDesList() const {
  SCRIPTED(GetMarryAttributeDesList);
  return heartLock()->GetMarryAttributeDesList();
}
Ref<HeartLockEquipData::Attributes> HeartLockEquipItemInfo::BasisAttributeDataList() const {
  GETTER(BasisAttributeDataList);
  // This is the kind's own list, not a copy. A later level change updates the same objects, so
  // callers should only read them.
  return heartLock()->BasisAttributeDataList;
}
Ref<HeartLockEquipData::Attributes> HeartLockEquipItemInfo::CoupleAttributeDataList() const {
  GETTER(CoupleAttributeDataList);
  return heartLock()->CoupleAttributeDataList;
}
int32_t HeartLockEquipItemInfo::MaxExp() const {
  GETTER(MaxExp);
  return heartLock()->MaxExp();
}
int32_t HeartLockEquipItemInfo::MaterialId() const {
  GETTER(MaterialId);
  return heartLock()->MaterialId();
}
int32_t HeartLockEquipItemInfo::MaterialAddExp() const {
  GETTER(MaterialAddExp);
  return heartLock()->MaterialAddExp();
}
