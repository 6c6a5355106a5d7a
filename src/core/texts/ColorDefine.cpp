/*
 * Turns ids of the colour table into colours and into rich text wrapped in colour tags. Lookups by
 * id meet in one helper, which keeps the colour and its hex token together in a cache, so both
 * come from the same row. The methods for qualities and names have no data of their own: unless
 * scripts replace them, they log and then give 0 or throw.
 */
#include "core/texts/ColorDefine.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/OrderedMap.h"
#include "kernel/text.h"
#include "tables/basic/textTables.h"

namespace Common::Global {

DESCRIBE(ColorDefine, ColorConst)

namespace {
struct Known {
  Color color;
  std::string token;
};
struct Cache : OrderedMap<int32_t, Known> {};

// Two upper-case hex digits for each channel: 255, 128, 0 become "#FF8000".
std::string tokenOf(int32_t r, int32_t g, int32_t b) { return fmt("#{0:X2}{1:X2}{2:X2}", r, g, b); }

const Known& known(int32_t id) {
  static const Known white{Color::white, "#FFFFFF"};
  auto& cache = eng::single<Cache>();
  if (const Known* one = cache.tryGet(id)) return *one;
  auto row = GameData::color::table[id];
  // A missing row is not cached, so such an id is looked up in the table again on the next call.
  if (!row) return white;
  const int32_t r = row->r(), g = row->g(), b = row->b();
  // The row's channels are divided by 255 for Color, so 51 becomes 0.2, while the token is made
  // from the undivided numbers.
  return cache.add(id, {{r / 255.f, g / 255.f, b / 255.f}, tokenOf(r, g, b)});
}

std::string inColor(const std::string& token, const std::string& content) {
  return "<color=" + token + ">" + content + "</color>";
}
}  // namespace

Color ColorDefine::GetColorById(int32_t colorId) {
  SCRIPTED_STATIC(ColorDefine, GetColorById, colorId);
  return known(colorId).color;
}
std::string ColorDefine::GetColorHexToken(int32_t colorId) {
  SCRIPTED_STATIC(ColorDefine, GetColorHexToken, colorId);
  return known(colorId).token;
}
std::string ColorDefine::GetColorHtmlStringByColorId(int32_t colorId, const std::string& content) {
  SCRIPTED_STATIC(ColorDefine, GetColorHtmlStringByColorId, colorId, content);
  return inColor(GetColorHexToken(colorId), content);
}
std::string ColorDefine::GetColorHtmlString(int32_t r, int32_t g, int32_t b, const std::string& content) {
  SCRIPTED_STATIC(ColorDefine, GetColorHtmlString, r, g, b, content);
  return inColor(tokenOf(r, g, b), content);
}

Color ColorDefine::GetColorByHex(const Text& hex) {
  SCRIPTED_STATIC(ColorDefine, GetColorByHex, hex);
  // The "#" must be left out: "#FF8000" has seven units and gives white, so a token from
  // GetColorHexToken can't be passed as it is.
  if (u16len(hex.view()) != 6) return Color::white;
  auto channel = [&](int at) { return uint8_t(parseHex(u16sub(hex.view(), at, 2))); };
  return Color32(channel(0), channel(2), channel(4));
}

int32_t ColorDefine::GetNewQualityColorId(int32_t quality) {
  SCRIPTED_STATIC(ColorDefine, GetNewQualityColorId, quality);
  eng::error("_newQualityColorDict 不存在品质:" + toText(quality));
  return 0;
}
Color ColorDefine::GetNewQualityColor(int32_t quality) {
  SCRIPTED_STATIC(ColorDefine, GetNewQualityColor, quality);
  int32_t id = GetNewQualityColorId(quality);
  // 0 means that the quality has no id, so it must not reach the colour lookup.
  if (id == 0) throw MissingKey("no colour belongs to the quality " + toText(quality));
  return GetColorById(id);
}
std::string ColorDefine::GetQualityWithColorHtmlString(int32_t qualityId, const std::string& content) {
  SCRIPTED_STATIC(ColorDefine, GetQualityWithColorHtmlString, qualityId, content);
  // Here 0 is not treated as missing: the content takes the colour of id 0, which is white if the
  // table has no such row.
  return GetColorHtmlStringByColorId(GetNewQualityColorId(qualityId), content);
}
std::string ColorDefine::GetColorName(int32_t colorId) {
  SCRIPTED_STATIC(ColorDefine, GetColorName, colorId);
  LoggerHelper::Debug("Config not exist! colorId is:" + toText(colorId));
  throw MissingKey("the colour " + toText(colorId) + " has no name");
}

}  // namespace Common::Global
