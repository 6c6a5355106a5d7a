/*
 * Follows casts that the server decides. The player's own cast sends a request and waits, then is
 * confirmed, refused or times out; casts of others arrive as messages that place the caster, start
 * actions and deliver damage. Outgoing calls are caught and kept by name, so a test plays the
 * server itself by calling the answering methods. It needs the client's own judging switched off,
 * which SetUp does after the fighters are ready.
 */
#include "combat/buffs/StateManager.h"
#include "combat/buffs/StateManagerClient.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/server/SkillSubjectManagerServer.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "events/PlayerEvents.h"
#include "events/TouchEvents.h"
#include "Skirmish.h"

struct ServerCasts : Skirmish {
  // Declared before the replacement that writes to it, so that it also outlives it.
  std::vector<std::string> sent;
  const Replaced send{typeOf<Entity>(), "RpcCall",
                      [this](auto given) { sent.push_back(given[1].template to<std::string>()); }};
  const Ref<PlayerAvatar> player = fight.player;

  void SetUp() override {
    Skirmish::SetUp();
    GameSceneManager::GetInstance()->SetIsUseClientSkill(false);
  }
  // The player of the crowd has no managers by himself.
  Ref<SkillManager> armPlayer() {
    // The manager is stored in the player's field before Reuse, so it can be found through the
    // player from then on.
    const auto start = [&]<class T>(Ref<T>& manager) {
      manager = make<T>();
      manager->Reuse(player.get());
    };
    start(player->stateManager);
    start(player->stateManagerClient);
    start(player->bufferManager);
    start(player->moveManager);
    start(player->skillManager);
    return player->skillManager;
  }
  static Ref<PbSpellAction> action(uint32_t skill, uint32_t id) {
    const auto message = make<PbSpellAction>();
    message->spell_id = skill;
    message->action_id = id;
    return message;
  }
  static Ref<PbSpellDamageInfo> damage(std::initializer_list<uint32_t> targets, int64_t amount) {
    const auto info = make<PbSpellDamageInfo>();
    // Hundredths of a metre: (5, 5), where the hero stands.
    info->ent_x = info->ent_y = 500;
    for (const uint32_t target : targets) {
      const auto unit = info->damages.emplace_back(make<PbSpellDamageUnit>());
      unit->target_id = target;
      unit->damage = amount;
      unit->events = 1;
    }
    return info;
  }
  bool isActing(int32_t id) const {
    return bool(skills->skillSubjectManagerServer->_skillActionManager->GetCurSkillActionByID(id));
  }
};

TEST_F(ServerCasts, ThePlayersCastAsksAndCoolsDownWhenAccepted) {
  for (const int32_t id : {1, 2}) fight.skill(id, "cd = '3000,500'");
  const auto own = armPlayer();
  ASSERT_TRUE(own->PlaySkill(1, 0));
  EXPECT_EQ(sent, std::vector<std::string>{"cast_spell_req"});
  // The common cooldown starts with the request. The skill's own begins with the answer, and until
  // then the skill is held back as pending.
  EXPECT_EQ(own->CanDo(2), 111);
  run(1);
  EXPECT_EQ(own->CanDo(2), 0);
  EXPECT_EQ(own->CanDo(1), 112) << "the server hasn't answered yet";
  own->OnSkillPlayByServer(1, foe->id);
  // Counted from the answer, so the full 3000 although the cast was a second ago.
  EXPECT_NEAR(own->GetCD(1), 3000, 1);
}

TEST_F(ServerCasts, AnAnswerIsAwaitedAsLongAsTheSkillCoolsDownAndForThreeSecondsAtMost) {
  fight.skill(1, "pos = 1, cd = '9000,500'");
  fight.skill(2, "pos = 2, cd = '1000,500'");
  fight.skill(3, "pos = 3, cd = '0,500'");
  const auto own = armPlayer();
  own->AddPosCDRate(2, 80);
  // The wait is the cooldown after its rate, 3 s at most: 9000 ms becomes 3 s, 1000 ms at 80
  // percent becomes 0.8 s. Skill 3 has none, so its common 500 ms remain. The two checks lie 0.1 s
  // before and after.
  for (const auto& [skill, seconds] : {std::pair(1, 3.0), {2, 0.8}, {3, 0.5}}) {
    ASSERT_TRUE(own->PlaySkill(skill, 0));
    run(seconds - 0.1);
    EXPECT_NE(own->CanDo(skill), 0) << skill;
    run(0.2);
    EXPECT_EQ(own->CanDo(skill), 0) << skill;
  }
}

TEST_F(ServerCasts, ARefusalTakesBackAllButTheBuffThatOutlivesTheCast) {
  for (int32_t id : {5, 6, 7}) buff(id);
  // Buff 5 goes with the cast, 6 with its -2 outlives it, and 7 is due after 400 ms. A refusal
  // before then takes away 5 and must also keep 7 from coming.
  fight.skill(1, "cd = '3000,500', action_cut_time = 900, add_buffs_on_cast = '5:-1,0;6:-1,-2;7:400,0'");
  const auto own = armPlayer();
  std::vector<int32_t> removed;
  const Replaced remove(typeOf<BufferManager>(), "RemoveBuffer",
                        [&](auto given) { removed.push_back(given[1].template to<int32_t>()); });
  ASSERT_TRUE(own->PlaySkill(1, 0));
  // Leaves only what the refusal itself removes.
  removed.clear();
  own->RollBack(1);
  EXPECT_EQ(removed, std::vector<int32_t>{5});
  EXPECT_EQ(own->CanDo(1), 0);
  own->OnSkillPlayByServer(1, 0);  // too late
  run(1);
  EXPECT_EQ(own->GetCD(1), 0);
  EXPECT_FALSE(player->bufferManager->ContainsBuffer(7));
}

