// The agent of those who pay well, in the whole client with the practice content.
#include "features/social/service/CustomerServiceContentView.h"
#include "PanelClient.h"
#include "ui/panels/PanelName.h"

namespace {

class Agent : public testing::Test {
 protected:
  const std::string kButton = "Container_bottomCenter/Button_vipkefu";

  // The character must be in the game before the server can change him. The wait is needed because
  // the main panel opens some time after the entry.
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    server(
        "player.entity:set { vip_right_level = 1, total_charge = 1000 }"
        "command.change(player, player.character.values.name)");
    ASSERT_TRUE(game.until([] { return isOpen(PanelName::MainUIField); }));
  }
  void server(const std::string& script) {
    game.server.run(script);
    game.run(0.5);
  }
  // The id that `hears` returns goes into the agent's record as well, so the chat line and the
  // agent are the same person to the client.
  void writes() {
    server(R"(
      local her = command.hears(player, "Mara", "How can I help?", 17)
      player:call("OnGskfActionResp", actionId "ACTION_GSKF_ONLINE_RESP", 0,
                  PbGskfInfo { gskfData = { { uid = her, name = "Mara", status = 0 } } }))");
  }
  static BasePanel& panel(int32_t id) { return *Ref(PanelManager::Instance()->GetPanel(id)); }
  static bool shows(int32_t id, const std::string& path) { return TestInterface::part(panel(id), path).activeInTree(); }

  PanelClient game;
};

}  // namespace

TEST_F(Agent, HasAButtonFromTheLoginAndNothingLiesOverHerChat) {
  EXPECT_TRUE(shows(PanelName::MainUIField, kButton));
  // The second round shows that reading and closing the first chat leaves the button, its mark and
  // the way into the chat working.
  for (int talk = 1; talk <= 2; talk++) {
    SCOPED_TRACE(talk);
    writes();
    // The mark has to show before the click; otherwise its absence from her card later would prove
    // nothing.
    EXPECT_TRUE(shows(PanelName::MainUIField, kButton + "/sharedtishi"));
    game.click(panel(PanelName::MainUIField), kButton, 1);
    EXPECT_TRUE(isSeen(PanelName::FriendChatPanel));
    EXPECT_FALSE(isOpen(PanelName::Tab)) << "the strip belongs to the list of friends";
    game.click(panel(PanelName::FriendChatPanel), "Container_FriendChat/Container_liaotian/Container_top/Button_gunbi",
               0.5);
    EXPECT_TRUE(isSeen(PanelName::FriendPanel) && isSeen(PanelName::Tab));
    const auto* card = panel(PanelName::FriendPanel).node().below<ModuleSocial::CustomerServiceContentView>().at(0);
    EXPECT_FALSE(TestInterface::part(*card, "Button_liaotian/tishi").activeInTree()) << "he has read it";
    // Leads back to the main panel, where the next round starts.
    game.click(panel(PanelName::Tab), "Container_bottomdown/Button_fanhui", 0.5);
  }
}
