/*
 * Builds a zone with the light of one named hour. Fill places the zone, lets the subclass add
 * figures and the view through People, and then Shine copies the stored environment into the
 * shared Lighting state and the camera's bloom.
 */
using Ardo.World;

namespace Ardo.Gallery.Scenes;

/// <summary>A zone at one time of day, seen from where players stand.</summary>
public abstract class PlaceScene(string place, string hour) : FigureScene
{
    public override float Seconds => 3;

    protected override void Fill(Node world)
    {
        Place(place, world);
        People(world);
        // Shine runs last because it needs the camera, which People sets up with Look.
        Shine(world.GetBelow<Camera>()!);
    }

    protected abstract void People(Node world);

    /// <summary>Applies the zone's environment settings for this time of day.</summary>
    void Shine(Camera camera)
    {
        MapEnvironmentInfo map = MapJson.Read<MapEnvironmentInfo>(Engine.Assets.Load<DataAsset>($"bundle/map/{place}/environment")!.Text)!;
        // `hour` must equal the name of one of the map's environments, or First throws.
        EnvironmentInfo info = map.GetEnviIter().Select(area => area.EnviInfo!).First(area => area.Name == hour);
        // The stored direction is reversed: (0, -1, 0) becomes (0, 1, 0).
        Lighting.SunDirection = -info.LightDirection;
        (Lighting.SunColor, Lighting.SunIntensity) = (info.LightColor, info.LightIntensity);
        (Lighting.Ambient, Lighting.GroundAmbient) = (info.AmbientColor, info.GroundColor);
        (Lighting.Lamps, Lighting.LowSun) = (info.LampIntensity, info.LowSun);
        (Lighting.FogColor, Lighting.FogSunColor) = (info.FogColor, info.FogSunColor);
        (Lighting.FogStart, Lighting.FogEnd, Lighting.FogMost) = (info.FogNear, info.FogFar, info.FogMost);
        Lighting.Sky = Engine.Assets.Load<Material>(info.SkyboxName);
        Bloom bloom = camera.Effects.Bloom;
        (bloom.Enabled, bloom.Threshold, bloom.Intensity) = (info.Bloom, info.BloomThreshold, info.BloomIntensity);
    }
}
