#pragma once
#include "engine/Engine.h"

namespace eng {

// The text that was copied last. A window puts the desktop's in its place, which other programs share.
struct Clipboard {
  std::string (*read)() = nullptr;
  void (*write)(const std::string& text) = nullptr;
  std::string own;

  std::string text() const { return read ? read() : own; }
  void text(const std::string& copied) { write ? write(copied) : void(own = copied); }
};
inline Clipboard& clipboard() { return single<Clipboard>(); }

}  // namespace eng
