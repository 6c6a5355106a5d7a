/*
 * Checks how targets are chosen: who stands in a shape, who may be hit given side and state, and
 * in which order the chosen ones come. Lists of entity ids go into the filters and come back
 * narrowed or sorted, and ids without an entity drop out on the way. The hero does the asking in
 * the tests of side, order and lock, while the wolf is the usual monster to be found. States,
 * buffs and locks set by one step stay for the next, so the steps within a test can't be
 * reordered.
 */
#include "combat/buffs/Buffed.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/SkillLockManager.h"
#include "combat/targeting/TargetFilter.h"
#include "combat/targeting/ViewRangeManager.h"
#include "tables/XMLPropertyHandlers.h"

struct Targets : Buffed {
  using Found = std::vector<uint32_t>;
  Ref<EntityAvatar> hero = crowd.avatar();
  // Monsters that the tests expect as the hero's enemies are given this camp.
  Targets() { wolf->camp_pve_type = 2; }

  static Ref<List<int32_t>> ints(Ids numbers) { return make<List<int32_t>>(std::move(numbers)); }
  // Asks on the hero's behalf. The order of the ids is kept, so results can be compared as plain
  // lists.
  Found admitted(Found ids, int32_t type, bool isNormalAttack = false, bool includeDeath = false) {
    return TargetFilter::GetCreaturesByTargetType(hero, make<List<uint32_t>>(ids), type, isNormalAttack, false, false,
                                                  includeDeath)
        ->items;
  }
};

TEST_F(Targets, ShapesFindWhoStandsInThem) {
  const Vec3 origin{10, 0, 10};
  // Turned by 90 degrees, so that ahead is world +x. A point 2.49 ahead lies at x = 12.49, and a
  // mix-up of axes would show.
  const Mat4 facingX = Mat4::pose(origin, Quat::euler(0, 90, 0));
  run(0.5);
  // Sizes are hundredths of a metre, places are metres. A circle of 2 m reaches a body of radius
  // 0.5 up to 2.5, hence 2.49 and 2.51. For the 90 degree sector, a body at 0.3 ahead and 0.95
  // right is 0.65 / √2 = 0.46 from the edge and is touched; at 0.2 and 0.98 it is 0.55 away and is
  // not. A sector without its angle finds nobody.
  const struct {
    int32_t type;
    Ids size, adjust;
    float ahead, right, radius;
    bool isFound;
  } cases[] = {{2, {200}, {}, 2.49f, 0, 0.5f, true},
               {2, {200}, {}, 2.51f, 0, 0.5f, false},
               {2, {10}, {100, 50}, 1, 0.5f, 0, true},
               {2, {10}, {100}, 1, 0, 0, true},
               {1, {500, 90}, {}, 1, 0.99f, 0, true},
               {1, {500, 90}, {}, 1, 1.01f, 0, false},
               {1, {500, 90}, {}, 0.3f, 0.95f, 0.5f, true},
               {1, {500, 90}, {}, 0.2f, 0.98f, 0.5f, false},
               {1, {500, 10}, {}, -0.4f, 0, 0.5f, true},
               {1, {500, 10}, {0, 0, 90}, 0, 3, 0, true},
               {1, {500, 90}, {}, 5.1f, 0, 0, false},
               {1, {500}, {}, 1, 0, 0, false},
               {3, {500, 200}, {}, 4, -0.99f, 0, true},
               {3, {500, 200}, {}, -0.5f, 0, 0, false},
               {3, {500, 200}, {0, 0, 90}, 1.5f, 5.5f, 0, true},  // it turns about its corner
               {4, {500, 90}, {}, 1, 0, 0, false}};
  for (const auto& c : cases) {
    // The height of 10 must not matter, as shapes are flat.
    const Vec3 place = facingX.point({c.right, 10, c.ahead});
    // Entity and transform are both moved, since no time runs between the cases.
    wolf->position(place);
    wolf->GetTransform()->pos(place);
    wolf->hitRadius = c.radius;
    // Starts with a foreign id, because the search must append to the list and not clear it.
    const auto found = make<List<uint32_t>>(Found{7});
    EntityFilter::GetEntitiesByRangeType(found, facingX, c.type, ints(c.size), ints(c.adjust), 1,
                                         SearchTargetType::MONSTER);
    EXPECT_EQ(found->items, c.isFound ? (Found{7, wolf->id}) : Found{7}) << "case " << &c - cases;
  }
  // Comparisons with NaN are false, so a check that only rejects what is too far would let
  // everybody in.
  const Mat4 nowhere = Mat4::pose({NAN, 0, 0}, {});
  for (const int32_t type : {1, 2, 3})
    EXPECT_EQ(
        EntityFilter::GetEntitiesByRangeType(make<List<uint32_t>>(), nowhere, type, ints({900, 90}), nullptr, 1, 0)
            ->size(),
        0u);
}

