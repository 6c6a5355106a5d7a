// Runes, seals and artifacts in the whole client, where the journeys don't lead.
#include "events/RuneEvent.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/artifacts/ArtifactManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/runes/RuneDataManager.h"
#include "features/runes/RuneInlayView.h"
#include "features/runes/RuneManager.h"
#include "features/seals/SealDataManager.h"
#include "features/seals/SealInlayView.h"
#include "features/seals/SealManager.h"
#include "items/BagData.h"
#include "items/BagManager.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace {

// Each test plays a whole client against a scripted server. SetUp enters the world, has the server
// hand out the goods of command.growth, and returns only when both the seals and the artifact
// currency have reached the client. The tests then send requests through the managers or click
// through panels, and poll with game.until, because an answer takes some frames to arrive. Where
// the timing of an answer matters, they feed it straight into a manager instead.
struct Growth : testing::Test {
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    game.server.run("command.growth(player)");
    ASSERT_TRUE(game.until([] { return bag(BagType::SealBag).GetAllItemCount() == 16; }));
    ASSERT_TRUE(game.until([] { return PlayerAvatar::Player()->artifact_orange() == 500; }));
  }
  static BagData& bag(int32_t type) { return *BagDataManager::ofPlayer(type); }
  static PlayerDataManager& all() { return *PlayerDataManager::Instance(); }
  // Puts seal 15000 + part into each part, so wearSeals(2) sends 15001 to part 1 and 15002 to part
  // 2. The requests go out in one go and only their common result is awaited. The wait compares
  // with the exact count, so it needs an inlay bag that was empty before.
  void wearSeals(int32_t count) {
    for (int32_t part = 1; part <= count; part++) {
      const auto seal = bag(BagType::SealBag).GetItemInfoByItemId(15000 + part);
      SealManager::Instance()->RequireSealEquip(part, seal->Id(), seal->GridPosition());
    }
    ASSERT_TRUE(game.until([=] { return bag(BagType::InlaySealBag).GetAllItemCount() == count; }));
  }
  PanelClient game;
};

// ---- what arrives long after he has entered

// The functions whose red dot isn't what their rule says now.
static std::vector<int32_t> wrongDots() {
  // Compares the rule, worked out now by isDue, with the stored state that IsNotice gives.
  // Returning the ids rather than a bool lets a failed expectation print which functions disagree.
  std::vector<int32_t> wrong;
  GameData::function::table.each([&](const Ref<GameData::function>& row) {
    const auto function = GameData::Function::GetFunction(row->id());
    if (function->isDue() != function->IsNotice()) wrong.push_back(row->id());
  });
  return wrong;
}

TEST_F(Growth, ABagThatArrivesLateIsLookedAtByAllThatItConcerns) {
  game.server.run(R"(
    player.entity.level = 60
    for _, all in ipairs { "materials", "petFood", "beastGear" } do command[all](player, 1, 1) end)");
  // The dots must agree before the first bag is touched, or a leftover from the level and the
  // gifts would be blamed on a bag.
  ASSERT_TRUE(game.until([] { return wrongDots().empty(); }));
  for (const int32_t type : {BagType::ItemBag, BagType::EquipBag, BagType::RuneBag, BagType::MythAnimalEquipBag,
                             BagType::SealBag, BagType::HandBookItemBag})
    for (const char* change : {"kept, all[bag] = all[bag], nil", "all[bag] = kept"}) {
      // Each bag is first taken away and then given back, so dots are checked both for going out
      // and for lighting up. Lua works out the whole right side before it assigns, so kept
      // receives the contents although the same statement clears the slot. It is a global, since
      // the second script has to find it again.
      game.server.run(fmt("local bag, all = {0}, player:saved('bags') {1}", type, change));
      BagManager::Instance()->RequireBagData(type);
      // A fixed time, not game.until: the list is already empty before the bag arrives, so waiting
      // for an empty list would succeed at once and prove nothing.
      game.run(3);
      EXPECT_EQ(wrongDots(), std::vector<int32_t>()) << type << ": " << change;
    }
}

