#pragma once
#include <string>

#include "engine/assets/Texture.h"

namespace eng {

// The window draws what the scenes hold, feeds the input and plays the sounds. Nothing in the game depends on it, and
// no other folder includes the libraries behind it.

// As the start option "window" says. What can't be had is told in one line, and the game goes on without.
void openWindow();

// A picture of the screen as it is now, with or without a display; none when this machine can't draw.
// A run without a window gets a hidden one by this, and from then on measures its texts by the real typeface. Start
// with window=hidden where labels that were fitted to their texts earlier must look right.
Ref<Texture> takeShot();
Ref<Texture> captureScreen();                 // for the game: it opens no window, and is black where there is none
Ref<Texture> captureTarget(Texture& target);  // the same for what the last drawing step drew into a texture
bool saveShot(const std::string& pngFile);    // the folder is made; false when there is no picture
// The same at the end of this frame, as "07-logged-in.png" in the folder of --shots; nothing without that option.
void shootStage(std::string_view name);

// One line in bold white letters, as a picture; none without a font. It needs no window.
Ref<Texture> lettering(std::string_view text, int pixels);

int drawCalls();  // of the last picture

}  // namespace eng
