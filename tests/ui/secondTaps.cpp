// An impatient player taps all there is twice, and agrees twice to what he is asked. The second tap pays nothing,
// thanks to the words of net/paid.h: neither before a late answer nor as the end of a double click. A third one, which
// comes together with the answer, pays no more than the first. And behind a reward comes no word that there is none.
#include "engine/ui/Button.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Presses.h"
#include "journeys/onScreen.h"
#include "net/ServerProxy.h"
#include "PanelClient.h"
#include "panelSamples.h"
#include "platform/PlatformSdkMgr.h"
#include "Replaced.h"
#include "ui/kit/lists/KListItemBase.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"
#include "ui/panels/UIManager.h"

namespace {

// The veteran has a guild, an envelope to hand out, and cards that belong together.
constexpr const char* kGiveMore = R"(
  command.founder(player)
  fire("alliance_action_req", player, actionId "ACTION_ALLIANCE_CREATE_REQ", { "Founders" })
  command.envelope(player, 100, 3)
  for card = 1, 3 do fire("handbook_req", player, actionId "ACTION_HANDBOOK_ACTIVE", { card }) end
)";

// The server notes each request that costs something before its like was answered, or more than that one, and each that
// is refused behind one that was granted. Steps of growing follow one another as fast as he likes, and so does what he
// uses. How his team does is asked by itself.
constexpr const char* kNotePayments = R"(
  local steps, prices, granted, refused, spendNow, twice = {}, {}, {}, {}, spend, ""
  for _, name in ipairs {
    "STREN_EQP_REQ", "APPEARANCE_BASE_PROMOTE_REQ", "APPEARANCE_PLUME_REQ", "APPEARANCE_CHANGELING_PROMOTE_REQ",
    "FASHION_ALL_PROMOTE_REQ", "FASHION_PROMOTE_REQ", "RUNE_UPGRADE_REQ", "SIGNET_UPGRADE_REQ", "SOUL_USE_REQ",
    "ARTIFACT_STRENGTHEN", "ARTIFACT_FUSION", "HANDBOOK_STAR_UP", "PET_PROMOTE_REQ",
    "PET_PANCEA_REQ", "PET_CHANGELING_PROMOTE_REQ", "PET_CHANGELING_STAR_PROMOTE_REQ", "CAST_SOUL_LVUP_REQ",
    "VOCATION_SENIOR_CHANGE_LIGHTEN_REQ", "USE_ITEMS_REQ", "TEAM_QUERY_STATE",
  } do steps[actionId("ACTION_" .. name)] = true end

  function spend(player, item, count)
    spendNow(player, item, count)
    player.pays = (player.pays or 0) + count
  end
  function on.granted(player, action)
    if not steps[action] then
      granted[action] = player
      local price, first = player.pays or 0, prices[action]
      local known = isAnswered and first or 0
      if first and price > known then twice = twice .. action .. " " end
      prices[action] = first or price
    end
    player.pays = 0
  end
  function on.refused(player, _, errorId, action)
    if granted[action] == player then refused[player] = (refused[player] or "") .. action .. " (" .. errorId .. ") " end
  end
  function paidTwice()
    local all = twice
    prices, twice, isAnswered = {}, "", false
    return all
  end
  function refusedBehind(player)
    local all = refused[player] or ""
    granted, refused = {}, {}
    return all
  end
)";

constexpr int kGroups = 8;  // side by side

struct SecondTaps : testing::TestWithParam<std::tuple<int, bool>> {
  PanelClient game;
  OrderedSet<std::string> tapped;
  std::string lastOfPanel, refused;

  void openAnew(int32_t id) {
    PanelManager::Instance()->CloseAllShowPanel();
    try {
      UIManager::Instance()->ShowPanel(id, sampleDataOf(id));
    } catch (const Error&) {
      eng::printCurrentError("a panel");  // it has nothing to show him
    }
    game.run(0.4);
  }

  // What covers all that is left goes when the panel is opened anew.
  std::optional<Vec2> nextControl(int32_t id) {
    if (!isOpen(id)) openAnew(id);
    if (const auto place = controlOnScreen(id)) return place;
    openAnew(id);
    return controlOnScreen(id);
  }

