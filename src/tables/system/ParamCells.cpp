/*
 * Fetches a parameter as text and converts it to the form asked for. text() is the only one that
 * asks the table; the others pass its result to a converter and keep nothing, so callers who need
 * a value often must store it themselves.
 */
#include "tables/system/ParamCells.h"

#include "core/texts/TessikStringUtils.h"
#include "kernel/text.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

using Utils = TessikStringUtils;

std::string ParamCells::text(int32_t id) { return global_params_helper::GetGlobalParam(id); }
ParamCells::Ints ParamCells::list(int32_t id) { return Utils::Convert2List(text(id)); }
ParamCells::Ints ParamCells::filledList(int32_t id) {
  auto filled = make<List<int32_t>>();
  // Empty pieces are dropped before parsing, so "1,,3" gives 1 and 3, and the 3 moves up to index
  // 1. Positions in the cell are therefore lost.
  for (const std::string& piece : splitNonEmpty(text(id), ",")) filled->items.push_back(parse<int32_t>(piece));
  return filled;
}
ParamCells::Floats ParamCells::floats(int32_t id) { return Utils::Convert2ListFloat(text(id)); }
ParamCells::Texts ParamCells::texts(int32_t id) { return make<List<std::string>>(split(text(id), ",")); }
ParamCells::IntMap ParamCells::map(int32_t id) { return Utils::Convert2Dic(text(id)); }
ParamCells::TextMap ParamCells::textMap(int32_t id) { return Utils::Convert2DicIntString(text(id)); }
Ref<IntIntDictionary> ParamCells::pairs(int32_t id) { return Utils::Convert2IntIntDict(text(id)); }
ParamCells::IntLists ParamCells::lists(int32_t id) { return Utils::Convert2OneToMany(text(id)); }
ParamCells::FloatLists ParamCells::floatLists(int32_t id) { return Utils::Convert2OneToManyFloat(text(id)); }
Ref<IntArrayDictionary> ParamCells::arrays(int32_t id) { return Utils::Convert2IntArrayDictionary(text(id)); }

}  // namespace GameData
