#include "events/GameEvent.h"

#include "engine/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"

namespace TessikEngine::Events {

DESCRIBE(GameEvent_LuaVersion)
OPEN_NEW(GameEvent_LuaVersion, const std::string&);

void GameEventBase::warnOfDuplicate(const AnyCallback& listener) const {
  const Object* target = listener.target();
  eng::warn(fmt("重复添加事件监听 EventType: {0} EventTarget: {1} EventListener: {2}", type_,
                target ? target->type().name : std::string_view(), listener.name()));
}

void GameEvent_LuaVersion::InvokeLua() {
  SCRIPTED(InvokeLua);
  InvokeLua({});
}

void GameEvent_LuaVersion::InvokeLua(std::span<const Value> values) {
  walk([&](const LuaEventDelegate& listener) {
    listener(make<List<Value>>(std::vector<Value>(values.begin(), values.end())));
  });
}

}  // namespace TessikEngine::Events
