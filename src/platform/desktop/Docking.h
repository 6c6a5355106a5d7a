#pragma once
#include "kernel/formats/json.h"

// An answer of the launcher's plug-in.
struct CMessage : Object {
  CLASS(CMessage, Object);
  static constexpr int32_t ResponseID_Ready = 0, ResponseID_Request = 1;
  static constexpr int32_t ResponseType_String = 0, ResponseType_Texture = 1;
  FIELD(0, int32_t, nResponseID);
  FIELD(0, int32_t, nRequestID);
  FIELD(0, int32_t, nRetCode);  // 0: success
  FIELD(0, int32_t, nResponseType);
  FIELD(0, Bytes, strInfo);         // at least one byte
  FIELD(0, std::string, strInfo2);  // what it answers
  FIELD(0, uint32_t, nLength);
};

// A link to the launcher's plug-in, the library "Docking.dll" in the game's installation. The plug-in answers on a
// thread of its own; the answers wait until the main thread asks for them. The two DockingServices have one link each.
class Docking {
 public:
  enum class User { Loader, Main };
  static Docking& of(User user);
  static std::string installation();  // the folder that holds the program's data folder

  explicit Docking(User user);
  ~Docking() { close(); }
  Docking(const Docking&) = delete;

  // False after an error line, when there is no plug-in or it refuses. It can be tried again.
  bool open(const std::string& path, const Text& launcherName);
  bool isOpen() const { return m_pContext; }
  void close();
  bool request(int32_t id, const Text& info1, const Text& info2, const Text& info3);  // did the plug-in accept it?

  static constexpr int32_t MAX_MSG_PER_FRAME = 1000;  // and one more
  void RunMessages(void (*execute)(const Ref<CMessage>&));
  Text take(const CMessage& message, bool isSecret);  // its text, where it has one
  bool isReady = false;

  // What travels with the next event.
  using Values = std::initializer_list<std::pair<std::string, std::string>>;
  const Ref<JsonMap> event = make<JsonMap>();
  void set(Values values);
  void setUsualKeys();

 private:
  std::string prefix() const { return user_ == User::Loader ? "[DockingService] " : ""; }

  const User user_;
  void* m_pContext = nullptr;
  int32_t (*request_)(void* context, int32_t id, const char*, const char*, const char*) = nullptr;
  void (*destroy_)(void* context) = nullptr;
};
