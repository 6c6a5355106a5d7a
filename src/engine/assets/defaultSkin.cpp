#include "engine/assets/Skin.h"

namespace eng {

// Dark blue slate, brass for what matters, white text on all of it.
const std::string_view kDefaultSkin = R"(skin 1
white       4x4   box=-1,-1,6,6
round       32x32 border=12 box=0,0,32,32,10
disc        64x64 disc=32,32,31
ring        64x64 c=ffffff00 edge=ffffff w=4 disc=32,32,31
backdrop    4x64  c=22304d..0b101c box=-1,-1,6,66

panel       64x64 border=22 c=1b2438f8 edge=b8965a box=0,0,64,64,14 c=00000000 edge=3a4a6b w=1 box=5,5,54,54,10
title       64x48 border=16 c=3d5183..28365a edge=b8965a box=0,0,64,48,12
inset       32x32 border=12 c=111827e0 edge=2e3b57 w=1 box=0,0,32,32,8
card        32x32 border=12 c=283552 edge=3f5078 w=1 box=0,0,32,32,8
tip         32x32 border=12 c=0c111cf0 edge=8593b3 w=1 box=0,0,32,32,8
slot        48x48 border=12 c=0f1522..1c2538 edge=46567a box=0,0,48,48,8
selected    48x48 border=14 c=ffd97a18 edge=ffd97a w=3 box=0,0,48,48,9
field       32x32 border=12 c=0c111c edge=5b6e99 box=0,0,32,32,8

button      48x48 border=14 c=4a7bc8..2b4d8c edge=8fb4ee box=0,0,48,48,10
button_gold 48x48 border=14 c=d49a35..8f5c14 edge=f7d98c box=0,0,48,48,10
button_red  48x48 border=14 c=c8504a..852a27 edge=f0a09a box=0,0,48,48,10
button_close 56x56 c=b8453f..772422 edge=f0c08a disc=28,28,26 c=ffffff w=5 line=19,19,37,37 line=37,19,19,37
tab         48x48 border=14 c=2c3957..202a42 edge=46567a box=0,0,48,48,10
tab_on      48x48 border=14 c=a87a2c..70491a edge=f7d98c box=0,0,48,48,10
check       40x40 c=0c111c edge=5b6e99 box=2,2,36,36,7
check_on    40x40 c=7be07b w=5 line=11,21,18,28,30,12
dot         24x24 c=ff5a4d..d42a20 edge=ffffff disc=12,12,11
knob        32x32 c=f7e2a8..c2923a edge=5e4210 disc=16,16,15

bar_back    24x20 border=8 c=0a0e17 edge=46567a w=1 box=0,0,24,20,7
bar         24x20 border=8 c=ffffff..b0b0b0 box=1,1,22,18,6
bar_gold    24x20 border=8 c=ffc94d like=bar
bar_red     24x20 border=8 c=f04a42 like=bar
bar_green   24x20 border=8 c=5fd465 like=bar
bar_blue    24x20 border=8 c=4fa3ff like=bar
)";

}  // namespace eng