TEST_F(Growth, ASlotOffersWhatFitsAndTheFreeKindsFirst) {
  const auto ids = [](const ItemStacks& runes) {
    std::vector<int32_t> list;
    for (const auto& rune : *runes) list.push_back(rune->Id());
    return list;
  };
  const RuneDataManager& runes = *all().RuneDataManager;
  // The vectors are compared in order, so these lines check the sorting as well as the choice.
  // Slot 1 takes two of the runes, slot 4 takes these and two more.
  EXPECT_EQ(ids(runes.GetInlayRuneList(1)), (std::vector{10004, 10001}));
  EXPECT_EQ(ids(runes.GetInlayRuneList(4)), (std::vector{10004, 10001, 10002, 10003})) << "any kind but mere essence";
  // Rune 10005 is missing from the slots' lists but turns up here twice: the list holds one entry
  // for each stack, not one for each kind.
  EXPECT_EQ(ids(runes.GetDecomposeRuneList()), (std::vector{10004, 10001, 10002, 10003, 10005, 10005}));
  EXPECT_EQ(ids(runes.ExchangeRuneList()), (std::vector{10004, 10001, 10002}));
  EXPECT_TRUE(runes.CheckDecomposeNotice());

  const auto fury = bag(BagType::RuneBag).GetItemInfoByItemId(10004);
  RuneManager::Instance()->RequireRuneInlay(1, fury->Id(), fury->GridPosition());
  // The expectations below read the client's own bags, so they have to wait until the rune lies in
  // position 1 of the inlay bag.
  ASSERT_TRUE(game.until([] { return bool(bag(BagType::InlayRuneBag).GetItemInfo(1)); }));
  // With 10004 worn, it leaves the list, and 10001 falls from the front to the end behind the
  // kinds that are still free. The variant without inlaid kinds drops 10001 altogether.
  EXPECT_EQ(ids(runes.GetInlayRuneList(4)), (std::vector{10002, 10003, 10001})) << "its kind is taken";
  EXPECT_EQ(ids(runes.GetInlayRuneListWithoutInlaid(4)), (std::vector{10002, 10003}));
}

TEST_F(Growth, OnlyTheRunesThatHeWasAskedAboutAreBrokenUp) {
  constexpr int32_t kBreakingUp = 1, kBest = 4, kNext = 3;
  BasePanel& panel = game.open(PanelName::Rune, kBreakingUp);
  game.click(panel, "Container_fuwenfenjie/Container_fenjiexinxi/Toggle_shaixuan3");
  game.click(panel, "Container_fuwenfenjie/Container_fenjiexinxi/Button_yijianfenjie");
  // Comes while the question is already open. The quality chosen now must not slip into the list
  // that the player is about to confirm.
  EventDispatcher::TriggerEvent(RuneEvent::SELECT_RUNE_QUALITY, kNext, true);

  std::vector<int32_t> sent;
  // Catches the request in place of the manager's method and notes the quality of each rune in it.
  // It has to stand before the box is confirmed, because that click sends the request.
  const Replaced sends(typeOf<RuneManager>(), "RequireRuneDecompose", [&](auto arguments) {
    for (const auto& rune : *arguments[1].template to<ItemStacks>()) sent.push_back(rune->Quality());
  });
  game.click(*PanelManager::Instance()->GetPanel(PanelName::MessageBox), "Container_middleCenter/Button_queding");
  EXPECT_EQ(std::ranges::count(sent, kBest), 1);
  EXPECT_EQ(std::ranges::count(sent, kNext), 0);
}

// Their parts call them still: a slip of a script, or a template that lacks a part, ends no client.
TEST_F(Growth, ViewsThatFailedAtTheirStartBearTheirPartsCalls) {
  // Opens a panel whose second slot throws while it is being filled, so the view is left half
  // built with one slot done. The failure is in force only during the opening. The return type is
  // spelled out because a lambda would otherwise deduce a plain BasePanel and copy.
  const auto openBroken = [&](const Type& slotClass, int32_t id) -> BasePanel& {
    int32_t slots = 0;
    const Replaced fails(slotClass, "SetData", [&](auto) {
      if (++slots == 2) throw Error("a part is missing");
    });
    return game.open(id);
  };
  const BasePanel& runes = openBroken(typeOf<ModuleRune::RuneInlayGrid>(), PanelName::Rune);
  const auto toggle = runes.node().below<KToggle>(true)[0];
  // Makes sure that the first toggle found is the one of a slot, as the call below is pointless on
  // another.
  EXPECT_EQ(toggle->node().name, "Toggle_kongwei0");
  // Nothing is expected afterwards: the test passes if the listener of the half-built view returns
  // without an error getting out.
  toggle->onValueChanged.Invoke(toggle, true);

  const BasePanel& seals = openBroken(typeOf<ModuleSeals::SealInlayIcon>(), PanelName::Seals);
  seals.node().below<ModuleSeals::SealInlayIcon>(true)[0]->onGridClick.Invoke(1);
}

