/** The same function, giving the same object again as long as it is asked for the same. */
export function remember<Given extends unknown[], Made>(
  make: (...given: Given) => Made,
): (...given: Given) => Made {
  let last: { given: Given; made: Made } | null = null;
  return (...given) => {
    if (!last?.given.every((one, place) => one === given[place])) last = { given, made: make(...given) };
    return last.made;
  };
}
