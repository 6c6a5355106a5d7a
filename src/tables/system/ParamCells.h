#pragma once
#include "kernel/numbers.h"
#include "tables/cells.h"
#include "tables/system/GlobalParamId.h"

namespace GameData {

// The cells of the table global_params, by their form. They are read anew with each call; a cell of another form
// throws.
struct ParamCells {
  using Id = GlobalParamId;
  using Ints = Ref<List<int32_t>>;
  using Floats = Ref<List<float>>;
  using Texts = Ref<List<std::string>>;
  using IntMap = Ref<Map<int32_t, int32_t>>;
  using TextMap = Ref<Map<int32_t, std::string>>;
  using IntLists = Ref<Map<int32_t, Ints>>;
  using FloatLists = Ref<Map<int32_t, Floats>>;

  static std::string text(int32_t id);
  template<class T = int32_t> static T number(int32_t id) { return parse<T>(text(id)); }
  static Ints list(int32_t id);        // "1,2,3"
  static Ints filledList(int32_t id);  // "1,,3": empty pieces are left out
  static int32_t entry(int32_t id, size_t i) { return (*list(id))[i]; }
  static Floats floats(int32_t id);
  static Texts texts(int32_t id);
  static IntMap map(int32_t id);  // "1:10,2:20"
  static TextMap textMap(int32_t id);
  static Ref<IntIntDictionary> pairs(int32_t id);  // the same, also with equal keys
  static IntLists lists(int32_t id);               // "1:2,3;4:5"
  static FloatLists floatLists(int32_t id);
  static Ref<IntArrayDictionary> arrays(int32_t id);  // the same; separators too many do no harm
};

}  // namespace GameData