TEST_F(Growth, ALateAnswerLeavesTheChosenSealAlone) {
  wearSeals(2);
  BasePanel& panel = game.open(PanelName::Seals);
  game.click(panel, "Container_shengyin/Container_beibaoge/Button_shengyinqianghua");
  game.run(0.3);
  const std::string view = "Container_shengyinqianghua/";
  const auto shown = [&] { return TestInterface::text(panel, view + "Container_jibenxinxi/Label_txtshengyinjibie"); };
  game.click(
      panel,
      view + "Container_qianghualiebiao/Container_dangqianqianghua/ScrollView_qianghuashengyin/mask/content/item_1");
  EXPECT_EQ(shown(), "Level 1");
  // Raises the seal in part 1 while the one under item_1 is chosen, so the answer concerns a seal
  // that isn't on display.
  SealManager::Instance()->RequireSealUpgrade(1, 15001);
  ASSERT_TRUE(
      game.until([] { return cast<SealItemInfo>(bag(BagType::InlaySealBag).GetItemInfo(1))->StrengthenLevel() == 1; }));
  EXPECT_EQ(shown(), "Level 1") << "the other seal has risen";

  const std::string run = view + "Container_qianghualiebiao/Button_zidongqianghua";
  game.click(panel, run);
  EXPECT_EQ(TestInterface::text(panel, run + "/label"), "Stop");
  // Hands the refusal to the manager directly, so it arrives at this very moment and the label can
  // be checked without waiting.
  SealManager::Instance()->OnSignetResp(1055, 5102, {});
  EXPECT_EQ(TestInterface::text(panel, run + "/label"), "Automatic") << "a refusal ends the run";

  // The refusal has ended the first run, so this click starts a new one rather than stopping it.
  game.click(panel, run);
  game.server.run("player:silence()");
  // After 2.6 the run must still be waiting, and after 1 more, at 3.6 in all, it must have given
  // up. The patience of the view therefore has to lie between these two.
  game.run(2.6);
  EXPECT_EQ(TestInterface::text(panel, run + "/label"), "Stop") << "on a slow line an answer takes so long";
  game.run(1);
  EXPECT_EQ(TestInterface::text(panel, run + "/label"), "Automatic") << "the server has fallen silent";
}

// On a slow line more upgrades are under way when a seal reaches its top.
TEST_F(Growth, ARefusalAtTheTopLevelLeadsToTheNextSeal) {
  wearSeals(2);
  BasePanel& panel = game.open(PanelName::Seals);
  game.click(panel, "Container_shengyin/Container_beibaoge/Button_shengyinqianghua", 0.3);
  const std::string view = "Container_shengyinqianghua/";
  const auto shown = [&] { return TestInterface::text(panel, view + "Container_jibenxinxi/Label_txtshengyinjibie"); };
  game.click(panel, view + "Container_qianghualiebiao/Button_zidongqianghua");
  game.server.run("bags.put(player, 11, 1, { item_id = 15001, item_cnt = 1, strenglevel = 5 })");
  // The view must know that the seal stands at its top before the refusal comes. Otherwise the
  // refusal would count as an ordinary one, which ends the run instead of moving on.
  ASSERT_TRUE(game.until([&] { return shown() == "Level 5"; }));
  SealManager::Instance()->OnSignetResp(1055, 5102, {});
  EXPECT_EQ(shown(), "Level 1");
}

TEST_F(Growth, TheChosenRuneStaysChosenWhileOthersCome) {
  BasePanel& panel = game.open(PanelName::Rune);
  const std::string inlaying = "Container_fuwenxiangqian/";
  const std::string fitting = inlaying + "Container_fuwenbeibao/ScrollView_fuwenliebiao/mask/content";
  game.click(panel, inlaying + "Container_xiangqianliebiao/ToggleGroup_fuwenkongwei/Toggle_kongwei0", 0.3);
  // The second row. By the order of the fitting runes, 10004 and then 10001, this is 10001.
  game.click(panel, fitting + "/item_1");
  const KList& list = *TestInterface::part(panel, fitting).get<KList>();
  // Reads the choice by the id of the rune, since an index may point to another rune once the list
  // has grown. No selection gives 0, because a negative index has no item to ask.
  const auto chosen = [&] {
    return list.SelectedIndex() < 0 ? 0 : list.Item(list.SelectedIndex())->Data().to<Ref<BaseItemInfo>>()->Id();
  };
  EXPECT_EQ(chosen(), 10001);
  game.server.run("bags.store(player, 10004, 1)");
  // The third row shows that the new stack has reached the list, so the choice is checked after
  // the rebuild and not before it.
  ASSERT_TRUE(game.until([&] { return list.Count() == 3; }));
  EXPECT_EQ(chosen(), 10001);
}

