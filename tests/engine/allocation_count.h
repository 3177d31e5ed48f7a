#pragma once

#include <cstddef>

// How often the program has asked for memory since its start.
size_t AllocationCount();
