import { createServer } from 'node:http';
import { servePage } from './pages/page.mts';

const port = Number(process.env.PORT || 8080);
const page = servePage(process.env.PAGE ?? 'dist/8080');

createServer(page).listen(Number(process.env.LISTEN || port), () => {
  console.log(`The local building is open: http://brightlane.localhost:${port}`);
});
