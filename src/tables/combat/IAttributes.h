#pragma once
#include <cstdint>

namespace GameData {

// What the calculation of derived attributes needs of an entity: EntityCreature.
class IAttributes {
 public:
  virtual ~IAttributes() = default;
  virtual double GetAttribute(int32_t id) = 0;
  virtual void SyncDefaultBaseAttri(int32_t id, bool isCalculate) = 0;  // brings a plain attribute up to date
  virtual void SyncCalculateAttri(int32_t id, double value) = 0;        // takes the value of a derived one
};

}  // namespace GameData
