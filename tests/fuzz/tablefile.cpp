/*
 * Opens the input as a table of spell_action and fetches every column of every listed row, so that
 * errors in single cells are met as well as those in the head. An Error ends the run quietly.
 */
#include "quietEngine.h"
#include "seeds.h"
#include "storage/packed/runtimeLoaders.h"
#include "tables/combat/skillTables.h"
#include "tables/XMLManager.h"
#include "tools/pack/tableFile.h"

using namespace GameData;

namespace {
// Hands out the input whatever name is asked for, so no file has to be written.
struct Loader : XMLDataRuntimeLoader {
  Ref<MemoryStream> LoadStream(const std::string&) override { return make<MemoryStream>(file); }
  std::string file;
};

std::string seed() {
  quietEngine();
  return tableFile(spell_action::classType(), R"(<root>
    <row><id_i>1</id_i><fire_delay_time_f>1.5</fire_delay_time_f><effect_events_k>1,2,500;3</effect_events_k>
         <origin_adjust_l>1,2</origin_adjust_l><self_mov_arg_l>0.5,2</self_mov_arg_l></row>
    <row><id_i>2</id_i><use_costs_m>1:10,2:20</use_costs_m><fire_action_m>1:0.5</fire_action_m>
         <target_filter_args_n>1:2,3;4:5</target_filter_args_n><add_buff_self_n>7:0.5,100</add_buff_self_n></row></root>)");
}
}  // namespace
SEEDS(seed())

// A table file as an update brings it: its head, its rows, their cells.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  const auto loader = make<Loader>();
  loader->file.assign(data, size);
  // The loader is static and stays set after the run, so each input puts its own in place before
  // the table is opened.
  XMLManager::dataLoader = loader;
  try {
    const auto table = make<GameDataTable>(spell_action::classType());
    table->open();
    for (const auto ids = table->GetIndexList(); int32_t id : *ids)
      for (const Field& column : table->row.fields) column.get(*table->GetValue(id));
  } catch (const Error&) {}
  return 0;
}
