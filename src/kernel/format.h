#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

class Value;

// One argument of a format: a number with its width, a bool, a text, or anything with a toText(x). It only looks at
// the value, which must outlive it.
class FormatArg {
 public:
  FormatArg(const Value& x);
  template<class T> FormatArg(const T& x);

 private:
  friend class Formatter;
  enum class Kind : uint8_t { Signed, Unsigned, Float, Double, Text, Object };
  using ObjectText = std::string (*)(const void*);

  void set(std::string_view text) {
    kind_ = Kind::Text;
    text_ = text.data();
    length_ = text.size();
  }

  Kind kind_;
  uint8_t bytes_ = 0;  // the width of an integer
  union {
    int64_t integer_;
    double real_;
    const char* text_;
    const void* object_;
  };
  union {
    size_t length_;
    ObjectText objectText_;
  };
};

// Places "{0}", "{1:X2}", "{2,-20}" (blanks up to 20 units, left-aligned; 20 aligns right) in any order; "{{" and "}}"
// are plain braces. Formats of numbers: D3 (digits at least), X2 (hexadecimal), F2 (decimals), G (see toTextG), and
// patterns like "000", "0.##". A format that isn't one, or lacks arguments, throws FormatError.
std::string fmtArgs(std::string_view format, std::span<const FormatArg> args);
template<class... Args> std::string fmt(std::string_view format, const Args&... args) {
  return fmtArgs(format, std::array<FormatArg, sizeof...(args)>{FormatArg(args)...});
}

// The same for labels: a place that can't be filled stays as it stands.
std::string fmtSoftArgs(std::string_view format, std::span<const FormatArg> args);
template<class... Args> std::string fmtSoft(std::string_view format, const Args&... args) {
  return fmtSoftArgs(format, std::array<FormatArg, sizeof...(args)>{FormatArg(args)...});
}

template<class T> FormatArg::FormatArg(const T& x) {
  if constexpr (std::is_same_v<T, bool>) {
    set(x ? "True" : "False");
  } else if constexpr (std::is_same_v<T, char>) {
    set({&x, 1});
  } else if constexpr (std::is_same_v<T, float> || std::is_same_v<T, double>) {
    kind_ = std::is_same_v<T, float> ? Kind::Float : Kind::Double;
    real_ = x;
  } else if constexpr (std::is_integral_v<T>) {
    kind_ = std::is_signed_v<T> ? Kind::Signed : Kind::Unsigned;
    bytes_ = sizeof x;
    integer_ = static_cast<int64_t>(x);
  } else if constexpr (std::is_enum_v<T>) {
    *this = FormatArg(static_cast<std::underlying_type_t<T>>(x));
    if constexpr (requires { enumTypeOf(x); })
      if (std::string_view name = enumTypeOf(x).nameOf(static_cast<int64_t>(x)); !name.empty()) set(name);
  } else if constexpr (std::is_convertible_v<const T&, const char*>) {
    const char* text = x;
    set(text ? text : "");
  } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
    set(x);
  } else {
    kind_ = Kind::Object;
    object_ = &x;
    objectText_ = [](const void* object) -> std::string { return toText(*static_cast<const T*>(object)); };
  }
}
