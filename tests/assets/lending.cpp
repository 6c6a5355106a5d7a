#include "Content.h"
#include "engine/AnimationController.h"
#include "engine/Template.h"
#include "kernel/format.h"

namespace {

struct Lending : Content {
  std::string got;  // what the answers brought, "-" for none
  auto note(const std::string& what = "") {
    return [this, what](const Ref<eng::Asset>& object) { got += what + (object ? object->name : "-") + ";"; };
  }
};

TEST_F(Lending, CountsWhatABundleNeedsAndUnloadsAtTheSweep) {
  begin(R"({"a.prefab": ["b.txt", "c.txt"], "b.txt": ["d.txt"], "c.txt": ["d.txt"], "d.txt": [], "e.txt": ["d.txt"]})");
  put("a.prefab", "node 1\nA\n");
  for (const char* name : {"b", "c", "d", "e"}) put(name + std::string(".txt"), name);

  pool->GetObject("A.prefab", note());
  EXPECT_EQ(counts(), "a.prefab 1, b.txt 1, c.txt 1, d.txt 2") << "references are taken at once, one per route";
  pool->GetObject("e.txt", note());
  ASSERT_TRUE(eventually([&] { return got.size() >= 4; }));
  EXPECT_EQ(got, "A;e;");

  pool->Release("a.prefab");
  EXPECT_EQ(counts(), "d.txt 1, e.txt 1");
  EXPECT_EQ(join(ObjectPool::GetAssetToDeletePhysicalPathSet(), " "), "b.txt c.txt a.prefab");
  EXPECT_TRUE(pool->IsLoadedAsset("b.txt"));
  pool->GetObject("b.txt", note());
  pool->Release("a.prefab");  // not lent any more: nobody loses anything
  pool->ReleaseImmediate("a.prefab");
  EXPECT_EQ(counts(), "b.txt 1, d.txt 2, e.txt 1");
  EXPECT_FALSE(pool->IsLoadedAsset("a.prefab"));
  EXPECT_TRUE(pool->IsLoadedAsset("b.txt")) << "borrowed again before the sweep";

  pool->AddPreloadAsset({"e.txt"});
  pool->Release("e.txt");
  EXPECT_EQ(counts(), "b.txt 1, d.txt 1, e.txt 0");
  pool->OnBeforeEnterScene();
  EXPECT_TRUE(pool->IsLoadedAsset("e.txt"));
  EXPECT_EQ(join(errors(), "\n"), "");
}

}  // namespace
