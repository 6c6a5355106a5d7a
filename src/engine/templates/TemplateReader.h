#pragma once
#include "engine/Node.h"
#include "engine/templates/nameRules.h"
#include "engine/templates/wordLines.h"

namespace eng {

// Builds nodes from the lines of a template.
class TemplateReader {
 public:
  // With a list of problems it goes on after each of them; else the first one throws.
  TemplateReader(std::string file, std::string text, std::vector<std::string>* problems = nullptr);

  std::vector<Ref<Node>> readRoots();
  void readInto(Node& parent);  // all lines become children

 private:
  // What a line does when the parent has a child of its name already.
  enum class Twin : uint8_t { Add, Change, Keep };
  using Words = std::span<const Word>;
  struct Reference {  // to be resolved when all nodes are there
    Component* component;
    const Field* field;
    const Word* word;
  };
  struct Shared {  // by a reader and those of the templates it uses
    std::vector<std::string>* problems = nullptr;
    int nodes = 0, uses = 0;
  };
  TemplateReader(std::string file, std::string text, Shared* shared);

  void readLines();
  Ref<Node> readNode(Node* parent, Twin twin);
  Ref<Node> makeNode(const WordLine& line, Node* parent, bool& used);
  void addRequired(Node& node, size_t at);
  void describe(Node& node, const WordLine& line, bool fresh);
  void complete(Node& node, const WordLine& line);
  void frame(Node& node, const Word& word);
  void apply(Node& node, const Word& word);
  void addComponent(Node& node, Words words, bool fresh);
  void dress(Node& node, const Word& word);
  void setField(Component& component, std::string_view name, const Word& word);
  void resolveReferences();
  Value resolve(const Reference& reference, const std::string& item) const;
  template<class F> void guarded(size_t at, F&& read);
  void problem(const std::string& text);
  void mention(size_t at, const std::string& what) const;
  std::string placed(size_t at, const std::string& what) const;

  std::string file_, text_;
  Shared own_, *shared_;
  std::vector<WordLine> lines_;
  size_t next_ = 0;
  std::vector<Reference> references_;
  std::vector<std::string> missing_;  // required children that had to be made
};

// The component class behind a plain part.
const Type& typeOf(NameRule::Part part);

// Words that speak of the text or picture on a node, and add it when it is missing.
struct VisualWord {
  std::string_view key;  // empty: a text in quotes
  const Type& (*type)();
  NameRule::Part part;
  std::string_view field;
};
extern const VisualWord kVisualWords[5];

// Where a path leads to from a node: names, "..", ".", and "#2" for the third child; none when it leads nowhere.
Node* follow(Node* from, std::string_view path);
std::string pathBetween(const Node& from, const Node& to);  // empty when they are in different trees

}  // namespace eng
