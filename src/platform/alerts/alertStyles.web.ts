export const alertStyles = `
.native-alert {
  box-sizing: border-box;
  width: min(300px, calc(100vw - 48px));
  max-height: calc(100vh - 48px);
  margin: auto;
  padding: 0;
  overflow: auto;
  border: 0;
  border-radius: 14px;
  background: #fff;
  color: #232626;
  box-shadow: 0 8px 32px rgba(35, 38, 38, 0.24);
  font: 15px/1.4 ABCMarfa-Regular, system-ui, sans-serif;
  text-align: center;
  -webkit-user-select: none;
  user-select: none; /* the double tap that opened it would mark a word */
}
.native-alert::backdrop { background: rgba(0, 0, 0, 0.4); }
.native-alert h2 { margin: 20px 20px 0; font: 17px/1.4 ABCMarfa-Semibold, system-ui, sans-serif; overflow-wrap: anywhere; }
.native-alert p { margin: 8px 20px 0; white-space: pre-wrap; overflow-wrap: anywhere; }
.native-alert > p:first-child { margin-top: 20px; }
.native-alert div { display: flex; flex-wrap: wrap; margin-top: 20px; border-top: 1px solid #e1e3e3; }
.native-alert button {
  flex: 1 1 45%;
  min-height: 48px;
  padding: 8px 12px;
  border: 0;
  background: none;
  color: #0059f7;
  font: 15px/1.4 ABCMarfa-Semibold, system-ui, sans-serif;
  cursor: pointer;
}
.native-alert button.destructive { color: #d70015; }
.native-alert button + button { box-shadow: -1px 0 #e1e3e3; }
.native-alert button:hover { background: #f5f8ff; }
.native-alert button:focus-visible { outline: 2px solid #0059f7; outline-offset: -4px; border-radius: 10px; }
`;
