/*
 * Measures how the friend list and the mail list take a full answer while their panels are open.
 * The helpers build the answers as bytes, with values scattered so that the sorting has work to
 * do. Opening a panel and checking that it is visible come first, because a hidden one would make
 * the times too good.
 */
#include "core/action_config.h"
#include "features/social/FriendManager.h"
#include "features/social/MailDataManager.h"
#include "features/social/MailManager.h"
#include "Traveller.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/ofPlayer.h"

static Bytes manyFriends(uint32_t count) {
  const auto list = make<PbFriendQueryInfoList>();
  list->tag = FriendListKind::Friends;
  for (uint32_t i = 0; i < count; i++) {
    const auto player = list->players.emplace_back(make<PbAvatarData>());
    player->dbid = 1000 + i;
    player->name_bytes = Bytes(fmt("Friend {0}", i));
    // The product is taken modulo 60 before 1 is added, so levels lie between 1 and 60. Friend 1
    // has level 60.
    player->level = 1 + i * 7919 % 60;
    player->vocation = 1 + i % 3;
    player->is_online = i % 2;
    player->intimate = i * 104729 % 1000;
  }
  return TessikProtoUtils::BuildProto(list);
}

static Bytes manyMails(uint32_t count) {
  constexpr uint32_t kLetter = 3;  // a row of the practice content
  const auto list = make<PbMailList>();
  for (uint32_t i = 0; i < count; i++) {
    const auto mail = list->mails.emplace_back(make<PbMail>());
    mail->mail_dbid = 1 + i;
    mail->mail_index = 1 + i;
    mail->mail_state = 1 + i % 3;
    // Times are not in the order of the ids: mail 13 is sent 95028 seconds after the start and
    // mail 14 only 2947.
    mail->mail_time = 1'700'000'000 + i * 7919 % 100'000;
    mail->send_reason = kLetter;
    mail->mail_formats = Bytes("Good evening!");
  }
  return TessikProtoUtils::BuildProto(list);
}

static void show(Traveller& player, int32_t panel) {
  UIManager::Instance()->ShowPanel(panel);
  // Sixty frames give the panel time to load and appear.
  for (int i = 0; i < 60; i++) player.frame();
  if (!PanelManager::Instance()->GetPanel(panel)->node().activeInTree()) throw Error("the panel doesn't open");
}

// Both together may take 2 ms.
BENCH("social: 500 friends, parsed, sorted and shown") {
  Traveller player;
  show(player, PanelName::FriendPanel);
  const Bytes friends = manyFriends(500);
  within(1e-3, [&] {
    FriendManager::Instance()->OnFriendResp(uint32_t(action_config::FRIEND_QUERY_INFO_LIST), 0, friends);
  });
  // Sending the same friends again must not add to their number.
  if (ofPlayer<FriendData>()->FriendNum() != 500) throw Error("somebody is missing");
}

BENCH("social: 300 mails, parsed, sorted and shown") {
  Traveller player;
  show(player, PanelName::MailPanel);
  const Bytes mails = manyMails(300);
  within(1e-3, [&] {
    MailManager::Instance()->onMailResp(uint32_t(action_config::ACTION_APPLY_MAILS_REQ), 0, mails);
  });
  if (ofPlayer<MailDataManager>()->MailDict()->size() != 300) throw Error("a mail is missing");
}
