/*
 * Lets 500 creatures fight without an end, times a whole frame of it, and then checks over about
 * 100,000 casts that the hits land and the heap stays level. Melee builds the skill, the action
 * and the fighters, and frames() has the next 17 creatures cast before each run of the crowd.
 */
#include <malloc.h>

#include "bench.h"
#include "tests/shared/TestFight.h"

namespace {

// 500 creatures in groups of 10, two camps of 5; each hits the other camp of its group once a second.
struct Melee {
  eng::Engine engine{bench::options()};
  TestFight fight;
  std::vector<Ref<EntityMonster>> casters;
  // Counts the casts since the start and also picks the next caster, so the creatures take turns.
  size_t next = 0;

  Melee() {
    fight.skill(
        1,
        "cd = '500,200', action_cut_time = 400, actions = '1', action_active_time = '100', events = '1001,1,0', "
        "search_tgt_type = 1, search_region_type = 2, search_region_arg = '400', target_filter_orders = '1'");
    fight.action(
        1,
        "target_type = 1, attack_region_type = 2, attack_region_arg = '400', target_max_count = 5, "
        "target_filter_orders = '1', dmg_rate_lvl_factors = '1', fire_delay_time = 100, effect_events = '1001,3,0'");
    for (int i = 0; i < 500; i++) {
      // Groups stand 12 apart, seven in a row. Creature 123 is in group 23 at place 2, so it
      // stands at x = 24, z = 36.6 in camp 1.
      const int group = i % 50, place = i / 50;
      casters.push_back(fight.fighter(
          {float(group % 7 * 12 + place % 2), 0, float(group / 7 * 12) + float(place) * 0.3f}, uint8_t(1 + place % 2)));
    }
    TestCrowd::run(20);  // their models come one in a frame
    // So much health that nobody dies during the run, and a known amount from which the losses are
    // counted.
    for (const auto& caster : casters) caster->cur_hp = caster->max_hp = kHealth;
  }
  void frames(int count) {
    for (; count > 0; count--) {
      // With 17 casts a frame, the 500 have had their turn after about 30 frames.
      for (int i = 0; i < 17; i++) casters[next++ % casters.size()]->skillManager->PlaySkill(1, 0);
      TestCrowd::run(0);
    }
  }
  double hitsPerCast() const {
    double lost = 0;
    for (const auto& caster : casters) lost += double(kHealth - caster->cur_hp);
    // A hit is taken to cost 100 health: 500,000 lost over 1,000 casts make 5 hits a cast.
    return lost / 100 / double(next);
  }
  static constexpr int64_t kHealth = 1'000'000'000;
};

int64_t heapOfMelee() { return int64_t(mallinfo2().uordblks + mallinfo2().hblkhd); }

}  // namespace

BENCH("skills: a whole frame of 500 that cast once a second at 5 targets") {
  Melee melee;
  melee.frames(90);
  within(2e-3, [&] { melee.frames(1); });
  const int64_t before = heapOfMelee();
  // The division gives 5,882 frames, which make 99,994 casts.
  melee.frames(100'000 / 17);
  std::printf("  %.2f hits a cast; the heap grew by %ld bytes over 100,000 casts\n", melee.hitsPerCast(),
              heapOfMelee() - before);
  if (melee.hitsPerCast() < 4.9 || heapOfMelee() - before > 100'000)
    throw Error("the casts miss their targets, or leak");
}
