// A launcher's plug-in for the tests. It says from a thread of its own that it is ready, and answers each request with
// what it was given: "ID|INFO1|INFO2|INFO3". A request for "flood" is answered 1500 times, without any bytes.
#include <cstdint>
#include <string>
#include <thread>

using Respond = void (*)(int32_t, int32_t, int32_t, int32_t, const char*, uint32_t, const char*);

extern "C" {
void* CreateDocking(Respond respond, const char*, const char* launcher) {
  if (launcher && launcher == std::string("refuses")) return nullptr;
  std::thread(respond, 0, 0, 0, 0, nullptr, 0, nullptr).join();
  return new Respond(respond);
}

int32_t Request(void* context, int32_t id, const char* info1, const char* info2, const char* info3) {
  const Respond respond = *static_cast<Respond*>(context);
  if (info1 == std::string("flood")) {
    for (int i = 0; i < 1500; i++) respond(1, 0, id, 0, nullptr, 0, nullptr);
    return 1;
  }
  const std::string echo = std::to_string(id) + "|" + info1 + "|" + info2 + "|" + info3;
  respond(1, 0, id, 0, echo.c_str(), uint32_t(echo.size() + 1), "echo");
  return 1;
}

void DestroyDocking(void* context) { delete static_cast<Respond*>(context); }
}
