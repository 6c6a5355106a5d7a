/*
 * Supplies replacements for content of the game, chosen by name. standInFor decides from folder
 * and extension which kind of replacement a bundle gets; standInText writes the text for kinds
 * that are read from text, taking a ready one from the table of built-ins if there is one;
 * makeStandIn creates a finished asset of a requested type. A scene passes through both of the
 * last two, as makeStandIn reads the text that standInText writes. Nothing is remembered here
 * between calls.
 */
#include "engine/assets/standIns.h"

#include "engine/assets/assets.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Skin.h"
#include "engine/templates/Template.h"
#include "engine/templates/wordLines.h"
#include "engine/world/figures.h"
#include "kernel/text.h"

namespace eng {

namespace {
struct BuiltIn {
  std::string_view name;  // as asked for; a bundle may have it in lower case and with extension
  std::string_view text;
};

// Shared by the four system_config entries of the table below, so a change here reaches all of
// them.
constexpr std::string_view kSystemConfig = R"(<config>
  <mode releaseMode="0"/>
  <cfg url=""/>
  <useplatformflag is_use_platform_url="0"/>
  <runMode lua="1"/>
  <isORVELSDK orvelsdk="0"/>
</config>
)";

// Ready texts by name, searched from the top by builtInText. The names carry no template
// extension, because it is cut off before the search; an entry written with it would not be found.
// Those that begin with "node 1" are templates: the indentation says which node belongs to which,
// "off" marks nodes that start switched off, and img= names a sprite of the skin. Number and Rank
// take in DigitPlace with use=, so its name must stay in step with theirs. The remaining entries
// are configuration in XML or JSON.
constexpr BuiltIn kBuiltIns[] = {
    {"Dialog/ConfirmBox", R"(node 1
ConfirmBox layer=UI
  Canvas 720x1440 pivot=0.5,0.5 +eng.Canvas order=100 +eng.Scaler +eng.HitTester
    ScaleImage_shade fill c=000000b2
    frame 660x300 anchor=0.5,0.5,0.5,0.5 pivot=0.5,0.5 img=panel
    labTip 600x190 anchor=0.5,0.5,0.5,0.5 pivot=0.5,0.5 @0,40 "" al=4 fs=26
    btnConfirm 160x60 anchor=0.5,0.5,0.5,0.5 pivot=0.5,0.5 @-100,-100 img=button_gold +eng.Button
      Text fill "OK" al=4 fs=24
    btnCancel 160x60 anchor=0.5,0.5,0.5,0.5 pivot=0.5,0.5 @100,-100 img=button +eng.Button
      Text fill "Cancel" al=4 fs=24
)"},
    {"Dialog/Container_UpdateMessageBox", R"(node 1
Container_UpdateMessageBox 720x1440 layer=UI +eng.Canvas order=100 +eng.Scaler +eng.HitTester
  frame 660x470 @30,-320 img=panel
  Label_txtqinaide 600x200 @60,-400 al=4 fs=26
  Label_txtwifi 600x60 @60,-610 al=4
  Button_queding 160x60 @380,-700 img=button_gold +eng.Button
    label fill "OK" al=4 fs=24
    sharedtishi 20x20 @140,0 off img=dot
  Button_quxiao 160x60 @180,-700 +eng.Button
    label fill "Cancel" al=4 fs=24
    sharedtishi 20x20 @140,0 off img=dot
  Button_bangzhu 60x60 @600,-340 +eng.Button
    label fill "?" al=4 fs=24
    sharedtishi 20x20 @40,0 off img=dot
  Container_tip 600x300 @60,-800
    Button_close 60x60 @540,0 +eng.Button
      label fill "x" al=4 fs=24
      sharedtishi 20x20 @40,0 off img=dot
)"},
    {"Dialog/ProgressBar", R"(node 1
ProgressBar layer=UI
  Canvas 720x1440 +eng.Canvas +eng.Scaler +eng.HitTester
    Image_bg 720x1440 anchor=0.5,0.5,0.5,0.5 pivot=0.5,0.5 img=backdrop
    Pivot 600x120 anchor=0.5,0,0.5,0 @-300,120
      labTip 600x24 @0,0 "" al=4
      labFloatTip 600x24 @0,-30 "" al=4
      Label 600x24 @0,-60 al=4
      LoadBar_bg 600x20 @0,-90 img=bar_back
      LoadBar_mask 600x20 @0,-90 img=bar_gold +eng.Mask
        LoadBar_fx 600x20
  LoadBarUICamera +eng.Camera orthographic=true size=5
)"},
    {"Widgets/ItemGrid", R"(node 1
ItemGrid 96x96
  ScaleImage_slot fill img=slot
  Container_yanse 90x90 @3,-3
  Container_icon 72x72 @12,-12
  Container_yansekuang 90x90 @3,-3
  Image_suo 20x24 @8,-64 img=lock off
  Image_jinzhiicon 24x24 @66,-6 img=button_close off
  Container_xingji 80x16 @8,-6
    Image_xing0 16x16 img=star
    Image_xing1 16x16 @14,0 img=star
    Image_xing2 16x16 @28,0 img=star
    Image_xing3 16x16 @42,0 img=star
  ScaleImage_sharedshuliangbg 30x22 @58,-68 c=00000099 off
  Label_txtshuliang 82x22 @6,-68 "" fs=19 al=5
)"},
    {"Widgets/MaterialIcon", R"(node 1
MaterialIcon 96x96
  ScaleImage_slot fill img=slot
  Container_yanse 90x90 @3,-3
  Container_icon 72x72 @12,-12
  Container_yansekuang 90x90 @3,-3
    holder 90x90
  ScaleImage_sharedshuliangbg 30x22 @58,-68 c=00000099 off
  Label_txtshuliang 82x22 anchor=0.5,1,0.5,1 @-42,-68 "" fs=19 al=5
  Image_shangshengicon 20x20 @70,-6 img=up off
  Container_shengjishuliang 40x22 @6,-6 off
    Label_txtshuliang fill "" fs=19 al=3 c=80ff60
  fx_ui_xianyu_tisheng_jiantou 20x20 @70,-6 img=up off
  ScaleImage_sharedxuanzhongkuang fill img=selected off
)"},
    {"Widgets/PlayerHead", R"(node 1
PlayerHead 96x96
  Container_icon 84x84 @6,-6
  Container_touxiangkuang 96x96
  Container_vip 44x24 @52,-72
    Container_vipbg 24x24
    Label_txtdengji 24x24 @20,0 "" fs=17 al=4
)"},
    {"Widgets/CurrencyItem", R"(node 1
CurrencyItem 200x44
  ScaleImage_back fill img=field
  Container_icon 36x36 @6,-4
  Label_txtGold 110x44 @48,0 "" fs=22 al=3
)"},
    {"Widgets/DigitPlace", R"(node 1
DigitPlace 26x40
  Image_digit0 fill img=digit_0
  Image_digit1 fill img=digit_1 off
  Image_digit2 fill img=digit_2 off
  Image_digit3 fill img=digit_3 off
  Image_digit4 fill img=digit_4 off
  Image_digit5 fill img=digit_5 off
  Image_digit6 fill img=digit_6 off
  Image_digit7 fill img=digit_7 off
  Image_digit8 fill img=digit_8 off
  Image_digit9 fill img=digit_9 off
)"},
    {"Widgets/Number", "node 1\nNumber 160x40\n  item use=Widgets/DigitPlace.prefab off\n"},
    {"Widgets/ModelView", "node 1\nModelView 320x400\n"},
    {"Widgets/SlashText", R"(node 1
SlashText 100x32
  Label_txtyuanjia 100x32 "" fs=22 al=4
  ScaleImage_huaxian 104x2 @-2,-16 c=ff6060
)"},
    {"Widgets/Stars", R"(node 1
Stars 176x32
  Image_xing0 32x32 @0,0 img=star
  Image_xing1 32x32 @36,0 img=star
  Image_xing2 32x32 @72,0 img=star
  Image_xing3 32x32 @108,0 img=star
  Image_xing4 32x32 @144,0 img=star
)"},
    {"Widgets/Rank", R"(node 1
Rank 66x48
  Image_paihang1 48x48 @5,0 img=knob c=ffd84a off
    label fill "1" al=4 fs=28 c=402800
  Image_paihang2 48x48 @5,0 img=knob c=d8dce8 off
    label fill "2" al=4 fs=28 c=402800
  Image_paihang3 48x48 @5,0 img=knob c=d89058 off
    label fill "3" al=4 fs=28 c=402800
  Image_paihang100 66x48 c=00000000 off
    label fill "99+" al=4 fs=26
  Image_weishangbang 20x40 @19,-4 img=digit_minus off
  Container_meishuzi 66x40 @0,-4
    Container_num0 use=Widgets/DigitPlace.prefab @7,0
    Container_num1 use=Widgets/DigitPlace.prefab @33,0
)"},
    {"Widgets/DropDown", R"(node 1
DropDown 240x48
  ScaleImage_back fill img=field
  Label_txtSelected 180x48 @12,0 "" fs=22 al=3
  Button_xialacaidan fill c=00000000
    Image_arrow 32x32 @200,-8 img=down
  Button_close fill c=00000000 off
    Image_arrow 32x32 @200,-8 img=up
  ScrollView_scrollView 240x264 @0,-50 off +ExtendComponent.ReorderUISortingOrder
    sharedxialaliebiaobg 240x264 img=tip
    mask 240x264 +eng.Mask
      content =List 240x44
        item 240x44 off
          Label_label 216x44 @12,0 "" fs=22 al=3
)"},
    {"Dialog/MovieCamera", "node 1\nMovieCamera +eng.Camera\n  MovieTexture +eng.Video\n"},
    {"Icon", "node 1\nIcon 64x64 img=\"\"\n"},
    {"Cube", "node 1\nCube +eng.MeshRenderer mesh=cube shared=#ffffff +eng.BoxCollider\n"},
    {"Global/MainCamera", "node 1\nMainCamera tag=MainCamera +eng.Camera\n  effects\n"},
    {"Global/UIModelCamera",
     "node 1\nUIModelCamera +eng.Camera clear=Depth fieldOfView=30 order=25 far=30 layers=4294967263\n"},
    {"system_config", kSystemConfig},
    {"system_config_android", kSystemConfig},
    {"system_config_ios", kSystemConfig},
    {"system_config_pc", kSystemConfig},
    {"VersionInfo", R"(<config>
  <ProgramVersion>1.0.0.0</ProgramVersion>
  <ResourceVersion>1.0.0.0</ResourceVersion>
  <GameLoaderVersion>1.0.0.0</GameLoaderVersion>
  <ProgressBarBgVersion>1.0.0.0</ProgressBarBgVersion>
</config>
)"},
    {"literal", "{}"},
};

// The part of a scene below its root. standInText puts "scene 1" and the name of the root in
// front, so the line break at the start is needed to end the root's line, and the two spaces make
// Mesh and Water its children.
constexpr std::string_view kFlatLand = R"(
  Mesh layer=Terrain scale=200 +eng.Ground +eng.MeshRenderer mesh=plane shared=#6f9a55
  Water layer=Water
)";

