// What the device says about itself.
#pragma once

#include <string>

#include <sys/utsname.h>
#include <unistd.h>

namespace engine {

class DeviceFacts {
public:
    static int MegabytesOfMemory() {
        return static_cast<int>(sysconf(_SC_PHYS_PAGES) / 1024 * (sysconf(_SC_PAGESIZE) / 1024));
    }
    static std::string Model() { return Names().machine; }
    static std::string System() { return std::string(Names().sysname) + " " + Names().release; }

private:
    static utsname Names() {
        utsname names{};
        uname(&names);
        return names;
    }
};

}  // namespace engine
