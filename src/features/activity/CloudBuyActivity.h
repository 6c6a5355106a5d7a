#pragma once
#include "features/activity/Activity.h"

namespace Modules::Data {

// Players buy shares of a prize, in turns.
class CloudBuyActivity : public Activity {
  CLASS(CloudBuyActivity, Activity);
  bool IsSelfOpening();                                    // is a turn open?
  bool HasFunctionItemTimeString(std::string& resultStr);  // what its button says, and whether that is shown
};

}  // namespace Modules::Data

using Modules::Data::CloudBuyActivity;
