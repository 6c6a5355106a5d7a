// The rules of the login that no journey passes through, in a client that stands at the login panel.
#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "login/basics.h"
#include "login/IDCardCheckManager.h"
#include "login/LoginManager.h"
#include "login/panels/NoticePanel.h"
#include "login/panels/SelectServerPanel.h"
#include "login/servers/ServerListManager.h"
#include "login/WebLoginInfoManager.h"
#include "net/HttpUtils.h"
#include "PracticeClient.h"

namespace {

// One server of the list. The id serves as its text too, and cells takes further tags for the case
// at hand.
std::string row(int id, const std::string& name, const std::string& cells = "") {
  return fmt("<s><id_i>{0}</id_i><name_s>{1}</name_s><text_s>{0}</text_s>{2}</s>", id, name, cells);
}

// As the device's own file.
void list(const std::string& rows) {
  // The file has to be replaced before the list is loaded, since that is where the new rows come
  // from.
  eng::replaceFile(SystemConfig::RuntimeResourcePath + "Config/localServers.xml", "<root>" + rows + "</root>");
  ServerListManager::LoadServerList(nullptr);
}

// Each console line ends with a line break, so a search for a text on one line can't match across
// two of them.
std::string wholeLog() {
  LoggerHelper::Release();
  std::string log;
  for (const eng::ConsoleLine& line : eng::consoleLines()) log += line.text + "\n";
  return log;
}

}  // namespace

TEST(Login, ServersAreRecommendedHiddenAndSorted) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/title"));

  // Server 3 is preferred to server 1, whose flag is 4, and to server 2 without one. Of the two
  // rows with the id 3 the first counts, or the name would be "twice".
  list(row(1, "a", "<flag>4</flag>") + row(2, "b") + row(3, "c", "<flag_i>1</flag_i>") + row(3, "twice"));
  EXPECT_EQ(ServerListManager::GetRecommentServer()->name, "c");

  const std::string recommended = "<is_recommend_i>1</is_recommend_i><region_id_s>1</region_id_s>";
  // Both are recommended, but one opens in 2100 and the other has a time that can't be read.
  list(row(1, "later", recommended + "<open_time_s>2100-01-01 00:00:00</open_time_s>") +
       row(2, "soon", recommended + "<open_time_s>some day</open_time_s>"));
  EXPECT_EQ(ServerListManager::GetRecommentServers()->size(), 2u) << "without the server's time nothing is hidden";
  // Counted in seconds since 1970, this lies long before 2100. Now "later" is hidden, while the
  // unreadable time of "soon" doesn't hold it back.
  ServerListManager::serverTime = 1'700'000'000;
  EXPECT_EQ(ServerListManager::GetRecommentServer()->name, "soon");
  EXPECT_EQ(ServerListManager::GetRecommentServers()->size(), 1u);

  // The two servers with a named region get a category each. The region "0" counts as none, so
  // those 120 servers are spread over pages of 50 ids, the last of them named 101-150 although it
  // ends at 120. Categories and the servers in them run from high ids to low.
  std::string rows =
      row(200, "old", "<region_name>West</region_name>") + row(300, "new", "<region_name>East</region_name>");
  for (int id = 1; id <= 120; id++) rows += row(id, "s", "<region_name>0</region_name>");
  list(rows);
  std::string shown;
  for (const auto& category : ModuleLogin::SelectServerPanel::categoriesOf("1"))
    if (!category->servers.empty())
      shown += fmt("{0}: {1} to {2}. ", category->name, category->servers.front()->id, category->servers.back()->id);
  EXPECT_EQ(shown, "East: 300 to 300. West: 200 to 200. 101-150: 120 to 101. 51-100: 100 to 51. 1-50: 50 to 1. ");
}

