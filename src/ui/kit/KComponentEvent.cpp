/*
 * Warns of a listener that is added twice; for events without arguments it does so only in the
 * Windows editor.
 */
#include "ui/kit/KComponentEvent.h"

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/format.h"

void warnOfSecondListener(const AnyCallback& listener, bool isPlainEvent) {
  if (isPlainEvent && eng::engine().options.platform != "windowsEditor") return;
  const Object* target = listener.target();
  eng::warn(fmt("重复添加事件监听 Target {0} Method {1}", target ? target->type().name : "", listener.name()));
}
