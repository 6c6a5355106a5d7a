#pragma once
#include "tables/cells.h"

// The kinds of cells that hold more than one value, each with its form in a text.
#define CELL_KINDS(with)                                               \
  with(M, StringDictionary)                         /* a:x,b:y */      \
      with(MInt, IntIntDictionary)                  /* 1:10,2:20 */    \
      with(MFloat, IntFloatDictionary)              /* 1:0.5,2:1.5 */  \
      with(N, StringArrayDictionary)                /* a:x,y;b:z */    \
      with(NSF, StringArrayDictionary)              /* a(x,y);b(z) */  \
      with(NInt, IntArrayDictionary)                /* 1:10,11;2:20 */ \
      with(NFloat, FloatArrayDictionary)            /* 1:0.5,1;2:20 */ \
      with(L, List<std::string>)                    /* x,y */          \
      with(K, List<std::string>)                    /* the same */     \
      with(LInt, List<int32_t>)                     /* 1,2 */          \
      with(LFloat, List<float>)                     /* 0.5,2 */        \
      with(LSkill, List<Ref<SkillEventDataConfig>>) /* skill,event,delay in ms,mode,duration,camp;skill,event */

// Reads the cells of tables that hold more than one value. An empty cell gives one empty value that all such cells
// share: nobody may change it. A piece that is no number throws FormatError.
//
// Each kind comes as text, from binary table files, and as a table of the scripts, from the column `propName` of the
// row `lt`: two lists, of keys and of values, for maps, and a plain list for lists.
class XMLPropertyHandlers {
 public:
  using Row = Ref<AnyMap>;
#define HANDLERS(Kind, Result)                                \
  static Ref<Result> HandleType##Kind(std::string_view cell); \
  static Ref<Result> HandleType##Kind##ForLua(const Row& lt, const std::string& propName);
  CELL_KINDS(HANDLERS)
#undef HANDLERS
};
