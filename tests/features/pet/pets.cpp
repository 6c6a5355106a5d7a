// Pets and mythical beasts in the whole client, where the journeys don't lead.
#include "events/MythEvent.h"
#include "events/PetEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/pet/myth/MythEquipCastPanel.h"
#include "features/pet/MythDataManager.h"
#include "features/pet/MythManager.h"
#include "features/pet/PetDataManager.h"
#include "features/pet/PetManager.h"
#include "features/pet/pets/PetUpgradView.h"
#include "items/BagData.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/growth/petHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/itemTables.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {

// These tests play the whole client against a script server. Setting up waits until both the pet
// and the mount have arrived, because the tests use them without asking again.
struct Pets : testing::Test {
  static constexpr int32_t kBone = 5201, kCake = 5211;
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    ASSERT_TRUE(game.until([] { return pets().pet(PetType::Pet) && pets().pet(PetType::Ride); }));
  }
  static PetDataManager& pets() { return *ofPlayer<PetDataManager>(); }
  // Builds what the server would tell of the pet, for tests that hand it over directly instead of
  // waiting for a message.
  static Ref<PbPetBaseInfo> info(int32_t level, int32_t exp = 0) {
    const auto pet = make<PbPetBaseInfo>();
    pet->id = pet->type = PetType::Pet;
    pet->level = uint32_t(level);
    pet->exp = uint32_t(exp);
    return pet;
  }
  PanelClient game;
};

TEST_F(Pets, RatesAreWrittenAsTheTableSaysThem) {
  // Makes every attribute count as a rate, so that the value set below is written in percent
  // whichever attribute it belongs to.
  const Replaced rates(typeOf<GameData::battle_attrs_config_helper>(), "IsFloatType",
                       Replaced::Answer{[](auto) { return true; }});
  const BasePanel& panel = game.open(PanelName::Pet, PetType::Pet);
  auto& stars = *TestInterface::part(panel, "Container_chongwuhuaxing/Container_chongwushengxing")
                     .getOrAdd<ModulePet::PetUpgradView>();
  const auto shape = pets().shapesOf(PetType::Pet)->items.at(0);
  shape->StarUpgradeAttriDataList->items = {make<RoleAttributeData>()};
  // As a float, 0.39 times a hundred falls just short of 39 and would be cut to 38. The negative
  // rate shows that rounding has to work below zero too: adding a half and cutting would turn -5
  // into -4.
  for (const auto& [rate, text] : {std::pair{0.39f, ":39%"}, {-0.05f, ":-5%"}}) {
    shape->StarUpgradeAttriDataList->items[0]->AttributeValue = rate;
    stars.SetData(shape);
    EXPECT_EQ(TestInterface::text(stars, "Container_shuxingtaozhuang/Container_shuxing0/Label_txtshengzhiqian"), text);
  }
}

TEST_F(Pets, ALevelIsAStageAndAStar) {
  int rises = 0;
  const Callback<void()> count = [&] { rises++; };
  EventDispatcher::AddEventListener(PetEvent::PET_LEVEL_UPGRADE, count);
  // Level 27 is split into its digits: stage 2, star 7.
  pets().UpdatePetInfo(info(27));
  const auto pet = pets().pet(PetType::Pet);
  EXPECT_EQ(std::pair(pet->StageLevel, pet->StarLevel), std::pair(2, 7));
  EXPECT_EQ(pet->Name, "Hound");
  // The same level told again is no rise, so the count stays at 1.
  pets().UpdatePetInfo(info(27));
  EXPECT_EQ(rises, 1);

  const auto fresh = make<PetData>(info(0));
  EXPECT_EQ(fresh->MaxUpgradeExp, 0);
  EXPECT_EQ(rises, 1) << "a pet that begins at level 0 has not risen";
  // No pet of type 77 exists; the message must be passed over and must not create one.
  pets().UpdatePetInfo([] {
    const auto unknown = info(1);
    unknown->type = 77;
    return unknown;
  }());
  EXPECT_FALSE(pets().pet(77));
}

