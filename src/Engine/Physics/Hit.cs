namespace Ardo.Engine;

/// <summary>Where a ray met a collider, and the light-map coordinate there.</summary>
public readonly record struct Hit(Vector3 Point, float Distance, Collider Collider, Vector2 LightMapUv);
