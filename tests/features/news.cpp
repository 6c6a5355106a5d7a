// A page that lies open follows what the server tells.
#include "events/EventDispatcher.h"
#include "events/RankEvents.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/marriage/MarryData.h"
#include "features/marriage/MarryManager.h"
#include "features/rankings/RankDataManager.h"
#include "features/social/FriendData.h"
#include "PanelClient.h"
#include "script/LuaProtoUtility.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {

// The one that he sees first. Its level is a field that only the scripts know.
void growTitle() {
  // The page opens on this title, so its label is the one on screen.
  const int32_t id = ofPlayer<TitleData>()->GetDefaultSelectId();
  const auto title = ofPlayer<TitleData>()->GetTitleInfo(id);
  title->extend = LuaProtoUtility::CreateLuaTable("PbTitleInfo");
  title->extend->set("level", 3);
  // Changing the table tells nobody; the open page reads it again only because of this event.
  EventDispatcher::TriggerEvent(TitleEvents::UpdateTitleData, id);
}

TEST(News, AreSeenOnOpenPages) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // The friend has to exist before the proposal, which takes the first entry of the friend list.
  game.server.run("command.befriend(player, 'Anna', 300) give(player, 1, 5000)");
  game.run(1);
  MarryManager::Instance()->MarriagePropose(ofPlayer<FriendData>()->myFriendList.at(0), 1);
  // The wedding is made by the server, and the marriage page below needs a partner to show.
  ASSERT_TRUE(game.until([] { return ofPlayer<MarryData>()->IsMarried(); }));
  const auto earnVitality = [&] { game.server.run("done(player, 2)"); };
  // Anna receives the item and sends it herself, so the change reaches the client as news and not
  // as the result of his own action. Two pages use it, since both show how close the two are.
  const auto getPresent = [&] {
    game.server.run(R"(
      local anna, present = person "Anna", 8204
      give(anna, present, 1)
      anna:ask("friend_action_req", "FRIEND_SEND_GIF", player.character.dbid, { [present] = 1 }))");
  };
  const std::string day = "Container_richanghuodong/", friends = "Container_Friend/Container_haoyouzhujiemian/",
                    title = "Container_chenghaotanchuang/Container_info/",
                    friendList = friends + "Container_middleCenter/ScrollView_liebiao/mask/content/";
  const struct {
    int32_t panel;
    std::string tapped, label;
    std::function<void()> news;
  } pages[] = {{PanelName::DailyActivity, day + "Container_waixingshengji/Button_waixingshengji",
                day + "Container_huoyuedengji/ProgressBar_jingyan/txtjingyan", earnVitality},
               {PanelName::TitlePanel, "", title + "Container_chenghaoshuxing/Label_txtshuxingshu0", growTitle},
               {PanelName::FriendPanel, friendList + "item_0/Container_youhaozhi/ScaleImage_mask",
                friends + "Container_qinmidutips/Label_txtdangqianqinmidu", getPresent},
               {PanelName::Marry, "",
                "Container_qingyuanxinxi/Container_qingyuan/Container_mingjishike/Label_txtqinmidu", getPresent}};
  for (const auto& page : pages) {
    const BasePanel& panel = game.open(page.panel);
    if (!page.tapped.empty()) game.click(panel, page.tapped, 0.5);
    // Read after the tap, because some labels appear only through it.
    const std::string before = TestInterface::text(panel, page.label);
    page.news();
    game.run(2);
    // Checks only that the label has moved, not what it says, so the test does not depend on the
    // amounts in the tables.
    EXPECT_NE(TestInterface::text(panel, page.label), before) << page.label;
    ExtensionUtil::Close(page.panel);
    game.run(0.3);
  }
}

TEST(News, LeaveHimWhereHeReadsInALeaderboard) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // Replaces the server's answer with fifty equal rows, enough to scroll through. The names carry
  // two kinds of tags: the page must drop the size, which would break the row, and keep the
  // colour.
  game.server.run(R"(
    local rankings = actions("rank_action_req", "OnRankResp")
    function rankings.ACTION_GET_TNE_MIN_RANK_LIST(_, type)
      local rows = {}
      for i = 1, 50 do rows[i] = { rank = i, dbid = i, level = 9, name_bytes = "<size=900><color=#ff0000>Tom</color>" } end
      return PbRankInfoList { type = type, avatars_info = rows }
    end)");
  const BasePanel& panel = game.open(PanelName::Rank);
  game.run(1);
  const std::string rows = "ScrollView_zhanlibang/mask/content";
  EXPECT_EQ(TestInterface::text(panel, rows + "/item_0/Label_txtmiaoshu2"), "<color=#ff0000>Tom</color>");
  eng::Node& list = TestInterface::part(panel, rows);
  // Moves the content itself, as if he had scrolled down.
  list.localPos({0, 900, 0});
  game.run(0.5);
  const auto rankings = ofPlayer<RankDataManager>()->GetOpenedRankDataList();
  // Announces every opened ranking, so the one in view is among them.
  for (const auto& ranking : *rankings) EventDispatcher::TriggerEvent(RankEvents::UpdateRankType, ranking->RankType());
  game.run(0.5);
  // The rows may be filled again, but a jump back to the top would bring this near 0.
  EXPECT_NEAR(list.localPos().y, 900, 1);
}

}  // namespace