// The extension with its dot, or nothing: "a/b.png" gives ".png", while "a.b/c" gives nothing,
// because a slash follows the last dot and the dot so belongs to a folder. The result is a view
// into the name.
std::string_view extensionOf(std::string_view name) {
  size_t dot = name.rfind('.');
  return dot == name.npos || name.find('/', dot) != name.npos ? std::string_view() : name.substr(dot);
}
}  // namespace

std::optional<std::string> builtInText(std::string_view name) {
  // Templates are asked for with and without their extension; both forms lead to the same entry.
  if (name.ends_with(kTemplateExt)) name.remove_suffix(kTemplateExt.size());
  for (const BuiltIn& one : kBuiltIns)
    if (equalNoCase(one.name, name)) return std::string(one.text);
  // A name with this prefix counts as known whatever follows, and gets a text without content.
  // That differs from nullopt, which tells standInText to go on and make up a text. Unlike the
  // table, the prefix is compared with its case.
  return name.starts_with("system_lang_") ? std::optional<std::string>("") : std::nullopt;
}

// The rules are tried from the top and the first that fits decides, so the special folders have to
// stand before the table of extensions. Names are compared with their case, so they are expected
// in lower case.
StandIn standInFor(std::string_view name) {
  static constexpr std::pair<std::string_view, StandIn> kExtensions[] = {
      {kTemplateExt, StandIn::Text}, {".controller", StandIn::Text}, {".png", StandIn::Picture},
      {".jpg", StandIn::Picture},    {".ttf", StandIn::Font},        {".mp3", StandIn::Sound},
      {".wav", StandIn::Sound},      {".ogg", StandIn::Sound},       {".mat", StandIn::Material},
      {".shader", StandIn::Shader}};
  // Taken once for all rules below; empty for a name without one, which only the last folder rule
  // treats specially.
  std::string_view extension = extensionOf(name);
  if (extension == ".folder")
    return contains(name, "shader") || contains(name, "shared") ? StandIn::Nothing : StandIn::None;
  // Before the table, since a picture in an atlas folder, such as "atlas/shop/a.png", must become
  // Sprites and not Picture.
  if (name.starts_with("atlas/") && extension != ".json") return StandIn::Sprites;
  // Of the JSON files in an atlas folder only the index itself is replaced. Another, such as
  // "atlas/shop/b.json", fits no later rule and ends as None.
  if (name.starts_with("atlas/") && name.ends_with("/atlas.json")) return StandIn::Text;
  // A template under gui/ is a Panel; the table would make it plain Text, and standInText would
  // then end with a cube instead of an empty panel.
  if (name.starts_with("gui/") && extension == kTemplateExt) return StandIn::Panel;
  for (auto& [ending, kind] : kExtensions)
    if (extension == ending) return kind;
  // Reached only by extensions that the table lacks: "scenes/town.png" is a Picture already. Of
  // the rest, a name without extension is a Picture and one with any other extension is a Scene.
  if (name.starts_with("scenes/")) return extension.empty() ? StandIn::Picture : StandIn::Scene;
  return StandIn::None;
}

