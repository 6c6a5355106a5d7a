/*
 * Keeps the state behind the dress-up views: single pieces, types with their pieces, and suits
 * gathered from the pieces of all types. Pieces and types start with numbers from the tables, and
 * messages bring them up to date. A new level goes through Level(value), which has UpdateLevel
 * renew the price, and for a piece the fight as well. Suits refer to the very pieces that the
 * types hold, so they see new levels without being told.
 */
#include "features/character/wardrobe/RoleDressUpData.h"

#include "core/ExtensionUtil.h"
#include "features/character/RoleInfoDataManager.h"
#include "items/itemRules.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/growth/fashion_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

using GameData::fashion_helper;
using GameData::firstOf;

DESCRIBE(RoleDressUpBaseData, RoleDressUpDetailData, RoleDressUpData, RoleDressUpSuitData)

// ---- What both share

int32_t RoleDressUpBaseData::Level() const {
  GETTER(Level);
  return level_;
}

void RoleDressUpBaseData::Level(int32_t value) {
  SETTER(Level, value);
  // Must come before the assignment: the overrides compare the new level with Level() to see
  // whether anything changed. The other way round they would find them equal and keep the old
  // price.
  UpdateLevel(value);
  level_ = value;
}

void RoleDressUpBaseData::UpdateLevel(int32_t newLevel) { SCRIPTED(UpdateLevel, newLevel); }

int32_t RoleDressUpBaseData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return 0;
}

int64_t RoleDressUpBaseData::CalculateFightByAttrFunction(int32_t level) {
  SCRIPTED(CalculateFightByAttrFunction, level);
  // Level 0 is not activated yet and brings nothing.
  return level < 1 ? 0 : itemRules::fightForceOfEffect(GetAttriEffectId(level));
}

void RoleDressUpBaseData::takeMaterialOf(const Ref<IntArrayDictionary>& needs, int32_t level) {
  // Cleared first, so that a level without a price leaves 0, which the views take as "can't be
  // raised". material_ keeps the item of an earlier level, so a piece that has no further price
  // can still show its icon.
  NeedMaterialNum = 0;
  const auto need = needs->TryGetValue(level);
  // An entry is a pair of item id and number: [501, 3] asks for three of item 501. Another length
  // counts as no price.
  if (!need || need->size() != 2) return;
  material_ = make<ItemData>((*need)[0]);
  NeedMaterialNum = (*need)[1];
}

// ---- One dress-up

RoleDressUpDetailData::RoleDressUpDetailData(const Ref<GameData::fashion>& row) : _dressData(row) {
  DressType = row->type();
  DressUpId = row->id();
  Name = ExtensionUtil::ToLanguage(row->name());
  const auto id = uint32_t(DressUpId), vocation = uint32_t(PlayerAvatar::Player()->vocation);
  // From Bubble on the big and the extra icon depend on the vocation and come from the helper. The
  // small icon has a bound of its own, Head, and may be the extra one, so ExtraIconId has to be
  // set before it.
  const bool isPicture = DressType >= DressUpType::Bubble;
  BigIconId = isPicture ? fashion_helper::GetDressUpBigIconId(id, vocation) : row->big_icon();
  ExtraIconId = isPicture ? fashion_helper::GetDressUpExtraIconId(id, vocation) : row->extra_icon();
  IconId = DressType >= DressUpType::Head ? ExtraIconId : row->icon_small();
  // The numbers of a piece not yet activated: the price listed under level 0 and, as a preview,
  // the effect of level 1. A report that doesn't change the level leaves price and gain as they
  // are set here.
  takeMaterialOf(row->material_need(), 0);
  addRowsOf(AttributeDataList, GetAttriEffectId(1));
  NextLevelAddFight = CalculateFightByAttrFunction(1);
}

void RoleDressUpDetailData::UpdateDressUpData(const Ref<PbFashionDetailInfo>& dressUpData) {
  SCRIPTED(UpdateDressUpData, dressUpData);
  // The level goes first, since the rows below are made from it: at level 3 they take the effects
  // of levels 3 and 4.
  Level(dressUpData->fashion_level);
  wear(dressUpData->dress_id);
  updateRows(AttributeDataList, dressUpData->attris, GetAttriEffectId(Level()), GetAttriEffectId(Level() + 1));
}

