/*
 * Lets a developer switch and inspect per-frame savings while the game runs. Reflection finds the
 * switches and the update register supplies the delegates. Each command changes or reads its
 * targets, gathers one line of text per target and hands the whole to the GM panel as its result.
 * AddGMItems puts the commands into the panel's menu.
 */
#include "boot/EngineDriver.h"
#include "developer/menu/GMPanel.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"

// Many classes can do less in each frame: those with a static switch of this name.
static std::string listOptimized(const std::optional<bool>& change) {
  std::string lines;
  for (const Type* type : Type::all())
    for (const Field& field : type->fields) {
      // Reading and writing go through the address, so a field without one is passed over, as is a
      // field that is no bool.
      if (field.name != "Optimized" || !field.address || field.kind != Kind::Bool) continue;
      if (change) field.write(field.address, *change);
      lines += fmt("{0}.Optimized = {1}\n", type->shortName(), field.read(field.address));
    }
  return lines;
}

void EngineDriver::OpenOptimized(bool val) {
  SCRIPTED(OpenOptimized, val);
  GMPanel::instance()->SetCurResult(listOptimized(val));
}
void EngineDriver::PrintOptimized() {
  SCRIPTED(PrintOptimized);
  GMPanel::instance()->SetCurResult(listOptimized({}));
}

void EngineDriver::SetUpdateDelegateUpdateSize(int32_t val) {
  SCRIPTED(SetUpdateDelegateUpdateSize, val);
  std::string lines;
  for (auto& entry : UpdateRegister::GetInstance()->updates()) {
    entry.value->updateSize = val;
    lines += fmt("{0}.updateSize = {1}\n", replace(entry.value->type().shortName(), "UpdateDelegate", ""), val);
  }
  GMPanel::instance()->SetCurResult(lines);
}

void EngineDriver::AddGMItems() {
  SCRIPTED(AddGMItems);
  const Handle<EngineDriver> self = this;
  auto add = [&](const std::string& name, const Callback<void()>& action) {
    GMPanel::instance()->AddGMItem("测试/Optimized 模式/" + name, action, "", nullptr);
  };
  add("开启", [self] { self->OpenOptimized(true); });
  add("关闭", [self] { self->OpenOptimized(false); });
  add("打印", bind(this, &EngineDriver::PrintOptimized));
  // The size is captured by value, so each of the four items keeps its own number after the loop.
  for (int32_t size = 1; size <= 4; size++)
    add(fmt("UpdateSize/UpdateSize = {0}", size), [=] { self->SetUpdateDelegateUpdateSize(size); });
}
