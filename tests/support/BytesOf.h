// A whole file; empty if there is none.
#pragma once

#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>

inline std::string BytesOf(const std::filesystem::path& file) {
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    return bytes.str();
}
