/*
 * Keeps the memory of deleted messages in lists of each thread, by size, for new messages to reuse
 * before they turn to the heap. With the address sanitizer, all memory goes straight to the heap.
 */
#include "kernel/Message.h"

DESCRIBE(Message)

#if defined(__SANITIZE_ADDRESS__)
void* Message::operator new(size_t size) { return ::operator new(size); }
void Message::operator delete(void* memory, size_t) { ::operator delete(memory); }
#else
namespace {
struct Spare {
  Spare* next;
};
thread_local Spare* spares[64];  // by size in steps of 16 bytes
Spare** sparesOf(size_t size) { return size < sizeof spares / sizeof *spares * 16 ? &spares[size / 16] : nullptr; }
}  // namespace

void* Message::operator new(size_t size) {
  // 40 bytes become 48 and use list 3; from 1024 on there is no list.
  size = (size + 15) & ~size_t(15);
  auto list = sparesOf(size);
  if (!list || !*list) return ::operator new(size);
  return std::exchange(*list, (*list)->next);
}

void Message::operator delete(void* memory, size_t size) {
  auto list = sparesOf((size + 15) & ~size_t(15));
  if (!list) return ::operator delete(memory);
  *list = new (memory) Spare{*list};
}
#endif
