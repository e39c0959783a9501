const PIXEL = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
  "base64",
);

/** A picture file to choose. By default, one that can be opened. */
export const image = (name: string, buffer = PIXEL, mimeType = "image/png") => ({ name, mimeType, buffer });
