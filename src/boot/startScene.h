#pragma once

// Makes the start scene: the boot object, and what lets players click. From there the client starts by itself.
void makeStartScene();
