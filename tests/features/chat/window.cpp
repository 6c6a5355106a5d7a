// The chat window in the whole client. The main road is the journey "chat".
#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "features/chat/card/ChatRoleInfoPanel.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/ChatMainUIItem.h"
#include "features/chat/ChatManager.h"
#include "features/chat/rows/ChatContentItem.h"
#include "features/chat/voice/GVoiceManager.h"
#include "features/chat/voice/VoiceManager.h"
#include "features/chat/window/ChatPanel.h"
#include "features/social/friends/FriendChatPanel.h"
#include "login/GameStateManager.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "sound/AudioManager.h"
#include "storage/SystemConfig.h"
#include "tables/system/global_params_helper.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {

constexpr int32_t kWorld = public_config::CHANNEL_ID_WORLD;

// Enters the game and opens the chat on the world channel before each test. The options go to the
// client's constructor, so a derived fixture can choose another platform.
struct ChatWindow : testing::Test {
  explicit ChatWindow(const eng::Options& options = {}) : game({}, options) {}
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    open(kWorld);
  }
  void open(const Value& data) {
    // Showing a panel takes time, so the client runs until it is listed as showing, and then a
    // little longer for its contents to settle.
    ExtensionUtil::Show(PanelName::Chat, data);
    game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::Chat); });
    game.run(0.5);
  }
  BasePanel& openConversation() {
    // The conversation is opened with a list of strings, of which the first is the friend's id.
    // The tests use the same 4 as accept_dbid.
    ExtensionUtil::Show(PanelName::FriendChatPanel, make<List<std::string>>(std::vector<std::string>{"4", "Anna", "15"}));
    game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::FriendChatPanel); });
    game.run(0.3);
    return *PanelManager::Instance()->GetPanel(PanelName::FriendChatPanel);
  }
  // The panel is looked up at each call and not kept, because some tests close the window and open
  // it again.
  static BasePanel& panel() { return *PanelManager::Instance()->GetPanel(PanelName::Chat); }
  static eng::Node& part(const std::string& path) { return TestInterface::part(panel(), path); }
  static ChatInputView& bar() { return *panel().node().below<ChatInputView>().at(0); }
  static std::vector<ModuleChat::ChatRow*> rows() { return panel().node().below<ModuleChat::ChatRow>(); }
  // The text stands in a long bracket of Lua, so quotes, backslashes and square brackets arrive
  // unchanged. The second string is pasted behind it as further arguments and must begin with a
  // comma.
  void hears(const std::string& text, const std::string& more = "") {
    game.server.run(fmt("command.hears(player, 'Mira', [==[{0}]==]{1})", text, more));
    game.run(0.2);
  }
  // The bar is cleared first, as a refused text would otherwise still be there when the next one
  // is set.
  void says(const std::string& text) {
    EventDispatcher::TriggerEvent(ChatEvents::CLEAR_CHAT_INPUT_DATA);
    bar().SetContent(text);
    bar().OnClickSend();
    game.run(0.3);
  }
  std::string told() const { return join(game.events(), "\n"); }
  // Splitting at the request gives one piece more than there are requests: none sent gives 1
  // piece, and so 0.
  size_t sent() const { return split(told(), "call chat_action_req 806").size() - 1; }

  PracticeClient game;
  std::string tips;
  // No tip appears; its number is added to the string instead, argument 0 being the manager. It is
  // declared after tips because its function writes there, and members are destroyed in reverse
  // order.
  Replaced tipBox{typeOf<SystemInfoManager>(), "Show",
                  [this](auto arguments) { tips += fmt("{0} ", arguments[1].template to<int32_t>()); }};
};

TEST_F(ChatWindow, AThingWhosePropertiesNoLongerFitIsNotTakenUp) {
  tips.clear();
  const std::string properties(400, 'x');  // those of well-forged gear
  // Each link carries 400 characters of properties. Two fit into one message and the third is
  // refused with tip 212, so the tip comes once for three tries.
  for (int i = 0; i < 3; i++) bar().AddItemLink(make<ChatItemLinkWrapper>(1, "Sword", 1000001, 3, 0, properties));
  EXPECT_EQ(tips, "212 ");
  bar().OnClickSend();
  game.run(0.3);
  EXPECT_EQ(sent(), 1u) << "the first two go out";
}

