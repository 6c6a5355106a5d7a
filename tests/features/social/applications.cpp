// Who answers an applicant by a double tap has answered only him, though the next one moves up under his finger.
#include "engine/ui/gestures.h"
#include "features/social/FriendData.h"
#include "features/social/TeamData.h"
#include "features/social/TeamManager.h"
#include "journeys/onScreen.h"
#include "PanelClient.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {
struct Applications : testing::Test {
  PanelClient game;
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }

  // The request names the player, and Bertram, Clara and Dorian make it.
  void applyBy(const char* service, const char* request) {
    for (const char* name : {"Bertram", "Clara", "Dorian"})
      game.server.run(fmt("command.ask(player, '{0}', '{1}', '{2}', player.character.dbid)", name, service, request));
    game.run(0.3);
  }
  void expectOneForADoubleTap(const char* button, const std::function<int()>& answered) {
    const Vec2 place = onScreen::placeToTouch(button).value();
    const auto tap = [&] {
      eng::tapAt(place.x, place.y);
      game.run(0.2);
    };
    tap();
    tap();
    EXPECT_EQ(answered(), 1);
    game.run(0.5);
    tap();
    EXPECT_EQ(answered(), 2);
  }
};
}  // namespace

TEST_F(Applications, ToBeAFriend) {
  applyBy("friend_action_req", "FRIEND_ADD_REQUEST");
  game.open(PanelName::FriendApplication);
  expectOneForADoubleTap("item_0/Button_tongyi", [] { return ofPlayer<FriendData>()->FriendNum(); });
}

TEST_F(Applications, ToJoinTheTeam) {
  TeamManager::Instance()->CreateTeam();
  ofPlayer<TeamData>()->isAutoAccept = false;
  game.run(0.3);
  applyBy("team_action_req", "ACTION_TEAM_APPLY_BY_DBID");
  game.open(PanelName::TeamApply);
  expectOneForADoubleTap("item_0/Button_jujue", [] { return 3 - int(ofPlayer<TeamData>()->teamApplyList.size()); });
}
