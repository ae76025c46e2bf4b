/** The server lives in the city's time zone, as the app does, whatever the machine's is. */
process.env.TZ = process.env.VITE_TIME_ZONE || 'Asia/Shanghai'
