#pragma once
// The widgets that most panels of the game use, in one line. The header of each is its manual.
#include "ui/kit/kit.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/input/NumberStepper.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/lists/ItemListGrid.h"
#include "ui/widgets/lists/PageableScrollView.h"
