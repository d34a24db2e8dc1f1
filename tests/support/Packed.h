// A text packed by zlib, as web servers and PNG files have it.
#pragma once

#include <string>

#include <zlib.h>

inline std::string Packed(const std::string& text) {
    uLongf size = compressBound(text.size());
    std::string packed(size, '\0');
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(text.data()),
             text.size());
    packed.resize(size);
    return packed;
}
