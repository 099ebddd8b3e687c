/*
 * Walks the player between strips of land and checks how the EnvironmentManager carries fog, sun,
 * sky and camera effects from one area's settings to the next. The constructor packs a small map
 * with its attributes, areas, flare and sky materials, then initializes the map handler and after
 * it the manager. Tests move the player with Go, let time pass and read the shared Lighting, the
 * camera's effects and the sun. As these are global, the expected values depend on the order of
 * the moves before them.
 */
using System.Text;
using Ardo.Options;
using Ardo.Wire;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.World;

/// <summary>Three strips of land side by side with different environment settings: day, evening (only without a vehicle) and a third one.</summary>
public sealed class EnvironmentTests : PlayerHost
{
    const int RAIN = 2;
    /// <summary>
    /// Positions on the x axis that fall into strips 0, 1 and 2 in this order.
    /// </summary>
    const float DAY = 0, EVENING = 100, BEYOND = 200;

    /// <summary>Seconds that a value takes to change by 2 at the manager's speed.</summary>
    const float CHANGE = 2.5f;

    readonly EnvironmentManager m_environment;

    public EnvironmentTests()
    {
        EnvironmentInfo evening = Look(fogFar: 200);
        evening.SetVehicle(false);
        evening.SetLowSun(1);
        evening.SetLightIntensity(3);
        evening.SetLensFlare("bundle/map/strips/flare");
        evening.SetBloom(true);
        evening.SetBloomIntensity(4);
        evening.SetColorizeEnable(true);
        evening.SetColorizeTint(new(1, 0, 0, 1));
        evening.SetSkyBoxName("bundle/map/strips/golden");
        EnvironmentInfo day = Look(fogFar: 100);
        day.SetBloomIntensity(9); // has no effect, since bloom isn't enabled here
        MapEnvironmentInfo areas = new();
        areas.SetSkyboxRotation(30);
        // An entry with nothing set stands before the strips, and the lookup has to get past it to
        // find them.
        areas.AddData(new());
        areas.AddData(Strip(0, day));
        areas.AddData(Strip(0, Look(fogFar: 50), RAIN));
        areas.AddData(Strip(1, evening));
        areas.AddData(Strip(2, Look(fogFar: 300)));
        MapAttributeInfo map = new();
        // Two entries name the same zone and the later one must win: the map holds an
        // environment.json but no replaced.json.
        map.AddEnvironmentInfo(new() { ZoneMetaId = FIELD, MapEnvironmentName = "replaced" });
        map.AddEnvironmentInfo(new() { ZoneMetaId = FIELD, MapEnvironmentName = "environment" });
        SmallWorld.Pack(
            "bundle/map.ardo",
            File("attribute.json", MapJson.Write(map)),
            File("environment.json", MapJson.Write(areas)),
            File("flare.json", """{"Spots": [{"Size": 0.5}]}"""),
            File("blue.material", "shader sky\n_Exposure 1"),
            File("golden.material", "shader sky\n_Exposure 3\n_Tint 1 0.5 0 0"));
        (World.ZoneMetaData!.Name, World.ZoneMetaData.Map_attribute_name, World.ZoneMetaData.Vehicle) = ("strips", "attribute", true);
        // Both options are on before the manager starts, so the areas' own settings decide whether
        // bloom and flare appear.
        GraphicsQualityOption.Instance.ChangeOption(BLOOM_ENABLE | LENS_FLEAR_ENABLE);
        new Node("map").Add<MapAttributeHandler>().Initialize();
        m_environment = new Node("environment").Add<EnvironmentManager>();
        m_environment.Initialize();
    }

    static PostEffects Post => Eye.PostProcess()!;

    /// <summary>
    /// Looked up anew at each use. Despite the "!" it gives null once the manager has been
    /// destroyed, and a test relies on that.
    /// </summary>
    static DirectionalLight Sun => Node.Find<DirectionalLight>()!;

    [Fact]
    public void ASceneWithinAPlaceGivesTheFormerLightBack()
    {
        Lighting.FogEnd = 300;
        // The node starts inactive, so that the light has its values before it is switched on and
        // takes over the fog.
        Node scene = new("scene") { Active = false };
        SceneLight light = scene.Add<SceneLight>();
        (light.Restores, light.FogEnd) = (true, 50);
        scene.Active = true;
        Assert.Equal(50, Lighting.FogEnd);
        scene.Active = false;
        Assert.Equal(300, Lighting.FogEnd);
    }

    [Fact]
    public void TheFirstAreaIsThereAtOnceAndTheNextComesSlowly()
    {
        Assert.True(m_environment.LightEnvDataPrepared);
        Assert.Equal((100, 30, false, false),
            (Lighting.FogEnd, Lighting.Sky!.Get<float>("_Rotation"), Post.Bloom.Enabled, Post.Grading.Enabled));

        Go(EVENING, CHANGE / 2);
        // Each entry is scaled to run from 0 to 1 during the change, so one tolerance fits them
        // all. Fog goes from 100 to 200, for example, and 150 / 100 - 1 = 0.5; the sun goes from 1
        // to 3, and (2 - 1) / 2 = 0.5.
        float[] halfway =
        [
            Lighting.FogEnd / 100 - 1, (Lighting.SunIntensity - 1) / 2, Lighting.LowSun, Post.Bloom.Intensity / 4, 1 - Post.Grading.Tint.G,
            Lighting.Sky.Get<float>("_BlendCubemaps"), (Lighting.Sky.Get<float>("_Exposure") - 1) / 2,
        ];
        Assert.All(halfway, part => Assert.Equal(0.5f, part, 0.05f));
        Assert.True(Post.Bloom.Enabled && Post.Grading.Enabled);

        Pass(CHANGE);
        // After the change the blend is back at 0 while the tint is that of the golden material:
        // the new sky has become the base one.
        Assert.Equal((0, new Color(1, 0.5f, 0)), (Lighting.Sky.Get<float>("_BlendCubemaps"), Lighting.Sky.Get<Color>("_Tint")));
        Assert.Equal((200, 3), (Lighting.FogEnd, Lighting.SunIntensity));
    }

