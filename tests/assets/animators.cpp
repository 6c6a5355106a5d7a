/*
 * Checks which controller an animator ends up with when requests overlap, fail or outlive their
 * model. SetUp lists two bundles and writes three controllers; the tests then ask the proxy, step
 * until the callbacks have run, and compare the names they saw and the references still held.
 */
#include "assets/AnimatorProxy.h"
#include "Content.h"
#include "engine/world/Animator.h"

namespace {

struct Animators : Content {
  eng::Node* model = eng::create("model");
  eng::Animator* animator = model->add<eng::Animator>();
  AnimatorProxy* proxy = model->add<AnimatorProxy>();
  std::string got;
  // The name is read when the callback runs, not when it is made, so it shows what the animator
  // has at that moment.
  auto note(const char* who) {
    return [this, who] { got += std::string(who) + (animator->controller ? animator->controller->name : "-") + ";"; };
  }
  void SetUp() override {
    begin(R"({"city.folder": [], "ui.folder": []})");
    for (const char* name : {"city.folder/ride", "city.folder/walk", "ui.folder/pose"})
      put(name + std::string(".controller"), "anim 1\nstate ready 1\n");
  }
};

TEST_F(Animators, GetTheNewestWish) {
  proxy->SetController("city.folder|ride", note("a "));
  proxy->SetController("ui.folder|pose", note("b "));
  proxy->SetController("city.folder|", note("c "));
  EXPECT_EQ(got, "");
  ASSERT_TRUE(eventually([&] { return !got.empty(); }));
  // All three callers are answered, but with the newest wish that names a controller; the replaced
  // city.folder holds no reference.
  EXPECT_EQ(got, "a pose;b pose;c pose;");
  EXPECT_EQ(counts(), "ui.folder 2");
  proxy->SetController("ui.folder|pose", note("same "));
  EXPECT_TRUE(got.ends_with("same pose;"));

  got.clear();
  proxy->SetController("city.folder|walk", note(""));
  ASSERT_TRUE(eventually([&] { return !got.empty(); }));
  proxy->SetController("city.folder|ride", note(""));
  // "walk;" has 5 characters and "walk;ride;" has 10, so passing these lengths means one more
  // answer has come.
  ASSERT_TRUE(eventually([&] { return got.size() > 5; }));
  EXPECT_EQ(got, "walk;ride;");
  proxy->SetController("city.folder|none", note(""));
  ASSERT_TRUE(eventually([&] { return got.size() > 10; }));
  EXPECT_EQ(got, "walk;ride;ride;") << "a missing one leaves it as it was";
}

// The reference taken for the load must come back although the proxy is gone, and its callback
// must not run.
TEST_F(Animators, MayDieMeanwhile) {
  proxy->SetController("city.folder|ride", note(""));
  eng::destroyNow(model);
  eventually([&] { return counts().empty(); });
  EXPECT_EQ(counts(), "");
  EXPECT_EQ(got, "");
}

}  // namespace
