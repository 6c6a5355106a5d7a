/*
 * Measures what the dispatcher adds when one event reaches ten listeners.
 */
#include "bench.h"
#include "events/EventDispatcher.h"

namespace {
struct Ear : Object {
  void hear(uint32_t n);
  uint64_t sum = 0;
};
[[gnu::noinline]] void Ear::hear(uint32_t n) { sum += n; }  // listeners stand in other source files
}  // namespace

BENCH("events: fire to 10 listeners") {
  eng::Engine engine;
  constexpr TessikEngine::Events::Event<uint32_t> event{"EntityEvents_ON_ENTER_WORLD"};
  // Keeps the listeners alive, since both the dispatcher's handlers and the rival's functions are
  // made from bare pointers.
  std::vector<Ref<Ear>> ears;
  std::vector<std::function<void(uint32_t)>> functions;
  for (int i = 0; i < 10; i++) {
    ears.push_back(make<Ear>());
    EventDispatcher::AddEventListener(event, bind(ears.back().get(), &Ear::hear));
    // The rival calls the same method through a std::function, so the difference is the
    // dispatcher's own work.
    functions.push_back([ear = ears.back().get()](uint32_t n) { ear->hear(n); });
  }
  compare(
      3.0, [&] { EventDispatcher::TriggerEvent(event, 1u); },
      [&] {
        for (auto& f : functions) f(1u);
      });
}
