#pragma once
#include "core/actions.h"
#include "core/Singleton.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"

// The requests that go to the server under one name. They are sent by the local player; without him they throw.
class Requests {
 public:
  constexpr explicit Requests(const char* name) : name_(name) {}
  // The arguments travel in a table, each with its exact type. A guarded action is dropped while its answer is due.
  template<class... A> void operator()(action_config action, const A&... arguments) const {
    send(action, {Value(arguments)...});
  }
  // For the few methods of the server that take their arguments one by one, behind the action.
  template<class... A> void plain(action_config action, const A&... arguments) const {
    sendPlain({Value(int32_t(action)), Value(arguments)...});
  }
  void send(action_config action, const std::vector<Value>& arguments) const;  // the arguments as a list
  // For methods that take a player's id between the action and the table. Nothing guards them.
  void sendAbout(uint64_t dbid, action_config action, const std::vector<Value>& arguments) const;

 private:
  void sendPlain(const std::vector<Value>& arguments) const;
  const char* name_;
};

// Talks to the server for one feature. A request is a line, and an answer is a row:
//   class MarketManager : public FeatureManager, public Singleton<MarketManager> {
//     CLASS(MarketManager, FeatureManager);
//     static constexpr Requests request{"trade_req"};
//
//   void MarketManager::Buy(uint64_t listing) { request(ACTION_TRADE_BUY, listing); }
//   ANSWER(OnTradeResp, MarketManager, OnTradeResp)
//   void MarketManager::OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
//     answer(actionId, errorId, bytes, {{ACTION_TRADE_BUY, &MarketManager::OnBuySuccess}, ...});
//   }
// Where scripts may watch the requests, or answer them themselves, they go through a method with the name that the
// scripts know:
//     SENDER(RpcCall, "item_action_req");
//   void BagManager::RequestArrangeBag(int32_t bagType) { RpcCall(ACTION_SORT_PKG_REQ, {bagType}); }
// The handler's parameter chooses the message: `const Ref<PbTradeItem>&`, the `const Bytes&` as they came, or none.
// Where the server sends a code beside the message, a handler may take it first: (uint64_t, const Ref<PbTeamInfo>&).
// A handler that needs nothing of the manager is a plain function, and one that only stores stands in its row:
//   {ACTION_MISSION_GET_MONSTER_WAVES, [](const Ref<PbMonsterWaves>& m) { dungeons().current_weave(m->waves); }},
class FeatureManager : public Object {
  CLASS(FeatureManager, Object);
  // The rule for an error id other than 0: its tip is shown, with the payload as argument, and RPCEvents::Refused tells
  // open views to show what the data say.
  static bool showsError(uint32_t errorId, const Bytes& bytes);

 protected:
  class Answer {
   public:
    template<class M, class... P> Answer(action_config action, void (M::*handler)(const P&...))
        : action(action),
          method_(reinterpret_cast<Method<>>(static_cast<Method<P...>>(handler))),
          run_(&runMethod<P...>) {}
    template<class M, class... P> Answer(action_config action, void (M::*handler)(uint64_t code, const P&...))
        : action(action),
          method_(reinterpret_cast<Method<>>(static_cast<CodeMethod<P...>>(handler))),
          run_(&runCodeMethod<P...>) {}
    template<class... P> Answer(action_config action, void (*handler)(const P&...))
        : action(action), function_(reinterpret_cast<Function<>>(handler)), run_(&runFunction<P...>) {}
    template<class Lambda>
    requires(std::is_class_v<Lambda>) Answer(action_config action, Lambda handler) : Answer(action, +handler) {}
    void operator()(FeatureManager& manager, uint64_t code, const Bytes& bytes) const {
      run_(*this, manager, code, bytes);
    }
    const action_config action;

   private:
    template<class... P> using Method = void (FeatureManager::*)(const P&...);
    template<class... P> using CodeMethod = void (FeatureManager::*)(uint64_t, const P&...);
    template<class... P> using Function = void (*)(const P&...);
    template<class P> static P read(const Bytes& bytes) {
      if constexpr (std::is_same_v<P, Bytes>)
        return bytes;
      else
        return TessikProtoUtils::ParseProto<typename P::Target>(bytes);
    }
    template<class... P> static void runMethod(const Answer& row, FeatureManager& manager, uint64_t,
                                               const Bytes& bytes) {
      (manager.*reinterpret_cast<Method<P...>>(row.method_))(read<P>(bytes)...);
    }
    template<class... P> static void runCodeMethod(const Answer& row, FeatureManager& manager, uint64_t code,
                                                   const Bytes& bytes) {
      (manager.*reinterpret_cast<CodeMethod<P...>>(row.method_))(code, read<P>(bytes)...);
    }
    template<class... P> static void runFunction(const Answer& row, FeatureManager&, uint64_t, const Bytes& bytes) {
      reinterpret_cast<Function<P...>>(row.function_)(read<P>(bytes)...);
    }
    Method<> method_ = nullptr;
    Function<> function_ = nullptr;
    void (*run_)(const Answer&, FeatureManager&, uint64_t, const Bytes&);
  };
  using Answers = std::initializer_list<Answer>;

  // An error shows its tip and ends the answer. Otherwise the action's row runs; an action without one is ignored.
  void answer(uint32_t actionId, uint32_t errorId, const Bytes& bytes, Answers rows);
  // Only the rows, for a manager that treats errors in its own way. False: the action has none.
  bool dispatch(uint32_t actionId, const Bytes& bytes, Answers rows, uint64_t code = 0);
};

#define SENDER(method, name)                                          \
  void method(action_config action, const std::vector<Value>& args) { \
    SCRIPTED(method, action, args);                                   \
    Requests(name).send(action, args);                                \
  }

// The server answers by a method of the player; this line makes it, and says which manager reads it.
#define ANSWER(name, Manager, method)                                                                             \
  [[gnu::used]] static void name(const Object* player, uint32_t actionId, uint32_t errorId, const Bytes& bytes) { \
    SCRIPTED_FOR(::OfPlayer, name, player, actionId, errorId, bytes);                                             \
    Manager::Instance()->method(actionId, errorId, bytes);                                                        \
  }
struct OfPlayer {
  static const Type& classType();  // of PlayerAvatar, whose header no manager needs for it
};
