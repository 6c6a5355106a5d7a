/*
 * Holds the untemplated half of a boxed value: taking and sharing its storage, converting,
 * comparing, hashing and printing it. The kind decides which member of the union is valid. Long
 * texts and objects are counted: constructing or copying adds an owner, drop() takes one off. The
 * header's to() lands in the conversions here, and the numeric ones fall back on toInt64() for the
 * kinds they don't treat themselves.
 */
#include "kernel/Value.h"

#include <cstdlib>

#include "kernel/Error.h"
#include "kernel/numbers.h"
#include "kernel/Type.h"

std::string_view kindName(Kind kind) {
  // Indexed by the number of the kind, so the order must match enum Kind entry for entry.
  static constexpr std::string_view names[]{
      "none", "bool", "sbyte", "byte", "int16", "uint16", "int32", "uint32", "int64", "uint64", "single", "double",
      "string", "bytes", "enum", "vector2", "vector3", "vector4", "quaternion", "color", "rect", "object", "any"};
  return names[int(kind)];
}

Value::Value(Kind kind, std::string_view text) : kind_(kind), length_(uint32_t(text.size())) {
  if (text.size() > ~0u) throw Overflow("a text of more than 4 GB");
  char* to = raw_;
  // 16 bytes still fit into raw_; a text of 17 gets a heap block with one owner.
  if (length_ > kShort) {
    shared_ = static_cast<Shared*>(std::malloc(sizeof(Shared) + length_));
    if (!shared_) throw std::bad_alloc();
    shared_->owners = 1;
    to = shared_->text;
  }
  std::memcpy(to, text.data(), length_);
}

// A null pointer becomes None, so a Value of Kind::Object has a pointer that object() may follow.
Value::Value(const Object* object) : kind_(object ? Kind::Object : Kind::None), object_(const_cast<Object*>(object)) {
  if (object) object->retain();
}

Value::Value(const Value& other) {
  std::memcpy(static_cast<void*>(this), &other, sizeof *this);
  if (kind_ == Kind::Object) object_->retain();
  else if (counted()) shared_->owners++;
}

// Call it only when counted() holds: in a short text the bytes of shared_ are characters, not a
// pointer.
void Value::drop() {
  if (kind_ == Kind::Object) object_->release();
  else if (--shared_->owners == 0) std::free(shared_);
  kind_ = Kind::None;
}

std::string_view Value::view() const {
  if (!hasText()) wrongType("string");
  // The view of a short text points into this Value itself, so it must not outlive or survive a
  // change of it.
  return {length_ > kShort ? shared_->text : raw_, length_};
}

std::string_view Value::typeName() const {
  if (kind_ == Kind::Enum) return enum_->name;
  if (kind_ != Kind::Object) return kindName(kind_);
  return isNone() ? kindName(Kind::None) : object_->type().name;
}

void Value::wrongType(std::string_view wanted) const {
  throw CastError("a " + std::string(wanted) + " was expected, not a " + std::string(typeName()));
}
void Value::outOfRange() { throw Overflow(); }

int64_t Value::toInt64() const {
  switch (kind_) {
    case Kind::None: return 0;
    case Kind::Float:
    case Kind::Double: return roundEven<int64_t>(real_);
    case Kind::Text: return parse<int64_t>(view());
    case Kind::Uint64:
      // The bits are kept as signed, so 2^63 and above show up as negative and don't fit.
      if (integer_ < 0) outOfRange();
      return integer_;
    default:
      // Bool and the integers stand below Double in Kind and pass; of the kinds above, only an
      // enumerator has a number.
      if (kind_ > Kind::Double && kind_ != Kind::Enum) wrongType("number");
      return integer_;
  }
}

