/*
 * Tests the callbacks of the kernel and the lists that run them: when two are equal, what happens
 * once a target has ended, and how a list bears changes made by its own entries. Listener writes
 * down each call, so one string shows which methods ran, in what order and with which number.
 */
#include <gtest/gtest.h>

#include "kernel/Callback.h"
#include "kernel/Error.h"

namespace {
struct Listener : Object {
  std::string heard;
  void hear(int n) { heard += std::to_string(n); }
  void other(int) { heard += "o"; }
};
void freeFunction(int) {}
using Heard = Callback<void(int)>;
}  // namespace

TEST(Callbacks, AreEqualWhenTargetAndMethodAre) {
  auto a = make<Listener>(), b = make<Listener>();
  EXPECT_EQ(bind(a.get(), &Listener::hear), bind(a.get(), &Listener::hear));
  EXPECT_NE(bind(a.get(), &Listener::hear), bind(b.get(), &Listener::hear));
  EXPECT_NE(bind(a.get(), &Listener::hear), bind(a.get(), &Listener::other));
  EXPECT_EQ(Heard(freeFunction), Heard(freeFunction));
  int n = 0;
  Heard lambda = [&n](int x) { n += x; };
  EXPECT_EQ(lambda, Heard(lambda));
  // The same source text makes another lambda, so it is unequal, while the copy above is equal.
  EXPECT_NE(lambda, Heard([&n](int x) { n += x; }));
  // The text "4" is converted to the number the lambda takes, and a callback without a result
  // gives an empty Value.
  EXPECT_EQ(lambda.callWith(std::array<Value, 1>{Value("4")}), Value());
  EXPECT_EQ(n, 4);
}

TEST(Callbacks, SkipEndedTargets) {
  CallbackList<int> list;
  auto gone = make<Listener>(), kept = make<Listener>();
  list.add(bind(gone.get(), &Listener::hear));
  list.add(bind(kept.get(), &Listener::hear));
  Heard single = bind(gone.get(), &Listener::hear);
  // This drops the last owner, since a bound callback doesn't keep its target alive. A list passes
  // over such an entry, but a direct call throws.
  gone = nullptr;
  list.run(1);
  EXPECT_EQ(kept->heard, "1");
  EXPECT_TRUE(single.dead());
  EXPECT_THROW(single(1), NullReference);
}

TEST(CallbackLists, BearChangesWhileTheyRun) {
  CallbackList<int> list;
  auto removed = make<Listener>(), last = make<Listener>();
  list.add([&](int) {
    list.remove(bind(removed.get(), &Listener::hear));
    list.add(bind(last.get(), &Listener::other));
  });
  list.add(bind(removed.get(), &Listener::hear));
  list.add(bind(last.get(), &Listener::hear));
  // An equal entry is already in the list, so nothing is added.
  EXPECT_FALSE(list.addOnce(bind(last.get(), &Listener::hear)));
  list.run(1);
  EXPECT_EQ(removed->heard, "");
  EXPECT_EQ(last->heard, "1");
  list.run(2);
  // An entry added during a run waits for the next one: the first run gives 1, the second gives 2
  // and then the o added in the first.
  EXPECT_EQ(last->heard, "12o");
}

TEST(Callbacks, OutliveTheirOwnSlotAndLeaveAnUnownedTargetAlone) {
  std::string heard;
  Heard slot;
  // The lambda empties the slot that holds it and then reads its own capture, so the call must
  // keep it alive to the end. Forty characters are too long to be stored inside the usual string
  // object, so the text has memory of its own to lose.
  slot = [&, text = std::string(40, 'x')](int) {
    slot = nullptr;
    heard = text;
  };
  slot(0);
  slot.callIfAlive(0);
  EXPECT_EQ(heard.size(), 40u);

  // Nobody owns this listener, so binding it must not end it when the callback goes away.
  Listener onStack;
  bind(&onStack, &Listener::hear)(1);
  bind(&onStack, &Listener::hear).with(2)();
  EXPECT_EQ(onStack.heard, "12");
}

TEST(Callbacks, LeaveTheirListWhenTheyDieAndMayEmptyItWhileItRuns) {
  CallbackList<int> list;
  const auto owned = make<Object>();
  auto listener = make<Listener>();
  // Equal entries are not merged by add, so this one is called three times.
  for (int i = 0; i < 3; i++) list.add(bind(listener.get(), &Listener::hear));
  list.add([&, owned](int) {
    list.clear();
    list.add(bind(listener.get(), &Listener::other));
  });
  list.add(bind(listener.get(), &Listener::hear));
  list.run(1);
  list.run(2);
  // The clearing stops the run before the last hear, which leaves 111. The entry added after it
  // speaks in the second run.
  EXPECT_EQ(listener->heard, "111o");
  // The cleared list has let go of the lambda and with it the second reference to owned.
  EXPECT_EQ(owned->ownerCount(), 1u);
  listener = nullptr;
  EXPECT_TRUE(list.empty());
}
