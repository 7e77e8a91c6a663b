#pragma once

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

// Repeats `work` in a child process that is killed at a random moment. False if the child process has failed by itself.
template <class Work>
bool KillDuring(Work work, int microseconds) {
    pid_t child = fork();
    if (child < 0) return false;  // as a process number, -1 means all processes
    if (child == 0) {
        try {
            while (true) work();
        } catch (...) {
            _exit(1);
        }
    }
    usleep(static_cast<useconds_t>(microseconds));
    kill(child, SIGKILL);
    int status = 0;
    waitpid(child, &status, 0);
    return WIFSIGNALED(status);
}
