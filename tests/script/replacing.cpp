/*
 * Checks how Lua functions take the place of C++ methods. Calling replace with a name and a
 * function puts the function in and returns the former body for the script to call; calling it
 * with the name alone ends the replacement. Each test runs a chunk of Lua and then calls the C++
 * objects as any other code would, with Stall and the derived BigStall showing whose method has
 * changed. Replacements end with the engine, so those of one test do not reach the next.
 */
#include "core/log/LoggerHelper.h"
#include "script/lua/Lua.h"
#include "script/Stall.h"
#include "TestEngine.h"

using Bazaar::BigStall;
using Bazaar::Stall;
using script::lua;

class Replacing : public testing::Test {
 protected:
  // Lua takes a chunk name that begins with @ for a file name, so errors read "test.lua:1: ..." as
  // the tests below expect.
  void run(const std::string& source) { lua().run(source, "@test.lua"); }
  // Stands before the stalls because members are made in this order and destroyed in reverse: the
  // engine is there for as long as they are.
  TestEngine e;
  Ref<Stall> stall = make<Stall>(2, "Ann");
  Ref<Stall> big = make<BigStall>();
};

TEST_F(Replacing, MethodsGetObjectAndArguments) {
  run("replace('Bazaar.Stall.Price', function(self, count, coin) return self.level * 100 + count + #coin end)");
  // 2 * 100 + 3 + 4: level 2, three pieces and the four letters of "gold".
  EXPECT_EQ(stall->Price(3, "gold"), 207);
  EXPECT_EQ(big->Price(3, "gold"), 1107) << "the derived method calls the replaced one of its base";
  run("replace('Bazaar.Stall.Price')");
  EXPECT_EQ(stall->Price(3, "gold"), 12);
}

TEST_F(Replacing, OwnBodyAndBaseMethodAreReached) {
  // A Lua local cannot be seen inside its own initialiser. The body therefore reads the global
  // own_of, which is set once replace has returned and before anything calls Price.
  run(R"(local own = replace('Bazaar.BigStall.Price', function(self, count, coin)
           return own_of(self, count, coin) * 10 + client.Bazaar.Stall.Price(self, count, coin)
         end)
         own_of = own)");
  // The former body gives 1012, of which 12 come from the base method that it calls; ten times
  // that is 10120. Naming Stall.Price for a BigStall runs the base's method and adds 12, instead
  // of coming back to this function for ever.
  EXPECT_EQ(big->Price(3, "gold"), 10120 + 12);
  run("base = replace('Bazaar.Stall.Price', function(self, count, coin) return base(self, count, coin) + 1 end)");
  EXPECT_EQ(stall->Price(3, "gold"), 13);
  // The new base method counts on both ways: (1000 + 13) * 10 + 13.
  EXPECT_EQ(big->Price(3, "gold"), 10130 + 13);
}

