import { useEffect, useState } from 'react';
import { useCondo } from '~/core/buildings';
import type { ScMeasuredValueFragment, ScSpaceDeviceFragment } from '~/graphql';
import { tellFailure } from '~/server/errorText';
import { findMeasurement } from './comfortRules';
import type { Target } from './comfortService';

type Command = (target: Target) => Promise<ScMeasuredValueFragment | null | undefined>;

/** One measurement of a device, and how it is set. The value is the latest answer, or where a finger has moved it. */
export const useMeasurement = (device: ScSpaceDeviceFragment, type: string, otherwise = '') => {
  const { id: condoId } = useCondo();
  const measurement = findMeasurement(device, type);
  const reported = measurement?.value || otherwise;
  const [value, setValue] = useState(reported);
  useEffect(() => setValue(reported), [reported]);

  /** Commands don't wait for one another. A device that lacks the measurement is sent none. */
  const send = async (command: Command) => {
    if (!condoId || !measurement?.id) return;
    try {
      const answer = await command({ condoId, measurementId: measurement.id });
      if (answer) setValue(answer.value || otherwise);
    } catch (error) {
      tellFailure(error);
    }
  };
  return { value, setValue, send };
};
