#pragma once

// Where this platform has the data files of the client: packed in one on phones and in releases, else beside each
// other. A platform that nobody has made a build for has none.
enum class DataFiles { None, Packed, Plain };
DataFiles dataFiles();

const char* packedMode();  // how the log calls it: on a phone, or in a release that is tried out at a desk