TEST_F(Targets, SideAndStateDecideWhoMayBeHit) {
  const auto ally = crowd.avatar();
  const auto pet = crowd.monster();
  pet->camp_pve_type = 2;
  pet->avatar_id(ally->id);
  // The pet shares the wolf's camp but belongs to the ally, and counts as neither enemy nor
  // friend. No entity has the id 999.
  const Found all{hero->id, wolf->id, ally->id, pet->id, 999};
  EXPECT_EQ(admitted(all, TargetType::Enemy), Found{wolf->id});
  EXPECT_EQ(admitted(all, TargetType::Friend), Found{ally->id});
  EXPECT_EQ(admitted(all, TargetType::SelfAndEnemy), (Found{hero->id, wolf->id}));
  EXPECT_EQ(admitted(all, TargetType::SelfAndFriend), (Found{hero->id, ally->id}));

  // State 28 keeps the wolf from being chosen, except by a normal attack. State 0 is death, which
  // only the last flag lets through. Being unseen in the grass beats both flags. The states add up
  // from here on.
  wolf->stateManager->SetState(28, true, true, false);
  EXPECT_EQ(admitted(all, TargetType::Enemy), Found{});
  EXPECT_EQ(admitted(all, TargetType::Enemy, true), Found{wolf->id});
  wolf->stateManager->SetState(0, true, true, false);
  EXPECT_EQ(admitted(all, TargetType::Enemy, true), Found{});
  EXPECT_EQ(admitted(all, TargetType::Enemy, true, true), Found{wolf->id});
  wolf->UpdateGrassVisible(false);
  EXPECT_EQ(admitted(all, TargetType::Enemy, true, true), Found{});
}

TEST_F(Targets, TheFightModeDecidesBetweenAvatars) {
  const auto other = crowd.avatar();
  // Gives one digit for each mode from 0 to 5, with 1 for an enemy. The loop leaves the mode at 6,
  // and the next call starts again from 0.
  const auto enemyByMode = [&] {
    std::string answers;
    for (hero->fight_mode = 0; hero->fight_mode <= 5; hero->fight_mode++)
      answers += TargetFilter::IsEnemy(hero, other) ? '1' : '0';
    return answers;
  };
  EXPECT_EQ(enemyByMode(), "011110");
  hero->team_id = other->team_id = 3;
  other->server_id = 2;
  // Against the first answer, the shared team spares the other in mode 2, and his different server
  // makes him an enemy in mode 5.
  EXPECT_EQ(enemyByMode(), "010111");
  hero->team_id = 4;
  hero->alliance_id = other->alliance_id = 9;
  // With the teams apart, the shared alliance still spares him in mode 2, and now in mode 4 too.
  EXPECT_EQ(enemyByMode(), "010101");
}