TEST_F(Pets, ARunOfFeedingSpendsNothingAfterItsEnd) {
  game.server.run("command.petFood(player)");
  BasePanel& panel = game.open(PanelName::Pet, PetType::Pet);
  const std::string button = "Container_chongwu/Container_shengjixinxi/Button_yijiantisheng";
  const auto pet = pets().pet(PetType::Pet);
  const auto bones = [] { return BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(kBone); };
  // Gives messages still on their way half a second to arrive, then watches the bones for another
  // second and a half. The label must be back as well, or the button would claim that a run goes
  // on.
  const auto rests = [&] {
    game.run(0.5);
    const int64_t held = bones();
    game.run(1.5);
    return held == bones() && TestInterface::text(panel, button + "/label") == "Automatic";
  };
  game.click(panel, button);
  game.run(0.3);
  // The second tap on the same button ends the run.
  game.click(panel, button);
  EXPECT_TRUE(rests()) << "after a tap";

  game.click(panel, button);
  // A refusal handed directly to the manager; the run has to stop just as after a tap.
  PetManager::Instance()->OnPetResp(4281, 5102, {});
  EXPECT_TRUE(rests()) << "after a refusal";

  game.click(panel, button);
  ExtensionUtil::Close(PanelName::Pet);
  // The panel is gone, so only the bones can show whether the run still goes on.
  game.run(0.5);
  const int64_t held = bones();
  game.run(1.5);
  EXPECT_EQ(bones(), held) << "after the panel has closed";
  // Without this the test would also pass if the food had simply run out.
  EXPECT_GT(held, 0);
}

TEST_F(Pets, ATreatDuringARunWastesNoBones) {
  game.server.run(R"(
    player:saved("pets")[1].level = 29
    command.petFood(player, 200))");
  BasePanel& panel = game.open(PanelName::Pet, PetType::Pet);
  const auto pet = pets().pet(PetType::Pet);
  // Both conditions matter: the run must start at level 29, and the treat must already count as
  // usable when it is tapped.
  ASSERT_TRUE(game.until([&] { return pet->Level() == 29 && pet->SpecialMaterialList->items[0]->have_num == 1; }));
  constexpr int32_t kNeeded = 42;
  const std::string growth = "Container_chongwu/Container_shengjixinxi/";
  game.click(panel, growth + "Button_yijiantisheng");
  game.run(1);
  // The treat is given while bones are still being fed, and it brings the level closer. Bones sent
  // beyond that point would be lost.
  game.click(panel, growth + "Container_xianyu/Container_wupin0");
  ASSERT_TRUE(game.until([&] { return pet->Level() == 30; }));
  // Leaves time for a late request to show itself in the bag.
  game.run(1);
  // Of 200 bones 158 must remain, no matter how the run and the treat overlapped.
  EXPECT_EQ(BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(kBone), 200 - kNeeded);
}

TEST_F(Pets, ThePageOfThePetComesBackHoweverItsShapesWereHidden) {
  BasePanel& panel = game.open(PanelName::Pet, PetType::Pet);
  const eng::Node& pet = TestInterface::part(panel, "Container_chongwu");
  const auto openShapes = [&] {
    game.click(panel, "Container_chongwu/Container_shengjixinxi/Button_huaxing");
    EXPECT_FALSE(pet.activeInTree());
  };
  openShapes();
  // The first way back is closing the top panel with escape; the second, below, is hiding and
  // showing the whole panel. Both must bring up the pet's page.
  PanelManager::Instance()->EscapeCloseTopPanel();
  EXPECT_TRUE(pet.activeInTree());
  openShapes();
  panel.node().active(false);
  panel.node().active(true);
  EXPECT_TRUE(pet.activeInTree());
}

TEST_F(Pets, SpecialFoodIsLimitedByTheLevel) {
  const auto pet = pets().pet(PetType::Pet);
  game.server.run("give(player, 5211, 4)");
  EXPECT_TRUE(game.until([] { return BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(kCake) == 4; }));
  const auto cake = (*pet->SpecialMaterialList)[0];
  // Four cakes are held, but at this level only three may be eaten: with two used one is left, and
  // with three used none, although the bag still has some.
  for (const auto& [used, usable] : {std::pair{0, 3}, {2, 1}, {3, 0}}) {
    cake->used_num = used;
    // The used number was set by hand, so the usable one has to be worked out again.
    pet->UpdateSpecialMaterialNum();
    EXPECT_EQ(cake->have_num, usable) << used;
  }
}

