/*
 * Checks the light that units take from the environment areas of a zone and from the light map of
 * the ground beneath them. The constructor packs and loads a small map with three areas. The tests
 * then spawn units, move them, let time pass and read the light back from the material of each
 * unit's first renderer. The option, the light maps and the map data are reached through shared
 * objects, so each must be set up before the units that depend on it.
 */
using System.Runtime.CompilerServices;
using Ardo.Options;

namespace Ardo.World;

/// <summary>
/// The light on units. The west of the zone is bright. East of x = 20 it is dimmer, and dimmer still in rain. The light map is dark west of x = 0.
/// </summary>
public class UnitLightTests : UnitLookHost
{
    const int RAIN = 5;

    public UnitLightTests()
    {
        (World.ZoneMetaData!.Name, World.ZoneMetaData.Map_attribute_name) = ("moor", "attribute");
        // Positions are fractions of the zone: 0.7 lies at x = 20 in the world. The rain area
        // covers the same ground as the dim one and differs only by its weather number and values.
        Pack(
            "bundle/map.ardo",
            Text("bundle/map/moor/attribute.json",
                $$"""{"m_listEnvironment": [{"ZoneMetaId": {{FIELD}}, "MapEnvironmentName": "light"}]}"""),
            Text("bundle/map/moor/light.json", $$"""
                {"m_listEnvironmentData": [
                  {"EnviInfo": {"m_lightIntensity": 3}, "BeginPosition": [0, 0], "EndPosition": [0.7, 1]},
                  {"EnviInfo": {"m_lightIntensity": 1, "m_envVolumeEnterDuration": 2}, "BeginPosition": [0.7, 0], "EndPosition": [1, 1]},
                  {"EnviInfo": {"m_lightIntensity": 0.5}, "WeatherMetaId": {{RAIN}}, "BeginPosition": [0.7, 0], "EndPosition": [1, 1]}
                ]}
                """));
        Node zone = new("zone");
        zone.Add<MapAttributeHandler>().Initialize();
        TakeErrors(); // the test zone has no waypoints, actions or sky, which is reported
    }

    [Fact]
    public void UnitsTakeTheLightOfTheirOwnAreaAndOfItsWeather()
    {
        static float Light(UnitController unit) => Seen<Vector4>(unit, "_CustomLightDirAndIntensity").W;
        UnitController beast = Come(BEAST), folk = Come(FOLK, x: 30);
        Pass(1);
        EnvironmentManager environment = new Node("environment").Add<EnvironmentManager>();
        environment.Initialize();
        TakeErrors();
        Pass(0.1f);
        // A unit starts with the full light of its area: the folk has 1 after a tenth of a second,
        // although entering that area takes 2 seconds.
        Assert.Equal((3, 1), (Light(beast), Light(folk)));

        // Half a metre past the border isn't enough to change areas, so the beast keeps 3.
        beast.Node.Position = new(20.5f, 0, 0);
        folk.Node.Position = new(25, 0, 0);
        Pass(1);
        Assert.Equal(3, Light(beast));
        // At 1.5 past the border the change begins. It leads from 3 to 1 in 2 seconds, so it
        // stands at 2 after one.
        beast.Node.Position = new(21.5f, 0, 0);
        Pass(1);
        Assert.Equal(2, Light(beast), 0.1);
        // No area reaches x = 900. The change still runs to its end, and the beast keeps that
        // light even in the rain below.
        beast.Node.Position = new(900, 0, 0);
        Pass(3);
        Assert.Equal(1, Light(beast));

        environment.ChangeWeather(RAIN);
        Pc.Node.Position = new(40, 0, 0);
        Pass(6);
        Assert.Equal((1, 0.5f), (Light(beast), Light(folk)));
    }

    [Fact]
    public void UnitsAreAsDarkAsTheirGroundWhileTheOptionIsOn()
    {
        const long OPTION = GraphicsQualityOption.LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE;
        GraphicsQualityOption options = GraphicsQualityOption.Instance;
        options.ChangeOption(options.Option | OPTION);
        LayGround();
        UnitController unit = Come(BEAST, x: -40);
        MeshRenderer saddle = Saddle(unit);
        unit.p_UnitRender.SetGlobalAmbient(new(0.5f, 0.5f, 0.5f));
        // Watch hasn't run yet, so the unit must be dark from its arrival. That needs the option
        // and the ground before Come.
        Assert.Equal(new Vector4(0.5f, 0.5f, 0.5f, 0), Seen<Vector4>(unit, LIGHT));

        options.ChangeOption(options.Option & ~OPTION);
        Assert.Equal(new Vector4(0.5f, 0.5f, 0.5f, 1), Seen<Vector4>(unit, LIGHT));
        Assert.Equal(1, saddle.SharedMaterial.Get<Vector4>(LIGHT).W);
        options.ChangeOption(options.Option | OPTION);
        Watch(unit, saddle);
        Assert.Equal((0, 0), (Seen<Vector4>(unit, LIGHT).W, saddle.SharedMaterial.Get<Vector4>(LIGHT).W));
        unit.Node.Position = new(40, 0, 0);
        Watch(unit);
        Assert.Equal(1, Seen<Vector4>(unit, LIGHT).W);
    }

    /// <summary>
    /// Calls the instance method Seen of Renderer, whatever its visibility. The name is bound at
    /// run time, so renaming that method breaks the tests without a compiler error.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "Seen")]
    static extern void See(Renderer renderer, Camera camera);

    static void LayGround()
    {
        Node ground = new("ground") { Layer = Layers.Index("Background_Terrain") };
        MeshRenderer renderer = ground.Add<MeshRenderer>();
        // Units come at z = 3, where this triangle reaches from about x = -64 to 64, so both -40
        // and 40 are above it.
        renderer.Mesh = new() { Vertices = [new(-99, 0, -50), new(0, 0, 99), new(99, 0, -50)], Triangles = [0, 1, 2] };
        renderer.LightMapIndex = 0;
        ground.Add<MeshCollider>();
        // Four pixels of four bytes each: two black ones, then two white ones.
        Lighting.LightMaps = [new(4, 1, [0, 0, 0, 0, 0, 0, 0, 0, 255, 255, 255, 0, 255, 255, 255, 0])];
        LightmapColorBlander.Instance.setLightMapInfo();
    }

    /// <summary>Units read the light map only while a camera sees them. The tests draw no frames, so this marks the renderers as seen.</summary>
    void Watch(UnitController unit, Renderer? other = null)
    {
        for (int frame = 0; frame < 20; frame++)
        {
            See(unit.p_UnitRender.p_ModelRenderer!, Eye.MainCamera!);
            if (other is not null) See(other, Eye.MainCamera!);
            Step();
        }
    }

    /// <summary>Makes an object that is attached to the unit and takes over its light.</summary>
    static MeshRenderer Saddle(UnitController owner)
    {
        Node node = new("saddle") { Position = owner.Node.Position };
        MeshRenderer renderer = node.Add<MeshRenderer>();
        // The saddle has a material of its own, so a change seen there was passed on by Mount and
        // isn't just the unit's.
        renderer.SharedMaterial = new(owner.p_UnitRender.p_Renderers[0].SharedMaterial);
        node.Add<Mount>().Initialize(0, owner);
        return renderer;
    }

    sealed class Mount : NonUnitController;
}
