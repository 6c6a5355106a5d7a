/*
 * Holds the rows of an attribute list: the present value and what the next step would add, as
 * numbers and as text. The gain is the difference between two effects of the tables, while the
 * value comes from the caller, a message or the present effect. The free functions at the end look
 * rows up by attribute id before they add one, so they don't create a second row for the same
 * attribute, and they update rows in place. From the finished rows the fight force of the whole
 * list can be worked out.
 */
#include "features/character/RoleAttributeData.h"

#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/rules.h"

using GameData::battle_attrs_config_helper;
using GameData::Bonuses;

DESCRIBE(RoleAttributeData)

RoleAttributeData::RoleAttributeData(int32_t attributeId, int32_t curAttriEffectId, int32_t nextAttriEffectId)
    : AttributeId(attributeId), AttributeName(battle_attrs_config_helper::GetAttributeName(attributeId)) {
  // Only the name and the gain are set here; the constructors that delegate to this one fill in
  // AttributeValue afterwards.
  NextAttriAddedValue = gainBetween(curAttriEffectId, nextAttriEffectId);
}

RoleAttributeData::RoleAttributeData(const Ref<PbAttri>& attribute, int32_t curAttriEffectId, int32_t nextAttriEffectId)
    : RoleAttributeData(int32_t(attribute->atrri_id), curAttriEffectId, nextAttriEffectId) {
  AttributeValue = float(attribute->attri_value);
}

RoleAttributeData::RoleAttributeData(const Ref<PbAttriFloat>& attribute, int32_t curAttriEffectId,
                                     int32_t nextAttriEffectId)
    : RoleAttributeData(attribute->id, curAttriEffectId, nextAttriEffectId) {
  AttributeValue = attribute->value;
}

void RoleAttributeData::UpdateAttributeInfo(float attributeValue, int32_t curAttriEffectId, int32_t nextAttriEffectId) {
  SCRIPTED(UpdateAttributeInfo, attributeValue, curAttriEffectId, nextAttriEffectId);
  AttributeValue = attributeValue;
  NextAttriAddedValue = gainBetween(curAttriEffectId, nextAttriEffectId);
}

void RoleAttributeData::UpdateAttributeInfo(int32_t curAttriEffectId, int32_t nextAttriEffectId) {
  SCRIPTED(UpdateAttributeInfo, curAttriEffectId, nextAttriEffectId);
  // Without a value from outside, the present effect itself supplies it; the longer form then does
  // the rest.
  UpdateAttributeInfo(GetAttriEffectValue(curAttriEffectId, AttributeId), curAttriEffectId, nextAttriEffectId);
}

std::string rateText(double fraction) {
  // Three decimals are written first, then closing zeros and a bare point are cut off: 0.125 goes
  // from "12.500" to "12.5%", and 0.5 from "50.000" to "50%". The point stops the cutting, so the
  // zero of 50 survives.
  std::string text = fmt("{0:F3}", fraction * 100);
  text.erase(text.find_last_not_of('0') + 1);
  if (text.ends_with('.')) text.pop_back();
  return text + "%";
}

std::string attributeText(int32_t attribute, float value) {
  return battle_attrs_config_helper::IsAttrNameWithRate(attribute) ? rateText(value) : GameData::amountText(value);
}

std::string RoleAttributeData::AttributeStrValue() const {
  GETTER(AttributeStrValue);
  return attributeText(AttributeId, AttributeValue);
}

std::string RoleAttributeData::NextAttriAddedStrValue() const {
  GETTER(NextAttriAddedStrValue);
  return attributeText(AttributeId, NextAttriAddedValue);
}

float RoleAttributeData::GetAttriEffectValue(int32_t attriEffectId, int32_t attributeId) const {
  SCRIPTED(GetAttriEffectValue, attriEffectId, attributeId);
  return Bonuses::of(attriEffectId).valueOf(attributeId);
}

float RoleAttributeData::gainBetween(int32_t effectId, int32_t nextEffectId) const {
  // An id below 1 stands for no next effect, and then nothing is gained. Otherwise 100 now and 120
  // next give 20.
  if (nextEffectId < 1) return 0;
  return Bonuses::of(nextEffectId).valueOf(AttributeId) - Bonuses::of(effectId).valueOf(AttributeId);
}

// ---- rows

static Ref<RoleAttributeData> rowOf(const RoleAttributes& rows, int32_t attributeId) {
  return GameData::firstOf(rows, [=](const auto& row) { return row->AttributeId == attributeId; });
}

// Rows that are already there stay as they are. A new one has 0 as its present effect and the
// first effect as its next, so its gain is what the first step brings.
void addRowsOf(const RoleAttributes& rows, int32_t firstEffectId) {
  const auto ids = Bonuses::of(firstEffectId).ids;
  for (const int32_t attributeId : *ids)
    if (!rowOf(rows, attributeId)) rows->items.push_back(make<RoleAttributeData>(attributeId, 0, firstEffectId));
}

static void updateRow(const RoleAttributes& rows, int32_t attributeId, float value, int32_t curAttriEffectId,
                      int32_t nextAttriEffectId) {
  Ref<RoleAttributeData> row = rowOf(rows, attributeId);
  // A missing row is appended and then takes the same update as an old one, because this
  // constructor leaves the value out. An old row stays the same object, so whoever holds it sees
  // the new figures.
  if (!row) row = rows->items.emplace_back(make<RoleAttributeData>(attributeId, curAttriEffectId, nextAttriEffectId));
  row->UpdateAttributeInfo(value, curAttriEffectId, nextAttriEffectId);
}

void updateRows(const RoleAttributes& rows, const std::vector<Ref<PbAttriFloat>>& attributes, int32_t curAttriEffectId,
                int32_t nextAttriEffectId) {
  // Rows whose attribute the message doesn't name keep their former value and gain.
  for (const auto& one : attributes) updateRow(rows, one->id, one->value, curAttriEffectId, nextAttriEffectId);
}

void updateRows(const RoleAttributes& rows, const std::vector<Ref<PbAttri>>& attributes, int32_t curAttriEffectId,
                int32_t nextAttriEffectId) {
  for (const auto& one : attributes)
    updateRow(rows, int32_t(one->atrri_id), float(one->attri_value), curAttriEffectId, nextAttriEffectId);
}

int64_t fightForceOf(const RoleAttributes& rows) {
  // The two lists run side by side: a value belongs to the id at the same place, so both must grow
  // together. Only the present values count, not the gains of the next step.
  const auto ids = make<List<int32_t>>();
  const auto values = make<List<float>>();
  for (const auto& row : *rows) {
    ids->items.push_back(row->AttributeId);
    values->items.push_back(row->AttributeValue);
  }
  return itemRules::fightForceOf(ids, values);
}
