// What `ng serve` leaves to the local platform: its API and the postal codes.
const platform = { target: process.env.PLATFORM_URL };
export default { '/api': platform, '/ws': platform };
