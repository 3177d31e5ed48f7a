#pragma once

#include <cstddef>

// How often this thread has asked for memory; the graphics driver's own threads don't matter.
size_t AllocationCount();
