/*
 * Checks small scene components, each on a node of its own next to the player's character and
 * camera. A test adds the component, starts its effect, lets time pass and reads the material,
 * node or camera that it controls. Where an effect has a duration, the test looks once in the
 * middle, with a tolerance, and once after the end.
 */
using Ardo.Options;

namespace Ardo.World;

/// <summary>Small components of scenes: the sky, models, pictures of characters, and cameras.</summary>
public class SceneEffectTests : PlayerHost
{
    readonly Node m_thing = new("thing");

    [Fact]
    public void ASkyFadesOutAndIsGone()
    {
        Material sky = m_thing.Add<MeshRenderer>().Material = new("sky");
        SkyboxBase box = m_thing.Add<SkyboxBase>();
        box.Doing(SkyboxBase.DoActionType.Deactivate, 2);
        Pass(1);
        Assert.Equal(0.5f, sky.Get<float>("_Alpha"), 0.1f);
        Pass(1.2f);
        // The fade of 2 seconds is over after 2.2, and the node itself has been destroyed.
        Assert.Null(m_thing.Live());
    }

    [Fact]
    public void APinnedModelStaysOnItsLayerAndATurningOneTurns()
    {
        m_thing.Add<MeshRenderer>();
        m_thing.Add<FixedLayer>().SetLayer(5);
        m_thing.Add<ParticleRotateScript>().speed = new(0, 90, 0);
        // This contradicts the pinned layer, which must hold again after the time below.
        m_thing.SetLayer(3);
        Pass(1);
        Assert.Equal(5, m_thing.Layer);
        // 90 degrees per second for one second; the tolerance allows for a frame more or less.
        Assert.Equal(90, m_thing.LocalAngles.Y, 5f);
    }

    [Fact]
    public void ThingsInWindowsAreRenderedOnlyWhileOneIsActive()
    {
        Node root = new("manager"), gone = new("gone");
        RenderTextureManager manager = root.Add<RenderTextureManager>();
        manager.m_camera = new Node("eye", root).Add<Camera>();
        TextureWidget window = new Node("window").Add<TextureWidget>();
        manager.AddTexture(window);
        m_thing.Active = false;
        // One target is destroyed while it is listed and another is added twice. Neither may keep
        // the camera on: the first doesn't count as active, and a single RemoveTarget is enough
        // for the second.
        foreach (Node thing in (Node[])[gone, m_thing, m_thing]) manager.AddTarget(thing);
        gone.Destroy(now: true);
        Step();
        // The only living target is inactive, so the camera rests and the window has no texture.
        Assert.Equal((false, null), (manager.m_camera.Node.Active, window.mainTexture));
        m_thing.Active = true;
        Step();
        Assert.Equal((true, manager.m_camera.Target), (manager.m_camera.Node.Active, window.mainTexture));
        manager.RemoveTarget(m_thing);
        Step();
        Assert.False(manager.m_camera.Node.Active);
    }

    [Fact]
    public void APictureGetsBrightAgainInPiSeconds()
    {
        Material picture = m_thing.Add<MeshRenderer>().Material = new("unlit");
        Character2DBlind blind = m_thing.Add<Character2DBlind>();
        Step();
        Assert.Equal(new Vector4(-1, 1, 1, 1), picture.Get<Vector4>("_BlindLerpParams"));
        blind.m_blindMode = Character2DBlind.EBliendMode.EXIT;
        // The value runs from -1 to 1 in pi seconds, so it passes 0 after half of that. The 2
        // seconds below lead beyond the end, where it stays at 1.
        Pass(MathF.PI / 2);
        Assert.Equal(0, picture.Get<Vector4>("_BlindLerpParams").X, 0.1f);
        Pass(2);
        Assert.Equal(1, picture.Get<Vector4>("_BlindLerpParams").X, 0.001f);
    }

    [Fact]
    public void NewCurvesReplaceTheFormerOnesGradually()
    {
        ColorCorrectionCurvesSimple curves = m_thing.Add<ColorCorrectionCurvesSimple>();
        Step();
        // Without a change under way the ratio is 1. UpdateParameters starts it anew, here for 2
        // seconds.
        Assert.Equal(1, curves.Ratio);
        curves.UpdateParameters(2);
        Pass(1);
        Assert.Equal(0.5f, curves.Ratio, 0.1f);
        Pass(1.2f);
        Assert.Equal(1, curves.Ratio);
    }

    [Theory]
    [InlineData(GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGHEST, true)]
    [InlineData(GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGH, false)]
    public void ACutScenesCameraBlursOnlyAtTheHighestLevel(GraphicsQualityOption.EGraphicsOptionPreset level, bool blurs)
    {
        GraphicsQualityOption.Instance.ChangeOption((long)level);
        // The level and the cut scene are set before the components exist, so that their first
        // frame already sees both.
        Eye.SetPlayCutScene(true);
        Camera camera = m_thing.Add<Camera>();
        DepthOfField lens = m_thing.Add<DepthOfField>();
        m_thing.Add<CameraDepthController>();
        Step();
        int passes = 0;
        // Counts from here on, after the frame above, so that only passes caused by rendering the
        // scene's camera are included.
        Eye.DeferredCamera!.PreCull.Add(_ => passes++);
        camera.Render();
        Assert.Equal((blurs, blurs), (lens.Enabled, passes > 0));
    }
}