// Writes the text for a bundle. The order matters here as well: a built-in text wins over the
// kind, and the kind wins over the folder.
std::string standInText(StandIn kind, const std::string& bundleName) {
  if (auto text = builtInText(bundleName)) return *text;
  // Every atlas gets the same index, which lists all icons of the skin and points to one bundle
  // for them.
  if (bundleName.ends_with("/atlas.json")) return skin().atlasIndex("atlas/skin.prefab");
  // The name becomes the first word of a line in the texts below, so it has to go through asWord.
  std::string name = asWord(assetNameOf(bundleName));
  // An empty root of 720x1440, the same size as the canvases of the built-in dialogs.
  if (kind == StandIn::Panel) return "node 1\n" + name + " 720x1440 grown\n";
  if (kind == StandIn::Scene) return "scene 1\n" + name + std::string(kFlatLand);
  // Asked before the folders, so that a controller inside characters/ gets the text of a
  // controller and not a model.
  if (bundleName.ends_with(".controller")) return std::string(standInController());
  if (bundleName.starts_with("fx/")) return standInEffect(bundleName);
  if (bundleName.starts_with("characters/")) return standInModel(bundleName);
  // What fits nothing above is still visible: a light grey cube under the name of the asset.
  return "node 1\n" + name + " +eng.MeshRenderer mesh=cube shared=#c0c0c0\n";
}

// Creates an asset without any file. The types are compared by address, so only exactly the listed
// ones are served; any other kind gives null, and the caller has to expect that.
Ref<Asset> makeStandIn(const Type& kind, const std::string& name) {
  auto grey = [] { return Texture::create(64, 64, {128, 128, 128}); };
  Ref<Asset> asset;
  if (&kind == &Sprite::classType())
    asset = Sprite::of(grey());
  else if (&kind == &Texture::classType())
    asset = grey();
  else if (&kind == &SoundClip::classType()) {
    auto clip = make<SoundClip>();
    // As many samples as the rate make the length exactly one second: 44100 / 44100. The bytes
    // stay empty, which means silence, so whoever waits for the end of the sound still gets one.
    clip->samples = clip->rate;
    asset = clip;
  } else if (&kind == &Material::classType())
    asset = Material::plain(standInColor(name));
  else if (&kind == &Font::classType() || &kind == &Shader::classType())
    asset = cast<Asset>(kind.make());
  else if (&kind == &SceneAsset::classType())
    asset = SceneAsset::read(name, standInText(StandIn::Scene, name));
  if (asset) asset->name = name;
  return asset;
}

}  // namespace eng
