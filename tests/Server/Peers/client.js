// The protocol's own client: node client.js ADDRESS TOKEN. It prints what it is told about its line, and sends back what it hears.
import { io } from "socket.io-client";

const [address, token] = process.argv.slice(2);
const socket = io(address, { path: "/v5/socket.io/", transports: ["websocket"], reconnection: false, query: { token } });

// No time passes for the other end, so it sends no pings of its own accord. Without one, this end would leave after ten seconds.
socket.io.engine.on("handshake", (handshake) => (handshake.pingTimeout = 60_000));

socket.on("connect", () => {
  console.log("connect");
  socket.emit("hello", { from: "npm" }, (answer) => console.log(`answer ${JSON.stringify(answer)}`));
});
socket.on("connect_error", (error) => console.log(`refused ${error.message}`));
socket.on("disconnect", (reason) => console.log(`disconnect ${reason}`));
socket.on("echo", (...sent) => socket.emit("echo", ...sent));
socket.on("ask", (sent, answer) => answer(sent));
socket.on("leave", () => socket.disconnect());
