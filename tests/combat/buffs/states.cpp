/*
 * Checks how the states of a creature decide what it can do, whether it is seen and whether it
 * lives. They come from two sources: the bits of state_cell, which the server sets, and the
 * client's own counts, which buffs change. SetIsUseClientSkill chooses which of the two answers
 * InState.
 */
#include "combat/buffs/Buffed.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"

struct CreatureState : Buffed {
  // Runs after the constructor of Buffed, which switched the client's computing on, and so has the
  // last word.
  CreatureState() { GameSceneManager::GetInstance()->SetIsUseClientSkill(false); }
  StateManager& states = *wolf->stateManager;
};

TEST_F(CreatureState, TheServersBitsKillReviveAndTakeActionsAway) {
  run(0.5);
  std::string heard;
  EventDispatcher::AddEventListener(EntityEvents::ON_DEATH, [&](uint32_t) { heard += "died "; });
  EventDispatcher::AddEventListener(EntityEvents::ON_RELIVE, [&](uint32_t) { heard += "rose "; });
  // Lies beyond the 32 bits of state_cell, so setting all bits must not reach it.
  crowd.tables.row("spell_state", 40, "hit_able = 1");
  // The repeated 1 is no change and must not report a second death.
  for (const uint32_t bits : {1u, 1u, 0u, ~0u}) set(wolf, "state_cell", bits);
  EXPECT_EQ(heard, "died rose died ");
  EXPECT_EQ(states.GetState(CharacterAction::ATTACK_ABLE), 3);
  EXPECT_TRUE(states.InState(31));
  EXPECT_FALSE(states.InState(32) || states.InState(-1) || wolf->visible());
  EXPECT_TRUE(states.CanDO(CharacterAction::THINK_ABLE));
  EXPECT_THROW(states.CanDO(15), IndexError);
}

TEST_F(CreatureState, ABuffMayTakeOverTurningButShowsNobodyWhomTheServerHides) {
  // Row 5 forbids both turning and attacking, but this form takes only turning away, so attacking
  // stays possible. Neither its start nor its end may show the wolf while bit 15 hides it.
  buff(1, "start_effect = 'set_state(5,1)', end_effect = 'unset_state(5,0)'");
  set(wolf, "state_cell", 1u << 15);
  add(1);
  EXPECT_FALSE(states.CanDO(CharacterAction::TURN_ABLE));
  EXPECT_TRUE(states.CanDO(CharacterAction::ATTACK_ABLE));
  EXPECT_FALSE(wolf->visible());
  wolf->bufferManager->RemoveBuffer(1);
  EXPECT_TRUE(states.CanDO(CharacterAction::TURN_ABLE));
  EXPECT_FALSE(wolf->visible());
}

TEST_F(CreatureState, AStunLeavesTheLifeBarToTheBuffThatHidesIt) {
  wolf->showLifeBarItem = false;
  set(wolf, "state_cell", 1u << 5);
  EXPECT_FALSE(wolf->showLifeBarItem);
}

TEST_F(CreatureState, WhereTheClientFightsItsCountsAnswer) {
  GameSceneManager::GetInstance()->SetIsUseClientSkill(true);
  set(wolf, "state_cell", 1u << 5);
  std::string on;
  // The count stops at zero: after the first -1, a single 1 switches the state on. Two additions
  // then need two removals, and the bit from the server changes nothing.
  for (const int32_t step : {-1, 1, 1, -1, -1, -1, 1}) {
    wolf->stateManagerClient->AccumulateState(5, step);
    on += states.InState(5) ? '1' : '0';
  }
  EXPECT_EQ(on, "0111001");
}

TEST_F(CreatureState, ACreatureMayLeaveTheWorldAsItDies) {
  EventDispatcher::AddEventListener(EntityEvents::ON_DEATH, &TessikWorld::DestroyEntity);
  set(wolf, "state_cell", ~0u);
  // Neither the wolf that left during its own death nor a monster made after it may carry any of
  // the bits.
  EXPECT_EQ(crowd.monster()->stateManager->currentState(), 0u);
  EXPECT_EQ(states.currentState(), 0u);
}
