/*
 * Wraps PCRE2. The constructor compiles a pattern and lists the names of its groups, or keeps the
 * error as text. Searching goes through Search, a cursor over one text: next() finds a match and
 * leaves the offsets of its groups in a workspace that all searches of the thread share, and
 * match() copies them out. The replace methods build their result from before(), called once for
 * each match, and rest() at the end.
 */
#include "kernel/formats/Regex.h"

#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include "kernel/format.h"
#include "kernel/text.h"

static std::string messageOf(int code) {
  char text[256];
  pcre2_get_error_message(code, reinterpret_cast<PCRE2_UCHAR*>(text), sizeof text);
  return text;
}
static PCRE2_SPTR codeUnits(std::string_view text) { return reinterpret_cast<PCRE2_SPTR>(text.data()); }

Regex::Regex(std::string_view pattern, Case letters) : groupNames_(std::make_shared<std::vector<std::string>>()) {
  std::unique_ptr<pcre2_compile_context, void (*)(pcre2_compile_context*)> context(
      pcre2_compile_context_create(nullptr), pcre2_compile_context_free);
  pcre2_set_newline(context.get(), PCRE2_NEWLINE_LF);
  uint32_t options =
      PCRE2_UTF | PCRE2_UCP | PCRE2_ALT_BSUX | PCRE2_NEVER_BACKSLASH_C | (letters == Ignore ? PCRE2_CASELESS : 0);
  int problem = 0;
  size_t at = 0;
  auto code = pcre2_compile(codeUnits(pattern), pattern.size(), options, &problem, &at, context.get());
  if (!code) {
    // PCRE2 gives the place in bytes, the message counts 16-bit units from 1: a problem at byte 3,
    // behind "é(", is reported at character 3.
    error_ = fmt("\"{0}\", character {1}: {2}", pattern, u16len(pattern.substr(0, at)) + 1, messageOf(problem));
    return;
  }
  // The deleter is bound here with the real type, so the header can hold a plain const void.
  // Copies of a Regex share the code, which matching doesn't change.
  code_ = std::shared_ptr<pcre2_code>(code, pcre2_code_free);

  uint32_t groups = 0, names = 0, width = 0;
  PCRE2_SPTR name = nullptr;
  pcre2_pattern_info(code, PCRE2_INFO_CAPTURECOUNT, &groups);
  pcre2_pattern_info(code, PCRE2_INFO_NAMECOUNT, &names);
  pcre2_pattern_info(code, PCRE2_INFO_NAMEENTRYSIZE, &width);
  pcre2_pattern_info(code, PCRE2_INFO_NAMETABLE, &name);
  for (uint32_t i = 0; i <= groups; i++) groupNames_->push_back(toText(i));
  // The high byte comes first: 1 and 2 mean group 258. Groups without an entry keep the number
  // given above.
  for (; names > 0; names--, name += width)  // each entry: the group's number in two bytes, then its name
    (*groupNames_)[size_t(name[0] << 8 | name[1])] = reinterpret_cast<const char*>(name + 2);
}

// Goes from match to match through one text.
class Regex::Search {
 public:
  Search(const Regex& regex, std::string_view text) : regex_(regex), text_(text) {
    if (!regex) throw FormatError(regex.error());
  }

  bool next() {
    if (at_ > text_.size()) return false;
    Workspace& work = workspace();
    int result = pcre2_match(static_cast<const pcre2_code*>(regex_.code_.get()), codeUnits(text_), text_.size(), at_,
                             checked_ ? PCRE2_NO_UTF_CHECK : 0, work.data, work.context);
    if (result <= PCRE2_ERROR_UTF8_ERR1 && result >= PCRE2_ERROR_UTF8_ERR21) {
      // Only the first call can get here, as later ones skip the check, so at_ is still 0. From
      // now on offsets count in the repaired copy, and since text_ points into valid_, a Search
      // must not be copied or moved.
      text_ = valid_ = validText(text_);
      return next();
    }
    checked_ = true;
    if (result == PCRE2_ERROR_NOMATCH) return false;
    if (result < 0) throw Error("a regular expression gives up: " + messageOf(result));
    const size_t* found = pcre2_get_ovector_pointer(work.data);
    from_ = found[0];
    to_ = at_ = found[1];
    // Steps over one character after an empty match, or the same one would be found forever. "x*"
    // on "ab" fits at 0, 1 and 2; then at_ is 3, beyond the text, and next() ends.
    if (from_ == to_) at_ < text_.size() ? void(nextChar(text_, at_)) : void(at_++);
    return true;
  }

