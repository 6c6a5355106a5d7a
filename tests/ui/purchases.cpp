/*
 * Plays through a whole client and a scripted server to check that taps and requests match in
 * number. Both tests hold back the server's answers with pauseHandleData, to imitate a slow line,
 * and let them through later. In the shop ten presses must buy ten runes, whereas two taps on the
 * start of a mission must send a single request.
 */
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "items/BagData.h"
#include "journeys/onScreen.h"
#include "net/ServerProxy.h"
#include "PanelClient.h"
#include "ui/panels/PanelName.h"
#include "world/scenes/GameSceneManager.h"

namespace {

struct Rhythm {  // in seconds
  const char* what;
  double restsFor, answerTakes, untilNext;
};

// The price never changes, so each press that he means buys one more.
TEST(Purchases, CountInAnyRhythm) {
  constexpr int32_t kShop = 2;
  constexpr int kPresses = 10;
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // Enough for all the presses, so a missing rune can't come from a lack of fragments.
  game.server.run("command.growth(player) player.entity.rune_fragment = 100000");
  game.open(PanelName::Rune, kShop);
  const Vec2 buy = onScreen::placeToTouch("Buy").value();
  const auto runes = [] { return BagDataManager::ofPlayer(BagType::RuneBag)->GetAllItemCount(); };
  for (const Rhythm& rhythm : {Rhythm{"a finger that rests on the button", 0.25, 0.07, 0.18},
                               Rhythm{"quick taps on a slow line", 0.05, 0.3, 0.1}}) {
    const int32_t before = runes();
    for (int i = 0; i < kPresses; i++) {
      eng::input().pressButton(buy);
      game.run(rhythm.restsFor);
      eng::input().releaseButton(buy);
      // A reference to the proxy's own flag: while it is true, answers wait. One press of the
      // first rhythm takes 0.25 + 0.07 + 0.18 = 0.5 seconds.
      bool& isOnItsWay = TessikEngine::RPC::ServerProxy::Instance()->pauseHandleData;
      isOnItsWay = true;
      game.run(rhythm.answerTakes);
      isOnItsWay = false;
      game.run(rhythm.untilNext);
    }
    EXPECT_EQ(runes(), before + kPresses) << rhythm.what;
  }
}

// Each entry is one of the few of the day. This server answers only with the map; an entry whose map has come can be
// followed by the next one at once.
TEST(Entries, AreUsedOnceHoweverOftenHeTaps) {
  constexpr int32_t kTreasury = 10, kVault = 41;
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  game.server.run(R"(
    local mission = actions("mission_action_req", "OnMissionResp")
    entries = 0
    function mission.ACTION_ENTER_MISSION(player, id)
      entries = entries + 1
      enterInstance(player, id)
      return false
    end)");
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // The server's count runs on over both rounds. The second round proves that the guard against
  // double taps lets a new entry through after he has left.
  for (const char* entries : {"1", "2"}) {
    GameData::navigate(kTreasury);
    game.run(0.5);
    const Vec2 start = onScreen::placeToTouch("Start").value();
    bool& isOnItsWay = TessikEngine::RPC::ServerProxy::Instance()->pauseHandleData;
    // Set before the first tap, so the second one, half a second later, still comes before any
    // answer.
    isOnItsWay = true;
    for (int i = 0; i < 2; i++) {
      eng::tapAt(start.x, start.y);
      game.run(0.5);
    }
    isOnItsWay = false;
    ASSERT_TRUE(game.until([&] { return scenes.curInstanceID() == kVault && !scenes.inLoading(); }));
    EXPECT_EQ(game.server.run("return entries"), entries);
    MissionManager::Instance()->RequestQuitMission();
    ASSERT_TRUE(game.until([&] { return scenes.IsInField() && !scenes.inLoading(); }));
  }
}

}  // namespace