TEST_F(Pets, FiltersPickWhatIsWorthLess) {
  game.server.run("player.entity.level = 5");
  game.run(0.2);
  EXPECT_EQ(pets().PlayerSelectedDevourEquipmentQualityCfg()->id(), 1);
  pets().PlayerSelectedDevourEquipmentQualityCfg(GameData::pet_equipment_devour_filter::table[2]);
  const auto piece = [](int32_t id) {
    return cast<EquipItemInfo>(BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(id));
  };
  constexpr int32_t kRustySword = 1000011, kFlameSword = 1000013;
  // The same sword passes with 2 as the first limit and fails with 0, so that argument is the
  // highest quality allowed.
  EXPECT_TRUE(pets().CanSelectDevour(piece(kRustySword), 2, 1, 0));
  EXPECT_FALSE(pets().CanSelectDevour(piece(kRustySword), 0, 1, 0)) << "its quality is too high";
  // Even with -1 for every limit, a piece better than the worn one is not offered as food.
  EXPECT_FALSE(pets().CanSelectDevour(piece(kFlameSword), -1, -1, -1)) << "it is better than the worn one";

  // A newly made manager knows nothing of the first one, so the choice must have been stored
  // outside of it.
  const auto anew = make<PetDataManager>();
  EXPECT_EQ(anew->PlayerSelectedDevourEquipmentQualityCfg()->id(), 2) << "he finds his choice again";
}

TEST_F(Pets, AllGearIsWorthSomethingAsFoodAndToTheGuild) {
  using Worth = GameData::pet_equipment_devour_helper;
  GameData::item_equipment::table.each([](const auto& row) {
    // Rows without a stair are left out, as they are no gear to be fed.
    if (row->stairs() == 0) return;  // the heart lock
    const auto piece = cast<EquipItemInfo>(ItemInfoCreator::CreateItemInfo(row->id(), 1));
    EXPECT_GT(Worth::GetItemDevourExpGeted(piece), 0) << row->id();
    EXPECT_GT(Worth::GetEquipmentDonateScore(piece), 0) << row->id();
  });
}

// ---- mythical beasts

struct Beasts : Pets {
  static MythDataManager& myths() { return *ofPlayer<MythDataManager>(); }
  // The server fills the bag, so the pieces are there only after the wait. Tests count on exactly
  // five, in the cells from 1 on.
  Ref<BagData> pieces(int32_t level) {  // one for each part of a beast
    game.server.run(fmt("command.beastGear(player, {0}, 1)", level));
    const auto bag = BagDataManager::ofPlayer(BagType::MythAnimalEquipBag);
    EXPECT_TRUE(game.until([=] { return bag->GetAllItemCount() == 5; }));
    return bag;
  }
  // Writes directly into what the server has saved, which sends nothing to the client. Only the
  // request afterwards brings the worn pieces over.
  void wearBetterOnes() {
    game.server.run(R"(
      player:saved("beasts")[1] = true
      player:saved("beastsWear")[1] = {}
      for part = 1, 5 do player:saved("beastsWear")[1][part] = { item_id = 13040 + part, item_cnt = 1 } end)");
    MythManager::Instance()->WearInfoReq();
    EXPECT_TRUE(game.until([] { return myths().CheckFullEquip(1); }));
  }
};

TEST_F(Beasts, PiecesThatVanishAreNotCast) {
  pieces(1);
  wearBetterOnes();
  game.open(PanelName::MythEquipCast);
  // A casting takes four pieces, and the panel chooses them by itself from the five.
  EXPECT_EQ(myths().updatedItemList->size(), 4u);
  // Three pieces remain. That is too few for a casting, so the choice must become empty and not
  // keep the rest.
  game.server.run("bags.put(player, 8, 1, nil) bags.put(player, 8, 2, nil)");
  EXPECT_TRUE(game.until([] { return myths().updatedItemList->size() == 0; }));
  game.run(1);
  EXPECT_EQ(myths().updatedItemList->size(), 0u) << "three are too few";
  ExtensionUtil::Close(PanelName::MythEquipCast);
}

