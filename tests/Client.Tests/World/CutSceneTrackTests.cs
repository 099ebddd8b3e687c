/*
 * Plays cut-scenes in the test world and compares cameras, units and callbacks with what is
 * expected at chosen moments. The first test drives a CutSceneHandler built by hand. Two others
 * pass timeline text to Load, which packs it into a bundle file and gives it to a TimelinePlayer,
 * so reading the text is tested along with playing it. The last one goes through the SceneManager
 * and the skip window. Pass and Step move the time, so each assertion depends on the sum of the
 * passes before it.
 */
using System.IO.Compression;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Ui;
using skill_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>What cut-scenes do with cameras and units.</summary>
public class CutSceneTrackTests : PlayerHost
{
    const int FOE = 300, SKILL = 5;

    /// <summary>
    /// Covered is the overlay's intensity at the start and visible the one it must fade to. The
    /// pair depends on the blend mode: AlphaBlend and Additive go from 1 to 0, while Multiply goes
    /// from 0 to 2.
    /// </summary>
    [Theory]
    [InlineData(ScreenOverlay.OverlayBlendMode.AlphaBlend, 1, 0)]
    [InlineData(ScreenOverlay.OverlayBlendMode.Additive, 1, 0)]
    [InlineData(ScreenOverlay.OverlayBlendMode.Multiply, 0, 2)]
    public void ASceneFadesInShakesAndEnds(ScreenOverlay.OverlayBlendMode mode, float covered, float visible)
    {
        Node scene = new("scene", Pc.Node), eye = new("eye", scene);
        eye.Add<Camera>();
        ScreenOverlay overlay = eye.Add<ScreenOverlay>();
        (overlay.m_BlendMode, overlay.Intensity) = (mode, covered);
        CutSceneHandler handler = scene.Add<CutSceneHandler>();
        (handler.LiveTime, handler.ShakeStartTime, handler.ShakeDuringTime, handler.ShakeInterval) = (3, 1.5f, 0.5f, 0.04f);
        handler.ShakeSensitivityVertical = 2;
        int ended = 0;
        handler.Finished.Add(() => ended++);
        handler.Begin(scene, Pc);
        Pass(0.3f);
        Assert.NotEqual(visible, overlay.Intensity);
        // At 1.3 s the fade is over and the shaking, which starts at 1.5 s, has not yet turned the
        // scene.
        Pass(1);
        Assert.Equal((visible, Quaternion.Identity), (overlay.Intensity, scene.LocalRotation));
        // 1.7 s lies within the shaking, from 1.5 s to 1.5 + 0.5 = 2 s.
        Pass(0.4f);
        Assert.NotEqual(Quaternion.Identity, scene.LocalRotation);
        // At 2.7 s the shaking has given the rotation back, but LiveTime is 3, so Finished must
        // not have come yet.
        Pass(1);
        Assert.Equal((Quaternion.Identity, 0), (scene.LocalRotation, ended));
        // 3.7 s is past LiveTime: Finished has come exactly once and the scene's node is gone.
        Pass(1);
        Assert.Equal((1, null), (ended, scene.Live()));
    }

