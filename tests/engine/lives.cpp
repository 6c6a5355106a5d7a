/*
 * Runs frames of the engine by hand and compares what its components were told, and in what order,
 * with a fixed text. Witness writes its label and the name of the hook into the shared trace;
 * traced() returns that text and empties it, so a test first drops what creation or an earlier
 * engine has left there. Witness nodes are built inactive, labelled and then activated, since
 * waking already reads the label. Worker keeps a log of its own for routines and repeated calls.
 * Further tests cover places in space, lookups, ends in the middle of hooks, and cost.
 */
#include "engine/ChildOf.h"
#include "engine/Op.h"
#include "kernel/numbers.h"
#include "TestEngine.h"

namespace {
std::string trace;

class Witness : public eng::Component {
  CLASS(Witness, eng::Component);
  FIELD(0, std::string, label);
  FIELD(0, Handle<eng::Node>, friendly);
  // The label is read at the moment of the call. Adding a component runs made() before witness()
  // can set the label, hence the bare ".made " in expected texts, while a spawned copy has its
  // label by then.
  void note(const char* what) { trace += label + "." + what + " "; }
  void made() override { note("made"); }
  void wake() override {
    note("wake");
    if (label == "weak") throw Error("too early");
  }
  void enable() override { note("enable"); }
  void disable() override { note("disable"); }
  void start() override { note("start"); }
  void fixed() override {}
  void update() override {
    note("update");
    if (onUpdate) onUpdate(*this);
  }
  void late() override { note("late"); }
  void destroy() override {
    note("destroy");
    if (onDestroy) onDestroy();
  }
  std::function<void(Witness&)> onUpdate;
  std::function<void()> onDestroy;
};

// It has told one of its parts about itself, which goes on calling.
class Careless : public eng::Component {
  CLASS(Careless, eng::Component);
  ~Careless() override { trace += "freed "; }
  void wake() override {
    // The callback holds a bare this, so it is valid just as long as this object exists. It is set
    // before the throw below, so a Careless that failed to wake is called by its part as well.
    part_->onUpdate = [this](Witness&) { trace += "called" + toText(++calls_) + " "; };
    if (node().name == "weak") throw Error("too early");
  }

 private:
  eng::ChildOf<Witness> part_{this, "part"};
  int32_t calls_ = 0;
};

// The node is inactive before the component is added, so wake() waits until a test activates the
// node. By then the label, which decides whether wake() throws, has been set.
Witness* witness(const char* label, eng::Node* parent = nullptr) {
  auto node = eng::create(label, parent);
  node->active(false);
  auto w = node->add<Witness>();
  w->label = label;
  return w;
}
std::string traced() { return std::exchange(trace, ""); }
}  // namespace
DESCRIBE(Witness, Careless)

TEST(Lives, FollowTheOrderOfTheFrame) {
  TestEngine e;
  auto parent = witness("p");
  auto child = witness("c", &parent->node());
  child->node().active(true);
  traced();
  parent->node().active(true);
  EXPECT_EQ(traced(), "c.wake p.wake c.enable p.enable ");
  e.step();
  EXPECT_EQ(traced(), "c.start p.start c.update p.update c.late p.late ");
  // This switches off the component, not its node, so the child below goes on with update and
  // late.
  parent->enabled(false);
  e.step();
  EXPECT_EQ(traced(), "p.disable c.update c.late ");
  parent->node().active(false);
  parent->enabled(true);
  parent->node().active(true);
  EXPECT_EQ(traced(), "c.disable c.enable p.enable ");
  // The end waits for the end of the frame: the node is still found, and both components get
  // update and late first. Then disable goes from child to parent, but destroy from parent to
  // child.
  eng::destroy(&parent->node());
  EXPECT_TRUE(eng::find("p"));
  e.step();
  EXPECT_EQ(traced(), "c.update p.update c.late p.late c.disable p.disable p.destroy c.destroy ");
  EXPECT_FALSE(eng::find("p"));
}

TEST(Lives, BearChangesInsideHooks) {
  TestEngine e;
  auto a = witness("a"), b = witness("b");
  a->node().active(true);
  b->node().active(true);
  e.step();
  traced();
  Handle<eng::Node> goes = &b->node();
  // Within one update b ends, a new node wakes and the hook fails. b must be skipped in that same
  // frame, n must wait for its start until the next one, and the error must not cost a its late or
  // its later updates.
  a->onUpdate = [&](Witness&) {
    eng::destroyNow(goes.get());
    EXPECT_FALSE(goes);
    auto added = witness("n");
    added->node().active(true);
    a->onUpdate = nullptr;
    throw Error("on purpose");
  };
  e.step();
  EXPECT_EQ(traced(), "a.update b.disable b.destroy .made n.wake n.enable a.late ") << "an added one starts next frame";
  EXPECT_TRUE(eng::consoleHas("Witness.update of a: Error: on purpose"));
  e.step();
  EXPECT_EQ(traced(), "n.start a.update n.update a.late n.late ");
}

