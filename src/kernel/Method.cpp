/*
 * Keeps the register of methods that scripts can reach, and carries calls in both directions.
 * Static initializers chain the methods through enlist(); the first lookup sorts them by class and
 * name, and the finders search those sorted arrays. A call by name goes through call(), which
 * matches the count, checks the object, converts the values and runs the method. A hooked method
 * with a replacement goes the other way through askScript(), which boxes the arguments and writes
 * the out parameters back.
 */
#include "kernel/Method.h"

#include <strings.h>

#include <unordered_map>

#include "kernel/Error.h"
#include "kernel/numbers.h"

constinit const Method* Method::first = nullptr;
constinit thread_local const Method* Method::passed_ = nullptr;
constinit thread_local bool Method::scriptThread_ = false;

// Runs before main in no fixed order between files, which is why `first` must be
// constant-initialized. The result only gives a static variable something to be initialized with.
bool Method::enlist(Method& method) {
  method.next = first;
  first = &method;
  return true;
}

void Method::replaceBy(Callable* script) const {
  replacement = script;
  // Marks the calling thread alone: on the others asksScript() stays false, so they run the body.
  // Restoring the body does not clear the mark.
  scriptThread_ = true;
}

Method::Given Method::given(size_t count) const {
  if (count == parameters.size()) return Given::All;
  // Tested before the defaults: with three parameters, one of them out, two values always mean the
  // inputs, even if the last parameter has a default.
  if (count == size_t(std::ranges::count(parameters, false, &Parameter::out))) return Given::Inputs;
  return count < parameters.size() && count >= shorter.fewest ? Given::First : Given::Wrong;
}

void Method::check(const Object* self) const {
  if (isStatic() || (self && self->type().is(owner()))) return;
  throw CastError(fullName() + " was called on " + (self ? "a " + std::string(self->type().name) : "nothing"));
}

Value Method::call(Way way, Object* self, std::span<const Value> values, std::vector<Value>* more) const {
  const Given which = given(values.size());
  if (which == Given::Wrong)
    throw Error(fullName() + " takes " + std::to_string(parameters.size()) + " arguments, not " +
                std::to_string(values.size()));
  check(self);
  Arguments arguments(parameters);
  size_t next = 0;
  for (const Parameter& p : parameters) {
    // Leaves the argument count short, by which run() knows to take the shorter call.
    if (which == Given::First && next == values.size()) break;
    arguments.add(p.out && which == Given::Inputs ? Value() : values[next++]);
  }
  Value result;
  run(way, self, arguments, result);
  if (more)
    for (size_t i = 0; i < arguments.count(); i++)
      if (parameters[i].out) more->push_back(arguments.at(i));
  return result;
}

Value Method::askScript(const Object* self, std::span<const void* const> arguments, Kind wanted) const {
  // One place more than the most arguments, for the object in front.
  Value values[Arguments::kMost + 1];
  size_t count = 0, outs = 0;
  if (!isStatic()) values[count++] = self;
  for (size_t i = 0; i < arguments.size(); i++) {
    values[count++] = parameters[i].box(arguments[i]);
    outs += parameters[i].out;
  }
  std::vector<Value> more;
  Value result;
  try {
    result = replacement->answer(wanted, {values, count}, outs ? &more : nullptr);
  } catch (const Error& error) {
    error.throwCause();  // the caller may wait for an error of the method's own body
    throw;
  }
  size_t next = 0;
  // If the script gives fewer values than there are out parameters, the remaining ones keep what
  // they held.
  for (size_t i = 0; i < arguments.size() && next < more.size(); i++)
    if (parameters[i].out) parameters[i].assign(const_cast<void*>(arguments[i]), more[next++]);
  return result;
}

static std::string_view suffixOf(MethodForm form) {
  if (form == MethodForm::Getter || form == MethodForm::StaticGetter) return ".get";
  if (form == MethodForm::Setter || form == MethodForm::StaticSetter) return ".set";
  return "";
}

std::string Method::fullName() const {
  std::string text = std::string(owner().name) + "." + std::string(name) + std::string(suffixOf(form));
  int number = 1;
  // The list also holds names in other letter case and other forms, so only exact matches count.
  // They stand in line order, which makes the second Buy "#2".
  for (const Method* m : owner().methodsNamed(name))
    if (m == this)
      break;
    else
      number += m->name == name && m->form == form;
  return number == 1 ? text : text + "#" + std::to_string(number);
}

std::span<const Method* const> Method::find(std::string_view fullName) {
  const size_t hash = fullName.find('#');
  // Anything after # that is no number becomes 0, which the range check below refuses.
  const int number = hash == fullName.npos ? 0 : parseOrZero<int>(fullName.substr(hash + 1));
  std::string_view path = fullName.substr(0, hash);
  const bool isHalf = path.ends_with(".get") || path.ends_with(".set");
  const std::string_view suffix = isHalf ? path.substr(path.size() - 4) : "";
  path.remove_suffix(suffix.size());
  // The last dot parts class and method, so the name of the class may itself contain dots.
  const size_t dot = path.rfind('.');
  const Type* type = dot == path.npos ? nullptr : Type::find(path.substr(0, dot));
  if (!type) return {};
  auto all = type->methodsNamed(path.substr(dot + 1));
  auto wanted = [&](const Method* m) { return m->name == path.substr(dot + 1) && suffixOf(m->form) == suffix; };
  auto from = std::find_if(all.begin(), all.end(), wanted);
  auto to = std::find_if_not(from, all.end(), wanted);
  if (hash != fullName.npos) {
    if (number < 1 || number > to - from) return {};
    from += number - 1;
    to = from + 1;
  }
  return {from, to};
}

// Ignores letter case; where one name begins the other, the shorter comes first. The sort and both
// searches must share this order, or the searches would miss names.
static int compareNames(std::string_view a, std::string_view b) {
  int order = strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
  return order ? order : int(a.size()) - int(b.size());
}

// Names that differ in letter case only stand together, but apart; so do the forms of one name.
static auto placeOf(const Method* m) { return std::tuple(m->name, m->form, m->line); }

std::span<const Method* const> Type::methods() const {
  // Built once and never destroyed, so the spans handed out stay valid. A method enlisted after
  // the first call would not be found.
  static const auto& byType = *[] {
    auto all = new std::unordered_map<const Type*, std::vector<const Method*>>;
    for (auto m = Method::first; m; m = m->next) (*all)[&m->owner()].push_back(m);
    for (auto& [type, methods] : *all)
      std::sort(methods.begin(), methods.end(), [](const Method* a, const Method* b) {
        int order = compareNames(a->name, b->name);
        return order ? order < 0 : placeOf(a) < placeOf(b);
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

// Of several overloads this gives the one with the lowest line.
const Method* Type::method(std::string_view name, MethodForm form) const {
  for (const Method* m : methodsNamed(name))
    if (m->name == name && m->form == form) return m;
  return nullptr;
}
