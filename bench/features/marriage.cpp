/*
 * Measures how an open invitation panel takes the list of wedding guests. The friends are written
 * straight into the player's data, while the guests arrive as bytes through the manager, as from
 * the server. The panel is open before the first answer, so each run includes its refresh.
 */
#include "bench.h"
#include "boot/EngineDriver.h"
#include "core/action_config.h"
#include "features/marriage/wedding/MarryInvitePanel.h"
#include "features/social/FriendData.h"
#include "practiceContent.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

// The answer with a hundred guests, and all that the open panel does with it: the guests above, and below a hundred
// friends who could come, too.
BENCH("marriage: list 100 guests") {
  eng::Engine engine(bench::options());
  EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
  EngineDriver::Instance->enabled(false);
  bench::usePracticeSkins({"icons", "social", "marriage"});
  TestTables tables;
  tables.row("party", 1, "free_place = 120");
  tables.param(5361, "somebody");  // whose name is hidden
  TestInterface ui;
  makeTestPlayer();
  // The panel and its row are loaded from the packaged folder, so the practice files must be there
  // before the panel is opened.
  for (const std::string path :
       {"Resources/widgets/guestrow.prefab", "Resources/gui/kr/prefab/container_marryinvitepanel.prefab"})
    eng::replaceFile(eng::packagedDir() + "/" + path, bench::practiceFile(path));

  const auto guests = make<PbGuestList>();
  auto& friends = ofPlayer<FriendData>()->myFriendDict->entries;
  for (uint64_t i = 0; i < 200; i++) {
    const std::string name = "A friend of the couple " + toText(i);
    // Ids 1 to 100 are both guests and friends, and 101 to 200 are friends alone. Those are the
    // hundred that remain for the lower list.
    if (i < 100) {
      const auto guest = guests->guests.emplace_back(make<PbGuestInfo>());
      guest->dbid = i + 1;
      guest->name_bytes = TessikProtoUtils::ParseStringToByteArr(name);
    }
    const auto profile = friends.add(i + 1, make<PbAvatarData>());
    profile->dbid = i + 1;
    profile->name = name;
  }
  const Bytes answer = TessikProtoUtils::BuildProto(guests);
  auto& panel = ui.open<ModuleMarry::MarryInvitePanel>(PanelName::MarryInvite);
  within(1e-3, [&] {
    MarryManager::Instance()->OnMarriageResp(uint32_t(action_config::ACTION_MARRIAGE_QUERY_WEDDING_GUEST), 0, 0, answer,
                                             nullptr);
  });
  const auto& listed =
      *TestInterface::part(panel, "Container_yaoqingbinke/ScrollView_yiyaoqingliebiao").get<PageableScrollView>();
  // The same answer was taken in each run, so a list that grew instead of being replaced would
  // hold more than 100.
  if (listed.GetDataList()->size() != 100) throw Error("there are guests missing");
}
