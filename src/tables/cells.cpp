#include "tables/cells.h"

#include "kernel/Method.h"

DESCRIBE(IntIntDictionary, IntFloatDictionary, IntArrayDictionary, FloatArrayDictionary, StringDictionary,
         StringArrayDictionary, SkillEventDataConfig)

#define OPEN_CELL(Cell)                   \
  OPEN_GETTER(Cell, Count, &Cell::Count); \
  OPEN_METHOD(Cell, IndexOf, &Cell::IndexOf)
OPEN_CELL(IntIntDictionary);
OPEN_CELL(IntFloatDictionary);
OPEN_CELL(IntArrayDictionary);
OPEN_CELL(FloatArrayDictionary);
OPEN_CELL(StringDictionary);
OPEN_CELL(StringArrayDictionary);
OPEN_METHOD(IntIntDictionary, TryGetValue, &IntIntDictionary::TryGetValue);
OPEN_METHOD(IntArrayDictionary, TryGetValue, &IntArrayDictionary::TryGetValue);
OPEN_METHOD(FloatArrayDictionary, TryGetValue, &FloatArrayDictionary::TryGetValue);