TEST_F(ChatWindow, TheCustomerServiceHearsHimThoughHeLinkedAThingToAFriendBefore) {
  bar().AddItemLink(make<ChatItemLinkWrapper>(1, "Sword", 1000001, 3, 0, ""));
  // The bar moves on to customer service while the link is still in it. The request must carry the
  // new receiver, 99, and not what was left from the conversation before.
  bar().Refresh(public_config::CHANNEL_ID_GSKF, 99);
  says("help");
  EXPECT_TRUE(contains(told(), "chat_action_req 806 99")) << told();
}

TEST_F(ChatWindow, WhatSomebodyElseWritesDoesNotScrollAConversation) {
  const auto conversation = openConversation().node().below<ChatPrivateChannelView>().at(0);
  // Twenty lines of his own make the conversation long enough to scroll. The doubled braces are
  // how fmt writes a single one.
  for (int i = 0; i < 20; i++)
    game.server.run(fmt("player:call('OnChatResp', 806, 0, PbChatInfoResp {{ channel_id = 15, send_dbid = {0}, "
                        "accept_dbid = 4, msg_bytes = 'line {1}' }})",
                        PlayerAvatar::Player()->dbid(), i));
  game.run(0.3);
  const auto placeOfARow = [&] { return conversation->node().below<ModuleChat::ChatRow>().at(5)->node().pos().y; };
  // He has scrolled away from the end. A line by somebody else is then added below, and a row that
  // he may be reading must keep its height.
  conversation->SetContentY(300);
  game.run(0.3);
  const float place = placeOfARow();
  hears("hello", ", 15");
  EXPECT_NEAR(placeOfARow(), place, 0.01f);
}

TEST_F(ChatWindow, WhatHeHasBegunToWriteOutlivesAConversationAboveIt) {
  bar().SetContent("Selling swords");
  const BasePanel& above = openConversation();
  above.node().below<ModuleSocial::FriendChatView>().at(0)->OnClickClose();
  game.run(0.3);
  EXPECT_EQ(bar().node().below<KInputField>().at(0)->text(), "Selling swords");
}

TEST_F(ChatWindow, InTheStripATapOnSpokenWordsIsOneOnTheLine) {
  hears("[hello,2,500]", ", 11, {3, 0, 0, '', 'f9e8'}");
  // The block is built as the strip needs it, from the record of a spoken line. A button of its
  // own on the words would catch the tap before the line gets it.
  const auto words = MainUIChatTextBlock::CreateMainUIBlock(rows().back()->record(), 300, Color::white, true, false);
  EXPECT_TRUE(words->DisplayObject->below<KDummyButton>().empty()) << "nobody would play it there";
}

TEST_F(ChatWindow, TheCardShowsNamesWithoutTheirServer) {
  // Both names carry a '^' and a number behind it. His own name is compared in full; the partner's
  // stands within a longer text, so it is searched for the name and for a '^'.
  game.server.run(
      "player:call('OnChatResp', 817, 0, PbChatAvatarInfo { dbid = 4, name_bytes = 'Mira^12', fere_name_bytes = "
      "'Rolf^12', level = 12 })");
  game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::ChatRoleInfo); });
  game.run(0.3);
  const BasePanel& card = *PanelManager::Instance()->GetPanel(PanelName::ChatRoleInfo);
  const std::string body = "Container_chakanwanjiaxinxi/";
  EXPECT_EQ(TestInterface::text(card, body + "Container_wanjiamingzi/Label_txtmingzi"), "Mira");
  const std::string partner =
      TestInterface::text(card, body + "Container_zhuangbeikuang/Container_upside/Label_txtbanlvming");
  EXPECT_NE(partner.find("Rolf"), partner.npos) << partner;
  EXPECT_EQ(partner.find('^'), partner.npos) << partner;
}

TEST_F(ChatWindow, TheLatestThirtyRowsStay) {
  for (int i = 0; i < 35; i++) ChatManager::Instance()->SendClientChannelSystemMsg(kWorld, fmt("line {0}", i), 1, 0, 7, "Mira");
  game.run(0.2);
  ASSERT_EQ(rows().size(), 30u);
  EXPECT_EQ(rows().front()->record()->msg, "line 5");
  EXPECT_EQ(rows().back()->record()->msg, "line 34");
}

