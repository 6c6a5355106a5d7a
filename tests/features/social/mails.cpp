// The mailbox as the server's answers leave it.
#include "core/action_config.h"
#include "features/social/MailDataManager.h"
#include "features/social/MailManager.h"
#include "features/social/mail/MailContentView.h"
#include "features/social/mail/mailTexts.h"
#include "SocialWorld.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {
// Answers go in as the bytes of a message, the way the network hands them over, and the tests then
// look at the mailbox, at the red dot in notices, or at news(), which returns what was sent or
// shown since the last call and empties the record.
struct Mails : SocialWorld {
  using enum action_config;
  static constexpr int32_t kMailFunction = 6;
  // Pb has to be the message that the action carries, because the json is first turned into the
  // bytes of that type and the manager reads them by the action alone.
  template<class Pb> void receive(action_config action, const std::string& json) {
    MailManager::Instance()->onMailResp(uint32_t(action), 0, bytes<Pb>(json));
  }
  // Puts one letter with id 7 in the box. Its send_reason 1 names the sys_mail row 1, so the
  // tables are filled before the answer comes. The doubled braces are literal ones for fmt; {0}
  // takes the state.
  void receiveLetter(int32_t state) {
    tables.param(1001, "3");
    tables.param(1014, "3");
    tables.row("sys_mail", 1, "classify = 0");
    receive<PbMailList>(ACTION_APPLY_MAILS_REQ,
                        fmt(R"({{"mails":[{{"mail_dbid":7,"mail_state":{0},"send_reason":1}}]}})", state));
  }
  Ref<MailDataManager> box = ofPlayer<MailDataManager>();
};
}  // namespace

// States 1 and 2 still wait, state 3 is done. Of the three mails in the first answer only id 1
// counts: id 2 is already in state 3, and id 0 is no mail at all.
TEST_F(Mails, TheRedDotStaysWhileAnythingWaits) {
  receive<PbMailList>(ACTION_APPLY_MAILS_REQ, R"({"mails":[{"mail_dbid":1,"mail_state":1},{"mail_dbid":2,"mail_state":3},)"
                                              R"({"mail_dbid":0,"mail_state":1}]})");
  EXPECT_EQ(box->NewMailCount(), 1);
  receive<PbMail>(ACTION_ADDED_MAIL_REQ, R"({"mail_dbid":1,"mail_state":1})");
  EXPECT_EQ(box->NewMailCount(), 1) << "it came a second time";
  receive<PbMail>(ACTION_READ_MAIL_REQ, R"({"mail_dbid":1,"mail_state":2})");
  EXPECT_EQ(box->NewMailCount(), 1) << "read, but not collected";
  EXPECT_TRUE(notices[kMailFunction]);
  receive<PbMail>(ACTION_READ_MORE_MAIL_REQ, R"({"mail_dbid":1,"mail_state":3})");
  EXPECT_EQ(box->NewMailCount(), 0);
  EXPECT_FALSE(notices[kMailFunction]);
  // Neither answer may raise the count: the first would take mail 1 back from state 3 to 1, the
  // second names an id that the box doesn't hold.
  receive<PbMail>(ACTION_READ_MAIL_REQ, R"({"mail_dbid":1,"mail_state":1})");
  receive<PbMail>(ACTION_READ_MAIL_REQ, R"({"mail_dbid":77,"mail_state":1})");
  EXPECT_EQ(box->NewMailCount(), 0) << "what is done stays done";

  // Two waiting mails bring the count to 2. Removing id 4 twice must lower it once, to 1, and must
  // also take the id out of ReceivedNewMailsMsgSet, where 5 remains.
  receive<PbMailList>(ACTION_ADDED_MAILS_REQ, R"({"mails":[{"mail_dbid":4,"mail_state":1},{"mail_dbid":5,"mail_state":2}]})");
  receive<PbMail>(ACTION_REMOVE_MAIL_REQ, R"({"mail_dbid":4})");
  receive<PbMail>(ACTION_REMOVE_MAIL_REQ, R"({"mail_dbid":4})");
  EXPECT_EQ(box->NewMailCount(), 1);
  EXPECT_EQ(box->ReceivedNewMailsMsgSet.size(), 1u);
  EXPECT_EQ(box->GetMailById(4), nullptr);
}

// The order is by mail_time from the latest, and at equal times the greater id goes first. Times
// 7, 6, 5, 5 belong to the ids 2, 4, 3, 1, so a limit of 3 drops id 1. That is also the one in
// state 1, which shows that the count looks at the whole box and not at the list.
TEST_F(Mails, TheNewestAreListedUpToTheLimit) {
  tables.param(1001, "3");
  receive<PbMailList>(ACTION_APPLY_MAILS_REQ,
                      R"({"mails":[{"mail_dbid":1,"mail_time":5,"mail_state":1},{"mail_dbid":2,"mail_time":7},)"
                      R"({"mail_dbid":3,"mail_time":5},{"mail_dbid":4,"mail_time":6}]})");
  std::vector<uint64_t> ids;
  const auto listed = box->MailDataList();
  for (const auto& mail : *listed) ids.push_back(mail->mail_dbid);
  EXPECT_EQ(ids, (std::vector<uint64_t>{2, 4, 3}));
  EXPECT_EQ(box->NewMailCount(), 1) << "the one beyond the limit still waits";
}