uint64_t Value::toUint64() const {
  // Taken directly, since toInt64() would refuse the upper half of the range.
  if (kind_ == Kind::Uint64) return uint64_t(integer_);
  if (kind_ == Kind::Text) return parse<uint64_t>(view());
  if (kind_ == Kind::Float || kind_ == Kind::Double) return roundEven<uint64_t>(real_);
  int64_t v = toInt64();
  if (v < 0) outOfRange();
  return uint64_t(v);
}

double Value::toDouble() const {
  if (kind_ == Kind::Float || kind_ == Kind::Double) return real_;
  if (kind_ == Kind::Text) return parse<double>(view());
  if (kind_ == Kind::Uint64) return double(uint64_t(integer_));
  return double(toInt64());
}

bool Value::toBool() const {
  if (kind_ == Kind::Text) return parse<bool>(view());
  // Tested before any rounding: 0.4 is true here, but toInt64() would make it 0.
  if (kind_ == Kind::Float || kind_ == Kind::Double) return real_ != 0;
  if (kind_ == Kind::Uint64) return integer_ != 0;
  return toInt64() != 0;
}

std::string Value::toString() const { return hasText() ? std::string(view()) : toText(*this); }

Object* Value::toObject() const {
  if (kind_ != Kind::None && kind_ != Kind::Object) wrongType("object");
  return object();
}

bool Value::operator==(const Value& other) const {
  // An object that has ended counts as none, so it equals an empty Value.
  if (isNone() || other.isNone()) return isNone() && other.isNone();
  if (kind_ != other.kind_) return false;
  switch (kind_) {
    case Kind::Float:
    case Kind::Double: return real_ == other.real_;
    case Kind::Text:
    case Kind::Bytes: return view() == other.view();
    case Kind::Enum: return integer_ == other.integer_ && enum_ == other.enum_;
    case Kind::Vec2: return load<::Vec2>().same(other.load<::Vec2>());
    case Kind::Vec3: return load<::Vec3>().same(other.load<::Vec3>());
    case Kind::Vec4:
    case Kind::Quat:
    case Kind::Color:
    case Kind::Rect: return load<::Vec4>().same(other.load<::Vec4>());
    // Integers compare by value; for objects the same bits are the pointer, which gives identity.
    // Kinds already match, so an int32 1 differs from an int64 1.
    default: return integer_ == other.integer_;
  }
}

size_t Value::hash() const {
  if (hasText()) return std::hash<std::string_view>()(view());
  // Only the bytes of a Vec2 are hashed, because a Vec2 leaves the rest of raw_ unset. Larger
  // vectors that differ further on collide, and operator== tells them apart.
  if (kind_ >= Kind::Vec2 && kind_ <= Kind::Rect) return std::hash<std::string_view>()({raw_, sizeof(::Vec2)});
  return isNone() ? 0 : std::hash<int64_t>()(integer_);
}

std::string toText(const Value& value) {
  switch (value.kind()) {
    case Kind::None: return "";
    case Kind::Bool: return toText(value.rawInteger() != 0);
    case Kind::Uint64: return toText(uint64_t(value.rawInteger()));
    // Narrowed again to print as a float: 0.1f lies in real_ as about 0.10000000149.
    case Kind::Float: return toText(float(value.rawReal()));
    case Kind::Double: return toText(value.rawReal());
    case Kind::Text:
    case Kind::Bytes: return std::string(value.view());
    case Kind::Enum: {
      auto name = value.enumType()->nameOf(value.rawInteger());
      // A number without an enumerator is printed as the number.
      return name.empty() ? toText(value.rawInteger()) : std::string(name);
    }
    case Kind::Vec2: return toText(value.to<Vec2>());
    case Kind::Vec3: return toText(value.to<Vec3>());
    case Kind::Vec4: return toText(value.to<Vec4>());
    case Kind::Quat: return toText(value.to<Quat>());
    case Kind::Color: return toText(value.to<Color>());
    case Kind::Rect: return toText(value.to<Rect>());
    case Kind::Object: return value.isNone() ? "" : std::string(value.typeName());
    default: return toText(value.rawInteger());
  }
}
