/*
 * Checks what the loading screen shows besides its bar: tips, background and a lit model. The
 * fixture builds the bar from the first stage's skin and prepares the object pool before it
 * fetches the shared LoadingContentManager. ResetLoadingContent marks a new load,
 * ShowLoadingContent fills the screen once for it, and CloseLoadingContent ends it along with its
 * timer.
 */
#include "ui/LoadingContentManager.h"

#include "assets/ObjectPool.h"
#include "boot/DefaultProgressBar.h"
#include "core/time/TimerHeap.h"
#include "engine/system/files.h"
#include "engine/world/Renderer.h"
#include "loading/ProgressBar.h"
#include "net/entities/Entity.h"
#include "script/lua/Lua.h"
#include "TestEngine.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

namespace {

struct LoadingContent : testing::Test {
  TestEngine engine;
  Ref<DefaultProgressBar> first = make<DefaultProgressBar>();
  LoadingContentManager* content = nullptr;
  LoadingContent() {
    // Uses the skin of the first bar, which is why that member is declared and kept here:
    // tipIsShown() looks into the same skin.
    ProgressBar::Instance = make<ProgressBar>(first->skin.get(), 0.f, 600.f);
    ObjectPool::Instance()->Initialize("", eng::writableDir() + "/RuntimeResource/", make<BundleMap>(), 60, true);
    content = LoadingContentManager::Instance();
  }
  bool tipIsShown() { return first->skin->find("Canvas/Pivot/labTip")->activeSelf(); }
};

}  // namespace

TEST_F(LoadingContent, IsShownOncePerLoad) {
  content->ResetLoadingContent();
  content->ShowLoadingContent();
  EXPECT_TRUE(tipIsShown()) << "the plain background is in use";
  // Due at once, so it would fire at the Tick below if closing didn't remove it.
  content->_floatTipTimerId = TimerHeap::AddTimer(0, 0, [] { FAIL() << "the timer of the tips goes on"; });
  content->CloseLoadingContent();
  engine.step(1);
  TimerHeap::Tick();
  content->ShowLoadingContent();
  EXPECT_FALSE(tipIsShown());
  ProgressBar::Instance->SetFloatTipVisibility(true);
  // Without a reset in between, showing again changes nothing: above the tip stayed hidden, and
  // here it stays visible.
  content->ShowLoadingContent();
  EXPECT_TRUE(tipIsShown()) << "the same load a second time";
}

TEST_F(LoadingContent, SuitsTheLevelOfThePlayer) {
  const TestTables tables;
  auto rows = make<List<Ref<GameData::loading_content>>>();
  // The Lua rows count from 1, while the list and the results of AdjustIndex count from 0.
  script::lua().run("rows = { { level = {1, 10} }, { level = {11, 20} }, { level = {21, 30} } }", "rows");
  for (int32_t i : {1, 2, 3}) {
    rows->items.push_back(make<GameData::loading_content>());
    rows->items.back()->lt =
        script::lua().globals().get<Ref<script::ScriptTable>>("rows")->get<Ref<script::ScriptTable>>(i);
  }
  EXPECT_EQ(content->AdjustIndex(2, rows), 2) << "without a player any will do";
  auto player = makeTestPlayer();
  // Level, wanted index, expected index. Level 15 belongs to the row 11 to 20, index 1, even when
  // 2 was wanted. Level 21 just leaves that row, since both limits are included, and 40 fits none,
  // hence -1.
  const int32_t cases[][3] = {{15, -1, 1}, {15, 2, 1}, {40, -1, -1}, {40, 2, -1}, {21, 1, 2}};
  for (auto& [level, index, found] : cases) {
    player->level_ = uint16_t(level);
    EXPECT_EQ(content->AdjustIndex(index, rows), found) << level << " " << index;
  }
  EXPECT_EQ(content->AdjustIndex(0, make<List<Ref<GameData::loading_content>>>()), -1);
}

TEST_F(LoadingContent, HasItsBackgroundOnceInARun) {
  eng::replaceFile(eng::packagedDir() + "/builtin/Dialog/Image/Progress_bg.png", eng::Texture::create(3, 3)->png());
  auto image = first->skin->find("Canvas/Image_bg")->get<eng::Image>();
  LoadingContentManager::LoadDefaultBg();
  ASSERT_TRUE(image->sprite());
  EXPECT_EQ(image->sprite()->texture->width(), 3);
  // Taking the picture away shows whether the second call loads it again.
  image->sprite(nullptr);
  LoadingContentManager::LoadDefaultBg();
  EXPECT_FALSE(image->sprite());
}

TEST_F(LoadingContent, LightsItsModelFromTheOtherSide) {
  const auto material = make<eng::Material>();
  material->set("_LightDirX", 0.5f);
  material->set("_LightDirY", 1);
  eng::Node *model = eng::create("model"), *hidden = eng::create("hidden", model), *bare = eng::create("bare", model);
  hidden->active(false);
  for (eng::Node* node : {model, hidden}) node->add<eng::Renderer>()->shared(material);
  // Has no material, which the change of light must get past without failing.
  bare->add<eng::Renderer>();
  LoadingContentManager::ChangeLightDirection(model);
  content->RefreshSortingOrder(model);
  const auto& own = *model->get<eng::Renderer>()->own();
  // Only X is turned round, 0.5 to -0.5. A property that the material lacks, here Z, isn't added.
  EXPECT_TRUE(own.number("_LightDirX") == -0.5f && own.number("_LightDirY") == 1 && !own.has("_LightDirZ"));
  EXPECT_EQ(material->number("_LightDirX"), 0.5f) << "other models keep their light";
  EXPECT_EQ(bare->get<eng::Renderer>()->sortOrder, 2);
  // The order reaches children of the model too, but passes over inactive ones.
  EXPECT_EQ(hidden->get<eng::Renderer>()->sortOrder, 0);
}
