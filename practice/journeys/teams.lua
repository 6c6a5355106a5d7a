-- A player founds a team, and Anna comes along.

play "lib/fresh"

tap "Container_duiwu0/Image_jia"
tap "Create a team"
tap "Invite"
tap "Anna"
tap "Container_TeamInvitePanel/Container_yaoqingliebiao/Button_gunbitanchuang"
see "Kick"
stage "two of us"
