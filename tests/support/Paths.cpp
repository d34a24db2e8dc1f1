#include "support/Paths.h"

std::string SourcePath(const std::string& path) { return SOURCE_FOLDER "/" + path; }

std::string BuildPath(const std::string& path) { return BUILD_FOLDER "/" + path; }
