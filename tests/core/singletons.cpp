/*
 * Checks two kinds of singleton: one made on first use by whichever thread comes first, and one
 * that is a component of the scene and exists once it is added. A last test reads login data from
 * JSON, where the type of a value must be kept.
 */
#include <thread>

#include "core/Singleton.h"
#include "core/SingletonMonoBehavior.h"
#include "kernel/formats/json.h"
#include "net/ExtJsonVo.h"
#include "TestEngine.h"

namespace {
std::atomic<int> instances = 0;
bool refuses = false;
class Manager : public Object, public Singleton<Manager> {
  CLASS(Manager, Object);
  Manager() {
    if (refuses) throw Error("not yet");
    instances++;
    // The pause keeps the constructor busy while the other threads arrive, so a missing lock would
    // show as a second instance.
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
  int value = 1;
};
DESCRIBE(Manager)
}  // namespace

class OnlyOne : public SingletonMonoBehavior<OnlyOne> {
  CLASS(OnlyOne, SingletonMonoBehavior<OnlyOne>);
};
DESCRIBE(OnlyOne)

TEST(Singletons, AreMadeOnceByAnyThread) {
  TestEngine engine;
  refuses = true;
  // A constructor that throws must leave the singleton empty, so that the calls below can try
  // again.
  EXPECT_THROW(Manager::Instance(), Error);
  refuses = false;
  instances = 0;
  std::vector<std::thread> threads;
  // The array has a fixed size because the threads write to its elements by reference.
  std::array<Manager*, 8> seen{};
  for (auto& one : seen) threads.emplace_back([&one] { one = Manager::Instance(); });
  for (auto& t : threads) t.join();
  EXPECT_EQ(instances, 1);
  for (Manager* one : seen) EXPECT_EQ(one, seen[0]);

  Manager::Depose();
  EXPECT_NE(Manager::Instance(), seen[0]);
  EXPECT_EQ(seen[0]->value, 1);  // whoever has it keeps it
}

TEST(Singletons, OfTheSceneAreTheFirstToWake) {
  TestEngine engine;
  // Asking does not make a component, unlike Manager::Instance().
  EXPECT_EQ(OnlyOne::Instance(), nullptr);
  auto first = eng::create("first")->add<OnlyOne>();
  auto second = eng::create("second")->add<OnlyOne>();
  EXPECT_TRUE(eng::consoleHas("there can't be two instances of the singleton component OnlyOne."));
  EXPECT_EQ(OnlyOne::Instance(), first);
  EXPECT_TRUE(first->Active());
  EXPECT_FALSE(second->Active());
  // The refused second one must not clear the place of the first when it goes.
  eng::destroyNow(&second->node());
  EXPECT_EQ(OnlyOne::Instance(), first);
  first->DestroyImmediate();
  EXPECT_EQ(OnlyOne::Instance(), nullptr);
  engine.step();
  auto third = eng::create("third")->add<OnlyOne>();
  EXPECT_EQ(OnlyOne::Instance(), third);
}

TEST(LoginExtension, KeepsItsTimeStampAsItCame) {
  // The number stays a number and "5" stays a string. Unknown members are skipped, and a missing
  // suid is empty.
  EXPECT_EQ(fromJson<Common::ExtJsonVo>(R"({"timestamp": 5, "suid": "x", "more": 1})")->timestamp, Value(int64_t(5)));
  auto extension = fromJson<Common::ExtJsonVo>(R"({"timestamp": "5"})");
  EXPECT_EQ(extension->timestamp, Value("5"));
  EXPECT_EQ(extension->suid, "");
}
