// The protocol's own server. It prints its port and what it is told about its lines, and sends back what it hears.
import { createServer } from "node:http";
import { Server } from "socket.io";

const http = createServer();
const io = new Server(http, { path: "/v5/socket.io/", transports: ["websocket"], pingInterval: 20, pingTimeout: 60_000 });

io.use((socket, next) => next(socket.handshake.query.token === "unknown" ? new Error("auto_logout") : undefined));
io.on("connection", (socket) => {
  let pongs = 0;
  socket.conn.on("heartbeat", () => ++pongs === 3 && socket.emit("pongs", pongs));
  socket.emit("hello", socket.handshake.query.token, (answer) => console.log(`answer ${JSON.stringify(answer)}`));
  socket.on("echo", (...sent) => socket.emit("echo", ...sent));
  socket.on("ask", (sent, answer) => answer(sent));
  socket.on("print", (sent) => console.log(sent));
  socket.on("leave", () => socket.disconnect());
  socket.on("disconnect", (reason) => console.log(`disconnect ${reason}`));
});
http.listen(0, "127.0.0.1", () => console.log(http.address().port));

// It doesn't outlive the test that started it.
process.stdin.on("end", () => process.exit()).resume();
