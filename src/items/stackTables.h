#pragma once
#include "core/LuaTable.h"
#include "items/BaseItemInfo.h"

// Stacks as the server wants them named: the cell of each, with its item.
inline Ref<LuaTable> idsByCell(const ItemStacks& stacks) {
  const auto table = make<LuaTable>();
  for (const auto& stack : std::vector(stacks->items))
    if (stack) table->Add(stack->GridPosition(), stack->Id());
  return table;
}
