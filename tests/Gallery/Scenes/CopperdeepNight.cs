/*
 * Reuses the street, people and camera of Copperdeep and changes only sky and light.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The main street of "copperdeep" at night.</summary>
public sealed class CopperdeepNight : Copperdeep
{
    protected override void Fill(Node world)
    {
        base.Fill(world);
        Material sky = new("sky");
        sky.Set("_Tex", Engine.Assets.Load<Texture>("bundle/skybox/night_300_200")!);
        // Must follow base.Fill: the captured lighting supplies each value that isn't named here.
        Lighting.Apply(Lighting.Capture() with
        {
            SunColor = new(.126f, .18f, .30f), Ambient = new(.065f, .101f, .238f), GroundAmbient = new(.042f, .036f, .088f), Lamps = 1,
            FogColor = new(.07f, .15f, .37f), FogSunColor = new(.25f, .41f, .77f), FogStart = 20, FogEnd = 300, FogMost = .8f, Sky = sky,
        });
    }
}
