/*
 * Gives features and scripts a set of mostly independent static helpers: tips and questions to the
 * player, device reports, rounding, splitting of ids, random names and class checks on script
 * values. The float roundings widen their argument and call the double ones, so each rounding rule
 * lives in one place. The class checks rest either on the exact type name or on isA, which also
 * accepts derived classes. Little is kept between calls: the table of discount readings, parsed
 * once, and the available memory figure.
 */
#include "common/TessikUtils.h"

#include "assets/AssetLoader.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/random.h"
#include "engine/system/application.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/HttpUtils.h"
#include "storage/SystemConfig.h"
#include "tables/system/createPlayerTables.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

namespace Tessik::Util {

DESCRIBE(TessikUtils)

void TessikUtils::FloatTips(int32_t langId, const Ref<AnyList>& param) {
  SCRIPTED_STATIC(TessikUtils, FloatTips, langId, param);
  ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, ExtensionUtil::LuaToLanguage(langId, param),
                                       PanelName::MainUIField);
}
void TessikUtils::BattleFloatTips(int32_t langId, const Ref<AnyList>& param) {
  SCRIPTED_STATIC(TessikUtils, BattleFloatTips, langId, param);
  ToolTipsManager::Instance()->ShowTip(PanelName::BattleFloatTips, ExtensionUtil::LuaToLanguage(langId, param),
                                       PanelName::MainUIField);
}

void TessikUtils::UseDiamondReplaceBindDiamond(int32_t money, const Callback<void()>& confirmAction,
                                               const Callback<void()>& cancelAction) {
  SCRIPTED_STATIC(TessikUtils, UseDiamondReplaceBindDiamond, money, confirmAction, cancelAction);
  // `money` is the full price. With a price of 100 and 30 bound diamonds, the question names 30
  // and 70. The second number only makes sense when the price is above what the player holds, so
  // callers check that first. Nothing is paid here; that is left to confirmAction.
  const int32_t bound = PlayerAvatar::Player()->money_bind_diamond;
  const std::string question = TessikLanguageUtil::GetContentWithParams(98, bound, money - bound);
  ask({.title = kUsualTitle,
       .text = question,
       .onSure = confirmAction,
       .onCancel = cancelAction,
       .isModal = false,
       .isReversed = true});
}

// Asking has side effects: a closed function shows a tip and sends a report each time. Call it
// when the player tries to use the function, not to decide how something is drawn.
bool TessikUtils::IsDevadoFunc(int32_t id) {
  SCRIPTED_STATIC(TessikUtils, IsDevadoFunc, id);
  constexpr int32_t kClosedTip = 77605;
  if (!Global::isDevado) return false;
  const auto closed = GameData::global_params_helper::GetMajiaFunctionDict();
  const int32_t* value = closed->entries.tryGet(id);
  // Being listed is what closes a function. The value only fills in the tip's text, so an entry
  // with value 0 closes it too.
  if (!value) return false;
  FloatTips(kClosedTip, *value);
  HttpUtils::reportError(3020, fmt("未开启功能提示，functionId={0},encryptNo={1}", id, AssetLoader::encryptNo));
  return true;
}

void TessikUtils::PrintLog(const std::string& log) {
  SCRIPTED_STATIC(TessikUtils, PrintLog, log);
  // The switch is tested after the caller has built the text, so a costly text costs the same with
  // logging off.
  if (SystemConfig::printUILog) LoggerHelper::Info(log);
}

void TessikUtils::GraphicsInfo(bool isSupportShader3) {
  SCRIPTED_STATIC(TessikUtils, GraphicsInfo, isSupportShader3);
  std::vector<std::string> facts;
  for (auto fact : {"graphicsId", "graphicsName", "graphicsVendorId", "graphicsVersion"})
    facts.push_back(eng::deviceFact(fact));
  HttpUtils::reportError(1006, join(facts, ",") + (isSupportShader3 ? ",支持Shader3.0" : ",不支持Shader3.0"));
}

std::string TessikUtils::GetDeviceInfo() {
  SCRIPTED_STATIC(TessikUtils, GetDeviceInfo);
  std::string info;
  for (auto fact : {"model", "name", "type", "os", "memory", "graphicsMemory", "graphicsType"})
    info += fmt("{0}: {1}\n", fact, eng::deviceFact(fact));
  return info;
}

int32_t TessikUtils::GetDiscount(int32_t discount) {
  SCRIPTED_STATIC(TessikUtils, GetDiscount, discount);
  // Parsed when the first discount is asked for and kept from then on. The language is looked up
  // at each call, so a change of language takes effect at once.
  struct Readings {
    Ref<Map<std::string, int32_t>> byLanguage = make<Map<std::string, int32_t>>();
    Readings() {
      auto texts = TessikStringUtils::Convert2StringDict(GameData::ParamCells::text(280));
      for (auto& [language, reading] : *texts) byLanguage->entries.add(language, parse<int32_t>(reading));
    }
  };
  const int32_t* reading = eng::single<Readings>().byLanguage->entries.tryGet(SystemConfig::Language);
  // Any reading but 1 means percent off: 80 gives 20. A language that isn't listed is treated like
  // reading 1.
  if (reading && *reading != 1) return 100 - discount;
  // 80 becomes 8, but 85 stays 85, since the result is a whole number and can't hold 8.5.
  return discount % 10 == 0 ? discount / 10 : discount;
}

