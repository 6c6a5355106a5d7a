#pragma once
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>
#include <type_traits>

#include "kernel/Enum.h"
#include "kernel/Handle.h"
#include "kernel/maths.h"
#include "kernel/MaybeText.h"

class Value;

// A type that is no plain value crosses the borders as something else: box(const T&) makes a Ref or a Value of it, and
// unbox(const Value&) reads it back. Callbacks, dates, vectors and optionals do.
template<class T> struct Crossing;
template<class T>
concept Crosses = requires(const T& value) { Crossing<T>::box(value); };
template<class T>
concept CrossesAsValue = std::is_same_v<decltype(Crossing<T>::box(std::declval<const T&>())), Value>;

enum class Kind : uint8_t {
  None, Bool, Int8, Uint8, Int16, Uint16, Int32, Uint32, Int64, Uint64, Float, Double,
  Text, Bytes, Enum, Vec2, Vec3, Vec4, Quat, Color, Rect, Object, Any
};
std::string_view kindName(Kind kind);  // "int32", "byte", "single": the words of the table and entity files

// The kind of a C++ type at the borders.
template<class T> constexpr Kind kindOf() {
  using P = std::remove_cvref_t<T>;
  if constexpr (std::is_same_v<P, bool>) return Kind::Bool;
  else if constexpr (std::is_enum_v<P>) return DescribedEnum<P> ? Kind::Enum : kindOf<std::underlying_type_t<P>>();
  else if constexpr (std::is_integral_v<P>)
    return Kind(int(std::is_signed_v<P> ? Kind::Int8 : Kind::Uint8) +
                (sizeof(P) == 1 ? 0 : sizeof(P) == 2 ? 2 : sizeof(P) == 4 ? 4 : 6));
  else if constexpr (std::is_same_v<P, float>) return Kind::Float;
  else if constexpr (std::is_same_v<P, double>) return Kind::Double;
  else if constexpr (std::is_same_v<P, ::Bytes>) return Kind::Bytes;
  else if constexpr (std::is_convertible_v<const P&, std::string_view> || std::is_same_v<P, ::Text>) return Kind::Text;
  else if constexpr (std::is_same_v<P, ::Vec2>) return Kind::Vec2;
  else if constexpr (std::is_same_v<P, ::Vec3>) return Kind::Vec3;
  else if constexpr (std::is_same_v<P, ::Vec4>) return Kind::Vec4;
  else if constexpr (std::is_same_v<P, ::Quat>) return Kind::Quat;
  else if constexpr (std::is_same_v<P, ::Color>) return Kind::Color;
  else if constexpr (std::is_same_v<P, ::Rect>) return Kind::Rect;
  else if constexpr (std::is_same_v<P, Value> || CrossesAsValue<P>) return Kind::Any;
  else return Kind::Object;
}

// One boxed value that keeps its exact type: a byte stays a byte. Event arguments, panel data, remote-call arguments
// and script values are all Values.
class Value {
 public:
  Value() : kind_(Kind::None) {}
  Value(std::nullptr_t) : Value() {}
  template<class T>
    requires(std::is_arithmetic_v<T>)
  Value(T value) : kind_(kindOf<T>()) {
    if constexpr (std::is_floating_point_v<T>) real_ = value;
    else integer_ = int64_t(value);
  }
  template<class T>
    requires(std::is_enum_v<T>)
  Value(T value) : kind_(kindOf<T>()), integer_(int64_t(value)) {
    if constexpr (DescribedEnum<T>) enum_ = &enumTypeOf(value);
  }
  Value(const EnumType& type, int64_t value) : kind_(Kind::Enum), integer_(value), enum_(&type) {}
  Value(std::string_view text) : Value(Kind::Text, text) {}
  Value(const char* text) : Value(std::string_view(text)) {}
  Value(const std::string& text) : Value(std::string_view(text)) {}
  Value(const ::Text& text) : Value() {
    if (text) *this = Value(Kind::Text, *text);
  }
  Value(const ::Bytes& bytes) : Value() {
    if (bytes) *this = Value(Kind::Bytes, *bytes);
  }
  Value(::Vec2 v) : kind_(Kind::Vec2) { store(v); }
  Value(::Vec3 v) : kind_(Kind::Vec3) { store(v); }
  Value(::Vec4 v) : kind_(Kind::Vec4) { store(v); }
  Value(::Quat v) : kind_(Kind::Quat) { store(v); }
  Value(::Color v) : kind_(Kind::Color) { store(v); }
  Value(::Rect v) : kind_(Kind::Rect) { store(v); }
  Value(const Object* object);
  template<class T> Value(const Ref<T>& object) : Value(object.object()) {}
  template<class T> Value(const Handle<T>& object) : Value(object.object()) {}
  template<class T> Value(const Found<T>& object) : Value(object.get()) {}
  template<Crosses T> Value(const T& value) : Value(Crossing<T>::box(value)) {}
  Value(const Value& other);
  Value(Value&& other) noexcept { take(other); }
  ~Value() {
    if (counted()) drop();
  }
  Value& operator=(Value other) noexcept {
    if (counted()) drop();
    take(other);
    return *this;
  }

