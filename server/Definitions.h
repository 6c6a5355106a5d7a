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
  bool isForOwner, isForOthers;  // which clients know it
};
struct EntityType {
  uint16_t id = 0;
  std::string name;
  std::vector<Method> client, base, cell;
  std::vector<Property> properties;
};

struct Definitions {
  explicit Definitions(const std::string& folder);
  const EntityType& type(const std::string& name) const;  // an unknown one throws

  std::map<std::string, EntityType> types;
  std::string digest;  // what a client with the same files sends
};

}  // namespace practice
