// Speaks HTTP on the loopback address, and makes replies late, wrong or short when a fault asks for it.
#pragma once

#include <functional>
#include <memory>

#include "Faults.h"

namespace httplib {
struct Request;
struct Response;
}  // namespace httplib

namespace service {

class Router;

class WebServer {
public:
    WebServer();
    ~WebServer();

    // Takes the port, or a free one for 0; returns it. Throws when the port is taken.
    int Bind(int port);
    // A connection that asks for this path is given away, with its request unread.
    void HandOver(const std::string& path, std::function<void(int connection)> taker);
    // Answers requests from now on, on threads of its own, until the program ends.
    void Open(Router& router, Faults& faults);

private:
    class Listener;

    void Answer(const httplib::Request& in, std::string body, httplib::Response& out);

    std::unique_ptr<Listener> listener;
    Router* router = nullptr;
    Faults* faults = nullptr;
};

}  // namespace service
