import { gql, InMemoryCache } from '@apollo/client';
import { GetCommentsDocument, GetParkingZoneWorkingDaysDocument } from '~/graphql';
import { openLocker } from './lockerFlags';
import { typePolicies } from './typePolicies';

const item = (_id: string) => ({ __typename: 'ForumPost', _id });
const page = (ids: string[], endCursor: string | null) => ({
  __typename: 'ForumListPage',
  items: ids.map(item),
  data: { __typename: 'PageData', endCursor, startCursor: ids[0] ?? null },
});
const query = gql`
  query List($cursor: String) {
    list: forumList(cursor: $cursor) @connection(key: "forumList") {
      _id
      page {
        items {
          _id
        }
        data {
          endCursor
          startCursor
        }
      }
    }
  }
`;

const openList = () => {
  const cache = new InMemoryCache({ typePolicies });
  return {
    write: (cursor: string | null, ids: string[], endCursor: string | null) =>
      cache.writeQuery({
        query,
        variables: { cursor },
        data: { list: { __typename: 'ForumList', _id: 'forum', page: page(ids, endCursor) } },
      }),
    read: () => cache.readQuery<{ list: { page: ReturnType<typeof page> } }>({ query })?.list.page,
  };
};

test('next pages are appended once, a page from elsewhere is dropped, a first page starts the list over', () => {
  const { write, read } = openList();
  write(null, ['a', 'b'], 'b');
  write('b', ['c'], 'c');
  write('b', ['c'], 'c');
  write('old', ['x'], 'x');
  expect(read()).toEqual(page(['a', 'b', 'c'], 'c'));
  write('c', ['a', 'd'], 'd');
  expect(read()).toEqual(page(['a', 'b', 'c', 'd'], 'd'));
  write('d', [], null);
  expect(read()?.data).toMatchObject({ endCursor: null, startCursor: 'a' });
  write(null, ['n', 'a'], 'a');
  expect(read()).toEqual(page(['n', 'a'], 'a'));
});

test('a newly pinned item keeps the one pinned before', () => {
  const cache = new InMemoryCache({ typePolicies });
  const pins = gql`
    {
      list {
        _id
        pinned {
          pinned {
            _id
          }
          unpinned {
            _id
          }
        }
      }
    }
  `;
  for (const pinned of ['a', 'b']) {
    const pin = { __typename: 'Pin', pinned: item(pinned), unpinned: null };
    cache.writeQuery({ query: pins, data: { list: { __typename: 'ForumList', _id: 'forum', pinned: pin } } });
  }
  expect(cache.readQuery({ query: pins })).toMatchObject({
    list: { pinned: { pinned: { _id: 'b' }, unpinned: { _id: 'a' } } },
  });
});

test('a picture that was there before can be gone', () => {
  const cache = new InMemoryCache({ typePolicies });
  const query = gql`
    {
      user {
        _id
        avatar {
          fileId
        }
      }
    }
  `;
  for (const avatar of [{ __typename: 'Attachment', fileId: 'a' }, null, null]) {
    const data = { user: { __typename: 'User', _id: 'olivia', avatar } };
    cache.writeQuery({ query, data });
    expect(cache.readQuery({ query })).toEqual(data);
  }
});

test('open comment threads keep separate lists', () => {
  const cache = new InMemoryCache({ typePolicies });
  const list = { __typename: 'Comments' as const, count: 0, page: null };
  for (const postId of ['one', 'other']) {
    cache.writeQuery({ query: GetCommentsDocument, variables: { postId }, data: { list: { ...list, _id: postId } } });
  }
  expect(cache.readQuery({ query: GetCommentsDocument, variables: { postId: 'one' } })?.list?._id).toBe('one');
});

test('a parking zone keeps the state of each day', () => {
  const cache = new InMemoryCache({ typePolicies });
  const zone = (state: string) => ({
    __typename: 'ParkingZone' as const,
    id: 'roof',
    name: 'Roof',
    openTime: 8,
    closeTime: 20,
    description: null,
    maxFutureBookingDays: 14,
    workingDays: null,
    availableSpaces: 3,
    costPerDayCents: 0,
    state,
  });
  const days = ['closed', 'open'].map((state, index) => ({
    __typename: 'ParkingZonesDay' as const,
    date: `2026-12-2${index}`,
    state,
    zones: [zone(state)],
  }));
  const asked = {
    query: GetParkingZoneWorkingDaysDocument,
    variables: { condoId: 'a', startDay: '2026-12-20', endDay: '2026-12-21' },
  };
  cache.writeQuery({ ...asked, data: { getParkingZoneWorkingDays: days } });
  const held = cache.readQuery(asked)?.getParkingZoneWorkingDays?.flatMap(({ zones }) => zones?.[0]?.state);
  expect(held).toEqual(['closed', 'open']);
});

test('a locker is open in the cache from its unlocking on', () => {
  const cache = new InMemoryCache({ typePolicies });
  const lockers = gql`
    {
      lockers {
        Id
        isLockerOpen @client
      }
    }
  `;
  openLocker('12');
  cache.writeQuery({ query: lockers, data: { lockers: [{ __typename: 'VecosLocker', Id: '12' }] } });
  const read = () => cache.readQuery({ query: lockers });
  expect(read()).toMatchObject({ lockers: [{ isLockerOpen: false }] });
  openLocker('12');
  expect(read()).toMatchObject({ lockers: [{ isLockerOpen: true }] });
});
