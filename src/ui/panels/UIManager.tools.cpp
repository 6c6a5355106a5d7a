// For developers: which shaders the interface uses, and what each panel costs.
#include "ui/panels/UIManager.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

bool UIManager::IsComplexShader(const Ref<eng::Shader>& shader) {
  SCRIPTED_STATIC(UIManager, IsComplexShader, shader);
  // A null shader, or one with a name on neither list, is neither complex nor simple.
  return shader && (shader->name == ShaderName_UIDefault || shader->name == ShaderName_PSD2UGUI);
}

bool UIManager::IsSimpleShader(const Ref<eng::Shader>& shader) {
  SCRIPTED_STATIC(UIManager, IsSimpleShader, shader);
  return shader && (shader->name == ShaderName_PSD2UGUI_Test || shader->name == ShaderName_PSD2UGUI_ImageDefault);
}

void UIManager::StartRecord() {
  SCRIPTED(StartRecord);
  TimerHeap::AddTimer(1000, 0, bind(this, &UIManager::NextRecord));
}

void UIManager::NextRecord() {
  SCRIPTED(NextRecord);
  for (const auto& panel : PanelName::names().entries())
    if (PanelManager::Instance()->IsRegistered(int32_t(panel.value))) ShowPanel(int32_t(panel.value));
  // ShowPanel may return before its panel has loaded, so the first table holds only what was
  // recorded by then. With the flag set, RecordLoadProfiler writes the table again for each row
  // that arrives later.
  recordFinish_ = true;
  writeProfile();
  LoggerHelper::Error("Record Done");
}

void UIManager::RecordLoadProfiler(int32_t panelId, eng::Node* go, int32_t componentCount, int32_t gameObjectCount,
                                   float time) {
  SCRIPTED(RecordLoadProfiler, panelId, go, componentCount, gameObjectCount, time);
  // Takes the name right away, so the row doesn't depend on the node living on; go must not be
  // null.
  profilers_.push_back({panelId, go->name, componentCount, gameObjectCount, time});
  if (recordFinish_) writeProfile();
}

void UIManager::writeProfile() {
  constexpr const char* kRow = "{0,-30}{1,-45}{2,-20}{3,-20}{4,-20}\n";
  LoggerHelper::Error(fmt("profilers count{0}", profilers_.size()));
  // Sorts the collected rows themselves, slowest first; rows with equal times keep their order.
  std::ranges::stable_sort(profilers_, [](auto& a, auto& b) { return a.time > b.time; });
  std::string text = fmt(kRow, "Panel Id", "Panel Name", "Component Count", "GameObject Count", "Load Time");
  for (const UILoadProfilerInfo& row : profilers_)
    text += fmt(kRow, row.panelId, row.name, row.componentCount, row.gameObjectCount, row.time);
  // The whole table is written each time, so the file holds every row so far and none twice.
  eng::replaceFile(eng::writableDir() + "/UILoadProfiler1_LoadAsyc.txt", text);
}
