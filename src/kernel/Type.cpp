/*
 * Finds classes by name and reads, writes and copies the members of objects whose class is known
 * at run time. A Type lists its own fields and leads to its base, so member lookups climb from the
 * object's class towards Object. getMember and setMember find a Field or Method there; Field::get
 * and Field::set deal with special accessors and lists, then leave single values to read and
 * write, which work on raw memory according to the field's kind. The description must match the
 * real layout, since nothing here checks it.
 */
#include "kernel/Type.h"

#include <unordered_map>

#include "kernel/Error.h"
#include "kernel/List.h"
#include "kernel/Method.h"

// With ELF linkers, the bounds of the section named types; what lies between is read as one array
// of pointers to Type.
extern const Type* const __start_types[];
extern const Type* const __stop_types[];

const Type& Object::classType() {
  static constexpr Type root{"Object", nullptr, nullptr, {}, 0};
  return root;
}
const Type& Object::ownType() const { return classType(); }

std::span<const Type* const> Type::all() { return {__start_types, __stop_types}; }

const Type* Type::find(std::string_view name) {
  // Built on the first call and kept for good. When two classes share a name, emplace keeps the
  // first.
  static const auto& byName = *[] {
    auto index = new std::unordered_map<std::string_view, const Type*>;
    for (const Type* type : all()) index->emplace(type->name, type);
    return index;
  }();
  auto found = byName.find(name);
  return found == byName.end() ? nullptr : found->second;
}

void Type::resetStatics() {
  for (const Type* type : all())
    for (const Field& field : type->fields)
      if (field.reset) field.reset(field.address);
}

Value Crossing<const Type*>::box(const Type* type) { return type ? Value(type->name) : Value(); }

const Type* Crossing<const Type*>::unbox(const Value& name) {
  // None and null stand for each other; an unknown name throws instead.
  if (name.isNone()) return nullptr;
  if (const Type* type = Type::find(name.view())) return type;
  throw MissingKey("there is no class " + toText(name));
}

Ref<Object> Type::make() const {
  if (!construct) throw Error("a " + std::string(name) + " can't be made by name");
  // The Ref must own the object before made runs: a Ref taken and dropped inside made would
  // otherwise bring the count to 0 and delete it.
  Ref<Object> object = construct();
  object->made();
  return object;
}

bool Type::is(const Type& other) const {
  for (const Type* t = this; t; t = t->base())
    if (t == &other) return true;
  return false;
}

const Field* Type::field(std::string_view name) const {
  for (const Type* t = this; t; t = t->base())
    for (const Field& f : t->fields)
      if (f.name == name) return &f;
  return nullptr;
}

Value Field::read(const void* at) const {
  if (crossing) return crossing->box(at);
  // The argument serves to name the type; the bytes are copied, so the source needs no alignment.
  auto load = [&]<class T>(T) {
    T v;
    std::memcpy(static_cast<void*>(&v), at, sizeof v);
    return v;
  };
  switch (kind) {
    case Kind::Bool: return load(false);
    case Kind::Int8: return load(int8_t());
    case Kind::Uint8: return load(uint8_t());
    case Kind::Int16: return load(int16_t());
    case Kind::Uint16: return load(uint16_t());
    case Kind::Int32: return load(int32_t());
    case Kind::Uint32: return load(uint32_t());
    case Kind::Int64: return load(int64_t());
    case Kind::Uint64: return load(uint64_t());
    case Kind::Float: return load(float());
    case Kind::Double: return load(double());
    case Kind::Text:
      if (fixed) return Value(static_cast<const char*>(at));
      return missable ? Value(*static_cast<const Text*>(at)) : Value(*static_cast<const std::string*>(at));
    case Kind::Bytes: return *static_cast<const Bytes*>(at);
    case Kind::Enum: {
      int64_t v = 0;  // enumerations of the client are never negative below 32 bits
      // Four bytes keep their sign: FF FF FF FF reads as -1. Other widths fill the low end of a
      // zeroed v, so a single FF reads as 255; this counts on little-endian memory.
      if (width == 4) v = load(int32_t());
      else std::memcpy(&v, at, width);
      return Value(enumeration(), v);
    }
    case Kind::Vec2: return load(Vec2());
    case Kind::Vec3: return load(Vec3());
    case Kind::Vec4: return load(Vec4());
    case Kind::Quat: return load(Quat());
    case Kind::Color: return load(Color());
    case Kind::Rect: return load(Rect());
    // A Ref of any class stores a plain Object pointer, so it can be read as a Ref to Object.
    case Kind::Object: return watched ? Value(static_cast<const AnyHandle*>(at)->object()) : Value(*static_cast<const Ref<Object>*>(at));
    case Kind::Any: return *static_cast<const Value*>(at);
    case Kind::None: break;
  }
  return {};
}

