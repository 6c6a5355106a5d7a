/*
 * Checks code that turns table rows into answers: global parameters, colours and the equipment a
 * character shows. It also covers the stages of a season's character switch and the arithmetic of
 * a camera shake. Tests that need tables first enter rows by table name and id, then call static
 * functions that look those rows up. Several of those functions keep what they have parsed, so a
 * row must be in place before the first call that needs it.
 */
#include "actor/equipment/ModelEquipTools.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/texts/ColorDefine.h"
#include "kernel/Error.h"
#include "tables/system/GlobalParams.h"
#include "TestEngine.h"
#include "tests/shared/TestTables.h"
#include "world/cameras/CameraAnimData.h"

TEST(GlobalParameters, ReadTheirRows) {
  TestEngine engine;
  TestTables tables;
  for (auto [id, value] : std::initializer_list<std::pair<int32_t, const char*>>{{78, "1,10,30"},
                                                                                 {60, "100,20"},
                                                                                 {61, "2:50"},
                                                                                 {475, "101,102,103"},
                                                                                 {55, "5"},
                                                                                 {1054, "1:a,b;x;2:c"},
                                                                                 {1578, "3:9"},
                                                                                 {391, "1:2,x"},
                                                                                 {50, "1:10"},
                                                                                 {193, "1:2,3;4:5"}})
    tables.param(id, value);
  using P = GlobalParams;
  // Slots count from 1, so slot 2 takes the second number of 1,10,30. There is no slot 0, and
  // asking for it throws instead of giving a default.
  EXPECT_EQ(P::GetSpellSlotOpenLevel(2), 10);
  EXPECT_THROW(P::GetSpellSlotOpenLevel(0), MissingKey);
  EXPECT_EQ(P::GetTradeMarketMaxGrid(), 100);
  EXPECT_EQ(P::GetTradeMarketFreeGrid(), 20);
  EXPECT_EQ(P::GetTradeMarketExpandMoneyType(), 2);
  EXPECT_EQ(P::GetTradeMarketExpandPrice(), 50);
  // The index counts from 0, which makes 103 the entry at 2. An id outside the list also gets 0,
  // the same answer as its first entry.
  EXPECT_EQ(P::GetIndexByInstanceID(103), 2);
  EXPECT_EQ(P::GetIndexByInstanceID(7), 0);
  // In 1:a,b;x;2:c the middle piece has no colon and is passed over without spoiling the group
  // after it. A key that has no group gives null instead of an empty list.
  EXPECT_EQ(P::GetMallsSubTypeImage(2)->items, std::vector<std::string>{"c"});
  EXPECT_FALSE(P::GetMallsSubTypeImage(3));
  EXPECT_EQ(P::GetRecommentAttri(4)->items, std::vector<int32_t>{5});
  EXPECT_THROW(P::GetFriendLimit(), MissingKey);

  EXPECT_EQ(P::RuneAutoSwallowLevelLimit(), 5);
  // The limit was parsed by the call above and is kept, so replacing the row no longer changes the
  // answer. A parameter that a test wants to vary has to be set before its first read.
  tables.param(55, "6");
  EXPECT_EQ(P::RuneAutoSwallowLevelLimit(), 5);
  for (int i = 0; i < 2; i++) EXPECT_THROW(P::GetExploreTaskNeedTime(1), FormatError);  // nothing half read is kept
  // A failed read leaves nothing behind, so here a corrected row does take effect: 1:2 is parsed
  // afresh. An unknown key then gives 0 and no exception.
  tables.param(391, "1:2");
  EXPECT_EQ(P::GetExploreTaskNeedTime(1), 2);
  EXPECT_EQ(P::GetExploreTaskNeedTime(7), 0);

  // The boss item is reached through a row of the instance table. Instance 3 leads to the pair 3:9
  // and gives 9, while 4 finds no pair and gives 0.
  tables.row("instance", 3, "type = 3");
  tables.row("instance", 4, "type = 4");
  EXPECT_EQ(P::GetBossItemId(3), 9);
  EXPECT_EQ(P::GetBossItemId(4), 0);
}

TEST(Colours, ComeFromTheirTable) {
  TestEngine engine;
  TestTables tables;
  // The row leaves out b, which then counts as 0. With r 255 and g 128 that makes FF8000, or 128 /
  // 255 for green once the parts are floats.
  tables.row("color", 4, "r = 255, g = 128");
  EXPECT_EQ(ColorDefine::GetColorHexToken(ColorDefine::COLOR_ID_ORANGE), "#FF8000");
  EXPECT_TRUE(ColorDefine::GetColorById(4).same(Color(1, 128 / 255.f, 0)));
  // Id 9 has no row, and the text comes out white instead of failing.
  EXPECT_EQ(ColorDefine::GetColorHtmlStringByColorId(9, "x"), "<color=#FFFFFF>x</color>");
  EXPECT_EQ(ColorDefine::GetColorHtmlString(1, 2, 255, "x"), "<color=#0102FF>x</color>");
  // Hex input is six digits without the leading mark. With the mark the result is white, while a
  // wrong digit among the six throws.
  EXPECT_TRUE(ColorDefine::GetColorByHex("FF0000").same(Color(1, 0, 0)));
  EXPECT_TRUE(ColorDefine::GetColorByHex("#FF0000").same(Color::white));
  EXPECT_THROW(ColorDefine::GetColorByHex("FF00xx"), FormatError);
  // Lookups differ on a missing row: the quality's colour id falls back to 0, but the name throws.
  EXPECT_EQ(ColorDefine::GetNewQualityColorId(3), 0);
  EXPECT_THROW(ColorDefine::GetColorName(3), MissingKey);
}

