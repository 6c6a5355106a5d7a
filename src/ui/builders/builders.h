#pragma once
#include "ui/builders/ComponentBuilder.h"

// The builders that the registry begins with: those with a name for nodes of that very name, the others for their type.
std::vector<std::unique_ptr<ComponentBuilder>> buildersOfTheKit();
