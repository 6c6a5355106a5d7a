#pragma once

// Marks a body that waits for a class which isn't built yet; the body goes on to give the neutral answer.
//   bool TeamData::HasTeam() const {
//     NOT_YET();
//     return false;
//   }
// A search for the word lists all that is missing.
#define NOT_YET() static_cast<void>(0)
