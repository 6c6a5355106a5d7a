/*
 * Checks the life of buffs in BufferManager: which may stand together, how long they last, and
 * what their effects do at the start, at each tick and at the end. A test writes rows with buff(),
 * adds them by id, lets time pass and compares the remaining ids in order, the hit points or the
 * log. Effects are lists of keywords that can kill the owner or add further buffs, so much here is
 * about a list that changes while it is being worked through.
 */
#include "protocol/buffs.h"
#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "combat/buffs/Buffed.h"
#include "engine/time.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"

using Buffs = Buffed;

TEST_F(Buffs, TheyExcludeAndReplaceEachOther) {
  buff(1, "group = 5, group_level = 1");
  buff(2, "group = 5, group_level = 2");
  buff(3, "exclude_buffs = '2'");
  buff(4, "exclude_buffs_group = '5'");
  buff(5, "replace_buffs = '3'");
  buff(6, "replace_buffs_group = '5'");
  // Each step starts from what the last one left. 2 pushes out 1, which has a lower level in the
  // same group, and 1 cannot come back; 4 is refused because group 5 is present; 5 replaces 3,
  // which 2 then keeps out. Adding 2 again moves it to the end, and 6 replaces it through its
  // group.
  const std::pair<int32_t, Ids> steps[] = {{3, {3}},    {1, {3, 1}}, {2, {3, 2}}, {1, {3, 2}}, {4, {3, 2}},
                                           {5, {2, 5}}, {3, {2, 5}}, {2, {5, 2}}, {6, {5, 6}}, {5, {6, 5}}};
  for (const auto& [id, left] : steps) {
    add(id);
    EXPECT_EQ(buffs(), left) << "after " << id;
  }
  EXPECT_FALSE(add(5, BufferManager::kRemove));
  EXPECT_TRUE(wolf->bufferManager->AddBuffer(5, 0, true, true, false, 0));
  EXPECT_FALSE(wolf->bufferManager->AddBuffer(5, 0, false, false, true, 0));
  // An id without a row and a duration that is not a number both throw and leave the list as it
  // was.
  EXPECT_THROW(add(77), Error);
  EXPECT_THROW(add(3, NAN), Error);
  EXPECT_EQ(buffs(), (Ids{6, 5}));
}

TEST_F(Buffs, TwoCreateAThird) {
  buff(1, "delay_time = 300");
  buff(2);
  const struct {
    int32_t removeMode, timeMode;
    bool keepsCondition, keepsNew;
    // Remove mode 1 drops both buffs, 2 the condition, 3 the new one; 4 and the unknown 9 drop
    // none. Time mode 1 gives the 0.3 s of buff 1's delay_time, 3 adds that to the 2 s of mode 2,
    // 4 takes the new buff's 1 s, and 5 adds both durations: 2.7 + 1 = 3.7.
    float seconds;
  } cases[] = {{1, 1, false, false, 0.3f},
               {2, 2, false, true, 2},
               {3, 3, true, false, 2.3f},
               {4, 4, true, true, 1},
               {9, 5, true, true, 3.7f}};
  int32_t id = 10;
  for (const auto& c : cases) {
    // Buff 9 is not on the wolf, so one of the listed conditions has to be enough.
    buff(++id,
         fmt("condition_buffs = '9,1', create_buffs = '2', create_remove_modes = '{0}', create_time_modes = '{1}'",
             c.removeMode, c.timeMode));
    // Without this, buffs 1 and 2 of the round before would still be there and blur the result.
    wolf->bufferManager->ClearBufferSubjects();
    add(1, 2700);
    EXPECT_EQ(add(id, 1000), c.keepsNew) << id;
    EXPECT_EQ(wolf->bufferManager->ContainsBuffer(1), c.keepsCondition) << id;
    EXPECT_NEAR(wolf->bufferManager->GetBufferRemainTime(2), c.seconds, 0.002) << id;
  }
}

TEST_F(Buffs, PoisonTicksUntilItsTimeIsOver) {
  buff(1, "total_time = 1900, delay_time = 500, update_effect = 'add_hp(-10)', end_effect = 'add_hp_per(-0.105)'");
  add(1);
  // Ticks at 0.5, 1.0 and 1.5 s take 3 * 10. The end at 1.9 s then takes 10.5 % of 1000, which is
  // 105.
  run(1.8);
  EXPECT_EQ(wolf->cur_hp, 970);
  run(0.2);
  EXPECT_EQ(wolf->cur_hp, 970 - 105);
  EXPECT_EQ(buffs(), Ids{});

  add(1);
  // A time of 0 from the server means without end: the buff outlives its 1.9 s, and its remaining
  // time reads as negative.
  wolf->bufferManager->BuffUpdateResp(1, 0);
  run(3);
  EXPECT_EQ(buffs(), Ids{1});
  EXPECT_LT(wolf->bufferManager->GetBufferRemainTime(1), 0);
}

