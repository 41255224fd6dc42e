// How many particles of each kind there are: enough for neon-22, the heaviest stable atom of the second period.
export default { proton: 10, neutron: 12, electron: 10 } as const;
