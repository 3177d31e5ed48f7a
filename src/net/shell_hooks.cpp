/*
 * Keeps the current receiver of the hooks, with a do-nothing object in its place while there is
 * none, so that callers of Get need no null check.
 */
#include "net/shell_hooks.h"

namespace {

class NoShell final : public ShellHooks {};

NoShell sNoShell;
ShellHooks* sShell = &sNoShell;

}  // namespace

ShellHooks& ShellHooks::Get() {
    return *sShell;
}

void ShellHooks::Set(ShellHooks* shell) {
    sShell = shell ? shell : &sNoShell;
}
