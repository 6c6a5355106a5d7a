/*
 * Turns XML into a tree of XmlElement and back. parse lets pugixml read the document, makes sure
 * that a single element stands at the top, and has convert copy the nodes, so nothing of pugixml
 * outlives the call. An element has one text, joined from the pieces around its children, so toXml
 * writes it before them and mixed content doesn't keep its order. Lookups by name take the first
 * that fits.
 */
#include "kernel/formats/Xml.h"

#include <pugixml.hpp>

#include "kernel/formats/failAt.h"

DESCRIBE(XmlElement)

static constexpr int kMaxDepth = 200;

static Ref<XmlElement> convert(std::string_view document, const pugi::xml_node& node, int depth) {
  // convert calls itself for each level, so this bounds the stack. The root has depth 0, which
  // allows 201 levels.
  if (depth > kMaxDepth) failAt(document, size_t(node.offset_debug()), "nested too deeply");
  auto element = make<XmlElement>();
  element->name = node.name();
  for (auto attribute = node.first_attribute(); attribute; attribute = attribute.next_attribute())
    element->attributes.emplace_back(attribute.name(), attribute.value());
  for (auto part = node.first_child(); part; part = part.next_sibling()) {
    // parse_default drops comments, processing instructions and texts of mere blanks, so what
    // isn't an element here is text or CDATA. "a<b/>c" gives the text "ac".
    if (part.type() != pugi::node_element) {
      element->text += part.value();
      continue;
    }
    // Done once, before the first child. The count includes pieces of text, so it may be too high
    // but not too low.
    if (element->children.empty()) element->children.reserve(std::distance(node.begin(), node.end()));
    element->children.push_back(convert(document, part, depth + 1));
  }
  return element;
}

Ref<XmlElement> XmlElement::parse(std::string_view document) {
  // Names and values come back from pugixml as zero-terminated strings, which a zero inside would
  // cut short.
  if (size_t zero = document.find('\0'); zero != document.npos) failAt(document, zero, "this is no text");
  pugi::xml_document parsed;
  // As a fragment, a document with text at the top or without an element still parses, so the
  // checks below can report it with its place.
  auto result = parsed.load_buffer(document.data(), document.size(), pugi::parse_default | pugi::parse_fragment,
                                   pugi::encoding_utf8);
  if (!result) failAt(document, size_t(result.offset), result.description());
  pugi::xml_node root;
  for (auto& part : parsed.children()) {
    if (part.type() != pugi::node_element || root)
      failAt(document, size_t(part.offset_debug()), "only one element may stand here");
    root = part;
  }
  if (!root) failAt(document, document.size(), "there is no element");
  return convert(document, root, 0);
}

// A parser turns a bare carriage return into a line feed, and line feeds and tabs in attributes
// into blanks. Written as numbers, such as "&#10;", they survive being read again.
static void escape(std::string& xml, std::string_view text, bool quoted) {
  for (char c : text) {
    if (c == '&')
      xml += "&amp;";
    else if (c == '<')
      xml += "&lt;";
    else if (c == '>')
      xml += "&gt;";
    else if (c == '"' && quoted)
      xml += "&quot;";
    else if (c == '\r' || (quoted && (c == '\n' || c == '\t')))
      xml += "&#" + std::to_string(c) + ";";
    else
      xml += c;
  }
}

static void write(std::string& xml, const XmlElement& element, int indent, int depth) {
  xml += '<' + element.name;
  for (auto& [name, value] : element.attributes) {
    xml += ' ' + name + "=\"";
    escape(xml, value, true);
    xml += '"';
  }
  if (element.text.empty() && element.children.empty()) return void(xml += "/>");
  xml += '>';
  escape(xml, element.text, false);
  // The children get this 0 as well, so everything below an element with text stays on one line.
  if (!element.text.empty()) indent = 0;  // new lines would become part of the text
  auto newLine = [&](int level) {
    if (indent) xml.append("\n").append(size_t(indent) * level, ' ');
  };
  // With an indent of 2, the children of an element at depth 1 start behind 4 blanks, and its
  // closing tag behind 2.
  for (auto& child : element.children) newLine(depth + 1), write(xml, *child, indent, depth + 1);
  if (!element.children.empty()) newLine(depth);
  xml += "</" + element.name + '>';
}

std::string XmlElement::toXml(int indent) const {
  std::string xml;
  write(xml, *this, indent, 0);
  return xml;
}

Ref<XmlElement> XmlElement::child(std::string_view name) const {
  for (auto& child : children)
    if (child->name == name) return child;
  return nullptr;
}

Ref<XmlElement> XmlElement::add(std::string name, std::string text) {
  auto child = make<XmlElement>();
  child->name = std::move(name);
  child->text = std::move(text);
  // The caller gets the same element that now stands in children, so it can go on filling it.
  return children.emplace_back(child);
}

// Taking the container by auto& gives const methods a const iterator and setAttribute one it can
// write through.
static auto find(auto& attributes, std::string_view name) {
  return std::find_if(attributes.begin(), attributes.end(), [&](auto& attribute) { return attribute.first == name; });
}
bool XmlElement::hasAttribute(std::string_view name) const { return find(attributes, name) != attributes.end(); }
std::string XmlElement::attribute(std::string_view name, std::string_view otherwise) const {
  auto found = find(attributes, name);
  // An attribute that is there but empty gives the empty text, not otherwise.
  return found == attributes.end() ? std::string(otherwise) : found->second;
}
void XmlElement::setAttribute(std::string_view name, std::string value) {
  auto found = find(attributes, name);
  if (found == attributes.end())
    attributes.emplace_back(name, std::move(value));
  else
    found->second = std::move(value);
}
