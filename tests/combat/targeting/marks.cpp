/*
 * Draws ground marks, both timed warnings and skill previews, lets game time pass, and reads the
 * outcome from the scene's own nodes. Warnings are found as gradient components on scene roots,
 * previews as children of one shared node. The expected sizes depend on how many seconds have run
 * since the drawing, so the order of drawing and running matters.
 */
#include "actor/ACTActor.h"
#include "combat/buffs/Buffed.h"
#include "combat/targeting/EarlyWarning.h"
#include "combat/targeting/PreviewAttackRange.h"
#include "combat/targeting/SkillPreviewFXManager.h"
#include "engine/world/Renderer.h"
#include "render/objects/gradients.h"
#include "render/objects/SpotGradientViaParams.h"

struct GroundMarks : Buffed {
  static Ref<List<int32_t>> ints(Ids numbers) { return make<List<int32_t>>(std::move(numbers)); }
  // The whole one, then the one that grows.
  template<class T = ShapeGradient> static std::vector<T*> marks() {
    // Looks at roots alone, without descending. Marks come in root order, on which the indexes in
    // the tests rely.
    std::vector<T*> found;
    for (const auto& root : eng::stage().startScene().roots)
      if (T* mark = root->get<T>()) found.push_back(mark);
    return found;
  }
  // The result of the search is dereferenced at once, so something must have been played before
  // this is called.
  static eng::Node& preview(int index) { return *eng::find("PreviewFxGo")->child(index); }
  static Color tintOf(eng::Node& node) { return node.get<eng::MeshRenderer>()->own()->color("_TintColor"); }
  void givePlayerAModel() {
    // The wolf's actor is read after half a second has run, then lent to the player and moved to x
    // = 10.
    run(0.5);
    crowd.player->actor(wolf->actor());
    crowd.player->actor()->position({10, 0, 0});
  }
};

TEST_F(GroundMarks, AWarningGrowsToItsShapeAndGoes) {
  EarlyWarning::DrawEarlyWarningByRangeType({}, 2, ints({300}), ints({200, 100}), 2, true);
  EarlyWarning::DrawEarlyWarningByRangeType({}, 1, ints({500, 90}), ints({0, 0, 45}), 2, false);
  EarlyWarning::DrawEarlyWarningByRangeType({}, 3, ints({500, 200}), 2, true);
  EarlyWarning::DrawEarlyWarningByRangeType({}, 3, ints({500}), 2, true);
  EarlyWarning::DrawEarlyWarningByRangeType({}, 4, ints({500, 90}), 2, true);
  run(1.1);
  // Five calls leave three pairs: the rectangle with a single size and the type 4 draw nothing.
  // Sizes are hundredths of a metre, so radius 300 becomes scale 6, and the adjustment 200, 100
  // becomes z = 2, x = 1. After 1.1 of 2 seconds the growing ones are about half way.
  ASSERT_EQ(marks().size(), 6u);
  const auto circles = marks<CircleGradientViaScale>();
  EXPECT_EQ(circles[0]->node().pos(), Vec3(1, 0.5f, 2));
  EXPECT_EQ(circles[0]->node().localScale().x, 6);
  EXPECT_NEAR(circles[1]->node().localScale().x, 3, 0.6);
  const auto sectors = marks<SpotGradientViaParams>();
  EXPECT_NEAR(sectors[0]->node().euler().y, 45, 0.01);
  EXPECT_EQ(sectors[0]->angle, 90);
  EXPECT_NEAR(sectors[1]->angle, 45, 9);
  EXPECT_NEAR(marks<EdgeGradientViaScaleX>()[1]->node().localScale().x, 1, 0.2);

  // Durations that are no positive number must leave no mark, not one that stays for ever.
  for (const float seconds : {NAN, -1.f, 0.f})
    EarlyWarning::DrawEarlyWarningByRangeType({}, 2, ints({300}), seconds, true);
  run(1.5);
  EXPECT_EQ(marks().size(), 0u);
}

TEST_F(GroundMarks, ThePreviewOfARangeIsWholeBeforeItFades) {
  PreviewAttackRange::DrawEarlyWarningByRangeType({}, ints({300}), nullptr, 2, Color(0, 1, 0), 0.5f);
  run(1.85);
  ASSERT_EQ(marks().size(), 2u);
  // Steady growth over the whole 2 seconds would give 5.55 here, so an exact 6 proves that it ends
  // earlier.
  EXPECT_EQ(marks()[1]->node().localScale().x, 6);
  EXPECT_EQ(marks()[1]->node().get<eng::MeshRenderer>()->own()->color("_BaseColor").g, 1);
  run(0.5);
  EXPECT_EQ(marks().size(), 0u);
}

TEST_F(GroundMarks, ACircleThatCameBeforeThePlayersModelWorksAtTheNextPlay) {
  const auto previews = SkillPreviewFXManager::Instance();
  previews->PlayVisualFxCircle(6, true, 1, 0);
  givePlayerAModel();
  EXPECT_FALSE(preview(0).activeSelf());
  // The sign of the size is dropped: -6 still gives scale 6. The 1.5 seconds are bracketed by
  // looks at 1.4 and 1.6.
  previews->PlayVisualFxCircle(-6, true, 1, 1.5f);
  run(1.4);
  EXPECT_TRUE(preview(0).activeSelf());
  EXPECT_EQ(preview(0).pos(), crowd.player->actor()->position() + Vec3(0, 0.5f, 0));
  EXPECT_EQ(preview(0).localScale().x, 6);
  EXPECT_EQ(tintOf(preview(0)), SkillPreviewFX::COLOR_CAN_PLAY);
  run(0.2);
  EXPECT_FALSE(preview(0).activeSelf());
}

TEST_F(GroundMarks, ASpecialPreviewFollowsTheAimAndYieldsToAnotherSlot) {
  crowd.tables.row("spell", 1, "skill_pre_fx = '10032,2'");
  givePlayerAModel();
  const auto previews = SkillPreviewFXManager::Instance();
  previews->PlayVisualFxSpecials(1, 2, 10032, 4, 2, 1, true, {10, 0, 5}, 0);
  previews->PlayVisualFxSpecials(1, 2, 777, 4, 2, 1, true, {10, 0, 5}, 0);  // an effect without a record
  run(0.3);
  eng::Node& area = preview(0);
  EXPECT_EQ(area.pos(), Vec3(10, 0.5f, 5));
  EXPECT_EQ(area.localScale(), Vec3(2, 1, 4));

  previews->UpdateVisualFxs(1, 1, {15, 0, 0}, false, true);
  // The player stands at x = 10 and the aim is at x = 15, hence 90 degrees. Turn and tint are
  // brought up to date even while the area is hidden.
  EXPECT_NEAR(area.euler().y, 90, 0.1);
  EXPECT_EQ(tintOf(area), SkillPreviewFX::COLOR_CAN_NOT_PLAY);
  EXPECT_FALSE(area.activeSelf());
  previews->UpdateVisualFxs(1, 1, {15, 0, 0}, true, false);
  EXPECT_TRUE(area.activeSelf());
  previews->PlayVisualFxCircle(6, true, 2, 0);
  EXPECT_FALSE(area.activeSelf());
}
