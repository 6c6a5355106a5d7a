/*
 * Checks the lists of named numbers that the program shares: their names, their repeated values
 * and the entries that other lists add to them. It also runs the two comparers and reaches static
 * fields by the names of type and field, as scripts do.
 */
#include "core/constants.h"

#include <gtest/gtest.h>

#include "core/action_config.h"
#include "core/NullAttributeHelper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Callback.h"
#include "kernel/format.h"
#include "kernel/sort.h"
#include "ui/panels/PanelName.h"

TEST(Constants, ActionIdsAreThoseOfTheServer) {
  const EnumType& ids = enumTypeOf(action_config());
  // A number without an entry has an empty name and is no error.
  EXPECT_EQ(ids.nameOf(1), "ENTER_TP_POINT");
  EXPECT_EQ(ids.nameOf(2), "");
  EXPECT_EQ(ids.nameOf(7702), "ACTION_ACHIEVE_EVENT_GIFT_REWARD_REQ");
  EXPECT_EQ(action_config::ACTION_TROOP_CREATE, action_config::ACTION_HOLY_SCAR_DRESS_UP_REQ);
}

// The nine requests that share a number are told apart by the name under which they are sent.
TEST(Constants, NoNewNumberIsTaken) {
  for (const auto& [list, shared] :
       {std::pair(&enumTypeOf(action_config()), 9u), {&PanelName::names(), 0u}, {&FunctionIdEnum::names(), 0u}}) {
    std::map<int64_t, std::string_view> owners;
    std::string taken;
    // The first name keeps the number and each later one adds a line, so three names on one number
    // would count as two.
    for (const auto& [name, value] : list->entries())
      if (const auto [owner, isNew] = owners.emplace(value, name); !isNew)
        taken += fmt("{0} and {1} are both {2}\n", owner->second, name, value);
    EXPECT_EQ(std::ranges::count(taken, '\n'), shared) << list->name << ":\n" << taken;
  }
}

ENUM(SharedColour, int32_t, Red = 1, Green = 2);
CONSTANTS(SharedSize, Small = 1);
MORE_OF(SharedColour, MoreColours, Blue = 7, Grey = 8);
MORE_OF(SharedSize, MoreSizes, Large = 5);

TEST(Constants, AFeatureAddsToTheListsOfAll) {
  const SharedColour blue = MoreColours::Blue;
  // The number 8 is named through SharedColour itself, though Grey was declared in MoreColours:
  // both fill one list, which then has 2 + 2 entries.
  EXPECT_EQ(fmt("{0} {1}", blue, SharedColour(8)), "Blue Grey");
  EXPECT_EQ(enumTypeOf(blue).entries().size(), 4u);
  EXPECT_EQ(SharedSize::names().entry("Large")->value, MoreSizes::Large);
}

TEST(Constants, ComparersSort) {
  std::vector<int32_t> list{3, 1, 2};
  sortStable(list, AscendComparer());
  EXPECT_EQ(list, (std::vector<int32_t>{1, 2, 3}));
  // The list is in ascending order by now, so the second comparer has to turn it round.
  sortStable(list, DescendComparer());
  EXPECT_EQ(list, (std::vector<int32_t>{3, 2, 1}));
}

class TunedByScripts : public Object {
  CLASS(TunedByScripts, Object);
  STATIC_FIELD(int32_t, speed, 5);
  FIELD(0, int32_t, own, 1);
};
DESCRIBE(TunedByScripts)

TEST(Constants, ScriptsReachStaticMembersThatMayBeMissing) {
  NullAttributeHelper::SetAttribute("TunedByScripts", "speed", 7);
  EXPECT_EQ(TunedByScripts::speed, 7);
  EXPECT_EQ(NullAttributeHelper::GetAttribute("TunedByScripts", "speed"), Value(7));
  // An instance field, an unknown field and an unknown type are treated alike: setting does
  // nothing that can be read back, and getting gives none instead of throwing.
  for (auto [type, field] : {std::pair{"TunedByScripts", "own"}, {"TunedByScripts", "none"}, {"None", "speed"}}) {
    NullAttributeHelper::SetAttribute(type, field, 7);
    EXPECT_TRUE(NullAttributeHelper::GetAttribute(type, field).isNone()) << type << "." << field;
  }
}
