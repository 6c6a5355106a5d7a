#pragma once
// What most views are made of, in one line. Begin reading at Child.h and KContainer.h; ui/dialogs/MessageBox.h is a
// whole panel.
#include "engine/Rectangle.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/KInputField.h"
#include "ui/kit/KProgressBar.h"
#include "ui/kit/KSlider.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/kit/lists/KScrollPage.h"
#include "ui/kit/lists/KScrollView.h"
