#pragma once

// The developers' menu with the commands of all parts of the client, where the web configuration says so
// ("IsOpenDevTools" is 1). Else nothing of it is ever made.
void openDeveloperTools();
