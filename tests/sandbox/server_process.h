#pragma once

#include <sys/wait.h>

#include <csignal>

#include "sandbox/server.h"

namespace sandbox {

// The server in a process that can be killed.
class ServerProcess {
public:
    explicit ServerProcess(const ServerOptions& options) {
        int ends[2];
        if (pipe(ends) != 0) throw platform::Error("No pipe");
        process = fork();
        if (process == 0) {
            Server server(options);
            [[maybe_unused]] ssize_t written = write(ends[1], server.Address().data(), server.Address().size());
            while (true) pause();
        }
        char text[100];
        address.assign(text, static_cast<size_t>(std::max<ssize_t>(read(ends[0], text, sizeof text), 0)));
        close(ends[0]);
        close(ends[1]);
    }
    ~ServerProcess() { Kill(); }

    void Kill() {
        if (process == 0) return;
        kill(process, SIGKILL);
        waitpid(std::exchange(process, 0), nullptr, 0);
    }

    std::string address;

private:
    pid_t process = 0;
};

}  // namespace sandbox