TEST_F(Growth, SuitsCountWhatTheServerHasReached) {
  wearSeals(2);
  const SealDataManager& seals = *all().SealDataManager;
  ASSERT_TRUE(game.until([&] { return seals.reachedSteps()->size() == 1; }));
  EXPECT_EQ((*seals.reachedSteps())[0]->suitNum, 2);
  const auto unknown = make<PbSignetSuitInfo>();
  // Three entries, two for suit 1 with 4 and 3 pieces and one for suit 77, must not raise the
  // number of reached steps above one.
  for (const auto& [suit, pieces] : {std::pair{1, 4}, {1, 3}, {77, 2}}) {
    unknown->signet_suit_list.push_back(make<PbSignetSuit>());
    unknown->signet_suit_list.back()->suit_id = uint32_t(suit);
    unknown->signet_suit_list.back()->suit_lv = uint32_t(pieces);
  }
  all().SealDataManager->UpdateSealSuitInfo(unknown);
  EXPECT_EQ(seals.reachedSteps()->size(), 1) << "steps that the tables lack add nothing";

  const auto seal = [](int32_t id) { return cast<SealItemInfo>(bag(BagType::SealBag).GetItemInfoByItemId(id)); };
  // The second argument limits the quality and the third the stairs, and -1 leaves a limit out.
  // Seal 15101 is refused by each limit on its own.
  EXPECT_TRUE(seals.CanSelectResolve(seal(15003), 3, -1));
  EXPECT_FALSE(seals.CanSelectResolve(seal(15101), 3, -1)) << "its quality is too high";
  EXPECT_FALSE(seals.CanSelectResolve(seal(15101), -1, 1)) << "so are its stairs";
}

TEST_F(Growth, TheRedDotOfArtifactsEndsWithTheLastThatCanBeWoken) {
  const auto isLit = [] { return GameData::Function::IsNotice(FunctionIdEnum::Artifact); };
  // Leaves artifact 2 as the only one that can be woken: bag 1 and all four currencies are
  // emptied, while artifact 1 is already awake with one star and strength 1. The script changes
  // the saved data behind the client's back, so both the bag and the artifacts are requested anew
  // below.
  game.server.run(R"(
    player.entity:set { level = 60, artifact_purple = 0, artifact_orange = 0, artifact_red = 0, artifact_pink = 0 }
    player:saved("bags")[1] = {}
    player:saved("artifacts")[1] = { artifact_id = 1, star = 1, strengthen = 1, fusion = 0 })");
  BagManager::Instance()->RequireBagData(BagType::ItemBag);
  ArtifactManager::Instance()->RequireArtifactInfo();
  ASSERT_TRUE(game.until([] { return all().ArtifactDataManager->artifact(2)->CanActive(); }));
  EXPECT_TRUE(game.until(isLit)) << "the one before is strong enough";
  ArtifactManager::Instance()->RequireArtifactActive(2);
  // Waking the second one has used up the last reason for the dot, so it must go out without any
  // further request.
  EXPECT_TRUE(game.until([&] { return !isLit(); }));
}

TEST_F(Growth, AnArtifactKnowsWhatItCanDo) {
  const auto artifact = [](int32_t id) { return all().ArtifactDataManager->artifact(id); };
  // One message serves three kinds of update: level carries the stars, the strength or the compose
  // count, depending on the method that takes it.
  const auto update = [](int32_t id, int32_t level) {
    const auto one = make<PbArtifactUpdate>();
    one->artifact_id = uint32_t(id);
    one->level = uint32_t(level);
    return one;
  };
  EXPECT_TRUE(artifact(1)->CanActive()) << "the shard is there";
  EXPECT_FALSE(artifact(2)->CanActive()) << "the one before is weak";
  EXPECT_FALSE(artifact(1)->CanStrength()) << "it sleeps";
  EXPECT_EQ(artifact(1)->Score(), 0);

  // One star wakes artifact 1 and strength 1 makes it strong enough for the next, which is why
  // artifact 2 changes from false above to true below. No server takes part here.
  all().ArtifactDataManager->UpdateArtifactStarLevel(update(1, 1));
  all().ArtifactDataManager->UpdateArtifactStrengthLevel(update(1, 1));
  all().ArtifactDataManager->UpdateArtifactStarLevel(update(99, 1));
  EXPECT_TRUE(artifact(2)->CanActive());
  EXPECT_TRUE(artifact(1)->CanStrength() && artifact(1)->CanUpgrade() && artifact(1)->CanCompose());
  EXPECT_GT(artifact(1)->Score(), 0);
  // With one star it could still be upgraded, with three it can't, so the top lies at two or three
  // stars.
  all().ArtifactDataManager->UpdateArtifactStarLevel(update(1, 3));
  EXPECT_FALSE(artifact(1)->CanUpgrade()) << "it has all its stars";
  all().ArtifactDataManager->UpdateArtifactComposeTime(update(1, 2));
  EXPECT_TRUE(artifact(1)->IsComposed);
  EXPECT_FALSE(artifact(1)->CanCompose());
}

}  // namespace
