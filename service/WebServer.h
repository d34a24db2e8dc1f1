// Speaks HTTP on the loopback address, and makes replies late, wrong or short when a fault asks for it.
#pragma once

#include <condition_variable>
#include <memory>
#include <thread>

#include "Faults.h"

namespace httplib {
struct Request;
struct Response;
}  // namespace httplib

namespace service {

class Reception;

class WebServer {
public:
    WebServer();
    ~WebServer();

    // Takes the port, or a free one for 0; returns it. Throws when the port is taken.
    int Bind(int port);
    // Answers requests from now on, on threads of its own.
    void Open(Reception& reception, Faults& faults);
    void Close();

private:
    class Listener;

    void Answer(const httplib::Request& in, std::string body, httplib::Response& out);
    // False when the service closes meanwhile.
    bool Wait(std::chrono::microseconds time);

    std::unique_ptr<Listener> listener;
    std::thread thread;
    Reception* reception = nullptr;
    Faults* faults = nullptr;

    std::mutex mutex;
    std::condition_variable closing;
    bool isClosing = false;
};

}  // namespace service
