// Paying, with stand-ins for the platform's store, the publisher's service and the scripts that protect players.
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/ui/PointerEvent.h"
#include "features/investment/Investment.h"
#include "features/investment/InvestmentManager.h"
#include "features/investment/InvestmentPanel.h"
#include "features/topUp/ChargeDataManager.h"
#include "features/topUp/ChargePanel.h"
#include "kernel/formats/json.h"
#include "net/LoginInfo.h"
#include "platform/PlatformSdkMgr.h"
#include "server/HttpHost.h"
#include "tables/FunctionWorld.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/MessageBox.h"

namespace {

using ModuleCharge::ChargeItem;

// The view is added to the node that spawn returns, not to the one made first. The caller gets a
// reference and owns nothing.
template<class View> View& grown(const char* name) {
  const auto place = make<eng::Node>(name);
  place->makeRect();
  place->grown = true;
  return *eng::spawn(place.get(), nullptr)->add<View>();
}

struct TopUp : FunctionWorld {
  TopUp() : FunctionWorld({.platform = "android"}) {
    PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
    // The upper 32 bits hold 7 and the lower ones 9. The orders show them as "7_9" behind the id
    // of the product. Without the cast, 7 would be shifted by the full width of an int, which C++
    // leaves undefined.
    player->dbid((uint64_t(7) << 32) + 9);
    data->ChargeData = make<ChargeDataManager>();
  }
  // The doubled braces are those of the JSON, for fmt takes single ones as places to fill. The
  // price has a fraction on purpose: the page's address must carry 4.
  static ChargeItem& card(int32_t id) {
    auto& item = grown<ChargeItem>("product");
    item.Data(make<ChargeData>(fromJson<PbChargeCfg>(fmt(R"({{"id":{0},"money":4.99}})", id))));
    return item;
  }
  TestInterface ui;
  Replaced kind{typeOf<PlatformSdkMgr>(), "PlatformSdkMgrType",
                Replaced::Answer{[](auto) { return crossing::box(PlatformSdkType::AndroidOrvel); }}};
  // No payment leaves the test. Of all that the store is told, only the twelfth argument is
  // written down, the order with product and player, as in "store 3_7_9 ".
  Replaced store{typeOf<PlatformSdkMgr>(), "Pay", [this](std::span<const Value> arguments) {
                   seen += "store " + arguments[11].to<std::string>() + " ";
                 }};
};

// Either the page opens or the store is called, never both and never neither. The page needs code
// 1 together with "ap" 0; another code, "ap" 1, or an answer that isn't JSON at all leads to the
// store.
TEST_F(TopUp, TheServiceDecidesBetweenItsPageAndTheStore) {
  HttpHost host;
  configure("IsSupportcxxCjyZsh", "1");
  card(3).OnTryCharge(nullptr, 0);
  EXPECT_EQ(news(), "store 3_7_9 ") << "nobody has named the services";

  configure("CheckChargeDomain", host.url("/check"));
  configure("cxxCjyZshDomain", "http://pay.example/page");
  // The ampersand separates the fields of an address. Left as it is, it would cut the uid down to
  // "a", so the page must get "a%26b".
  LoginInfo::platformUid = "a&b";
  const struct {
    const char* answer;
    bool isPage;
  } cases[] = {{R"({"code":1,"data":{"hp":"1","ap":"0"}})", true},
               {R"({"code":1,"data":{"hp":"1","ap":"1"}})", false},
               {R"({"code":2,"data":{"hp":"1","ap":"0"}})", false},
               {"<html>", false}};
  for (const auto& c : cases) {
    // The application keeps the addresses from one case to the next, so they are cleared before
    // the count is compared.
    eng::application().openedUrls.clear();
    host.answer("/check", c.answer);
    card(3).OnTryCharge(nullptr, 0);
    EXPECT_EQ(news(), c.isPage ? "" : "store 3_7_9 ") << c.answer;
    // The flag turns into 1 or 0 addresses. It has to be an ASSERT, since the first address is
    // read right after it.
    ASSERT_EQ(eng::application().openedUrls.size(), size_t(c.isPage)) << c.answer;
    if (!c.isPage) continue;
    const std::string& page = eng::application().openedUrls[0];
    EXPECT_TRUE(page.starts_with("http://pay.example/page?")) << page;
    EXPECT_TRUE(contains(page, "&uid=a%26b&") && contains(page, "&ext=3_7_9&") && contains(page, "&amount=4&")) << page;
  }
  LoggerHelper::Release();
  EXPECT_FALSE(eng::consoleHas("a%26b")) << "who pays stays out of the log";
}

// The number from the script goes before the one in the message: 12 wins over 5. A 0 from the
// script counts as an answer and takes the addition away, while a missing field leaves the
// message's 5 in force.
TEST_F(TopUp, TheScriptsFieldsTellWhatTheSeasonAdds) {
  const Replaced season(typeOf<Global>(), "IsSeasonOpenAtDay", Replaced::Answer{[](auto) { return true; }});
  tables.text(1, "{0} diamonds");
  tables.text(22103, "{0} and {1}");
  const auto title = [&](const std::map<std::string, int32_t>& fields) {
    const auto offer = fromJson<PbChargeCfg>(R"({"id":3,"name":1,"diamond":60,"season_diamond":5,"season_icon":1})");
    // The table is there in each case, even if no field is set, so the last case is about a
    // missing field and not about a missing table.
    offer->extend = LuaProtoUtility::CreateLuaTable("PbChargeCfg");
    for (const auto& [name, value] : fields) offer->extend->set(name, value);
    auto& item = grown<ChargeItem>("product");
    item.Data(make<ChargeData>(offer));
    return TestInterface::text(item, "Label_txtbiaoti");
  };
  EXPECT_EQ(title({{"season_diamond", 12}}), "60 and 12");
  EXPECT_EQ(title({{"season_diamond", 0}}), "60 diamonds");
  EXPECT_EQ(title({}), "60 and 5");
}

// Both taps wait for the script's check. When it is done, only the second product may go on to the
// store; if the first one went on waiting too, he would pay twice.
TEST_F(TopUp, ATapEndsTheCheckOfAnotherProduct) {
  // isChecked is a global on purpose: the chunk that is run later sets it, and a local would be
  // out of its reach.
  script::lua().run(R"(
    isChecked = false
    local function yes() return true end
    local checks = { S_IsCfgOpen = yes, S_IsNeedAntiAddiction = yes, S_IsCanChargeWithAntiAddiction = yes,
                     S_HasGetCheckChargeResp = function() return isChecked end }
    LuaAntiAddictionManager = { GetInstance = function() return checks end })",
                    "checks");
  auto &first = card(1), &second = card(2);
  first.OnTryCharge(nullptr, 0);
  second.OnTryCharge(nullptr, 0);
  engine.step(1);
  EXPECT_EQ(news(), "");
  script::lua().run("isChecked = true", "checks");
  // The wait is looked at again as frames go by, so 1.5 seconds pass in small steps, enough for a
  // leftover payment of the first product to show up as well.
  for (int i = 0; i < 5; i++) engine.step(0.3);
  EXPECT_EQ(news(), "store 2_7_9 ");
}

