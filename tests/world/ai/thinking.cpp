/*
 * Runs the AI of one dummy, and later of 500, in simulated time and checks how often it thinks,
 * which state it is in and whom it picks. The fixture swaps the dummy's own AI for one whose tree
 * holds a counting leaf, so the count shows how many thoughts have run. Some tests then enter
 * states by hand and let time pass; others register a tree written in Lua and process it. The
 * script claims, the Lua state and the blackboard pool are reached through global access points,
 * so they are shared beyond a single AI.
 */
#include <sanitizer/allocator_interface.h>

#include "script/Claims.h"
#include "script/lua/Lua.h"
#include "world/ai/AIContainer.h"
#include "world/ai/aiKinds.h"
#include "world/entities/Crowd.h"

namespace {
// Counts its visits.
struct Visits : Tessik::AI::ActionNode {
  int count = 0;
  // The count is raised before it is compared, so the parent node sees success on each visit.
  bool Proc(EntityAI*) override { return ++count > 0; }
};

// A dummy that thinks every 0.5 s.
struct Thinking : Crowd {
  Ref<EntityDummy> wolf;
  // The AI made by the fixture. A tree that runs SetAI gives the wolf another one, and this
  // reference then still holds the old.
  Ref<EntityAI> ai;
  const Ref<Visits> visits = make<Visits>();

  Thinking() {
    crowd.tables.param(227, "0.1,0.5");
    wolf = crowd.dummy();
    while (!wolf->actor()) run(0.1);
    ai = wolf->entityAI = make<EntityDummyAI>(wolf.get());
    ai->_aiRoot = make<BehaviorTreeRoot>();
    ai->_aiRoot->AddChild(visits);
  }
  // Claims the id for the scripts and defines a global LuaBT that fills the given tree with the
  // body. Each call replaces LuaBT, so the last body serves whatever id is asked for: use one tree
  // before setting up the next.
  static void scriptTree(uint32_t id, const std::string& body) {
    script::claims().behaviourTrees.insert(id);
    script::lua().run(
        "local AI = client.Tessik.AI LuaBT = { GetInstance = function() return { S_InitBTForLua = function(id, tree) " +
            body + " end } end }",
        "tree");
  }
};
}  // namespace

TEST_F(Thinking, RunsOnceAnIntervalAndCatchesUpAfterARest) {
  run(1.2);
  EXPECT_EQ(visits->count, 2);
  // Thoughts stay due every 0.5 s during the rest. After 1.2 + 1.9 + 0.6 = 3.7 s seven are due;
  // two ran before the rest, and the other five are made up once its 2000 ms are over.
  ai->ProcEnterRest(2000);
  run(1.9);
  EXPECT_EQ(visits->count, 2);
  run(0.6);
  EXPECT_EQ(visits->count, 7);
}

TEST_F(Thinking, AStateEndsTheOneBeforeItWholly) {
  ai->ProcEnterCD(100);
  ai->ProcEnterDuck(200);
  // If the 100 ms or 200 ms timer of the earlier states outlived its state, it would end this rest
  // before the check at 0.8 s.
  ai->ProcEnterRest(1000);
  run(0.8);
  EXPECT_EQ(ai->blackBoard->aiState, AIState::REST_STATE);
  run(0.4);
  EXPECT_EQ(ai->blackBoard->aiState, AIState::THINK_STATE);

  // The skill's time is added to the state's own: 800 + 1000 = 1800 ms, so CD_STATE still holds at
  // 1.7 s and is over at 1.9 s.
  ai->blackBoard->skillActTime = 800;
  ai->ProcEnterCD(1000);
  run(1.7);
  EXPECT_EQ(ai->blackBoard->aiState, AIState::CD_STATE);
  run(0.2);
  EXPECT_EQ(ai->blackBoard->aiState, AIState::THINK_STATE);
}

TEST_F(Thinking, ALookOnEndsWithItsTarget) {
  // No enemyId has been set, so there is nothing to look at and the state has to give way to
  // thinking.
  ai->blackBoard->LookOn_Mode(0);
  ai->ChangeLookOnState(0);
  run(0.3);
  EXPECT_EQ(ai->blackBoard->aiState, AIState::THINK_STATE);
}

TEST_F(Thinking, ADestroyedOneGivesItsBoardBackOnceAndClean) {
  const Ref<BTBlackBoard> board = ai->blackBoard;
  board->SetFlagTime(7);
  board->LookOn_ModePercent_New[2] = 50;
  ai->Destroy();
  // If the second call put the board into the pool again, both requests below would return it and
  // two AIs would write to the same board.
  ai->Destroy();
  // A call after the end must not reach the board, or its next owner would begin in the fighting
  // state.
  ai->ProcEnterFight();
  run(1);
  EXPECT_EQ(visits->count, 0);
  EXPECT_TRUE(BTBlackBoardPool::GetInstance()->GetBTBlackBoard() == board);
  EXPECT_FALSE(BTBlackBoardPool::GetInstance()->GetBTBlackBoard() == board);
  EXPECT_FALSE(board->inFightingState());
  EXPECT_EQ(board->GetFlagTime(7), -1);
  EXPECT_EQ(board->LookOn_ModePercent_New, std::vector<int32_t>(5));
  EXPECT_EQ(board->skillUseCount.size(), 15u);
}

