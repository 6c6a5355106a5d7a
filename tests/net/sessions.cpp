#include <numeric>

#include "core/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/EntityMgr.h"
#include "net/Pluto.h"
#include "net/PracticeGame.h"

using TessikEngine::RPC::Entity;
using TessikEngine::RPC::Pluto;

// The account as the server sees it: it hears the numbers that the server sends as names.
class NumberedAccount : public Entity {
 public:
  CLASS(NumberedAccount, Entity);
  void OnRandomNameResp(const std::string& name) {
    SCRIPTED(OnRandomNameResp, name);
    numbers.push_back(parse<int32_t>(name));
  }
  std::vector<int32_t> numbers;
};
DESCRIBE(NumberedAccount)

namespace {
// A player in the game.
struct Session : PracticeGame {
  explicit Session(const std::string& world = "") : PracticeGame(world) {
    EntityMgr::Instance()->RegisterEntityType("Account", typeOf<NumberedAccount>());
    EntityMgr::Instance()->RegisterEntityType("Monster", typeOf<Entity>());
    logIn();
    ServerProxy::Instance()->IsEnableReconnect(true);
    ServerProxy::Instance()->enableTimeout(true);
    me = cast<NumberedAccount>(EntityMgr::Instance()->CurrentEntity());
  }
  void request(int32_t number) {
    const Value argument = number;
    ServerProxy::Instance()->RpcCall("record_game_step_req", {&argument, 1});
  }
  // The requests that the server has done, in order.
  std::vector<int32_t> done() const {
    std::vector<int32_t> numbers;
    constexpr std::string_view call = "call record_game_step_req ";
    for (const std::string& event : events())
      if (event.starts_with(call)) numbers.push_back(parse<int32_t>(event.substr(call.size())));
    return numbers;
  }
  static std::vector<int32_t> upTo(int32_t last) {
    std::vector<int32_t> numbers(last);
    std::iota(numbers.begin(), numbers.end(), 1);
    return numbers;
  }
  Ref<NumberedAccount> me;
};
}  // namespace

TEST(Sessions, LoseNothingAndRepeatNothingWhenTheConnectionIsCut) {
  Session game("login\n handover\nenter\n attach Account 16777217 1001");
  ASSERT_TRUE(game.me);
  int32_t requests = 0, calls = 0, monsters = 0, resumed = 0;
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, [&] { resumed++; });
  eng::Rng random(7);
  game.server.cutWithin(25);
  game.server.act("cut");
  while (resumed < 1000) {
    game.run(1, ServerProxy::Connected() ? 0.02 : 4);  // the client waits for 10 s of silence
    if (requests < game.calls + 5) game.request(++requests);
    if (calls < int32_t(game.me->numbers.size()) + 5) game.server.act("call OnRandomNameResp " + toText(++calls));
    if (random.next(0, 3)) continue;
    game.server.act("view Monster " + toText(20000000 + ++monsters) + " 1 2 cur_hp=5");
    if (monsters > 5) game.server.act("leave " + toText(20000000 + monsters - 5));
  }
  game.server.cutWithin(0);
  game.server.act("cut");
  auto seen = [] {
    std::vector<uint32_t> ids;
    for (auto& entity : EntityMgr::Instance()->GetMonsterEntitys()->entries) ids.push_back(entity.key);
    std::ranges::sort(ids);
    return join(ids, " ");
  };
  game.until([&] { return game.calls == requests && seen() == game.server.view() && int32_t(game.me->numbers.size()) == calls; }, 1);
  game.run(100);  // nothing comes after that
  EXPECT_EQ(game.done(), game.upTo(requests));
  EXPECT_EQ(game.me->numbers, game.upTo(calls));
  EXPECT_EQ(seen(), game.server.view());
  EXPECT_EQ(EntityMgr::Instance()->GetEntitys()->size(), 6u) << "with the account";
}