TEST(Lives, EndAtOnceWhenTheyCantBegin) {
  TestEngine e;
  traced();  // what ended together with the last test's engine
  // The Ref keeps the failed component usable down to the last line, while the Handle to the same
  // object reads as empty once it has ended.
  const Ref<Witness> weak = witness("weak");
  eng::Node& node = weak->node();
  const Handle<Witness> watched = weak;
  node.active(true);
  EXPECT_EQ(traced(), ".made weak.wake ") << "nothing whole is there to enable or destroy";
  EXPECT_FALSE(watched);
  EXPECT_FALSE(node.get<Witness>());
  eng::destroy(&node);
  e.step();
  e.step();
  EXPECT_EQ(weak->node().name, "weak") << "an answer that comes late may still ask for the node";
}

TEST(Lives, ThatAreOverStayForTheirPartsWhichStillCallThem) {
  TestEngine e;
  for (const char* name : {"weak", "destroyed by a script"}) {
    eng::Node* node = eng::create(name);
    witness("part", node)->node().active(true);
    eng::destroy(node->add<Careless>());
    // The part's first call happens in this step and is dropped from the trace, so the next one
    // reads "called2".
    e.step();
    traced();
    e.step();
    EXPECT_EQ(traced(), "part.update called2 part.late ") << name;
    eng::destroy(node);
    e.step();
    EXPECT_TRUE(traced().ends_with("part.destroy freed ")) << name;
  }
}

TEST(Lives, CopyTreesWithInnerReferences) {
  TestEngine e;
  auto source = witness("s");
  auto inner = eng::create("inner", &source->node());
  auto outer = eng::create("outer");
  // inner lies inside the copied tree, so the copy must point to its own inner. outer lies
  // outside, so source and copy share it.
  source->friendly = inner;
  auto second = source->node().add<Witness>();
  second->label = "2";
  second->friendly = outer;
  traced();
  eng::Node* copy = eng::spawn(&source->node());
  EXPECT_EQ(traced(), "s.made 2.made ") << "the copy keeps the source's inactive flag";
  EXPECT_EQ(copy->name, "s(Clone)");
  auto copies = copy->all<Witness>();
  EXPECT_EQ(copies[0]->friendly, copy->child(0));
  EXPECT_EQ(copies[1]->friendly, outer);
}

TEST(Lives, TellWhenANodeIsGone) {
  TestEngine e;
  auto node = eng::create("never active");
  node->active(false);
  std::string told;
  node->onGone.add([&](eng::Node* n) { told = n->name; });
  eng::destroy(node);
  EXPECT_EQ(told, "");
  e.step();
  EXPECT_EQ(told, "never active");
}

namespace {
class Worker : public eng::Component {
  CLASS(Worker, eng::Component);
  std::string log;
  Ref<eng::Op<int>> answer = make<eng::Op<int>>();
  // The destructor writes "end " when the routine's frame goes, whether work() ran through or was
  // cut off at a co_await. That is how the log shows a cancelled routine.
  struct Local {
    std::string& log;
    ~Local() { log += "end "; }
  };
  eng::Routine work() {
    Local local{log};
    log += "begin ";
    co_await eng::nextFrame();
    log += "next ";
    co_await eng::seconds(0.1);
    log += "later ";
    auto op = co_await answer;
    log += std::to_string(op->result()) + " ";
  }
  eng::Routine failing() {
    co_await eng::nextFrame();
    throw Error("routine failed");
  }
  void tick() { log += "tick "; }
};
}  // namespace
DESCRIBE(Worker)

TEST(Routines, WaitAndGoOn) {
  TestEngine e;
  auto worker = eng::create("w")->add<Worker>();
  auto routine = worker->run(worker->work());
  worker->run(worker->failing());
  EXPECT_EQ(worker->log, "begin ");
  // This frame resumes from nextFrame() and begins the wait of 0.1 s, which the next two frames of
  // 0.05 s fill.
  e.step(0.05);
  EXPECT_EQ(worker->log, "begin next ");
  EXPECT_TRUE(eng::consoleHas("routine failed"));
  e.step(0.05);
  e.step(0.05);
  EXPECT_EQ(worker->log, "begin next later ");
  worker->answer->finish(7);
  EXPECT_TRUE(routine.running());
  e.step();
  EXPECT_EQ(worker->log, "begin next later 7 end ");
  EXPECT_FALSE(routine.running());
}

