/** The PDF library calls two functions that Chrome has only since versions 119 and 114, in its worker too. */

if (!('withResolvers' in Promise)) {
  Object.assign(Promise, {
    withResolvers() {
      const ways = {};
      const promise = new Promise((resolve, reject) => Object.assign(ways, { resolve, reject }));
      return { promise, ...ways };
    },
  });
}

if (!('transferToFixedLength' in ArrayBuffer.prototype)) {
  Object.assign(ArrayBuffer.prototype, {
    // The library only cuts off what it didn't fill.
    transferToFixedLength(this: ArrayBuffer, length: number) {
      return this.slice(0, length);
    },
  });
}
