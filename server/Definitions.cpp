/*
 * Reads the list entities.xml and, for its entries with text, the XML file of the same name, and
 * makes entity types of them. Sections that a file lacks leave their lists empty. The digest is
 * taken over the unparsed bytes of those same files.
 */
#include "server/Definitions.h"

#include "kernel/formats/digests.h"
#include "kernel/formats/Xml.h"
#include "kernel/text.h"
#include "server/contentFile.h"

namespace practice {

// Methods of the server are closed to clients until a child "Exposed" opens them. The other
// children are the argument types, in their order.
static std::vector<Method> methodsOf(const XmlElement& section, bool ofServer) {
  std::vector<Method> all;
  for (const auto& element : section.children) {
    Method method{element->name, {}, !ofServer};
    for (const auto& part : element->children)
      if (part->name == "Exposed")
        method.open = true;
      else
        method.types.push_back(trim(part->text));
    all.push_back(method);
  }
  return all;
}

static Property propertyOf(const XmlElement& element) {
  const std::string flags = element.child("Flags")->text;
  // "CLIENTS" contains "CLIENT", too: ALL_CLIENTS is for the owner and others, OTHER_CLIENTS only
  // for others, and OWN_CLIENT only for the owner.
  const bool isForOthers = contains(flags, "CLIENTS");
  return {element.name, trim(element.child("Type")->text), contains(flags, "CLIENT") && !contains(flags, "OTHER"),
          isForOthers};
}

static EntityType read(const XmlElement& root) {
  EntityType type;
  if (auto section = root.child("ClientMethods")) type.client = methodsOf(*section, false);
  if (auto section = root.child("BaseMethods")) type.base = methodsOf(*section, true);
  if (auto section = root.child("CellMethods")) type.cell = methodsOf(*section, true);
  if (auto section = root.child("Properties"))
    for (const auto& element : section->children) type.properties.push_back(propertyOf(*element));
  return type;
}

Definitions::Definitions(const std::string& folder) {
  std::map<std::string, std::string> texts;  // by their names in small letters: the order of the digest
  uint16_t id = 0;
  const auto list = contentFile(folder + "/entities.xml", XmlElement::parse);
  for (const auto& element : list->children) {
    // Counts before the skip, so an entry without text uses up its number: if the second of three
    // is empty, the ids are 1 and 3.
    id++;
    if (element->text.empty()) continue;
    const std::string path = folder + "/" + element->name + ".xml";
    texts[lower(element->name)] = eng::readFile(path);
    EntityType& type = types[element->name] = read(*contentFile(path, XmlElement::parse));
    type.name = element->name;
    type.id = id;
  }
  std::string all;
  for (auto& [name, text] : texts) all += text;
  digest = md5Hex(all);
}

const EntityType& Definitions::type(const std::string& name) const {
  auto found = types.find(name);
  if (found == types.end()) throw MissingKey("there is no entity type " + name);
  return found->second;
}

}  // namespace practice
