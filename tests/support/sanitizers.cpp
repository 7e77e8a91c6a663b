#include <cstddef>

// Linked into everything that is built with the sanitizers, so that a program started by hand reports like one that
// ./test starts.

// The leak check runs at exit. A graphics driver that was unloaded by then would show as leaks of an unknown module.
extern "C" int dlclose(void*) {
    return 0;
}

// The sanitizers have a heap of their own. That of the C library is never used, and two threads that trim it at once
// would read what one of them is still setting up.
extern "C" int malloc_trim(size_t) {
    return 0;
}

extern "C" const char* __asan_default_options() {
    return "external_symbolizer_path=" SYMBOLIZER;
}

extern "C" const char* __ubsan_default_options() {
    return "print_stacktrace=1:external_symbolizer_path=" SYMBOLIZER;
}