  Kind kind() const { return kind_; }
  // Missing, or an object that has ended meanwhile.
  bool isNone() const { return kind_ == Kind::None || (kind_ == Kind::Object && !object()); }
  bool isInteger() const { return kind_ >= Kind::Int8 && kind_ <= Kind::Uint64; }
  bool isNumber() const { return kind_ >= Kind::Int8 && kind_ <= Kind::Double; }
  std::string_view typeName() const;  // "int32", "string", or the class of the object
  const EnumType* enumType() const { return kind_ == Kind::Enum ? enum_ : nullptr; }

  // Is it exactly a T? For objects: is it a T or derived from it?
  template<class T> bool is() const;
  // The value as exactly a T; anything else throws CastError.
  template<class T> T as() const;
  // The value converted: numbers round halves to even and are checked for range, text is parsed, none gives 0, false
  // or "". What cannot be converted throws.
  template<class T> T to() const;

  std::string_view view() const;  // the characters of a text or the bytes of a byte string; else throws
  Object* object() const { return kind_ == Kind::Object && !object_->gone() ? object_ : nullptr; }
  int64_t rawInteger() const { return integer_; }
  double rawReal() const { return real_; }

  // Equal kind and equal content; objects by identity.
  bool operator==(const Value& other) const;
  size_t hash() const;

 private:
  struct Shared {  // a longer text, shared by all copies
    uint32_t owners;
    char text[];
  };
  static constexpr uint32_t kShort = 16;
  Value(Kind kind, std::string_view text);

  template<class T> void store(const T& v) {
    static_assert(sizeof(T) <= sizeof(raw_) && std::is_trivially_copyable_v<T>);
    std::memcpy(raw_, &v, sizeof v);
  }
  template<class T> T load() const {
    T v;
    std::memcpy(&v, raw_, sizeof v);
    return v;
  }
  bool hasText() const { return kind_ == Kind::Text || kind_ == Kind::Bytes; }
  bool counted() const { return kind_ == Kind::Object || (hasText() && length_ > kShort); }
  void drop();
  void take(Value& other) {
    std::memcpy(static_cast<void*>(this), &other, sizeof *this);
    other.kind_ = Kind::None;
  }
  int64_t toInt64() const;
  uint64_t toUint64() const;
  double toDouble() const;
  bool toBool() const;
  std::string toString() const;
  Object* toObject() const;
  [[noreturn]] void wrongType(std::string_view wanted) const;
  [[noreturn]] static void outOfRange();

  Kind kind_;
  uint32_t length_ = 0;  // of a text
  union {
    char raw_[16];
    struct {
      union {
        int64_t integer_;
        double real_;
        Object* object_;
        Shared* shared_;
      };
      const EnumType* enum_;
    };
  };
};
std::string toText(const Value& value);

