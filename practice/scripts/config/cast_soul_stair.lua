-- The id is 10000 + the part * 100 + the stair.
return {
}