// Field 1 of a request is mail_dbid and field 2 is mail_index. 752 collects the attachment and 754
// deletes the mail.
TEST_F(Mails, ARequestNamesAMailByBothItsNumbers) {
  const auto mail = message<PbMail>(R"({"mail_dbid":7,"mail_index":3})");
  MailManager::Instance()->RequestGetAttachment(mail);
  MailManager::Instance()->RequestDeleleMail(mail);
  EXPECT_EQ(news(), "sent 752 {1=7,2=3};sent 754 {1=7,2=3};");
}

TEST_F(Mails, EachLetterOpensAtItsTop) {
  TestInterface ui;
  receive<PbMailList>(ACTION_APPLY_MAILS_REQ, R"({"mails":[{"mail_dbid":1,"mail_state":2},{"mail_dbid":2}]})");
  auto& letter = *ui.open(PanelName::MailPanel).node().below<ModuleSocial::MailContentView>(true).front();
  // Moving this rectangle stands for scrolling: y is 0 at the top of the letter and 300 somewhere
  // further down.
  eng::Rectangle& lines = TestInterface::part(letter, "ScrollView_maildetail/mask/content").makeRect();
  letter.ShowMailContent(1);
  lines.at({0, 300});
  letter.ShowMailContent(1);
  EXPECT_EQ(lines.at().y, 300) << "he reads on while its presents are collected";
  letter.ShowMailContent(2);
  EXPECT_EQ(lines.at().y, 0);
}

// A second request would also take what hangs on it.
TEST_F(Mails, ALetterIsOpenedOnceHoweverOftenTheListIsFilled) {
  // Mail 7 in state 1 is opened by the panel itself, which sends 752 for it. The removals then
  // name an id that isn't in the box, so they fill the list again without changing it, and no
  // second 752 may follow.
  TestInterface ui;
  receiveLetter(1);
  ui.open(PanelName::MailPanel);
  EXPECT_EQ(news(), "sent 752 {1=7,2=0};sent 758 {};");
  for (int i = 0; i < 2; i++) receive<PbMail>(ACTION_REMOVE_MORE_MAIL_REQ, R"({"mail_dbid":5})");
  EXPECT_EQ(news(), "");
}

// The caret has a meaning only in the values of mail_formats. "Anna^12,3" splits at the comma into
// "Anna^12" and "3"; the first loses its caret and what follows it, which gives "Prize of Anna,
// place 3". A letter whose send_reason has no row, like 99, shows its own title and content with
// the carets untouched.
TEST_F(Mails, ALetterGoesOnBehindACaret) {
  tables.row("sys_mail", 1, "txt = 'Prize of {0}, place {1}'");
  const auto letter = make<PbMail>();
  letter->send_reason = 99;
  letter->mail_title = "Sale ^^ today";
  letter->mail_content = "Happy new year ^_^ and thanks";
  EXPECT_EQ(ModuleSocial::titleOf(*letter), "Sale ^^ today");
  EXPECT_EQ(ModuleSocial::linesOf(*letter)[1], "Happy new year ^_^ and thanks");
  letter->send_reason = 1;
  letter->mail_formats = "Anna^12,3";
  EXPECT_EQ(ModuleSocial::linesOf(*letter)[1], "Prize of Anna, place 3");
}

// It has come under his finger while that lay on the button.
TEST_F(Mails, ALetterThatComesWhileHePressesDeleteStays) {
  TestInterface ui;
  receiveLetter(3);
  auto& panel = ui.open(PanelName::MailPanel);
  const Ref remove =
      &partOf<KButton>(panel.node(), "Container_Mail/Container_youyoujian/Container_neirong/Button_shanchu");
  const auto press = make<eng::PointerEvent>();
  // The first news() throws away what came before, so that the result holds just what this click
  // sends.
  const auto lift = [&] {
    news();
    remove->pointerClick(*press);
    return news();
  };
  // The press begins over letter 7, and letter 8 arrives before the finger is lifted. With a
  // mail_time of its own 8 goes ahead of 7, so the click would delete a letter he never meant.
  remove->pointerDown(*press);
  receive<PbMail>(ACTION_ADDED_MAIL_REQ, R"({"mail_dbid":8,"mail_time":1,"mail_state":3,"send_reason":1})");
  EXPECT_EQ(lift(), "");
  for (int i = 0; i < 2; i++) eng::engine().step(0.3);
  // This press begins with the new letter already shown, so the same click now counts and names
  // mail 8.
  remove->pointerDown(*press);
  EXPECT_EQ(lift(), "sent 754 {1=8,2=0};");
}
