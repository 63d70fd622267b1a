namespace Engine;

/// <summary>What is below its object is seen, and can be touched, only within its rectangle.</summary>
public sealed class Mask : Component;
