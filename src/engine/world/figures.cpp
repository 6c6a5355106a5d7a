/*
 * Builds simple models and effects from the path of an asset. standInModel and standInEffect look
 * for words in the path and write a node as text; that text names meshes, materials and
 * controllers such as `knight_clothes`, `Mark/Disc#ff3020d0` or `figure`, which builtInWorldAsset
 * makes by type and name. The pieces are tied by names and numbers alone: bone list, skeletons,
 * the `bone=` of mesh parts and the tracks of the controllers must agree. Colours come from a hash
 * of the name, so the same path gives the same text.
 */
#include "engine/world/figures.h"

#include "engine/assets/Bundle.h"
#include "engine/templates/fieldText.h"
#include "engine/templates/wordLines.h"
#include "engine/world/AnimationController.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"
#include "kernel/format.h"
#include "kernel/text.h"

namespace eng {

namespace {
// The bones of the meshes: 0 pelvis, 1 and 2 the legs, 3 spine, 4 head, 5 and 6 the arms, left before right. A beast
// walks on its arms too.
constexpr std::string_view kBones = "P;P/leg_l;P/leg_r;P/spine;P/spine/head;P/spine/arm_l;P/spine/arm_r";

// Goes below `bip_master` in figure(), so its indent and the line breaks at both ends matter.
// Positions add up from parent to child: the head is at a height of 0.9 + 0.05 + 0.58 = 1.53, a
// weapon at 0.9 + 0.05 + 0.46 - 0.54 = 0.87, below the arm so that it swings along. A renamed node
// must change in kBones and in the tracks too.
constexpr std::string_view kTwoLegs = R"(
    "Bip01 Pelvis" @0,0.9,0
      leg_l @-0.12,0,0
      leg_r @0.12,0,0
      spine @0,0.05,0
        head @0,0.58,0
        arm_l @-0.31,0.46,0
          bip_weapon_l @0,-0.54,0.02 rot=-50,0,0
        arm_r @0.31,0.46,0
          bip_weapon_r @0,-0.54,0.02 rot=-50,0,0
        bip_weapon_back @0.2,0.6,-0.2 rot=115,90,0
        bip_wing @0,0.38,-0.16
        bip_soulcalibur @-0.55,0.5,-0.4
    slot_ride @0,0.9,0
)";

// The pelvis sits over the hind legs at z -0.45, and the arms, 0.85 further ahead, are front legs
// at z 0.4. The names are those of kTwoLegs, so one bone list and one controller serve both. In
// `run`, leg_l swings with arm_r, which makes the four legs move in diagonal pairs.
constexpr std::string_view kFourLegs = R"(
    "Bip01 Pelvis" @0,0.95,-0.45
      leg_l @-0.2,-0.1,0
      leg_r @0.2,-0.1,0
      spine
        head @0,0.2,1.05
        arm_l @-0.2,-0.1,0.85
          bip_weapon_l
        arm_r @0.2,-0.1,0.85
          bip_weapon_r
        bip_weapon_back @0,0.35,0.4
        bip_wing @0,0.3,0.7
        bip_soulcalibur @-0.55,0.8,0
    slot_ride @0,1.35,-0.05
)";

