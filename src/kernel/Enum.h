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
  // The declaration comes as an array, whose length the compiler knows: some have tens of thousands of characters.
  template<size_t N>
  constexpr EnumType(std::string_view name, const char (&declaration)[N], bool plainNumbers = false,
                     std::string_view addsTo = {})
      : name(name), plainNumbers(plainNumbers), addsTo(addsTo), declaration_(declaration, N - 1) {}

  const std::vector<Entry>& entries() const;  // also those that features add to it
  std::string_view nameOf(int64_t value) const;       // the first such name; empty when there is none
  const Entry* entry(std::string_view name) const;    // none when unknown
  static const EnumType* find(std::string_view name);  // by full name
  static std::vector<const EnumType*> all();

  const std::string_view name;
  const bool plainNumbers;        // it is a class of constants
  const std::string_view addsTo;  // the list that holds its entries, too; mostly none

 private:
  const std::string_view declaration_;
  mutable const std::vector<Entry>* entries_ = nullptr;  // read from the declaration when first asked for, kept for good
};

template<class T>
concept DescribedEnum = requires(T t) { enumTypeOf(t); };

// Every enumeration and class of constants enters the registry by its declaration; the linker keeps one entry of each.
using EnumEntry = const EnumType& (*)();
template<class T> const EnumType& enumEntryOf() { return enumTypeOf(T()); }

// A [[gnu::section]] on a variable of a precompiled header is refused by the compiler; this form of it is not.
#define ENUMS_SECTION_ [[gnu::used]] __declspec(allocate("enums"))

// ENUM(ChatType, int32_t, World = 1, Guild) declares the enumeration and keeps its names. Inside a class: NESTED_ENUM.
// Scripts find it under its full name: client.ChatType.World. Values are numbers, 1 << n, earlier names, or several of
// these joined by |.
#define ENUM_(function, variable, Name, Base, ...)                         \
  enum class Name : Base { __VA_ARGS__ };                                  \
  function const EnumType& enumTypeOf(Name) {                              \
    static constinit EnumType type{fullNameOf<Name>.view(), #__VA_ARGS__}; \
    return type;                                                           \
  }                                                                        \
  ENUMS_SECTION_ variable constexpr EnumEntry entryOf##Name = &enumEntryOf<Name>
#define ENUM(Name, Base, ...) ENUM_(inline, inline, Name, Base, __VA_ARGS__)
#define NESTED_ENUM(Name, Base, ...) ENUM_(friend, static, Name, Base, __VA_ARGS__)

// A long enumeration that grows with the game is declared in two headers, so that a new value compiles only the files
// that name values: one with NAMED_ENUM(action_config, int32_t) for all who pass it on, and one with its ENUM_VALUES.
// One source file has the ENUM_NAMES.
#define NAMED_ENUM(Name, Base) \
  enum class Name : Base;      \
  const EnumType& enumTypeOf(Name)
#define ENUM_VALUES(Name, Base, ...)      \
  enum class Name : Base { __VA_ARGS__ }; \
  inline constexpr char declarationOf##Name[] = #__VA_ARGS__
#define ENUM_NAMES(Name)                                                          \
  const EnumType& enumTypeOf(Name) {                                              \
    static constinit EnumType type{fullNameOf<Name>.view(), declarationOf##Name}; \
    return type;                                                                  \
  }                                                                               \
  ENUMS_SECTION_ static constexpr EnumEntry entryOf##Name = &enumEntryOf<Name>

// CONSTANTS(LimitEnum, NO_LIMIT = 0, LIMIT_LEVEL = 1) declares a class of plain numbers, each with its value:
// LimitEnum::LIMIT_LEVEL is an int32_t, and client.LimitEnum.LIMIT_LEVEL a number to the scripts. Their names are kept,
// too: LimitEnum::names().entries().
#define CONSTANTS(Name, ...)                                                                \
  struct Name {                                                                             \
    static constexpr int32_t __VA_ARGS__;                                                   \
    static const EnumType& names() {                                                        \
      static constinit EnumType type{fullNameOf<Name>.view(), #__VA_ARGS__, true};          \
      return type;                                                                          \
    }                                                                                       \
    ENUMS_SECTION_ static constexpr EnumEntry registryEntry = &names;                       \
  }

template<class E> struct ValueOf {
  constexpr ValueOf(int32_t number) : value(E(number)) {}
  constexpr operator E() const { return value; }
  const E value;
};
template<class List> using EntryOf = std::conditional_t<std::is_enum_v<List>, ValueOf<List>, int32_t>;

// MORE_OF(PanelName, VisitorsPanels, Book = 1200) adds to a list that all features share, in a file of the feature that
// needs it, so that nothing else compiles again. Here the number is VisitorsPanels::Book; scripts and the server find it
// as PanelName.Book.
#define MORE_OF(List, Name, ...)                                                                            \
  struct Name {                                                                                             \
    static constexpr EntryOf<List> __VA_ARGS__;                                                             \
    static const EnumType& names() {                                                                        \
      static constinit EnumType type{fullNameOf<Name>.view(), #__VA_ARGS__, true, fullNameOf<List>.view()}; \
      return type;                                                                                          \
    }                                                                                                       \
    ENUMS_SECTION_ static constexpr EnumEntry registryEntry = &names;                                       \
  }
