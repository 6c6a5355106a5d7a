#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace practice {

// The entity definition files as the server reads them.
struct Method {
  std::string name;
  std::vector<std::string> types;  // of its arguments
  bool open = true;                // clients may call it
};
struct Property {
  std::string name, type;
  bool sent = true;  // clients know it
};
struct EntityType {
  uint16_t id = 0;
  std::string name;
  std::vector<Method> client, base, cell;
  std::vector<Property> properties;

  uint16_t property(const std::string& name) const;  // an unknown one throws
};

struct Definitions {
  explicit Definitions(const std::string& folder);
  const EntityType& type(const std::string& name) const;

  std::map<std::string, EntityType> types;
  std::string digest;  // what a client with the same files sends
};

}  // namespace practice
