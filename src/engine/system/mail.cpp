/*
 * Functions wait in one queue under a lock, in the order they were posted. deliverMail takes the
 * whole queue out first and runs it without the lock, so a letter may post another, which waits
 * for the next delivery.
 */
#include "engine/system/mail.h"

#include <mutex>
#include <vector>

#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"

namespace eng {

namespace {
std::mutex boxLock;
std::vector<std::function<void()>> waiting;

void callByName(const std::string& nodeName, const std::string& method, const std::string& text) {
  Node* node = find(nodeName);
  bool heard = false;
  for (auto& c : node ? std::vector(node->components()) : std::vector<Ref<Component>>())
    for (const Type* t = &c->type(); t; t = t->base())
      if (const Method* m = t->method(method)) {
        // A method without parameters is called with none, and the text is dropped.
        const Value argument = text;
        (*m)(c.get(), {&argument, m->parameters.size() ? 1u : 0u});
        heard = true;
        // The most derived type with the method wins; its bases aren't asked.
        break;
      }
  if (!heard) warn("nobody on \"" + nodeName + "\" takes the message " + method);
}
}  // namespace

void post(std::function<void()> function) {
  std::lock_guard guard(boxLock);
  waiting.push_back(std::move(function));
}

void send(std::string nodeName, std::string method, std::string text) {
  // The texts are copied; the node is sought at delivery.
  post([=] { callByName(nodeName, method, text); });
}

static std::vector<std::function<void()>> takeMail() {
  std::lock_guard guard(boxLock);
  return std::exchange(waiting, {});
}

void dropMail() { takeMail(); }

void deliverMail() {
  for (auto& letter : takeMail()) {
    try {
      letter();
    } catch (...) {
      printCurrentError("something posted to the main thread");
    }
  }
}

}  // namespace eng
