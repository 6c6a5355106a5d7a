/*
 * Opens the dictionary cells to callers by name: Count as a getter, IndexOf and TryGetValue as
 * methods. Count and IndexOf are inherited, so pointers such as &IntIntDictionary::Count really
 * have a type that names the AnyCell base.
 */
#include "tables/cells.h"

#include "kernel/Method.h"

DESCRIBE(IntIntDictionary, IntFloatDictionary, IntArrayDictionary, FloatArrayDictionary, StringDictionary,
         StringArrayDictionary, SkillEventDataConfig)

OPEN_GETTER(IntIntDictionary, Count, &IntIntDictionary::Count);
OPEN_METHOD(IntIntDictionary, IndexOf, &IntIntDictionary::IndexOf);
OPEN_GETTER(IntFloatDictionary, Count, &IntFloatDictionary::Count);
OPEN_METHOD(IntFloatDictionary, IndexOf, &IntFloatDictionary::IndexOf);
OPEN_GETTER(IntArrayDictionary, Count, &IntArrayDictionary::Count);
OPEN_METHOD(IntArrayDictionary, IndexOf, &IntArrayDictionary::IndexOf);
OPEN_GETTER(FloatArrayDictionary, Count, &FloatArrayDictionary::Count);
OPEN_METHOD(FloatArrayDictionary, IndexOf, &FloatArrayDictionary::IndexOf);
OPEN_GETTER(StringDictionary, Count, &StringDictionary::Count);
OPEN_METHOD(StringDictionary, IndexOf, &StringDictionary::IndexOf);
OPEN_GETTER(StringArrayDictionary, Count, &StringArrayDictionary::Count);
OPEN_METHOD(StringArrayDictionary, IndexOf, &StringArrayDictionary::IndexOf);
// Just these three dictionaries define TryGetValue. For the other three a caller has to take the
// place from IndexOf, check it for -1 and read values there.
OPEN_METHOD(IntIntDictionary, TryGetValue, &IntIntDictionary::TryGetValue);
OPEN_METHOD(IntArrayDictionary, TryGetValue, &IntArrayDictionary::TryGetValue);
OPEN_METHOD(FloatArrayDictionary, TryGetValue, &FloatArrayDictionary::TryGetValue);
