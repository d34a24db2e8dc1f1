// Where tests and benchmarks find the project's files.
#pragma once

#include <string>

// Each takes a path below its folder.
std::string SourcePath(const std::string& path);
std::string BuildPath(const std::string& path);