TEST_F(Buffs, OneThatHasJustRunOutIsNotKeptForItsOwnersReturn) {
  buff(1, "total_time = 100");
  buff(2, "total_time = 100");
  add(1);
  add(2, BufferManager::kEndless);
  // Moves the clock without running a frame, so buff 1 is over but nothing has removed it yet;
  // kept() has to leave it out by itself.
  eng::clock().advance(0.2);
  const auto kept = wolf->bufferManager->kept();
  ASSERT_EQ(kept.size(), 1u);
  EXPECT_EQ(kept[0].id, 2);
  EXPECT_EQ(kept[0].duration, BufferManager::kEndless);
}

TEST_F(Buffs, OneThatKillsItsOwnerGoesNoFurther) {
  // The damage is the largest that a signed 64-bit number can hold, so careless arithmetic on it
  // would overflow.
  buff(1, "remove_mode = 1, start_effect = 'add_hp(-9223372036854775807);set_state(5)', end_effect = 'unset_state(5)'");
  buff(2, "remove_mode = 1, start_effect = 'add_hp(-5)'");
  buff(3, "remove_mode = 2");
  wolf->bufferManager->AddBuffer(2, 0, false, false, true, 0);  // the server's: it neither hurts nor goes
  EXPECT_EQ(wolf->cur_hp, 1000);
  add(3);
  // Protects a fifth of the hit points: the same blow stops at 200 of 1000.
  wolf->lifeProtectValue = 0.2f;
  add(1);
  EXPECT_EQ(wolf->cur_hp, 200);
  wolf->lifeProtectValue = 0;
  // Now the blow kills, and set_state(5) behind it in the same effect must not run any more. Death
  // removes buff 1, with remove_mode 1; buff 3, with mode 2, waits for the change of scene.
  add(1);
  EXPECT_TRUE(wolf->IsDeath());
  EXPECT_FALSE(wolf->stateManager->InState(5));
  EXPECT_EQ(buffs(), (Ids{2, 3}));
  wolf->bufferManager->CheckToRemoveBuffOnChangeScene();
  EXPECT_EQ(buffs(), Ids{2});
}

TEST_F(Buffs, ItsOwnerMayLeaveTheWorldInTheMiddleOfAnUpdate) {
  buff(1, "delay_time = 100, update_effect = 'add_hp(-5000);add_buff(1,0)'");
  buff(2, "delay_time = 100, update_effect = 'add_hp(-5000)'");
  // The listener destroys the wolf inside the update that kills it. Both buffs are due in the same
  // tick, so the update must notice that its owner and its list are gone, and run no further
  // keyword.
  EventDispatcher::AddEventListener(EntityEvents::ON_DEATH, &TessikWorld::DestroyEntity);
  add(2);
  add(1);
  run(0.5);
  EXPECT_FALSE(wolf->isInWorld);
  EXPECT_EQ(buffs(), Ids{});
  EXPECT_EQ(logged("keyword"), 0);
}

TEST_F(Buffs, OneThatAnEndEffectAddsAnewIsNeitherExpiredNorDoubled) {
  buff(1, "total_time = 100");
  buff(2, "total_time = 100, end_effect = 'add_buff(1,5000)'");
  add(1);
  // Both run out in the same update, and the end of 2 adds a new 1 for 5 s. The expiry of the old
  // 1 must not take the new one along.
  add(2);
  run(0.3);
  EXPECT_EQ(buffs(), Ids{1});

  buff(3, "end_effect = 'add_buff(3,0)'");
  add(3);
  // Adding 3 again ends the old one, whose end effect already adds a 3. The outer call therefore
  // adds nothing and returns false, or there would be two.
  EXPECT_FALSE(add(3));
  EXPECT_EQ(buffs(), (Ids{1, 3}));
  // Clearing has to win over the end effect of 3, which would put it back.
  wolf->bufferManager->ClearBufferSubjects();
  EXPECT_EQ(buffs(), Ids{});
}

