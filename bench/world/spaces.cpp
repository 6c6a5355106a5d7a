/*
 * Times the loading of 2,000 space records from XML text, with the bare parser on the same text as
 * the measure.
 */
#include <pugixml.hpp>

#include "bench.h"
#include "engine/Engine.h"
#include "kernel/format.h"
#include "world/space/SpaceData.h"

BENCH("space: a file of 2,000 records") {
  eng::Engine engine(bench::options());
  std::string file = "<root><entities>";
  // Each record names the next one in next_actions_l; the last names 2001, which has no record.
  for (int id = 1; id <= 2000; id++)
    file +=
        fmt("<entity><id_i>{0}</id_i><type>SpawnMonsterAction</type><action_type_i>1</action_type_i>"
            "<pos_x_i>{0}</pos_x_i><pos_z_i>1250</pos_z_i><next_actions_l>{1}</next_actions_l>"
            "<monster_ids_l>101,102</monster_ids_l><monster_nums_l>2,1</monster_nums_l>"
            "<monster_ponits_l>8,0,18,10,0,19,12,0,18</monster_ponits_l></entity>",
            id, id + 1);
  file += "</entities></root>";
  auto load = [&] { make<SpaceData>()->Load(XmlElement::parse(file)); };
  auto parseOnly = [&] { keep(bool(pugi::xml_document().load_buffer(file.data(), file.size()))); };
  const auto [ours, bare] = bench::measure(bench::batch(load), bench::batch(parseOnly));
  // The limit grows with the machine's own parsing time: a bare parse of 1 ms allows 2 * 1 + 3 = 5
  // ms.
  bench::reportTime(ours, 2 * bare + 3e-3);
}
