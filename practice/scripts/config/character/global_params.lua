return {
  { id = 1620, key = "client_max_attri_n", value = "7:100000,8" },
}