void RoleDressUpDetailData::wear(int32_t dressId) {
  DressId = dressId;
  // Any other id takes the piece off, so a single call with the worn id is enough for either case.
  IsPutOn = DressUpId == dressId;
}

void RoleDressUpDetailData::UpdateLevel(int32_t newLevel) {
  SCRIPTED(UpdateLevel, newLevel);
  if (newLevel == Level()) return;
  takeMaterialOf(_dressData->material_need(), newLevel);
  Fight = CalculateFightByAttrFunction(newLevel);
  // Fight has to be renewed before, as the gain is the difference to it: 150 after 120 gives 30.
  // Where the next level counts for less, say 0 after 120, the gain is 0 and not -120.
  NextLevelAddFight = std::max<int64_t>(CalculateFightByAttrFunction(newLevel + 1) - Fight, 0);
}

int32_t RoleDressUpDetailData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return _dressData ? _dressData->level_effect()->TryGetValue(level) : 0;
}

Ref<ItemData> RoleDressUpDetailData::NormalMaterial() const {
  GETTER(NormalMaterial);
  // Counted in the bag on each call, so the number is current without anyone watching. For a type,
  // by contrast, the stored count is handed out.
  if (material_) material_->StackCount(itemRules::heldByPlayer(material_->Id()));
  return material_;
}

int32_t RoleDressUpDetailData::SuitId() const {
  GETTER(SuitId);
  return _dressData->fasion_suit();
}

// ---- A type

RoleDressUpData::RoleDressUpData(int32_t type) : _fashion(GameData::fashion_level::table[type]) {
  DressType = type;
  level_ = -1;  // so that the first report counts as a change
  // A type without a row in the table gets no name and no price, and its effect ids are 0; its
  // pieces are still gathered.
  if (_fashion) {
    Name = ExtensionUtil::ToLanguage(_fashion->name());
    takeMaterialOf(_fashion->material_need(), 0);
  }
  addRowsOf(DressUpAttriAddList, GetAttriEffectId(1));
  GameData::fashion::table.each([&](const Ref<GameData::fashion>& row) {
    if (row->type() != type) return;
    const auto one = make<RoleDressUpDetailData>(row);
    // List and dictionary hold the same object: the list keeps the order of the table for display,
    // the dictionary serves find.
    DressUpList->items.push_back(one);
    DressUpDict->entries.set(one->DressUpId, one);
  });
}

void RoleDressUpData::UpdateDressUpData(const Ref<PbFashionBaseInfo>& fashionInfo) {
  SCRIPTED(UpdateDressUpData, fashionInfo);
  // Each piece goes through Level(), which renews its price and fight. Ids that this type doesn't
  // have are passed over.
  for (const auto& pair : fashionInfo->fashion_list)
    if (const auto one = find(int32_t(pair->id))) one->Level(int32_t(pair->value));
  // Before the materials: a changed level makes a new material item, and a count set earlier would
  // be lost with the old one.
  Level(fashionInfo->level);
  for (const auto& pair : fashionInfo->materials)
    if (material_ && int32_t(pair->id) == material_->Id()) material_->StackCount(pair->value);
  DressId = fashionInfo->dress_id;
  updateRows(DressUpAttriAddList, fashionInfo->level_attris, GetAttriEffectId(Level()), GetAttriEffectId(Level() + 1));
  updateRows(AttributeDataList, fashionInfo->attris, 0, 0);
  // Last, because it is worked out from the level and from the attributes just updated.
  Fight = CalculateFightByAttrFunction(Level());
}

void RoleDressUpData::AddDressUpAttr(const RoleAttributes& additionAttrList) {
  SCRIPTED(AddDressUpAttr, additionAttrList);
  for (const auto& addition : *additionAttrList) {
    const int32_t id = addition->AttributeId;
    if (const auto row = firstOf(AttributeDataList, [=](const auto& one) { return one->AttributeId == id; })) {
      // A known attribute grows by the whole part of the gain: 12.7 adds 12.
      row->AttributeValue += std::trunc(addition->NextAttriAddedValue);
    } else {
      // An attribute the type doesn't have yet gets a row of its own with value and gain together:
      // 0 and 15 give 15.
      const auto added = make<RoleAttributeData>(id, 0, 0);
      added->AttributeValue = addition->AttributeValue + addition->NextAttriAddedValue;
      AttributeDataList->items.push_back(added);
    }
  }
  Fight = CalculateFightByAttrFunction(Level());
}