// A figure has two meshes: its clothes or fur are grey and take the colour of the material; the rest has its own
// colours. What a mesh is like comes first.
struct Shape {
  // `like` names another entry whose parts go in front, or is empty. `parts` starts with a line
  // break and ends without one, so that texts can be joined as they are.
  std::string_view name, like, parts;
};
// Each line is one part: shape, size, `@` position in the space of its bone, `rot=` angles, `c=` a
// colour of its own, and `bone=` a number from kBones, 0 where it is left out. `mirror` adds a
// twin on the other side of x: an eye at 0.075 gets one at -0.075 on the same head. `mirror=2`
// also moves the twin to bone 2, as for the boots.
constexpr Shape kShapes[] = {
    {"person", "", R"(
cylinder 0.21,0.3,0.22 @0,-0.7,0 c=4a3020 bone=1 mirror=2
sphere 0.21,0.16,0.36 @0,-0.83,0.06 c=4a3020 bone=1 mirror=2
sphere 0.38,0.4,0.38 @0,0.16,0 c=f2c8a0 bone=4
sphere 0.05,0.07,0.04 @0.075,0.15,0.172 c=202028 bone=4 mirror
sphere 0.15,0.15,0.15 @0,-0.52,0.01 c=f2c8a0 bone=5 mirror=6)"},
    {"hero_clothes", "", R"(
cone 0.62,0.8,0.48 @0,0.12,0 c=c8c8c8
cylinder 0.19,0.6,0.2 @0,-0.3,0 c=707070 bone=1 mirror=2
cylinder 0.44,0.5,0.3 @0,0.28,0 bone=3
cube 0.46,0.9,0.03 @0,0.08,-0.24 rot=10,0,0 c=909090 bone=3
sphere 0.26,0.22,0.26 bone=5 mirror=6
cylinder 0.14,0.44,0.14 @0,-0.24,0 c=c8c8c8 bone=5 mirror=6)"},
    {"hero_skin", "person", R"(
cylinder 0.47,0.08,0.34 @0,0.06,0 c=5a3a20
cube 0.1,0.1,0.04 @0,0.06,0.18 c=ffd050
sphere 0.42,0.36,0.42 @0,0.24,-0.04 c=3a2618 bone=4
sphere 0.16,0.2,0.16 @0,0.44,-0.1 c=3a2618 bone=4)"},
    {"knight_clothes", "", R"(
cone 0.66,0.5,0.5 @0,0.02,0 c=c8c8c8
cylinder 0.2,0.6,0.21 @0,-0.3,0 c=b0b0b0 bone=1 mirror=2
sphere 0.23,0.14,0.38 @0,-0.82,0.07 bone=1 mirror=2
sphere 0.6,0.66,0.46 @0,0.3,0 bone=3
sphere 0.36,0.28,0.36 @0,0.02,0 bone=5 mirror=6
cylinder 0.16,0.46,0.16 @0,-0.26,0 c=b0b0b0 bone=5 mirror=6
sphere 0.46,0.44,0.46 @0,0.24,-0.045 bone=4
cube 0.05,0.2,0.05 @0,0.2,0.19 bone=4)"},
    {"knight_skin", "person", R"(
cylinder 0.5,0.08,0.38 @0,0.06,0 c=5a3a20
cube 0.5,1,0.03 @0,0,-0.26 rot=10,0,0 c=b02828 bone=3
sphere 0.1,0.22,0.5 @0,0.42,-0.1 c=d03030 bone=4)"},
    {"mage_clothes", "", R"(
cone 0.9,1.56,0.8 @0,-0.1,0
cylinder 0.42,0.5,0.32 @0,0.28,0 bone=3
cone 0.34,0.62,0.34 @0,-0.18,0 c=d8d8d8 bone=5 mirror=6
cylinder 0.8,0.04,0.8 @0,0.36,-0.03 bone=4
cone 0.44,0.44,0.44 @0,0.57,-0.06 rot=-12,0,0 bone=4)"},
    {"mage_skin", "person", R"(
cylinder 0.43,0.07,0.36 @0,0.1,0 c=f0c850
cylinder 0.42,0.07,0.42 @0,0.41,-0.04 c=f0c850 bone=4
sphere 0.42,0.44,0.38 @0,0.16,-0.06 c=a85028 bone=4
cylinder 0.3,0.5,0.12 @0,-0.1,-0.17 c=a85028 bone=4)"},
    {"archer_clothes", "", R"(
cone 0.6,0.56,0.46 @0,0.04,0 c=c8c8c8
cylinder 0.44,0.5,0.3 @0,0.28,0 c=b0b0b0 bone=3
cone 0.84,0.4,0.62 @0,0.46,-0.01 bone=3
cylinder 0.14,0.44,0.14 @0,-0.24,0 c=b0b0b0 bone=5 mirror=6
sphere 0.47,0.48,0.46 @0,0.21,-0.06 bone=4
cone 0.26,0.4,0.26 @0,0.3,-0.3 rot=-115,0,0 bone=4)"},
    {"archer_skin", "person", R"(
cylinder 0.19,0.6,0.2 @0,-0.3,0 c=7a5c3c bone=1 mirror=2
cylinder 0.47,0.08,0.34 @0,0.06,0 c=3a2618
cylinder 0.17,0.62,0.17 @0.1,0.36,-0.3 rot=0,0,-24 c=8a5a30 bone=3
cone 0.06,0.24,0.06 @0.27,0.74,-0.28 rot=0,0,-24 c=f4f0e0 bone=3
cone 0.06,0.24,0.06 @0.19,0.77,-0.33 rot=0,0,-24 c=d04030 bone=3)"},
    {"woman_clothes", "", R"(
cone 0.92,1.3,0.84 @0,0.03,0
cylinder 0.4,0.5,0.28 @0,0.28,0 bone=3
sphere 0.22,0.22,0.22 @0.02,-0.02,0 bone=5 mirror=6)"},
    {"woman_skin", "person", R"(
cube 0.34,0.62,0.03 @0,-0.22,0.3 rot=-17,0,0 c=f4f0e4
cylinder 0.43,0.07,0.32 @0,0.08,0 c=f4f0e4
cylinder 0.12,0.44,0.12 @0,-0.26,0 c=f2c8a0 bone=5 mirror=6
sphere 0.43,0.4,0.42 @0,0.23,-0.05 c=d8a040 bone=4
cylinder 0.34,0.46,0.14 @0,-0.04,-0.17 c=d8a040 bone=4)"},
    {"elder_clothes", "", R"(
cone 0.86,1.5,0.76 @0,-0.1,0
cylinder 0.42,0.5,0.32 @0,0.28,0 bone=3
cone 0.28,0.6,0.28 @0,-0.2,0 c=c8c8c8 bone=5 mirror=6)"},
    {"elder_skin", "", R"(
sphere 0.18,0.12,0.32 @0,-0.85,0.22 c=4a3020 bone=1 mirror=2
sphere 0.38,0.4,0.38 @0,0.16,0 c=f2c8a0 bone=4
cone 0.8,0.26,0.8 @0,0.42,0 c=d8b868 bone=4
cone 0.22,0.4,0.14 @0,-0.12,0.17 rot=170,0,0 c=f4f4f4 bone=4
sphere 0.05,0.05,0.04 @0.075,0.18,0.172 c=202028 bone=4 mirror
sphere 0.14,0.14,0.14 @0,-0.54,0.01 c=f2c8a0 bone=5 mirror=6)"},
    {"ogre_clothes", "", R"(
cylinder 0.26,0.84,0.28 @-0.04,-0.44,0 c=c8c8c8 bone=1 mirror=2
sphere 0.3,0.18,0.44 @-0.04,-0.82,0.08 c=c8c8c8 bone=1 mirror=2
sphere 0.76,0.8,0.62 @0,0.26,0.02 bone=3
sphere 0.48,0.42,0.46 @0,0.1,0.14 bone=4
cylinder 0.2,0.6,0.2 @-0.1,-0.26,0 rot=0,0,-10 c=c8c8c8 bone=5 mirror=6
sphere 0.28,0.28,0.28 @-0.16,-0.6,0 bone=5 mirror=6)"},
    {"ogre_skin", "", R"(
cone 0.76,0.7,0.62 @0,0.05,0 c=5a3a20
cone 0.12,0.36,0.12 @0.22,0.38,0.12 rot=0,0,-30 c=f0e8d0 bone=4 mirror
cone 0.06,0.14,0.06 @0.1,0.03,0.36 c=f0e8d0 bone=4 mirror
sphere 0.09,0.07,0.05 @0.1,0.17,0.335 c=ff3020 bone=4 mirror
cone 0.24,0.95,0.24 @0.16,-0.6,0.3 rot=-90,0,0 c=6a4828 bone=6)"},
    {"beast_clothes", "", R"(
sphere 0.6,0.62,0.8 @0,0.02,0.05
sphere 0.66,0.7,1.1 @0,0.04,0.58 bone=3
cone 0.22,0.7,0.22 @0,0.25,-0.55 rot=-55,0,0 c=a0a0a0
cylinder 0.17,0.8,0.2 @0,-0.42,0 c=b0b0b0 bone=1 mirror=2
cylinder 0.17,0.8,0.2 @0,-0.42,0 c=b0b0b0 bone=5 mirror=6
sphere 0.52,0.5,0.54 @0,0.1,0.1 bone=4
cone 0.16,0.28,0.1 @0.16,0.42,0.04 rot=0,0,-15 c=a0a0a0 bone=4 mirror)"},
    {"beast_skin", "", R"(
sphere 0.26,0.22,0.44 @0,0,0.38 c=f0e8d8 bone=4
sphere 0.09,0.08,0.08 @0,0.04,0.6 c=202028 bone=4
sphere 0.08,0.08,0.06 @0.13,0.2,0.32 c=ffd020 bone=4 mirror
sphere 0.2,0.14,0.3 @0,-0.79,0.04 c=f0e8d8 bone=1 mirror=2
sphere 0.2,0.14,0.3 @0,-0.79,0.04 c=f0e8d8 bone=5 mirror=6)"},
    {"horse_clothes", "", R"(
sphere 0.62,0.66,0.8 @0,0.04,0
sphere 0.62,0.66,1.4 @0,0.02,0.5 bone=3
cylinder 0.15,0.8,0.17 @0,-0.4,0 c=d0d0d0 bone=1 mirror=2
cylinder 0.15,0.8,0.17 @0,-0.4,0 c=d0d0d0 bone=5 mirror=6
cylinder 0.26,0.75,0.36 @0,0.2,0.08 rot=28,0,0 bone=4
sphere 0.27,0.3,0.66 @0,0.52,0.42 rot=28,0,0 bone=4
cone 0.08,0.18,0.06 @0.09,0.76,0.2 bone=4 mirror)"},
    {"horse_skin", "", R"(
cone 0.22,0.8,0.22 @0,-0.1,-0.55 rot=25,0,0 c=302018
sphere 0.68,0.5,0.62 @0,0.14,0.4 c=a02828 bone=3
cube 0.07,0.8,0.16 @0,0.3,-0.08 rot=28,0,0 c=302018 bone=4
sphere 0.05,0.06,0.06 @0.125,0.6,0.4 c=101014 bone=4 mirror
cylinder 0.18,0.1,0.2 @0,-0.8,0 c=302018 bone=1 mirror=2
cylinder 0.18,0.1,0.2 @0,-0.8,0 c=302018 bone=5 mirror=6)"},
    {"sword", "", R"(
cylinder 0.05,0.26,0.05 rot=90,0,0 c=604830
sphere 0.08,0.08,0.08 @0,0,-0.15 c=ffe8a0
cube 0.06,0.3,0.05 @0,0,0.14 c=ffe8a0
cube 0.025,0.12,0.8 @0,0,0.55
cone 0.025,0.18,0.12 @0,0,1.04 rot=90,0,0)"},
    {"staff", "", R"(
cylinder 0.055,1.7,0.055 @0,0,0.2 rot=90,0,0 c=6a4828
ring 0.3,1,0.3 @0,0,1.14 c=f0c850
sphere 0.2,0.2,0.2 @0,0,1.14
cone 0.08,0.2,0.08 @0,0,1.34 rot=90,0,0 c=f0c850)"},
    {"bow", "", R"(
cylinder 0.06,0.3,0.06 rot=90,0,0 c=4a3020
cylinder 0.05,0.54,0.05 @0,-0.07,0.38 rot=107,0,0 c=8a5a30
cylinder 0.05,0.54,0.05 @0,-0.07,-0.38 rot=73,0,0 c=8a5a30
cylinder 0.04,0.3,0.04 @0,-0.23,0.73 rot=130,0,0 c=a06c38
cylinder 0.04,0.3,0.04 @0,-0.23,-0.73 rot=50,0,0 c=a06c38
cube 0.012,0.012,1.66 @0,-0.32,0)"},
    {"axe", "", R"(
cylinder 0.06,1.3,0.06 @0,0,0.4 rot=90,0,0 c=6a4828
cube 0.05,0.34,0.26 @0,0.16,0.86
cube 0.03,0.14,0.5 @0,0.36,0.86
cone 0.06,0.24,0.14 @0,-0.12,0.86 rot=180,0,0 c=c0c0c0
cone 0.06,0.16,0.06 @0,0,1.12 rot=90,0,0 c=ffe8a0)"},
    {"feathers", "", R"(
sphere 1.3,0.26,0.06 @-0.55,0.38,-0.05 rot=0,0,-35 mirror=1
sphere 1.1,0.24,0.06 @-0.55,0.12,-0.07 rot=0,0,-12 c=e0e0e0 mirror=1
sphere 0.85,0.22,0.06 @-0.42,-0.1,-0.09 rot=0,0,14 c=c0c0c0 mirror=1)"},
    {"gem", "", R"(
cone 0.34,0.28,0.34 @0,0.49,0
cone 0.34,0.28,0.34 @0,0.21,0 rot=180,0,0 c=c0c0c0
ring 0.6,1,0.6 @0,0.35,0)"},
    {"orb", "", R"(
sphere 0.46,0.46,0.46 @0,0.36,0)"},
    {"orb_stand", "", R"(
cone 0.22,0.18,0.22 @0,0.1,0 c=f0c850
cylinder 0.32,0.05,0.32 @0,0.02,0 c=d8a838
cylinder 0.5,0.035,0.5 @0,0.36,0 rot=20,0,14 c=f0c850
sphere 0.09,0.09,0.09 @0,0.62,0 c=ffe890)"},
};

