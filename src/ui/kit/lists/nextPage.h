#pragma once
#include "ui/kit/lists/KScrollView.h"

// Calls the method each time the player has pulled the list up past its end and let go: the moment to ask the server
// for its next page. Once, in OnCreate:
//   whenPulledPastEnd(*scroll_, bind(this, &GuildListView::askForMore));
void whenPulledPastEnd(KScrollView& view, const Callback<void()>& onPulled);

// Whether the last page was full, so that there may be another one.
inline bool mayHaveMore(int64_t count, int64_t pages, int64_t perPage) { return count > 0 && count == pages * perPage; }
