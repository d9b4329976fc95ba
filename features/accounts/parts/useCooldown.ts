import { useEffect, useState } from 'react';

/** Counts down to 0 in seconds, when the screen opens and after each `restart`. */
export function useCooldown(length: number) {
  const [seconds, setSeconds] = useState(length);
  const running = seconds > 0;
  useEffect(() => {
    if (!running) return;
    const timer = setInterval(() => setSeconds((left) => left - 1), 1000);
    return () => clearInterval(timer);
  }, [running]);
  return { seconds, restart: () => setSeconds(length) };
}
