namespace Game;

/// A move on an apparatus: its picture and movement, how long it lasts, when the crowd cheers, from which gym level on it is hers.
public sealed record ContestMove(string Icon, string Movement, float Seconds, float Cheer, int Level, VimoLockType Lock = VimoLockType.Non, bool Premium = false);
