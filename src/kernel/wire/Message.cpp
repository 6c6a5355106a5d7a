/*
 * Reads and writes a message as a record of its fields, and recycles the memory of deleted
 * messages through free lists, one set per thread, so that they need no lock.
 */
#include "kernel/wire/Message.h"

#include "kernel/Method.h"
#include "kernel/wire/wire.h"
#include "kernel/wire/WireReader.h"
#include "kernel/wire/WireWriter.h"

DESCRIBE(Message)

std::string Message::MSG_TYPE() const {
  GETTER(MSG_TYPE);
  return std::string(type().shortName());
}

void Message::Read(const Ref<WireReader>& reader) {
  SCRIPTED(Read, reader);
  // Extras of an earlier read must not outlast it.
  extend = nullptr;
  readRecord(*this, reader->readRest());
}

void Message::Write(const Ref<WireWriter>& writer) const {
  SCRIPTED(Write, writer);
  writer->writeFields(writeRecord(*this));
}

#ifdef __has_feature
#if __has_feature(address_sanitizer)
#define __SANITIZE_ADDRESS__
#endif
#endif

#ifdef __SANITIZE_ADDRESS__  // which has to see the end of each message
void* Message::operator new(size_t size) { return ::operator new(size); }
void Message::operator delete(void* memory, size_t) { ::operator delete(memory); }
#else
namespace {
struct Spare {
  Spare* next;
};
thread_local Spare* spares[64];  // by size in steps of 16 bytes
// Sizes from 1024 bytes up have no list and go straight to the heap.
Spare** sparesOf(size_t size) { return size < sizeof spares / sizeof *spares * 16 ? &spares[size / 16] : nullptr; }
}  // namespace

void* Message::operator new(size_t size) {
  // delete rounds the same way, so a block returns to the list it fits: 40 bytes become 48, list
  // 3.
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
