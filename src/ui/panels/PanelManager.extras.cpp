// Panels on a wide screen, and two aids for developers.
#include "ui/panels/PanelManager.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/ColorDefine.h"
#include "engine/Rectangle.h"
#include "engine/system/files.h"
#include "engine/ui/Text.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/lua/Lua.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/TessikUILayer.h"

// Asks the scripts until they know it.
static float wideScreenScale(float& known, const char* key) {
  if (known >= 0) return known;
  const auto scales = script::lua().globals().table("PCPanelAdjustConfig.GlobalScale");
  // The fallback is returned without being kept. `known` stays below 0, so the next call looks
  // again and picks up the scripts' number once the table holds one.
  if (!scales || !scales->member(key).isNumber()) return 0.625f;
  return known = scales->get<float>(key);
}

float PanelManager::PcFullScreenPanelScale() {
  GETTER(PcFullScreenPanelScale);
  return wideScreenScale(pcFullScreenPanelScale_, "FullScreenPanel");
}

float PanelManager::PcOtherPanelScale() {
  GETTER(PcOtherPanelScale);
  return wideScreenScale(pcOtherPanelScale_, "OtherPanel");
}

// The dimming mask must cover the screen, however small its panel becomes.
static void widenMask(eng::Node& panel) {
  constexpr const char* kMask = "ScaleImage_sharedZhezhao";
  eng::Node* mask = panel.find(kMask);
  if (!mask && panel.childCount() > 0) mask = panel.child(0)->find(kMask);
  if (!mask || !mask->rect()) return;
  // With both anchors on one point, `extra` is the full size and not a margin to the parent. The
  // mask shrinks with its panel: at a scale of 0.625 its 3000 units still span 1875.
  mask->rect()->anchors({0.5f, 0.5f}, {0.5f, 0.5f});
  mask->rect()->pivot({0.5f, 0.5f});
  mask->rect()->at({});
  mask->rect()->extra({3000, 3000});
}

void PanelManager::fitToWideScreen(eng::Node& go, const Panel& panel) {
  if (panel.layer >= TessikUILayer::LayerUnderPanel) {
    widenMask(go);
    const bool fillsScreen = panel.tabType == TabType::Have || panel.layer == TessikUILayer::LayerUnderPanel ||
                             panel.layer == TessikUILayer::LayerTabPanel;
    go.localScale(Vec3::one * (fillsScreen ? PcFullScreenPanelScale() : PcOtherPanelScale()));
  }
  // The table is looked up by the node's name, so AddToUILayer has to set the name before it calls
  // this. Panels of layers below LayerUnderPanel skip the scale above but still get these
  // settings.
  const auto parts = script::lua().globals().table("PCPanelAdjustConfig." + go.name);
  if (!parts) return;
  for (const Value& path : parts->keys()) {
    eng::Node* part = go.find(toText(path));
    const Ref settings = cast<script::ScriptTable>(parts->at(path).object());
    if (!part || !settings) continue;
    for (const Value& key : settings->keys()) AdjustPCPanelByLuaCfg(part, toText(key), toText(settings->at(key)));
  }
}

// `scale` takes one number, the other keys a pair: `pos` with "10,-20" goes on as {10, -20}.
// Further numbers are ignored, a lone one does nothing, and a pair that can't be read is logged
// and leaves the node as it was.
void PanelManager::AdjustPCPanelByLuaCfg(eng::Node* rt, const std::string& key, const std::string& value) {
  SCRIPTED(AdjustPCPanelByLuaCfg, rt, key, value);
  if (key == "scale") {
    if (const auto scale = tryParse<float>(value)) rt->localScale(Vec3::one * *scale);
    return;
  }
  const auto numbers = split(value, ",");
  if (numbers.size() < 2) return;
  const auto x = tryParse<float>(numbers[0]), y = tryParse<float>(numbers[1]);
  if (!x || !y) return LoggerHelper::Error(fmt("PCPanelAdjustConfig: {0} of {1} is {2}", key, rt->path(), value));
  AdjustPCPanelByVector(rt, key, {*x, *y});
}

void PanelManager::AdjustPCPanelByVector(eng::Node* rt, const std::string& key, Vec2 vec) {
  SCRIPTED(AdjustPCPanelByVector, rt, key, vec);
  eng::Rectangle& rect = rt->makeRect();
  if (key == "pos") rect.at(vec);
  // Counts from where the part stands now, unlike `pos`: from {10, 5}, "3,-2" leads to {13, 3},
  // and applied again to {16, 1}.
  if (key == "deltaPos") rect.at(rect.at() + vec);
  if (key == "pivot") rect.pivot(vec);
  if (key == "sizeDelta") rect.extra(vec);
  if (key == "anchorMin") rect.anchorLo(vec);
  if (key == "anchorMax") rect.anchorHi(vec);
  if (key == "offsetMin") rect.cornerLo(vec);
  if (key == "offsetMax") rect.cornerHi(vec);
}

void PanelManager::WriteFile() {
  SCRIPTED(WriteFile);
  std::vector<std::pair<int32_t, float>> times;
  for (const auto& [id, seconds] : openSeconds_) times.emplace_back(id, seconds);
  // The slowest panels come first, and equal times keep the order of openSeconds_. That map isn't
  // emptied here, so a later call lists the same panels again under a new heading.
  std::ranges::stable_sort(times, [](auto& a, auto& b) { return a.second > b.second; });
  const std::string path = eng::writableDir() + "/PanelShow/PanelShow.txt", rule(53, '=');
  std::string text = eng::readFileIfAny(path).value_or("") + rule + "\nnew record\n" + rule + "\n";
  for (const auto& [id, seconds] : times) text += fmt("{0,-30}{1,-45}\n", id, seconds);
  eng::replaceFile(path, text);
}

// OnPrefabLoaded calls this before it adds the panel's class, so the mark lands on the texts that
// the template brings along. Code that sets a label's text later replaces the mark.
void PanelManager::ResetText(eng::Node* go) {
  SCRIPTED(ResetText, go);
  if (eng::engine().options.platform != "windowsEditor") return;
  const std::string mark =
      ColorDefine::GetColorHtmlStringByColorId(ColorDefine::COLOR_ID_RED, "(没有读取中文表id,改！)");
  for (eng::Text* label : go->below<eng::Text>(true)) label->text(label->text() + mark);
}