void Field::write(void* at, const Value& value) const {
  if (fixed) throw Error(std::string(name) + " never changes");
  if (crossing) return crossing->unbox(at, value);
  auto store = [&]<class T>(T) {
    T v = value.to<T>();
    std::memcpy(at, static_cast<const void*>(&v), sizeof v);
  };
  switch (kind) {
    case Kind::Bool: return store(false);
    case Kind::Int8: return store(int8_t());
    case Kind::Uint8: return store(uint8_t());
    case Kind::Int16: return store(int16_t());
    case Kind::Uint16: return store(uint16_t());
    case Kind::Int32: return store(int32_t());
    case Kind::Uint32: return store(uint32_t());
    case Kind::Int64: return store(int64_t());
    case Kind::Uint64: return store(uint64_t());
    case Kind::Float: return store(float());
    case Kind::Double: return store(double());
    case Kind::Text:
      if (missable) *static_cast<Text*>(at) = value.to<Text>();
      else *static_cast<std::string*>(at) = value.to<std::string>();
      return;
    case Kind::Bytes: *static_cast<Bytes*>(at) = value.to<Bytes>(); return;
    case Kind::Enum: {
      int64_t v = value.to<int64_t>();
      std::memcpy(at, &v, width);
      return;
    }
    case Kind::Vec2: return store(Vec2());
    case Kind::Vec3: return store(Vec3());
    case Kind::Vec4: return store(Vec4());
    case Kind::Quat: return store(Quat());
    case Kind::Color: return store(Color());
    case Kind::Rect: return store(Rect());
    case Kind::Object: {
      auto object = value.to<Ref<Object>>();
      // A loose table is turned into the container the field wants. When that gives none, the
      // table stays and fails the check below; none itself passes and empties the field.
      if (auto table = dynamic_cast<const LooseTable*>(object.get()); table && !table->type().is(type()))
        if (auto container = table->as(type())) object = container;
      if (object && !object->type().is(type()))
        throw CastError(std::string(name) + " takes a " + std::string(type().name) + ", not a " + std::string(object->type().name));
      if (watched) *static_cast<AnyHandle*>(at) = AnyHandle(object.get());
      else *static_cast<Ref<Object>*>(at) = object;
      return;
    }
    case Kind::Any: *static_cast<Value*>(at) = value; return;
    case Kind::None: return;
  }
}

Value Field::get(const Object& object) const {
  // An accessor comes first, then lists, which are answered with a view made on this object and
  // field; the rest is read from memory.
  if (fetch) return fetch(*this, object);
  if (list) return Ref<AnyList>(new ListView(const_cast<Object*>(&object), *this));
  return read(at(object));
}

void Field::set(Object& object, const Value& value) const {
  if (assign) return assign(*this, object, value);
  if (!list) return write(at(object), value);
  auto source = value.to<Ref<AnyList>>();
  std::vector<Value> items;  // the source may be this very list
  for (size_t i = 0; source && i < source->size(); i++) items.push_back(source->at(i));
  // A missing source leaves the list empty. Adding returns the memory of the new item, which write
  // then fills.
  list->clear(at(object));
  for (const Value& item : items) write(list->add(at(object)), item);
}

void Field::copy(Object& to, const Object& from) const {
  if (address) return;
  void* target = at(to);
  const void* source = at(from);
  if (list) return list->copy(target, source);
  // The kinds named here are copied directly; the rest go through a Value and so meet the checks
  // in write.
  switch (kind) {
    default: write(target, read(source)); break;
    case Kind::Bool:
    case Kind::Int8:
    case Kind::Uint8: std::memcpy(target, source, 1); break;
    case Kind::Int32:
    case Kind::Uint32:
    case Kind::Float: std::memcpy(target, source, 4); break;
    case Kind::Text:
      if (missable) *static_cast<Text*>(target) = *static_cast<const Text*>(source);
      else *static_cast<std::string*>(target) = *static_cast<const std::string*>(source);
  }
}

bool hasMember(const Object& object, std::string_view name) {
  // Looks for getters alone, so a method that can only set does not count as a member here.
  for (const Type* t = &object.type(); t; t = t->base())
    if (t->method(name, MethodForm::Getter)) return true;
  return object.type().field(name);
}

Value getMember(const Object& object, std::string_view name) {
  for (const Type* t = &object.type(); t; t = t->base()) {
    // Within one class a field comes before a getter, but a getter in a derived class hides a
    // field of its base.
    for (const Field& f : t->fields)
      if (f.name == name) return f.get(object);
    if (const Method* m = t->method(name, MethodForm::Getter)) return (*m)(const_cast<Object*>(&object), {});
  }
  throw MissingKey(std::string(object.type().name) + " has no member " + std::string(name));
}

void setMember(Object& object, std::string_view name, const Value& value) {
  for (const Type* t = &object.type(); t; t = t->base()) {
    for (const Field& f : t->fields)
      if (f.name == name) return f.set(object, value);
    // A class with just a getter of that name doesn't stop the search; a base may still supply the
    // field or setter.
    if (const Method* m = t->method(name, MethodForm::Setter)) return void((*m)(&object, {&value, 1}));
  }
  throw MissingKey(std::string(object.type().name) + " has no member that can be set as " + std::string(name));
}
