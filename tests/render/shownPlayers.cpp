/*
 * Checks which avatars GameRenderManager lets be seen as they enter and leave and as the settings
 * change. The players test compares the visible ones by hit points after each event, and the
 * monsters test checks that a setting touches only those without a master.
 */
#include "events/EventDispatcher.h"
#include "features/settings/SettingData.h"
#include "render/GameRenderManager.h"
#include "TestEngine.h"
#include "tests/shared/TestCrowd.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

TEST(ShownPlayers, AreTheStrongestAndOneFollowsWhenAnotherLeaves) {
  TestEngine e;
  TestTables tables;
  makeTestPlayer();
  GameRenderManager* manager = GameRenderManager::GetInstance();
  std::map<int, Ref<EntityAvatar>> players;  // by their hit points
  for (int i = 0; i < 30; i++) {
    // 7 and 30 share no factor, so i * 7 % 30 gives each number from 0 to 29 once, out of order:
    // 0, 7, 14, 21, 28, 5.
    const auto avatar = players[i * 7 % 30] = make<EntityAvatar>();
    avatar->id = 100 + i;
    avatar->max_hp = i * 7 % 30;
    manager->OnAvatarEnterWorld(avatar.get());
  }
  auto shown = [&] {
    std::vector<int> found;
    for (auto& [points, avatar] : players)
      if (avatar->actorVisible()) found.push_back(points);
    return found;
  };
  // extract takes the player out of the map, so shown() no longer asks about it, and keeps it
  // alive until the call is over.
  auto leave = [&](int points) { manager->OnAvatarLeaveWorld(players.extract(points).mapped().get()); };
  EXPECT_EQ(shown(), (std::vector{20, 21, 22, 23, 24, 25, 26, 27, 28, 29}));
  leave(25);
  // 3 was hidden, so only the place of 25 is filled, by 19.
  leave(3);
  EXPECT_EQ(shown(), (std::vector{19, 20, 21, 22, 23, 24, 26, 27, 28, 29}));

  ofPlayer<SettingData>()->SetSettingValue(SettingType::PlayerCount, 3);
  EXPECT_EQ(shown(), (std::vector{20, 23, 27})) << "those who came first are hidden first";
  // 29 is hidden by now and frees no place; when 20 leaves, 28 is the strongest one waiting.
  leave(29);
  leave(20);
  EXPECT_EQ(shown(), (std::vector{23, 27, 28}));
}

TEST(ShownMonsters, LeaveThePetsToTheirMasters) {
  TestEngine engine;
  TestCrowd crowd;
  // Called for its effect alone: the manager has to exist before the settings change.
  GameRenderManager::GetInstance();
  const auto wolf = crowd.monster(), pet = crowd.monster();
  pet->avatar_id(7);
  const auto show = [](int32_t value) { ofPlayer<SettingData>()->SetSettingValue(SettingType::Monster, value); };
  show(SettingData::SHIELD);
  EXPECT_FALSE(wolf->actorVisible());
  EXPECT_TRUE(pet->actorVisible());
  // Hidden by other hands, the pet must stay so when the setting shows the monsters again.
  pet->actorVisible(false);
  show(SettingData::UNSHIELD);
  EXPECT_TRUE(wolf->actorVisible());
  EXPECT_FALSE(pet->actorVisible());
}
