/** A developer's screen: the stack never opens it. */
export default function Route() {
  return null;
}
