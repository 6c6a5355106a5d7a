#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "kernel/typeName.h"

// The names and values of an enumeration, in the order of declaration; several names may share a value.
class EnumType {
 public:
  struct Entry {
    std::string_view name;
    int64_t value;
  };
  constexpr EnumType(std::string_view name, std::string_view declaration) : name(name), declaration_(declaration) {}

  const std::vector<Entry>& entries() const;
  std::string_view nameOf(int64_t value) const;       // the first such name; empty when there is none
  const Entry* entry(std::string_view name) const;    // none when unknown
  static const EnumType* find(std::string_view name);  // by full name

  const std::string_view name;

 private:
  const std::string_view declaration_;
  mutable const std::vector<Entry>* entries_ = nullptr;  // read from the declaration when first asked for, kept for good
};

// ENUM(ChatType, int32_t, World = 1, Guild) declares the enumeration and keeps its names. Inside a class: NESTED_ENUM.
#define ENUM_(prefix, Name, Base, ...)                                                  \
  enum class Name : Base { __VA_ARGS__ };                                               \
  prefix const EnumType& enumTypeOf(Name) {                                             \
    static constinit EnumType type{fullNameOf<Name>.view(), #__VA_ARGS__};              \
    return type;                                                                        \
  }                                                                                     \
  static_assert(true)
#define ENUM(Name, Base, ...) ENUM_(inline, Name, Base, __VA_ARGS__)
#define NESTED_ENUM(Name, Base, ...) ENUM_(friend, Name, Base, __VA_ARGS__)

// CONSTANTS(LimitEnum, NO_LIMIT = 0, LIMIT_LEVEL = 1) declares a class of plain numbers, each with its value:
// LimitEnum::LIMIT_LEVEL is an int32_t. Their names are kept, too: LimitEnum::names().entries().
#define CONSTANTS(Name, ...)                                                   \
  struct Name {                                                                \
    static constexpr int32_t __VA_ARGS__;                                      \
    static const EnumType& names() {                                           \
      static constinit EnumType type{fullNameOf<Name>.view(), #__VA_ARGS__};   \
      return type;                                                             \
    }                                                                          \
  }

template<class T>
concept DescribedEnum = requires(T t) { enumTypeOf(t); };

// In one source file: scripts find the enumeration by its name.
using EnumEntry = const EnumType& (*)();
#define OPEN_ENUM(Name) OPEN_ENUM_(Name, __COUNTER__)
#define OPEN_ENUM_(Name, n) OPEN_ENUM_N_(Name, n)
#define OPEN_ENUM_N_(Name, n)                                            \
  static const EnumType& enumEntryOf##n() { return enumTypeOf(Name()); } \
  [[gnu::section("enums"), gnu::used]] static constinit const EnumEntry enumEntry##n = &enumEntryOf##n;