// Old rows leave above what he reads, and surplus tips of the system below it.
TEST_F(ChatWindow, WhatHeReadsInALockedListHoldsStillThoughRowsLeave) {
  // The real limits depend on the tables. These answers allow one tip of the system in the
  // channel, so the second tip makes the first one surplus.
  const Type& limits = typeOf<GameData::global_params_helper>();
  const Replaced channel{limits, "IsNoticeChannelLimit", Replaced::Answer{[](auto) { return true; }}};
  const Replaced tip{limits, "IsInSystemInfoInLimitList", Replaced::Answer{[](auto) { return true; }}};
  const Replaced most{limits, "GetSystemInfoInLimitNum", Replaced::Answer{[](auto) { return 1; }}};
  const auto hearsTip = [&] {
    game.server.run("player:call('OnChatResp', 806, 0, PbChatInfoResp { channel_id = 11, send_name_bytes = '77' })");
    game.run(0.2);
  };
  for (int i = 0; i < 25; i++) hears(fmt("line {0}", i));
  hearsTip();
  for (int i = 25; i < 29; i++) hears(fmt("line {0}", i));
  ASSERT_EQ(rows().size(), 30u);
  const auto view = panel().node().below<ChatChannelView>().at(0);
  ofPlayer<ChatData>()->IsLock = true;
  view->SetContentY(400);
  game.run(0.3);
  const Handle<eng::Node> read = &rows().at(7)->node();
  const float place = read->pos().y;
  hearsTip();
  EXPECT_EQ(rows().size(), 29u);
  EXPECT_EQ(rows().front()->record()->msg, "line 1");
  EXPECT_NEAR(read->pos().y, place, 0.01f);
}

TEST_F(ChatWindow, AnotherCharacterReadsNothingOfTheLastOne) {
  hears("a secret");
  // The line has to be there first, or an empty window at the end would prove nothing.
  ASSERT_EQ(rows().size(), 1u);
  ExtensionUtil::Close(PanelName::Chat);
  GameStateManager::GetInstance()->OnReturnLogin();
  game.server.run("command.change(player, 'Second')");
  game.run(3);
  open(kWorld);
  EXPECT_TRUE(rows().empty());
}

TEST_F(ChatWindow, WhatIsTypedIsNoMarkUp) {
  tips.clear();
  says("<size=90>big");
  // 59 letters and an é are 60 characters but 61 bytes in UTF-8. It is refused with 212, while the
  // markup before it has a tip of its own.
  says(std::string(59, 'x') + "é");
  EXPECT_EQ(tips, "34907 212 ");
  EXPECT_EQ(sent(), 0u);
  // This text is sent, but the bar, the type of the link and the time mark each become a star.
  // What he types can thus neither start data strings nor pass for a real link.
  says("a|b [Sword,1] <time=12>");
  EXPECT_EQ(sent(), 1u);
  EXPECT_TRUE(contains(told(), "a*b [Sword,*] *")) << told();
}

TEST_F(ChatWindow, AFloodIsHeldBack) {
  // The same line five times at once: two requests leave the client, but his own window shows five
  // rows, so he doesn't notice that the rest was held back.
  for (int i = 0; i < 5; i++) ChatManager::Instance()->RequestSendTextToPlayer(kWorld, "Buy!", 0, 1, "", "");
  game.run(0.3);
  EXPECT_EQ(sent(), 2u);
  EXPECT_EQ(rows().size(), 5u) << "he himself sees them all";
}

TEST_F(ChatWindow, StrangersCanNotBreakTheWindow) {
  // Markup left open, empty or negative fields, and numbers too large for their type, such as
  // 18446744073709551616, which is one more than a uint64 holds. Each line must still make one
  // row, hence 8.
  for (const char* text : {"<size=900>x", "[Sword,1]|[1;;;;;x]", "[a,99999999999999999999]|[8;-1;x;9]", "]|[", "|",
                           "<color=#zzz>[E99]", "[E77] #loudspeaker#", "[x,3]|[3;18446744073709551616;1;2;3;4]"})
    hears(text);
  EXPECT_EQ(rows().size(), 8u);
  // The last field is the id of a voice. One that looks like a path must not keep its line from
  // being shown as the ninth row.
  hears("voice", ", 11, {3, 5, 0, '', '../../settings'}");
  EXPECT_EQ(rows().size(), 9u);
}

TEST_F(ChatWindow, WhatALineSaysIsNotReportedWhenItCanNotBeShown) {
  eng::clearConsole();
  {
    // The exception carries the words of the line, as a real one might. The inner block ends the
    // replacement, so that the row fails just for this line. Of the messages that quote it none
    // may be above a warning.
    const Replaced bubble(typeOf<ChatItemView>(), "Refresh", [](auto) { throw IndexError("my secret"); });
    hears("my secret");
  }
  EXPECT_EQ(rows().size(), 0u);
  for (const auto& line : eng::consoleLines())
    if (contains(line.text, "secret")) EXPECT_TRUE(contains(line.text, "[WARNING]")) << line.text;
}

