// Counts the memory allocations while it lives. Only builds with the address sanitizer, such as that of
// `./test`, can count them.
#pragma once

#include <cstddef>

#if defined(__SANITIZE_ADDRESS__)
// Not every compiler comes with the header that declares this.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*)(const volatile void*, size_t),
                                                         void (*)(const volatile void*));
#endif

class AllocationCount {
public:
#if defined(__SANITIZE_ADDRESS__)
    static constexpr bool isAvailable = true;
#else
    static constexpr bool isAvailable = false;
#endif

    AllocationCount() {
#if defined(__SANITIZE_ADDRESS__)
        static const int installed = __sanitizer_install_malloc_and_free_hooks(
            [](const volatile void*, size_t) { ++total; }, [](const volatile void*) {});
        static_cast<void>(installed);
#endif
        before = total;
    }
    int Get() const { return total - before; }

private:
    static inline int total = 0;
    int before;
};
