#include "core/constants.h"

#include <gtest/gtest.h>

#include "core/action_config.h"
#include "core/NullAttributeHelper.h"
#include "core/texts/LangEnum.h"
#include "kernel/Callback.h"
#include "kernel/sort.h"

TEST(Constants, ActionIdsAreThoseOfTheServer) {
  const EnumType& ids = enumTypeOf(action_config());
  EXPECT_EQ(ids.entries().size(), 1523u);
  EXPECT_EQ(ids.nameOf(1), "ENTER_TP_POINT");
  EXPECT_EQ(ids.nameOf(2), "");
  EXPECT_EQ(ids.nameOf(7702), "ACTION_ACHIEVE_EVENT_GIFT_REWARD_REQ");
  EXPECT_EQ(action_config::ACTION_TROOP_CREATE, action_config::ACTION_HOLY_SCAR_DRESS_UP_REQ);
  EXPECT_EQ(LangEnum::names().entries().size(), 390u);
  EXPECT_EQ(LangEnum::names().name, "LangEnum");
}

TEST(Constants, ComparersSort) {
  std::vector<int32_t> list{3, 1, 2};
  sortStable(list, AscendComparer());
  EXPECT_EQ(list, (std::vector<int32_t>{1, 2, 3}));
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
  for (auto [type, field] : {std::pair{"TunedByScripts", "own"}, {"TunedByScripts", "none"}, {"None", "speed"}}) {
    NullAttributeHelper::SetAttribute(type, field, 7);
    EXPECT_TRUE(NullAttributeHelper::GetAttribute(type, field).isNone()) << type << "." << field;
  }
}
