/*
 * Fills bags by way of the message form that BagData reads, and puts scripted draws in the place
 * of random numbers.
 */
#include "tables/RuleWorld.h"

#include "tables/growth/runeTables.h"
#include "tables/item/item_helper.h"

// Both names now mean one object, so what own() fills is what the player's data shows.
RuleWorld::RuleWorld() { data->BagData = bags; }

Ref<PbPkgData> RuleWorld::contents(const std::vector<Stack>& stacks) {
  const auto all = make<PbPkgData>();
  for (const Stack& stack : stacks) {
    const auto cell = all->items.emplace_back(make<PbCellItem>());
    // Taken after the cell was added, so indices start at 1: two stacks get 1 and 2.
    cell->cell_idx = uint32_t(all->items.size());
    cell->item_data = make<PbItem>();
    cell->item_data->item_id = uint32_t(stack.id);
    cell->item_data->item_cnt = uint64_t(stack.count);
    cell->item_data->is_bind = stack.isBound;
    cell->item_data->suit_level = stack.suitLevel;
  }
  return all;
}
void RuleWorld::own(int32_t bag, const std::vector<Stack>& stacks) {
  // A bag leaves out what no table knows.
  for (const Stack& stack : stacks) {
    const bool isRune = GameData::item_helper::IsRune(stack.id);
    if (isRune && !GameData::rune_data::table[stack.id]) tables.row("rune_data", stack.id, "");
    if (GameData::item_helper::GetItemType(stack.id) == BagItemType::All && !GameData::item_common::table[stack.id])
      tables.row("item_common", stack.id, "");
  }
  bags->GetBagData(bag)->FillByLua(contents(stacks));
}

// Draws leave from the front. The upper bound is excluded, except that min itself always passes:
// Random(0, 3) takes 0 to 2, Random(2, 2) takes 2.
void RuleWorld::dice(const std::string& draws) {
  run("local draws = {" + draws + R"(}
      replace("TessikMathUtils.Random", function(min, max)
        local draw = assert(table.remove(draws, 1), "a draw too many")
        assert(draw == min or min < draw and draw < max, "no such draw can come")
        return draw
      end))");
}

bool RuleWorld::said(std::string_view part) {
  const bool has = eng::consoleHas(part);
  // Clears the lines that did not match as well.
  eng::clearConsole();
  return has;
}
