"""A chat on a Socket.IO server that is none of ours, behind TLS: chat_server.py CERTIFICATE KEY

Prints its port. It repeats what it is sent, except for these messages, which it obeys:
"hang up", "count pongs", "talk nonsense".
"""
import asyncio
import ssl
import sys

import socketio
from aiohttp import web

server = socketio.AsyncServer(async_mode="aiohttp", ping_interval=0.05, ping_timeout=120)
devices = {}
history = ["Odette:See you at 8:30", "no name here", 7, r"Pico:\u2665 and \q"]
pongs = asyncio.Semaphore(0)
receive = web.WebSocketResponse.receive


async def count_pong(socket):
    message = await receive(socket)
    if message.data == "3":
        pongs.release()
    return message


web.WebSocketResponse.receive = count_pong


@server.event
async def joinserver(sid, name, kind, details):
    assert kind == "mobile" and isinstance(details["uid"], int) and isinstance(details["pic"], str)
    if server.manager.is_connected(devices.get(details["uid"]), "/"):
        await server.emit("newconnect", to=devices[details["uid"]])
    devices[details["uid"]] = sid
    await server.save_session(sid, {"name": name})
    await server.emit("joined", to=sid)
    await server.emit("roomList", {"open": [{"name": "web", "id": "w"}, {"name": "app", "id": "a"}], "closed": [{"name": "app", "id": "c"}], "count": 2}, to=sid)


@server.event
async def joinRoom(sid, room):
    if room != "a":
        sys.exit("the room is closed")
    await server.emit("sendRoomID", {"id": room}, to=sid)
    await server.emit("history", history, to=sid)
    # One of them has half an emoji for a name, and a picture in bytes that look like a packet.
    people = [{"name": "Greta"}, {}, {"name": "\ud83d", "customParams": {"pic": b'42["newconnect"]'}}]
    await server.emit("update-people", {"people": people}, to=sid)


@server.event
async def send(sid, time, message):
    name = (await server.get_session(sid))["name"]
    if message == "hang up":
        history.append("Odette:Welcome back")
        return await server.eio.disconnect(server.manager.eio_sid_from_sid(sid, "/"))
    if message == "count pongs":
        for _ in range(3):
            await pongs.acquire()
        message = "three pongs"
    if message == "talk nonsense":
        for event in "chat", "history", "update-people", "roomList", "update":
            for arguments in None, 5, ("a", "b"), ("a", "b", "c"), {"people": 3}, (1, {}, "x", "y"), "x" * 2**20:
                await server.emit(event, arguments, to=sid)
    await server.emit("chat", (1, {"name": name}, message))


async def main():
    tls = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
    tls.load_cert_chain(*sys.argv[1:])
    app = web.Application()
    server.attach(app)
    runner = web.AppRunner(app)
    await runner.setup()
    await web.TCPSite(runner, "127.0.0.1", 0, ssl_context=tls).start()
    print(runner.addresses[0][1], flush=True)
    await asyncio.Event().wait()


asyncio.run(main())
