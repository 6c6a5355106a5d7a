#pragma once
#include "kernel/Type.h"

// An attribute of something that grows by levels, and what its next level adds.
class RoleAttributeData : public Object {
  CLASS(RoleAttributeData, Object);
  FIELD(0, int32_t, AttributeId);
  FIELD(0, std::string, AttributeName);
  FIELD(0, float, AttributeValue);
  FIELD(0, float, NextAttriAddedValue);

  RoleAttributeData() = default;
  RoleAttributeData(int32_t attributeId, int32_t curAttriEffectId, int32_t nextAttriEffectId);  // with the value 0
  void UpdateAttributeInfo(float attributeValue, int32_t curAttriEffectId, int32_t nextAttriEffectId);
  float GetAttriEffectValue(int32_t attriEffectId, int32_t attributeId) const;  // 0 when the effect lacks it

 private:
  float gainBetween(int32_t effectId, int32_t nextEffectId) const;
};
