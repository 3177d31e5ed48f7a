/*
 * Forks a child that Linux kills as soon as its parent ends.
 */
#include "child_process.h"

#include <signal.h>
#include <sys/prctl.h>
#include <unistd.h>

pid_t ForkBoundChild() {
    const pid_t parent = getpid();
    const pid_t child = fork();
    if (child != 0) return child;
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    // A parent that ended before prctl sends no signal any more; only the changed parent id shows
    // it.
    if (getppid() != parent) _exit(1);  // it has ended already
    return 0;
}
