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
  std::string AttributeStrValue() const, NextAttriAddedStrValue() const;  // rates as "3.5%"
  float GetAttriEffectValue(int32_t attriEffectId, int32_t attributeId) const;  // 0 when the effect lacks it

 private:
  std::string textOf(float value) const;
  float gainBetween(int32_t effectId, int32_t nextEffectId) const;
};
