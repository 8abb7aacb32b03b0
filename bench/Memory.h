#pragma once

#include <malloc.h>
#include <unistd.h>

#include <fstream>

// What the system counts for the process. It moves a little with what the allocator gives back, and holds the practice server
// too.
inline double megabytes() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return static_cast<double>(resident) * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// What is allocated and not freed, which tells a leak from that.
inline double heapMegabytes() {
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}
