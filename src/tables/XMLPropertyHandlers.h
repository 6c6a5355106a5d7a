#pragma once
#include "tables/cells.h"

// Reads the cells of tables that hold more than one value. An empty cell gives one empty value that all such cells
// share: nobody may change it. A piece that is no number throws FormatError.
//
// Each kind comes as text, from binary table files, and as a table of the scripts, from the column `propName` of the
// row `lt`: two lists, of keys and of values, for maps, and a plain list for lists.
class XMLPropertyHandlers {
 public:
  using Row = Ref<AnyMap>;
#define CELL_KIND(Kind, Result)                               \
  static Ref<Result> HandleType##Kind(std::string_view cell); \
  static Ref<Result> HandleType##Kind##ForLua(const Row& lt, const std::string& propName)
  CELL_KIND(M, StringDictionary);                      // a:x,b:y
  CELL_KIND(MInt, IntIntDictionary);                   // 1:10,2:20
  CELL_KIND(MFloat, IntFloatDictionary);               // 1:0.5,2:1.5
  CELL_KIND(N, StringArrayDictionary);                 // a:x,y;b:z
  CELL_KIND(NSF, StringArrayDictionary);               // a(x,y);b(z)
  CELL_KIND(NInt, IntArrayDictionary);                 // 1:10,11;2:20
  CELL_KIND(NFloat, FloatArrayDictionary);             // 1:0.5,1;2:20
  CELL_KIND(L, List<std::string>);                     // x,y
  CELL_KIND(K, List<std::string>);                     // the same
  CELL_KIND(LInt, List<int32_t>);                      // 1,2
  CELL_KIND(LFloat, List<float>);                      // 0.5,2
  CELL_KIND(LSkill, List<Ref<SkillEventDataConfig>>);  // skill,event,delay in ms,mode,duration,camp;skill,event
#undef CELL_KIND
};
