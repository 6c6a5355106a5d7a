/*
 * Checks that a Loan takes objects from the pool and gives them back when replaced, cleared or
 * destroyed. Tests log answers in told, and counts() lists what is still lent. Requests need later
 * frames, so settle() must run before either is compared.
 */
#include "assets/Loan.h"
#include "Content.h"

namespace {

struct Loans : Content {
  std::string told;
  void SetUp() override {
    begin(R"({"a.prefab": [], "b.prefab": [], "a.txt": [], "b.txt": [], "missing.txt": []})");
    put("a.prefab", "node 1\nA\n");
    put("b.prefab", "node 1\nB\n");
    put("a.txt", "a");
    put("b.txt", "b");
  }
  auto note() {
    // Null is logged as "-", so a failed load adds "-;".
    return [this](auto* thing) { told += (thing ? thing->name : "-") + ";"; };
  }
  void settle() {
    eventually([&] { return !pool->IsBusy(); });
    for (int i = 0; i < 5; i++) engine.step();
  }
};

TEST_F(Loans, TheNewestRequestWinsAndTheOthersGoBack) {
  Loan<eng::Node> model;
  Loan<eng::TextAsset> text;
  for (const std::string name : {"a", "b"}) {
    model.load(name + ".prefab", note());
    text.load(name + ".txt", note());
  }
  settle();
  EXPECT_EQ(told, "B(Clone);b;");
  EXPECT_EQ(counts(), "b.prefab 1, b.txt 1");

  // One path listed twice must give two separate objects.
  model.loadAll({"a.prefab", "a.prefab"});
  text.load("missing.txt", note());
  EXPECT_EQ(model->name, "B(Clone)") << "it stays until the next one is there";
  settle();
  EXPECT_EQ(told, "B(Clone);b;-;");
  EXPECT_NE(model[0], model[1]);
  model = {};
  text.clear();
  settle();
  EXPECT_EQ(counts(), "");
}

TEST_F(Loans, NothingStaysWhenTheOwnerEnds) {
  {
    std::vector<Loan<eng::Node>> models(1);
    models[0].load("a.prefab", note());
    models.emplace_back();  // moves the first one while it waits
    settle();
    models[1].load("b.prefab", note());
  }
  // The request for B still waits when its owner ends, so only A was ever told.
  settle();
  EXPECT_EQ(told, "A(Clone);");
  EXPECT_EQ(counts(), "");
}

TEST_F(Loans, AnotherLenderMayAnswerAtOnceAndGetsItsObjectBack) {
  // Preloading lets the later call answer before it returns, without settle().
  pool->PreloadAsset({"a.prefab"}, nullptr);
  settle();
  Loan<eng::Node> model;
  pool->instantiateAtOnceIfLoaded("a.prefab", model.expect(note(), [this](eng::Node*) { told += "back;"; }));
  EXPECT_EQ(told, "A(Clone);");
  model.clear();
  EXPECT_EQ(told, "A(Clone);back;");
}

// A script may stand behind any lender.
TEST_F(Loans, AFailureToGiveBackIsPrinted) {
  {
    Loan<eng::Node> model;
    // This throws while the loan is being destroyed, where an escaping exception would end the
    // program.
    model.expect(nullptr, [](eng::Node*) { throw Error("a slip"); })(eng::create("lent"));
  }
  EXPECT_TRUE(eng::consoleHas("giving back a loan: Error: a slip"));
}

}  // namespace
