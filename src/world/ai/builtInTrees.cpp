// The trees that the client brings along. Each row of kRecipes becomes the class Tessik.AI.BT.BT<id>, whose Instance is
// built at its first use. Centimetres, milliseconds and per cent; skills are named by their slots.
#include "core/public_config.h"
#include "engine/Engine.h"
#include "world/ai/AIContainer.h"
#include "world/ai/leaves.h"

namespace Tessik::AI::BT {
namespace {
using enum CmpType;
using Nodes = std::initializer_list<TreeNode>;

// Children are added in the order written, and that order is the meaning: it ranks the choices of
// a selector and lines up the steps of a sequence.
template<class Composite> TreeNode composite(Nodes children) {
  const auto node = make<Composite>();
  for (const TreeNode& child : children) node->AddChild(child);
  return node;
}
// Tries the children in turn and stops at the first that succeeds. It fails when none does.
TreeNode firstOf(Nodes children) { return composite<PrioritySelectorNode>(children); }
// Runs the children in turn and stops at the first that fails, so conditions are written before
// the actions they guard.
TreeNode allOf(Nodes children) { return composite<SequenceNode>(children); }
TreeNode unless(const TreeNode& child) {
  const auto node = make<Not>();
  node->Proxy(child);
  return node;
}
// Refers to another tree by its number, so that several trees can share one. The numbers used
// below are rows of kRecipes.
TreeNode tree(uint32_t id) { return make<ReferenceNode>(AIContainer::builtInTree(id)); }

// ---- Steps that recur

TreeNode chance(int32_t percent) { return CmpRate(lt, percent); }
TreeNode hasBuff(int32_t id) { return TestBuff(0, id); }
// The two checks come before the cast. If either fails, nothing has been done and the surrounding
// firstOf goes on to its next choice.
TreeNode skill(int32_t slot) {
  return allOf({InSkillCoolDown(slot), InSkillRange(slot), CastSpell(slot, 0), EnterCD(0)});
}
// The roll comes after the checks, so it is made only for a skill that has passed them. A failed
// roll passes the turn on to the next choice.
TreeNode skill(int32_t slot, int32_t percent) {
  return allOf({InSkillCoolDown(slot), InSkillRange(slot), chance(percent), CastSpell(slot, 0), EnterCD(0)});
}
// Doesn't ask about the range, so it belongs at the end of a list of skills, where those in reach
// have had their turn. walkIn, by contrast, moves only while slot 1 is out of range.
TreeNode approach() { return allOf({ChooseCastPointNew(1), MoveTo(1), EnterCD(0)}); }
TreeNode walkIn() { return allOf({unless(InSkillRange(1)), ChooseCastPointNew(1), MoveTo(1)}); }
TreeNode walkIn(int32_t percent) {
  return allOf({unless(InSkillRange(1)), chance(percent), ChooseCastPointNew(1), MoveTo(1)});
}
TreeNode findEnemy(const char* radius, const char* kind) { return AOINew(100, 1, 0, radius, 0, 0, 0, 0, kind); }
// Differs from findEnemy with kAnybody in the fifth argument alone.
TreeNode findEnemyPlayersFirst(const char* radius) { return AOINew(100, 1, 0, radius, 1, 0, 0, 0, "0"); }
constexpr const char *kAnybody = "0", *kMonsters = "3", *kPlayers = "21";

// ---- Monsters

TreeNode monsterSkills(Nodes otherwise) {
  // firstOf returns a plain TreeNode, and the cast gives back the type that has AddChild.
  const auto choice =
      cast<CompositeNode>(firstOf({allOf({InSkillCoolDown(7), chance(20), CastSpell(7, 0), EnterCD(0)}), skill(6, 15),
                                   skill(5, 20), skill(4, 30), skill(3, 40), skill(2, 50), skill(1, 80)}));
  for (const TreeNode& node : otherwise) choice->AddChild(node);
  return choice;
}

// Runs home when it is lured away, speaks, and makes room for its friends.
TreeNode guard() {
  // The walk home and the rest of five seconds follow only if the reason holds. If it doesn't, the
  // guard goes on to its other business.
  const auto goHomeIf = [](const TreeNode& reason) {
    return allOf({reason, MonsterBackBornPoint(1, 100), EnterRest(5000)});
  };
  // The last entry takes any roll up to 100, so speak succeeds even when nothing is said. Without
  // it a silent guard would never get to the fight, because speak stands first in an allOf. At 8
  // per cent health the line for 10 is tried before the one for 30, which gets its turn if the
  // first roll fails.
  const TreeNode speak = firstOf({allOf({IsFirstThinking(), chance(50), MonsterSpeech(1, 1)}),
                                  allOf({IsInDeathState(), chance(50), MonsterSpeech(2, 1), EnterRest(5000)}),
                                  allOf({CmpSelfHP(le, 10), chance(50), MonsterSpeech(3, 1)}),
                                  allOf({CmpSelfHP(le, 30), chance(50), MonsterSpeech(4, 1)}),
                                  allOf({IsFightState(), chance(5), MonsterSpeech(5, 1)}), allOf({CmpRate(le, 100)})});
  // Once fighting, it passes at once. Before that, a guard with at most 80 per cent of its health
  // notices players within 5 metres, and any guard notices them within 3.
  const TreeNode engage = firstOf({IsFightState(), allOf({CmpSelfHP(le, 80), findEnemy("500", kPlayers), EnterFight()}),
                                   allOf({findEnemy("300", kPlayers), EnterFight()})});
  const TreeNode stepRight = LookOnNew(100, 200, 0, 0, 0, 100, 0, 500, 500, 0, 300, 1, 0);
  const TreeNode stepLeft = LookOnNew(100, 200, 0, 0, 100, 0, 0, 500, 500, 300, 0, 1, 0);
  const TreeNode watch = LookOnNew(150, 800, 0, 0, 0, 0, 100, 500, 500, 300, 300, 1, 0);
  // A friend within 50 centimetres on the left makes it step right; with one on the right as well
  // it rests for half a second. A friend on the right alone makes it step left, and with neither
  // it just watches.
  const TreeNode lookOn =
      firstOf({allOf({HasFriendInLeftRange(50),
                      firstOf({allOf({unless(HasFriendInRightRange(50)), stepRight}), EnterRest(500)})}),
               allOf({HasFriendInRightRange(50), stepLeft}), watch});
  const TreeNode fight = allOf({findEnemy("500", kPlayers), IsTargetCanBeAttack(),
                                monsterSkills({allOf({InSkillRange(1), lookOn}), walkIn(80), EnterRest(500)})});
  // Going home is tested before everything else, so it can break off a fight: more than 8 metres
  // from the birth point, or no player within 8 metres.
  return firstOf({firstOf({goHomeIf(CmpBornPointDistance(gt, 800)), goHomeIf(unless(findEnemy("800", kPlayers)))}),
                  allOf({speak, allOf({engage, fight})})});
}

// Never goes home.
TreeNode hunter() {
  // Anybody within 25 metres starts the fight. After that the search with players first chooses
  // the target anew at each pass, and without an attackable one the tree fails.
  return allOf(
      {firstOf({IsFightState(), allOf({findEnemy("2500", kAnybody), EnterFight()})}),
       allOf({findEnemyPlayersFirst("2500"), IsTargetCanBeAttack(), monsterSkills({walkIn(80), EnterRest(500)})})});
}

// Carries one buff while it fights, and gets another afterwards.
constexpr int32_t kFightingBuff = 10001, kCalmBuff = 10002;
// The leash comes first, so a creature too far from its birth point turns back even with an enemy
// in sight. Each pass with a successful search renews the fighting buff for 1.5 seconds. calmDown
// gets its turn when the search fails, and a test for that buff inside it waits until the last
// renewal has run out.
TreeNode markedFighter(int32_t leash, const TreeNode& search, Nodes calmDown) {
  return firstOf(
      {allOf({CmpBornPointDistance(gt, leash), MonsterBackBornPoint(1, 200), EnterRest(3000)}),
       allOf({search, AddBuff(kFightingBuff, 1500), firstOf({skill(2, 50), skill(1), walkIn(80), EnterRest(500)})}),
       allOf(calmDown)});
}
TreeNode findAvatarDeadOrAlive(const char* radius) { return AOINew(0, 1, 0, radius, 0, 0, 2, 1, "1"); }

// The master comes before the fight. A chase starts at 5 metres and is carried on below that,
// since IsInChase is asked first; this keeps the pet from stopping and starting at the limit. It
// fights only while the master's automatic fighting is on, and only the master's target. Its
// skills need no roll.
TreeNode pet() {
  return firstOf(
      {firstOf({allOf({IsInChase(), ChaseMaster(300, 1)}), allOf({CmpMasterDistance(ge, 500), ChaseMaster(300, 1)})}),
       allOf({CheckMasterOpenAutoFight(), SetMasterTargetIDToPet(), IsTargetCanBeAttack(),
              firstOf(
                  {skill(7), skill(6), skill(5), skill(4), skill(3), skill(2), skill(1), walkIn(), EnterRest(500)})})});
}

// ---- Routes. The buffs 60 to 62 remember which leg the creature is on.

TreeNode walkTo(const char* place) { return allOf({MoveToAppoint(place), MoveTo(1)}); }
// Three metres from the target point is near enough. MoveToAppoint sets that point, so a route
// that means a particular place names it before asking.
TreeNode hasArrived() { return CmpTargetPointDistance(le, 300); }

// Reaching the first place gives buff 60 for 30 seconds, and while it lasts the creature heads for
// the second. When the buff runs out it turns back, so the clock and not the second arrival ends
// that leg.
TreeNode shuttle(const char* first, const char* second) {
  return firstOf({allOf({unless(hasBuff(60)),
                         firstOf({allOf({MoveToAppoint(first), hasArrived(), AddBuff(60, 30000)}), walkTo(first)})}),
                  walkTo(second)});
}

// Here the buff lasts 15 seconds. It is given before the sleep starts, so the creature wakes
// already bound for the second place.
TreeNode shuttleWithPause(int32_t pause, const char* first, const char* second) {
  return firstOf({allOf({unless(hasBuff(60)),
                         firstOf({allOf({hasArrived(), AddBuff(60, 15000), EnterAISleep(pause)}), walkTo(first)})}),
                  allOf({firstOf({walkTo(second)})})});
}

// At its first thought the creature tries four rests, each with its own condition on the roll. If
// none applies, the inner firstOf fails and it sets out at once; creatures that start together
// thus come apart.
TreeNode lateStarter(const char* place) {
  const auto rest = [](CmpType cmp, uint32_t ms) { return allOf({CmpRate(cmp, 50), EnterRest(ms)}); };
  return firstOf({allOf({IsFirstThinking(), firstOf({rest(ge, 2500), rest(eq, 1500), rest(eq, 3000), rest(ge, 1000)})}),
                  allOf({AddBuff(60, 20000), MoveToAppoint(place), MoveTo(1)})});
}

// The stages are listed from last to first because their buffs overlap. Buff 60 lasts 20 seconds;
// if the next place is reached after 8, buff 61 is added while 60 has 12 seconds left. Asking for
// 60 first would send the creature back to a place it has already visited.
TreeNode fourStages() {
  // Names the place before the arrival test, so that hasArrived measures the way to this stage and
  // not to the one before.
  const auto stage = [](int32_t buff, const char* place, Nodes arrival) {
    return allOf({hasBuff(buff), MoveToAppoint(place), firstOf({allOf(arrival), walkTo(place)})});
  };
  return firstOf(
      {stage(62, "82,60,131", {hasArrived(), EnterAISleep(5000)}),
       stage(61, "53,50,128", {hasArrived(), AddBuff(62, 0), EnterAISleep(5000)}),
       stage(60, "54,200,176", {hasArrived(), AddBuff(61, 15000), EnterAISleep(6000)}),
       allOf({firstOf({allOf({hasArrived(), AddBuff(60, 20000), EnterAISleep(2000)}), walkTo("66,200,184")})})});
}

// ---- The player's automatic fighting

constexpr const char* kUsualDrops = "2,3,4,5,6,7,8,9,10,11,12,13,14,15,16,17,18,19";

// First gets hold of a drop: one being picked, one already locked, or a new one within range. If
// there is none, the step fails and the surrounding tree can turn to fighting. With a drop, the
// closing chance(100) lets the step succeed even if the walk fails, so picking up keeps precedence
// over the fight.
TreeNode pickUp(int32_t range, const char* types = kUsualDrops) {
  return allOf(
      {firstOf({allOf({CheckHasLockDropItemAndIsInReadBar(),
                       firstOf({CheckHasLockDropItemAndCanBePicked(), ClearLockDropItem()})}),
                CheckHasLockDropItem(), SearchDropItem(range, types)}),
       firstOf({allOf({unless(CheckHasLockDropItemAndCanBePicked()), ClearLockDropItem()}), MoveTo(1), chance(100)})});
}

// Whom he has locked; else avatars before monsters, his task's monster before others, and those near and ahead first.
TreeNode chooseTarget(const char* radius) {
  // Both searches have the same radius and order of preference and differ in the first argument
  // alone: 100 at the first thought, 0 later.
  const auto find = [&](int32_t anew) { return AOIFind(anew, 1, 0, radius, "3:12000,60;8:1,8,3", "8,13,3"); };
  // A find is written into the lock, so the next pass takes the second branch and keeps to the
  // same target. When the locked one has died or is no longer an enemy, SetLockTargetToAITarget
  // fails and the third branch searches again.
  return firstOf({allOf({IsFirstThinking(), find(100), SetAITargetToLockTarget()}),
                  allOf({CheckHasLockTarget(), SetLockTargetToAITarget()}),
                  allOf({find(0), SetAITargetToLockTarget()})});
}

// farSkill is tried only from 5 metres on. Slot 6 isn't in the ordinary list further down, so with
// the default argument it is used at a distance or not at all.
TreeNode rotation(int32_t farSkill = 6) {
  // Slot 7 has two ways in: with attribute 11091 above 0 it needs 11092 at 0 and the cool-down
  // check, with 11091 at 0 it needs more than 99 Ep. Under buff 1004, 1014 or 209 slot 1 and the
  // approach remain, and the chance(100) there ends the choice, so that slots 5 to 2 aren't
  // reached. Otherwise the slots go from 5 down to 1.
  return firstOf(
      {allOf({CmpTargetDistance(ge, 500), InSkillCoolDown(farSkill), InSkillRange(farSkill), CastSpell(farSkill, 0),
              EnterCD(0)}),
       firstOf({allOf({CmpAttribute(gt, 11091, 0), allOf({CmpAttribute(eq, 11092, 0), InSkillCoolDown(7),
                                                          InSkillRange(7), CastSpell(7, 0), EnterCD(0)})}),
                allOf({CmpAttribute(eq, 11091, 0), CmpEp(gt, 99), InSkillRange(7), CastSpell(7, 0), EnterCD(0)})}),
       allOf({firstOf({hasBuff(1004), hasBuff(1014), hasBuff(209)}), firstOf({skill(1), approach(), chance(100)})}),
       firstOf({skill(5), skill(4), skill(3), skill(2), skill(1), approach()})});
}

// Succeeds when there is somebody to fight; `otherwise` always fails.
TreeNode seekEnemy(const char* radius, const TreeNode& otherwise) {
  return firstOf(
      {allOf({unless(hasBuff(public_config::SAFE_ZONE_BUFF)), findEnemyPlayersFirst(radius), IsTargetCanBeAttack()}), otherwise});
}
// unless turns the successful choice of a new point into the failure that seekEnemy expects.
TreeNode seekOrMoveOn(const char* radius) { return seekEnemy(radius, allOf({unless(SelectAutoFightMovePoint())})); }
// Takes a patrol point if there is none and another once the old one is reached, then copies it to
// the move point before walking, because MoveTo knows only that one. The unless at the end makes
// the finished step count as a failure.
TreeNode patrolOn() {
  return allOf({firstOf({CheckHasPatrolPoint(), SetNewPatrolPoint()}),
                firstOf({unless(CheckHasArrivePatrolPoint()), SetNewPatrolPoint()}), SetPatrolPointToMovePoint(),
                MoveTo(1), unless(EnterCD(100))});
}

// The target has to be chosen before the check and the skills, which both work on it. Tree 10301
// is the plain rotation.
TreeNode fight(uint32_t targetTree) { return allOf({tree(targetTree), IsTargetCanBeAttack(), tree(10301)}); }
TreeNode seekAndFight(uint32_t seekTree, uint32_t targetTree) { return allOf({tree(seekTree), fight(targetTree)}); }
// Put first in a firstOf, it ends the pass inside a safe zone: the target is dropped and nothing
// after it is tried.
TreeNode keepPeace() { return allOf({hasBuff(public_config::SAFE_ZONE_BUFF), CancelAttackTarget()}); }

// While buff 207 lasts he does nothing but close in on monsters and fight.
TreeNode closeIn(const char* walkRadius = "1000", const char* fightRadius = "1500") {
  const TreeNode choose =
      allOf({AOIFind(100, 1, 0, fightRadius, "8:3,8,1;3:12000,60", "8,3"), SetAITargetToLockTarget()});
  return allOf({hasBuff(207), firstOf({allOf({findEnemy(walkRadius, kMonsters), CmpTargetDistance(ge, 300),
                                              MoveToTargetPointNew(), MoveTo(1)}),
                                       allOf({choose, IsTargetCanBeAttack(), rotation(8)}), hasBuff(207)})});
}

// ---- The player by hand: after a while without the stick he fights by himself again

TreeNode resumeAfter(int32_t ms) { return allOf({CmpControlStick(ge, ms), SetAI(0)}); }
// The stick has to rest for 180000 milliseconds, three minutes. Until then a locked target is left
// alone, and without one the nearest choice within 6 metres is locked, followed by a second's
// rest. No skill is cast here.
TreeNode byHand() {
  return allOf(
      {firstOf({resumeAfter(180000), allOf({CheckHasLockTarget()}),
                allOf({AOIFind(100, 1, 0, "600", "8:1,3", "8"), SetAITargetToLockTarget(), EnterRest(1000)})})});
}

// build is a plain function pointer, so the lambdas in the table can't capture anything. The table
// can be constexpr because it holds the way to make a tree, not the nodes.
struct Recipe {
  NodeName name;
  TreeNode (*build)();
};
// A row's position becomes the template argument of its class, and its name the class's name. A
// new row needs no further entry: kClasses takes its size from this table.
constexpr Recipe kRecipes[] = {
    {"BT.BT100", byHand},
    {"BT.BT101", [] { return resumeAfter(100); }},
    {"BT.BT1123", guard},
    {"BT.BT1124", hunter},
    {"BT.BT2001", pet},
    {"BT.BT3001", [] { return shuttle("182,57,193", "31,200,72"); }},
    {"BT.BT3002", [] { return shuttleWithPause(3000, "68,57,180", "68,200,204"); }},
    {"BT.BT3003", [] { return lateStarter("56,73,40"); }},
    {"BT.BT3004", [] { return shuttleWithPause(2500, "56,200,40", "105,57,86"); }},
    {"BT.BT3005", [] { return shuttleWithPause(1000, "49,200,37", "30,57,61"); }},
    {"BT.BT3006", fourStages},
    {"BT.BT8000",
     [] {
       return markedFighter(1000, AOINew(0, 1, 0, "1000", 0, 0, 2, 0, kAnybody),
                            {unless(hasBuff(kFightingBuff)), AddBuff(kCalmBuff, 1)});
     }},
    {"BT.BT8003",
     [] {
       // Stricter than the tree above: the calm buff also waits until no avatar, dead or alive, is
       // within 20 metres. The creature starts a fight at 6 metres and turns back at 4 from its
       // birth point.
       return markedFighter(
           400, findAvatarDeadOrAlive("600"),
           {unless(hasBuff(kFightingBuff)), unless(findAvatarDeadOrAlive("2000")), AddBuff(kCalmBuff, 1)});
     }},
    {"BT.BT10001",
     [] {
       return firstOf({tree(10101), allOf({tree(10201), IsTargetCanBeAttack(), rotation()})});
     }},
    {"BT.BT10002",
     [] {
       // The enemy is sought first, and drops are fetched only once there is one. The next tree
       // does it the other way round and picks up before it looks for anybody.
       return allOf({tree(10401), firstOf({tree(10105), fight(10205)})});
     }},
    {"BT.BT10003",
     [] {
       return firstOf({tree(10106), seekAndFight(10406, 10206)});
     }},
    {"BT.BT10004",
     [] {
       // The order is drops, then closing in under buff 207, then the ordinary search. Each comes
       // into play only when those before it have failed.
       return firstOf({tree(10104), closeIn(), seekAndFight(10408, 10201)});
     }},
    {"BT.BT10005",
     [] {
       return firstOf({keepPeace(), pickUp(1200, "1,2,3,4,5,6,8,9,10,11,12,13,14,15,16,17,18,22"), closeIn(),
                       firstOf({fight(10201)})});
     }},
    {"BT.BT10006",
     [] {
       // Tree 10409 brings the patrol: without an enemy within 25 metres the character walks from
       // one patrol point to the next.
       return firstOf({tree(10108), seekAndFight(10409, 10206)});
     }},
    {"BT.BT10007",
     [] {
       return firstOf({tree(10111), seekAndFight(10406, 10206)});
     }},
    {"BT.BT10008",
     [] {
       return firstOf({keepPeace(), firstOf({tree(10109), closeIn(), fight(10201)})});
     }},
    {"BT.BT10009",
     [] {
       return firstOf({keepPeace(), firstOf({tree(10107), fight(10207)})});
     }},
    {"BT.BT10010",
     [] {
       return firstOf({tree(10104), closeIn("3000", "3000"), seekAndFight(10408, 10206)});
     }},
    {"BT.BT10101", [] { return pickUp(1200); }},
    {"BT.BT10102", [] { return pickUp(500); }},
    {"BT.BT10103", [] { return pickUp(1000); }},
    {"BT.BT10104",
     [] {
       return pickUp(1500,
                     "1,2,3,4,5,6,7,8,9,10,11,12,13,14,15,16,17,18,19,22,23,24,26,30,31,37,39,40,41,42,43,44,45,48,49");
     }},
    {"BT.BT10105", [] { return pickUp(2000); }},
    {"BT.BT10106", [] { return pickUp(3000); }},
    {"BT.BT10107", [] { return pickUp(5000); }},
    {"BT.BT10108", [] { return pickUp(3000); }},
    {"BT.BT10109", [] { return pickUp(1000, "1,2,3,4,5,6,10,11,12,13,14,15,16,17,18,19"); }},
    {"BT.BT10111", [] { return pickUp(1200, "1,2,3,4,5,6,7"); }},
    {"BT.BT10201", [] { return chooseTarget("1200"); }},
    {"BT.BT10202", [] { return chooseTarget("500"); }},
    {"BT.BT10203", [] { return chooseTarget("1000"); }},
    {"BT.BT10204", [] { return chooseTarget("1500"); }},
    {"BT.BT10205", [] { return chooseTarget("2000"); }},
    {"BT.BT10206", [] { return chooseTarget("3000"); }},
    {"BT.BT10207", [] { return chooseTarget("5000"); }},
    {"BT.BT10301", [] { return rotation(); }},
    {"BT.BT10401", [] { return seekOrMoveOn("2500"); }},
    {"BT.BT10402", [] { return seekOrMoveOn("500"); }},
    {"BT.BT10403", [] { return seekOrMoveOn("1000"); }},
    {"BT.BT10404", [] { return seekOrMoveOn("1500"); }},
    {"BT.BT10405", [] { return seekOrMoveOn("2000"); }},
    {"BT.BT10406", [] { return seekOrMoveOn("3000"); }},
    {"BT.BT10407", [] { return seekOrMoveOn("5000"); }},
    {"BT.BT10408", [] { return seekEnemy("3000", unless(EnterCD(1000))); }},
    {"BT.BT10409", [] { return seekEnemy("2500", patrolOn()); }},
};

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wunused-local-typedef"  // of the hook, in a template
// One class for each row. The row is a compile-time number, so each has its own name, type entry
// and instance, although they share this code.
template<size_t row> class BuiltInTree final : public BehaviorTreeRoot {
 public:
  using Base = BehaviorTreeRoot;
  static constexpr NodeName kName = kRecipes[row].name;
  static const Type& classType() { return *Described<BuiltInTree>::entry; }
  const Type& ownType() const override { return classType(); }

  // Built is local to this function and so a different type for every row, which gives each tree a
  // slot of its own. The first call fills it, and later calls return the same tree.
  static Ref<BehaviorTreeRoot> Instance() {
    struct Built {
      Ref<BehaviorTreeRoot> tree;
    };
    Ref<BehaviorTreeRoot>& tree = eng::single<Built>().tree;
    if (!tree) tree = make<BuiltInTree>();
    return tree;
  }
  // The nodes are added before SCRIPTED_MADE runs, so the hook meets a complete tree.
  void made() override {
    AddChild(kRecipes[row].build());
    SCRIPTED_MADE();
  }
};
#pragma clang diagnostic pop

// Taking the address of classType makes the compiler generate the class for that row, along with
// the Described entry that its body names.
template<size_t... rows>
constexpr std::array<const Type& (*)(), sizeof...(rows)> classesOf(std::index_sequence<rows...>) {
  return {&BuiltInTree<rows>::classType...};
}
// Nothing else here mentions the rows' classes one by one, and without this array they wouldn't be
// generated. The attribute keeps the array although no code reads it.
[[gnu::used]] constexpr auto kClasses = classesOf(std::make_index_sequence<std::size(kRecipes)>());
}  // namespace
}  // namespace Tessik::AI::BT
