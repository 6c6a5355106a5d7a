/*
 * Drives the phone SDK from both ends: the tests call its methods and compare the device calls
 * that result, or send it messages as the device would and compare what the handlers hear.
 * Platform::calls empties the list as it reads it, so several tests call it once just to drop what
 * the start has left. A device entry such as reply.pay makes the device answer that call with a
 * message name and, behind a colon, its text; the tests take a step to let it arrive.
 */
#include "engine/assets/Texture.h"
#include "net/HttpUtils.h"
#include "platform/Platform.h"
#include "platform/ShareMgr.h"

static eng::Options phone(std::map<std::string, std::string> device = {}) {
  return {.platform = "android", .device = std::move(device)};
}

TEST(PhoneSdk, LogsInAndPaysWithoutTellingTheLog) {
  Platform e(phone({{"suid", "7001"},
                    {"username", "ann"},
                    {"sext", "SECRET1"},
                    {"platformName", "shop"},
                    {"token", "SECRET2"},
                    {"signStr", "SECRET3"},
                    {"timestamp", "99"},
                    {"reply.login", "OnComplete"},
                    {"reply.pay", "OrvelSdkPaySuccess:SECRET4"}}),
             "cn", "<wxAppId>app</wxAppId>");
  EXPECT_EQ(e.calls(), "setAndroidCallbackObjectName(Driver) setDebug() InitWXSdk(app, )");
  std::string heard;
  e.sdk->sdkLoginOkHandler = [&](const Text& name, const Ref<PlatformSdkMgr::LoginFacts>& facts) {
    heard += fmt("{0}: {1}, done {2}. ", name, join(facts->items, " "), e.sdk->IsLoginDone());
  };
  e.sdk->webLoginHandler = [&] { heard += "web login. "; };
  e.sdk->voucherHandler = [&](int32_t code, const Text& data) { heard += fmt("paid {0} {1}", code, data); };
  e.sdk->IsLogining = e.sdk->isJustAutoLogin = true;
  e.sdk->Login();
  e.step();
  // Dropping the first login's calls shows that the second Login, with the login done, asks the
  // device for nothing: pay stands alone in the list.
  e.calls();
  e.sdk->Login();
  e.sdk->Pay("role", "Ann", "30", "5", "4.99", "coin", "p1", "Gems", "Many", "60", "SECRET5", 10);
  // Must come before calls, which empties the list. The joined text can't tell the number 10 from
  // the text 10.
  EXPECT_EQ(eng::deviceBridge().calls.back().arguments[5].kind(), Kind::Int32);
  EXPECT_EQ(e.calls(), "pay(7001, Gems, Many, 4.99, 60, 10, p1, coin, 5, Ann, role, 30, SECRET5)");
  e.step();
  EXPECT_EQ(heard, "ann: 7001 ann SECRET1 shop SECRET2 SECRET3 99, done True. web login. paid 0 SECRET4");
  EXPECT_FALSE(e.sdk->IsLogining);
  EXPECT_TRUE(contains(e.log(), "[SDK] Pay"));
  EXPECT_FALSE(contains(e.log(), "SECRET") || contains(e.log(), "4.99"));
}

TEST(PhoneSdk, ReportsOneCancelAndOneFailureOfARun) {
  Platform e(phone(), "cn", "<UploadErrorCode>11,12,13,14</UploadErrorCode>");
  std::string tips, codes;
  e.sdk->sdkTipHandler = [&](int32_t id, bool, const Text&) { tips += toText(id) + " "; };
  e.sdk->loginErrorHandler = [&] { codes += toText(HttpUtils::code) + " "; };
  // With the two messages below, six give six tips but four codes. The handler reads
  // HttpUtils::code while it runs, so the code must be set before the handler is called.
  for (const char* text : {"登录取消", "登录取消", "no network", "no network"}) e.tell("LoginError", text);
  e.sdk->IsLogining = true;
  e.tell("OnCancel");
  e.tell("OnException");
  EXPECT_EQ(codes, "12 1400 11 1101 ");
  EXPECT_EQ(tips, "-1 -1 -1 -1 2 1 ");
  EXPECT_FALSE(e.sdk->IsLogining);
}

TEST(PhoneSdk, EachRegionSendsItsOwnEvents) {
  // What a region sends before logEnterGame, which the five have in common; the blank at the end
  // joins the two. For cn seven of the calls below reach no device method. The share loses its
  // third argument in en, which also has googlePlayPraise where others have storePraiseGuide.
  const std::pair<const char*, const char*> regions[] = {
      {"cn", ""},
      {"en", "logForAF(e) logForPaySuccess(5, o) facebookShareAndLike(r, s) googlePlayPraise() translateInfo(hi) "},
      {"kr", "logForAF(e) facebookShareAndLike(r, s, t) storePraiseGuide() "},
      {"ru",
       "logForPaySuccess(5) facebookShareAndLike(r, s, t) storePraiseGuide() translateInfo(hi) bindTempAccount() "},
      {"jp", "facebookShareAndLike(r, s, t) storePraiseGuide() bindTempAccount() "}};
  for (const auto& [region, own] : regions) {
    Platform e(phone(), region);
    e.calls();
    e.sdk->LogForAF("e");
    e.sdk->LogForPaySuccess("5");
    e.sdk->LogForPaySuccessEN("5", "o");
    e.sdk->FacebookShareAndLike("r", "s", "t");
    e.sdk->StorePraiseGuide();
    e.sdk->TranslateInfo("hi");
    e.sdk->BindTempAccount();
    e.sdk->EnterGameLog("server", "name", "id", "level", "serverName");
    EXPECT_EQ(e.calls(), std::string(own) + "logEnterGame(id, name, level, server, serverName)") << region;
  }
}