    [Fact]
    public void AnotherChangeEndsTheOneUnderWay()
    {
        Go(EVENING, 1);
        Go(BEYOND, 0.1f);
        // After 1 s of 2.5 the fog is near 140. The new change first completes the old one, so it
        // starts at 200 and reaches about 204 in 0.1 s. Starting from 140 it would be near 146.
        Assert.Equal(200, Lighting.FogEnd, 5f);
        Pass(CHANGE);
        Assert.Equal((300, 1, false), (Lighting.FogEnd, Lighting.SunIntensity, Post.Bloom.Enabled));
    }

    [Fact]
    public void TheDayGoesOnForWhoStays()
    {
        m_environment.ChangeWeather(RAIN);
        Go(DAY, 8);
        Assert.Equal(50, Lighting.FogEnd);
        // The evening strip has no entry for rain, so its entry for weather 0 applies. The rain
        // itself stays set, as the way back to 50 shows.
        Go(EVENING, 2 * CHANGE);
        Assert.Equal(200, Lighting.FogEnd);
        Go(DAY, 2 * CHANGE);
        Assert.Equal(50, Lighting.FogEnd);
        // The point lies beside the strips, where no area gives settings.
        Assert.Null(m_environment.GetEnvInfoSet(new(0, 0, 500), out int index));
        Assert.Equal(-1, index);
    }

    [Fact]
    public void OptionsSwitchBloomAndFlare()
    {
        Go(EVENING, 2 * CHANGE);
        Assert.NotNull(Sun.Flare);
        GraphicsQualityOption.Instance.ChangeOption(0);
        Assert.Equal((null, false), (Sun.Flare, Post.Bloom.Enabled));
        GraphicsQualityOption.Instance.ChangeOption(BLOOM_ENABLE | LENS_FLEAR_ENABLE);
        Assert.True(Sun.Flare is not null && Post.Bloom.Enabled);

        m_environment.Node.Destroy(now: true);
        // The options change after the manager is gone. Bloom must stay off although it is
        // switched on again, so a destroyed manager may no longer react to them.
        GraphicsQualityOption.Instance.ChangeOption(0);
        GraphicsQualityOption.Instance.ChangeOption(BLOOM_ENABLE);
        Step();
        Assert.Equal((false, false, null, null), (Post.Bloom.Enabled, Post.Grading.Enabled, Lighting.Sky, Sun));
    }

    [Fact]
    public void TheWatchWaitsUntilARiderIsOff()
    {
        Pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = 1;
        Go(EVENING, 1);
        Assert.False(m_environment.IsVehicle());
        // The rider has left the evening strip, yet its fog of 200 stays for as long as the
        // vehicle's id is set. The change to 300 comes after it is 0.
        Go(BEYOND, 2 * CHANGE);
        Assert.Equal(200, Lighting.FogEnd);
        Pc.p_UnitData[SyncVar.PC_VEHICLE_META_ID] = 0;
        Pass(2 * CHANGE);
        Assert.Equal((300, true), (Lighting.FogEnd, m_environment.IsVehicle()));
    }

    [Fact]
    public void AnAreaKeepsTheFogOfAGame()
    {
        m_environment.ChangeFogHidAndSeek(new(0, 0, 1, 1, 2, 12));
        // The fog of the game comes gradually too, so its end isn't 12 straight after the call.
        Assert.NotEqual(12, Lighting.FogEnd);
        Pass(CHANGE);
        Assert.Equal((new Color(0, 0, 1), 2, 12), (Lighting.FogColor, Lighting.FogStart, Lighting.FogEnd));
        // Leaving and coming back must give 12 and not the strip's packed 100, so the game's fog
        // has replaced the area's setting.
        Go(EVENING, 2 * CHANGE);
        Go(DAY, 2 * CHANGE);
        Assert.Equal(12, Lighting.FogEnd);
    }

    /// <summary>
    /// Sets the position directly, so the player passes no strip in between. The manager notices
    /// the move while the time passes.
    /// </summary>
    void Go(float x, float seconds)
    {
        Pc.p_Transform.Position = new(x, 0, 0);
        Pass(seconds);
    }

    /// <summary>
    /// The duration of 2 is what makes a change last CHANGE, so the two have to be altered
    /// together.
    /// </summary>
    static EnvironmentInfo Look(float fogFar)
    {
        EnvironmentInfo info = new();
        info.SetFogFar(fogFar);
        info.SetEnvVolumeEnterDuration(2);
        info.SetSkyBoxName("bundle/map/strips/blue");
        return info;
    }

    /// <summary>
    /// Covers a square from (number, 0) to (number + 1, 1), so neighbouring strips share an edge.
    /// </summary>
    static MapEnvironmentInfo.Data Strip(int number, EnvironmentInfo info, int weather = 0) =>
        new() { EnviInfo = info, WeatherMetaId = weather, BeginPosition = new(number, 0), EndPosition = new(number + 1, 1) };

    static (string, byte[]) File(string name, string text) => ("bundle/map/strips/" + name, Encoding.UTF8.GetBytes(text));
}
