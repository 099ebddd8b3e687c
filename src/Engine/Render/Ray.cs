namespace Ardo.Engine;

/// <summary>A ray. Its direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);