// Running belongs to "ready", since the game asks for that state whether its creatures stand or run.
constexpr std::string_view kFigureController = R"(anim 1
state ready 2.4 loop fade 0.1
state idle 2.4 loop
state ready_damaged 2.4 loop on Damaged=1
state rideidle 1 loop on OnRiding=1 on Action=88..89 until OnRiding=0 until Action=91..100
state run 0.56 loop
state strike 0.5 on Action=1..29 then ready
state blown_up 0.5 on Action=38 then ready
state flinch 0.5 on Action=30..44 on Action=48 then ready
state death 0.6 on Action=45..47 until Action=100
state mount 0.5 on Action=88..91 then ready
state cast 0.5 on Action=49..99 on Action=101..100000 then ready
state revive 0 on Action=100 then ready
blend ready run Speed SpeedX
blend idle run Speed SpeedX
blend ready_damaged run Speed SpeedX
turn ready spine 0,0,0 3,0,0
turn ready arm_l 0,0,-5 -4,0,-8
turn ready arm_r 0,0,5 -4,0,8
turn idle head 0,-20,0 0,20,0
turn ready_damaged spine 10,0,0 14,0,0
turn run leg_l 42,0,0 -42,0,0
turn run leg_r -42,0,0 42,0,0
turn run arm_l -40,0,-6 40,0,-6
turn run arm_r 40,0,6 -40,0,6
turn run spine 6,5,0 6,-5,0
shift run bip_master 0,0,0 0,0.08,0 0,0,0 0,0.08,0
turn strike arm_r 0,0,0 -155,0,15 -10,0,-15 10,0,0 0,0,0
turn strike spine 0,0,0 -10,25,0 16,-25,0 8,-10,0 0,0,0
turn strike leg_l 0,0,0 -10,0,0 -30,0,0 -15,0,0 0,0,0
shift strike bip_master 0,0,0 0,0,-0.1 0,0,0.35 0,0,0.2 0,0,0
turn flinch spine 0,0,0 -24,0,0 -10,0,0 0,0,0
turn flinch head 0,0,0 -20,0,0 -6,0,0 0,0,0
turn flinch arm_l 0,0,0 -35,0,-25 -10,0,-8 0,0,0
turn flinch arm_r 0,0,0 -35,0,25 -10,0,8 0,0,0
shift flinch bip_master 0,0,0 0,0,-0.22 0,0,-0.1 0,0,0
turn blown_up bip_master 0,0,0 -50,0,0 -50,0,0 0,0,0
turn death bip_master 0,0,0 0,0,25 0,0,90 0,0,88
shift death bip_master 0,0,0 0,0.1,0 0,0.28,0 0,0.28,0
turn death arm_r 0,0,0 -60,0,20 -40,0,0
turn death leg_r 0,0,0 -25,0,0
turn cast arm_l 0,0,0 -150,0,-25 -150,0,-25 0,0,0
turn cast arm_r 0,0,0 -150,0,25 -150,0,25 0,0,0
turn cast head 0,0,0 -15,0,0 -15,0,0 0,0,0
shift rideidle bip_master 0,-0.85,0 0,-0.83,0
turn rideidle leg_l -35,0,-32
turn rideidle leg_r -35,0,32
turn rideidle arm_l -45,0,0
turn rideidle arm_r -45,0,0
shift mount bip_master 0,-0.5,0 0,-0.85,0
turn mount leg_l -35,0,-32
turn mount leg_r -35,0,32
)";