TEST(Login, IPhonesListNoServerThatIsHiddenFromThem) {
  eng::Options options;
  options.platform = "ios";
  PracticeClient game({}, options);
  ASSERT_TRUE(game.play("lib/title"));
  // Both are recommended, and is_ios_show_i with 1 takes the second one out. It must be missing
  // from the recommended servers and from the page of its ids.
  list(row(1, "shown", "<is_recommend_i>1</is_recommend_i>") +
       row(2, "hidden", "<is_recommend_i>1</is_recommend_i><is_ios_show_i>1</is_ios_show_i>"));
  std::string shown;
  for (const auto& category : ModuleLogin::SelectServerPanel::categoriesOf("1"))
    for (const auto& server : category->servers) shown += server->name + " ";
  EXPECT_EQ(shown, "shown shown ") << "recommended, and on its page";
}

TEST(Login, TheChosenServerSurvivesNamesakesTranslationsAndReloads) {
  eng::Options options;
  // The empty cm has to read as null, and the oid given twice as "1,2", joined by a comma.
  options.device["launchAddress"] = "http://portal/play?UserName=ann&server=S2&cm=&flag=SECRET&oid=1&oid=2";
  PracticeClient game({}, options);
  ASSERT_TRUE(game.play("lib/title"));

  WebLoginInfoManager::Instance()->Parseurl();
  const auto launch = WebLoginInfoManager::Instance()->GetWebPlatformLoginData();
  EXPECT_TRUE(launch->flag == "SECRET" && launch->oid == "1,2" && !launch->cm);
  EXPECT_EQ(LoginInfo::platformAccount, "ann");
  EXPECT_EQ(LoginManager::Instance()->serverName, "Harbour");
  // The flag was read, as checked above, but it must not get into the log.
  EXPECT_FALSE(contains(wholeLog(), "SECRET"));

  SystemConfig::isMultiLanguagePackage = true;
  // Two servers have the same name, and the second has a translation too. In name_lang, #*# parts
  // the languages and |$| parts a language from its name; {0} becomes the language of this device.
  const std::string rows =
      row(1, "Twin") +
      row(2, "Twin", fmt("<name_lang>xx|$|X#*#{0}|$|Zwilling</name_lang>", SystemConfig::LocalLanguage));
  list(rows);
  ServerListManager::choose(*ServerListManager::GetServerInfoByIDTrue(2));
  // Builds the panel's categories between the choice and the search, which must not lose the
  // choice.
  ModuleLogin::SelectServerPanel::categoriesOf("1");
  for (int reloads = 0; reloads < 2; reloads++) {
    // Server 1 is a "Twin" as well, so the name alone doesn't decide: the chosen id does. The
    // first round looks before a reload, the second after one.
    for (const char* name : {"Twin", "Zwilling"})
      EXPECT_EQ(ServerListManager::GetSelectedInfoByName(name)->id, 2) << name;
    list(rows);
  }
}

TEST(Login, TheWebLoginsAnswerIsReadOrRefusedWhole) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/title"));
  LoginManager& manager = *LoginManager::Instance();

  // Among these are answers with too few parts, one with the port 70000, beyond the largest of
  // 65535, one without an address and one without a key. Each counts as exactly one failure and
  // leaves no key behind.
  for (const char* rubbish : {"", "<html>", "0", "0,h,0,k", "0,h,70000,k", "0,,1,k", "0,h,1,,1_2"}) {
    const int32_t failures = manager.webLoginFailCount;
    manager.OnWebLogin(rubbish);
    EXPECT_EQ(manager.webLoginFailCount, failures + 1) << rubbish;
    EXPECT_EQ(manager.baseLoginKey, "");
  }
  // The part of the address from the question mark on is cut off, and the rest of the message
  // stays. The 406 is given by its HTTP name.
  manager.OnWebLoginFail(406, "url:http://h/login?sign=SECRET [message]:down");
  EXPECT_EQ(HttpUtils::code, 1111);
  EXPECT_TRUE(contains(HttpUtils::code_msg, "[NotAcceptable:url:http://h/login [message]:down]"))
      << HttpUtils::code_msg;
  eng::clearConsole();

  // The main address has port 1, where no server is expected, the first backup is empty, and the
  // second leads to the practice server. The user is what follows the first underscore: "12_3_4"
  // gives "3_4". The JSON has a comma of its own and must not be split there. Doubled braces stand
  // for single ones in fmt.
  manager.OnWebLogin(
      fmt("0,127.0.0.1,1,SECRET,12_3_4,,,127.0.0.1,{0},json={{\"a\":\"SECRET\",\"b\":2}}", game.server.port()));
  EXPECT_EQ(LoginInfo::platformUid, "3_4");
  EXPECT_EQ(LoginInfo::serverJson, R"({"a":"SECRET","b":2})");
  EXPECT_TRUE(
      game.until([&] { return contains(wholeLog(), fmt("[BaseLogin] [127.0.0.1:{0}]", game.server.port())); }, 5))
      << "the second backup follows the main address";
  // The key and the JSON both hold this word, and neither may appear in the log.
  EXPECT_FALSE(contains(wholeLog(), "SECRET"));
}

