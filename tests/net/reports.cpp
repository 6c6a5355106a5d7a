/*
 * Checks what the client exchanges with web hosts: the monitor reports, the lookup of addresses,
 * the plain web calls and the random calls. HttpHost answers them locally and keeps the requests,
 * so the tests can compare what arrived. Because the traffic runs beside the engine, they
 * alternate steps of the engine with short sleeps. The values to report and the settings of the
 * sender are static members, which have to be filled before Run or Init is called.
 */
#include <thread>

#include "core/time/TimerHeap.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "net/APMManager.h"
#include "net/HttpUtils.h"
#include "net/TxRandomSendMgr.h"
#include "server/HttpHost.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

namespace {
struct MonitorReports : testing::Test {
  // Stands before the engine, because options() asks it for its address while the engine is being
  // initialised; members are initialised in the order of their declaration.
  HttpHost host;
  TestEngine engine{options()};

  eng::Options options() {
    host.answer("/api/apm/key", "1");
    eng::Options all;
    all.device = {{"monitorUrl", host.url("/api/apm/key")}, {"resolverUrl", host.url("")}};
    return all;
  }
  std::string body(size_t number) {
    // Steps of no length leave the game's clock alone, so log_time stays exact. Up to 10000 sleeps
    // of a millisecond are granted; number counts from 1 over the life of the host.
    for (int i = 0; i < 10000 && host.requests().size() < number; i++) {
      engine.step(0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return host.requests().at(number - 1).body;
  }
};
}  // namespace

TEST_F(MonitorReports, CarryTheValuesOfTheirMoment) {
  eng::setWallClock(Date(2019, 3, 7, 12, 0, 0, 0, DateKind::Utc));
  HttpUtils::server_id = 3;
  HttpUtils::code = 1105;
  HttpUtils::code_msg = "a=1&code=7 100%+中";
  HttpUtils::Inst().Run();
  HttpUtils::code = 0;  // whoever reports next is at work already
  const std::string first = body(1);
  EXPECT_TRUE(first.starts_with(
      "&server_id=3&uid=unknown&log_time=1551960000&code=1105&code_msg=a%3D1%26code%3D7 100%25%2B中&did="))
      << first;
  EXPECT_TRUE(contains(first, "&device=android&")) << first;
  EXPECT_TRUE(first.ends_with("&Nm=ReachableViaLocalAreaNetwork&channel=unknown")) << first;

  engine.step(5);
  HttpUtils::Inst().Run();
  EXPECT_TRUE(contains(body(2), "&log_time=1551960005&code=0&"));

  // APMManager has a code of its own, and its report gives 9999 as server_id and uid, although
  // HttpUtils::server_id is 3.
  APMManager::code = 1001;
  APMManager::Inst().Run();
  const std::string early = body(3);
  EXPECT_TRUE(early.starts_with("&server_id=9999&uid=9999&log_time=1551960005&code=1001&code_msg=&did=")) << early;
  EXPECT_TRUE(early.ends_with("&Mno=&Nm=ReachableViaLocalAreaNetwork")) << early;
}

TEST_F(MonitorReports, TrustOnlyAddressesOfTheResolver) {
  // An address is taken up to the semicolon; a character before it, a part above 255 or another
  // separator makes the result "0".
  for (auto [answer, expected] : {std::pair{"10.1.2.3;300", "10.1.2.3"},
                                  {"x10.1.2.3;300", "0"},
                                  {"10.1.2.300", "0"},
                                  {"10.1.2.3:99", "0"},
                                  {"", "0"}}) {
    host.answer("/d?dn=apm.example", answer);
    EXPECT_EQ(HttpUtils::DnsRetryGet("apm.example"), expected) << answer;
  }
  EXPECT_EQ(HttpUtils::DnsRetryGet("missing"), "0");
}

TEST_F(MonitorReports, WebCallsNeverTellTheQuery) {
  host.answer("/login", "welcome");
  host.answer("/none", HostAnswer("", 204));
  std::string told;
  auto done = [&](const std::string& text) { told = text; };
  auto fail = [&](int32_t code, const std::string& text) { told = toText(code) + " " + text; };
  using Call = void (*)(const std::string&, const HttpUtils::Done&, const HttpUtils::Fail&);
  // Both return after the outcome is known, so told can be compared at once. An empty 204 counts
  // as a failure.
  for (Call call : {&HttpUtils::Get, &HttpUtils::Get2}) {
    call(host.url("/login?token=secret"), done, fail);
    EXPECT_EQ(told, "welcome");
    call(host.url("/none?token=secret"), done, fail);
    EXPECT_EQ(told, "204 No Content");
    call(host.url("/missing?token=secret"), done, fail);
    EXPECT_TRUE(told.starts_with("406 url:" + host.url("/missing") + " [message]:")) << told;
    EXPECT_FALSE(contains(told, "secret"));
  }
  told.clear();
  HttpUtils::Get3(
      host.url("/none?token=secret"), done,
      [&](int64_t code, const std::string& text) { told = toText(code) + " " + text; }, 5);
  // Get3 answers later, during the steps of the engine.
  for (int i = 0; i < 5000 && told.empty(); i++)
    engine.step(0), std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_EQ(told, "204 can not download");
  EXPECT_FALSE(eng::consoleHas("secret"));
}

TEST_F(MonitorReports, RandomCallsEndAfterTheirTime) {
  host.answer("/a", "");
  SystemConfig::CfgNodeData =
      make<TextMap>(TextMap{{"TxSendUrlList", "," + host.url("/a") + ",file:///etc/hosts"}, {"TxTotalTime", "5"}});
  auto& sender = *TxRandomSendMgr::Instance();
  sender.Init();
  EXPECT_EQ(sender.totalTime, 5000);
  auto pass = [&](int seconds) {
    for (int i = 0; i < seconds * 10; i++) {
      engine.step(0.1);
      TimerHeap::Tick();
      std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
  };
  pass(2);
  EXPECT_EQ(host.requests().size(), 0u) << "there is no interval";
  SystemConfig::CfgNodeData->entries.set("TxIntervalTime", "100");
  // Five seconds at 100 ms allow 50 calls; if the second Init left the first series running, there
  // could be more.
  sender.Init();
  sender.Init();
  pass(5);
  const size_t count = host.requests().size();
  EXPECT_GT(count, 5u);
  EXPECT_LE(count, 50u);
  pass(2);
  // One call may have been under way when the time ran out.
  EXPECT_LE(host.requests().size(), count + 1);
  SystemConfig::CfgNodeData->entries.set("TxIntervalTime", "soon");
  EXPECT_THROW(sender.Init(), FormatError);
}