TEST_F(Buffs, ThoseThatAddEachOtherAreStopped) {
  buff(1, "start_effect = 'add_ep(1);add_buff(2,0);add_buff(2,0)'");
  buff(2, "start_effect = 'add_ep(1);add_buff(1,0);add_buff(1,0)'");
  buff(3);
  // Raised so that the count is not cut off: each start gives one point, so 16 points are sixteen
  // starts. As each buff adds the other twice, a limit on depth alone would let the starts double
  // at each level.
  wolf->max_ep = 100000;
  add(1);
  EXPECT_EQ(wolf->cur_ep, 16);
  // The stop holds for the runaway chain only; later buffs are added as usual.
  EXPECT_TRUE(add(3));
  EXPECT_EQ(logged("without end"), 1);
}

TEST_F(Buffs, ABadKeywordOrIdSparesTheOthers) {
  // The last add_hp(-1) shows that the keywords after a bad one still run: 1000 becomes 999.
  buff(1, "start_effect = 'add_hp(x);add_hp();add_scale_rate(NaN);dance(1);add_hp(-1)', end_effect = 'cast_spell()'");
  buff(2);
  add(1);
  EXPECT_EQ(wolf->cur_hp, 999);
  const auto list = make<PbBuffList>();
  // The unknown 77 comes first, so that failing on it would cost the good 2 behind it. The list
  // from the server also replaces what was there, so 1 goes.
  for (const uint32_t id : {77, 2}) {
    list->buffList.push_back(make<PbBuff>());
    list->buffList.back()->buff_id = id;
    list->buffList.back()->remain_tick = ~0u;
  }
  wolf->bufferManager->ResetServerBuffList(list);
  EXPECT_EQ(buffs(), Ids{2});
  EXPECT_EQ(logged("Buff 1, keyword"), 4);
}

TEST_F(Buffs, AStrangersSlowsNobodyElse) {
  buff(1, "start_effect = 'add_timescale(0.5,1000)', end_effect = 'del_timescale()'");
  const auto stranger = crowd.avatar();
  stranger->bufferManager->AddBuffer(1, 0, true, true, true, 0);
  EXPECT_EQ(eng::timeScale(), 1);
  add(1);
  // The end of the stranger's buff must not lift the slowing that the wolf's buff has set.
  stranger->bufferManager->RemoveBuffer(1);
  EXPECT_EQ(eng::timeScale(), 0.5f);
}

TEST_F(Buffs, AMonsterThatFallsBelowTheThresholdCanBeThrown) {
  crowd.tables.param(102, "0.3,8,9");
  buff(8);
  std::string got;
  // The buff comes only when one change leads from above 30 % to below it: 400 to 250, and the
  // last 500 to 200. Exactly 300 is not yet below, but no longer above either, so the step from
  // 300 to 200 gives nothing.
  for (const int64_t hp : {400, 250, 100, 500, 300, 200, 500, 200}) {
    set(wolf, "cur_hp", hp);
    got += buffs().empty() ? '0' : '1';
    wolf->bufferManager->RemoveBuffer(8);
  }
  EXPECT_EQ(got, "01000001");
}

TEST_F(Buffs, ATransformationAlwaysEnds) {
  buff(1, "start_effect = 'change_actor(1002)', end_effect = 'change_actor_back()'");
  buff(2, "start_effect = 'change_actor(3001)'");
  run(0.5);
  const size_t before = shownModels();
  add(1);
  // The model loads in the background. When it arrives after the buff has gone, it must not be
  // shown.
  wolf->bufferManager->RemoveBuffer(1);  // before its model has come
  run(0.5);
  EXPECT_EQ(wolf->controlActor(), wolf->actor());

  add(1);
  run(0.5);
  EXPECT_NE(wolf->controlActor(), wolf->actor());
  EXPECT_FALSE(wolf->actor()->isVisible());
  const Handle<ACTActor> first = wolf->controlActor();
  // A second transformation while the first lasts: the first model has to be parked, or it would
  // stay in the scene beside the new one.
  add(2);
  run(0.5);
  EXPECT_TRUE(first->isParked());
  // Buff 2 has no end effect, so the end of buff 1 is what brings the wolf's own model back, and
  // the number of shown models with it.
  wolf->bufferManager->RemoveBuffer(1);
  EXPECT_TRUE(wolf->actor()->isVisible());
  EXPECT_EQ(shownModels(), before);
}

TEST_F(Buffs, AnEffectThatStaysBehindBeginsWhereItsOwnerHasArrived) {
  buff(1, "fx = '2'");
  wolf = crowd.monster({5, 0, 7});
  // Added before the new monster has lived through a frame; an effect started from a position not
  // yet applied would appear elsewhere.
  add(1);
  run(0.5);
  const auto effects = ACTVisualFXManager::GetInstance()->visualFXList();
  ASSERT_EQ(effects.size(), 1u);
  EXPECT_EQ(effects[0]->localPosition().flat(), Vec3(5, 0, 7));
}
