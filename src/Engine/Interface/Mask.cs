namespace Engine;

/// What is below its object is seen, and can be touched, only within its rectangle.
public sealed class Mask : Component;
