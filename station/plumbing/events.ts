import type { Platform } from './platform';

export interface Reaction {
  event: object;
  react: (platform: Platform, payload: never) => void;
}

/** Something that happens in one topic and that others act on, without the first knowing them. */
export class StationEvent<Payload> {
  /** For a topic's `reactions`. */
  on(react: (platform: Platform, payload: Payload) => void): Reaction {
    return { event: this, react };
  }

  /** Reactions run at once, in the order of the topics and in the same transaction: a Refusal undoes it all. */
  emit(platform: Platform, payload: Payload) {
    for (const { event, react } of platform.registry.reactions) if (event === this) react(platform, payload as never);
  }
}