TEST_F(Targets, FiltersOrderThemAndTheLockedOneComesFirst) {
  for (const int32_t id : {7, 9, SkillLockManager::kMarkBuff}) buff(id);
  // From the hero at the origin, b is 1 m away, c about 2.83 and a 3, so nearest first reads
  // "bca".
  const Ref<EntityCreature> a = crowd.monster({0, 0, 3}), b = crowd.avatar({1, 0, 0}), c = crowd.monster({2, 0, 2});
  run(1);
  hero->GetTransform()->rot({});
  a->bufferManager->AddBuffer(9, 1000, true, true, true, 0);
  c->bufferManager->AddBuffer(9, 5000, true, true, true, 0);
  c->bufferManager->AddBuffer(7, 0, true, true, true, 0);
  c->cur_hp = 10;
  a->camp_pve_type = c->camp_pve_type = 2;
  // The id 999 must vanish without harm. The default of 9 exceeds the three creatures, so nothing
  // is cut off unless a test asks for it.
  const auto ordered = [&](const Ids& filters, const char* args, int32_t most = 9) {
    const auto found = make<List<uint32_t>>(Found{a->id, 999, b->id, c->id});
    const auto targets = TargetFilter::FilterTarget(hero, found, ints(filters),
                                                    XMLPropertyHandlers::HandleTypeNInt(args), 0, most, c->id, b->id);
    std::string names;
    for (const uint32_t id : *targets) names += id == a->id ? 'a' : id == b->id ? 'b' : 'c';
    return names;
  };
  // Filters apply one after another: 2 with "2:9" keeps the bearers of buff 9, then 1 sorts them
  // by distance, giving "ca". An unknown filter such as 99 is passed over, and 2 without arguments
  // leaves the list as it was.
  const std::tuple<Ids, const char*, const char*> cases[] = {{{}, "", "abc"},
                                                             {{0}, "", "acb"},
                                                             {{1}, "", "bca"},
                                                             {{2, 1}, "2:9", "ca"},
                                                             {{3}, "3:99999,50", "cab"},
                                                             {{5}, "", "acb"},
                                                             {{1, 6}, "6:3", "ca"},
                                                             {{7}, "", "cab"},
                                                             {{8}, "8:3,1", "acb"},
                                                             {{9}, "", "bac"},
                                                             {{10}, "10:20", "c"},
                                                             {{11, 1}, "11:7,9", "cab"},
                                                             {{12, 1}, "", "bca"},
                                                             {{14}, "14:9,7", "bac"},
                                                             {{15}, "15:9", "acb"},
                                                             {{2, 99, 1}, "", "bca"},
                                                             {{2}, "", "abc"}};
  for (const auto& [filters, args, wanted] : cases)
    EXPECT_EQ(ordered(filters, args), wanted) << testing::PrintToString(filters);
  std::set<std::string> drawn;
  // Three creatures have six orders. If all are equally likely, the chance that 100 draws miss one
  // is below one in ten million.
  for (int i = 0; i < 100; i++) drawn.insert(ordered({4}, ""));
  EXPECT_EQ(drawn.size(), 6u);

  const auto closest = [&] {
    return TargetFilter::GetClosestCreature(hero, make<List<uint32_t>>(Found{c->id, b->id, a->id}), TargetType::Enemy);
  };
  // The avatar b is nearer but no enemy here, so c wins with 2.83 m against 3.
  EXPECT_EQ(closest(), c);
  hero->skillLockManager->ManualLockEntityResp(a->id);
  EXPECT_EQ(closest(), a);
  EXPECT_EQ(ordered({1}, ""), "abc");
  // The locked one moves to the front before the list is cut, so he survives a limit of one. A
  // negative limit yields nobody.
  EXPECT_EQ(ordered({1}, "", 1), "a");
  EXPECT_EQ(ordered({1}, "", -1), "");
  // Two of the rows above run filter 2 without arguments, yet the message appears once.
  EXPECT_EQ(logged("without its arguments"), 1);
}

TEST_F(Targets, AFriendKnowsWhoIsWithinAMetre) {
  const auto view = make<ViewRangeManager>(wolf.get());
  hero->position({0.99f, 0, 0});
  view->RefreshView();
  EXPECT_EQ(view->GetInMyRangeEntityList()->items, Found{hero->id});
  // It is the owner of the view who dies, not the hero. The list empties as time runs, without
  // another call to refresh it.
  wolf->stateManager->SetState(0, true, true, false);
  run(0.2);
  EXPECT_FALSE(view->IsMyRangeEntityListContains(hero->id));
}
