#pragma once
#include "kernel/Enum.h"

// The layers of the interface, each drawn above those before it. The panels of LayerUIPanel cover one another.
CONSTANTS(TessikUILayer, LayerUIMain = 0, LayerUnderBlur = 999, LayerUnderPanel = 1000, LayerUIPanel = 2000,
          LayerTabPanel = 3000, LayerUINotice = 4000, LayerUIToolTip = 5000, LayerEffect = 6000, LayerAlert = 7000,
          LayerGuide = 7500, LayerHideOther = 8000, LayerReconnect = 8500, LayerUITop = 9000);
