#pragma once

// Reads which views, panels and list items the scripts back with classes of their own. A table that they lack throws.
void readInterfaceClaims();