// What a parameter or result type holds when it refers to an object: T*, Found<T>, Ref<T>, Handle<T>.
template<class T> struct ObjectIn { using type = void; };
template<class T> struct ObjectIn<T*> { using type = std::remove_const_t<T>; };
template<class T> struct ObjectIn<Ref<T>> { using type = T; };
template<class T> struct ObjectIn<Handle<T>> { using type = T; };
template<class T> struct ObjectIn<Found<T>> { using type = T; };

// What is missing crosses as none.
template<class T> struct Crossing<std::optional<T>> {
  static Value box(const std::optional<T>& value) { return value ? Value(*value) : Value(); }
  static std::optional<T> unbox(const Value& value) {
    if (value.isNone()) return std::nullopt;
    return value.to<T>();
  }
};

template<class T> bool Value::is() const {
  if constexpr (std::is_same_v<T, std::string>) return kind_ == Kind::Text;
  else if constexpr (std::is_enum_v<T> && DescribedEnum<T>) return kind_ == Kind::Enum && enum_ == &enumTypeOf(T());
  else if constexpr (std::is_base_of_v<Object, T>) return dynamic_cast<T*>(object());
  else if constexpr (Crosses<T>) return is<decltype(Crossing<T>::box(std::declval<const T&>()))>();
  else if constexpr (kindOf<T>() == Kind::Object) return is<typename ObjectIn<T>::type>();
  else return kind_ == kindOf<T>();
}

template<class T> T Value::as() const {
  constexpr Kind kind = kindOf<T>();
  if constexpr (kind == Kind::Any) return to<T>();
  else {
    if constexpr (kind == Kind::Object || std::is_same_v<T, ::Text> || std::is_same_v<T, ::Bytes>)
      if (isNone()) return T();
    if (!is<T>()) wrongType(cppNameOf<T>());
    return to<T>();
  }
}

template<class T> T Value::to() const {
  constexpr Kind kind = kindOf<T>();
  if constexpr (std::is_same_v<T, Value>) return *this;
  else if constexpr (Crosses<T>) return Crossing<T>::unbox(*this);
  else if constexpr (kind == Kind::Bool) return toBool();
  else if constexpr (std::is_enum_v<T>) return T(to<std::underlying_type_t<T>>());
  else if constexpr (std::is_same_v<T, int64_t>) return kind_ == Kind::Int64 ? integer_ : toInt64();
  else if constexpr (std::is_same_v<T, uint64_t>) return toUint64();
  else if constexpr (std::is_integral_v<T>) {
    int64_t v = kind_ >= Kind::Int8 && kind_ <= Kind::Int64 ? integer_ : toInt64();
    if (v != int64_t(T(v))) outOfRange();
    return T(v);
  } else if constexpr (std::is_floating_point_v<T>) return T(kind_ == Kind::Double || kind_ == Kind::Float ? real_ : toDouble());
  else if constexpr (std::is_same_v<T, std::string_view>) return isNone() ? std::string_view() : view();
  else if constexpr (std::is_same_v<T, std::string>) return toString();
  else if constexpr (std::is_same_v<T, ::Text>) return isNone() ? ::Text() : ::Text(toString());
  else if constexpr (std::is_same_v<T, ::Bytes>) return isNone() ? ::Bytes() : ::Bytes(view());
  else if constexpr (kind == Kind::Object) {
    using C = typename ObjectIn<T>::type;
    static_assert(!std::is_void_v<C>, "this type does not cross the borders: use a number, a text, a Ref or a Handle");
    Object* o = toObject();
    if constexpr (std::is_same_v<C, Object>) return T(o);
    else {
      C* object = dynamic_cast<C*>(o);
      if constexpr (std::is_same_v<T, Ref<C>> && requires { containerOf(*o, object); })
        if (o && !object)
          if (Ref<C> container = containerOf(*o, object)) return container;
      if (o && !object) wrongType(cppNameOf<C>());
      return T(object);
    }
  } else {
    if (kind_ != kind) wrongType(kindName(kind));
    return load<T>();
  }
}
