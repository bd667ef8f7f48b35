export enum VersionComparison {
  IDENTICAL_VERSIONS,
  LOCAL_VERSION_HIGHER,
  REMOTE_VERSION_HIGHER,
}

/** Part by part as whole numbers; where all are equal, the version with more parts is higher. */
export function compareVersions(local: string, remote: string): VersionComparison {
  const ours = local.split('.');
  const theirs = remote.split('.');
  const length = Math.min(ours.length, theirs.length);
  const differences = Array.from({ length }, (_, index) => parseInt(ours[index], 10) - parseInt(theirs[index], 10));
  const difference = differences.find((value) => value !== 0 && !Number.isNaN(value)) ?? ours.length - theirs.length;
  if (difference === 0) {
    return VersionComparison.IDENTICAL_VERSIONS;
  }
  return difference > 0 ? VersionComparison.LOCAL_VERSION_HIGHER : VersionComparison.REMOTE_VERSION_HIGHER;
}