TEST(Season, SwitchesCharacters) {
  TestEngine engine;
  using S = GameOfTheSeasonManager;
  // Joins the manager's four flags into one string, so that a single comparison also catches a
  // flag that is set when it shouldn't be.
  auto state = [] {
    return std::string(S::IsInSwitchAvatar() ? "switching " : "") + (S::IsInSyncSeasonOutForce() ? "syncing " : "") +
           (S::IsSwitchingFromAvatarToSeasonAvatar()   ? "there"
            : S::IsSwitchingFromSeasonAvatarToAvatar() ? "back"
                                                       : "");
  };
  EXPECT_EQ(state(), "");
  // Type 1 reads as going back and type 0 as going there. At progress 51 the first two flags are
  // off but the direction still holds, and at 100 the direction is gone too.
  for (auto [progress, type, expected] : {std::tuple{0, 1, "switching syncing back"}, {51, 0, "there"}, {100, 0, ""}}) {
    S::RefreshSwitchAvatar(progress, type);
    EXPECT_EQ(state(), expected);
  }
}

TEST(Looks, FollowDressesAndTheServersText) {
  TestEngine engine;
  TestTables tables;
  // Both vocations wear dress 100 unless told otherwise. A model cell lists one model for each
  // vocation, so dress 100 holds 1001,1002 and the vocation picks the position.
  for (int32_t vocation : {1, 2}) tables.row("create_player", vocation, "cloth = { 100, 7 }");
  for (int32_t id : {3, 7, 100}) tables.row("fashion", id, fmt("model = '{0}1,{0}2'", id));
  tables.row("wing", 5, "model = { 501, 502 }");
  tables.row("changeling", 4, "model = { 401, 402 }");
  using T = ModelEquipTools;
  // Vocation 2 takes the second model everywhere: no dress given means 100 and so 1002, 7 gives
  // 72, and wing 5 gives 502.
  auto look = T::CreateAvatarModelData(2, 0, 5, 0, 0, 7, 0, 0);
  EXPECT_EQ(T::CalculateEquipInfoStr(look), "1:1002,0,0;11:72,0,0;21:502,0,0");
  // The same object is filled again for vocation 1. Dress 3 gives 31, and the slots passed as 0
  // are emptied instead of keeping 72 and 502. The changeling's model 401 has to be asked for by
  // slot, as the text doesn't list it.
  T::ResetAvatarModelData(look, 1, 3, 0, 0, 0, 0, 0, 4);
  EXPECT_EQ(T::CalculateEquipInfoStr(look), "1:31,0,0;11:0,0,0;21:0,0,0");
  EXPECT_EQ(look->GetEquipInfo(ACTEquipmentType::MagicFormation)->equipID, 401);

  // Clears the console first, so that a failure message found afterwards can't stem from an
  // earlier case. The look itself is shared between the cases, which makes their order matter.
  auto after = [&](const std::string& text) {
    eng::clearConsole();
    T::ResetAvatarModelDataByDefault(look);
    T::ResetAvatarModelDataByString(look, text);
    return T::CalculateEquipInfoStr(look) + (eng::consoleHas("equipInfoStr:" + text + "\n") ? " failed" : "");
  };
  EXPECT_EQ(after("1:1001,0,0;;21:3005,1,2;"), "1:1001,0,0;11:0,0,0;21:3005,1,2");
  // One number where three are needed fails the text. Slot 21 shows 0,1,2 because the reset to
  // defaults clears the model but not the other two numbers, left by the case before.
  EXPECT_EQ(after("11:2003"), "1:1001,0,0;11:0,0,0;21:0,1,2 failed");
  // Entries are applied one by one: slot 1 has already become 5 when slot 11 fails, and slot 21 is
  // no longer reached.
  EXPECT_EQ(after("1:5,0,0;11:x,0,0;21:1,1,1"), "1:5,0,0;11:0,0,0;21:0,1,2 failed");
  EXPECT_EQ(after("2:1,1,1"), "1:1001,0,0;11:0,0,0;21:0,1,2 failed");
}

TEST(CameraShake, KeepsItsDirection) {
  CameraAnimData shake;
  shake.xSwing = shake.ySwing = 0.2f, shake.zSwing = -0.2f;
  shake.xRate = shake.yRate = shake.zRate = 5;
  shake.xRateA = shake.yRateA = shake.zRateA = 1;
  float x = 3, y = 0, z = 3;
  // The axes end with the same size, 4.4, but not the same sign. A positive speed stays positive
  // with a positive swing and turns negative with a negative one, and a speed of 0 with a positive
  // swing becomes negative.
  shake.UpdateSpeed(x, y, z, 0.5f);
  EXPECT_FLOAT_EQ(x, 4.4f);
  EXPECT_FLOAT_EQ(y, -4.4f);
  EXPECT_FLOAT_EQ(z, -4.4f);
}