TEST_F(Thinking, AllFiftyTreesAreBuiltOnce) {
  int found = 0;
  for (uint32_t id = 0; id < 10500; id++) found += AIContainer::IsContain(id);
  EXPECT_EQ(found, 50);
  EXPECT_TRUE(AIContainer::builtInTree(10301) == AIContainer::GetBehaviorTreeRoot(10301));
  EXPECT_FALSE(ai->SetBehaviorTree(999));
}

TEST_F(Thinking, AScriptsTreeGoesFirstAndStopsWhereItChangesTheAI) {
  // SetAI replaces the wolf's AI in the middle of the walk. The EnterFight behind it must then run
  // neither for the old AI nor for the new one.
  scriptTree(1123,
             "local all = AI.SequenceNode() all:AddChild(AI.CmpRate(AI.CmpType.lt, 100)) all:AddChild(AI.SetAI(1124)) "
             "all:AddChild(AI.EnterFight()) tree:AddChild(all)");
  ASSERT_TRUE(ai->SetBehaviorTree(1123));
  ai->Proc();
  EXPECT_EQ(wolf->entityAI->aiID, 1124u);
  EXPECT_FALSE(ai->ProIsFightState());
  EXPECT_FALSE(wolf->entityAI->ProIsFightState());
}

TEST_F(Thinking, AFaultyTreeOfTheScriptsIsNone) {
  uint32_t id = 1;
  for (const char* body : {"", "error('no')", "tree:AddChild(AI.AOINew(0, 1, 0, '1,,2', 0, 0, 0, 0, ''))"}) {
    // The id is raised first, so the bodies get 2, 3 and 4 and none can meet a tree kept for
    // another.
    scriptTree(++id, body);
    EXPECT_FALSE(ai->SetBehaviorTree(id)) << body;
  }
  // As its own child the root makes a walk that has no end, so Proc must throw instead of
  // recursing forever.
  ai->_aiRoot->AddChild(ai->_aiRoot);
  EXPECT_ANY_THROW(ai->Proc());
  ai->_aiRoot->AddChild(visits);
}

TEST_F(Thinking, ChoosesByKindAndLevelAndWeighsAThreat) {
  const auto player = crowd.avatar({1, 0, 0});
  const auto weak = crowd.monster({3, 0, 0}), strong = crowd.monster({2, 0, 0});
  weak->level(30);
  strong->level(32);
  const auto ids = make<List<uint32_t>>(std::vector<uint32_t>{player->id, weak->id, strong->id});
  EXPECT_TRUE(ai->GetCreatureByTargetProirityNew(ids, 2, 1) == strong);
  // With the same kind, 1 gives the monster of level 32 and 0 the one of level 30.
  EXPECT_TRUE(ai->GetCreatureByTargetProirityNew(ids, 2, 0) == weak);
  EXPECT_TRUE(ai->GetCreatureByTargetProirityNew(ids, 0, 1) == player);

  const auto weaker = make<EntityMonsterAI>(weak.get());
  EXPECT_EQ(weaker->CalcThreatenValue(strong.get(), 20000), 40000);
  strong->max_hp = 0;
  EXPECT_EQ(weaker->CalcThreatenValue(strong.get(), 20000), 0);
}

TEST_F(Thinking, ALookOnFromAfarApproachesUntilItsTimeIsUp) {
  const auto prey = crowd.monster({12, 0, 0});
  while (!prey->actor()) run(0.1);
  scriptTree(1, "tree:AddChild(AI.LookOnNew(100, 200, 0, 0, 0, 0, 100, 400, 0, 0, 0, 9000, 9000))");
  ASSERT_TRUE(ai->SetBehaviorTree(1));
  ai->blackBoard->enemyId = prey->id;
  ai->Proc();
  EXPECT_EQ(ai->blackBoard->LookOn_Mode_New, 0);
  // The goal lies 1.1 short of the prey at 12.
  EXPECT_NEAR(ai->look_on_target.x, 10.9, 0.01);
  // Without a root no later thought can start another look-on, so the last check sees the first
  // one run out.
  ai->_aiRoot = nullptr;
  run(0.5);
  EXPECT_EQ(ai->blackBoard->aiState, AIState::THINK_STATE);
}

// Some of them stand near enough to the player to fight him, the others go home.
TEST_F(Thinking, FiveHundredGuardsAllocateNothing) {
  // Static because the hooks are plain function pointers and cannot capture; thread_local so that
  // other threads raise their own counters.
  static thread_local int allocations = 0;
  __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { allocations++; },
                                            [](const volatile void*) {});
  std::vector<Ref<EntityDummy>> guards;
  for (int i = 0; i < 500; i++) guards.push_back(crowd.dummy(101, {float(i % 25) * 2, 0, float(i / 25) * 2}));
  while (!guards.back()->actor()) run(0.1);
  for (const auto& guard : guards) {
    guard->camp_pve_type = 2;
    guard->aiID(1123);
    guard->ChangeAI();
  }
  for (int round = 0; round < 20; round++) {
    // Starting from 0 in each round means that only the last of the 20 is judged; earlier rounds
    // may still grow their buffers.
    allocations = 0;
    for (const auto& guard : guards) guard->entityAI->Think(AIEvent::Self, true);
  }
  EXPECT_EQ(allocations, 0);
  EXPECT_EQ(guards[1]->entityAI->blackBoard->enemyId, crowd.player->id);
}
