/*
 * Checks that space data survives the trip between XML and objects. The fixture wraps XML
 * fragments in a root element, loads them into a SpaceData and can save that back to text, so
 * tests compare fields, exceptions or whole documents. Gears take another route: they are
 * collected from live scene nodes on save, then parsed into a second object.
 */
#include "world/space/SpaceData.h"
#include "engine/world/Collider.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "world/space/actionRecords.h"

namespace {
struct SpaceFiles : testing::Test {
  TestEngine engine;
  static Ref<SpaceData> read(const std::string& sections) {
    const auto space = make<SpaceData>();
    space->Load(XmlElement::parse("<root>" + sections + "</root>"));
    return space;
  }
  // Each record brings its own entities block, so joining two gives sibling blocks whose ids must
  // still differ. The extra XML goes in unescaped.
  static std::string record(int id, const std::string& type, const std::string& more = "") {
    return "<entities><entity><id_i>" + toText(id) + "</id_i><type>" + type + "</type>" + more + "</entity></entities>";
  }
  static std::string saved(const Ref<SpaceData>& space) {
    const auto writer = make<SpaceWriter>();
    space->Save(writer.get());
    return writer->text;
  }
};
}  // namespace

TEST_F(SpaceFiles, MembersAreReadByTheirTypeAndWrittenOwnClassFirst) {
  const auto space = read(record(7, "PlayEffectAction",
                                 "<effect_id_i>a&lt;b</effect_id_i><sound_id_l/><sound_loop_b>True</sound_loop_b>"
                                 "<entity_id_i>5</entity_id_i><pos_x_i> -150 </pos_x_i><unknown>1</unknown>") +
                          record(8, "TimeScaleAction", "<time_scale_f>0.1</time_scale_f>") + "<gears><gear/></gears>");
  // Reading through the clone also proves that copying keeps the concrete action type and its
  // members.
  const auto effect = cast<EntityPlayEffectActionData>(space->entities->entityDic->entries[7]->Clone());
  EXPECT_EQ(effect->effect_id_i, "a<b");
  EXPECT_FALSE(effect->sound_id_l);
  EXPECT_EQ(SpaceDataConfig::ScaleToReal(effect->pos_x_i), -1.5f);

  const std::string text = saved(space);
  for (const char* lines : {"        <entity>\n            <effect_id_i>a&lt;b</effect_id_i>\n", "<sound_loop_b>False<",
                            "<entity_id_i>0<", "<time_scale_f>0.1<", "</is_not_notice_all_i>\n        </entity>\n"})
    EXPECT_NE(text.find(lines), text.npos) << lines;
  // read adds a root element again, so the saved one is cut off first: 6 characters in front and 8
  // behind, 14 in total.
  EXPECT_EQ(saved(read(text.substr(6, text.size() - 14))), text);
  EXPECT_EQ(EntityType::GetEntityTypeMap()->size(), 48);
}

TEST_F(SpaceFiles, DamageThrows) {
  EXPECT_THROW(read(record(1, "SpawnPoint")), MissingKey);
  // Type names are case-sensitive.
  EXPECT_THROW(read(record(1, "timeraction")), MissingKey);
  EXPECT_THROW(read(record(1, "TimerAction") + record(1, "CampAction")), DuplicateKey);
  EXPECT_THROW(read(record(1, "TimerAction", "<id_i>2</id_i>")), DuplicateKey);
  // An empty integer element is an error, whereas the empty sound_id_l above loads as unset.
  EXPECT_THROW(read(record(1, "TimerAction", "<show_i/>")), FormatError);
  EXPECT_THROW(
      read("<base_settings><day_farfog_l>1,2,3</day_farfog_l></base_settings>")->baseSettings->FarFogColorSetting(),
      FormatError);
}

TEST_F(SpaceFiles, PathsAndFogFollowFromTheMap) {
  // Static state that the asset paths depend on, so it is set before they are requested.
  SystemConfig::IsDevado = "1";
  const auto space = read(
      "<global_params><mapname>89999</mapname></global_params><base_settings><lightmaps_l>a,b</lightmaps_l>"
      "<night_farfog_l>255,0,0,0,0,255,10,80</night_farfog_l></base_settings>");
  EXPECT_EQ(space->AssetsInfo()->entries["scenes/89999/89999.unity3d"], "89999");
  EXPECT_EQ(space->LightmapPaths()->entries[SceneTimeType::NONE]->items.back(), "Scenes/89999/b");
  EXPECT_FALSE(space->LightmapPaths()->entries[SceneTimeType::DAY]);
  // The second colour comes from numbers four to six: 0,0,255 scales to 0,0,1.
  EXPECT_EQ((*space->baseSettings->FarFogColorSetting()->entries[SceneTimeType::NIGHT])[1], Color(0, 0, 1));
  EXPECT_FALSE(space->baseSettings->FarFogDistanceSetting()->entries.has(SceneTimeType::DAY));
  // Paths follow the current mapname: 90001 gains the devado2 prefix, while 89999 and the
  // non-numeric meadow do not.
  space->globalParams->mapname = "90001";
  EXPECT_TRUE(space->AssetsInfo()->entries.has("devado2/scenes/90001/90001.unity3d"));
  space->globalParams->mapname = "meadow";
  EXPECT_TRUE(space->AssetsInfo()->entries.has("scenes/meadow/meadow.unity3d"));
  // Scaling by 100 gives -123.9, which is cut toward zero; rounding would give -124.
  EXPECT_EQ(SpaceDataConfig::RealToScale(-1.239f), -123);
}

namespace {
class Lever : public BHGearBase {
  CLASS(Lever, BHGearBase);
  FIELD(0, int32_t, steps, 3);
  FIELD(0, Text, sound);
};
}  // namespace
DESCRIBE(Lever)

TEST_F(SpaceFiles, GearsAreWrittenFromTheSceneAndReadBack) {
  eng::Node* lever = eng::create("lever", eng::create("bare", eng::create("traps")));
  lever->add<eng::BoxCollider>();
  lever->add<Lever>();
  lever->add<BHGearBase>();
  const auto gears = make<GearsData>(), readBack = make<GearsData>();
  const auto writer = make<SpaceWriter>();
  // Without a trapname nothing is written, so the same writer can be reused below.
  gears->Save(writer.get());
  EXPECT_EQ(writer->text, "");
  gears->trapname = "traps";
  gears->Save(writer.get());
  readBack->Load(XmlElement::parse(writer->text));
  ASSERT_EQ(readBack->gearList.size(), 1);
  EXPECT_EQ(readBack->gearList[0]->gameObjectName, "lever");
  EXPECT_EQ(readBack->gearList[0]->argName, "steps,sound,||");
  EXPECT_EQ(readBack->gearList[0]->argType, "int32,string,||");
  // The unset sound keeps its empty slot, so names, types and values line up by position.
  EXPECT_EQ(readBack->gearList[0]->arg, "3,,||");
  EXPECT_THROW(readBack->Load(XmlElement::parse("<gears><gear/></gears>")), MissingKey);
}
