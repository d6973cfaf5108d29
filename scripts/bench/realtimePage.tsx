import { useEffect } from 'react';
import { AppRegistry, type RootTag, Text } from 'react-native';
import SimpleDDP from 'simpleddp';
import { loadStore } from '~/core/state';
import { Meteor, useCollection } from '~/server/meteor';

const url = `ws://${location.host}/websocket`;
const watched = Array.from({ length: 10 }, (_, index) => `incident ${index * 2000 + 1999}`);

const finish = (began: number) => {
  (globalThis as { measured?: number }).measured = performance.now() - began;
};

const measureOther = async () => {
  const client = new SimpleDDP({ endpoint: url, SocketConstructor: WebSocket, reconnectInterval: 1000 });
  await client.connect();
  const began = performance.now();
  await client.subscribe('incidents').ready();
  finish(began);
};

const measureOurs = async () => {
  await Meteor.connect(url, {}, loadStore());
  const began = performance.now();
  const Incidents = () => {
    const incidents = useCollection('incidents', { _id: { $in: watched } });
    const isComplete =
      incidents.length === watched.length && Object.keys(Meteor.rawCollection('incidents')).length === 20_000;
    useEffect(() => {
      if (isComplete) finish(began);
    }, [isComplete]);
    return incidents.map((incident) => <Text key={incident._id}>{JSON.stringify(incident)}</Text>);
  };
  AppRegistry.registerComponent('Incidents', () => Incidents);
  const rootTag = document.getElementById('root') as unknown as RootTag;
  AppRegistry.runApplication('Incidents', { rootTag, initialProps: {} });
  Meteor.subscribe('incidents');
};

void (location.search === '?ours' ? measureOurs() : measureOther());
