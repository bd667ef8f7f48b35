const loads = new Map<string, Promise<void>>();

/** Loads an outside service's script once; a failed load may be tried again. */
export function loadScript(src: string): Promise<void> {
  let load = loads.get(src);
  if (!load) {
    load = new Promise<void>((resolve, reject) => {
      const script = document.createElement('script');
      script.src = src;
      script.async = true;
      script.onload = () => resolve();
      script.onerror = () => {
        loads.delete(src);
        script.remove();
        reject(new Error(`The script of ${new URL(src, location.href).host} can't be loaded.`));
      };
      document.head.append(script);
    });
    loads.set(src, load);
  }
  return load;
}
