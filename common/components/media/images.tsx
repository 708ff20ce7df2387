import { useState } from 'react';
import { Image, type ImageProps, type ImageSourcePropType } from 'react-native';

/** A picture that is scaled down to its display size when it is decoded. */
export function ResizeImage(props: ImageProps) {
  return <Image resizeMethod="resize" {...props} />;
}

interface FallbackImageProps extends Omit<ImageProps, 'source' | 'defaultSource'> {
  source?: ImageSourcePropType;
  /** Shown when `source` fails to load. */
  defaultSource?: ImageSourcePropType;
}

/** Tries its picture again with every set of new props, even one that failed before. */
export function FallbackImage(props: FallbackImageProps) {
  const { source, defaultSource, ...imageProps } = props;
  const [failed, setFailed] = useState<FallbackImageProps>();
  return (
    <ResizeImage onError={() => setFailed(props)} {...imageProps} source={failed === props ? defaultSource : source} />
  );
}