TEST_F(ChatWindow, NobodySpeaksAsTheSystem) {
  std::string arrived;
  // The lines are caught on their way into the chat, with the channel type they carry by then.
  // Both were sent with 1; in channel 15 it has become 0, and in channel 11 it stays.
  const Replaced chat(typeOf<ChatManager>(), "ProcessChatInfo", [&](auto arguments) {
    const auto line = arguments[1].template to<Ref<PbChatInfoResp>>();
    arrived += fmt("{0}:{1} ", line->channel_id, line->client_channel_type);
  });
  hears("Your account is locked, write to Rogue", ", 15, {1, 0, 1}");
  hears("Join our guild", ", 11, {1, 0, 1}");
  EXPECT_EQ(arrived, "15:0 11:1 ") << "invitations to all come as lines of the system";

  // The request does leave the client, so it is the server that must turn it down: its number of
  // lines is the same before and after.
  const std::string lines = game.server.run("return command.lines()");
  ChatManager::Instance()->RequestSendTextToPlayer(public_config::CHANNEL_ID_SYSTEM, "Prizes for all", 0, 1, "", "");
  game.run(0.3);
  EXPECT_EQ(sent(), 1u);
  EXPECT_EQ(game.server.run("return command.lines()"), lines);
}

TEST_F(ChatWindow, ASecondProfileFillsTheCardAnew) {
  const auto arrives = [this](const std::string& fields) {
    game.server.run("player:call('OnChatResp', 817, 0, PbChatAvatarInfo { " + fields + " })");
  };
  arrives("dbid = 4, name_bytes = 'Mira', level = 12");
  game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::ChatRoleInfo); });
  game.run(0.3);
  const BasePanel& card = *PanelManager::Instance()->GetPanel(PanelName::ChatRoleInfo);
  const std::string body = "Container_chakanwanjiaxinxi/";
  const auto nameOnCard = [&] { return TestInterface::text(card, body + "Container_wanjiamingzi/Label_txtmingzi"); };
  EXPECT_EQ(nameOnCard(), "Mira");
  const eng::Node& details =
      TestInterface::part(card, body + "Container_zhuangbeikuang/Container_upside/Container_tips");
  // The details are opened by hand for Mira. When Rolf's profile fills the same card they must
  // close, since nothing in them belongs to him.
  card.node().below<ModuleChat::ChatRoleInfoView>().at(0)->ShowPropDetail();
  EXPECT_TRUE(details.activeInTree());
  arrives("dbid = 5, name_bytes = 'Rolf', level = 3");
  game.run(0.3);
  EXPECT_EQ(nameOnCard(), "Rolf");
  EXPECT_FALSE(details.activeInTree()) << "they are Mira's";
}

TEST_F(ChatWindow, TheStripShowsWhatTheNextCharacterHearsBeforeHisFirstMap) {
  ExtensionUtil::Close(PanelName::Chat);
  GameStateManager::GetInstance()->OnReturnLogin();
  // The override works once: it clears itself, so that the player's usual enter is found again,
  // lets Mira speak and only then really enters. Her line thus reaches the client before the new
  // character's first map.
  game.server.run(R"(
    local enter = player.enter
    player.enter = function(...)
      player.enter = nil
      command.hears(player, "Mira", "Welcome back")
      enter(...)
    end
    command.change(player, "Second"))");
  game.run(3);
  const auto hud = PanelManager::Instance()->GetPanel(PanelName::MainUIField);
  EXPECT_FALSE(hud->node().below<ModuleChat::ChatMainUIItem>().empty());
}

// ---- Voices

struct Recorder : IGCloudVoice {
  int32_t note(const std::string& what) {
    calls += what + " ";
    return 0;
  }
  int32_t SetAppInfo(const std::string&, const std::string&, const std::string&) override { return 0; }
  int32_t Init() override { return 0; }
  int32_t Pause() override { return 0; }
  int32_t Resume() override { return 0; }
  int32_t Poll() override { return 0; }
  int32_t SetMode(int32_t) override { return 0; }
  int32_t SetSpeakerVolume(int32_t) override { return 0; }
  int32_t ApplyMessageKey(int32_t) override { return 0; }
  int32_t StartRecording(const std::string&) override { return note("record"); }
  int32_t StopRecording() override { return note("stop"); }
  int32_t UploadRecordedFile(const std::string&, int32_t) override { return note("upload"); }
  int32_t DownloadRecordedFile(const std::string& id, const std::string&, int32_t) override { return note("fetch:" + id); }
  int32_t PlayRecordedFile(const std::string&) override { return note("play"); }
  int32_t SpeechToText(const std::string&, int32_t, int32_t) override { return note("recognise"); }
  std::string calls;
};

