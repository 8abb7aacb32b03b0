// What system libraries keep until the end. The sanitizer asks for it by this name.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig.so\n"; }

// The sanitizer guesses the bounds of a loaded library's thread-local block from its address. Where the heap misleads it, the
// search for leaks crashes. A program with options of its own repeats this one.
extern "C" [[gnu::weak]] const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
