#pragma once
#include "engine/ui/Image.h"
#include "ui/kit/KContainer.h"

// The badge of a channel, in front of a message.
class ChatChannelItem : public KContainer {
  CLASS(ChatChannelItem, KContainer);
  void SetChannel(int32_t chatChannelId);  // one without a badge changes nothing

 private:
  Child<eng::Image> _system{this, "Image_xitong"};
  Child<eng::Image> _world{this, "Image_shijie"};
  Child<eng::Image> _privateChat{this, "Image_siliao"};
  Child<eng::Image> _team{this, "Image_duiwuchat"};
  Child<eng::Image> _joinTeam{this, "Image_zuduichat"};
  Child<eng::Image> _ally{this, "Image_tongmeng"};
  Child<eng::Image> _cross{this, "Image_yuanzhengliaotian"};
  Child<eng::Image> _camp{this, "Image_liaotianzhenying"};
  Child<eng::Image> _legion{this, "Image_juntuan"};
  Child<eng::Image> _littleCross{this, "Image_kuafu"};
  Child<eng::Image> _localSever{this, "Image_benfu", kOptional};
};