  // One that he hasn't tapped yet. Tabs and rows, which change the buttons, wait until no button is left. A question
  // has new answers after each tap on the panel, which is tapped once more for each of them.
  std::optional<Vec2> controlOnScreen(int32_t id) {
    constexpr int32_t kRows = 3;
    if (!isOpen(id)) return std::nullopt;
    const eng::Node& panel = PanelManager::Instance()->GetPanel(id)->node();
    const eng::Node* hud = UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain);
    auto parts = UIManager::Instance()->UIRoot()->below<eng::Component>();
    std::erase_if(parts, [](auto* part) { return !(part->type().traits & eng::kPointerClick); });
    std::ranges::stable_partition(parts, [](auto* part) { return cast<eng::Button>(part); });
    for (const eng::Component* part : parts) {
      const eng::Node& node = part->node();
      const bool isOfPanel = node.isBelow(&panel);
      const KListItemBase* row = node.above<KListItemBase>();
      if ((row && row->Index >= kRows) || (!isOfPanel && node.isBelow(hud))) continue;
      const std::string path = node.path(), name = contains(path, "MessageBox") ? lastOfPanel + path : path;
      const auto place = tapped.has(name) ? std::nullopt : onScreen::placeToTouch(path);
      if (!place) continue;
      tapped.add(name);
      if (!isOfPanel) tapped.remove(lastOfPanel);
      if (isOfPanel) lastOfPanel = path;
      return place;
    }
    return std::nullopt;
  }

  void tap(Vec2 place) {
    eng::tapAt(place.x, place.y);
    game.run(0.07);
  }
  void tapTwice(Vec2 place) {
    const bool isLate = std::get<bool>(GetParam()), isAsked = isOpen(PanelName::MessageBox);
    bool& isOnItsWay = TessikEngine::RPC::ServerProxy::Instance()->pauseHandleData;  // the answer
    isOnItsWay = isLate;
    tap(place);
    tap(place);
    if (isLate && isAsked) agreeOnceMore(place);
    game.run(0.4);
    refused += game.server.run("return refusedBehind(player)");
    if (!isLate) return;
    isOnItsWay = false;
    game.server.run("isAnswered = true");
    if (!isAsked) tap(place);
    game.run(0.4);
  }
  // The same button asks him again, and he has had the time to read it.
  void agreeOnceMore(Vec2 answer) {
    const auto button = onScreen::placeToTouch(lastOfPanel);
    if (!button) return;
    for (const Vec2 place : {*button, answer}) {
      eng::presses().forget();
      tap(place);
    }
  }
};

}  // namespace

TEST_P(SecondTaps, PayNothing) {
  constexpr int kMostTaps = 80;
  const Replaced noRestart(typeOf<PlatformSdkMgr>(), "RestartGame", [](auto) {});
  eng::echoConsole(false);
  ASSERT_TRUE(game.play("lib/veteran"));
  game.server.run(kGiveMore);
  game.server.run(kNotePayments);
  int number = 0;
  for (const int32_t id : PanelManager::Instance()->RegisteredPanels()) {
    if (isLeftOut(id) || isOnlyLookedAt(id) || number++ % kGroups != std::get<int>(GetParam())) continue;
    for (int taps = 0; taps < kMostTaps; taps++) {
      const auto place = nextControl(id);
      if (!place) break;
      tapTwice(*place);
      EXPECT_EQ(game.server.run("return paidTwice()"), "")
          << "These actions were paid twice in the panel " << id << ", after " << lastOfPanel
          << ". Where the client sends them, it takes paid(ACTION_...): see net/paid.h";
      EXPECT_EQ(std::exchange(refused, ""), "")
          << "These actions were refused behind what they had brought him in the panel " << id << ", after "
          << lastOfPanel << ". Where the client sends them, it takes once(ACTION_...): see net/paid.h";
    }
  }
}
INSTANTIATE_TEST_SUITE_P(SlowLine, SecondTaps, testing::Combine(testing::Range(0, kGroups), testing::Values(true)));
INSTANTIATE_TEST_SUITE_P(QuickLine, SecondTaps, testing::Combine(testing::Range(0, kGroups), testing::Values(false)));