TEST(Login, AnotherUserBringsNoProofsOfTheLastOne) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/title"));
  LoginManager& manager = *LoginManager::Instance();
  // The second fact is also handed over by itself, so a call needs at least two.
  const auto logIn = [&](std::vector<Text> facts) { manager.SdkLoginOk(facts[1], make<List<Text>>(facts)); };

  // The 7 from the JSON and the user 42 make "7_42".
  logIn({"42", "ann", R"({"orvelpid":"7"})", "shop", "token", "sign", "99"});
  EXPECT_EQ(LoginInfo::platformId_uid, "7_42");
  // The same user again, with fewer facts: the token from before stays.
  logIn({"42", "ann"});
  EXPECT_TRUE(LoginInfo::token == "token");
  // Another id clears token and sign, and a text that is no JSON leaves no object behind. With the
  // name empty, the id is what the settings keep as the account.
  logIn({"43", "", "no JSON"});
  EXPECT_FALSE(LoginInfo::token || LoginInfo::sign || LoginInfo::extJsonVo);
  LocalSetting::Init();
  EXPECT_EQ(login::settings().UserAccount, "43");

  // Once the game has started, a further login changes nothing: the user is still 43, not 44.
  manager.isStartGame = true;
  logIn({"44", "bob"});
  EXPECT_EQ(LoginInfo::platformUid, "43");
}

TEST(Login, LinksAndIdentityCards) {
  TestEngine engine;
  using ModuleLogin::NoticeInfoItem;
  // The marks go together with the address between them. The blanks on both sides stay, hence two
  // in a row.
  EXPECT_EQ(NoticeInfoItem::FilterURLString("see $url$https://a/b$/url$ now"), "see  now");
  EXPECT_TRUE(NoticeInfoItem::GetURL("see $url$https://a/b$/url$ now") == "https://a/b");
  // A line break between the marks makes it no address.
  EXPECT_FALSE(NoticeInfoItem::GetURL("$url$a\n$/url$"));
  // Only the last one may be opened. The others are a different scheme in capitals, something that
  // reads like an option, a path with a colon, and nothing.
  for (const char* url : {"FILE:///etc/passwd", "-rf", "/tmp/a:b", "", "https://a/b"}) login::openLink(url);
  EXPECT_EQ(eng::application().openedUrls, std::vector<std::string>{"https://a/b"});

  // The first 17 digits, weighted, add up to 167, which leaves 2 when divided by 11 and calls for
  // an X at the end, in either case; a 1 is wrong there. No region begins with 99. The old form of
  // 15 digits has no check digit, but its date must exist, which February 30 doesn't. Sixteen
  // digits fit neither form.
  const std::pair<const char*, bool> cards[] = {{"11010519491231002X", true},  {"11010519491231002x", true},
                                                {"110105194912310021", false}, {"99010519491231002X", false},
                                                {"820105491231002", true},     {"110105490230002", false},
                                                {"1101054912310021", false}};
  for (const auto& [number, isProper] : cards)
    EXPECT_EQ(IDCardCheckManager::Instance()->CheckIDCard(number), isProper) << number;
}
