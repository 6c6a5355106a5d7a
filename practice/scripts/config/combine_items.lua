return {
    success_rate = 100, list = 2 },
}
