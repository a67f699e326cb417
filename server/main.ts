/*
 * Starts the server with a new world and prints its address; when the port is taken, it names the
 * next one, such as 8091 after 8090, and sets exit code 1.
 */
import { startServer } from './startServer';
import { World } from './world';

const BUNDLER_PORT = 8081;
const port = Number(process.env.PORT ?? 8090);

startServer({
  world: new World(),
  port,
  app: process.argv.includes('--dev')
    ? { bundlerPort: BUNDLER_PORT }
    : { folder: `${__dirname}/../dist` },
}).then(
  ({ url }) => process.stdout.write(`\nTavelin runs at ${url}/phone\n\n`),
  (error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE') throw error;
    process.stderr.write(`Port ${port} is taken. Choose another: PORT=${port + 1} npm start\n`);
    process.exitCode = 1;
  },
);