TEST(Routines, EndWithTheirNode) {
  TestEngine e;
  auto worker = eng::create("w")->add<Worker>();
  worker->run(worker->work());
  worker->node().active(false);
  EXPECT_EQ(worker->log, "begin end ");
  EXPECT_FALSE(worker->run(worker->work()).running());
  EXPECT_TRUE(eng::consoleHas("inactive node"));
}

TEST(RepeatedCalls, FollowRealTimeAlsoWhileInactive) {
  TestEngine e;
  auto worker = eng::create("w")->add<Worker>();
  // The repeated call comes at 0.1 s and then at intervals of 0.5 s; with the single call at 0.3
  // s, four frames of 0.1 s give two ticks. The frame of 10 s would owe twenty more, from 0.6 to
  // 10.1, but makes up for three.
  worker->repeat(&Worker::tick, 0.1, 0.5);
  worker->delay(&Worker::tick, 0.3);
  worker->node().active(false);
  e.step(0.1, 4);
  EXPECT_EQ(worker->log, "tick tick ");
  worker->log.clear();
  e.step(10);
  EXPECT_EQ(worker->log, "tick tick tick ") << "a stall is caught up by a second at most";
  worker->log.clear();
  worker->cancel(&Worker::tick);
  e.step(1, 3);
  EXPECT_EQ(worker->log, "");
}

TEST(Nodes, KeepTheirPlaceInTheWorld) {
  TestEngine e;
  auto parent = eng::create("parent"), child = eng::create("child");
  parent->pos({10, 0, 0});
  parent->euler({0, 90, 0});
  parent->localScale({2, 2, 2});
  child->pos({1, 2, 3});
  child->parent(parent);
  EXPECT_EQ(child->pos(), Vec3(1, 2, 3));
  // (0, 0, 1) is doubled by the parent's scale to (0, 0, 2), turned by 90 degrees to (2, 0, 0) and
  // moved by 10 to (12, 0, 0).
  child->localPos({0, 0, 1});
  EXPECT_EQ(child->pos(), Vec3(12, 0, 0)) << "the parent looks along +x";
  EXPECT_EQ(parent->toLocal(child->pos()), Vec3(0, 0, 1));
  child->lookAt(child->pos());
  child->forward(Vec3());
  EXPECT_EQ(child->forward(), Vec3::forward);
}

TEST(Nodes, KeepTheirShapeWhileTheyTurnForHours) {
  TestEngine e;
  eng::Node* wheel = eng::create("wheel");
  // About 1.5 degrees a frame, over 300000 frames of 0.0333 s, is close to 2.8 hours. Rounding
  // errors pile up on the way, and a rotation that had drifted would change the length of the unit
  // vector.
  for (int frame = 0; frame < 300000; frame++) wheel->turn({0, 0, 45 * 0.0333f});
  EXPECT_NEAR((wheel->localRot() * Vec3::right).length(), 1, 1e-4f);
}

TEST(Nodes, AreFoundByNameAndPath) {
  TestEngine e;
  auto a = eng::create("a"), b = eng::create("b", a), twin = eng::create("b", a), deep = eng::create("c", twin);
  EXPECT_EQ(a->find("b/c"), deep) << "the second b has it";
  EXPECT_EQ(a->find("c"), nullptr);
  EXPECT_EQ(a->find(""), a);
  EXPECT_EQ(eng::find("b"), b);
  EXPECT_EQ(eng::find("a/b/c"), deep);
  a->active(false);
  EXPECT_EQ(eng::find("c"), nullptr);
  EXPECT_EQ(a->find("b"), b);
  deep->parent(a);
  deep->first();
  EXPECT_EQ(a->child(0), deep);
  // The children are deep, b, twin before this and b, deep, twin after it, so the index is 1, not
  // 2.
  deep->after(b);
  EXPECT_EQ(deep->index(), 1);
  EXPECT_THROW(a->parent(deep), Error);
}

namespace {
Witness* activeWitness(const char* label, eng::Node* parent = nullptr) {
  Witness* made = witness(label, parent);
  made->node().active(true);
  return made;
}

// frames is a reference, so the vector must outlive the routine; the tests declare it before the
// engine, which is then destroyed first. firstStep is taken by value and stays alive in the
// routine's own frame.
eng::Routine countFrames(std::vector<int64_t>& frames, std::function<void()> firstStep = nullptr) {
  if (firstStep) firstStep();
  for (;;) {
    frames.push_back(eng::frame());
    co_await eng::nextFrame();
  }
}
}  // namespace

