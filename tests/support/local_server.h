#pragma once

#include <httplib.h>

#include <stdexcept>
#include <string>
#include <thread>

// A web server for a test, at a free port of this machine. It runs as long as the object exists. Declare it after
// everything that its answers use.
//
// Include this header last, because the library's macros must not affect other headers.
template <class Server = httplib::Server>
class LocalServer final : public Server {
public:
    template <class... Arguments>
    explicit LocalServer(Arguments... arguments) : Server(arguments...) {
        // Open connections would delay the end of the server.
        this->set_keep_alive_max_count(1);
        this->set_keep_alive_timeout(1);
        port = this->bind_to_any_port("127.0.0.1");
        if (port < 0) throw std::runtime_error("No port is free for the test's server");
        thread = std::thread([this] { this->listen_after_bind(); });
        // A server that isn't running yet can't be stopped, and its end would be waited for forever.
        while (!this->is_running()) std::this_thread::yield();
    }
    ~LocalServer() override {
        this->stop();
        thread.join();
    }

    int Port() const { return port; }
    // `path` begins with a slash.
    std::string Url(const std::string& path = {}) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

private:
    int port;
    std::thread thread;
};