TEST_F(Replacing, EveryFormHasItsPlace) {
  // "#2" picks one of several overloads, here the one for a string, while ".get" and ".set" are
  // the two halves of an accessor. "made" runs when an object is created. The static Greet gets no
  // self, and Find returns its two reference arguments after its own answer.
  run(R"(replace('Bazaar.Stall.Show#2', function(self, name) return 'second ' .. name end)
         replace('Bazaar.Stall.Rank.get', function(self) return 77 end)
         replace('Bazaar.Stall.Rank.set', function(self, value) self.level = value end)
         replace('Bazaar.Stall.Greet', function(name) return 'bye ' .. name end)
         replace('Bazaar.Stall.Unwritten', function(self, a) return a + 1 end)
         replace('Bazaar.Stall.made', function(self) self.serial = 99 end)
         replace('Bazaar.Stall.Find', function(self, id, name, place) return true, 'script', place + 1 end)
         replace('Bazaar.Stall.Each', function(self, visit) visit(1) visit(2) end)
         replace('Bazaar.Stall.Sum', function(self, numbers) return #numbers end)
         replace('Bazaar.Stall.Myself', function(self) return nil end))");
  EXPECT_EQ(stall->Show(1), "id 1");
  EXPECT_EQ(stall->Show("x"), "second x");
  EXPECT_EQ(stall->Show(1, true), "id 1 forced");
  EXPECT_EQ(stall->Rank(), 77);
  stall->Rank(5);
  EXPECT_EQ(stall->level, 5);
  EXPECT_EQ(Stall::Greet("Bo"), "bye Bo");
  EXPECT_EQ(stall->Unwritten(4), 5);
  EXPECT_EQ(make<BigStall>()->serial, 99u);
  std::string name;
  int32_t place = 8, sum = 0;
  EXPECT_TRUE(stall->Find(1, name, place));
  // place goes in as 8 and comes back as 8 + 1, so a reference argument travels both ways.
  EXPECT_EQ(name + std::to_string(place), "script9");
  stall->Each([&](int32_t price) { return sum += price, true; });
  EXPECT_EQ(sum, 3);
  EXPECT_EQ(stall->Sum(make<List<int32_t>>(std::vector<int32_t>{4, 5})), 2);
  EXPECT_FALSE(stall->Myself());
}

TEST_F(Replacing, InheritedMethodsChangeForTheNamedClassOnly) {
  const std::string own = stall->Show(1);
  run("own = replace('Bazaar.BigStall.Show#1', function(self, id) return 'big ' .. own(self, id) end)");
  EXPECT_EQ(stall->Show(1), own);
  EXPECT_EQ(big->Show(1), "big " + own);
  run("replace('Bazaar.Stall.Show#1', function(self, id) return 'any' end)");
  // The function for BigStall still gets the body that it was given when it was put in, not the
  // newer one of Stall; otherwise this would read "anybig any".
  EXPECT_EQ(stall->Show(1) + big->Show(1), "anybig " + own);
  run("replace('Bazaar.BigStall.Show#1')");
  // Without a replacement of its own BigStall inherits again, and so gets what Stall has at this
  // moment.
  EXPECT_EQ(big->Show(1), "any");
  run("replace('Bazaar.Stall.Show#1')");
  EXPECT_EQ(big->Show(1), own);
}

TEST_F(Replacing, ErrorsOfTheBodyKeepTheirClass) {
  run("own = replace('Bazaar.Stall.Fail', function(self)\n own(self) end)");
  try {
    stall->Fail();
    FAIL();
  } catch (const MissingKey& error) {
    EXPECT_EQ(error.message(), "test.lua:2: nothing here");
    EXPECT_NE(error.stack().find("  at test.lua:2"), std::string::npos) << error.stack();
  }
}

// A script would keep them.
TEST_F(Replacing, ObjectsWithoutOwnerStayAmongThemselves) {
  run("replace('Bazaar.Stall.Offer', function(self) kept = self return 'mine' end)");
  // This one lives on the stack and no Ref holds it. As the function stores self in a global, it
  // is passed over here and the C++ body answers.
  const Stall passing;
  EXPECT_EQ(passing.Offer(1), "1 gold!");
  EXPECT_EQ(stall->Offer(1), "mine");
  run("replace('GameLoader.Utils.LogWriter.UploadTodayLog', function(self) folder = self.LogPath end)");
  LoggerHelper::UploadLogFile();
  // With folder emptied and the garbage collected, the path can only come from a second run of the
  // function, whose self has to be usable again.
  run("folder = nil collectgarbage()");
  lua().tidy();
  LoggerHelper::UploadLogFile();
  EXPECT_TRUE(lua().globals().get<std::string>("folder").ends_with("/log"));
}

TEST_F(Replacing, MethodsWithoutHookRefuse) { EXPECT_THROW(run("replace('eng.Node.find', function() end)"), Error); }

TEST_F(Replacing, ErrorsReachTheCaller) {
  run("replace('Bazaar.Stall.Price', function() error('closed') end)\nreplace('Bazaar.Stall.Sum', function() return {} "
      "end)");
  try {
    stall->Price(1, "x");
    FAIL();
  } catch (const Error& error) {
    EXPECT_EQ(error.message(), "test.lua:1: closed");
  }
  EXPECT_EQ(stall->Sum(nullptr), 0) << "no whole number counts as 0";
  run("replace('Bazaar.Stall.Myself', function() return 5 end)");
  try {
    stall->Myself();
    FAIL();
  } catch (const CastError& error) {
    EXPECT_TRUE(error.message().starts_with("test.lua:1 gave a wrong answer")) << error.message();
  }
  run("replace('Bazaar.Stall.Price', function(self, ...) return self:Price(...) end)");
  EXPECT_THROW(stall->Price(1, "x"), Error) << "endless recursion ends as an error";
}

TEST_F(Replacing, AnswersMayBeMissingAndLastAsLongAsTheyAreUsed) {
  run(R"(replace('Bazaar.Stall.Neighbour', function() end)
         replace('Bazaar.Stall.Offers', function() return { 1, 2, 3 } end))");
  EXPECT_FALSE(stall->Neighbour());
  EXPECT_THROW(stall->Neighbour()->level++, NullReference);
  int32_t sum = 0;
  for (int32_t price : *stall->Offers()) sum += price;  // nobody else holds the list
  EXPECT_EQ(sum, 6);
  run("weighed = client.Bazaar.Stall.Weigh(client.Bazaar.Stall(), function() end)");
  EXPECT_EQ(lua().globals().get<std::string>("weighed"), "test.lua:1");
}

// No fixture here, since the stall has to outlive the engine to show that its method is the old
// one again.
TEST(ReplacedMethods, AreRestoredWithTheEngine) {
  auto stall = make<Stall>();
  {
    TestEngine e;
    lua().run("replace('Bazaar.Stall.Price', function() return 1 end)", "test");
    EXPECT_EQ(stall->Price(3, "gold"), 1);
  }
  EXPECT_EQ(stall->Price(3, "gold"), 12);
}
