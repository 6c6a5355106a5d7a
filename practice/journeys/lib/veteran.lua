-- As "lib/enter", with the second account that the login offers: for its character everything is open.

play "lib/title"
tap "Button_veteran"
play "lib/arrive"
