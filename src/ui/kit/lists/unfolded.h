#pragma once
#include "ui/kit/lists/KList.h"

// Lays the rows of a list one below the other, with the details under the row that is unfolded (-1: none). The details
// are a child of the list's own node.
void layOutUnfolded(KList& list, int32_t unfoldedIndex, eng::Node& details);