// With two keys in a loop, a wing takes 0.8 seconds to the second key and 0.8 back. At 0.4 seconds
// wing_l is halfway, turned by -27.5 about y. The right wing has the signs reversed.
constexpr std::string_view kWingsController = R"(anim 1
state ready 1.6 loop
turn ready wing_l 0,-10,0 0,-45,-8
turn ready wing_r 0,10,0 0,45,8
)";

// FNV-1a: a name has the same colour in every run.
uint32_t numberOfName(std::string_view name) {
  uint32_t hash = 2166136261;
  // The product is meant to wrap at 32 bits. Without the cast, a byte above 127 would be negative
  // where char is signed and give another number there.
  for (char c : name) hash = (hash ^ uint8_t(c)) * 16777619;
  return hash;
}

// Only the parts on the layer Actor are hidden with their actor.
std::string figure(std::string_view kind, std::string_view skeleton, float scale, const std::string& color) {
  // Ends in the bare kind, because the text below puts `_clothes` or `_skin` right behind it. The
  // paths begin with `..` since the renderers sit on `man` and `skin`, beside `bip_master`. Every
  // capital P in kBones is replaced, so no bone name there may contain one.
  const std::string skin = fmt("+eng.SkinnedRenderer rootBone=../bip_master bones=\"{0}\" mesh={1}",
                               replace(std::string(kBones), "P", "../bip_master/Bip01 Pelvis"), kind);
  const bool hasHat = kind == "mage";
  const float height = hasHat ? 2.3f : 2, top = hasHat ? 2.4f : 2.2f;  // panels make room for the height
  // Carries on the line with the root's name, hence the space in front. Only `bip_master` is
  // scaled; the billboard slot hangs on the root, so its height is multiplied here: 2.2 * 0.45 =
  // 0.99 for a pet. The CharacterController keeps its height at every scale, and its centre at
  // half of that puts its foot at 0.
  return fmt(R"( +eng.Animator controller=figure +eng.CharacterController height={5} centre=0,{6},0
  man layer=Actor {0}_clothes shared={1}
  skin layer=Actor {0}_skin shared=#ffffff
  bip_master layer=Actor scale={2}{3}  bip_magic_weapon layer=Actor @0.7,1.6,-0.5
  slot_billboard @0,{4},0
  slot_camera @0,1.5,0
)",
             skin, color, scale, skeleton, top * scale, height, height / 2);
}

