-- A player finds Anna by her name, she accepts at once, and he writes to her.

play "lib/fresh"
local features = play "lib/features"

features.open(2)
see "You have no friends yet"
stage "alone"
tap "Button_xunzhaohaoyou"
write("Container_xunzhaohaoyou/Input_input", "Anna")
tap "Button_shousuo"
wait(0.5)
see "Anna"
stage "found"
tap "Button_tianjia"
tap "Container_FindFriend/Button_gunbitanchuang"
gone "You have no friends yet"
see "Anna"
stage "friends"

tap "Button_liaotian"
write("Container_liaotianfasong/Container_inputHint", "Hello Anna!")
tap "Container_liaotianfasong/Button_fasong"
see "Hello Anna!"
stage "a word with her"
tap "Container_liaotian/Container_top/Button_gunbi"
gone "To the world channel"
