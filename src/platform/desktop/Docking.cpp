/*
 * Links the game to the launcher's plug-in, a library loaded at run time. Requests go straight
 * into the library; its answers come on another thread, where OnResponse copies them into the
 * queue of the link's user. RunMessages, called on the main thread, turns them into CMessage
 * objects, and take reads the text and the ready state from one. A link needs a successful open
 * before request can do anything.
 */
#include "platform/desktop/Docking.h"

#include <dlfcn.h>

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"

DESCRIBE(CMessage)

namespace {
// What has come from the plug-in's thread.
class MessageQueue {
 public:
  struct Answer {
    int32_t kind, code, request, type;
    std::string bytes, name;
  };
  void push(Answer answer) {
    const std::lock_guard guard(lock_);
    m_dqMessageQueue.push_back(std::move(answer));
    count_++;
  }
  std::optional<Answer> pop() {
    // Read without the lock, so an empty queue costs the frame almost nothing. This relies on each
    // queue having a single reader: once the count is above zero, nobody else can take the entry
    // before the lock is held.
    if (count_ == 0) return {};
    const std::lock_guard guard(lock_);
    Answer first = std::move(m_dqMessageQueue.front());
    m_dqMessageQueue.pop_front();
    count_--;
    return first;
  }

 private:
  std::mutex lock_;
  std::deque<Answer> m_dqMessageQueue;
  std::atomic<size_t> count_ = 0;
};

// Never destroyed: the plug-in may answer while the process ends.
MessageQueue& queueOf(Docking::User user) {
  static auto* const queues = new MessageQueue[2];
  return queues[int(user)];
}

// The plug-in's callback has no parameter for the user, so each user gets a function of its own.
// The texts are copied because the queue outlives this call; szInfo goes by its length and may
// contain zero bytes, szInfo2 ends at its first one.
template<Docking::User user> void OnResponse(int32_t nRespID, int32_t retCode, int32_t nReqID, int32_t nResponseType,
                                             const char* szInfo, uint32_t len, const char* szInfo2) noexcept {
  try {
    queueOf(user).push(
        {nRespID, retCode, nReqID, nResponseType, szInfo ? std::string(szInfo, len) : "", szInfo2 ? szInfo2 : ""});
  } catch (const std::exception&) {  // An answer too large for the memory is lost.
  }
}
using ResponseFunc = decltype(&OnResponse<Docking::User::Main>);

template<class Function> Function entryPoint(void* library, const char* name) {
  return reinterpret_cast<Function>(library ? dlsym(library, name) : nullptr);
}
// Keeps an absent text apart from an empty one: the plug-in gets a null pointer for the first and
// "" for the second.
const char* orNull(const Text& text) { return text ? text->c_str() : nullptr; }
}  // namespace

Docking& Docking::of(User user) {
  struct Links {
    Docking loader{User::Loader}, main{User::Main};
  };
  return user == User::Loader ? eng::single<Links>().loader : eng::single<Links>().main;
}

std::string Docking::installation() {
  // Made canonical first, so that links and ".." are resolved before the last part is cut off.
  // "/games/x/bin/../Data" gives "/games/x".
  const auto data = std::filesystem::weakly_canonical(eng::programDir());
  return data.parent_path();
}

Docking::Docking(User user) : user_(user) {
  while (queueOf(user).pop()) {}  // what an earlier engine has left
}

// The library stays loaded, since its thread may outlive the context.
bool Docking::open(const std::string& path, const Text& launcherName) {
  void* library = dlopen(eng::joinPath(installation(), "Docking.dll").c_str(), RTLD_NOW);
  const auto create = entryPoint<void* (*)(ResponseFunc, const char*, const char*)>(library, "CreateDocking");
  request_ = entryPoint<decltype(request_)>(library, "Request");
  destroy_ = entryPoint<decltype(destroy_)>(library, "DestroyDocking");
  // entryPoint gives null without a library too, so this covers a missing file and a missing
  // function alike. It comes before create, so no context is made that couldn't be destroyed.
  if (!create || !request_ || !destroy_) {
    LoggerHelper::Error(prefix() + "there is no plug-in Docking.dll in " + installation());
    return false;
  }
  const ResponseFunc answer = user_ == User::Loader ? &OnResponse<User::Loader> : &OnResponse<User::Main>;
  m_pContext = create(answer, path.c_str(), orNull(launcherName));
  if (!m_pContext) LoggerHelper::Error(prefix() + "the plug-in made no context");
  return m_pContext;
}

void Docking::close() {
  isReady = false;
  // The pointer is cleared before destroy_ runs, so a second close, or the destructor after a
  // close, does nothing.
  if (m_pContext) destroy_(std::exchange(m_pContext, nullptr));
}

bool Docking::request(int32_t id, const Text& info1, const Text& info2, const Text& info3) {
  if (m_pContext) return request_(m_pContext, id, orNull(info1), orNull(info2), orNull(info3)) != 0;
  LoggerHelper::Info(prefix() + "not init");
  return false;
}

// Each answer is taken singly and the lock is free while execute runs, so the plug-in can go on
// adding. The limit keeps a flood from holding up the frame: of 1500 waiting answers 1001 are
// handled, and 499 wait for the next call.
void Docking::RunMessages(void (*execute)(const Ref<CMessage>&)) {
  for (int32_t i = 0; i <= MAX_MSG_PER_FRAME; i++) {
    const auto answer = queueOf(user_).pop();
    if (!answer) return;
    const auto message = make<CMessage>();
    message->nResponseID = answer->kind;
    message->nRequestID = answer->request;
    message->nRetCode = answer->code;
    message->nResponseType = answer->type;
    // An answer without bytes becomes a single zero byte, while nLength still says 0. take removes
    // one closing zero, so its text is empty again.
    message->strInfo = answer->bytes.empty() ? std::string(1, '\0') : answer->bytes;
    message->strInfo2 = answer->name;
    message->nLength = uint32_t(answer->bytes.size());
    execute(message);
  }
}

Text Docking::take(const CMessage& message, bool isSecret) {
  // An answer can still be queued after close, and a late one must not mark a closed link as
  // ready.
  if (message.nResponseID == CMessage::ResponseID_Ready) isReady = isOpen();
  if (message.nResponseID != CMessage::ResponseID_Request) return {};
  if (message.nRetCode != 0) LoggerHelper::Info(fmt("{0}返回信息有误，错误码为：{1}", prefix(), message.nRetCode));

  Text text;
  // A captcha sent as a texture is picture data, so it isn't read as text and the returned Text
  // stays unset.
  if (message.strInfo2 != "GetCaptcha" || message.nResponseType != CMessage::ResponseType_Texture) {
    std::string_view bytes = message.strInfo.view();
    if (bytes.ends_with('\0')) bytes.remove_suffix(1);
    text = validText(bytes);
  }
  LoggerHelper::Info(fmt("{0}ResponseID_Request callback:, id = {1}, strInfo = {2}", prefix(), message.nRequestID,
                         isSecret ? "" : text.view()));
  return text;
}

void Docking::set(Values values) {
  for (const auto& [key, value] : values) event->entries.set(key, value);
}

// Call it before set: it writes empty values, so every usual key is present even if the event has
// nothing for it.
void Docking::setUsualKeys() {
  for (const char* key : {"eventname", "eventkey", "eventval", "uid", "server", "screen"}) event->entries.set(key, "");
}
