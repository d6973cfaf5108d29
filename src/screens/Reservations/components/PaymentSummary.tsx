import { PaymentLines } from '~/components/PaymentLines';
import type { Booking } from '~/screens/Booking';
import { getPaymentLines } from '../bookingPayment';

/** With what a booking was paid. */
export const PaymentSummary = ({ booking }: { booking: Booking }) => <PaymentLines lines={getPaymentLines(booking)} />;
