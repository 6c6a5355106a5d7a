/*
 * Lists the modules by name and tells whether a class name belongs to one of them.
 * ModuleManager::Init walks the constants from top to bottom, so moving a line changes the order
 * in which modules are initialised. isModule walks the same constants and can do so at compile
 * time, as it compares pieces of the name in place and builds no strings.
 */
#pragma once
#include <algorithm>

#include "kernel/Type.h"

// The modules of the client, in the order in which they are made. A module that is missing here doesn't compile.
class ModuleName : public Object {
  CLASS(ModuleName, Object);
  // Init and isModule read the constant's name, while code that uses the constant gets its text,
  // so the two have to match.
  TEXT_CONSTANT(Login, "Login");
  TEXT_CONSTANT(Bag, "Bag");
  TEXT_CONSTANT(MainUI, "MainUI");
  TEXT_CONSTANT(Social, "Social");
  TEXT_CONSTANT(CommonUI, "CommonUI");
  TEXT_CONSTANT(RoleInfo, "RoleInfo");
  TEXT_CONSTANT(Reconnect, "Reconnect");
  TEXT_CONSTANT(Task, "Task");
  TEXT_CONSTANT(ItemGain, "ItemGain");
  TEXT_CONSTANT(Copy, "Copy");
  TEXT_CONSTANT(Rune, "Rune");
  TEXT_CONSTANT(Battle, "Battle");
  TEXT_CONSTANT(Forge, "Forge");
  TEXT_CONSTANT(Pet, "Pet");
  TEXT_CONSTANT(Chat, "Chat");
  TEXT_CONSTANT(FirstCharge, "FirstCharge");
  TEXT_CONSTANT(Boss, "Boss");
  TEXT_CONSTANT(Activity, "Activity");
  TEXT_CONSTANT(Welfare, "Welfare");
  TEXT_CONSTANT(Combine, "Combine");
  TEXT_CONSTANT(Mall, "Mall");
  TEXT_CONSTANT(DailyActivity, "DailyActivity");
  TEXT_CONSTANT(Rank, "Rank");
  TEXT_CONSTANT(Market, "Market");
  TEXT_CONSTANT(Convoy, "Convoy");
  TEXT_CONSTANT(Guild, "Guild");
  TEXT_CONSTANT(Arena, "Arena");
  TEXT_CONSTANT(Vip, "Vip");
  TEXT_CONSTANT(Investment, "Investment");
  TEXT_CONSTANT(Team, "Team");
  TEXT_CONSTANT(Charge, "Charge");
  TEXT_CONSTANT(Achievement, "Achievement");
  TEXT_CONSTANT(ChangeVocation, "ChangeVocation");
  TEXT_CONSTANT(Lottery, "Lottery");
  TEXT_CONSTANT(Skill, "Skill");
  TEXT_CONSTANT(Setting, "Setting");
  TEXT_CONSTANT(Marry, "Marry");
  TEXT_CONSTANT(MythAnimal, "MythAnimal");
  TEXT_CONSTANT(Manor, "Manor");
  TEXT_CONSTANT(Seals, "Seals");
  TEXT_CONSTANT(Artifact, "Artifact");
  TEXT_CONSTANT(CrossManor, "CrossManor");
  TEXT_CONSTANT(Handbook, "Handbook");
};

// Is this the class of such a module? That of "Market" is ModuleMarket.MarketModule.
constexpr bool isModule(std::string_view className) {
  return std::ranges::any_of(declared::fields<ModuleName>, [className](const Field& module) {
    // For "ModuleMarket.MarketModule" and "Market" the length is 6 and the size 2 * 6 + 13 = 25.
    // "Market" is then found at 6, the dot at 12 and "Market" again at 13. The size is compared
    // first, which keeps the substr positions within the text, since substr throws beyond its end.
    const size_t length = module.name.size();
    return className.size() == 2 * length + std::string_view("Module.Module").size() &&
           className.starts_with("Module") && className.substr(6, length) == module.name &&
           className.substr(6 + length, 1) == "." && className.substr(7 + length, length) == module.name &&
           className.ends_with("Module");
  });
}
