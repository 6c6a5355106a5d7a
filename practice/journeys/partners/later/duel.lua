-- Eve again, on her account: she still lies where she fell.

play "lib/enter"
see "You have fallen."
stage "still on the ground"
tap "Right here"
local player = client.PlayerAvatar.Player
expect(function() return player.cur_hp == player.max_hp end, "life on the spot")
play("lib/features").open(2)
tap "Button_liaotian"
see "No hard feelings?"
stage "his words"
meet "she has heard of all"
