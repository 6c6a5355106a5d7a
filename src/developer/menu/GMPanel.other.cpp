/*
 * Memory helpers and a few settings of the running client, each behind a menu entry. Entries with
 * a fixed value do not call the engine themselves: they build the command line that a user could
 * have typed and pass it to runLine, which fills mCurInput and mCurArgs before the handler reads
 * them. So a preset and a typed command share one path, with the same checks and the same report.
 */
#include "developer/menu/GMPanel.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "engine/world/Renderer.h"
#include "script/lua/Lua.h"

// The groups "内存" and "其它".

void GMPanel::AddGMItems_Memory() {
  addOwn({{"内存/GC 一下", &GMPanel::collectGarbage},
          {"内存/UnloadUnuseAsset", &GMPanel::unloadUnused},
          {"内存/缩减 CombineMesh 大小", &GMPanel::ReduceCombineMeshSize},
          {"内存/打印真彩色纹理", &GMPanel::PrintTrueColorTexs}});
}

// Only the scripts leave garbage behind.
void GMPanel::collectGarbage() { script::lua().load("collectgarbage()", "=GMPanel")->call({}); }
void GMPanel::unloadUnused() { eng::freeUnused(); }

// Paints all vertices of the active renderers' meshes white, in place. The number of vertices
// stays as it was and the former colours are not kept. changed() comes after the loop, once a mesh
// is written completely.
void GMPanel::ReduceCombineMeshSize() {
  for (eng::MeshRenderer* renderer : activeOf<eng::MeshRenderer>()) {
    if (!renderer->mesh) continue;
    for (eng::Mesh::Vertex& vertex : renderer->mesh->vertices) vertex.color = {255, 255, 255};
    renderer->mesh->changed();
  }
}

void GMPanel::PrintTrueColorTexs() {
  for (const Ref<eng::Asset>& asset : eng::assets().living(typeOf<eng::Texture>())) {
    const eng::Texture& texture = *cast<eng::Texture>(asset);
    // The format is fixed text, not read from the texture; only name, width and height differ from
    // line to line.
    eng::error(fmt("{0}, RGBA32, {1}*{2}", texture.name, texture.width(), texture.height()));
  }
}

void GMPanel::AddGMItems_Other() {
  addOwn({{"其它/帧率/设置帧率", &GMPanel::SetTargetFrameRate, "SetTargetFrameRate 30"}});
  // The entry for 60 runs "SetTargetFrameRate 60". The lambda copies the pointer to a literal,
  // which stays valid long after this loop has ended.
  for (const auto& [name, rate] : {std::pair("不限帧率", "-1"), {"帧率 60", "60"}, {"帧率 30", "30"}})
    AddGMItem(
        std::string("其它/帧率/") + name,
        [this, rate] { runLine(std::string("SetTargetFrameRate ") + rate, &GMPanel::SetTargetFrameRate); }, "",
        nullptr);
  addOwn({{"其它/帧率/当前帧率", &GMPanel::PrintTargetFrameRate},
          {"其它/分辨率/x", &GMPanel::SetResolution, "SetResolution 0.5"}});
  for (const char* factor : {"1.0", "0.9", "0.7", "0.8", "0.6", "0.5", "0.4"})
    AddGMItem(
        std::string("其它/分辨率/") + factor,
        [this, factor] { runLine(std::string("SetResolution ") + factor, &GMPanel::SetResolution); }, "", nullptr);
  addOwn({{"其它/清理 Preferences", &GMPanel::clearPreferences},
          {"其它/打印显卡信息", &GMPanel::PrintGraphicsInfos},
          {"其它/打印系统信息", &GMPanel::printSystem}});
}

void GMPanel::runLine(const std::string& line, Function function) {
  mCurInput = line;
  // Handlers take their arguments from here, so the split must come before the call:
  // "SetResolution 0.5" gives the method's word at index 0 and "0.5" at index 1.
  mCurArgs = split(line, " ");
  (this->*function)();
}

void GMPanel::SetTargetFrameRate() {
  // The value sits at index 1, so fewer than two words cannot hold one; the words that did arrive
  // are logged to show what was parsed.
  if (mCurArgs.size() < 2) {
    eng::error(fmt("mCurArgs.Length {0}", int32_t(mCurArgs.size())));
    for (size_t i = 0; i < mCurArgs.size(); i++) eng::error(fmt("mCurArgs {0}, {1}", int32_t(i), mCurArgs[i]));
    return SetCurResult("指令错误，没找到 framerate 参数");
  }
  const auto rate = number<int32_t>(1);
  if (!rate) return;
  eng::frameRate(*rate);
  // Reads the rate back from the engine, so the report shows what is in force rather than what was
  // asked for.
  SetCurResult(fmt("设置成功，当前帧率：{0}", eng::frameRate()));
}
void GMPanel::PrintTargetFrameRate() { SetCurResult(fmt("当前：{0}", eng::frameRate())); }

void GMPanel::clearPreferences() { eng::preferences().clear(); }

// Keeps the facts whose name contains the given part: "graphics" leaves graphicsMemory and
// graphicsType. The prefix is put before each name in the output.
static std::string facts(std::string_view part, std::string_view before) {
  std::string lines;
  for (const char* name : {"model", "name", "type", "os", "memory", "graphicsMemory", "graphicsType", "packageName"})
    if (contains(name, part)) lines += fmt("{0}{1}: {2}\n", before, name, eng::deviceFact(name));
  return lines;
}
void GMPanel::PrintGraphicsInfos() {
  mCurResult = facts("graphics", "");
  eng::error(mCurResult);
}
void GMPanel::printSystem() { SetCurResult(facts("", "Application.")); }