double TessikUtils::Clamp01(double source) {
  SCRIPTED_STATIC(TessikUtils, Clamp01, source);
  return std::clamp(source, 0.0, 1.0);
}
int64_t TessikUtils::CeilToLong(float source) {
  SCRIPTED_STATIC(TessikUtils, CeilToLong, source);
  // Widening a float to double is exact, so the result doesn't suffer from the detour.
  return DoubleCeilToLong(source);
}
int64_t TessikUtils::DoubleCeilToLong(double source) {
  SCRIPTED_STATIC(TessikUtils, DoubleCeilToLong, source);
  // ceil already gives a whole number, so trunc64 only changes the type: 2.1 gives 3 and -2.1
  // gives -2.
  return trunc64(std::ceil(source));
}
int64_t TessikUtils::RountToLong(float source) {
  SCRIPTED_STATIC(TessikUtils, RountToLong, source);
  return DoubleRountToLong(source);
}
int64_t TessikUtils::DoubleRountToLong(double source) {
  SCRIPTED_STATIC(TessikUtils, DoubleRountToLong, source);
  // 2.5 gives 2 and 3.5 gives 4.
  return roundEven(source);
}
int64_t TessikUtils::FloorToLong(float source) {
  SCRIPTED_STATIC(TessikUtils, FloorToLong, source);
  return DoubleFloorToLong(source);
}
int64_t TessikUtils::DoubleFloorToLong(double source) {
  SCRIPTED_STATIC(TessikUtils, DoubleFloorToLong, source);
  return trunc64(source);
}
int64_t TessikUtils::GetLongMin(int64_t x, int64_t y) {
  SCRIPTED_STATIC(TessikUtils, GetLongMin, x, y);
  return std::min(x, y);
}
int64_t TessikUtils::GetLongMax(int64_t x, int64_t y) {
  SCRIPTED_STATIC(TessikUtils, GetLongMax, x, y);
  return std::max(x, y);
}
int32_t TessikUtils::GetServerId(uint64_t dbid) {
  SCRIPTED_STATIC(TessikUtils, GetServerId, dbid);
  // The server is the upper half of the id and the sort id the lower half: 12884901895 is 3 * 2^32
  // + 7, so server 3 and sort id 7.
  return int32_t(dbid >> 32);
}
int32_t TessikUtils::getSortId(uint64_t dbid) {
  SCRIPTED_STATIC(TessikUtils, getSortId, dbid);
  // The cast keeps the low 32 bits. A lower half of 2^31 or more comes out negative.
  return int32_t(dbid);
}
int64_t TessikUtils::NormalizeMemory(int64_t byteData) {
  SCRIPTED_STATIC(TessikUtils, NormalizeMemory, byteData);
  // Whole megabytes, with the rest dropped: 1572864 bytes give 1.
  return byteData / (1 << 20);
}
bool TessikUtils::IsZeroFloat(float zero) {
  SCRIPTED_STATIC(TessikUtils, IsZeroFloat, zero);
  // denorm_min is the smallest float above 0, so this is no tolerance for rounding errors:
  // 0.000001 is not zero here.
  return std::abs(zero) <= std::numeric_limits<float>::denorm_min();
}
void TessikUtils::BeginUpdateAvailMemory() { SCRIPTED_STATIC(TessikUtils, BeginUpdateAvailMemory); }

template<class Row> static std::string randomPart() {
  const auto ids = Row::table->GetIndexList();
  // Draws a position in the list of ids and not an id, so gaps between ids do no harm. The table
  // needs at least one row.
  return Row::table[(*ids)[size_t(eng::range(0, int32_t(ids->size())))]]->name();
}
std::string TessikUtils::GetRandomName() {
  SCRIPTED_STATIC(TessikUtils, GetRandomName);
  const std::string last =
      eng::range(1, 10) % 2 == 1 ? randomPart<GameData::name_male>() : randomPart<GameData::name_female>();
  return randomPart<GameData::name_cute_first>() + last;
}

// Climbs from the object's class through its bases until the short name fits, so a derived class
// counts as well. A value that holds no object is simply false.
static bool isA(const Value& data, std::string_view className) {
  const Type* type = data.object() ? &data.object()->type() : nullptr;
  while (type && type->shortName() != className) type = type->base();
  return type;
}
bool TessikUtils::IsTypeof(const Value& data, const std::string& typeName) {
  SCRIPTED_STATIC(TessikUtils, IsTypeof, data, typeName);
  if (data.isNone()) throw NullReference("nothing has no class");
  return data.typeName() == typeName;
}
bool TessikUtils::IsDataClassType(const Value& data, const std::string& classType) {
  SCRIPTED_STATIC(TessikUtils, IsDataClassType, data, classType);
  // The test for none must come first, because IsTypeof throws on it.
  return !data.isNone() && IsTypeof(data, classType);
}
bool TessikUtils::IsDataFunction(const Value& data) {
  SCRIPTED_STATIC(TessikUtils, IsDataFunction, data);
  return isA(data, "function");
}
bool TessikUtils::IsDataPbMopUpReward(const Value& data) {
  SCRIPTED_STATIC(TessikUtils, IsDataPbMopUpReward, data);
  return isA(data, "PbMopUpReward");
}
int32_t TessikUtils::CheckAndGetData(const Value& data) {
  SCRIPTED_STATIC(TessikUtils, CheckAndGetData, data);
  if (isA(data, "function")) return getMember(*data.object(), "__tab").to<int32_t>();
  const std::string_view name = data.enumType() ? data.enumType()->name : "";
  // Compares what follows the last dot. Without a dot, rfind gives npos, and npos + 1 wraps to 0,
  // so the whole name is compared. Anything else gives 0.
  return name.substr(name.rfind('.') + 1) == "EquipmentType" ? data.to<int32_t>() : 0;
}

OPEN_STATIC_GETTER(TessikUtils, CurrentAvailMemory, &TessikUtils::CurrentAvailMemory);

}  // namespace Tessik::Util