TEST_F(ServerCasts, LettingGoAsksOnceAndAPooledCastKeepsNothing) {
  buff(7);
  fight.skill(1, "pos = 6, action_cut_time = 2000, add_buffs_on_cast = '7:400,0'");
  const auto own = armPlayer();
  own->PlaySkill(1, 0);
  // Letting go a second time must not ask again.
  for (int i = 0; i < 2; i++) EventDispatcher::TriggerEvent(TouchEvents::ON_PRESS_END);
  EXPECT_EQ(sent, (std::vector<std::string>{"cast_spell_req", "break_spell_req"}));

  // Gives the player's cast back before another creature casts. Neither its listener for the touch
  // nor its pending buff 7 may live on in the hero's cast.
  own->Release();
  sent.clear();
  skills->PlaySkillByServer(1, 500, 500, 0, 0);
  EventDispatcher::TriggerEvent(TouchEvents::ON_PRESS_END);
  run(1);
  EXPECT_TRUE(sent.empty());
  EXPECT_FALSE(hero->bufferManager->ContainsBuffer(7));
}

TEST_F(ServerCasts, AnothersCastPlacesHimAndHisActionsMoveBoth) {
  strike(
      1,
      "self_mov_type = 1, self_mov_arg = '0,0,100,0,1000,0', target_mov_type = 2, target_mov_arg = '0,0,50,0,1000,0'",
      "face_lock_mode = 1");
  skills->PlaySkillByServer(1, 800, 700, 0, foe->id);
  EXPECT_NEAR(hero->position().x, 8, 0.01);
  // From (8, 7) the foe at (5, 7) lies towards -x, 270 degrees from z. A face counts in steps of
  // two degrees, hence 135.
  EXPECT_EQ(hero->face(), 135);
  const auto dash = action(1, 1);
  dash->can_move = 1;
  dash->dest_x = 400;
  skills->ActiveSkillActionByServer(dash);
  run(6);
  EXPECT_NEAR(hero->position().x, 9, 0.35);  // no farther than its row allows

  // No creature has the id 4711; it has to be passed over without losing the unit behind it.
  const auto hit = damage({4711, foe->id}, 10);
  hit->damages[1]->can_move = 1;
  hit->damages[1]->dest_y = 500;
  skills->skillSubjectManagerServer->JudgeSkillActionByServer(0, 65536 + 1, hit);
  run(1);
  // The 500 counts from ent_y, also 500, which gives z = 10. The row alone, with its 50, would
  // have stopped him half a metre on.
  EXPECT_NEAR(foe->position().z, 10, 0.35);  // a monster goes where the server says
  // The damage message doesn't lower cur_hp.
  EXPECT_EQ(foe->cur_hp, 900);
}

TEST_F(ServerCasts, MessagesWithoutRowOrCastAreDroppedAndHugeNumbersHurtNothing) {
  strike(1,
         "self_mov_type = 1, self_mov_arg = '0,0,100,0,1000,0', early_warning_type = 1, attack_region_type = 2, "
         "attack_region_arg = '100'");
  fight.skill(2, "spell_type = 1");
  skills->PlaySkillByServer(777, 0, 0, 0, 0);
  // Skill 777 has no row, so the hero isn't placed at the (0, 0) of the message.
  EXPECT_NEAR(hero->position().x, 5, 0.01);
  // An action without a cast, a skill without a row, and an action without a row.
  for (const auto& message : {action(1, 1), action(777, 1), action(2, 888)}) skills->ActiveSkillActionByServer(message);
  skills->JudgeSkillActionByServer(1, 1, damage({foe->id}, 1));
  skills->RollBack(1);
  skills->BreakSpellResp(1);
  EXPECT_FALSE(isActing(1) || isActing(888) || isActing(0));

  const auto avatar = fight.avatar({6, 0, 6});
  run(0.5);
  const auto wild = action(2, 1);
  // The ends of the number ranges, to show that times, angles and places survive them.
  wild->can_move = wild->origin_face = wild->fire_delay_time = UINT32_MAX;
  wild->origin_x = wild->dest_x = INT32_MIN;
  avatar->skillManager->ActiveSkillActionByServer(wild);
  int kills = 0;
  EventDispatcher::AddEventListener(EntityEvents::BE_KILLED_BY_PLAYER_AVATAR_OR_PLAYER_AVATAR_PET,
                                    [&](uint32_t) { kills++; });
  // Life stays at 900 between the messages, so each is judged against the full amount: 900 and
  // INT64_MAX kill, 899 and the negative one don't.
  for (const int64_t amount : {INT64_MIN, int64_t(899), int64_t(900), INT64_MAX})
    avatar->skillManager->JudgeSkillActionByServer(2, 1, damage({foe->id}, amount));
  run(1);
  EXPECT_EQ(kills, 2);
  const Replaced shielded(typeOf<EntityCreature>(), "GetAttribute",
                          Replaced::Answer{[](auto given) { return Value(given[1].template to<int32_t>() == 151 ? 50.0 : 0.0); }});
  // With a shield of 50, 949 leaves 899 and spares him, while 950 leaves exactly 900 and kills.
  for (const int64_t amount : {int64_t(949), int64_t(950)})
    avatar->skillManager->JudgeSkillActionByServer(2, 1, damage({foe->id}, amount));
  EXPECT_EQ(kills, 3) << "the shield takes its share first";
  // He was sent to the far end of the range, but his row allows 1 m.
  EXPECT_LT(avatar->position().distance({6, 0, 6}), 1.5);
}
