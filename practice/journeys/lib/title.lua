-- From the start to the login panel, with a server in it. There it is always between six and seven in the evening: what
-- opens at its hour would announce itself over the screen.

reached "server list"
see "Enter the game"
server.hour(18)
