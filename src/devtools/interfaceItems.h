#pragma once

class GMPanel;

// The console's commands that give every picture of the interface a cheaper shader, and the usual one again.
void addInterfaceItems(GMPanel& console);
