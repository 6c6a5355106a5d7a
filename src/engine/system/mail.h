#pragma once
#include <functional>
#include <string>

namespace eng {

// What reaches the game from outside its frame. Both may be called from any thread; delivery is at the beginning of the
// next frame, in order.
void post(std::function<void()> function);
// Calls the method on every component of the named node that opened it by SCRIPTED; nobody there is a warning.
void send(std::string nodeName, std::string method, std::string text);

// By the engine.
void deliverMail();
void dropMail();

}  // namespace eng
