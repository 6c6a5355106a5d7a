#pragma once
#include "protocol/avatars.h"

// An attribute of something that grows by levels, and what its next level adds.
class RoleAttributeData : public Object {
  CLASS(RoleAttributeData, Object);
  FIELD(0, int32_t, AttributeId);
  FIELD(0, std::string, AttributeName);
  FIELD(0, float, AttributeValue);
  FIELD(0, float, NextAttriAddedValue);

  // The two effects are those of the present level and of the next one; below 1: there is none.
  RoleAttributeData() = default;
  RoleAttributeData(int32_t attributeId, int32_t curAttriEffectId, int32_t nextAttriEffectId);  // with the value 0
  RoleAttributeData(const Ref<PbAttri>& attribute, int32_t curAttriEffectId, int32_t nextAttriEffectId);
  RoleAttributeData(const Ref<PbAttriFloat>& attribute, int32_t curAttriEffectId, int32_t nextAttriEffectId);
  void UpdateAttributeInfo(float attributeValue, int32_t curAttriEffectId, int32_t nextAttriEffectId);
  void UpdateAttributeInfo(int32_t curAttriEffectId, int32_t nextAttriEffectId);  // the value of the present effect
  // rates as "3.5%"
  std::string AttributeStrValue() const;
  std::string NextAttriAddedStrValue() const;
  float GetAttriEffectValue(int32_t attriEffectId, int32_t attributeId) const;  // 0 when the effect lacks it

 private:
  float gainBetween(int32_t effectId, int32_t nextEffectId) const;
};

std::string rateText(double fraction);  // 0.0355 is "3.55%"
std::string attributeText(int32_t attribute, float value);  // a rate, or the amount

// The rows of one thing that grows, in the order in which its attributes came.
using RoleAttributes = Ref<List<Ref<RoleAttributeData>>>;
void addRowsOf(const RoleAttributes& rows, int32_t firstEffectId);  // with the value 0 and the first level's gain
void updateRows(const RoleAttributes& rows, const std::vector<Ref<PbAttriFloat>>& attributes, int32_t curAttriEffectId,
                int32_t nextAttriEffectId);  // attributes that are new get a row
void updateRows(const RoleAttributes& rows, const std::vector<Ref<PbAttri>>& attributes, int32_t curAttriEffectId,
                int32_t nextAttriEffectId);
int64_t fightForceOf(const RoleAttributes& rows);