Ref<RoleDressUpDetailData> RoleDressUpData::find(int32_t dressUpId) const {
  return DressUpDict->entries.get(dressUpId);
}

void RoleDressUpData::UpdateLevel(int32_t newLevel) {
  SCRIPTED(UpdateLevel, newLevel);
  if (newLevel == Level()) return;
  if (_fashion) takeMaterialOf(_fashion->material_need(), newLevel);
}

int32_t RoleDressUpData::GetAttriEffectId(int32_t level) const {
  SCRIPTED(GetAttriEffectId, level);
  return _fashion ? _fashion->level_effect()->TryGetValue(level) : 0;
}

// The level's effect holds rates. Each attribute is scaled by the first of its own rates that is among them.
static float scaledBy(const GameData::Bonuses& rates, const RoleAttributeData& attribute) {
  const auto row = GameData::battle_attrs_config_helper::GetAttri(attribute.AttributeId);
  // An attribute that names no rates counts in full, whatever the level's effect holds.
  if (!row || row->add_rate_id()->size() == 0) return attribute.AttributeValue;
  // The attribute's own order decides, not that of the effect. A value of 200 that names the rates
  // 7 and 9 gives 100 if the effect holds 9 with 0.5 but not 7. If it holds neither, the attribute
  // counts 0.
  for (const int32_t rate : *row->add_rate_id())
    for (size_t i = 0; i < rates.ids->size(); i++)
      if ((*rates.ids)[i] == rate) return attribute.AttributeValue * (*rates.values)[i];
  return 0;
}

int64_t RoleDressUpData::CalculateFightByAttrFunction(int32_t level) {
  SCRIPTED(CalculateFightByAttrFunction, level);
  // Unlike a piece, a type isn't worth what its effect is worth by itself: its attributes are
  // counted, each scaled by that effect. Below level 1 they count nothing.
  if (level < 1) return 0;
  const auto rates = GameData::Bonuses::of(GetAttriEffectId(level));
  const auto ids = make<List<int32_t>>();
  const auto values = make<List<float>>();
  // Both lists are filled in step, so the same index means the same attribute in each.
  for (const auto& attribute : *AttributeDataList) {
    ids->items.push_back(attribute->AttributeId);
    values->items.push_back(scaledBy(rates, *attribute));
  }
  return itemRules::fightForceOf(ids, values);
}

Ref<ItemData> RoleDressUpData::NormalMaterial() const {
  GETTER(NormalMaterial);
  return material_;
}

// ---- A suit

RoleDressUpSuitData::RoleDressUpSuitData(const Ref<GameData::fashion_suit>& row) : _suitInfo(row) {
  const auto types = ofPlayer<RoleInfoDataManager>()->RoleDressUpBaseDataDict;
  // The row doesn't say which type an id belongs to, so each type is asked for it. An id that none
  // of them knows is left out, and the suit then has fewer pieces than its row.
  for (const int32_t dressUpId : *row->contain_fashion())
    for (const auto& [type, data] : *types)
      if (const auto one = data->find(dressUpId)) DressUpDataList->items.push_back(one);
}

int32_t RoleDressUpSuitData::SuitId() const {
  GETTER(SuitId);
  return _suitInfo->id();
}
int32_t RoleDressUpSuitData::Sort() const {
  GETTER(Sort);
  return _suitInfo->sort();
}
int32_t RoleDressUpSuitData::Score() const {
  GETTER(Score);
  return _suitInfo->score();
}
bool RoleDressUpSuitData::IsShow() const {
  GETTER(IsShow);
  return _suitInfo->is_show() > 0;
}
std::string RoleDressUpSuitData::Name() const {
  GETTER(Name);
  return ExtensionUtil::ToLanguage(_suitInfo->name());
}
Ref<IntIntDictionary> RoleDressUpSuitData::EffectList() const {
  GETTER(EffectList);
  return _suitInfo->level_effect();
}

// One whose pieces are all unknown is no suit that could be worn.
bool RoleDressUpSuitData::IsActived() {
  GETTER(IsActived);
  // Once true it stays true, and the pieces are not asked again. The size is tested because all_of
  // is true for an empty list.
  _isActived = _isActived || (DressUpDataList->size() > 0 && std::ranges::all_of(*DressUpDataList, [](const auto& one) {
                                return one->Level() > 0;
                              }));
  return _isActived;
}