struct ChatVoices : ChatWindow {
  // The engine is set before the window opens, so that the chat finds the recorder from the start.
  // It is static and outlives the fixture, which is why TearDown takes it away again.
  void SetUp() override {
    GCloudVoice::engine = recorder;
    ChatWindow::SetUp();
  }
  void TearDown() override { GCloudVoice::engine = nullptr; }
  const Ref<Recorder> recorder = make<Recorder>();
};

TEST_F(ChatVoices, AVoiceIsRecordedSentAndHeard) {
  bar().OnVoiceButtonDown();
  game.run(0.5);
  EXPECT_TRUE(part("Container_liaotianfasong/Container_yuyin/Container_yuyin1").activeInTree());
  bar().OnVoiceButtonUp();
  // The upload is reported first, because its id is what the recognition is then asked for. The
  // words come last and complete the message: without their full stop, as a link of type 2.
  recorder->OnUploadReccordFileComplete.run(GCloudVoiceCompleteCode::GV_ON_UPLOAD_RECORD_DONE, "", "f9e8");
  recorder->OnSpeechToText.run(GCloudVoiceCompleteCode::GV_ON_STT_SUCC, "f9e8", "hello there.");
  game.run(0.5);
  EXPECT_EQ(recorder->calls, "record stop upload recognise ");
  ASSERT_EQ(sent(), 1u) << told();
  ASSERT_EQ(rows().size(), 1u);
  EXPECT_EQ(rows().front()->record()->voice_id, "f9e8");
  EXPECT_EQ(rows().front()->record()->msg, "[hello there,2,3000]");

  EventDispatcher::TriggerEvent(ChatEvents::GVOICE_DOWNLOAD_RECORDED_FILE, std::string("f9e8"), uint64_t(5));
  EXPECT_TRUE(contains(recorder->calls, "fetch:f9e8"));
}

TEST_F(ChatVoices, ANewOneCanBeSpokenWhileTheLastIsStillBeingWritten) {
  // Answers one recording as the engine would, first with the id of its upload and then with the
  // words for that id.
  const auto write = [&](const std::string& id, const std::string& words) {
    recorder->OnUploadReccordFileComplete.run(GCloudVoiceCompleteCode::GV_ON_UPLOAD_RECORD_DONE, "", id);
    recorder->OnSpeechToText.run(GCloudVoiceCompleteCode::GV_ON_STT_SUCC, id, words);
    game.run(6);
  };
  bar().OnVoiceButtonDown();
  bar().OnVoiceButtonUp();
  // The second recording starts before the first has its words. The first must be sent although
  // the button is down again, and the release must then end the second. Its answer comes after a
  // third was spoken, and all three are sent.
  bar().OnVoiceButtonDown();
  write("first", "who comes along?");
  EXPECT_EQ(sent(), 1u);
  bar().OnVoiceButtonUp();
  EXPECT_FALSE(VoiceManager::Instance()->IsStartTalk);
  bar().OnVoiceButtonDown();
  bar().OnVoiceButtonUp();
  write("second", "to the den.");
  write("third", "now.");
  EXPECT_EQ(sent(), 3u);
}

TEST_F(ChatVoices, TheEndOfAnotherBarsRecordingIsNotTakenForThatOfTheOneBefore) {
  bar().OnVoiceButtonDown();
  bar().OnVoiceButtonUp();
  VoiceManager::Instance()->IsStartTalk = true;  // in a window above, to somebody else
  // The bar has finished its own recording, so this event concerns another one. No further call
  // may follow, and the flag of the recording above stays set.
  EventDispatcher::TriggerEvent(ChatEvents::GVOICE_STOP_RECORDING);
  EXPECT_EQ(recorder->calls, "record stop upload ") << "his words would go to this channel";
  EXPECT_TRUE(VoiceManager::Instance()->IsStartTalk);
}

