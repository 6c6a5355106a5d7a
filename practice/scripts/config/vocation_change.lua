-- By the level that it leads to.
return {
}
