/*
 * Finds values in a tree of XML elements by path and writes such a tree back as text. GetObject
 * does the walking; GetNode, GetNodeList and GetValue narrow its result to one kind. Names and
 * positions alternate in a path, because a tag leads to a list and a position in it to the next
 * element. The two GetXml methods call each other down the tree.
 */
#include "storage/xml/XMLNode.h"

#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(XMLNode, XMLNodeList)
OPEN_METHOD(XMLNode, GetObject, &XMLNode::GetObject);
OPEN_METHOD(XMLNode, GetNode, &XMLNode::GetNode);
OPEN_METHOD(XMLNode, GetNodeList, &XMLNode::GetNodeList);
OPEN_METHOD(XMLNode, GetValue, &XMLNode::GetValue);
OPEN_METHOD(XMLNode, IsLeafNode, &XMLNode::IsLeafNode);
OPEN_METHOD(XMLNode, GetXml, &XMLNode::GetXml);
OPEN_METHOD(XMLNodeList, Push, &XMLNodeList::Push);
OPEN_METHOD(XMLNodeList, Pop, &XMLNodeList::Pop);
OPEN_METHOD(XMLNodeList, GetXml, &XMLNodeList::GetXml);

Value XMLNode::GetObject(std::string_view path) const {
  Value found(this);
  Ref<XMLNodeList> list;
  for (const std::string& step : split(path, ">")) {
    // A list left by the step before makes this step a position: in "config>0>mode" the name gives
    // a list, 0 one of its elements, and "mode" the next list.
    if (list) {
      found = (*list)[parse<uint32_t>(step)];
      list = nullptr;
    } else {
      found = found.as<Ref<XMLNode>>()->at(step);
      // A text, an attribute or none ends the walk, whatever steps are left.
      if (!found.is<XMLNodeList>()) return found;
      list = found.as<Ref<XMLNodeList>>();
    }
  }
  return found;
}

Ref<XMLNode> XMLNode::GetNode(std::string_view path) const { return cast<XMLNode>(GetObject(path).object()); }
Ref<XMLNodeList> XMLNode::GetNodeList(std::string_view path) const {
  return cast<XMLNodeList>(GetObject(path).object());
}
Text XMLNode::GetValue(std::string_view path) const {
  Value value = GetObject(path);
  return value.is<std::string>() ? value.as<Text>() : Text();
}

bool XMLNode::IsLeafNode() const { return entries.size() == 2 && entries.has("_name"); }

std::string XMLNode::GetXml() const {
  const std::string name = entries.get("_name").to<std::string>();
  std::string xml;
  if (IsLeafNode())
    xml = entries["_text"].to<std::string>();
  else
    for (auto& [key, value] : entries)
      if (key != "_name" && key != "_text") xml += value.as<Ref<XMLNodeList>>()->GetXml();
  // The nameless document node adds no tag, only the XML of what is below it.
  return name.empty() ? xml : "<" + name + ">" + xml + "</" + name + ">";
}

Ref<XMLNode> XMLNodeList::Pop() {
  if (items.empty()) throw IndexError("the list of nodes is empty");
  Ref<XMLNode> last = std::move(items.back());
  items.pop_back();
  return last;
}

std::string XMLNodeList::GetXml() const {
  std::string xml;
  for (auto& node : items) xml += node->GetXml();
  return xml;
}
