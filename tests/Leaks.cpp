// What system libraries keep until the end. The sanitizer asks for it by this name.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig.so\n"; }
