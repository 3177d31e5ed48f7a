#pragma once

#include <sys/types.h>

// As fork(), but the child is killed when this process ends, in whatever way, so that no game and no server
// runs on alone.
pid_t ForkBoundChild();