// Of a player whose casting repeats by itself.
TEST_F(Beasts, ACancelledQuestionLeavesTheCastingReady) {
  game.server.run("player.entity.level = 101");
  const auto bag = pieces(3);
  const BasePanel& panel = game.open(PanelName::MythEquipCast);
  for (int32_t cell = 1; cell <= 4; cell++)
    EventDispatcher::TriggerEvent(MythEvent::PUT_ON_CAST, bag->GetItemInfo(cell));
  // Cancelling comes first and leaves all five. Agreeing then works on the same panel without
  // placing the pieces again: four are used up and one is made, which leaves two.
  for (const auto& [answer, left] : {std::pair{"Button_quxiao", 5}, {"Button_queding", 2}}) {
    game.click(panel, "Container_hunzhuangzhuzhao/Button_shouhunzuzhan");
    ASSERT_TRUE(game.until([] { return isOpen(PanelName::MessageBox); })) << answer;
    game.run(0.3);
    game.click(*PanelManager::Instance()->GetPanel(PanelName::MessageBox), fmt("Container_middleCenter/{0}", answer));
    game.run(2);
    EXPECT_EQ(bag->GetAllItemCount(), left) << answer;
  }
}

// He takes all out, has them chosen again, and then keeps one of them.
TEST_F(Beasts, TheFilterBringsBackAllThatHeHasTakenOutButNotWhatHeKeeps) {
  pieces(1);
  wearBetterOnes();
  auto& panel = game.open<ModuleMythAnimal::MythEquipCastPanel>(PanelName::MythEquipCast);
  const auto takeOut = [](const Ref<CastItemWrapper>& placed) {
    EventDispatcher::TriggerEvent(MythEvent::TAKE_OUT_CAST, placed->item);
  };
  const auto chosen = [&] {
    panel.OnQualityChosen(1);
    return myths().updatedItemList->size();
  };
  ASSERT_EQ(chosen(), 4u);
  // Goes through a copy, because taking a piece out changes the list.
  for (const auto& placed : std::vector(myths().updatedItemList->items)) takeOut(placed);
  // A change in the bag fills the list by itself only with what he has not taken out, so it stays
  // empty here.
  panel.OnCaseResp();  // the bag has changed
  EXPECT_EQ(myths().updatedItemList->size(), 0u);
  // He had taken out everything, so choosing a quality starts afresh and brings all four back.
  ASSERT_EQ(chosen(), 4u);

  const auto kept = myths().updatedItemList->items[0];
  takeOut(kept);
  // With only one taken out, that piece stays out and the fifth moves up.
  EXPECT_EQ(chosen(), 4u) << "the fifth in its place";
  EXPECT_FALSE(myths().IsOnCast(kept->item));
  // Two of the five are now held back.
  takeOut(myths().updatedItemList->items[0]);
  panel.OnCaseResp();
  EXPECT_EQ(chosen(), 0u) << "three are too few";
}

TEST_F(Beasts, PoorPiecesFitNoBetterBeast) {
  constexpr int32_t kBest = 3;
  const auto bag = pieces(1);
  // Asks for a piece of level 1 on beast 3. It must neither be worn nor leave the bag, hence both
  // checks.
  MythManager::Instance()->PutOnEquipReq(1, bag->GetItemInfo(1)->Id(), kBest);
  game.run(0.5);
  EXPECT_EQ(myths().GetEquipDictById(kBest)->size(), 0u);
  EXPECT_EQ(bag->GetAllItemCount(), 5);
}

TEST_F(Beasts, CastingTakesTheGoldThatItShows) {
  game.server.run("player.entity.money_gold = 200");
  const auto bag = pieces(3);
  MythManager::Instance()->OnCastReq(
      {bag->GetItemInfo(1), bag->GetItemInfo(2), bag->GetItemInfo(3), bag->GetItemInfo(4)});
  // Five pieces less the four cast, plus the new one.
  ASSERT_TRUE(game.until([=] { return bag->GetAllItemCount() == 2; }));
  // The casting costs 50 of the 200 gold.
  EXPECT_EQ(GameData::item_helper::GetMyMoneyCountByItemId(1), 150);
}

