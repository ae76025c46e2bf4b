/** Uses the city's time zone on every machine, like the app. */
process.env.TZ = process.env.VITE_TIME_ZONE || 'Asia/Shanghai'
