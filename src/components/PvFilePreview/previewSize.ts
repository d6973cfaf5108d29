export interface Size {
  width: number;
  height: number;
}

export interface SizeLimits {
  width?: number;
  height?: number;
  loadingWidth?: number;
  loadingHeight?: number;
  /** The side of a square that the picture fills whatever its own size. */
  fixedSize?: number;
  /** A narrower picture takes the whole width too. */
  stretchWidth?: boolean;
}

/** The room that is kept for a picture while it loads. */
export const getLoadingSize = ({ width, height, loadingWidth, loadingHeight, fixedSize }: SizeLimits): Size => {
  const room = fixedSize ?? loadingWidth ?? width ?? 0;
  return { width: room, height: fixedSize ?? loadingHeight ?? height ?? (room * 2) / 3 };
};

export const getVideoSize = (limits: SizeLimits): Size => {
  const { width } = getLoadingSize(limits);
  return { width, height: limits.fixedSize ?? (width * 9) / 16 };
};

/** The size in which a loaded picture is drawn: in its own proportions, within its limits. */
export const getPictureSize = (own: Size, limits: SizeLimits): Size => {
  const {
    fixedSize,
    stretchWidth,
    width: mostWidth = own.width,
    height: mostHeight = Number.POSITIVE_INFINITY,
  } = limits;
  if (fixedSize) return { width: fixedSize, height: fixedSize };
  const room = limits.loadingWidth ?? limits.width ?? 0;
  const ratio = own.height / own.width;
  if (own.width < room) return { width: room, height: room * ratio };
  const width = stretchWidth ? mostWidth : Math.min(own.width, mostWidth);
  const height = width * ratio;
  const scale = Math.min(1, mostHeight / height);
  return { width: width * scale, height: height * scale };
};