  // The last one found; to be asked before any other search runs.
  RegexMatch match() {
    const size_t* found = pcre2_get_ovector_pointer(workspace().data);
    RegexMatch match;
    match.at = from_;
    // Counts only the stretch since the last match, so going through a long text stays linear. For
    // "\d" in "é1é2" the matches start at bytes 2 and 5, and units_ goes to 1, then 3.
    match.u16at = units_ += u16len(text_.substr(counted_, from_ - counted_));
    counted_ = from_;
    match.text = text_.substr(from_, to_ - from_);
    match.groupNames = regex_.groupNames_;
    for (size_t i = 0; i < regex_.groupNames_->size(); i++) {
      bool tookPart = found[2 * i] != PCRE2_UNSET;
      match.groups.push_back(tookPart ? Text(text_.substr(found[2 * i], found[2 * i + 1] - found[2 * i])) : Text());
    }
    return match;
  }
  std::string_view before() {  // the text between the last two matches
    // Moves copied_ behind the current match, so a second call for the same match would go wrong.
    size_t copied = std::exchange(copied_, to_);
    return text_.substr(copied, from_ - copied);
  }
  std::string_view rest() const { return text_.substr(copied_); }

 private:
  struct Workspace {  // costs much to make, so each thread keeps one
    ~Workspace() {
      pcre2_match_data_free(data);
      pcre2_match_context_free(context);
    }
    pcre2_match_data* data = nullptr;
    pcre2_match_context* context = pcre2_match_context_create(nullptr);
  };
  Workspace& workspace() {
    thread_local Workspace own;
    auto groups = uint32_t(regex_.groupNames_->size());
    // The workspace only grows. With fewer pairs than groups, match() would read beyond the
    // offsets.
    if (!own.data || pcre2_get_ovector_count(own.data) < groups) {
      pcre2_match_data_free(own.data);
      own.data = pcre2_match_data_create(std::max(groups, 16u), nullptr);
    }
    // The steps allowed count anew from each place in the text.
    auto steps = std::clamp<size_t>(100'000'000 / (text_.size() + 1), 10'000, 1'000'000);
    // Set for each search step, because the context serves other patterns and texts too. A text of
    // 999 bytes gets 100,000 steps, one under 100 bytes the full million, and from 9,999 bytes on
    // it stays at 10,000.
    pcre2_set_match_limit(own.context, uint32_t(steps));
    pcre2_set_heap_limit(own.context, 64 * 1024);
    return own;
  }

  const Regex& regex_;
  std::string_view text_;
  std::string valid_;  // in place of a text that wasn't
  bool checked_ = false;
  size_t at_ = 0, from_ = 0, to_ = 0;
  size_t copied_ = 0, counted_ = 0;
  int units_ = 0;
};

const Text& RegexMatch::group(std::string_view name) const {
  auto found = std::find(groupNames->begin(), groupNames->end(), name);
  if (found == groupNames->end()) throw MissingKey("the pattern has no group " + std::string(name));
  // groups and groupNames run in parallel, so the place of the name is the number of the group.
  return groups[size_t(found - groupNames->begin())];
}

bool Regex::matches(std::string_view text) const { return Search(*this, text).next(); }

std::optional<RegexMatch> Regex::first(std::string_view text) const {
  Search search(*this, text);
  if (!search.next()) return std::nullopt;
  return search.match();
}

std::vector<RegexMatch> Regex::all(std::string_view text) const {
  std::vector<RegexMatch> matches;
  for (Search search(*this, text); search.next();) matches.push_back(search.match());
  return matches;
}

std::string Regex::replace(std::string_view text, std::string_view by) const {
  std::string result;
  Search search(*this, text);
  while (search.next()) result.append(search.before()).append(by);
  return result.append(search.rest());
}

std::string Regex::replace(std::string_view text, const std::function<std::string(const RegexMatch&)>& by) const {
  std::string result;
  Search search(*this, text);
  while (search.next()) {
    RegexMatch match = search.match();
    // by may run searches of its own on this thread. They overwrite the workspace, but match holds
    // copies and next() goes on from at_.
    result.append(search.before()).append(by(match));
  }
  return result.append(search.rest());
}

std::string Regex::escape(std::string_view text) {
  std::string pattern;
  for (char c : text) {
    // The blank and "#" matter only under "(?x)", where they would otherwise be skipped or begin a
    // comment.
    if (contains("\\*+?|{}[]()^$.# ", {&c, 1})) pattern += '\\';
    pattern += c;
  }
  return pattern;
}
