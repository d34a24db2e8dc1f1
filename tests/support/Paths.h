// Where tests and benchmarks find the project's files.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

// Each takes a path below its folder.
std::string SourcePath(const std::string& path);
std::string BuildPath(const std::string& path);

// The folders of the bundles in the source: content/core, and content/KIND/FAMILY/BUNDLE.
const std::vector<std::filesystem::path>& BundleSources();
// Throws std::runtime_error if there is no such bundle.
std::filesystem::path BundleSource(const std::string& bundle);