std::string wings(const std::string& color) {
  // The order of the bones is that of the mesh: in `feathers` the written side is bone 0 and its
  // mirror bone 1. The children need the names that kWingsController uses.
  return fmt(R"( +eng.Animator controller=wings +eng.SkinnedRenderer mesh=feathers shared={0} bones=wing_l;wing_r
  wing_l
  wing_r
)",
             color);
}

std::string shapeOf(std::string_view mesh, const std::string& color) {
  return fmt(" +eng.MeshRenderer mesh={0} shared={1}\n", mesh, color);
}

std::string modelBelowItsName(const std::string& path) {
  // The colour depends on the asset's name alone, but words are looked for in the whole path, so a
  // folder can decide too. The first match wins, so the order counts: a wolf in a folder of
  // monsters stays a wolf.
  const std::string name = assetNameOf(path), color = "#" + colorToText(standInColor(name));
  // Three fifths of the way to white: a channel of 0.5 becomes 0.8.
  const std::string pale = "#" + colorToText(Color32(lerp(standInColor(name), Color::white, 0.6f)));
  auto is = [&](std::string_view word) { return contains(path, word); };
  if (is("wing")) return wings(pale);
  if (is("magic")) return shapeOf("orb", color) + "  stand +eng.MeshRenderer mesh=orb_stand shared=#ffffff\n";
  if (is("soul")) return shapeOf("gem", color);
  if (is("weapon")) {
    const std::string_view kind = is("staff") ? "staff" : is("bow") ? "bow" : is("axe") ? "axe" : "sword";
    return shapeOf(kind, pale) + "  tip @0,0,1 +eng.Trail emits=false time=0.2\n";
  }
  if (is("drop")) return shapeOf("gem", color);
  if (is("ride")) return figure("horse", kFourLegs, 1, pale);
  if (is("pet")) return figure("beast", kFourLegs, 0.45f, pale);
  if (is("wolf")) return figure("beast", kFourLegs, is("leader") ? 1.15f : 0.75f, is("leader") ? "#5c6070" : "#9aa0ac");
  // An odd number makes an ogre, an even one a beast, so a monster keeps its kind in every run.
  if (is("monster"))
    return numberOfName(name) % 2 ? figure("ogre", kTwoLegs, 1, color) : figure("beast", kFourLegs, 0.75f, color);
  for (const std::string_view kind : {"knight", "mage", "archer", "woman"})
    if (is(kind)) return figure(kind, kTwoLegs, 1, color);
  return figure(is("npc") ? "elder" : "hero", kTwoLegs, 1, color);
}