// The bag has two free cells.
TEST_F(Beasts, TakesOffAllOrNothing) {
  const auto bag = pieces(1);
  // Fills the cells up to 58. The five worn pieces do not fit into the two left, and taking off
  // only two would break the set.
  game.server.run(R"(
    player:saved("beastsWear")[1] = {}
    for part = 1, 5 do player:saved("beastsWear")[1][part] = { item_id = 13010 + part, item_cnt = 1 } end
    for cell = 6, 58 do bags.put(player, 8, cell, { item_id = 13011, item_cnt = 1 }) end)");
  MythManager::Instance()->WearInfoReq();
  ASSERT_TRUE(game.until([=] { return myths().CheckFullEquip(1) && bag->GetAllItemCount() == 58; }));
  MythManager::Instance()->TakeOffAllEquip(1);
  game.run(0.5);
  // Neither side may have changed: the bag is as full as before and the beast still wears five.
  EXPECT_EQ(bag->GetAllItemCount(), 58);
  EXPECT_EQ(myths().GetEquipDictById(1)->size(), 5u);
}

TEST_F(Beasts, TheirRedDotFollowsTheServerWhileNoPanelOfTheirsIsOpen) {
  using GameData::Function;
  const auto isLit = [] { return Function::IsNotice(FunctionIdEnum::MythAnimal); };
  game.server.run(R"(
    player.entity.level = 60
    player:saved("beasts")[2] = true
    for beast = 1, 2 do
      local wear = {}
      for part = 1, 5 do wear[part] = { item_id = 13010 + part, item_cnt = 1 } end
      player:saved("beastsWear")[beast] = wear
    end)");
  MythManager::Instance()->WearInfoReq();
  // Also waits for the checks behind the red dots, since the dot may still show an old result
  // before they have run.
  ASSERT_TRUE(game.until([] { return myths().CheckFullEquip(1) && !Function::areChecksWaiting(); }));
  EXPECT_FALSE(isLit()) << "the better one assists";
  // Room for a second helper appears on the server alone; the dot must follow without any panel
  // being opened.
  game.server.run("player.entity.myth_assist_count = 1");
  EXPECT_TRUE(game.until(isLit)) << "there is room for the other";
  // Beast 1 takes the free place, so nobody waits. Sending beast 2 away below frees a place again
  // and lights the dot.
  MythManager::Instance()->OnAssistReq(1, 1);
  EXPECT_TRUE(game.until([&] { return !isLit(); }));
  MythManager::Instance()->OnAssistReq(2, 0);
  EXPECT_TRUE(game.until(isLit)) << "it waits again";
}

TEST_F(Beasts, TheBagDressesTheBeastThatItShowsAfterAnotherPageHasLainBelowIt) {
  const BasePanel& panel = game.open(PanelName::MythAnimalPanel);
  // The second entry of the list, so the bag must be about beast 2.
  game.click(panel, "Container_hunshou/ScrollView_liebiao/mask/content/item_1");
  game.click(panel, "Container_hunshou/Button_beibao");
  ASSERT_TRUE(game.until([] { return isOpen(PanelName::MythEquipBagPanel); }));
  // Another page covers the bag and goes away again. What comes back must still belong to beast 2
  // and not to the first one.
  game.open(PanelName::Pet, PetType::Pet);
  ExtensionUtil::Close(PanelName::Pet);
  game.run(0.5);
  EXPECT_EQ(myths().BagAnimalId, 2);
}

TEST_F(Beasts, OneWithoutARowIsNotShown) {
  const auto wear = make<PbMythWear>();
  // No row has this number: the message must leave no entry behind, and opening the bag for it
  // must do no harm.
  wear->myth_id = 99;
  myths().UpdateWearData(wear);
  EXPECT_EQ(myths().GetEquipDictById(99)->size(), 0u);
  game.open(PanelName::MythEquipBagPanel, 99);
  ExtensionUtil::Close(PanelName::MythEquipBagPanel);
}

}  // namespace
