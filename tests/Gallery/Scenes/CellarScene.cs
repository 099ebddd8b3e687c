namespace Ardo.Gallery.Scenes;

/// <summary>A dungeon in its own light, seen from where players stand.</summary>
public abstract class CellarScene(string place) : FoeScene
{
    public override float Seconds => 1;

    protected sealed override void Fill(Node world)
    {
        Place(place, world);
        People(world);
        Bloom bloom = world.GetBelow<Camera>()!.Effects.Bloom;
        (bloom.Enabled, bloom.Threshold, bloom.Intensity) = (true, .86f, .5f);
    }

    protected abstract void People(Node world);

    /// <summary>Returns a position in a round room: the angle from straight ahead, the distance from the middle and the height.</summary>
    protected static Vector3 Round(float degrees, float radius, float height) =>
        new(MathF.Sin(float.DegreesToRadians(degrees)) * radius, height, MathF.Cos(float.DegreesToRadians(degrees)) * radius);
}
