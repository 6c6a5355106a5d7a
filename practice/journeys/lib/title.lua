-- From the start to the login panel, with a server in it.

reached "server list"
see "Enter the game"
