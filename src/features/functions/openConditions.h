#pragma once
#include "tables/system/functionTables.h"

namespace GameData {

// What opens a function at this moment: a season has conditions of its own.
struct OpenConditions {
  const Ref<IntIntDictionary>&all, &any;  // `any` counts only where `all` is empty
};
OpenConditions openConditions(const function& row);
bool isThisSeason(const function& row);  // does the function exist in it?
bool playerHasFlag(int32_t attrId);      // a condition on an attribute holds while that is 1

}  // namespace GameData