TEST(PhoneSdk, NotificationsAndPermissions) {
  Platform e(phone({{"packageName", "game"}}), "cn");
  e.step();
  e.calls();
  // The text is sent twice, flags travel as 1 and 0, game is the device's packageName, and the
  // null at the end becomes an empty argument. The id comes back as the result.
  EXPECT_EQ(
      e.sdk->SendNotificationRepeat(3, 10, 20, "title", "text", true, false, true, "big", "ding", "news", nullptr), 3);
  EXPECT_EQ(
      e.calls(),
      "SendNotificationRepeat(3, 10, title, text, text, 20, 1, ding, 0, 1, big, tessik_icon, 16729156, game, news, )");
  EXPECT_FALSE(e.sdk->CheckPermission("AUDIO"));
  // AUDIO is the second entry, so the list has to be searched and not compared whole. The two
  // checks together make one device call.
  eng::deviceBridge().setStatic("permissionCache", "CAMERA,AUDIO");
  EXPECT_TRUE(e.sdk->CheckPermission("AUDIO"));
  EXPECT_EQ(e.calls(), "CheckPermission(AUDIO)");
}

TEST(PhoneSdk, AGarbledAnswerCostsALine) {
  Platform e(phone(), "tw");
  std::string heard;
  e.sdk->upPhotoHandler = [&](bool ok, const Text& text, bool up) { heard += fmt("up {0} {1} {2};", ok, text, up); };
  e.sdk->uploadPhotoHandler = [&](bool ok, const Text& text) { heard += fmt("upload {0} {1};", ok, text.has_value()); };
  e.sdk->createShareImageHandler = [&](int32_t code, const Text& path) { heard += fmt("image {0} {1};", code, path); };
  e.sdk->socialFollowHandler = [&](uint64_t id) { heard += fmt("follow {0};", id); };
  e.sdk->sdkGoogleLogoutHandler = [&](bool ok) { heard += fmt("out {0};", ok); };
  e.sdk->wxShareResultHandler = [&](bool ok, const Text& why) { heard += fmt("share {0} {1};", ok, why); };
  // Message, its text, and what the handlers must hear. An empty third column means that they hear
  // nothing and a line is logged, as for a missing part or a code that isn't a number. The follow
  // id takes the full unsigned range: the largest 64-bit number passes and -1 doesn't.
  const char* const answers[][3] = {{"UpPhotoCallback", "1,a,True", "up True a False;"},
                                    {"UpPhotoCallback", "1,a", ""},
                                    {"UploadPhotoCallback", "1", "upload True False;"},
                                    {"CreateShareImageCallback", "0,p.jpg", "image 0 p.jpg;"},
                                    {"MergeTextToImageCallback", "x,p.jpg", ""},
                                    {"CreateShareImageCallback", "", ""},
                                    {"SocialFollowCallback", "18446744073709551615", "follow 18446744073709551615;"},
                                    {"SocialFollowCallback", "-1", ""},
                                    {"SdkGoogleLogoutCommpleted", "0", "out False;"},
                                    {"OnWxFail", "", "share False OnWxFail;"},
                                    {"GotyeLoginResult", "\xff", ""},
                                    {"GetSysMemoryInfoCallback", "much", ""},
                                    {"OnGetBatteryValue", "", ""}};
  for (const auto& [message, text, expected] : answers) {
    heard.clear();
    // Waits for lines still on their way; one that came in after the clearing would count for this
    // row.
    e.log();
    eng::clearConsole();
    e.tell(message, text);
    EXPECT_EQ(heard, expected) << message;
    EXPECT_TRUE(*expected || !e.log().empty()) << message;
  }
}

TEST(PhoneSdk, TheBackKeyClosesPanelsFirstAbroad) {
  for (const std::string region : {"cn", "de"}) {
    Platform e(phone(), region);
    int panels = 1;
    // True once and false from then on: 1 > 0, then 0 > 0. So in de the first press closes a panel
    // and the second shows the dialog, while cn shows it at once.
    e.sdk->onCheckClosePanel = [&] { e.sdk->isClosePanel = panels-- > 0; };
    e.step();
    e.calls();
    e.pressBack();
    EXPECT_EQ(e.calls(), region == "cn" ? "showExitDialog()" : "");
    e.pressBack();
    EXPECT_EQ(e.calls(), "showExitDialog()");
  }
}

TEST(PhoneSdk, SharesAComposedPictureOfTheScreen) {
  Platform e(phone({{"reply.createShareImage", "CreateShareImageCallback:0,done.jpg"}}), "cn");
  e.step();
  e.calls();
  bool isAsked = false;
  ShareMgr::Instance()->CreateShareImage("win", true, "a:1", [&] { isAsked = true; });
  e.step();
  const std::string folder = eng::writableDir() + "/orvelshare/";
  EXPECT_TRUE(isAsked);
  EXPECT_EQ(eng::Texture::decode(eng::readFile(folder + "screen.jpg"))->height(), 1440);
  EXPECT_EQ(replace(e.calls(), folder, ""),
            "createShareImage(savePath, orvel_share.jpg, bg, screen.jpg, action:win,new_score_icon:,a:1)");
  // Thirty steps of 0.1 leave three seconds for the share, which takes done.jpg from the device's
  // answer and not the path asked for.
  e.step(0.1, 30);
  EXPECT_EQ(e.calls(), "shareImage(done.jpg)");
}
