namespace Ardo.Engine;

/// <summary>The point where a ray hits a collider, and the light map coordinates there.</summary>
public readonly record struct Hit(Vector3 Point, float Distance, Collider Collider, Vector2 LightMapUv);
