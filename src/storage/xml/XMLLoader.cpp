/*
 * Parses XML in one forward pass into nested maps: a node holds its "_text", its "_name",
 * attributes under "@" names, and a list of children for each element name. The main loop gathers
 * characters in text_ until a tag starts; element then opens or closes a node, and attributes
 * reads the rest of the tag. open_ is the stack of unclosed nodes, with the nameless document at
 * the bottom.
 */
#include "kernel/formats/failAt.h"
#include "storage/xml/XMLNode.h"

DESCRIBE(XMLLoader)

namespace {

// open_ counts the document too, so 200 nested elements pass and the next one fails.
constexpr size_t kMaxDepth = 200;
bool isBlank(char c) { return c == ' ' || c == '\n' || c == '\r' || c == '\t'; }

class Reader {
 public:
  explicit Reader(std::string_view content) : content_(content) { open(""); }

  Ref<XMLNode> read() {
    const Ref<XMLNode> document = open_.back();
    while (at_ < content_.size()) {
      if (special()) continue;
      // A "<" before a space or ">" is plain text, as in "a < b".
      if (content_[at_] == '<' && !isNext("< ") && !isNext("<>"))
        element();
      else
        text_ += content_[at_++];
    }
    return document;
  }

 private:
  bool isNext(std::string_view part) const { return content_.substr(at_, part.size()) == part; }
  std::string_view upTo(std::string_view end) {
    // If the end mark is missing, everything left is passed.
    const size_t from = std::exchange(at_, std::min(content_.find(end, at_), content_.size()));
    std::string_view passed = content_.substr(from, at_ - from);
    at_ = std::min(at_ + end.size(), content_.size());
    return passed;
  }

  // Passes a declaration or a comment, takes in a CDATA section, wherever it stands. Other "<!" count as comments.
  bool special() {
    constexpr std::string_view cdata = "<![CDATA[";
    if (isNext("<?")) {
      // One step only, so that the "?" of "<?>" can also be part of the end mark.
      at_++;
      upTo("?>");
      return true;
    }
    if (isNext(cdata)) {
      at_ += cdata.size();
      text_ += upTo("]]>");
      return true;
    }
    if (isNext("<!")) {
      at_ += 2;
      upTo("-->");
      return true;
    }
    return false;
  }

  void element() {
    const size_t start = at_++;
    std::string name;
    while (at_ < content_.size() && !isBlank(content_[at_]) && content_[at_] != '>')
      if (!special()) name += content_[at_++];
    if (at_ == content_.size()) return;  // cut off

    // The text so far belongs to the element still open, so it is handed over before the stack
    // changes. In "<a>x<b/>y</a>" the two pieces join to "xy".
    open_.back()->entries["_text"] = open_.back()->entries["_text"].to<std::string>() + std::exchange(text_, "");
    // "<br/>" arrives as the name "br/", while the slash of "<br />" is left to attributes. The
    // size check keeps "</>" an end tag.
    const bool closed = name.size() > 1 && name.ends_with('/');  // no blank before "/>"
    if (closed) name.pop_back();
    if (name.starts_with('/'))
      close();
    else if (open_.size() > kMaxDepth)
      failAt(content_, start, "nested too deeply");
    else
      open(name);
    if (closed) close();
    // In range, because a tag cut off in its name has already returned.
    if (content_[at_] == '>')
      at_++;
    else
      attributes();
  }

  void open(const std::string& name) {
    auto node = make<XMLNode>();
    node->entries.add("_text", "");
    if (!open_.empty()) {
      node->entries.add("_name", name);
      // Elements of one name share a list in their parent, even when there is just one. A name
      // such as "_text" already holds a text and is refused.
      Value list = open_.back()->at(name);
      if (list.isNone()) open_.back()->entries.add(name, list = make<XMLNodeList>());
      if (!list.is<XMLNodeList>()) failAt(content_, at_, "no element may be called " + name);
      // The list and the stack refer to the same node, so what is added later shows in both.
      list.as<Ref<XMLNodeList>>()->Push(node);
    }
    open_.push_back(node);
  }
  void close() {
    // The document node must stay, as the other methods rely on open_.back().
    if (open_.size() == 1) failAt(content_, at_, "an end tag closes nothing");
    open_.pop_back();
  }

  // The rest of a tag. A value counts only in double quotes right behind "="; a name alone before "/>" is true.
  void attributes() {
    // For a="1" the states run Name, Value_, Quoted, and the closing quote stores "@a" as "1".
    // Inside quotes ">" and "/>" are content.
    enum { Between, Name, Value_, Quoted } state = Between;
    std::string name, value;
    auto store = [&](const Value& content) {
      if (name != "@" && !name.empty()) open_.back()->entries.set(name, content);
    };
    while (at_ < content_.size()) {
      if (state != Quoted) {
        if (special()) continue;
        if (isNext("/>")) {
          at_ += 2;
          // After a quoted value the name is empty and store does nothing, so true is kept only
          // for a name still pending, as in "<b a/>".
          store(value.empty() ? Value(true) : Value(value));
          return close();
        }
        if (isNext(">")) {
          at_++;
          return store(value);
        }
      }
      const char c = content_[at_++];
      if (state == Quoted) {
        if (c != '"') {
          value += c;
        } else {
          store(value);
          name.clear();
          value.clear();
          state = Between;
        }
      } else if (state == Value_) {
        if (c == '"') {
          state = Quoted;
        } else if (isBlank(c)) {
          store("");
          state = Between;
        }
      } else if (state == Name) {
        if (isBlank(c) || c == '=')
          state = Value_;
        else
          name += c;
      } else if (!isBlank(c)) {
        name = std::string("@") + c;
        value.clear();
        state = Name;
      }
    }
  }

  std::string_view content_;
  size_t at_ = 0;
  std::string text_;  // not yet given to its element
  std::vector<Ref<XMLNode>> open_;
};

}  // namespace

Ref<XMLNode> XMLLoader::Parse(std::string_view content) { return Reader(content).read(); }
