export { useDirectStreamMonitor, useMeteorThrottlerDelay, usePerfMonitor } from './hooks';
export { DEFAULT_MONITOR_MAX, MeteorMonitor, type RefusedCall } from './MeteorMonitor';
export type { TrafficBucket } from './MetricValues';