TEST(Lives, EndWithWhatTheirLastHooksAdd) {
  TestEngine e;
  Witness* parent = activeWitness("p");
  eng::Node& node = parent->node();
  const Handle<Witness> guest = activeWitness("guest");
  std::vector<Handle<Witness>> added;
  auto add = [&] {
    added.push_back(node.add<Witness>());
    added.push_back(activeWitness("late", &node));
  };
  parent->onDestroy = add;
  node.onGone.add([&](eng::Node*) { add(); });
  activeWitness("c", &node)->onDestroy = [&] { guest->node().parent(&node); };
  eng::destroyNow(&node);
  EXPECT_EQ(std::ranges::count(added, nullptr, &Handle<Witness>::get), 4);
  EXPECT_FALSE(guest);
  EXPECT_TRUE(contains(traced(), "guest.destroy"));
  e.step(0.1, 3);
  EXPECT_EQ(traced(), "");
}

TEST(Lives, GoOnInThePoolThatAnEndingParentMovesThemTo) {
  TestEngine e;
  eng::Node* pool = eng::create("pool");
  Witness* list = activeWitness("list");
  const Handle<Witness> item = activeWitness("item", &list->node()), effect = activeWitness("effect", &list->node());
  const Handle<Witness> tooLate = activeWitness("tooLate", &list->node());
  // Leaving in time saves a child: item moves out in the parent's destroy hook, effect as late as
  // onGone. tooLate tries it in its own destroy hook, when its end is already under way, and is
  // lost.
  list->onDestroy = [&] { item->node().parent(pool); };
  list->node().onGone.add([&](eng::Node*) { effect->node().parent(pool); });
  tooLate->onDestroy = [&] { tooLate->node().parent(pool); };
  e.step();
  eng::destroyNow(&list->node());
  EXPECT_FALSE(tooLate);
  EXPECT_EQ(pool->childCount(), 2);
  EXPECT_FALSE(contains(traced(), "item.destroy"));
  e.step();
  EXPECT_EQ(traced(), "item.update effect.update item.late effect.late ");
}

TEST(Lives, RoutinesWaitAWholeFrameAndEndWithTheirHostFromTheirFirstStep) {
  std::vector<int64_t> frames, ofEnded;
  TestEngine e;
  activeWitness("w")->onUpdate = [&](Witness& self) {
    if (frames.empty()) self.run(countFrames(frames));
  };
  Witness* doomed = activeWitness("doomed");
  // The first step ends the routine's own host. The code up to the next co_await still runs and
  // adds one entry, but the routine isn't resumed after that.
  doomed->run(countFrames(ofEnded, [&] { eng::destroyNow(&doomed->node()); }));
  e.step(0.1, 3);
  ASSERT_EQ(frames.size(), 3u);
  EXPECT_EQ(frames[1], frames[0] + 1);
  EXPECT_EQ(ofEnded.size(), 1u);
}

TEST(Lives, AreFoundUnderTheNameTheyHaveNow) {
  TestEngine e;
  eng::Node *older = eng::create("a"), *younger = eng::create("b", older);
  EXPECT_EQ(eng::find("b"), younger);
  older->name = "b";
  younger->tag = "Player";
  EXPECT_EQ(eng::find("b"), older);
  EXPECT_EQ(eng::find("b/b"), younger);
  EXPECT_EQ(eng::find("a"), nullptr);
  EXPECT_EQ(eng::findTag("Player"), younger);
  // i ends at 5000, an even number, so the last round leaves the node inactive and its tag must
  // not be found.
  for (int i = 0; i < 5001; i++) younger->active(i % 2);
  EXPECT_EQ(eng::findTag("Player"), nullptr);
  for (int i = 0; i < 5000; i++) younger->name = "c";  // more than the index keeps
  younger->active(true);
  EXPECT_EQ(eng::find("c"), younger);
}

// Measured in processor time against the same work in a small world, with room for a busy machine.
TEST(Lives, CostNoMoreInALargeWorld) {
  std::vector<int64_t> frames;
  TestEngine e;
  Witness* one = activeWitness("one");
  auto cost = [&] {
    // This lookup comes before the clock starts, so extra work that the first search after
    // creating thousands of nodes may cause isn't counted.
    eng::find("one");
    const std::clock_t start = std::clock();
    for (int i = 0; i < 300; i++) {
      one->node().active(false);
      one->node().active(true);
      eng::find("nobody");
      eng::stage().callRepeats();
    }
    return std::clock() - start;
  };
  const auto small = cost();
  for (int i = 0; i < 3000; i++) {
    Witness* other = activeWitness("other");
    other->run(countFrames(frames));
    other->repeat(&Witness::fixed, 100, 100);
  }
  EXPECT_LT(cost(), small * 5);
  traced();
}