// Warnings lie on the ground, red unless they say blue. A straight one reaches one metre ahead.
std::string effectBelowItsName(const std::string& path) {
  const std::string name = assetNameOf(path), color = colorToText(standInColor(name));
  if (contains(name, "chain")) return fmt(" +eng.LineRenderer startColor={0} endColor={0}\n", color);
  // This word may also stand in a folder, while the others here must be in the name itself.
  if (!contains(path, "earlywarning"))
    return fmt(" +eng.Effect startColor={0} startSize=0.35 startSpeed=1.5 rate=40 +eng.ParticleRenderer\n", color);
  // The game turns and scales the root of a warning, and expects its renderer there.
  const std::string_view mark = contains(name, "spot")       ? "mesh=plane shared=Mark/Sector"
                                : contains(name, "straight") ? "mesh=quad shared=Mark/Rectangle"
                                                             : "mesh=quad shared=Mark/Disc";
  // The name of the material is joined here from shader and colour, and markMaterial takes it
  // apart again. Quads are turned about x to lie flat; the plane of a spot needs no turn.
  return fmt(" {0} +eng.MeshRenderer {1}#{2}\n", contains(name, "spot") ? "" : "rot=270,0,0", mark,
             contains(name, "blue") ? "3080ffd0" : "ff3020d0");
}