    [Fact]
    public void EffectsBlendAndGoBackToTheCamerasOwn()
    {
        Camera eye = new Node("eye", new Node("scene")).Add<Camera>();
        TimelinePlayer player = Load(eye.Node.Parent!, """
            GleamTrack "eye" on=eye
              0-1 Bloom=2 BloomThreshold=.2 Vignette=.3,1.2 Brightness=.5 Contrast=.4 EaseIn=1
              1-2 Tint=FF0000
            """);
        // These are the camera's own values. They are set before Play, so that the blend starts
        // from them and the end can return to them.
        PostEffects effects = eye.Effects;
        (effects.Bloom.Intensity, effects.Bloom.Threshold) = (1, .6f);
        player.Play();
        Pass(0.5f);
        // Half of EaseIn=1 has passed, so values are about midway: bloom from 1 to 2 gives 1.5,
        // its threshold from .6 to .2 gives .4, and brightness from 0 to .5 gives .25.
        Assert.InRange(effects.Bloom.Intensity, 1.3f, 1.7f);
        Assert.InRange(effects.Bloom.Threshold, .3f, .5f);
        Assert.InRange(effects.BrightnessContrast.Brightness, .15f, .35f);
        Assert.InRange(effects.Photo.Vignette.X, .5f, 1.2f);
        // At 1.5 s the second clip runs. It names just a tint, so the brightness and vignette of
        // the first clip must be gone.
        Pass(1);
        Assert.Equal((true, new Color(1, 0, 0), false, default), (effects.Grading.Enabled, effects.Grading.Tint, effects.BrightnessContrast.Enabled,
            effects.Photo.Vignette));
        Pass(1);
        Assert.Equal((false, 1, .6f), (effects.Grading.Enabled, effects.Bloom.Intensity, effects.Bloom.Threshold));
    }

    [Fact]
    public void AUnitUsesItsSkillOnce()
    {
        MetaTable.Instance.With(new unit_data { Meta_id = FOE, UnitType = UnitType_e.Monster, Height = 3, Radius = 1 }, new skill_data { Meta_id = SKILL });
        UnitController foe = Come(8, FOE);
        TimelinePlayer player = Load(new("scene"), $"""
            UnitSkillTrack "skills"
              0.5-1 UnitMetaId={FOE} SkillMetaId={SKILL}
              1-2   UnitMetaId={FOE} SkillMetaId={SKILL}
            """);
        player.Play();
        int used = 0;
        // Counts the frames in which the unit enters the skill state, not those it spends there: a
        // step adds 1 if uses is true and before is false.
        for (bool uses = false, before; player.Playing; used += uses && !before ? 1 : 0)
        {
            before = uses;
            Step(1 / 30f);
            uses = foe.p_UnitState.CurrentState == UnitState.eSTATE.Skill;
            Assert.False(uses && player.Time < 0.5);
        }
        // The second clip follows the first without a gap and names the same unit and skill, so it
        // must not start the skill again.
        Assert.Equal(1, used);
    }

    [Fact]
    public void TheBackKeySkipsAnEngineSceneAfterAWhile()
    {
        SceneManager scenes = SceneManager.Instance ?? new Node("scenes").Add<SceneManager>();
        // It begins with a change to the first scene, which would end the cut-scene.
        Pass(3);
        bool? played = null;
        // An empty timeline of 60 outlasts the ten seconds below, so it is the back key that ends
        // the scene.
        new Node("first").Add<TimelinePlayer>().Timeline = new([], 60);
        scenes.PlayCutSceneAddtive("first", null, toItsEnd => played = toItsEnd);
        Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.CutSceneSkip));
        UIManager.Instance!.Back(eUI_TYPE.CutSceneSkip);
        Pass(10);
        // A single press has not ended the scene even ten seconds later. The two presses below,
        // with no time between them, do.
        Assert.Null(played);
        for (int i = 0; i < 2; i++) UIManager.Instance.Back(eUI_TYPE.CutSceneSkip);
        Assert.NotNull(played);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.CutSceneSkip));
    }

    static TimelinePlayer Load(Node scene, string timeline)
    {
        TimelinePlayer player = scene.Add<TimelinePlayer>();
        string file = Path.Combine(Device.DataFolder, $"{Guid.NewGuid()}.ardo");
        // The block has to close before Bundle.Open, because a zip archive gets its directory only
        // when it is disposed.
        using (ZipArchive archive = ZipFile.Open(file, ZipArchiveMode.Create))
        using (StreamWriter writer = new(archive.CreateEntry("assets/scene.timeline").Open()))
            writer.Write(timeline);
        player.Timeline = Bundle.Open(file)!.Load<Timeline>("scene");
        return player;
    }
}