// Two taps 0.2 seconds apart make one order. The second round comes 2 seconds later and must make
// one again, so the lock can't last for good.
TEST_F(TopUp, ADoubleTapOpensOnePayment) {
  auto& product = card(1);
  eng::PointerEvent tap;
  const auto taps = [&] {
    product.OnPointerClick(&tap);
    engine.step(0.2);
    product.OnPointerClick(&tap);
    return news();
  };
  EXPECT_EQ(taps(), "store 1_7_9 ");
  engine.step(2);
  EXPECT_EQ(taps(), "store 1_7_9 ") << "he buys it once more";
}

TEST_F(TopUp, AFingerStaysOnItsProduct) {
  auto& panel = grown<ModuleCharge::ChargePanel>("products");
  // Gives the panel a whole new list, as the server does, and returns a handle to the item in
  // first place. Handles are equal only if it is the same item, whatever it shows.
  const auto offer = [&](const std::vector<int32_t>& ids) {
    const auto info = make<PbChargeInfo>();
    for (const int32_t id : ids) {
      tables.row("charge", id, "");
      info->chargeCfg.push_back(fromJson<PbChargeCfg>(fmt(R"({{"id":{0},"valid_enable":1,"charge_type":1}})", id)));
    }
    data->ChargeData->Fill(info);
    panel.Refresh();
    return Handle(panel.node().below<ChargeItem>().at(0));
  };
  const auto card = offer({1, 2});
  EXPECT_EQ(offer({1, 2}), card) << "the list has come anew";
  // Product 2 has kept its place, but the first place now sells 3 instead of 1, so its item has to
  // be another one.
  EXPECT_NE(offer({3, 2}), card) << "he would pay for another one";
}

// The question is asked about plan 1. Before he says yes, a refresh moves the selection to 2, and
// the request must still name the plan he was asked about.
TEST_F(TopUp, AnInvestmentIsTheOneThatTheQuestionNames) {
  tables.param(1088, "1");
  tables.row("investment_plan", 1, "scale = 100, first_reback = 50");
  tables.row("investment_plan", 2, "scale = 300, first_reback = 90");
  tables.row("investment_type", 4, "investment_plan = { 1, 2 }, new_function_id = 500");
  const auto investment = make<Investment>(GameData::investment_type::table[4]);
  auto& view = grown<ModuleInvestment::InvestmentPlanView>("plans");
  view.Show(investment);
  // The box's action is kept and called by hand later, so that something can happen between
  // question and answer.
  MessageBox::Action confirm;
  const Replaced asks(typeOf<MessageBox>(), "Show", [&](std::span<const Value> arguments) {
    confirm = arguments.back().to<Ref<MessageBoxData>>()->confirmAction;
  });
  const Replaced sends(typeOf<InvestmentManager>(), "RequestInvestment", [this](std::span<const Value> arguments) {
    seen += fmt("plan {0} of {1}", arguments[1], arguments[2]);
  });
  view.selectedInvestmentLevel = 1;
  view.OnInvest();
  view.Refresh();  // another kind has changed: the view shows the highest plan again
  EXPECT_EQ(view.selectedInvestmentLevel, 2);
  confirm();
  EXPECT_EQ(news(), "plan 1 of 4");
}

}  // namespace