// "Mark/Disc#ff3020d0": a shader, and the colour that it paints with.
Ref<Material> markMaterial(const std::string& name) {
  // Needs a `#` in the name, which the caller has checked. In `Mark/Disc#ff3020d0` it is at 9: the
  // shader's name stands before it, the colour behind.
  const size_t hash = name.find('#');
  auto material = Material::of(shader(name.substr(0, hash)));
  material->set("_BaseColor", colorFromText(name.substr(hash + 1)));
  material->queue = Material::kSeeThrough;
  return material;
}

// Puts the parts of the entry that this one is like in front: `hero_skin` gets the five lines of
// `person`, then its own four. An unknown name gives an empty text, and so does an empty `like`,
// which ends the recursion. Entries must therefore not be like each other in a circle.
std::string partsOf(std::string_view mesh) {
  const auto shape = std::ranges::find(kShapes, mesh, &Shape::name);
  return shape == std::end(kShapes) ? "" : partsOf(shape->like) + std::string(shape->parts);
}

Ref<Asset> unnamedWorldAsset(const Type& kind, const std::string& name) {
  if (&kind == &Material::classType() && name.starts_with('#')) return Material::plain(colorFromText(name.substr(1)));
  if (&kind == &Material::classType() && name.starts_with("Mark/") && contains(name, "#")) return markMaterial(name);
  if (&kind == &AnimationController::classType() && (name == "figure" || name == "wings"))
    return AnimationController::read(name, name == "figure" ? kFigureController : kWingsController);
  // From here on only meshes are left. A name outside kShapes, such as `quad` or `plane`, goes on
  // to Mesh::shape.
  if (&kind != &Mesh::classType()) return nullptr;
  if (const std::string parts = partsOf(name); !parts.empty()) return Mesh::read("mesh 1" + parts);
  return Mesh::shape(name);
}
}  // namespace

Color standInColor(std::string_view name) {
  // The remainder picks one of 360 hues: a hash of 840 leaves 120, a third of the way round.
  // Saturation and brightness are fixed, so names differ in hue only.
  return Color32(fromHsv({float(numberOfName(name) % 360) / 360, 0.6f, 0.85f}));
}

std::string standInModel(const std::string& path) {
  return "node 1\n" + asWord(assetNameOf(path)) + modelBelowItsName(path);
}
std::string standInEffect(const std::string& path) {
  return "node 1\n" + asWord(assetNameOf(path)) + effectBelowItsName(path);
}
std::string_view standInController() { return kFigureController; }

Ref<Asset> builtInWorldAsset(const Type& kind, const std::string& name) {
  // Naming happens here for every kind at once, so that the asset carries the name it was asked
  // for by. Null is passed on for a kind that is not made here.
  Ref<Asset> asset = unnamedWorldAsset(kind, name);
  if (asset) asset->name = name;
  return asset;
}

}  // namespace eng