TEST_F(ChatVoices, ClosingTheChatCancelsTheRecording) {
  bar().OnVoiceButtonDown();
  game.run(0.2);
  // Closing stops the engine, but no upload follows: "record stop " and nothing more. The window
  // opened next shows no sign of a recording and sends nothing.
  ExtensionUtil::Close(PanelName::Chat);
  game.run(0.5);
  EXPECT_EQ(recorder->calls, "record stop ");
  EXPECT_FALSE(VoiceManager::Instance()->IsStartTalk);
  open(kWorld);
  EXPECT_FALSE(part("Container_liaotianfasong/Container_yuyin/Container_yuyin1").activeInTree());
  EXPECT_EQ(sent(), 0u);
}

// The phone's own service tells the words one by one, and then where the recording is.
struct PhoneVoices : ChatWindow {
  PhoneVoices() : ChatWindow({.platform = "android"}) {}
  void SetUp() override {
    SystemConfig::IsXunfei = true;
    ChatWindow::SetUp();
  }
  void speak(const std::string& words) {
    bar().OnVoiceButtonDown();
    EventDispatcher::TriggerEvent(ChatEvents::SDK_VOICE_MESSAGE, words);
    bar().OnVoiceButtonUp();
  }
  void end() {
    EventDispatcher::TriggerEvent(ChatEvents::SDK_END_TALK, std::string("talk.amr"), 1500);
    game.run(0.3);
  }
};

TEST_F(PhoneVoices, SendTheirWordsWhenTheRecordingCanNotBeUploaded) {
  // A recording without words sends nothing. The second one goes out with its words and length
  // though its file never got anywhere.
  speak("");
  end();
  speak("hello");
  end();
  EXPECT_EQ(sent(), 1u) << told();
  EXPECT_TRUE(contains(told(), "[hello,2,1500]")) << told();
}

TEST_F(PhoneVoices, KeepTheirWordsWhenTheButtonIsPressedAgainAtOnce) {
  speak("one");
  bar().OnVoiceButtonDown();
  // The end of the first recording arrives while the second is being spoken. It must complete the
  // words "one" and not wait for the release.
  end();
  bar().OnVoiceButtonUp();
  EXPECT_TRUE(contains(told(), "[one,2,1500]"));
  // For these words no end ever comes. After the wait they are given up, so that the next end
  // belongs to "two" and not to them.
  speak("never written down");
  game.run(7);
  speak("two");
  end();
  EXPECT_TRUE(contains(told(), "[two,2,1500]"));
}

TEST_F(PhoneVoices, OfAClosedWindowAreNotSentWithTheNextOnes) {
  speak("a secret");
  ExtensionUtil::Close(PanelName::Chat);
  game.run(0.3);
  open(kWorld);
  // The end comes when a new window is open. The words of the closed one must not be sent from
  // there, even though the channel is the same.
  end();
  EXPECT_EQ(sent(), 0u) << told();
}

TEST_F(PhoneVoices, KeepTheGameSilentUntilTheLastOfThemEnds) {
  const VolumeController& volume = *AudioManager::Instance()->volume;
  const auto play = [] { EventDispatcher::TriggerEvent(ChatEvents::PLAY_VOICE, std::string("f9e8.amr"), uint64_t(5)); };
  // The line states a length of 500 for its voice, which is over within the next game.run(1). So
  // it is the pressed button alone that keeps the volume closed then.
  hears("[hello,2,500]", ", 11, {3, 0, 0, '', 'f9e8.amr'}");
  play();
  bar().OnVoiceButtonDown();
  game.run(1);
  EXPECT_TRUE(volume.closed()) << "his recording would have the music in it";
  // Now the voice starts while he records and he lets go first. Each of the two keeps the game
  // silent by itself, and the sound returns only when both are over.
  play();
  bar().OnVoiceButtonUp();
  EXPECT_TRUE(volume.closed()) << "the other voice plays on";
  game.run(1);
  EXPECT_FALSE(volume.closed());
  EventDispatcher::TriggerEvent(ChatEvents::SDK_START_TALK);
  EXPECT_FALSE(volume.closed()) << "the phone has begun when he had let go already";
  play();
  // Word that a file is absent ends the silence only if it names the voice that is playing. It
  // comes with a slash in front of the name, which must not hinder the match.
  EventDispatcher::TriggerEvent(ChatEvents::SDK_NO_VOICE_FILE_TO_PLAY, std::string("/another.amr"));
  EXPECT_TRUE(volume.closed());
  EventDispatcher::TriggerEvent(ChatEvents::SDK_NO_VOICE_FILE_TO_PLAY, std::string("/f9e8.amr"));
  EXPECT_FALSE(volume.closed());
}

}  // namespace
