// A damped oscillation u″ + 2γ·u′ + ω²·u = 0, by its exact solution. Where γ is over ω, it creeps back instead.

/** Gives u and its rate v a time `t` later. */
function oscillate(u: number, v: number, omegaSquared: number, gamma: number, t: number): { u: number; v: number } {
  const discriminant = omegaSquared - gamma ** 2;
  // At critical damping it is 0, by which nothing can be divided.
  const rate = Math.sqrt(Math.abs(discriminant)) || 1e-9;
  const even = discriminant > 0 ? Math.cos(rate * t) : Math.cosh(rate * t);
  const odd = (discriminant > 0 ? Math.sin(rate * t) : Math.sinh(rate * t)) / rate;
  const decay = Math.exp(-gamma * t);
  return {
    u: decay * (u * even + (v + gamma * u) * odd),
    v: decay * (v * even - (omegaSquared * u + gamma * v) * odd),
  };
}

export default oscillate;
