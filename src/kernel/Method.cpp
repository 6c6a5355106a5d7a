#include "kernel/Method.h"

#include <strings.h>

#include <unordered_map>

#include "kernel/Error.h"

constinit const Method* Method::first = nullptr;

bool Method::enlist(Method& method, const void* target, size_t size) {
  std::memcpy(method.target, target, size);
  method.next = first;
  first = &method;
  return true;
}

Value Method::operator()(Object* self, std::span<const Value> arguments) const {
  if (arguments.size() != parameters.size())
    throw Error(fullName() + " takes " + std::to_string(parameters.size()) + " arguments, not " +
                std::to_string(arguments.size()));
  if (form != MethodForm::Static && !(self && self->type().is(owner())))
    throw CastError(fullName() + " was called on " + (self ? "a " + std::string(self->type().name) : "nothing"));
  Value result;
  invoke(*this, self, arguments.data(), result);
  return result;
}

static int compareNames(std::string_view a, std::string_view b) {
  int order = strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
  return order ? order : int(a.size()) - int(b.size());
}

std::span<const Method* const> Type::methods() const {
  static const auto& byType = *[] {
    auto all = new std::unordered_map<const Type*, std::vector<const Method*>>;
    for (auto m = Method::first; m; m = m->next) (*all)[&m->owner()].push_back(m);
    for (auto& [type, methods] : *all)
      std::sort(methods.begin(), methods.end(), [](const Method* a, const Method* b) {
        int order = compareNames(a->name, b->name);
        return order ? order < 0 : a->line < b->line;
      });
    return all;
  }();
  auto found = byType.find(this);
  if (found == byType.end()) return {};
  return found->second;
}

std::span<const Method* const> Type::methodsNamed(std::string_view name) const {
  auto all = methods();
  auto from = std::partition_point(all.begin(), all.end(), [&](auto m) { return compareNames(m->name, name) < 0; });
  auto to = std::partition_point(from, all.end(), [&](auto m) { return compareNames(m->name, name) == 0; });
  return {from, to};
}

const Method* Type::method(std::string_view name, MethodForm form) const {
  for (const Method* m : methodsNamed(name))
    if (m->name == name && m->form == form) return m;
  return nullptr;
}
